/*
 * Sells openings of one kind of chest, singly or by ten, and shows what came out. SetInfo
 * subscribes to the provider and draws the prices; a button leads to DoOpenChests, which either
 * offers the missing keys or draws the curtain and sends the request; the answer comes back in
 * OnOpenChestsCompleted. Units are shown first, then other things, then scrolls, with the closing
 * of one dialog starting the next step from m_otherThings or m_scrolls. Disabling drops the
 * provider, so SetInfo must be called again for the next visit.
 */
namespace Quarnel;

/// <summary>The chest of one kind of key: open one, or ten.</summary>
public sealed class UILuckTreeGoldKeyView : Component, ILuckTreeSubView, IOpensChests
{
    const int BATCH = 10;
    const string GAINS = "GameThingGains";

    public Label? labelName, labelTip;
    public Picture? chestIcon;
    public Button buttonOpen = null!, buttonOpenTen = null!;
    public Trigger? buttonShowTip;
    public Node? tipRoot, openKeyIcon, tenKeyIcon, openCostRoot, hideRoot;
    public Label? openKeyCount, tenKeyCount, buttonLabelFree, freeLabel, labelOpenOne, labelOpenTen;
    public Vector4 freeColor = Vector4.One, timeColor = Vector4.One;
    readonly OpeningCurtain m_curtain = new();
    List<UIChestInfo> m_info = [];
    List<UIGameThingInfo> m_otherThings = [], m_scrolls = [];
    FreeOpening? m_free;
    IChestInfoProvider? m_infoProvider;

    UIChestInfo? SingleInfo => GetChestInfoByKeyCostCount(1);

    public bool CanTurnBack() => true;

    public void AddToHideThings(Node? thing) => m_curtain.Add(thing);

    public void SetInfo(ILuckTreeSubViewInfoProvider value)
    {
        // Leaving the old provider first keeps a second call with the same one from handling a
        // result twice.
        m_infoProvider?.openChestsCompleted -= OnOpenChestsCompleted;
        m_infoProvider = value as IChestInfoProvider;
        if (m_infoProvider is null)
        {
            Log.Error("Passby of screen \"Chest\" should be IChestInfoProvider");
            return;
        }
        m_infoProvider.openChestsCompleted += OnOpenChestsCompleted;
        ShowPrices();
        tipRoot.Show(false);
    }

    public void HandleOnBtnRule()
    {
        if (SingleInfo is { } chest) GameUI.OpenDialog("Rule", new UIRuleInfo { title = chest.locRuleTitle, content = chest.locRuleDesc });
    }

    public void OnButtonOpenChest(UIChestInfo? chest) => DoOpenChests(chest);

    public void DoOpenChests(UIChestInfo? chest)
    {
        if (chest is null || m_infoProvider is null) return;
        if (chest.keyCount < chest.keyCostCount)
        {
            OfferKeys(chest);
            return;
        }
        // Drawn before the request: if the answer came within the call and the curtain were drawn
        // after it, it would stay drawn. A refused request lifts it again below.
        m_curtain.Draw();
        // The batch is a chest entry of its own, with a keyCostCount of 10, so the amount sent is
        // 1 for it too.
        if (m_infoProvider.OpenChests(chest.id, 1)) return;
        Log.Error($"DoOpenChests Fail! id ={chest.id}");
        m_curtain.Lift();
    }

    public void ShowPrices()
    {
        if (m_infoProvider is not null) SetChestInfo(m_infoProvider.GetChests());
    }

    protected override void OnCreated()
    {
        buttonOpen.OnClick.Add(OpenOne);
        buttonOpenTen.OnClick.Add(() => DoOpenChests(GetChestInfoByKeyCostCount(BATCH)));
        labelOpenOne.Write(UIUtility.GetLocal("ASTRAL/SUMMON"));
        labelOpenTen.Write(UIUtility.Format(UIUtility.GetLocal("ASTRAL/SUMMON_N"), BATCH));
        buttonShowTip?.WhileHeld(() => tipRoot.Show(true), () => tipRoot.Show(false));
        AddToHideThings(hideRoot);
    }

    protected override void OnFrame()
    {
        if (m_free?.HasTicked() == true) UpdateFreeTime(m_free);
        if (m_infoProvider is not { IsHandledChestOpen: true } provider) return;
        // Cleared before the notice, so that a flag set again during NotifyChestOpen is kept for
        // the next frame.
        provider.IsHandledChestOpen = false;
        provider.NotifyChestOpen();
    }

    protected override void OnEnabled() => GameUI.OnDialogClosed += HandleDialogClose;

