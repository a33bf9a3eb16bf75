/*
 * Builds the calendar's slots once, fills them from m_infoProvider and plays a claim in two
 * delayed steps: ClaimGet stamps the items that are ready, then ConfirmClaimGet tells the
 * provider. A subclass sets the provider and calls Init before SetContent, which fills the slots
 * Init made. It starts the stamp with StampSoon or Stamp. Disabling the view cancels both steps.
 */
namespace Quarnel;

/// <summary>The calendar of gifts: stamps the day that has just been claimed, then shows what it brought.</summary>
public abstract class DailyRewardView : Component
{
    const float STAMP_DELAY = 1, GAINS_DELAY = 1;

    public Button? btnConfirm, btnReset;
    public Label? tipLabel;
    public Node? itemRoot, resReset;
    public Template? itemPrefab;
    public int rewardItemMax = 28;

    protected IDailyRewardInfoProvider? m_infoProvider;
    UIDailyRewardItem[] items = [];
    bool m_init;

    protected void Init()
    {
        // Subclasses call Init whenever they are given a provider; a second run would add the
        // button handlers again.
        if (m_init) return;
        InitItems();
        btnConfirm?.OnClick.Add(HandleOnReturn);
        btnReset?.OnClick.Add(HandleOnResetClick);
        m_init = true;
    }

    protected void SetContent()
    {
        tipLabel.Write(DailyLoginMgr.Instance.IsLocked() ? UIUtility.GetLocal("DAILY/BEGINS") : "");
        // Zip ends with the shorter side: with 28 slots and 25 gifts, the last three slots are not
        // touched.
        if (m_infoProvider is not null)
            foreach (var (slot, info) in items.Zip(m_infoProvider.GetItems())) slot.SetInfo(info);
        resReset.Show(m_infoProvider?.CanReset() == true);
        resReset?.Parent?.Get<Grid>()?.Reposition();
    }

    protected void StampSoon() => Stamp(STAMP_DELAY);

    protected void Stamp(float delay)
    {
        // A stamp still waiting is replaced by the new one instead of both running.
        CancelCalls(nameof(ClaimGet));
        Call(nameof(ClaimGet), delay);
    }

    protected abstract void HandleOnReturn();

    protected override void OnDisabled()
    {
        CancelCalls(nameof(ClaimGet));
        CancelCalls(nameof(ConfirmClaimGet));
    }

    void InitItems()
    {
        if (itemRoot is null || itemPrefab is null) return;
        QUtility.ClearChildren(itemRoot);
        items = new UIDailyRewardItem[rewardItemMax];
        for (var i = 0; i < items.Length; i++)
        {
            var slot = itemPrefab.Make(itemRoot);
            slot.Name = $"{i + 1}th";
            items[i] = slot.GetOrAdd<UIDailyRewardItem>();
            items[i].Init();
        }
        itemRoot.Get<Grid>()?.Reposition();
    }

    void ClaimGet()
    {
        // Made a list before the first Claim, so the count below does not ask the items again
        // after they were claimed.
        var ready = items.Where(static item => item.IsReadyClaimed()).ToList();
        foreach (var item in ready) item.Claim();
        if (ready.Count > 0) Call(nameof(ConfirmClaimGet), GAINS_DELAY);
    }

    void ConfirmClaimGet() => m_infoProvider?.NotifyLastClaimed();

    /// <summary>
    /// SetContent goes along as the callback with which the provider can have the calendar redrawn.
    /// </summary>
    void HandleOnResetClick() => m_infoProvider?.ResetDaily(SetContent);
}
