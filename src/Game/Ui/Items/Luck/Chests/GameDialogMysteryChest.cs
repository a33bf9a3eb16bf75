/*
 * Sells openings of the weekly chest, one or ten at a time, and keeps its prices and time left on
 * view. A button asks for the price through AskToOpen; once confirmed, Open draws the curtain and
 * starts the lid, and SendRequest sends the order after a delay. The curtain lifts when the
 * summoning dialog closes, the request times out, the chest has changed or the view is disabled.
 * When the week runs out, OnFrame asks for new player data, which arrives through
 * HandleChestChanged.
 */
namespace Quarnel;

/// <summary>The Top Branch: who may sit up there this week, and what it costs to shake the tree.</summary>
public sealed partial class GameDialogMysteryChest : Component, ILuckTreeSubView, IOpensChests
{
    const int BATCH = 10;
    const float LID_SECONDS = 0.5f, PREVIEW_DELAY = 0.2f, SECONDS_BETWEEN_QUESTIONS = 3;

    public Label? mythicalTips;
    public Button? btnOpenHero, btnOpenTenHero, btnOpenHeroInfo;
    public Node? hideRoot, heroChestIcon, tenHeroChestIcon;
    public Label? heroChestPrice, tenHeroChestPrice, heroButtonTip, tenHeroButtonTip, refreshTimeTip;
    public GameDialogMysteryChestRewards? mysteryChestRewards;
    public UI3DMysteryChestPreviewer? previewer;
    readonly OpeningCurtain m_curtain = new();
    /// <summary>
    /// m_shaken is the chest the player paid to open; m_mysteryChestData may be replaced while the
    /// lid rises, and SendRequest compares the two.
    /// </summary>
    MysteryChestData? m_mysteryChestData, m_shaken;
    int m_openingCount;
    /// <summary>
    /// Starts at negative infinity, so the first question isn't held back.
    /// </summary>
    float m_askedAt = float.NegativeInfinity;       // for the chest that comes after this one

    public bool CanTurnBack() => true;

    public void AddToHideThings(Node? thing) => m_curtain.Add(thing);

    public void SetInfo(ILuckTreeSubViewInfoProvider value)
    {
        if (value is not UIMyteryChestData info) return;
        m_mysteryChestData = info.mysteryChestData;
        UIUtility.SetLocal(mythicalTips, info.tipsLocTag);
        // A view that isn't live yet is drawn by OnEnabled instead.
        if (IsLive) SetContent();
    }

    public void SetContent()
    {
        if (m_mysteryChestData is not { } chest) return;
        // Dropping first also cancels a pending build, so several calls within 0.2 seconds end in
        // one set of previews.
        DropPreviews();
        Call(nameof(ShowPreviews), PREVIEW_DELAY);
        heroButtonTip.Write(UIUtility.GetLocal("ASTRAL/SUMMON"));
        tenHeroButtonTip.Write(UIUtility.Format(UIUtility.GetLocal("ASTRAL/SUMMON_N"), BATCH));
        ShowPrices();
        refreshTimeTip.Write(UIUtility.Format(UIUtility.GetLocal("CHEST/RANDOM_LOOT_RESET"), QUtility.GetFriendlyTimeString(Math.Max(0, SecondsLeft(chest)))));
        CloseLid();
    }

    public void ShowPrices()
    {
        if (m_mysteryChestData is not { } chest) return;
        ShowPrice(chest, 1, heroChestIcon, heroChestPrice);
        ShowPrice(chest, BATCH, tenHeroChestIcon, tenHeroChestPrice);
    }

    protected override void OnCreated()
    {
        btnOpenHero?.OnClick.Add(() => AskToOpen(1));
        btnOpenTenHero?.OnClick.Add(() => AskToOpen(BATCH));
        btnOpenHeroInfo?.OnClick.Add(ShowRewards);
        AddToHideThings(hideRoot);
    }

    protected override void OnEnabled()
    {
        SetContent();
        m_curtain.Lifted += CloseLid;
        PlayerMgr.GetLocalPlayer()?.OnMysteryChestChanged += HandleChestChanged;
    }

    protected override void OnDisabled()
    {
        DropPreviews();
        mysteryChestRewards.Show(false);
        // Cleared on disabling, so SetInfo has to be called again before the next showing or the
        // view stays unfilled.
        m_mysteryChestData = null;
        // Unsubscribed before the curtain lifts, or CloseLid would set up the 3D stages again for
        // a view that is being disabled.
        m_curtain.Lifted -= CloseLid;
        m_curtain.Lift();
        PlayerMgr.GetLocalPlayer()?.OnMysteryChestChanged -= HandleChestChanged;
    }

