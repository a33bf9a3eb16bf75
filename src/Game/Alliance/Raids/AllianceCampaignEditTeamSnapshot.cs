/*
 * Fits the common team screen to one raid boss, chosen by the name given at construction. That
 * name also goes to the base, and the boss's design is looked up by it at each use. Used units and
 * food come from the raid's manager.
 */
namespace Quarnel;

/// <summary>The team against a boss of the raid; each boss has his own.</summary>
public sealed class AllianceCampaignEditTeamSnapshot(string campaignName)
    : ModeTeamSnapshot(BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN, BattleTeamType.BattleTeam_AllianceCampaign, campaignName)
{
    readonly string m_boss = campaignName;

    ResAllianceCampaignInfo? Boss => AllianceCampaignMgr.GetAllianceCampaignInfo(m_boss);

    public override List<string> GetUsedIds() => AllianceCampaignMgr.Instance.GetUsedUnits();

    public override bool TurnForward() => Boss is not null && base.TurnForward();

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            Snapshot = AllianceMgr.Instance, BI = "screen_alliance_campaign_editteam_btn_back", DoTrans = false,
        });
        AllianceCampaignMgr.Instance.DataReady();
        return true;
    }

    /// <summary>
    /// Needs a known boss; TurnForward stops earlier when the name finds none.
    /// </summary>
    protected override void AskForBattle() => CombatMessage.SendAllianceCampaignCombatInitReq(Boss!, 0);

    protected override string? FindObstacle()
    {
        if (Boss is null) return "ERROR/CAMPAIGN_IS_NONE";
        // The cost comes from the campaign in process, not from this boss's design. Food equal to
        // it is enough, and an obstacle found by the base is still told first.
        var hasFood = AllianceCampaignMgr.Instance.food >= AllianceMgr.Instance.GetInprocessCampaignFoodCost();
        return base.FindObstacle() ?? (hasFood ? null : "ERROR/CAMPAIGN_LACK_FOR_FOOD");
    }
}
