/*
 * Yields null on each read, so callers must cope without a snapshot.
 */
namespace Quarnel;

public sealed partial class WorldBossCampaignEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_worldBossCampaignEditTeamSnapshot => null;
}
