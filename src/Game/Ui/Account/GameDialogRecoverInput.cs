namespace Quarnel;

/// <summary>The dialog "InputRecoverCode": finds a town whose key is lost.</summary>
public sealed class GameDialogRecoverInput : Component
{
    public TextInput inputTransferCode = null!;
    public Button okBtn = null!, cancelBtn = null!, closeBtn = null!;

    protected override void OnCreated()
    {
        okBtn.OnClick.Add(() => AccountTransferMgr.RequestRecoverAccount(inputTransferCode.Value, HandleRecoverAccount));
        cancelBtn.OnClick.Add(Close);
        closeBtn.OnClick.Add(Close);
    }

    protected override void OnEnabled() => inputTransferCode.Value = "";

    static void Close() => GameUI.CloseDialog("InputRecoverCode");

    static void HandleRecoverAccount(ErrorCode err, string? uid, string? pass)
    {
        switch (err)
        {
            case ErrorCode.RECOVER_CODE_INFO_NOT_FOUND or ErrorCode.RECOVER_CODE_PLAYER_DATA_NOT_FOUND: GameUI.Warn("ERROR/RECOVER_CODE_INFO_NOT_FOUND"); break;
            case ErrorCode.SYSTEM: GameUI.Warn("ERROR/RECOVER_CODE_ERROR"); break;
            case ErrorCode.NONE when string.IsNullOrEmpty(uid) || string.IsNullOrEmpty(pass): GameUI.Warn("ERROR/RECOVER_CODE_ERROR"); break;
            case ErrorCode.NONE:
                GameAccountServiceProvider.UpdateLocalAccount(uid, pass);
                Close();
                GameUI.MessageBox(UIUtility.GetLocal("RECOVER/RECOVER_SUCCESS_MSG"), UIUtility.GetLocal("RECOVER/RECOVER_SUCCESS_TITLE"), UIUtility.GetLocal("CONFIRM"), GameCore.Restart);
                break;
        }
    }
}
