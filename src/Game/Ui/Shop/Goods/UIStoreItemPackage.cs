/*
 * Adds two countdowns to a shelf item, one for the stock period and one for the discount. SetInfo
 * starts or clears them after the base has filled the row, and OnFrame advances them. One that
 * reaches zero is dropped, and the enclosing market screen is asked for fresh data.
 */
namespace Quarnel;

/// <summary>A package whose stock returns, or whose discount ends, after a time.</summary>
public sealed class UIStoreItemPackage : UIStoreItemPremium
{
    public Node? timeLeftRoot, notification;
    public Label? timeLeftValue, labelAvailability, labelDesc, discountTimeLabel;

    GameTimer? m_timer, m_discountTimmer;

    public override void SetInfo(UIStoreItemPremiumInfo? itemInfo, bool showBuyResIcon)
    {
        if (itemInfo is null) return;
        // Must come first: it sets btnPrice by canAfford, and SetPeriod then turns the button off
        // while the stock period runs.
        base.SetInfo(itemInfo, showBuyResIcon: false);
        // Stricter than HasDiscount, which accepts a left time of 0: such a discount is shown
        // without a clock.
        var hasCountdown = itemInfo.formattedDiscountPrice != "" && itemInfo.discountLeftTime > 0;
        SetPeriod(itemInfo, hasCountdown);
        labelDesc.Write(itemInfo.desc);
        discountTimeLabel.Show(hasCountdown);
        m_discountTimmer = hasCountdown ? new(itemInfo.discountLeftTime, 1) : null;
        if (hasCountdown) discountTimeLabel.Write(QUtility.GetFriendlyTimeString(itemInfo.discountLeftTime));
        notification.Show(itemInfo.noticfication);
    }

    protected override void OnFrame()
    {
        if (QUtility.InRealtimeUpdateProgress) return;
        if (m_timer?.Update() == true) UpdateTime(m_timer.Remaining);
        if (m_discountTimmer?.Update() == true) UpdateDiscountTime(m_discountTimmer.Remaining);
    }

    void SetPeriod(UIStoreItemPremiumInfo info, bool isDiscountCounting)
    {
        if (timeLeftRoot == null || labelAvailability == null) return;
        var isRunning = info.leftTime >= 1;
        // Endless means FOR_EVER, or sold out and perpetual. It hides the clock and starts no
        // timer, but a leftTime of 1 or more still turns the button off below.
        var isEndless = info.leftTime == PremiumShopMgr.FOR_EVER
            || info.soldOut && PremiumShopMgr.GetPremiumPackage(info.id)?.IsPerpetualPackage() == true;
        labelAvailability.Show(!isRunning && info.availabilityLocTag != "" && !isDiscountCounting);
        if (info.availabilityLocTag != "") labelAvailability.Text = UIUtility.GetLocal(info.availabilityLocTag);
        timeLeftRoot.Active = isRunning && !isEndless;
        if (isRunning) btnPrice?.Enabled = false;
        m_timer = timeLeftRoot.Active ? new(info.leftTime, 1) : null;
        if (m_timer is not null) UpdateTime(info.leftTime);
    }

    void UpdateTime(float remaining)
    {
        timeLeftValue.Write(QUtility.GetFriendlyTimeString(remaining));
        if (remaining > 0) return;
        // Cleared so that the end is handled once. A row outside the market finds no screen above
        // it and requests nothing.
        m_timer = null;
        timeLeftRoot.Show(false);
        btnPrice?.Enabled = true;
        Node.GetUp<GameScreenEmporium>(inactiveToo: true)?.OnStoreItemUpdateReq();
    }

    void UpdateDiscountTime(float remaining)
    {
        discountTimeLabel.Write(QUtility.GetFriendlyTimeString(remaining));
        if (remaining > 0) return;
        m_discountTimmer = null;
        discountTimeLabel.Show(false);
        Node.GetUp<GameScreenEmporium>(inactiveToo: true)?.OnStoreItemUpdateReq();
    }
}
