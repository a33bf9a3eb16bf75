/*
 * Asks the server which town a transfer code belongs to and passes the answer on to the dialog
 * "ShowGamerInfo", where the move is confirmed. Nothing is transferred here.
 */
namespace Quarnel;

/// <summary>The dialog "InputTransferCode", on the device that is to get the town.</summary>
public sealed class GameDialogTransferInput : Component
{
    public TextInput inputTransferCode = null!;
    public Button okBtn = null!, cancelBtn = null!;

    protected override void OnCreated()
    {
        okBtn.OnClick.Add(HandleOk);
        inputTransferCode.OnSubmit.Add(HandleOk);
        cancelBtn.OnClick.Add(Close);
    }

    protected override void OnEnabled() => inputTransferCode.Value = "";

    static void Close() => GameUI.CloseDialog("InputTransferCode");

    void HandleOk()
    {
        var code = inputTransferCode.Value;
        // The code is kept in a local, for the field may hold something else by the time the
        // answer comes.
        AccountTransferMgr.RequestTransferInfo(code, (err, rsp) => HandleTransferInfo(code, err, rsp));
    }

    static void HandleTransferInfo(string code, ErrorCode err, MsgTransferInfoRsp? rsp)
    {
        // Closes on success and failure alike, before the next dialog or message opens.
        Close();
        if (QNetworkClient.IsAskerGone) return;
        if (err == ErrorCode.NONE && rsp is not null)
        {
            GameUI.OpenDialog("ShowGamerInfo", new UITransferAccountInfo
            {
                name = rsp.name, level = rsp.level, gold = rsp.gold, gem = rsp.gem, food = rsp.food, transferCode = code,
            });
            return;
        }
        // Only an already linked code has its own text; every other error, and an answer without
        // data, reads as a wrong code.
        var content = err == ErrorCode.TRANSFER_CODE_ALREADY_LINKED ? "TRANSFER/ERROR_ALREADY_LINKED" : "TRANSFER/ERROR_CODE_CONTENT";
        GameUI.MessageBoxTop(UIUtility.GetLocal(content), UIUtility.GetLocal("TRANSFER/ERROR_CODE_TITLE"), UIUtility.GetLocal("TRANSFER/CONFIRM"));
    }
}
