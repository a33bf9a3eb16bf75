/*
 * Shows a battle report as a panel with title, stars, heroes and rewards. SetContent is the entry:
 * it stops what the last report left running, sets the fields that later steps read, lays out the
 * panel, and hands over to StartSequence for the timed part and to SetModePanels for the special
 * modes. The buttons come at once unless an animated first victory holds them back until
 * ShowButton. HandleConfirm and HandleRetry pass the player's decision on to
 * GameScreenCombatReport. OnDisabled clears the mode, the sequence and the reward tiles.
 */
namespace Quarnel;

/// <summary>A battle that was won: stars, heroes and rewards. Everything is laid out at once and then uncovered in turn.</summary>
public sealed partial class UICombatReportVictory : UICombatReportPanel, IRewardPicker
{
    public int HERO_ITEM_MAX = 5;
    public float playerLevelUpDelay = 3, playerLevelUpDelay2 = 0.5f;
    public Node? heroItemRoot;
    public Template? heroItemPrefab, heroHpItemPrefab, rewardTocChest;
    public Button? buttonGrey;
    public Label? labelRetry, titleVictoryNoLoc;
    public Node? starsTitleRoot, titleVictory, bgTran, victoryFxTran, noReward;
    public string victoryFxName = "";
    public Node?[] mainViewRoot = [];       // what only some modes show
    public Node[] upperParts = [], lowerParts = [];     // round the row with the player's level and the chapter's stars
    public int headRow;     // that row's height

    ICombatReportNormalInfo? m_report;
    bool m_isFrist, m_repeat;
    /// <summary>
    /// The band's height before any change, read once, so that repeated calls do not shrink it
    /// further.
    /// </summary>
    int? m_bandHeight;

    protected override Button? StandIn => buttonGrey;

    public void SetContent(ICombatReportNormalInfo? report)
    {
        if (report is null) return;
        // Must come before m_report changes, since delayed steps read m_report.
        EndSequence();
        m_report = report;
        m_isFrist = report.Rewards(RewardTag.FIRST_VICTORY).Count > 0;
        var animate = report.PlayAnimation;
        var isVictory = report.Result() == UICombatResult.Victory;
        var rewards = report.Rewards();

        UIUtility.SetImage(bgTran, isVictory ? "bg_gradient_blue" : "bg_gradient_red", "missing_texture");
        titleVictory.Show(isVictory);
        var showsChapter = report.GetCombatType() == UICombatType.Campaign && report.showStars;
        starsTitleRoot.Show(showsChapter);
        CloseHeadRow(!showsChapter && !report.ShowsPlayer());
        SetAnimators(animate);

        // Filled before OfferButtons, which shows the sell button by its count.
        m_itemThing = rewards.FindAll(IsEquipment);
        m_repeat = report.ShowRepeat;
        labelRetry.Write(UIUtility.GetLocal(m_repeat ? "COMBAT/REPORT_REPEAT" : "COMBAT/REPORT_RETRY"));
        buttonGrey.Show(false);
        OfferButtons(report, now: !(m_isFrist && animate));

        // Tiles answer clicks on boss reports, where a reward may have to be chosen.
        ListRewards(rewards, rewardItemRoot, clickable: report.GetCombatType() == UICombatType.Boss);
        noReward.Show(rewards.Count == 0);
        SetCaption(report.RewardCustomisedText);
        if (report.ShowHeroList) CreateHeroes(report.GetPlayerHeroes() ?? [], isVictory && animate);
        else heroItemRoot.Show(false);
        SetStars(report);
        StartSequence(report, rewards);

        // Hiding comes first; afterwards it could undo what SetModePanels shows.
        ShowAll(mainViewRoot, false);
        SetModePanels(report);
    }

    public void FilterButtons() => Arrange(btnsRoot.Node);

