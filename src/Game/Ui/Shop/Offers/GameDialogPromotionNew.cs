/*
 * Shows an offer's packages in fixed panels, rewrites them when the record reports a change, and
 * closes when the time runs out. OnOpen moves the listener to the new record, sets the timer and
 * fills the panels by the same handler that a refresh uses. A subclass changes the filling by
 * overriding SetContent and can reuse FillPanels.
 */
namespace Quarnel;

/// <summary>An offer's packages side by side. It follows its record, and closes when the time is up.</summary>
public class GameDialogPromotionNew : Component, IGameDialog<UIPromotionPackagesInfo>
{
    public Label? title;
    public Button? BtnClose;
    public GameDialogStorePackage[] packageList = [];
    public string dialogName = "PromotionNew";

    UIPromotionPackagesInfo? m_info;
    GameTimer? m_timer;

    public void OnOpen(UIPromotionPackagesInfo info)
    {
        // Without this, the earlier record would go on redrawing the dialog, and reopening with
        // the same one would draw it twice for each change.
        m_info?.onDataRefresh -= HandleDataRefresh;
        m_info = info;
        // A negative endTimer means no time limit; zero still makes a timer.
        m_timer = info.endTimer >= 0 ? new(info.endTimer, 1) : null;
        info.onDataRefresh += HandleDataRefresh;
        HandleDataRefresh();
    }

    protected override void OnCreated() => BtnClose?.OnClick.Add(HandleBtnClose);

    protected override void OnDestroyed() => m_info?.onDataRefresh -= HandleDataRefresh;

    protected override void OnFrame()
    {
        if (m_timer is null || QUtility.InRealtimeUpdateProgress || !m_timer.Update() || m_timer.Remaining > 0) return;
        m_timer = null;
        // With -1 in the record, opening it again starts no timer.
        m_info?.endTimer = -1;
        HandleBtnClose();
    }

    protected virtual void SetContent(UIPromotionPackagesInfo info)
    {
        title.Write(UIUtility.GetLocal(info.title));
        FillPanels(info.packages, info.showLastTime);
    }

    protected void FillPanels(List<UIStoreItemPremiumDetail> packages, bool showLastTime)
    {
        // Zip stops at the shorter list, so with two panels and three packages the third package
        // is not shown.
        foreach (var (panel, package) in packageList.Zip(packages))
        {
            panel.newPromotionPackage = true;
            panel.SetContent(package, showLastTime);
        }
    }

    void HandleBtnClose() => GameUI.CloseDialog(dialogName);

    void HandleDataRefresh()
    {
        if (m_info is not null) SetContent(m_info);
    }
}
