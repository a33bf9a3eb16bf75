/*
 * Each handler passes its own name to Unbuilt.Note and returns. Neither the error code nor the
 * reply is looked at, so a null reply makes no difference, and no account is changed here.
 */
namespace Quarnel;

public static partial class AccountTransferMgr
{
    public static void HandleTransferCodeRsp(ErrorCode code, MsgTransferCodeRsp? rsp) => Unbuilt.Note("AccountTransferMgr.HandleTransferCodeRsp");

    public static void HandleTransferinfoRsp(ErrorCode code, MsgTransferInfoRsp? rsp) => Unbuilt.Note("AccountTransferMgr.HandleTransferinfoRsp");

    public static void HandleTransferConfirmRsp(ErrorCode code, MsgTransferConfirmRsp? rsp) => Unbuilt.Note("AccountTransferMgr.HandleTransferConfirmRsp");

    public static void HandleRecoverAccountRsp(ErrorCode code, MsgRecoverAccountRsp? rsp) => Unbuilt.Note("AccountTransferMgr.HandleRecoverAccountRsp");
}
