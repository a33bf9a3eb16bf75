namespace Quarnel;

/// <summary>The dialog "InputRecoverCode": finds a town whose key is lost.</summary>
public sealed class GameDialogRecoverInput : Component
{
    public TextInput inputTransferCode = null!;
    public Button okBtn = null!, cancelBtn = null!, closeBtn = null!;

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
        if (string.IsNullOrEmpty(found.uid) || string.IsNullOrEmpty(found.pass))
        {
            GameUI.Warn("ERROR/RECOVER_CODE_ERROR");
            return;
        }
        GameAccountServiceProvider.UpdateLocalAccount(found.uid, found.pass);
        Close();
        GameUI.MessageBox(UIUtility.GetLocal("RECOVER/RECOVER_SUCCESS_MSG"), UIUtility.GetLocal("RECOVER/RECOVER_SUCCESS_TITLE"), UIUtility.GetLocal("CONFIRM"), GameCore.Restart);
    }
}
