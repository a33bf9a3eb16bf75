/*
 * Opens the boss's screens through ClientContext and the bonus report as a dialog, after checking
 * what each needs. The set-up screen takes the manager itself as its snapshot, while team editing
 * and ranking get new ones. EnterEdit and EnterRewards return false when their screen was not
 * opened.
 */
using static Quarnel.ContextNodeType;

namespace Quarnel;

/// <summary>The ways to the boss's screens and back.</summary>
public sealed partial class WorldBossMgr
{
    /// <summary>
    /// EnterRanking puts a new one here before it switches screens, so a ranking answer that comes
    /// later can refresh what is shown. It is null before the first visit, and the answer's handler
    /// allows for that.
    /// </summary>
    public WorldBossTiersSnapshot? tiersSnapshot { get; private set; }

    public void WorldBossCampaignSetup()
    {
        if (GetCampaignActive()) OpenSetup("worldboss_campaign_setup");
        else ShowWarnningMessageBox();
    }

    /// <summary>Opens the set-up of the boss who is there, if the name is that of one.</summary>
    public void Attack(string name)
    {
        // The name is only a gate: the screen shows this manager's own boss, whichever known name
        // was given. An unknown one ends the call without a message.
        if (MgrResWorldBossCampaign.GetWorldBossCampaign(name) is null) return;
        OpenSetup("worldboss_campaign_attack");
        DataUpdate();
    }

    public bool Back()
    {
        ClientContext.Instance.SwitchOutToRegions("screen_worldboss_ccampaign_btn_back");
        return true;
    }

    public bool EnterEdit()
    {
        // This covers a missing row, an absent boss and too little food, so the snapshot below is
        // only made for a battle that can be paid.
        if (!CheckFoodEnoughToBattle()) return false;
        ClientContext.Instance.SwitchIn(CampaignEditTeam, new()
        {
            Snapshot = new WorldBossCampaignEditTeamSnapshot(m_campaignId), BI = "screen_worldboss_campaign_setup_btn_enter",
        });
        return true;
    }

    /// <summary>
    /// Tests for a row, then for an active campaign, then for food. Food comes last because
    /// DemandFood opens the shortage offer when there is too little, and that offer must not appear
    /// for a boss who isn't there. With a price of 40, having 40 passes and 39 brings the offer.
    /// </summary>
    public bool CheckFoodEnoughToBattle()
    {
        if (Row is null)
        {
            Log.Error("not found worldboss campaign res to check food before edtiteam");
            return false;
        }
        return GetCampaignActive() && SideBattle.DemandFood(GetFoodCost(), "screen_worldboss_campaign_setup_enter_check");
    }

    public bool EnterRanking()
    {
        tiersSnapshot = new();
        ClientContext.Instance.SwitchIn(WorldBossRanking, new()
        {
            Snapshot = tiersSnapshot, BI = "screen_worldboss_ranking_btn_enter", DoTrans = false,
        });
        return true;
    }

    public bool EnterRewards()
    {
        if (Row is not { } row) return false;
        var info = new UIWorldBossBonusReportInfo { totalDamage = GetOwnerDamage(totalDamage: true), lootList = row.GetLoots() };
        // Runs on the report's own list before the dialog opens, so whatever it changes there is
        // shown.
        SpecialEventMgr.Instance.CheckEventLoots(BattleMode.BATTLE_MODE_WORLDBOSS, info.lootList);
        info.finalRewardList = MgrResWorldBossCampaign.GetWorldBossFinalRewards().ConvertAll(static tier => new UIWorldBossFinalRewardInfo
        {
            name = tier.name, rank = tier.rank, totalDamage = tier.requireDamage, rewardList = tier.GetRewards(),
        });
        GameUI.OpenDialog("WorldBossBonusReport", info);
        return true;
    }

    public static void ShowWarnningMessageBox() => GameUI.Warn("BUILDING/NO_WORLDBOSS_DESC");

    void OpenSetup(string context) => ClientContext.Instance.SwitchIn(BattleSetupScreen, new()
    {
        Snapshot = this, BI = context, DoTrans = false,
    });
}
