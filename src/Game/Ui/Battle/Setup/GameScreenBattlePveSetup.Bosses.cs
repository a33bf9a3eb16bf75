/*
 * Fills the set-up screen for alliance raids, alliance mini bosses, world bosses, event bosses and
 * random dungeons. The random dungeon is drawn from SetContent, the others from update events that
 * InitInfoProvider subscribes to. The two bosses with a health bar go through ShowHealthOrLeave
 * and ShowBoss, and Leave closes the set-up when the boss is beaten or the time is up. All but the
 * event boss share m_countdown and the resetTime label.
 */
namespace Quarnel;

/// <summary>The battles that are on offer for a while. Most of them show their view only when the realm has said how they stand.</summary>
public sealed partial class GameScreenBattlePveSetup
{
    public Node[] allianceRaidRoot = [], allianceMiniBossRoot = [], worldBossViewRoot = [], eventBossRoot = [], randomDungeonRoot = [];
    public Button? btnBossRank, btnFinalReward;
    public Label? resetTime, labelProgress;
    public Slider? progressBar;

    void SetAllianceRaidContent()
    {
        ShowView(allianceRaidRoot);
        // The base version, since the override in this class would hide mainViewList again.
        base.SetContent();
        SetResource(isInit: false);
        if (m_tempInfo is not UIAllianceRaidCampaignInfo info || m_baseInfoProvider is not IAllianceRaidSetupInfoProvider raid) return;
        ShowFoodCost(info);
        StartCountdown(info.resetTime, showAtOnce: info.resetTime > 0, left =>
        {
            resetTime.Write(UIUtility.GetLocal("ALLIANCE/RAID_SETUP_COST_RESET_IN") + QUtility.GetFriendlyTimeString(left));
            // An update that follows runs this method again and starts a new countdown.
            if (left <= 0) raid.ReqUpdate();
        });
    }

    void SetAllianceMiniBossContent()
    {
        ShowView(allianceMiniBossRoot);
        var boss = AllianceMiniBossMgr.Instance;
        // A boss that is not active counts as beaten, so the screen leaves.
        if (!ShowHealthOrLeave(boss.GetMiniBossActive() ? boss.GetProgress() : 0) || m_tempInfo is not UIAllianceMiniBoss info) return;
        if (info.loots.Count > 0) ShowLoots(info, pressable: false);
        ShowBoss(info, boss.GetRemainingTime());
    }

    void SetWorldBossContent()
    {
        var boss = WorldBossMgr.Instance;
        // Zero from an inactive campaign is let through to ShowHealthOrLeave, which leaves.
        if (boss.GetProgress() <= 0 && boss.GetCampaignActive()) return;        // other news has come before his record
        ShowView(worldBossViewRoot);
        if (ShowHealthOrLeave(boss.GetProgress() / 100) && m_tempInfo is UIWorldBossCampaignInfo info) ShowBoss(info, boss.GetRemainingTime());
    }

    void SetEventBossContent()
    {
        ShowView(eventBossRoot);
        if (m_baseInfoProvider?.GetCampaignInfo() is not { } info) return;
        ShowRegion(info);
        ShowFoodCost(info);
    }

    void SetRandomDungeonContent()
    {
        ShowView(randomDungeonRoot);
        RandomDungeonMgr.s_showNotification = false;
        if (m_tempInfo is not UIRandomDungeonCampaignInfo info) return;
        m_countdown.StartForDungeon(info.closeTime, resetTime, GameUI.MessageType.Warning);
        ShowRegion(info);
        ShowFoodCost(info);
        btnRank?.OnClick.Set(() => (m_baseInfoProvider as IRandomDungeonSetupInfoProvider)?.EnterRaning());
    }

    /// <summary>False for a boss who is beaten already.</summary>
    bool ShowHealthOrLeave(float share)
    {
        if (share <= 0)
        {
            Leave();
            return false;
        }
        progressBar?.Value = share;
        // Rounded: a share of 0.374 reads 37%, and 0.004 reads 0% while the boss still lives.
        labelProgress.Write($"{share * 100:0}%");
        return true;
    }

    void ShowBoss(UIWorldBossCampaignInfo info, float secondsLeft)
    {
        if (m_baseInfoProvider is not IBattleWorldBossSetupInfoProvider boss) return;
        ShowRegion(info);
        ShowFoodCost(info);
        // Set rather than Add, as each data update can come through here again.
        btnBossRank?.OnClick.Set(EnterBossRanking);
        btnFinalReward?.OnClick.Set(() => boss.EnterRewards());
        StartCountdown(secondsLeft, showAtOnce: info.resetTime > 0, left =>
        {
            SetupCountdown.WriteTimeLeft(resetTime, left);
            if (left > 0) return;
            boss.ReqUpdate();
            Leave();
        });
    }

    void EnterBossRanking() => (m_baseInfoProvider as IBattleWorldBossSetupInfoProvider)?.EnterRanking();

    void StartCountdown(float seconds, bool showAtOnce, Action<float> tick)
    {
        // Blank until the first tick, which showAtOnce brings forward to now.
        resetTime.Write("");
        m_countdown.Start(seconds, interval: 1, tick);
        if (showAtOnce) m_countdown.Tick();
    }

    void Leave()
    {
        // Back goes to the provider before RemoveInfoProvider unsubscribes from it and stops the
        // countdown.
        m_baseInfoProvider?.Back();
        RemoveInfoProvider();
    }
}
