/*
 * Shows how a dungeon battle ended, what it paid and where the player can go from there. OnOpen
 * stores the report and writes its contents; the buttons then act on the stored report. Once the
 * screen is visible, a coroutine may announce a rune unlock and a new tier.
 */
namespace Quarnel;

/// <summary>The report of a dungeon's battle.</summary>
public sealed class GameScreenRolCombatReport : UIReportLootBaseView, IGameScreen<ICombatReportRolInfo>
{
    const float NOTICE_DELAY = 1;

    public Button? btnStats, buttonQuit, buttonNext, buttonRetry;
    public Slider? progressbar, maxProgressbar;
    public Label? titleVictory, titleDefeat, nothingWon, retryCost;
    public Picture[] chestIcons = [];

    ICombatReportRolInfo? m_report;

    public string Context { get; set; } = "";

    public void OnOpen(ICombatReportRolInfo report)
    {
        m_report = report;
        SetContent(report);
    }

    /// <summary>Not again to whoever comes back from the market.</summary>
    public void OnVisibleWithoutTransition()
    {
        if (m_report is { PlayAnimation: true }) Run(AnnounceNewTier(NOTICE_DELAY));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        btnStats?.OnClick.Add(OpenStatistics);
        buttonQuit?.OnClick.Add(() => m_report?.TurnForward());
        buttonNext?.OnClick.Add(() => m_report?.NextTier());
        buttonRetry?.OnClick.Add(() => m_report?.Retry());
    }

    static void OpenStatistics()
    {
        CombatMgr.Instance.canShareAndReplay = true;
        GameUI.OpenDialog("CombatReportStats", CombatMgr.Instance, "screen_combatreport_btn_stats");
    }

    /// <summary>
    /// A defeat at stage 0 has a text of its own without a number; a defeat at stage 2 puts the 2
    /// into the general text.
    /// </summary>
    static string DefeatTitle(int stage) =>
        stage == 0 ? UIUtility.GetLocal("REALMS/RESULT_TOTALDEFEAT") : UIUtility.Format(UIUtility.GetLocal("REALMS/RESULT_DEFEAT"), stage);

    void SetContent(ICombatReportRolInfo report)
    {
        var isVictory = report.Result() == UICombatResult.Victory;
        btnStats.Show(report.showStats);
        var rewards = report.GetRewards();
        nothingWon.Show(rewards.Count == 0);
        CreateRewards(rewards, rewardItemRoot, clickable: false, pressable: true, layer: -1, clearChildren: true,
            quantityActive: true, boxColider: true, showIndex: false, merge: true);
        progressbar?.Value = report.progress;
        maxProgressbar?.Value = report.maxProgress;
        titleVictory.Write(UIUtility.Format(UIUtility.GetLocal("REALMS/RESULT_VICTORY"), report.tier));
        titleDefeat.Write(DefeatTitle(report.stage));
        titleVictory.Show(isVictory);
        titleDefeat.Show(!isVictory);
        foreach (var (index, chest) in chestIcons.Index())
        {
            // Stages count from 1 and the array from 0: stage 3 lights chestIcons[2], and stage 0
            // lights none.
            chest.Node.Active = index + 1 == report.stage;
            if (chest.Node.Active) UIUtility.SetImage(chest.Node, report.clearedIcon);
        }
        buttonNext.Show(isVictory);
        buttonRetry.Show(!isVictory);
        buttonQuit.Show(!isVictory);
        // A cost above the food in stock turns red: 50 against 40 gives "[ff0000]50", while 50
        // against 50 stays plain.
        retryCost.Write(report.foodCost > report.curFood ? $"[ff0000]{report.foodCost}" : $"{report.foodCost}");
    }

    /// <summary>
    /// Reads m_report anew after the wait, so a report opened meanwhile gets the notices. With a
    /// delay of 1 the tier notice comes after one second, or after two when the rune notice goes
    /// first and needs time of its own.
    /// </summary>
    IEnumerator<Wait> AnnounceNewTier(float delay)
    {
        yield return Wait.Seconds(delay);
        if (m_report?.NotifyUnlockRune() == true)
        {
            Log.Info("Rune System Unlock!");
            yield return Wait.Seconds(delay);
        }
        m_report?.NotifyNewTier();
    }
}
