/*
 * Draws a store from its record and keeps it current while it is open. SetContent calls SetInfo,
 * which moves the update subscription to the new record, fills the labels and goods and starts any
 * countdown, and then SetResource for the money. OnFrame drives m_timer, and when that runs out
 * the store leaves through the record's turnBack callback. The other parts of the class share
 * m_info and m_timer.
 */
namespace Quarnel;

/// <summary>One store, as a screen of its own or inside the emporium. All that it shows is in the store's record.</summary>
public sealed partial class GameScreenStore : Component, IGameScreen<UIStoreInfo>, IGameResourceUpdate
{
    const float SOUND_DELAY = 0.2f;

    public Label? description, labelTitle;
    public Node? leaveRoot;
    public Label? labelLeaveTime;
    public Node? miniEventRoot;
    public Label? miniPointVale, miniPoint;
    public Button? btnAllianceMemberPoint;
    public Node? resetRoot;
    public Label? resetContent, resetTime, discountTag;
    public Node? airShipRoot;
    public Button? btnClose;
    public UI3DCharacter? merchant;
    public float ui3DCharacterAngle = -30;
    UIStoreInfo? m_info;
    /// <summary>
    /// Null while nothing is counted down; HandleOnItemUpdated relies on that to know whether it
    /// may start a count.
    /// </summary>
    GameTimer? m_timer;

    public string Context { get; set; } = "";

    public void OnOpen(UIStoreInfo info)
    {
        SetContent(info);
        UpdateStoreResourceTitle(info);
    }

    static bool IsInAlliance => AllianceMgr.isInAlliance;

    public void HandleResourceUpdate()
    {
        if (IsLive) SetResource(false);
    }

    public void SetContent(UIStoreInfo? info)
    {
        // Must come before SetResource, which prices the refresh from m_info.
        SetInfo(info);
        SetResource(true);
    }

    public void SetInfo(UIStoreInfo? info)
    {
        // The same record given again keeps its one subscription; adding the handler twice would
        // run each update twice.
        if (info != m_info)
        {
            m_info?.onItemUpdated -= HandleOnItemUpdated;
            info?.onItemUpdated += HandleOnItemUpdated;
            m_timer = null;     // one merchant's leaving must not close another's store
        }
        if (info?.resStore is not { } row) return;
        m_info = info;

        // The text key is built from the name: a store called abc reads STORE/DESC_ABC, so a new
        // store needs texts under such keys.
        description.Write(UIUtility.GetLocal("STORE/DESC_" + info.name.ToUpperInvariant()));
        UIUtility.SetLocal(labelTitle, "STORE/TITLE_" + info.name.ToUpperInvariant());
        ShowDiscount(row);
        airShipRoot.Show(row.IsElementStore);
        refreshRoot.Show(row.manualRefreshable);
        leaveRoot.Show(row.IsTimeMerchant);
        UpdateRefreshTime(info.autoRefreshTime);
        UpdateRefreshCost();
        if (info.keepTime > 0) CountDown(info.keepTime);
        // Comes after keepTime on purpose: CountDown replaces the timer, so for a store with
        // useReset the end of the phase wins.
        if (row.useReset) CountDown(MiniBossMgr.Instance.GetCurrentPhaseReminingTime());
        UpdateWatchAdBtn();
        CreateItems(info.items);
        // Null goods are still on their way, while an empty list is an answer and gets emptyRoot
        // instead.
        updatingRoot.Show(info.items is null);
        SetCurrencyResView(row);
        ShowMerchant(row);
        btnAllianceMemberPoint.Show(IsInAlliance);
        resetRoot.Show(row.useReset);
    }

    protected override void OnCreated()
    {
        UIUtility.SetLocal(miniPoint, "MINIBOSS/ALLIANCE_PROGRESS");
        btnClose?.OnClick.Add(TurnBack);
        buttonRefresh?.OnClick.Add(HandleOnRefreshClicked);
        adWatchBtn?.OnClick.Add(ShowRewardedAd);
        btnAllianceMemberPoint?.OnClick.Add(PlayerMessage.SendMiniEventAllianceMemberPointReq);
    }