    /// <summary>Countdowns end a little early, so the first answer may still be the old chest.</summary>
    protected override void OnFrame()
    {
        // Once the time is up it asks at most every 3 seconds, and stops when a chest with time
        // left arrives.
        if (m_mysteryChestData is not { } chest || SecondsLeft(chest) > 0 || Clock.RealNow < m_askedAt + SECONDS_BETWEEN_QUESTIONS) return;
        m_askedAt = Clock.RealNow;
        PlayerMessage.SendPlayerDataReq(PlayerMgr.DATA_ALL);        // it comes with nothing else
    }

    /// <summary>
    /// The remaining time counts from mysteryChestInitTime and is divided by 1000 without its
    /// fraction: 90500 with an init time of 1000 gives 60 at second 1030. It turns negative after
    /// the end, and it needs a local player.
    /// </summary>
    static long SecondsLeft(MysteryChestData chest) =>
        chest.remainingTime / 1000 + PlayerMgr.GetLocalPlayer()!.mysteryChestInitTime - QUtility.NowSecond;

    static string IconOf(MysteryChestData chest) => UIUtility.GetCurrencyIcon(chest.heroCostCurrency);

    static bool CanAfford(MysteryChestData chest, int count) => PremiumShopMgr.CanAfford(chest.heroCost * count, chest.heroCostCurrency);

    static void ShowPrice(MysteryChestData chest, int count, Node? icon, Label? price)
    {
        UIUtility.SetImage(icon, IconOf(chest));
        price.Write((chest.heroCost * count).ToString());
        // Without a specified currency the label keeps its colour.
        if (chest.heroCostCurrencySpecified) price?.Color = CanAfford(chest, count) ? Vector4.One : UIUtility.LACKING;
    }

    void HandleChestChanged()
    {
        var before = m_mysteryChestData;
        m_mysteryChestData = PlayerMgr.GetLocalPlayer()?.mysteryChest;
        // Redraws just when the end time differs, so other changes to the same chest don't rebuild
        // the previews or close a rising lid.
        if (m_mysteryChestData?.endTime != before?.endTime) SetContent();
    }

    void CloseLid() => previewer?.SetupStage(MysteryChestPreviewerStage.HERO_CHEST, MysteryChestPreviewerStage.TROOP_CHEST);

    void ShowRewards()
    {
        if (m_mysteryChestData is null) return;
        mysteryChestRewards.Show(true);
        mysteryChestRewards?.SetContent(m_mysteryChestData, isHero: true);
    }

    void AskToOpen(int count)
    {
        // The chest is held for the confirmation, so the player pays for the one whose price was
        // shown, even if another arrives meanwhile.
        if (m_mysteryChestData is not { } chest) return;
        GameUI.PromptGemCost(UIUtility.GetLocal("LUCKTREE/MYTHICAL_SPIRIT"), UIUtility.GetLocal("CHEST/HERO_MYSTERY_CHEST_TEXT"),
            chest.heroCost * count, IconOf(chest), () => Open(chest, count), confirmSound: "chest_open_one");
    }

    void Open(MysteryChestData chest, int count)
    {
        // Checked on confirming, as the balance may have changed while the prompt was open.
        if (!CanAfford(chest, count))
        {
            Shortage.Offer(chest.heroCostCurrency, "screen_mysterychest_open_check");
            return;
        }
        // Hidden at once: a tap while the lid rises would pay twice, or leave the rewards without their view.
        m_curtain.Draw();
        m_shaken = chest;
        m_openingCount = count;
        previewer?.OpenTreasure(MysteryChestType.MCT_HERO);
        Call(nameof(SendRequest), LID_SECONDS);
    }

    /// <summary>The request doesn't say for whom he shakes, and from Monday on the realm has others up there.</summary>
    void SendRequest()
    {
        if (m_shaken is { } chest && chest.id == m_mysteryChestData?.id && SecondsLeft(chest) > 0)
        {
            // The curtain stays drawn after sending; the closing of the summoning dialog or a
            // timeout lifts it.
            PlayerMessage.HandleBtnOpenMysteryChest(MysteryChestType.MCT_HERO, m_openingCount);
            return;
        }
        m_curtain.Lift();
        GameUI.Warn("ERROR/STORE_GOODS_NOT_FOUND");
    }
}
