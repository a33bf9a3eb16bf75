/*
 * Hides fxRoot when a dialog or a tip opens and, if AutoPlayFx is set, shows it again on closing.
 * It listens to the events of GameUI from OnEnabled to OnDisabled. The handlers end in HideFx and
 * RevertFx, so a subclass can change what is hidden by overriding these two.
 */
namespace Quarnel;

/// <summary>Effects stand before the interface, so they hide while a dialog or a tip lies over their place.</summary>
public class UIFxRootBase : Component
{
    public Node? fxRoot;
    public bool AutoPlayFx = true;          // comes back when the dialog closes

    protected virtual void InitWhenEnable() { }

    protected virtual void HandleOnDialogOpened(string? dialog, string other) => HideFx();

    protected virtual void HandleOnDialogClosed(string? dialog, string other) => HandleTipsClosed();

    protected virtual void HandleTipsOpened() => HideFx();

    protected virtual void HandleTipsClosed()
    {
        if (AutoPlayFx) RevertFx();
    }

    protected virtual void RevertFx()
    {
        // With two dialogs open, closing one leaves the effect hidden as long as IsAnyDialogOpened
        // stays true.
        if (IsLive && fxRoot != null && !GameUI.IsAnyDialogOpened) fxRoot.Active = true;
    }

    protected virtual void HideFx()
    {
        if (IsLive && fxRoot != null) fxRoot.Active = false;
    }

    protected override void OnEnabled()
    {
        GameUI.OnDialogOpened += HandleOnDialogOpened;
        GameUI.OnDialogClosed += HandleOnDialogClosed;
        GameUI.OnTipsOpen += HandleTipsOpened;
        GameUI.OnTipsClosed += HandleTipsClosed;
        InitWhenEnable();
    }

    protected override void OnDisabled()
    {
        // The events belong to GameUI, not to this component, so without these lines a disabled
        // effect would still be called. A subclass that overrides this method must call it too.
        GameUI.OnDialogOpened -= HandleOnDialogOpened;
        GameUI.OnDialogClosed -= HandleOnDialogClosed;
        GameUI.OnTipsOpen -= HandleTipsOpened;
        GameUI.OnTipsClosed -= HandleTipsClosed;
    }
}
