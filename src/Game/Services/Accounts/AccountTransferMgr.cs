using static net.quarnel.proto.MessageId;

namespace Quarnel;

/// <summary>Moves an account to another device under a code, and finds a lost one again.</summary>
public static class AccountTransferMgr
{
    /// <summary>Asks for a code under which this account can be taken over elsewhere.</summary>
    public static void RequestTransferCode(Action<MsgTransferCodeRsp> callback)
    {
        var (id, key) = (QAccount.AccountId, QAccount.AccountKey);
        if (string.IsNullOrEmpty(id) || string.IsNullOrEmpty(key))
        {
            GameUI.Message(UIUtility.GetLocal("TRANSFER/CUSTOM_ID"));
            return;
        }
        var request = new MsgTransferCodeReq { puid = id, pass = key, type = QAccount.AccountType.ToString() };
        QNetworkClient.Ask<MsgTransferCodeRsp>(MSG_TRANSFER_ACCOUNT_CODE_REQ, request, MSG_TRANSFER_ACCOUNT_CODE_RSP, (_, reply) =>
        {
            if (reply is not null) callback(reply);
        });
    }

    /// <summary>Asks whose account a code belongs to. Only whoever asks tells the player of a refusal.</summary>
    public static void RequestTransferInfo(string? code, Action<ErrorCode, MsgTransferInfoRsp?> callback)
    {
        if (string.IsNullOrEmpty(code)) Log.Warn("Transfer code should not be null!");
        else if (string.IsNullOrEmpty(QAccount.AuthProvider)) Log.Warn("Transfer Info should have auth provider before");
        else QNetworkClient.Ask(MSG_TRANSFER_ACCOUNT_INFO_REQ, new MsgTransferInfoReq { code = code, provider = QAccount.AuthProvider }, MSG_TRANSFER_ACCOUNT_INFO_RSP, callback);
    }

    /// <summary>Takes the account of a code over to this device, which has to prove its outside sign-in anew. The game restarts as that player.</summary>
    public static void ConfirmTransfer(string? code)
    {
        if (string.IsNullOrEmpty(code)) Log.Warn("Transfer code should not be null!");
        else if (!QAccount.IsAuthenticated()) Log.Error("You should let social authenticated before confirm transfer");
        else OutsideServices.Google.GetServerAuthCode(proof => SendConfirmation(code, proof));
    }

    /// <summary>Answers whether the request has gone out.</summary>
    public static bool RequestRecoverAccount(string? code, Action<MsgRecoverAccountRsp> callback)
    {
        if (string.IsNullOrEmpty(code))
        {
            Log.Warn("Recover code required.");
            return false;
        }
        if (QNetworkClient.Instance is { } network && !network.IsLogin())
        {
            network.RequestRecovery(code, reply =>
            {
                if (reply is null) GameUI.Warn("ERROR/NETWORK_ERROR");
                else if (reply.uid == "") GameUI.Warn("ERROR/RECOVER_CODE_INFO_NOT_FOUND");
                else
                {
                    LocalAccount.PutAside();
                    callback(reply);
                }
            });
            return true;
        }
        return QNetworkClient.Ask<MsgRecoverAccountRsp>(MSG_RECOVER_ACCOUNT_REQ, new MsgRecoverAccountReq { code = code }, MSG_RECOVER_ACCOUNT_RSP, (error, reply) =>
        {
            if (reply is not null) callback(reply);
            else Log.Warn($"Failed to recover account err={error}");
        });
    }

    static void SendConfirmation(string code, string proof)
    {
        if (proof == "")
        {
            Log.Error("Request Google Auth Code Fail when confirm transfer!");
            return;
        }
        var request = new MsgTransferConfirmReq { code = code, authProvider = QAccount.AuthProvider ?? "", authData = proof, snsId = QAccount.SnsId ?? "" };
        QNetworkClient.Ask<MsgTransferConfirmRsp>(MSG_TRANSFER_ACCOUNT_CONFIRM_REQ, request, MSG_TRANSFER_ACCOUNT_CONFIRM_RSP, static (_, reply) =>
        {
            if (reply is not { uid.Length: > 0, pass.Length: > 0 }) return;
            GameAccountServiceProvider.UpdateLocalAccount(reply.uid, reply.pass);
            GameCore.Restart();
        });
    }
}
