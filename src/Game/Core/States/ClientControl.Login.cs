/*
 * Sends the login request and turns its answer into a trigger for the state machine. OnEntryLogin
 * subscribes and asks, HandleNetworkLogin stores the error and fires, and OnExitLogin
 * unsubscribes, so each pass through Login has its own subscription. Failures lead to
 * LoginRetryWaiting, which reads the stored error, waits and goes back to Login. The retry count
 * lives across these passes until a login succeeds.
 */
using Stateless;

namespace Quarnel;

public sealed partial class ClientControl
{
    string m_loginErrorMsg = "";
    QNetworkClient.Error m_loginErrorCode;
    int m_loginRetryCount;
    bool m_forceConnect;
    Dictionary<string, object?> m_accountConflictData = [];

    void OnEntryLogin(StateMachine<State, Trigger>.Transition transition)
    {
        if (SkipLogin)
        {
            m_sm.Fire(Trigger.SkipLogin);
            return;
        }
        var network = QNetworkClient.Instance!;
        // A retry or a redirect comes from another state, so the handler is not added twice. It
        // outlasts Login and goes in OnExitLoadingData.
        if (transition.Source == State.Starting) network.onError += HandleNetworkError;
        var (id, key) = QAccount.IsLogin ? (QAccount.AccountId, QAccount.AccountKey) : ("unknown", "");
        network.onLogin += HandleNetworkLogin;
        network.RequestLogin(id, key, ServerGroupMgr.Instance.SelectedGroupId, QAccount.ServiceName, QAccount.AuthProvider, QAccount.AuthData, m_forceConnect);
    }

    void OnExitLogin(StateMachine<State, Trigger>.Transition transition)
    {
        if (QNetworkClient.Instance is not { } network) return;
        // Exit actions run before the next state's entry, so the identity is set before
        // LoadingData begins.
        if (transition.Trigger == Trigger.LoginSuccess) TellWhoPlays(network.UserId);
        network.onLogin -= HandleNetworkLogin;
    }

    static void TellWhoPlays(string userId)
    {
        var puid = QAccount.AccountId ?? userId;
        Guard.Call(puid, QBi.SetInfo);
        PrivateChatHistory.Init(puid, userId);
        MgrLikeTwice.Init(puid);

        var config = GameCore.Configuration;
        GameCore.ReportError($"user={(config.GetBool("CrashlyticsPuidAsIdentifier", false) ? userId : puid)}");
        if (config.Get("CrashlyticsUserIdKey", "user_id") is { Length: > 0 } userIdKey) GameCore.ReportError($"{userIdKey}={userId}");
        if (config.Get("CrashlyticsPuidKey", "puid") is { Length: > 0 } puidKey) GameCore.ReportError($"{puidKey}={puid}");
    }

    /// <summary>
    /// The error is stored before any trigger fires, because firing runs the next state's entry at
    /// once and that reads both fields.
    /// </summary>
    void HandleNetworkLogin(QNetworkClient.Error errorCode, string errorMsg, string extraData)
    {
        (m_loginErrorCode, m_loginErrorMsg) = (errorCode, errorMsg);
        switch (errorCode)
        {
            case QNetworkClient.Error.None:
                (m_loginRetryCount, m_refusedKeys) = (0, 0);
                m_sm.Fire(Trigger.LoginSuccess);
                break;
            case QNetworkClient.Error.Redirect:
                // Login is left and entered again, which sends a new request.
                m_sm.Fire(Trigger.LoginRedirect);
                break;
            case QNetworkClient.Error.Conflict:
                m_forceConnect = false;
                m_accountConflictData = ParseLoginAccountConflictData(extraData) ?? [];
                // A conflict without readable data offers nothing to choose from, so it is treated
                // as a plain login error.
                m_sm.Fire(m_accountConflictData.Count > 0 ? Trigger.LoginConflict : Trigger.LoginError);
                break;
            case QNetworkClient.Error.UnknownKey:
                HandleUnknownKey();
                break;
            default:
                m_sm.Fire(Trigger.LoginError);
                break;
        }
    }

    void HandleNetworkError(MessageId msg, string error) => FireIfPossible(Trigger.NetworkError);

    void OnEntryLoginRetryWaiting()
    {
        // No timer is started for a ban, so no retry follows and quitting is all the dialog
        // offers.
        if (m_loginErrorCode == QNetworkClient.Error.Ban)
        {
            GameUI.MessageBox(UIUtility.GetLocal("ACCOUNT_BANNED_DLG_MESSAGE"), UIUtility.GetLocal("ACCOUNT_BANNED_DLG_TITLE"),
                UIUtility.GetLocal("QUIT"), GameCore.Exit, false);
            return;
        }
        var config = GameCore.Configuration;
        var isLost = m_loginErrorCode is QNetworkClient.Error.Timeout or QNetworkClient.Error.Network;
        var wait = isLost ? config.GetFloat("LoginTimeoutRetryInterval", 1) : config.GetFloat("LoginRetryInterval", 5);
        var max = isLost ? config.GetInt("LoginTimeoutRetryMax", 3) : config.GetInt("LoginRetryMax", 1);
        // With the defaults, lost connections 1 and 2 each wait 1 without a dialog. The third
        // shows it, waits 5 and sets the count back to 1, so the dialog then returns at every
        // second loss. Other errors have a maximum of 1 and show it at once.
        if (++m_loginRetryCount >= max)
        {
            m_loginRetryCount = 1;
            wait = config.GetFloat("LoginRetryInterval", 5);
            var why = QNetworkClient.Instance is { HasRealmAnswered: true } ? m_loginErrorMsg : ServerGroupMgr.WhyNobodyAnswers();
            GameUI.MessageBox(UIUtility.Format(UIUtility.GetLocal("LOGIN_FAILED_DLG_MESSAGE"), why), UIUtility.GetLocal("LOGIN_FAILED_DLG_TITLE"), null, null, false);
        }
        Invoker.Instance.Invoke(LoginRetryWaitingTimeout, wait);
    }

    void LoginRetryWaitingTimeout() => FireIfPossible(Trigger.LoginRetryWaitingTimeout);

    /// <summary>The dialog that told of the failure goes when the next try begins.</summary>
    void OnExitLoginRetryWaiting() => GameUI.CloseDialog("Message");
}
