/*
 * Offers a snapshot that is null on each read.
 */
namespace Quarnel;

public sealed partial class PvpRevengeEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_pvpRevengeEditTeamSnapshot => null;
}
