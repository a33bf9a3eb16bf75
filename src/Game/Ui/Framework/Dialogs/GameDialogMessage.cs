/*
 * Fills a title, a text and a confirm button from a UIMessageInfo, and on a click runs its
 * callback and closes the dialog. MessageDialog does the work; the classes below it only accept
 * the info in OnOpen or set m_dialogName, the name by which the dialog is closed.
 */
namespace Quarnel;

/// <summary>A few words to the player, with a button under them.</summary>
public abstract class MessageDialog : Component
{
    public Label? labelTitle, labelContent, labelConfirm;
    public Button? buttonConfirm, buttonClose;

    protected string m_dialogName = "";
    protected UIMessageInfo? m_info;
    bool m_hasBlur;

    public virtual void SetInfo(UIMessageInfo? info)
    {
        m_info = info;
        // The null is kept, so a later click runs no callback, but texts and blur stay as they
        // were.
        if (info is null) return;
        labelTitle.Write(info.title, UIUtility.GetLocal("MESSAGE"));
        labelContent.Write(info.content);
        labelConfirm.Write(info.confirmText, UIUtility.GetLocal("CONFIRM"));
        SetBlur(info.blur);
    }

    protected override void OnCreated()
    {
        buttonConfirm?.OnClick.Add(HandleOnButtonConfirmClick);
        buttonClose?.OnClick.Add(HandleOnButtonCloseClick);
    }

    protected virtual void HandleOnButtonConfirmClick()
    {
        // Runs while the dialog is still open; closing comes after it.
        m_info?.callback?.Invoke();
        GameUI.CloseDialog(m_dialogName);
    }

    /// <summary>
    /// With a single answer the cross counts as confirming. A dialog with more answers overrides
    /// this.
    /// </summary>
    protected virtual void HandleOnButtonCloseClick() => HandleOnButtonConfirmClick();

    void SetBlur(bool blur)
    {
        // Keeps Init and Fini in pairs: a second info that also wants blur does not start it
        // twice.
        if (blur == m_hasBlur) return;
        m_hasBlur = blur;
        if (blur) UIScreenBlur.Init(Node);
        else UIScreenBlur.Fini(Node);
    }
}

/// <summary>Tells the player something.</summary>
public class GameDialogMessage : MessageDialog, IGameDialog<UIMessageInfo>
{
    public GameDialogMessage() => m_dialogName = GameUI.DIALOG_MESSAGE;

    public void OnOpen(UIMessageInfo info) => SetInfo(info);
}

/// <summary>Has room for more.</summary>
public sealed class GameDialogMessageLarge : GameDialogMessage
{
    /// <summary>
    /// Runs after the base constructor, so this name replaces DIALOG_MESSAGE.
    /// </summary>
    public GameDialogMessageLarge() => m_dialogName = "MessageLarge";
}

/// <summary>Lies above all else.</summary>
public sealed class GameDialogMessageTop : GameDialogMessage
{
    public GameDialogMessageTop() => m_dialogName = GameUI.DIALOG_MESSAGE_TOP;
}
