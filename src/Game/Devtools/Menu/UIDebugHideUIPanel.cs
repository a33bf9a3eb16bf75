namespace Quarnel;

/// <summary>Brings the interface back that a developer has hidden.</summary>
public sealed class UIDebugHideUIPanel : Component
{
    public Button? buttonShow;

    public void ShowMainUI()
    {
        GameUI.ChangeUIStatus(true);
        GameUI.Common?.panelDebug.Show(true);
    }

    protected override void OnCreated() => buttonShow.OrNone()?.OnClick.Add(ShowMainUI);
}
