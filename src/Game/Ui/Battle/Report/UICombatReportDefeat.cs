/*
 * Fills the defeat side of the report screen, either from a report or, where there is none, from a
 * bare retry flag that brings no rewards and no advice. Both ways start PlayDefeat, which shows
 * hideThings and plans their disappearance. Advise puts the report's answers into the hint panels,
 * and a click on one runs through Follow to the place in the town where it can be acted on.
 * Confirm and retry are passed up to the GameScreenCombatReport above this node.
 */
namespace Quarnel;

/// <summary>A battle that was not won: what comes back, and what would help next time.</summary>
public sealed class UICombatReportDefeat : UICombatReportPanel
{
    /// <summary>One piece of advice, with the button that leads to where it can be followed.</summary>
    public sealed class UIDefeatHintPanel
    {
        public Node? root;
        public Button? btnShowMe;
        public Picture? face;           // of the unit that it is about
        public DefeatHintType type;
        /// <summary>
        /// The report's answer from the last Advise. Empty means that the hint is hidden; for
        /// advice about a unit it is the unit's id.
        /// </summary>
        public string heroId = "";

        public event Action<UIDefeatHintPanel>? onShowMeClicked;

        public void Init() => btnShowMe?.OnClick.Add(() => onShowMeClicked?.Invoke(this));
    }

    public Button? buttonHintMore;
    public Node? noRewards, hintListRoot, rewardPane;
    public Node?[] hideThings = [];
    public List<UIDefeatHintPanel> hintPanelList = [];      // the most useful first
    public float hideDefeatBgDelay = 3.5f;
    public int showHintPanelMaxCount = 2;

    /// <summary>
    /// The x of rewardPane as the layout has it, kept from the first Advise. It can't be read again
    /// later, because a report without advice moves the pane to 0.
    /// </summary>
    float? m_besideAdvice;

    public void SetContent(ICombatReportNormalInfo? report)
    {
        if (report is null) return;
        // The retry button must be shown or hidden before ArrangeButtons, which counts the active
        // buttons to choose their order.
        OfferRetry(report);
        ArrangeButtons();
        PlayDefeat(report.PlayAnimation);
        var rewards = report.Rewards();
        ListRewards(rewards, rewardItemRoot);
        noRewards.Show(rewards.Count == 0);
        SetCaption(report.RewardCustomisedText);
        Advise(report);
    }

    /// <summary>For a battle that has no report.</summary>
    public void SetContent(bool retry)
    {
        buttonRetry.Show(retry);
        ArrangeButtons();
        PlayDefeat(animate: true);
        SetCaption(null);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        buttonConfirm?.OnClick.Add(Confirm);
        buttonRetry?.OnClick.Add(() => Node.GetUp<GameScreenCombatReport>()?.OnButtonRetryClick(false));
        buttonHintMore?.OnClick.Add(static () => GameUI.OpenDialog("MoreTips"));
        foreach (var hint in hintPanelList)
        {
            hint.Init();
            hint.onShowMeClicked += Follow;
        }
    }

    static void ShowUnit(UIDefeatHintPanel hint, HeroDef def)
    {
        var snapshot = PlayerSnapshot.Shown();
        snapshot.curScreenType = HeroMgr.ConvertClassToScreenType(def.unitClass);
        snapshot.IsDefeatHint = true;
        snapshot.DefeatHintUnitId = hint.heroId;
        snapshot.HintType = hint.type;
        EnterFromTown(ContextNodeType.HeroTempleSelect, new() { Snapshot = snapshot, BI = $"defeat_btn_hint_{hint.type}" });
    }

    /// <summary>The way back from there leads to the town, not to this battle.</summary>
    static void EnterFromTown(ContextNodeType place, ContextParams param)
    {
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor, new() { IgnoreOnce = true });
        ClientContext.Instance.SwitchIn(place, param);
    }

    void Confirm() => Node.GetUp<GameScreenCombatReport>()?.OnButtonConfirmClick();

    void PlayDefeat(bool animate)
    {
        foreach (var thing in hideThings) thing.Show(animate);
        SetAnimators(animate);
        // A call left over from an earlier filling would hide the things too early in the new run,
        // or needlessly after a still one.
        CancelCalls(nameof(HandleDefeatAnimationEnd));
        if (animate) Call(nameof(HandleDefeatAnimationEnd), hideDefeatBgDelay);
    }

    void HandleDefeatAnimationEnd()
    {
        foreach (var thing in hideThings) thing.Show(false);
    }

    void Advise(ICombatReportInfo report)
    {
        var shown = 0;
        foreach (var hint in hintPanelList)
        {
            if (hint.root == null) continue;
            // Once enough hints show, the report is not asked again and the empty id hides the
            // rest. With a maximum of 2 and the answers "a", "", "b", "c", the first and third
            // panels show and the fourth is never checked.
            hint.heroId = shown < showHintPanelMaxCount ? report.CheckDefeatType(hint.type) : "";
            hint.root.Active = hint.heroId != "";
            if (!hint.root.Active) continue;
            shown++;
            if (hint.face != null && HeroMgr.GetDef(hint.heroId) is { } def) UIUtility.SetImage(hint.face, def.GetPortrait(0));
        }
        Arrange(hintListRoot);
        buttonHintMore.Show(shown > 0);
        if (rewardPane is not { LocalPosition: var place }) return;
        m_besideAdvice ??= place.X;
        rewardPane.LocalPosition = place with { X = shown > 0 ? m_besideAdvice.Value : 0 };
    }

    /// <summary>
    /// Two types lead to fixed places. Any other takes heroId for a unit, and if no such unit is
    /// defined, the click acts like the confirm button.
    /// </summary>
    void Follow(UIDefeatHintPanel hint)
    {
        if (hint.type == DefeatHintType.ElementAbility) EnterFromTown(ContextNodeType.AbilityTree, new() { BI = "defeat_btn_hint_element" });
        else if (hint.type == DefeatHintType.None)
        {
            GameUI.Common.OrNone()?.PlayerInfoProvider = PlayerSnapshot.Instance;
            EnterFromTown(ContextNodeType.HeroTempleSelect, new() { Snapshot = PlayerSnapshot.Instance, BI = "defeat_btn_hint_none" });
        }
        else if (HeroMgr.GetDef(hint.heroId) is { } def) ShowUnit(hint, def);
        else Confirm();
    }
}
