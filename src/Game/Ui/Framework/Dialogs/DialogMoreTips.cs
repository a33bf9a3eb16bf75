/*
 * Closes the "MoreTips" dialog from either button; both are wired once, when the component is
 * created.
 */
namespace Quarnel;

/// <summary>Advice after a lost battle.</summary>
public sealed class DialogMoreTips : Component
{
    public Button? buttonConfirm, buttonClose;

    protected override void OnCreated()
    {
        buttonConfirm?.OnClick.Add(Close);
        buttonClose?.OnClick.Add(Close);
    }

    static void Close() => GameUI.CloseDialog("MoreTips");
}
