/*
 * Takes an outside account off the game account. UnbindAccount asks the server, keeps the type and
 * the callback, and enters UnbindingAccount, whose entry starts a timer. The server's answer or
 * the timer, whichever comes first, leads back to Ready. Leaving the state cancels the timer,
 * clears what was kept and tells the callback, so each way out cleans up alike.
 */
using static net.quarnel.proto.MessageId;
using static Quarnel.QAccount;
using Move = Stateless.StateMachine<Quarnel.GameAccountServiceProvider.State, Quarnel.GameAccountServiceProvider.Trigger>.Transition;

namespace Quarnel;

public sealed partial class GameAccountServiceProvider
{
    const float UNBIND_TIMEOUT = 10;

    QAccount.Type m_unbindingType = QAccount.Type.Unknown;
    UnbindAccountResultHandler? m_unbindAccountCallback;
    InvokerEntry? m_unbindAccountTimeoutInvoker;

    public override bool UnbindAccount(QAccount.Type accountType, UnbindAccountResultHandler? callback)
    {
        if (!m_sm.CanFire(Trigger.UnbindAccount))
        {
            Log.Error($"Unable to Unbind in state {m_sm.State}");
            return false;
        }
        // Types without a provider name, such as Express and Mirevant, end here before anything is
        // sent or the state changes.
        if (ProviderOf(accountType) is not { } provider)
        {
            Log.Error($"Unsupported Unbind account type {accountType}");
            return false;
        }
        QNetworkClient.Ask(MSG_UNBIND_ACCOUNT_REQ, new MsgUnbindAccountReq { authProvider = provider });
        m_unbindingType = accountType;
        m_unbindAccountCallback = callback;
        Fire(Trigger.UnbindAccount);
        return true;
    }

    public override void OnUnbindAccountRsp(ErrorCode errorCode)
    {
        if (errorCode != ErrorCode.NONE)
        {
            FireIfPossible(Trigger.UnbindAccountError);
            GameUI.Message(UIUtility.GetLocal("BIND_ACCOUNT_DISCONNETED_FAILED"), GameUI.MessageType.Error);
            return;
        }
        // This and ForgetBound must come before UnbindAccountSuccess is fired, since leaving the
        // state sets m_unbindingType back to Unknown. If the player had signed in with the type
        // now removed, he goes on as Express, and the outside proof is dropped.
        if (m_accountType == m_unbindingType)
        {
            m_accountType = QAccount.Type.Express;
            m_authProvider = m_authData = null;
        }
        ForgetBound(m_unbindingType);
        FireIfPossible(Trigger.UnbindAccountSuccess);
        GameUI.Message(UIUtility.GetLocal("BIND_ACCOUNT_DISCONNETED"));
    }

    static string? ProviderOf(QAccount.Type type) => type switch
    {
        QAccount.Type.Facebook => AUTH_PROVIDER_FACEBOOK,
        QAccount.Type.GooglePlay => AUTH_PROVIDER_GOOGLE_PLAY,
        QAccount.Type.GameCenter => "GAMECENTER",
        QAccount.Type.Gindrel => "GINDREL",
        QAccount.Type.Amazon => AUTH_PROVIDER_AMAZON,
        _ => null,
    };

    /// <summary>
    /// Clears the id that the server had named as bound, so that IsThirdPartyConnected no longer
    /// finds a match. Gindrel can be unbound too, but no id of it is kept here.
    /// </summary>
    void ForgetBound(QAccount.Type type)
    {
        switch (type)
        {
            case QAccount.Type.Facebook: m_accountFacebookSnsId = null; break;
            case QAccount.Type.GooglePlay: m_accountGoogleSnsId = null; break;
            case QAccount.Type.GameCenter: m_accountGameCenterSnsId = null; break;
            case QAccount.Type.Amazon: m_accountAmazonSnsId = null; break;
        }
    }

    void ConfigureUnbinding()
    {
        m_sm.Configure(State.UnbindingAccount).OnEntry(OnEntryUnbindingAccount).OnExit(OnExitUnbindingAccount)
            .Permit(Trigger.UnbindAccountError, State.Ready).Permit(Trigger.UnbindAccountSuccess, State.Ready).Permit(Trigger.UnbindAccountTimeOut, State.Ready);
        ConfigureRebinding();
    }

    /// <summary>
    /// Firing runs the exit within the call, so the callback hears false before the message
    /// appears.
    /// </summary>
    void OnEntryUnbindingAccount() => m_unbindAccountTimeoutInvoker = Invoker.Instance.Invoke(() =>
    {
        FireIfPossible(Trigger.UnbindAccountTimeOut);
        GameUI.Message("Disconnect timeout.");
    }, UNBIND_TIMEOUT);

    void OnExitUnbindingAccount(Move move)
    {
        Invoker.Instance.CancelInvoke(m_unbindAccountTimeoutInvoker);
        m_unbindAccountTimeoutInvoker = null;
        // The callback is taken out of its field before it is called, so it is told once. It runs
        // while the state is being left, before m_sm stands in Ready.
        var callback = m_unbindAccountCallback;
        m_unbindAccountCallback = null;
        m_unbindingType = QAccount.Type.Unknown;
        // An error and a timeout both reach the caller as false.
        callback?.Invoke(move.Trigger == Trigger.UnbindAccountSuccess);
    }
}