    protected override void OnDisabled()
    {
        GameUI.OnDialogClosed -= HandleDialogClose;
        // An answer that is still out will not be heard once the handler is gone, so the curtain
        // has to be lifted here.
        m_curtain.Lift();
        m_infoProvider?.openChestsCompleted -= OnOpenChestsCompleted;
        m_infoProvider = null;
    }

    UIChestInfo? GetChestInfoByKeyCostCount(int cost) => m_info.Find(chest => chest.keyCostCount == cost);

    void OpenOne()
    {
        if (ButtonMgr.CheckGameButton(buttonOpen.Node)) OnButtonOpenChest(SingleInfo);
    }

    /// <summary>
    /// With 7 keys for a cost of 10 it asks for 3. After the purchase DoOpenChests runs again with
    /// the refreshed chest and checks the keys anew, so too few bring the offer back and null ends
    /// it.
    /// </summary>
    void OfferKeys(UIChestInfo chest) => GameUI.OpenDialog(GameDialogChestOutOfKeys.NAME, new UIChestOutOfKeysInfo
    {
        infoProvider = m_infoProvider, chest = chest, purchaseCount = chest.keyCostCount - chest.keyCount,
        purchasedCallback = refreshed =>
        {
            ShowPrices();
            DoOpenChests(refreshed);
        },
    }, "screen_chest_open_check");

    void SetChestInfo(List<UIChestInfo> chests)
    {
        m_info = chests;
        if (SingleInfo is not { } chest) return;
        GameButton.ScriptSetup(buttonOpen.Node, "Chest_" + chest.chestUid);
        UIUtility.SetLocal(labelName, chest.name);
        UIUtility.SetLocal(labelTip, chest.tip);
        UIUtility.SetImage(chestIcon, chest.icon);
        UIUtility.SetImage(openKeyIcon, chest.keyIcon);
        UIUtility.SetImage(tenKeyIcon, chest.keyIcon);
        openKeyCount.Write(FreeOpening.CostColour(chest.keyCount >= 1) + "1");
        // The price of ten is coloured by the single chest's keyCount: 9 keys fall short, 10 are
        // enough.
        tenKeyCount.Write(FreeOpening.CostColour(chest.keyCount >= BATCH) + BATCH);
        freeLabel.Show(chest.canFree);
        m_free = new(chest);
        UpdateFreeTime(m_free);
    }

    void UpdateFreeTime(FreeOpening free)
    {
        free.Write(freeLabel, freeColor, timeColor);
        buttonLabelFree.Show(free.IsNow);
        openCostRoot.Show(!free.IsNow);
    }

    void OnOpenChestsCompleted(bool success, UIChestInfo chest, List<UIChestItemInfo> items)
    {
        if (success)
        {
            ShowPrices();
            ShowRewards(items);
        }
        else GameUI.Message(UIUtility.GetLocal("CHEST/OPEN_CHESTS_FAILURE_MSG"));
        if (!GameUI.IsDialogOpened(GameDialogHeroSummoned.NAME)) m_curtain.Lift();
    }

    /// <summary>Only units can step on the stage. The other things are listed after them.</summary>
    void ShowRewards(List<UIChestItemInfo> items)
    {
        var units = items.FindAll(static item => item.thing == GameThing.GameHero);
        // Kept in a field, since with units on show these wait for the hero dialog to close.
        m_otherThings = [.. items.Except(units)];
        if (units.Count > 0) ItemMgr.ChestGetRewards(units);
        else ShowOtherThings();
    }

    void HandleDialogClose(string? name, string context)
    {
        if (name == GameDialogHeroSummoned.NAME) Call(nameof(ShowOtherThings));
        else if (name == GAINS) ShowScrolls();
    }

    /// <summary>Last, for they need the units' stage.</summary>
    void ShowScrolls()
    {
        foreach (var scroll in m_scrolls) ItemMgr.ChestGetAwakeningScroll(scroll.id!);
        // Emptied so that a later closing of the same dialog does not present them again.
        m_scrolls = [];
    }

    void ShowOtherThings()
    {
        // The hero dialog can close with nothing else won; no empty dialog follows then.
        if (m_otherThings.Count == 0) return;
        GameUI.OpenDialog(GAINS, new UIGameThingGainsSnapshot
        {
            title = "CHEST/GET_RANDOM_CHEST_TITLE", desc = "CHEST/GET_RANDOM_CHEST_CONTENT", items = m_otherThings,
        }, ignoreRequireIdle: true);
        m_scrolls = m_otherThings.FindAll(static thing => thing.itemType == UIItemType.Scroll);
        // A new list, not a cleared one, because the old one was handed to the dialog as its
        // items.
        m_otherThings = [];
    }
}
