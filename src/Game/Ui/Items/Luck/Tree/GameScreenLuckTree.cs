/*
 * Runs the screen with the tree of sprites and swaps between the tree and the view of a chosen
 * sprite. A tap reaches HandleSpriteTypeSelect, which asks the provider and sends the sprites off;
 * the change itself happens in HandleTargetUIShow when the provider raises OnTargetUIShow.
 * m_curType holds what is on show, None being the tree, and decides which buttons, notices and
 * views apply. Views are made when first needed and kept in m_subViewDic.
 */
namespace Quarnel;

/// <summary>The sprites round the tree. The one that is tapped steps aside for its view; the provider says when.</summary>
public sealed class GameScreenLuckTree : Component, IGameScreen<ILuckTreeInfoProvider>, IGameResourceUpdate
{
    const float TOUCH_SCALE = 2.2f;

    public Button btnBack = null!, btnExitScreen = null!;
    public Label title = null!;
    public UIFlyItemHelper flyItemHelper = null!, flySpriteItemHelper = null!;
    public Node flyItemCenterTran = null!, subViewRoot = null!;
    public Node? blur;
    public Template? ScreenFortuneTellerPrefab, ScreenGoldChestPrefab, ScreenMythicalPrefab, ScreenDailyRewardPrefab;
    public Grid resRoot = null!;
    public UIGameResourcePanel resPanel = null!;
    public Node? noticeLegendary, noticeFortuneteller, noticeMysteryChest;
    public float LegendaryPosYAfterMythicalUnlock = -150, LegendaryPosYBeforeMythicalUnlock;
    readonly Dictionary<LuckSpriteType, Node> m_subViewDic = [];
    LuckSpriteType m_curType = LuckSpriteType.None;
    ILuckTreeInfoProvider? m_infoProvider;

    public string Context { get; set; } = "";

    public void OnOpen(ILuckTreeInfoProvider provider)
    {
        // The old provider is left before the new one is joined, so opening again with the same
        // one keeps a single subscription. m_curType survives from the last opening, so the screen
        // comes back to the view it had.
        m_infoProvider?.OnTargetUIShow -= HandleTargetUIShow;
        m_infoProvider = provider;
        ShowWayOut(isVisiting: m_curType != LuckSpriteType.None);
        provider.OnTargetUIShow += HandleTargetUIShow;
        InitForMythicial(provider.MythicalUnlocked);
        SetContent();
        resPanel.SetResource(true);
        TutorialMgr.Instance.SetEventCondition(TutorialEventCondition.In_ChestBuilding);
    }

    IEnumerable<UILuckTreeSprite> Sprites => flySpriteItemHelper.flyItemList.OfType<UILuckTreeSprite>();

    public bool BeginTransitionIn()
    {
        m_infoProvider?.EntryScreen();
        GameCore.CityCamera?.FocusTo(BuildingType.BUILDING_TREASURE);
        return false;
    }

    public void HandleResourceUpdate()
    {
        resPanel.SetResource(false);
        // This reaches views that open chests; on the tree m_curType has no view, and just the
        // panel is renewed.
        m_subViewDic.GetValueOrDefault(m_curType)?.Get<IOpensChests>()?.ShowPrices();
    }

    public void SetContent() => HandleTargetUIShow(m_curType);

    public void HandleSpriteTypeSelect(LuckSpriteType type)
    {
        if (m_infoProvider?.NotifySpriteClick(type) != true)
        {
            Log.Info($"Sprite :{type}should play after current sprite out!");
            return;
        }
        Log.Info($"HandleSpriteTypeSelect: {type}");
        ShowWayOut(isVisiting: true);
        // The marks must be set before the list flies out, for PlayToBack reads them to pick the
        // centre or the outside as its goal.
        foreach (var sprite in Sprites) sprite.SetPlayCenter(sprite.LuckSpriteType == type, flyItemCenterTran);
        flySpriteItemHelper.ShowFlyList(show: false, force: true);
    }

    public void HandleBtnBackClicked()
    {
        if (m_curType == LuckSpriteType.None || !ButtonMgr.CheckGameButton(btnBack.Node)) return;
        // A view can hold the visitor back by CanTurnBack. A missing view, or one without
        // ILuckTreeSubView, gives null, which does not bar the way.
        if (m_subViewDic.GetValueOrDefault(m_curType)?.Get<ILuckTreeSubView>()?.CanTurnBack() == false) return;
        m_infoProvider?.TurnBack();
        ShowWayOut(isVisiting: false);
    }

    protected override void OnCreated()
    {
        btnBack.OnClick.Add(HandleBtnBackClicked);
        flyItemHelper.OnExitScreen += HandleExit;
        GameButton.ScriptSetup(btnBack.Node, "LuckTreeBack", TOUCH_SCALE);
        GameButton.ScriptSetup(btnExitScreen.Node, "LuckTreeExitScreen", TOUCH_SCALE);
    }

