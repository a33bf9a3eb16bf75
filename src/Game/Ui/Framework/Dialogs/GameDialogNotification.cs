/*
 * Shows two texts with a choice and hands the answer to the callback as a bool. Both ways of
 * declining, the cancel button and the cross, answer false, and Answer closes the dialog once the
 * callback has run.
 */
namespace Quarnel;

/// <summary>Asks for the leave to send notices to the device.</summary>
public sealed class GameDialogNotification : Component, IGameDialog<UINotificationsInfo>
{
    public Label? labelTitle, labelContent1, labelContent2, labelConfirm, labelCancel;
    public Button? buttonConfirm, buttonCancel, buttonClose;

    UINotificationsInfo? m_info;

    public void OnOpen(UINotificationsInfo info) => SetInfo(info);

    public void SetInfo(UINotificationsInfo? info)
    {
        m_info = info;
        // Texts stay as they were, and with no info the buttons merely close the dialog.
        if (info is null) return;
        // This fallback is a fixed text, not a key to look up.
        labelTitle.Write(info.title, "Notification");
        labelContent1.Write(info.content1);
        labelContent2.Write(info.content2);
        labelConfirm.Write(info.confirmText, UIUtility.GetLocal("CONFIRM"));
        labelCancel.Write(info.cancelText, UIUtility.GetLocal("CONFIRM"));
    }

    protected override void OnCreated()
    {
        buttonConfirm?.OnClick.Add(Confirm);
        buttonCancel?.OnClick.Add(Cancel);
        buttonClose?.OnClick.Add(Cancel);
    }

    void Confirm() => Answer(true);
    void Cancel() => Answer(false);

    void Answer(bool yes)
    {
        m_info?.callback?.Invoke(yes);
        GameUI.CloseDialog("Notification");
    }
}
