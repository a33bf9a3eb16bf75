namespace Quarnel;

/// <summary>The Wheel of Wishes: deals the cards, spins, shows the prize, and deals again. The rules are the provider's.</summary>
public sealed partial class GameScreenFortuneTeller : UIReportLootBaseView, ILuckTreeSubView
{
    public enum State { None, LootPreparing, Ready, Looting, Focusing }

    const float CARD_FLIGHT = 0.5f;

    public UIFortuneTellerLootItem[] rootList = [];
    public UIFortuneTellerLootItem? heroTips;
    public Node? popRewardConfirmRoot, rewardRoot;
    public Button? btnRewardConfirm;
    public Trigger? mask;
    public string rewardFxStr = "fx_ui_fortune_Icon";
    public Label? rewardNameLabel;
    public float dealAnimationTime = 2.5f, delayTimeBeforDeal = 0.43f;
    IFortuneTellerInfoProvider? m_infoProvider;
    UIFortuneTellerLootItemInfo? itemInfo;

    public State CurrentState { get; private set; }

    /// <summary>Dealing or drawing.</summary>
    public bool isInPlay
    {
        get;
        private set
        {
            field = value;
            mask.Show(value);
        }
    } = true;

    public bool CanTurnBack() => !isInPlay;

    public void SetInfo(ILuckTreeSubViewInfoProvider value)
    {
        Detach();
        m_infoProvider = value as IFortuneTellerInfoProvider;
        if (m_infoProvider is null)
        {
            Log.Error("The Wheel of Wishes needs an IFortuneTellerInfoProvider.");
            return;
        }
        m_infoProvider.OnResult += OnLooRspResult;
        m_infoProvider.OnStartLoot += PlayerStartLoot;
        m_infoProvider.OnFreeReady += HandleFreeReady;
        m_infoProvider.OnLootFailed += AbandonDraw;
        SetContent();
        remainTimeValue.Show(false);
        SoundMgr.PlayUISound("fortune_teller_enter");
    }

    public void BeginVisual()
    {
        if (CurrentState != State.Focusing) PrepareLoot();
    }

    protected override void OnCreated()
    {
        btnLoot?.OnClick.Add(() => DoLoot(free: false));
        btnFree?.OnClick.Add(() => DoLoot(free: true));
        btnRewardConfirm?.OnClick.Add(HandleBtnRewardConfirm);
        mask?.OnPress.Add(EndPreparingLoot);
        Node.Add<BehindSummon>();
    }

    protected override void OnEnabled() => BeginVisual();

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    protected override void OnDisabled()
    {
        if (!GameUI.IsVisible || GameCore.IsQuiting) return;
        var (wheel, isDrawing) = (m_infoProvider, m_isDrawing);
        StopSpin();
        CancelDeal();
        Detach();
        if (isDrawing) wheel?.LeaveTurn();
    }

    protected override void OnDestroyed() => Detach();

    void Detach()
    {
        if (m_infoProvider is null) return;
        m_infoProvider.OnResult -= OnLooRspResult;
        m_infoProvider.OnStartLoot -= PlayerStartLoot;
        m_infoProvider.OnFreeReady -= HandleFreeReady;
        m_infoProvider.OnLootFailed -= AbandonDraw;
        m_infoProvider = null;
    }

    void SetContent()
    {
        if (m_infoProvider is null) return;
        var entries = m_infoProvider.GetLootList();
        foreach (var (i, card) in rootList.Index())
        {
            var entry = entries.ElementAtOrDefault(i);
            card.Show(entry is { isChecked: false });
            if (entry is null)
            {
                card.isWon = true;
                Log.Error("No loot Info!!! Please reload manor data.");
                continue;
            }
            card.SetContent(entry);
            if (entry.uiGameThingInfo?.itemType == UIItemType.Stone) itemInfo = entry;
        }
        m_timer = new(m_infoProvider.refreshRemainTime, 1);
        UpdateTime();
    }

    void HandleFreeReady()
    {
        if (m_isDrawing) return;
        // News in the middle of a deal deals anew: the wheel and its won cards come in two messages.
        SetContent();
        if (CurrentState is State.Ready or State.LootPreparing) PrepareLoot();
    }

    void PrepareLoot()
    {
        CancelDeal();
        CurrentState = State.LootPreparing;
        isInPlay = true;
        btnLootActive = false;
        UpdateTime();
        SetBtnLoot();
        Highlight(-1);
        foreach (var card in rootList) card.Gather();
        Call(nameof(PlayDeal), delayTimeBeforDeal);
    }

    void PlayDeal()
    {
        var pause = Math.Max(0, dealAnimationTime - CARD_FLIGHT) / Math.Max(1, rootList.Length);
        foreach (var (i, card) in rootList.Where(static card => !card.isWon).Index()) card.Deal(i * pause, CARD_FLIGHT);
        SoundMgr.PlayUISound("fortune_teller_items_fly");
        Call(nameof(EndPreparingLoot), dealAnimationTime);
        heroTips.Show(itemInfo is not null);
        if (itemInfo is not null) heroTips?.SetContent(itemInfo);
    }

    void CancelDeal()
    {
        CancelCalls(nameof(PlayDeal));
        CancelCalls(nameof(EndPreparingLoot));
    }

    void EndPreparingLoot()
    {
        if (CurrentState == State.LootPreparing) BecomeReady();
    }

    void BecomeReady()
    {
        CancelDeal();
        foreach (var card in rootList) card.PlayEnd();
        CurrentState = State.Ready;
        isInPlay = false;
        PlayBtnLootAlpha(0, 1, active: true);
        UpdateTime();
    }

    void ShowPrize()
    {
        CurrentState = State.Focusing;
        m_isDrawing = false;
        isInPlay = false;
        SetContent();
        UIUtility.PlayUIFX(rewardFxStr, null, rewardRoot);
        popRewardConfirmRoot.Show(true);
        m_infoProvider?.EndTurn();
        if (m_infoProvider?.GetReward() is not { } prize) return;
        CreateRewards([prize], rewardItemRoot, clickable: false, pressable: true, layer: Node.Layer, clearChildren: true, quantityActive: true,
            boxColider: true, showIndex: false, merge: true);
        UIUtility.SetLocal(rewardNameLabel, prize.name);
        TutorialMgr.Instance.TriggerGetReward(prize);
        SoundMgr.PlayUISound("fortune_teller_item_appears");
    }

    void HandleBtnRewardConfirm()
    {
        popRewardConfirmRoot.Show(false);
        if (CurrentState == State.Focusing) PrepareLoot();
    }
}
