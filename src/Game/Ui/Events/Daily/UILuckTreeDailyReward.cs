/*
 * Shows the gift calendar as a sub-view of the luck tree. SetInfo takes the provider and fills the
 * slots, enabling starts the stamp, and OnLastClaimGet redraws and stamps without delay.
 */
namespace Quarnel;

/// <summary>The gifts for coming back, among the branches of the luck tree.</summary>
public sealed class UILuckTreeDailyReward : DailyRewardView, ILuckTreeSubView
{
    public void SetInfo(ILuckTreeSubViewInfoProvider info)
    {
        // Taken off first, so a second SetInfo with the same provider does not leave the handler
        // on it twice.
        m_infoProvider?.OnLastClaimGet -= HandleLastClaimGet;
        Init();
        m_infoProvider = info as IDailyRewardInfoProvider;
        if (m_infoProvider is null) return;
        m_infoProvider.OnLastClaimGet += HandleLastClaimGet;
        SetContent();
    }

    public bool CanTurnBack() => true;

    protected override void OnEnabled() => StampSoon();

    protected override void OnDisabled()
    {
        base.OnDisabled();
        m_infoProvider?.OnLastClaimGet -= HandleLastClaimGet;
    }

    protected override void HandleOnReturn() => Node.GetUp<GameScreenLuckTree>()?.HandleBtnBackClicked();

    void HandleLastClaimGet()
    {
        if (!Node.ActiveInScene) return;
        SetContent();
        Stamp(0);
    }
}
