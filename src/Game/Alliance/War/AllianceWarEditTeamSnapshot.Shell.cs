/*
 * Offers a team snapshot that reads as null each time.
 */
namespace Quarnel;

public sealed partial class AllianceWarEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_allianceWarEditSnapshot => null;
}
