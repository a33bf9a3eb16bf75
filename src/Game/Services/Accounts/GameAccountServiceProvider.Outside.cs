/*
 * Signs in with Google Play or on the publisher's page, for a login and for a binding alike. Begin
 * fires the trigger that fits, and the service answers later through a callback. TakeIdentity and
 * FailSignIn are not told which of the two was under way: they try the login's trigger first and
 * turn to the binding if the state refuses it. SilentAuthSocial works apart from this, after a
 * login, and asks the services without such a trigger.
 */
namespace Quarnel;

public sealed partial class GameAccountServiceProvider
{
    const string AUTH_PROVIDER_MIREVANTWEB = "MIREVANTWEB", SNS_PLATFORM_MIREVANT = "mirevant";

    bool m_gpgsInited;

    /// <summary>After every login: who is signed in outside already gets it bound to the account.</summary>
    public override void SilentAuthSocial()
    {
        // Google is asked only if nobody is authenticated there yet, and a success goes on to
        // BindSilently. For Facebook only the user's id is noted in m_facebookSnsId; nothing is
        // sent to bind it.
        if (!Google.IsAuthenticated && SupportedAccountTypes.Contains(QAccount.Type.GooglePlay)) Google.Authenticate(true, BindSilently);
        if (!GameCore.Configuration.GetBool("EnableFacebookLogin", true)) return;
        if (Facebook.IsInitialized) FindFacebookUser();
        else Facebook.Init(() =>
        {
            Facebook.ActivateApp();
            FindFacebookUser();
        }, null);
    }

    /// <summary>Signs in, or finds the identity for a binding. Answers whether it has begun.</summary>
    bool StartLoginGooglePlay(bool isLogin, bool choosen)
    {
        if (!Begin("LoginGooglePlay", isLogin, choosen)) return false;
        // Activate runs once for this provider, however many sign-ins follow.
        if (!m_gpgsInited) Google.Activate(GameCore.Configuration.GetBool("GooglePlayDebugLogEnabled", false));
        m_gpgsInited = true;
        if (Google.IsAuthenticated)
        {
            Log.Info($"LoginGooglePlay already authenticated as {Google.UserName}({Google.UserId})");
            // Being signed in already spares the player the sign-in, but the server still needs an
            // auth code, so a new one is fetched.
            ProveGooglePlay();
            return true;
        }
        Log.Info("LoginGooglePlay authenticate begin");
        Google.Authenticate(false, HandleGooglePlay);
        return true;
    }

    void HandleGooglePlay(bool success, string message)
    {
        Log.Info($"Login Google Play success bool is {success}, the code is {message}");
        if (success)
        {
            Log.Info($"LoginGooglePlay authenticated as {Google.UserName}({Google.UserId})");
            m_snsId = Google.UserId;
            ProveGooglePlay();
            return;
        }
        Log.Warn("LoginGooglePlay authenticate failed");
        // A player who cancels gets no message and causes no report: "Canceled" contains "CANCEL"
        // when case is ignored. The attempt still counts as failed below.
        if (!message.Contains("CANCEL", StringComparison.OrdinalIgnoreCase))
        {
            GameCore.ReportError(message);
            BindErrorMessage(UIUtility.GetLocal("SETTINGS/GPGS_FAILED"));
        }
        FailSignIn();
    }

    /// <summary>
    /// Turns a Google sign-in into proof for the server: an auth code, which becomes m_authData. An
    /// empty code means failure, although Google has authenticated the player. QBi is told of the
    /// player without waiting for the code.
    /// </summary>
    void ProveGooglePlay()
    {
        Log.Info("GooglePlayGetServerAuthCode begin");
        var begin = QUtility.realtimeSinceStartup;
        Google.GetServerAuthCode(code =>
        {
            Log.Info($"GooglePlayGetServerAuthCode took {QUtility.realtimeSinceStartup - begin:f2}s");
            if (code != "")
            {
                TakeIdentity(AUTH_PROVIDER_GOOGLE_PLAY, code, SNS_PLATFORM_GOOGLE_PLAY, Google.UserId);
                return;
            }
            FailSignIn();
            BindErrorMessage(UIUtility.GetLocal("SETTINGS/GPGS_FAILED"));
        });
        Guard.Call(() => QBi.HandleGooglePlayInfo(Google.UserName, Google.UserId));
    }

