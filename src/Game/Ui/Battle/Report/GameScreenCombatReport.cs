/*
 * Takes one battle report at a time, fills the header from it and hands it to the victory or the
 * defeat panel, whose buttons come back here. The report stays in m_report for the button handlers
 * and the delayed call, which do nothing while it is null. The first accepted confirm sets
 * m_lockTurnForward, and from then on confirm, retry and statistics are ignored until OnOpen
 * clears it.
 */
namespace Quarnel;

/// <summary>Where a battle ends: shows the victory or the defeat, and passes their buttons on to the report.</summary>
public sealed class GameScreenCombatReport : Component, IGameScreen<ICombatReportNormalInfo>
{
    const int STARS_OF_A_STOP = 3;

    public UICombatReportDefeat? defeatRoot;
    public UICombatReportVictory? victoryRoot;
    public Button? btnStats, btnStatsDefeat;
    public Node? animatorResult;
    public UIPlayerInfoPanel? playerInfo;
    public UIReportLabelControl? starNum;
    public Label? starCap;

    ICombatReportNormalInfo? m_report;
    bool m_lockTurnForward;

    public string Context { get; set; } = "";

    static UIPlayerInfo? PlayerNow => GameUI.Common.OrNone()?.PlayerInfoProvider?.PlayerInfo;

    public void OnOpen(ICombatReportNormalInfo report)
    {
        m_lockTurnForward = false;
        SetContent(report);
        CameraLock.TestCameraSelect = GameCore.Configuration.GetBool("ShowCameraRayCast", true);
    }

    public void SetContent(ICombatReportNormalInfo? report)
    {
        if (report is null) return;
        m_report = report;
        report.SendMessageToChat();
        // Everything but Victory counts as a defeat here, so Retreat and Unknown fill the defeat
        // panel too.
        var isVictory = report.Result() == UICombatResult.Victory;
        btnStats.Show(report.showStats);
        btnStatsDefeat.Show(report.showStats);
        starNum?.SetPlayInfo(0, report.StarCount(), time: 0);
        starCap.Write(UIUtility.FormatValueString(StarsOfChapter(), UIValueType.Number));
        ReportAnimator.Set(animatorResult, report.PlayAnimation);
        if (report.PlayAnimation) SoundMgr.PlayUISound(isVictory ? "combat_victory" : "combat_defeat");
        ShowPlayer(report, isVictory);

        // The panel is filled before it is shown: a ReportAnimator that wakes with its panel then
        // already knows whether to play its tweens or to put them at their end.
        if (isVictory) victoryRoot?.SetContent(report);
        else defeatRoot?.SetContent(report);
        victoryRoot.Show(isVictory);
        defeatRoot.Show(!isVictory);
        if (!isVictory) GameUI.Common.OrNone()?.SetChatToggle(false);
    }

    protected override void OnCreated()
    {
        UIScreenBlur.Init(Node);
        InitButtons();
        Node.Add<BehindSummon>();
    }

    protected override void OnEnabled()
    {
        // The victory panel only lends its delay, so this is planned after a defeat too. The
        // report is looked up when the call comes due and may therefore be set after the screen is
        // enabled.
        if (victoryRoot != null) Call(nameof(NotifyBuildingUnlock), victoryRoot.playerLevelUpDelay);
    }

    protected override void OnDisabled()
    {
        // When the whole UI is hidden or the game quits, the report and the panels stay as they
        // are.
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        CameraLock.TestCameraSelect = false;
        // Opened while the next battle was on its way, it would lie over that.
        if (GameUI.IsDialogOpened(GameDialogCombatStats.DIALOG_NAME)) GameUI.CloseDialog(GameDialogCombatStats.DIALOG_NAME);
        m_report = null;
        victoryRoot.Show(false);
        defeatRoot.Show(false);
    }

    /// <summary>The win that opens a chapter has already moved the map on, so the stop is asked first.</summary>
    static int StarsOfChapter()
    {
        var isOnRoad = CombatMgr.Instance.BattleMode == BattleMode.BATTLE_MODE_CAMPAIGN;
        var stop = isOnRoad ? CampaignMgr.GetResCampaignInfo(CampaignMgr.CampaignId) : null;
        // Battles off the campaign road have no stop, and then the chapter of RegionNo counts. A
        // chapter with 7 stops gives 3 * 7 = 21.
        return STARS_OF_A_STOP * CampaignMgr.GetChapterCampaignInfos(stop?.chapter ?? CampaignMgr.RegionNo).Count;
    }

    void InitButtons()
    {
        btnStats?.OnClick.Add(OnBtnStatsClick);
        btnStatsDefeat?.OnClick.Add(OnBtnStatsClick);
    }

    void ShowPlayer(ICombatReportNormalInfo report, bool isVictory)
    {
        var shows = isVictory && report.ShowsPlayer();
        playerInfo.Show(shows);
        if (!shows) return;
        var before = report.GetLastPlayerInfo();
        // The totals are a running sum, so the last one holds the whole experience: entries of 10,
        // 20 and null give 10, 30, 30. An empty list gives 0 and thus no new star, whatever the
        // star counts say.
        var hasNewStar = report.ExperienceTotals().LastOrDefault() > 0 && report.GetHistoryStars() != report.GetScoreStars();

        // Without the animation no bar would run from the old state to the new one.
        playerInfo?.SetInfo(report.PlayAnimation ? before : PlayerNow ?? before, hasNewStar);
    }

    void NotifyBuildingUnlock() => m_report?.NotifyBuildingUnlock();

    void OnBtnStatsClick()
    {
        // A second click would queue a second one behind it.
        if (m_report is null || m_lockTurnForward || GameUI.IsDialogOpened(GameDialogCombatStats.DIALOG_NAME)) return;
        CombatMgr.Instance.canShareAndReplay = m_report.CanShareAndReplay;
        GameUI.OpenDialog(GameDialogCombatStats.DIALOG_NAME, CombatMgr.Instance, "screen_combatreport_btn_stats");
    }

    // The panels send what follows.

    public void OnButtonConfirmClick()
    {
        // The lock is tested first and set last, so a refused activation leaves it open and the
        // next click can try again.
        if (m_lockTurnForward || !ButtonMgr.Instance.NotifyButtonActivate("CombatReportConfirm")) return;
        m_lockTurnForward = true;
        m_report?.TurnForward();
    }

    public void OnButtonRetryClick(bool repeat)
    {
        if (m_lockTurnForward) return;
        if (repeat) m_report?.Repeat();
        else m_report?.Retry();
    }

    public void PlayExpAnimation(bool levelUp)
    {
        SoundMgr.PlayUISound("combat_report_item_lands");
        // When the report is animated, ShowPlayer has filled the panel with the state before the
        // rewards; the state of now is handed over here as the end of the run.
        if (PlayerNow is { } now) playerInfo?.PlayExpAniamtion(now, levelUp);
    }

    public void ShowNoNewStarUnockEnd()
    {
        if (m_report?.Result() == UICombatResult.Victory) playerInfo?.ShowNoNewStarUnock();
    }

    public void ShowPlayerAddExpEnd(int exp)
    {
        playerInfo?.SetUnlockStarsInfo();
        playerInfo?.ShowPlayerAddEXP(exp);
    }
}
