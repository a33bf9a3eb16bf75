/*
 * Binds a Facebook user to the game account. StartBindFacebook moves the state machine first, then
 * has Facebook sign in, after initializing it if need be. A token is sought in three places, in
 * this order: the login's answer, the token that the service still holds, and a refresh. Wherever
 * it is found, MeetFacebookUser notes the user before SendIdentity gets the token. When even the
 * refresh yields none, BindAccountError is fired if the state still takes it.
 */
namespace Quarnel;

public sealed partial class GameAccountServiceProvider
{
    bool StartBindFacebook(bool choosen)
    {
        Log.Info($"LoginFacebook choosen={choosen}");
        if (!FireIfPossible(choosen ? Trigger.BindAccountChoosen : Trigger.FBBindAccount))
        {
            Log.Warn($"LoginFacebook can't bind{(choosen ? "(choosen)" : "")} in state {m_sm.State}");
            return false;
        }
        // LogIn has to wait for Init, so on first use it is called from Init's callback. The true
        // below only says that the sign-in has begun.
        if (Facebook.IsInitialized) Facebook.LogIn(HandleFacebookLogin);
        else Facebook.Init(() =>
        {
            Facebook.ActivateApp();
            Facebook.LogIn(HandleFacebookLogin);
        }, null);
        return true;
    }

    void HandleFacebookLogin(FacebookLogin login)
    {
        Log.Info($"Facebook Login result is error is {login.Error}, is Cancel is {login.IsCancelled},current state is {m_sm.State},"
            + $"isLoginIn={Facebook.IsLoggedIn}, isInited={Facebook.IsInitialized}");
        // The token alone decides here; Error and IsCancelled are only logged.
        if (login.Token is { } token)
        {
            MeetFacebookUser(token);
            Log.Info($"Facebook Login success, {m_facebookSnsId}");
            if (m_sm.CanFire(Trigger.BindAccountIdentityGenerated)) SendIdentity(AUTH_PROVIDER_FACEBOOK, token.Text, token.UserId);
            else FireIfPossible(Trigger.BindAccountError);
        }
        else if (Facebook.Token is { } current)     // the service counts one that has expired as none
        {
            MeetFacebookUser(current);
            SendIdentity(AUTH_PROVIDER_FACEBOOK, current.Text, current.UserId);
        }
        else Facebook.RefreshToken(HandleFacebookRefresh);
    }

    void HandleFacebookRefresh(FacebookToken? token)
    {
        if (!Facebook.IsLoggedIn || token is null)
        {
            Log.Info("Facebook refresh access token failed!");
            FireIfPossible(Trigger.BindAccountError);
            return;
        }
        MeetFacebookUser(token);
        Log.Info($"Facebook refresh access token success, {m_facebookSnsId}");
        // The state may have moved on while Facebook was answering. Then nothing is sent, but the
        // user stays noted in m_facebookSnsId.
        if (!m_sm.CanFire(Trigger.BindAccountIdentityGenerated)) return;
        Log.Info("start request facebook bind account");
        SendIdentity(AUTH_PROVIDER_FACEBOOK, token.Text, token.UserId);
    }

    void MeetFacebookUser(FacebookToken token)
    {
        m_facebookSnsId = token.UserId;
        QBi.TraceEventPlayerInfo(token.UserId);
    }
}