    /// <summary>The publisher's account, where the game runs within the publisher's page.</summary>
    bool StartLoginMirevant(bool isLogin, bool choosen)
    {
        if (!Begin("LoginMirevant", isLogin, choosen)) return false;
        if (QMirevant.Instance is { isReady: true } bridge)
        {
            Log.Info($"LoginMirevant already authenticated as {bridge.userName}({bridge.userId})");
            HandleMirevantReady();
            return true;
        }
        Log.Info("LoginMirevant not ready, listening to eventReady");
        // The answer is true although nothing is known yet; the state stays where Begin has put it
        // until the page is ready.
        QMirevant.WhenReady(HandleMirevantReady);
        return true;
    }

    void HandleMirevantReady()
    {
        // The bridge is looked up anew, since this may run long after StartLoginMirevant has
        // returned.
        if (QMirevant.Instance is not { } bridge)
        {
            Log.Error("Can't get MirevantAPI!");
            FireIfPossible(Trigger.LoginError);
            return;
        }
        // A guest has no account to prove, so he counts as a failed sign-in just like a page that
        // is not ready.
        if (!bridge.isReady || bridge.isGuest)
        {
            FailSignIn();
            return;
        }
        Log.Info($"LoginMirevant authenticated as {bridge.userName}");
        // The proof here is JSON with the user's number and token, where Google Play gives a bare
        // code; both travel as the same authData string.
        var proof = new Dictionary<string, object> { ["user_id"] = (long)bridge.userId, ["game_auth_token"] = bridge.gameAuthToken };
        TakeIdentity(AUTH_PROVIDER_MIREVANTWEB, Json.Write(proof), SNS_PLATFORM_MIREVANT, bridge.userId.ToString());
    }

    bool Begin(string service, bool isLogin, bool choosen)
    {
        Log.Info($"{service} isLogin={isLogin}");
        // A login wins over choosen, which only tells the two bindings apart. With both false the
        // trigger is BindAccount, which leads from Ready to BindingAccount.
        var (trigger, what) = isLogin ? (Trigger.Login, "login") : choosen ? (Trigger.BindAccountChoosen, "bind(choosen)") : (Trigger.BindAccount, "bind");
        if (FireIfPossible(trigger)) return true;
        Log.Warn($"{service} can't {what} in state {m_sm.State}");
        return false;
    }

    void TakeIdentity(string authProvider, string authData, string snsPlatform, string snsId)
    {
        // The fields are filled before firing, because the move to Ready happens within that call
        // and AuthData, SnsPlatform and SnsId must be right by then. If the state does not take
        // LoginSuccess, the same proof goes to SendIdentity.
        m_authProvider = authProvider;
        m_authData = authData;
        m_snsPlatform = snsPlatform;
        m_snsId = snsId;
        if (!FireIfPossible(Trigger.LoginSuccess)) SendIdentity(authProvider, authData, snsId);
    }

    void FailSignIn()
    {
        // In LoggingIn this enters LoginError, whose entry may start the next kind of sign-in
        // before this call returns.
        if (!FireIfPossible(Trigger.LoginError)) FireIfPossible(Trigger.BindAccountError);
    }

    void BindSilently(bool success, string message)
    {
        if (!success)
        {
            Log.Warn("LoginGooglePlay authenticate failed after login");
            return;
        }
        Log.Info($"LoginGooglePlay authenticated as {Google.UserName}({Google.UserId}) after login");
        // No callback is passed, and the flag takes whatever BindAccount answers.
        m_isBindingSilently = BindAccount(QAccount.Type.GooglePlay, null, false);
    }

    void FindFacebookUser()
    {
        // A token without a user id is of no use here and leads to a refresh, like a missing one.
        if (Facebook.Token is { UserId.Length: > 0 } token) m_facebookSnsId = token.UserId;
        else Facebook.RefreshToken(refreshed =>
        {
            if (Facebook.IsLoggedIn && refreshed is not null) m_facebookSnsId = refreshed.UserId;
        });
        Log.Info($"Facebook refresh access token success in SilentAuthSocial, {m_facebookSnsId}");
    }
}
