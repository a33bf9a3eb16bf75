/*
 * Yields null on each read of the snapshot, so a caller has to cope without a team.
 */
namespace Quarnel;

public sealed partial class TournamentCampaignEditTeamSnapshot
{
    public static BattleEditTeamBasicSnapshot? s_campaignEditTeamSnapshot => null;
}
