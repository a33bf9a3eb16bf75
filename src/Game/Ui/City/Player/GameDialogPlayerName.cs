/*
 * Takes a name from the player and passes it to the callbacks in the info given to OnOpen. Each
 * change of the input is cleaned first, and confirming checks the length before the callback runs.
 * Cancelling closes the dialog itself, whereas confirming leaves that to the callback. AskBefore
 * builds on this to put the question in front of another action.
 */
namespace Quarnel;

/// <summary>Asks for the player's name and hands it to whoever wanted it.</summary>
public sealed class GameDialogPlayerName : Component, IGameDialog<UISetPlayerNameInfo>
{
    const string NAME = "SetPlayerName", CLOSE = "DialogPlayerNameClose", CONFIRM = "DialogPlayerNameConfirm", CANCEL = "DialogPlayerNameCancel";

    public Button? buttonClose, buttonConfirm, buttonCancel;
    public TextInput inputName = null!;

    UISetPlayerNameInfo? m_info;

    /// <summary>Asks for a name before something is done: with it as soon as the realm has taken it, or without one.</summary>
    public static void AskBefore(Action what) => GameUI.OpenDialog(NAME, new UISetPlayerNameInfo
    {
        cancelledCallback = what,
        confirmedCallback = name => PlayerMessage.SendPlayerSetNameReq(name, error =>
        {
            // Cancelling during the request has already closed the dialog and run the action, so a
            // late answer must not run it again. After an error the dialog stays open for another
            // try.
            if (error != ErrorCode.NONE || !GameUI.IsDialogOpened(NAME)) return;
            GameUI.CloseDialog(NAME);
            what();
        }),
    }, "screen_manor_enter_pvp");

    public void OnOpen(UISetPlayerNameInfo info) => m_info = info;

    protected override void OnCreated()
    {
        buttonClose?.OnClick.Add(HandleOnButtonCancelClick);
        buttonCancel?.OnClick.Add(HandleOnButtonCancelClick);
        buttonConfirm?.OnClick.Add(HandleOnButtonConfirmClick);
        inputName.OnSubmit.Add(HandleOnButtonConfirmClick);
        inputName.OnChange.Add(HandleNameValueChanged);
        PlayerNameField.SetUp(inputName);
    }

    protected override void OnEnabled()
    {
        GameButton.ScriptSetup(buttonClose?.Node, CLOSE);
        GameButton.ScriptSetup(buttonConfirm?.Node, CONFIRM);
        GameButton.ScriptSetup(buttonCancel?.Node, CANCEL);
    }

    void HandleNameValueChanged()
    {
        // Markup goes first, then blanks and line breaks, inner ones too: "An na" becomes "Anna".
        var name = string.Concat(Markup.Strip(inputName.Value).Where(static letter => letter is not ('\r' or '\n' or '\t' or ' ')));
        // Written back without notice, or the change would call this handler again.
        if (name != inputName.Value) inputName.Set(name, notify: false);
    }

    void HandleOnButtonConfirmClick()
    {
        var name = inputName.Value;
        // The checks run from left to right, so the button manager hears of the press only when
        // the name is long enough, and it can still refuse.
        if (name == "") GameUI.Warn("SET_PLAYER_NAME_INVALID_NAME");
        else if (PlayerNameField.CheckLength(name) && ButtonMgr.Instance.NotifyButtonActivate(CONFIRM)) m_info?.confirmedCallback?.Invoke(name);
    }

    void HandleOnButtonCancelClick()
    {
        if (!ButtonMgr.Instance.NotifyButtonActivate(CANCEL)) return;
        GameUI.CloseDialog(NAME);
        m_info?.cancelledCallback?.Invoke();
    }
}
