/*
 * Shows the result of an arena battle on one of two panels and offers statistics, a retry and the
 * way on. OnOpen subscribes to the refill event and hands the report to SetContent, which keeps it
 * in m_report for the buttons and fills the panel that fits the result. A retry for which PvpRetry
 * returns false starts a ticket query, and OnRefillChanged opens the refill view, but only while
 * isRefill is set. UICombatReportPvpPanel passes its own confirm button up to the screen, so both
 * confirm buttons end in OnButtonConfirmClick.
 */
namespace Quarnel;

/// <summary>The end of a battle between players, both sides face to face.</summary>
public sealed class GameScreenCombatReportPVP : Component, IGameScreen<ICombatReportPVPInfo>, IPvpRefillHost
{
    public UICombatReportPvpPanel? defeatRoot, victoryRoot;
    public Button? btnStats, btnContinue, btnRetry;
    public Grid? btnGrid;
    public Node? defeatGridPos, victoryGridPos;
    public Label? labelRetryCost;
    public Node? updateRoot;
    public UIPVPRefillView? refillView;

    ICombatReportPVPInfo? m_report;
    /// <summary>
    /// Set by the retry's ticket query until EndWait or OnRefillChanged clears it; meanwhile a
    /// further tap on retry does nothing.
    /// </summary>
    bool isRefill;

    public string Context { get; set; } = "";

    public void OnOpen(ICombatReportPVPInfo report)
    {
        // OnDisabled returns early while the interface is hidden and so keeps the subscription. A
        // second opening must drop the old one, or the handler would run twice.
        RemoveListeners();
        PVPNodeSnapShot.Instance?.OnRefillChanged += OnRefillChanged;
        SetContent(report);
    }

    public void SetContent(ICombatReportPVPInfo? report)
    {
        if (report is null) return;
        m_report = report;
        btnStats.Show(report.showStats);
        labelRetryCost.Write(report.ticketCost.ToString());
        labelRetryCost.Show(report.ticketCost > 0);
        btnRetry.Show(report.ShowRetry());
        var isVictory = report.Result() == UICombatResult.Victory;
        if (report.PlayAnimation) SoundMgr.PlayUISound(isVictory ? "combat_victory" : "combat_defeat");
        victoryRoot.Show(isVictory);
        defeatRoot.Show(!isVictory);
        (isVictory ? victoryRoot : defeatRoot)?.SetContent(report);
        // Must follow the Show calls for stats and retry, since the order depends on how many
        // children of the grid are active.
        RepositionBtns();
        if (btnGrid == null) return;
        if (victoryGridPos != null && defeatGridPos != null)
            btnGrid.Node.LocalPosition = (isVictory ? victoryGridPos : defeatGridPos).LocalPosition;
        btnGrid.Reposition();
    }

    /// <summary>Continue stands in the middle of three and last of two.</summary>
    public void RepositionBtns()
    {
        if (btnGrid == null) return;
        // All three names are given even when one button is hidden: with retry hidden, stats is 02
        // and continue 03, so continue is still last of the two seen. Other counts give no names
        // and leave the old ones.
        Button?[] order = btnGrid.Node.Children.Count(static child => child.Active) switch
        {
            3 => [btnRetry, btnContinue, btnStats],
            2 => [btnRetry, btnStats, btnContinue],
            _ => [],
        };
        foreach (var (at, button) in order.Index()) button.OrNone()?.Node.Name = $"button_{at + 1:d2}";
        btnGrid.Sorting = Sorting.Name;
        btnGrid.Reposition();
    }

    protected override void OnCreated()
    {
        UIScreenBlur.Init(Node);
        btnStats?.OnClick.Add(OnBtnStatsClick);
        btnContinue?.OnClick.Add(OnButtonConfirmClick);
        btnRetry?.OnClick.Add(OnButtonRetryClick);
        if (btnContinue != null) GameButton.ScriptSetup(btnContinue.Node, "PvpReportConfirm");
    }

    protected override void OnEnabled() => RepositionBtns();

    protected override void OnDisabled()
    {
        if (!GameUI.IsVisible) return;
        RemoveListeners();
        EndWait();
        refillView.Show(false);
        m_report = null;
    }

    static void OnBtnStatsClick()
    {
        CombatMgr.Instance.canShareAndReplay = true;
        GameUI.OpenDialog("CombatReportStats", CombatMgr.Instance, "screen_combatreport_btn_stats");
    }

    void RemoveListeners() => PVPNodeSnapShot.Instance?.OnRefillChanged -= OnRefillChanged;

    void EndWait()
    {
        isRefill = false;
        updateRoot.Show(false);
    }

    public void OnButtonConfirmClick()
    {
        // Without a continue button there is nothing to check, and the panel's own confirm button
        // leads straight on.
        if (btnContinue == null || ButtonMgr.CheckGameButton(btnContinue.Node)) m_report?.TurnForward();
    }

    /// <summary>Without tickets the price of new ones is asked for first.</summary>
    void OnButtonRetryClick()
    {
        // PvpRetry runs as part of this test, so the order counts: it is not called while a query
        // is open, and only its false leads on to the query for tickets.
        if (m_report is null || isRefill || m_report.PvpRetry() || PVPNodeSnapShot.Instance is null) return;
        isRefill = true;
        updateRoot.Show(true);
        m_report.SendRefillTicket(query: true, _ => EndWait());
    }

    public void OnRefillConfirmClick() => m_report?.SendRefillTicket(query: false);

    void OnRefillChanged()
    {
        // The event comes from a shared instance, so changes this screen did not ask for are
        // passed over.
        if (!isRefill) return;
        isRefill = false;
        refillView.Show(true);
        refillView?.SetContent(m_report?.GetRefillInfo());
    }
}

/// <summary>The victory, or the defeat.</summary>
public sealed class UICombatReportPvpPanel : Component
{
    public Node? title;
    public Button? buttonConfirm;
    public UIPvpTeamPanel? owner, opponent;
    public string effectName = "";
    public Node[] animators = [];

    public void SetContent(ICombatReportPVPInfo? report)
    {
        if (report is null) return;
        owner?.SetContent(report.GetOwner());
        opponent?.SetContent(report.GetOpponent());
        foreach (var part in animators) ReportAnimator.Set(part, report.PlayAnimation);
    }

    public void PlayCheckFX() => UIUtility.PlayUIFX(effectName, "", title);

    protected override void OnCreated() => buttonConfirm?.OnClick.Add(() => Node.GetUp<GameScreenCombatReportPVP>()?.OnButtonConfirmClick());

    protected override void OnEnabled() => PlayCheckFX();
}