    protected override void OnEnabled() => Call(nameof(PlayStoreSound), SOUND_DELAY);

    protected override void OnFrame()
    {
        if (m_timer?.Update() == true) UpdateTime();
    }

    /// <summary>
    /// The record can outlive the screen, and its event would go on calling a destroyed component.
    /// </summary>
    protected override void OnDestroyed() => m_info?.onItemUpdated -= HandleOnItemUpdated;

    /// <summary>The mini boss has a store for each phase, and all go by one name.</summary>
    static string KindOf(ResStoreInfo row) =>
        row.storeName.StartsWith(StoreMgr.MINI_BOSS_STORE_NAME, StringComparison.Ordinal) ? StoreMgr.MINI_BOSS_STORE_NAME : row.storeName;

    static string UntilPhaseEnds() => QUtility.GetFriendlyTimeString(MiniBossMgr.Instance.GetCurrentPhaseReminingTime());

    void TurnBack() => m_info?.turnBack?.Invoke();

    void PlayStoreSound()
    {
        if (m_info?.resStore is { soundAction: not "" } row) SoundMgr.Play(row.soundAction, null, false);
    }

    void ShowDiscount(ResStoreInfo row)
    {
        // Only the normal merchant honours the VIP discount. A factor of 0.9 shows the tag; 0,
        // which also stands for no VIP item, and 1 hide it.
        var factor = row.storeName == StoreMgr.NORMAL_MERCHANT_NAME ? VIPManager.GetCurrentVIPItem()?.propsDiscount ?? 0 : 0;
        var isCheaper = factor is > 0 and < 1;
        discountTag.Show(isCheaper);
        if (isCheaper) discountTag.Write(VIPManager.GetDiscountDesc(factor));
    }

    void ShowMerchant(ResStoreInfo row)
    {
        if (merchant is null) return;
        merchant.Show(row.merchantPrefab != "");
        if (row.merchantPrefab != "") merchant.SetModel(row.merchantPrefab, null, ui3DCharacterAngle);
    }

    void SetCurrencyResView(ResStoreInfo row)
    {
        var isBossStore = KindOf(row) == StoreMgr.MINI_BOSS_STORE_NAME;
        // The points block needs the boss store, an alliance and a label to write to; lacking any
        // of them, it stays hidden.
        miniEventRoot.Show(isBossStore && IsInAlliance && miniPointVale is not null);
        if (!isBossStore) return;
        miniPointVale.Write(MiniBossMgr.Instance.totalContribution.ToString());
        // Without a running phase there is no end to announce, so the reset labels are left
        // untouched.
        if (resetTime is null || MiniBossMgr.Instance.currentPhaseEndTime <= 0) return;
        resetTime.Show(true);
        resetTime.Text = UntilPhaseEnds();
        resetContent.Show(true);
        resetContent.Write(UIUtility.GetLocal("AWAKENING/RESET_IN"));
    }

    void CountDown(float seconds)
    {
        m_timer = new(seconds, 1);
        // Writes the time at once instead of leaving the label stale until the timer's first step.
        UpdateTime();
    }

    void UpdateTime()
    {
        // While the realtime update is in progress nothing is written and the store is not closed;
        // the timer is kept, so a later step catches up.
        if (m_timer is null || QUtility.InRealtimeUpdateProgress) return;
        var remaining = m_timer.Remaining;
        labelLeaveTime.Write(QUtility.GetFriendlyTimeString(remaining));
        // Asked anew from MiniBossMgr, not taken from the remaining time of this timer.
        if (m_info?.resStore is { useReset: true }) resetTime.Write(UntilPhaseEnds());
        if (remaining > 0) return;
        // Cleared before TurnBack, so that the store leaves once and a timer started during that
        // call is not wiped out.
        m_timer = null;
        TurnBack();
    }
}