    protected override void OnEnabled()
    {
        flyItemHelper.playOnEnable = m_curType == LuckSpriteType.None;
        // The screen can be enabled again in the middle of a visit; the sprites are then sent off
        // once more, if the provider agrees.
        if (m_curType != LuckSpriteType.None) HandleSpriteTypeSelect(m_curType);
    }

    protected override void OnDestroyed() => m_infoProvider?.OnTargetUIShow -= HandleTargetUIShow;

    void HandleExit()
    {
        if (m_curType == LuckSpriteType.None) m_infoProvider?.ExitScreen();
    }

    void ShowWayOut(bool isVisiting)
    {
        btnBack.Show(isVisiting);
        btnExitScreen.Show(!isVisiting);
    }

    UILuckTreeSprite? GetSpriteByType(LuckSpriteType type) => Sprites.FirstOrDefault(sprite => sprite.LuckSpriteType == type);

    void InitForMythicial(bool isUnlocked)
    {
        GetSpriteByType(LuckSpriteType.Mythical).Show(isUnlocked);
        if (GetSpriteByType(LuckSpriteType.Legendary) is not { } legendary) return;
        legendary.NormalPos.Y = isUnlocked ? LegendaryPosYAfterMythicalUnlock : LegendaryPosYBeforeMythicalUnlock;
        // The outside place gets the same height, so the sprite flies level.
        legendary.OutsidePos.Y = legendary.NormalPos.Y;
    }

    void HandleTargetUIShow(LuckSpriteType type)
    {
        m_curType = type;
        var isTree = type == LuckSpriteType.None;
        UpdateResourceInfo(type);
        noticeFortuneteller.Show(isTree && m_infoProvider?.NoticeFortuneteller == true);
        noticeLegendary.Show(isTree && m_infoProvider?.NoticeLegendary == true);
        noticeMysteryChest.Show(isTree && m_infoProvider?.NoticeMysteryChest == true);
        UIUtility.SetLocal(title, isTree ? "LUCKTREE/TITLE_MAIN" : "LUCKTREE/TITLE_" + type.ToString().ToUpperInvariant());
        blur.Show(!isTree && type != LuckSpriteType.Legendary);
        if (isTree)
        {
            flySpriteItemHelper.ShowFlyList(show: true, force: true);       // one that grew since the last visit has left with the others
            // Cleared after the fly-in is asked for: PlayFlyIn takes its start from the mark, and
            // clearing it first would make the chosen sprite come from outside too.
            foreach (var sprite in Sprites) sprite.SetPlayCenter(false, flyItemCenterTran);
        }
        else ShowSubView(type);
        foreach (var (kind, view) in m_subViewDic) view.Active = kind == type;
        subViewRoot.Active = !isTree;
    }

    void ShowSubView(LuckSpriteType type)
    {
        if (m_infoProvider?.GetLuckTreeSubViewInfo(type) is not { } info) return;
        if (!m_subViewDic.TryGetValue(type, out var view))
        {
            if (TemplateOf(type) is not { } template) return;
            view = template.Make(subViewRoot);
            m_subViewDic[type] = view;
            // Added once, when the view is made, as later visits reuse the view together with its
            // list.
            view.Get<IOpensChests>()?.AddToHideThings(btnBack.Node);
            view.Get<IOpensChests>()?.AddToHideThings(resPanel.Node);
        }
        // Needed on each visit, since UILuckTreeGoldKeyView, for one, drops its provider when it
        // is disabled. The caller activates the view after this, so it wakes with its info in
        // place.
        view.Get<ILuckTreeSubView>()?.SetInfo(info);
    }

    /// <summary>
    /// Legendary and Shining fall to the gold chest template, but each still gets a view of its
    /// own, because m_subViewDic goes by type.
    /// </summary>
    Template? TemplateOf(LuckSpriteType type) => type switch
    {
        LuckSpriteType.Mythical => ScreenMythicalPrefab,
        LuckSpriteType.Daily => ScreenDailyRewardPrefab,
        LuckSpriteType.Fortune => ScreenFortuneTellerPrefab,
        _ => ScreenGoldChestPrefab,
    };

    void UpdateResourceInfo(LuckSpriteType type)
    {
        resPanel.HideAll();
        resPanel.silverKyeValue?.Node.Parent.Show(type == LuckSpriteType.Shining);
        resPanel.goldKeyValue?.Node.Parent.Show(type == LuckSpriteType.Legendary);
        resPanel[GameThing.GameGemCurrency]?.Node.Parent.Show(true);
        resRoot.RepositionNow = true;
    }
}
