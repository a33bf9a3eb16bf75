/*
 * Takes a subject and a text for one letter and hands them to whoever opened the dialog, through
 * the letter's own sendCallback. OnOpen keeps the UIMailEditInfo and fills the fields from it; the
 * send button writes the stripped text back into that same object before the callback gets it.
 * ClosePanel lets go of the object, so nothing can be sent again until the next OnOpen.
 */
namespace Quarnel;

/// <summary>Where the player writes a letter.</summary>
public sealed class GameDialogMailEdit : Component, IGameDialog<UIMailEditInfo>
{
    const string NAME = "MailEdit";
    const int SUBJECT_MAX = 32, CONTENT_MAX = 256, NOTICE_MAX = 195;

    public Label? receiverValue;
    public TextInput? subject, content;
    public Button? btnCancel, btnSend, btnClose;
    public Label? maxMessageTips, labelLimit;
    public bool isAllianceNotice;

    UIMailEditInfo? m_info;

    /// <summary>
    /// OnCreated reads this once for the input's limit and the tip, the counter at each change, so
    /// isAllianceNotice must be set before creation for the three to agree.
    /// </summary>
    int ContentLimit => isAllianceNotice ? NOTICE_MAX : CONTENT_MAX;

    public void OnOpen(UIMailEditInfo info)
    {
        SetContent(info);
        Call(nameof(PlaceCursor));
    }

    protected override void OnCreated()
    {
        btnCancel?.OnClick.Add(ClosePanel);
        btnClose?.OnClick.Add(ClosePanel);
        btnSend?.OnClick.Add(HandleSendMessageReq);
        subject?.Validate = CharacterValidator.OnInputValidateCommon;
        subject?.CharacterLimit = SUBJECT_MAX;
        content?.Validate = CharacterValidator.OnInputValidateCommon;
        content?.CharacterLimit = ContentLimit;
        content?.OnChange.Add(HandleInputContentChanged);
        HandleInputContentChanged();
        maxMessageTips.Write(UIUtility.Format(UIUtility.GetLocal("INPUT/MAX_CHAR_TIPS"), ContentLimit));
    }

    void SetContent(UIMailEditInfo info)
    {
        m_info = info;
        receiverValue.Write(UIUtility.GetLocal("ALLIANCE/TO_COLON") + info.receiverStr);
        subject?.Value = info.subject;
        content?.Value = "";
    }

    /// <summary>
    /// A letter that comes with a subject puts the cursor in the text, an empty subject gets it
    /// first.
    /// </summary>
    void PlaceCursor() => (subject is { Value: "" } ? subject : content)?.IsSelected = true;

    void HandleInputContentChanged() => labelLimit.Write($"{content?.Value.Length}/{ContentLimit}");

    void HandleSendMessageReq()
    {
        if (m_info is not { } letter) return;
        letter.subject = Markup.Strip(subject?.Value ?? "");
        letter.content = Markup.Strip(content?.Value ?? "");
        // The stripped text is tested, so a subject that Strip reduces to nothing is refused like
        // one left empty. A refusal keeps the dialog and what was typed.
        if (letter.subject == "") GameUI.Warn("ERROR/MAIL_TITLE_INVALID");
        else if (letter.content == "") GameUI.Warn("ERROR/MAIL_TEXT_INVALID");
        else
        {
            letter.sendCallback(letter);
            ClosePanel();
        }
    }

    void ClosePanel()
    {
        m_info = null;
        subject?.Value = "";
        GameUI.CloseDialog(NAME);
    }
}
