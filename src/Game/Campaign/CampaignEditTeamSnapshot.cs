namespace Quarnel;

/// <summary>The choice of the team for a stop of the road. Confirming it asks for the battle.</summary>
public sealed class CampaignEditTeamSnapshot : BattleEditTeamCostTroopSnapshot
{
    sealed class Shared { public CampaignEditTeamSnapshot? s_campaignEditTeamSnapshot; }

    string m_infoTitle = "EDIT_TEAM_NOT_ENOUGH_FOOD_TITLE";

    public CampaignEditTeamSnapshot(BattleTeamType type) : base(Heroes?.GetTeam(type, null))
    {
        battleModel = BattleMode.BATTLE_MODE_CAMPAIGN;
        m_isDefense = false;
        World.State<Shared>().s_campaignEditTeamSnapshot = this;
    }

    /// <summary>The one that was made last.</summary>
    public static CampaignEditTeamSnapshot? s_campaignEditTeamSnapshot => World.State<Shared>().s_campaignEditTeamSnapshot;

    static HeroMgr? Heroes => PlayerMgr.GetLocalPlayer()?.HeroMgr;

    public bool IsFightable()
    {
        if (FindObstacle() is not { } obstacle) return true;
        m_infoTitle = obstacle;
        return false;
    }

    public override bool TurnForward()
    {
        var type = CampaignMgr.TeamType;
        Heroes?.UpdateBattleTeams(type, GetTeamBase(), false, null);
        if (!IsFightable())
        {
            GameUI.MessageBox(UIUtility.GetLocal(m_infoTitle));
            return false;
        }
        if (BattleProgressContextLock.IsLocked)
        {
            Log.Warn("ERROR/IN_BATTLE_REPEAT_REQUIRE");
            return false;
        }
        BattleProgressContextLock.SetLock(true);
        Log.Info("UI EnderBattle Handler Begin");
        Heroes?.SaveTeamDeploySettings(type, null);
        CombatMessage.SendCampaignCombatInitReq(CampaignMgr.CampaignId, CampaignMgr.Instance.EncounterTier);
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.EditTeamConfirm);
        Log.Info("UI EnderBattle Handler End");
        return true;
    }

    public override bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam("BI", "screen_pveeditteam_btn_back", "doTrans", false);
        return true;
    }

    protected override void SetSlotInfo()
    {
        base.SetSlotInfo();
        m_slotInfo.SetShow(EditTeamFilter.Guardians, true);
    }

    static string? FindObstacle()
    {
        var road = CampaignMgr.Instance;
        if (CampaignMgr.GetResCampaignInfo(CampaignMgr.CampaignId) is not { } stop) return "ERROR/CAMPAIGN_IS_NONE";
        if (Heroes?.GetTeam(CampaignMgr.TeamType, null)?.GetUnits(UnitClass.HERO) is not { Count: > 0 }) return "ERROR/CAMPAIGN_NO_COMMANDER";
        var playCount = CampaignMgr.GetRecord(CampaignMgr.CampaignUID)?.playCount ?? 0;
        return road.food < stop.GetFoodCost(playCount, road.EncounterTier) ? "ERROR/CAMPAIGN_LACK_FOR_FOOD" : null;
    }
}
