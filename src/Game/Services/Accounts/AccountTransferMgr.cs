using static net.quarnel.proto.MessageId;

namespace Quarnel;

/// <summary>Moves an account to another device under a code, and finds a lost one again. Of each kind of request only the last one's caller hears the answer.</summary>
public static class AccountTransferMgr
{
    public delegate void TransferCodeCallback(ErrorCode err, MsgTransferCodeRsp? rsp);
    public delegate void TransferInfoCallback(ErrorCode err, MsgTransferInfoRsp? rsp);
    public delegate void TransferConfirmCallback(ErrorCode err, MsgTransferConfirmRsp? rsp);
    public delegate void RecoverAccountCallback(ErrorCode err, string? uid, string? pass);

    sealed class Shared
    {
        public TransferCodeCallback? m_onTransferCodeRsp;
        public TransferInfoCallback? m_onTransferInfoRsp;
        public TransferConfirmCallback? m_onTransferConfirm;
        public RecoverAccountCallback? m_recoverAccountCallback;
        public string m_code = "";
    }

    static Shared S => World.State<Shared>();

    /// <summary>Asks for a code under which this account can be taken over elsewhere.</summary>
    public static void RequestTransferCode(TransferCodeCallback callback)
    {
        var (id, key) = (QAccount.AccountId, QAccount.AccountKey);
        if (string.IsNullOrEmpty(id) || string.IsNullOrEmpty(key))
        {
            GameUI.Message(UIUtility.GetLocal("TRANSFER/CUSTOM_ID"));
            return;
        }
        S.m_onTransferCodeRsp = callback;
        Send(MSG_TRANSFER_ACCOUNT_CODE_REQ, new() { transferCodeReq = new() { puid = id, pass = key, type = QAccount.AccountType.ToString() } });
    }

    /// <summary>Asks whose account a code belongs to.</summary>
    public static void RequestTransferInfo(string? code, TransferInfoCallback callback)
    {
        if (string.IsNullOrEmpty(code)) Log.Warn("Transfer code should not be null!");
        else if (string.IsNullOrEmpty(QAccount.AuthProvider)) Log.Warn("Transfer Info should have auth provider before");
        else
        {
            S.m_onTransferInfoRsp = callback;
            Send(MSG_TRANSFER_ACCOUNT_INFO_REQ, new() { transferInfoReq = new() { code = code, provider = QAccount.AuthProvider } });
        }
    }

    /// <summary>Takes the account of a code over to this device, which has to prove its outside sign-in anew.</summary>
    public static void ConfirmTransfer(string? code, TransferConfirmCallback callback)
    {
        if (string.IsNullOrEmpty(code))
        {
            Log.Warn("Transfer code should not be null!");
            return;
        }
        if (!QAccount.IsAuthenticated())
        {
            Log.Error("You should let social authenticated before confirm transfer");
            return;
        }
        S.m_onTransferConfirm = callback;
        S.m_code = code;
        OutsideServices.Google.GetServerAuthCode(SendConfirmation);
    }

    /// <summary>Answers whether the request has gone out.</summary>
    public static bool RequestRecoverAccount(string? code, RecoverAccountCallback callback)
    {
        if (string.IsNullOrEmpty(code))
        {
            Log.Warn("Recover code required.");
            return false;
        }
        S.m_recoverAccountCallback = callback;
        Send(MSG_RECOVER_ACCOUNT_REQ, new() { recoverAccountReq = new() { code = code } });
        Log.Info("Account recovery requested.");
        return true;
    }

    public static void HandleTransferCodeRsp(ErrorCode code, MsgTransferCodeRsp? rsp)
    {
        var callback = S.m_onTransferCodeRsp;
        S.m_onTransferCodeRsp = null;
        callback?.Invoke(code, rsp);
    }

    public static void HandleTransferinfoRsp(ErrorCode code, MsgTransferInfoRsp? rsp)
    {
        var callback = S.m_onTransferInfoRsp;
        S.m_onTransferInfoRsp = null;
        callback?.Invoke(code, rsp);
    }

    /// <summary>The game restarts as the player whose account has been taken over.</summary>
    public static void HandleTransferConfirmRsp(ErrorCode code, MsgTransferConfirmRsp? rsp)
    {
        var callback = S.m_onTransferConfirm;
        S.m_onTransferConfirm = null;
        callback?.Invoke(code, rsp);
        if (code != ErrorCode.NONE || rsp is not { uid.Length: > 0, pass.Length: > 0 }) return;
        GameAccountServiceProvider.UpdateLocalAccount(rsp.uid, rsp.pass);
        GameCore.Restart();
    }

    public static void HandleRecoverAccountRsp(ErrorCode code, MsgRecoverAccountRsp? rsp)
    {
        S.m_recoverAccountCallback?.Invoke(code, rsp?.uid, rsp?.pass);
        if (code == ErrorCode.NONE) Log.Info("Account recovered, restart required");
        else Log.Error($"Failed to recover account err={code}");
    }

    static void SendConfirmation(string proof)
    {
        if (proof == "")
        {
            Log.Error("Request Google Auth Code Fail when confirm transfer!");
            S.m_onTransferConfirm = null;
            return;
        }
        Send(MSG_TRANSFER_ACCOUNT_CONFIRM_REQ, new()
        {
            transferConfirmReq = new() { code = S.m_code, authProvider = QAccount.AuthProvider ?? "", authData = proof, snsId = QAccount.SnsId ?? "" },
        });
    }

    static void Send(MessageId id, MessageBody body) => QNetworkClient.Instance?.RequestServer(id, body);
}
