/*
 * Answers null at every read, so callers must manage without a snapshot.
 */
namespace Quarnel;

public sealed partial class AllianceCampaignEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_allianceCampaignEditTeamSnapshot => null;
}
