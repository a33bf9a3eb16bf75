/*
 * Fits the team editor to the stop and tier that CampaignMgr has selected: FindObstacle names what
 * prevents the fight, AskForBattle sends the request and tells the tutorial.
 */
namespace Quarnel;

/// <summary>The team for a stop of the road.</summary>
public sealed class CampaignEditTeamSnapshot(BattleTeamType type) : ModeTeamSnapshot(BattleMode.BATTLE_MODE_CAMPAIGN, type)
{
    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new() { BI = "screen_pveeditteam_btn_back", DoTrans = false });
        return true;
    }

    protected override void AskForBattle()
    {
        CombatMessage.SendCampaignCombatInitReq(CampaignMgr.CampaignId, CampaignMgr.Instance.EncounterTier);
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
    }

    protected override string? FindObstacle()
    {
        var road = CampaignMgr.Instance;
        if (CampaignMgr.GetResCampaignInfo(CampaignMgr.CampaignId) is not { } stop) return "ERROR/CAMPAIGN_IS_NONE";
        // A stop without a record counts as played 0 times; the count feeds the price below.
        var playCount = CampaignMgr.GetRecord(CampaignMgr.CampaignUID)?.playCount ?? 0;
        // The base's obstacle comes first. Food equal to the price is enough: 6 against 6 gives
        // null.
        return base.FindObstacle() ?? (road.food < stop.GetFoodCost(playCount, road.EncounterTier) ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null);
    }

    protected override void SetSlotInfo()
    {
        base.SetSlotInfo();
        m_slotInfo.SetShow(EditTeamFilter.Guardians, true);
    }
}
