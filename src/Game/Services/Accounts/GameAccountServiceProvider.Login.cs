/*
 * Picks a kind of sign-in and drives the state machine until one succeeds. Login begins a single
 * kind: its starter fires Trigger.Login, which enters LoggingIn, and a later answer fires
 * LoginSuccess or LoginError. Where several kinds are supported, SelectingMethod begins with the
 * first and each entry into LoginError takes the next, with m_loginTypeIndex marking the place.
 */
namespace Quarnel;

public sealed partial class GameAccountServiceProvider
{
    const float RETRY_SECONDS = 3;

    int m_loginTypeIndex, m_requestId;

    public override bool Login(QAccount.Type accountType)
    {
        if (!m_sm.CanFire(Trigger.Login))
        {
            Log.Error($"Unable to Login in state {m_sm.State}");
            return false;
        }
        switch (accountType)
        {
            case QAccount.Type.Express: LoginExpress(); break;
            // The guard itself starts the sign-in. If it answers false, control falls to the case
            // that returns false and leaves m_accountType as it was.
            case QAccount.Type.GooglePlay when StartLoginGooglePlay(true, false): break;
            case QAccount.Type.Mirevant when StartLoginMirevant(true, false): break;
            case QAccount.Type.GooglePlay or QAccount.Type.Mirevant: return false;
            case QAccount.Type.GameCenter:
                Log.Error("Game Center login not supported on this platform.");
                return false;
            default:
                Log.Error($"Unsupported login account type {accountType}");
                m_accountType = QAccount.Type.Unknown;
                return false;
        }
        m_accountType = accountType;
        return true;
    }

    void LoginToSocial()
    {
        // The flag lets the first sign-in start once only, whether the constructor or the end of
        // the intro gets here first.
        if (!pendingLoginToSocial) return;
        pendingLoginToSocial = false;
        switch (SupportedAccountTypes)
        {
            case []:
                Log.Error("No available login method!");
                GameUI.MessageBox("No available login method.");
                break;
            case [var only]: Login(only); break;
            default: Fire(Trigger.SelectMethod); break;
        }
    }

    /// <summary>The device's own account needs nobody's consent. A new player has none yet: the game server will give him one.</summary>
    void LoginExpress()
    {
        Fire(Trigger.Login);
        // LoginSuccess is left to the Invoker, because Login sets m_accountType only after this
        // method has returned.
        Invoker.Instance.Invoke(() => FireIfPossible(Trigger.LoginSuccess), 0);
    }

    void OnEntrySelectingMethod()
    {
        m_loginTypeIndex = 0;
        if (SupportedAccountTypes is [var first, ..])
        {
            Login(first);
            return;
        }
        // Reached when the configuration and the device allow no kind at all; Express is then
        // tried even though it is not in the list.
        GameUI.Message("No Supported Account Types, Will Force to login express", GameUI.MessageType.Error);
        Login(QAccount.Type.Express);
    }

    void OnEntryLoggingIn()
    {
        if (!UILoadingSlideCutScene.s_isEnabled) BeginConnecting("STARTUP/LOGGING_IN");
    }

    /// <summary>Tries the next kind of sign-in, and after the last one begins anew.</summary>
    void OnEntryLoginError()
    {
        // With GooglePlay and Express supported, a failure of the first makes the index 1 and
        // tries Express. A failure there makes it 2, so after RETRY_SECONDS SelectingMethod sets
        // it back to 0 and starts over.
        m_loginTypeIndex++;
        if (m_loginTypeIndex < SupportedAccountTypes.Count)
        {
            var next = SupportedAccountTypes[m_loginTypeIndex];
            Log.Info($"Login error, try login to type {next}");
            Login(next);
            return;
        }
        Invoker.Instance.Invoke(() => FireIfPossible(Trigger.LoginErrorTimeout), RETRY_SECONDS);
        GameUI.Message("Login social error, But not support Express login.\n Try login social again!", GameUI.MessageType.Error);
    }

    void BeginConnecting(string textKey)
    {
        // 0 means that no request is open, so a second call cannot open another and lose the
        // number of the first.
        if (m_requestId == 0 && QNetworkClient.Instance is { } client)
            m_requestId = client.Monitor.BeginRequest(MessageId.TEST_MSG_SIMPLE_REQ, UIUtility.GetLocal(textKey), false);
    }

    void EndConnecting()
    {
        if (m_requestId != 0) QNetworkClient.Instance?.Monitor.EndRequest(m_requestId);
        m_requestId = 0;
    }
}
