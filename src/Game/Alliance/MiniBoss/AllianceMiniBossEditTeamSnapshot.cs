/*
 * Fits the common team screen to the house's boss: it names the units already used, adds the
 * checks for campaign and food, and sends the request for battle. All figures are read from the
 * manager at the moment of asking.
 */
namespace Quarnel;

/// <summary>The team against the house's boss. Nobody fights him twice.</summary>
public sealed class AllianceMiniBossEditTeamSnapshot()
    : ModeTeamSnapshot(BattleMode.BATTLE_MODE_ALLIANCE_MINIBOSS, BattleTeamType.BattleTeam_AllianceMiniBoss)
{
    static AllianceMiniBossMgr Boss => AllianceMiniBossMgr.Instance;

    public override List<string> GetUsedIds() => Boss.GetUsedUnits();

    public override bool TurnForward() => Boss.CampaignInfo is not null && base.TurnForward();

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            Snapshot = new AllianceMiniBossSetupSnapshot(), BI = "screen_alliance_miniboss_campaign_editteam_btn_back", DoTrans = false,
        });
        Boss.DataUpdate();
        return true;
    }

    /// <summary>
    /// Needs a campaign; TurnForward refuses before the base is reached when there is none.
    /// </summary>
    protected override void AskForBattle() => CombatMessage.SendAllianceMiniBossCampaignCombatInitReq(Boss.CampaignInfo!, 0, Boss.miniBossKey);

    protected override string? FindObstacle()
    {
        if (Boss.CampaignInfo is null) return "ERROR/CAMPAIGN_IS_NONE";
        // An obstacle found by the base is told before a lack of food. Food equal to the cost is
        // enough.
        return base.FindObstacle() ?? (Boss.FoodCurrency < Boss.GetFoodCost() ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null);
    }
}