    /// <summary>A closed chest in the place of the rewards.</summary>
    public void CreateRewards()
    {
        if (rewardItemRoot == null) return;
        QUtility.ClearChildren(rewardItemRoot);
        rewardTocChest?.Make(rewardItemRoot);
        Arrange(rewardItemRoot);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        buttonConfirm?.OnClick.Add(HandleConfirm);
        buttonRetry?.OnClick.Add(HandleRetry);
        buttonGrey?.OnClick.Add(HandleGrey);
        btnSellRune?.OnClick.Add(HandleSell);
        GameUI.OnDialogClosed += HandleDialogClosed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UIUtility.PlayUIFX(victoryFxName, null, victoryFxTran);
    }

    protected override void OnDisabled()
    {
        ResetModePanels();
        // While the game quits, the tiles and tasks are left to go with it.
        if (GameCore.IsQuiting) return;
        EndSequence();
        QUtility.ClearChildren(rewardItemRoot);
    }

    /// <summary>
    /// Takes off the handler added in OnCreated; GameUI would otherwise go on calling a destroyed
    /// panel.
    /// </summary>
    protected override void OnDestroyed() => GameUI.OnDialogClosed -= HandleDialogClosed;

    static void ShowAll(Node?[] parts, bool show)
    {
        foreach (var part in parts) part.Show(show);
    }

    /// <summary>Most modes have nothing to say there, so what is above and below moves together.</summary>
    void CloseHeadRow(bool isClosed)
    {
        var gap = isClosed ? headRow : 0;
        // With a band of 400 and a headRow of 60, closing gives 340 and moves the parts 30 each
        // way; opening gives 400 and 0 again.
        if (bgTran.OrNone()?.Get<Widget>() is { } band) band.Height = (m_bandHeight ??= band.Height) - gap;
        // The position is set, not added to, so the parts must rest at local zero. An odd height
        // loses the half: 61 moves them by 30.
        foreach (var part in upperParts) part.LocalPosition = new(0, -gap / 2, 0);
        foreach (var part in lowerParts) part.LocalPosition = new(0, gap / 2, 0);
    }

    void OfferButtons(ICombatReportNormalInfo report, bool now)
    {
        buttonConfirm.Show(now);
        buttonStats.Show(now && report.showStats);
        OfferRetry(report, now);
        SetSellRuneButton(now);
        ArrangeButtons();
    }

    void HandleConfirm()
    {
        if (IsPopupPending) CancelPopups();
        // Saved before the screen acts on the confirm. Does nothing outside a raid.
        m_reportAlliance?.SaveSelectedThing();
        Node.GetUp<GameScreenCombatReport>()?.OnButtonConfirmClick();
    }

    void HandleRetry()
    {
        if (IsPopupPending) CancelPopups();
        Node.GetUp<GameScreenCombatReport>()?.OnButtonRetryClick(m_repeat);
    }

    void CreateHeroes(List<UIBattleHeroInfo> heroes, bool playAnimation)
    {
        if (heroItemRoot == null) return;
        heroItemRoot.Active = true;
        QUtility.ClearChildren(heroItemRoot);
        // Heroes beyond HERO_ITEM_MAX are dropped: with the default, 7 give 5 tiles.
        foreach (var hero in heroes.Take(HERO_ITEM_MAX)) CreateHero(hero, playAnimation);
        Arrange(heroItemRoot);
    }

    void CreateHero(UIBattleHeroInfo hero, bool playAnimation)
    {
        // Hero kinds other than these two have no template, so nothing is made for them.
        var (template, isDead) = hero switch
        {
            UICombatReportHeroInfo trained => (heroItemPrefab, trained.isDead),
            UIBattlePlayerHeroInfo worn => (heroHpItemPrefab, worn.status == HeroItemStatus.Dead),
            _ => (null, false),
        };
        if (template?.Make(heroItemRoot) is not { } made) return;
        if (made.Get<UIBattleHeroItem>() is not { } item)
        {
            // A made node without UIBattleHeroItem cannot show the hero and would leave an empty
            // place in the row.
            Node.DestroyNow(made);
            return;
        }
        item.iconIs3D = true;
        item.playAnimation = playAnimation;
        item.play3DAnimation = !isDead;
        if (isDead && HeroIconPortraitViewer.Instance?.shaderGray is { } grey) item.Set3DIconShader(grey);
        item.SetInfo(hero);
    }
}
