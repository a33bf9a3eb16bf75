namespace Quarnel;

/// <summary>An offer's packages side by side. It follows its record, and closes when the time is up.</summary>
public class GameDialogPromotionNew : Component, IGameDialog
{
    public Label? title;
    public Button? BtnClose;
    public GameDialogStorePackage[] packageList = [];
    public string dialogName = "PromotionNew";

    UIPromotionPackagesInfo? m_info;
    GameTimer? m_timer;

    public bool OnOpen(object? passby)
    {
        m_info?.onDataRefresh -= HandleDataRefresh;
        m_info = passby as UIPromotionPackagesInfo;
        m_timer = m_info is { endTimer: >= 0 } ? new(m_info.endTimer, 1) : null;
        if (m_info is null) Log.Error($"Passby of dialog \"{dialogName}\" should be UIPromotionPackagesInfo");
        m_info?.onDataRefresh += HandleDataRefresh;
        HandleDataRefresh();
        return false;
    }

    protected override void OnCreated() => BtnClose?.OnClick.Add(HandleBtnClose);

    protected override void OnDestroyed() => m_info?.onDataRefresh -= HandleDataRefresh;

    protected override void OnFrame()
    {
        if (m_timer is null || QUtility.InRealtimeUpdateProgress || !m_timer.Update() || m_timer.Remaining > 0) return;
        m_timer = null;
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
        foreach (var (panel, package) in packageList.Zip(packages))
        {
            panel.newPromotionPackage = true;
            panel.SetContent(package, showLastTime);
        }
    }

    protected virtual void HandleBtnClose() => GameUI.CloseDialog(dialogName);

    void HandleDataRefresh()
    {
        if (m_info is not null) SetContent(m_info);
    }
}
