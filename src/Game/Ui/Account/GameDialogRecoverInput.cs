/*
 * Sends the recovery code to the server and, if an account comes back, stores it as the local one
 * and restarts the game. The way splits in HandleRecoverAccount: if the player would lose the town
 * he is in, he is asked first, otherwise the account is stored at once and a message leads to the
 * restart.
 */
namespace Quarnel;

/// <summary>The dialog "InputRecoverCode": finds a town whose key is lost.</summary>
public sealed class GameDialogRecoverInput : Component
{
    public TextInput inputTransferCode = null!;
    public Button okBtn = null!, cancelBtn = null!, closeBtn = null!;

    /// <summary>Whether this computer's key is all that leads to the town that he is in. At the door he is in none.</summary>
    static bool LosesTownBy(string account) =>
        QNetworkClient.Instance is { } network && network.IsLogin() && !QAccount.IsSocialConnected && account != QAccount.AccountId;

    protected override void OnCreated()
    {
        okBtn.OnClick.Add(Find);
        inputTransferCode.OnSubmit.Add(Find);
        cancelBtn.OnClick.Add(Close);
        closeBtn.OnClick.Add(Close);
    }

    protected override void OnEnabled() => inputTransferCode.Value = "";

    static void Close() => GameUI.CloseDialog("InputRecoverCode");

    void Find() => AccountTransferMgr.RequestRecoverAccount(inputTransferCode.Value, HandleRecoverAccount);

    static void HandleRecoverAccount(MsgRecoverAccountRsp found)
    {
        // An answer without id or password counts as a wrong code. The dialog stays open, so the
        // player can try again.
        if (string.IsNullOrEmpty(found.uid) || string.IsNullOrEmpty(found.pass))
        {
            GameUI.Warn("ERROR/RECOVER_CODE_ERROR");
            return;
        }
        Close();
        var title = UIUtility.GetLocal("RECOVER/RECOVER_SUCCESS_TITLE");
        if (LosesTownBy(found.uid)) GameUI.Prompt(UIUtility.GetLocal("RECOVER/LEAVES_TOWN"), title, isYes =>
        {
            if (!isYes) return;
            // Reached only on a yes. On a no the found account is dropped and the present one
            // stays. The account must be stored before the restart.
            GameAccountServiceProvider.UpdateLocalAccount(found.uid, found.pass);
            GameCore.Restart();
        });
        else
        {
            GameAccountServiceProvider.UpdateLocalAccount(found.uid, found.pass);
            GameUI.MessageBox(UIUtility.GetLocal("RECOVER/RECOVER_SUCCESS_MSG"), title, UIUtility.GetLocal("CONFIRM"), GameCore.Restart);
        }
    }
}
