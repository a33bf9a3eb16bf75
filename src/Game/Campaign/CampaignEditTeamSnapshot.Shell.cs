/*
 * Carries its constructor's team type; the static snapshot reads null.
 */
namespace Quarnel;

public sealed partial class CampaignEditTeamSnapshot(BattleTeamType teamType)
{
    public BattleTeamType TeamType => teamType;

    public static BattleEditTeamBasicSnapshot? s_campaignEditTeamSnapshot => null;
}
