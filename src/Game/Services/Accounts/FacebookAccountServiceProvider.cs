/*
 * Signs the player in with Facebook and opens the shops once that has worked. Login initialises
 * Facebook if needed, OnInitComplete asks for the login, and HandleLogin either passes the token
 * to Enter or shows a complaint whose callback logs in again. m_authData is the only state: Enter
 * fills it, Logout clears it, and IsReady follows from it.
 */
using static Quarnel.QAccount;

namespace Quarnel;

/// <summary>For an edition that runs inside Facebook, where its login is the player's account.</summary>
public sealed class FacebookAccountServiceProvider : ServiceProvider
{
    const string AUTH_PROVIDER_FACEBOOK = "FACEBOOK";

    string? m_authData;

    /// <summary>
    /// Creating the provider already starts the login; it becomes ready later, when Enter has
    /// stored a token.
    /// </summary>
    public FacebookAccountServiceProvider() => Login(QAccount.Type.Facebook);

    public override string ServiceName => "quarnel";
    public override List<QAccount.Type> SupportedAccountTypes => [QAccount.Type.Facebook];
    public override bool IsReady => !string.IsNullOrEmpty(m_authData);
    public override QAccount.Type AccountType => QAccount.Type.Facebook;
    public override string AuthProvider => AUTH_PROVIDER_FACEBOOK;
    public override string? AuthData => m_authData;

    public override bool IsThirdPartyConnected(QAccount.Type type) => type == QAccount.Type.Facebook;

    /// <summary>
    /// True means that the attempt has begun, not that it has succeeded. The argument is not used.
    /// </summary>
    public override bool Login(QAccount.Type accountType)
    {
        if (OutsideServices.Facebook.IsInitialized) OnInitComplete();
        else OutsideServices.Facebook.Init(OnInitComplete, OnHideEngine);
        return true;
    }

    public override bool Logout()
    {
        m_authData = null;
        LocalAccount.Forget();
        return true;
    }

    public void OnInitComplete() => OutsideServices.Facebook.LogIn(HandleLogin);

    public void OnHideEngine(bool isGameShown) => Log.Info($"gameroom isGameShow: {isGameShown}");

    void HandleLogin(FacebookLogin login)
    {
        if (login.Error != "" || login.Token is null) Log.Error($"Facebook Login Fail with error {login.Error}, Facebook AccessToken is {login.Token?.Summary}");
        // Cancelling is checked first, so a cancelled login without a token shows the cancel text,
        // although the line above has logged it as an error. A null complaint proves that there is
        // a token.
        var complaint = login.IsCancelled ? "FB_GAMEROOM_LOGIN_USER_CANCELLED" : login.Error != "" || login.Token is null ? "FB_GAMEROOM_LOGIN_ERROR" : null;
        if (complaint is null) Enter(login.Token!);
        else GameUI.MessageBox(UIUtility.GetLocal(complaint), null, null, () => Login(QAccount.Type.Facebook));
    }

    void Enter(FacebookToken token)
    {
        QBi.TraceEventPlayerInfo(token.UserId);
        m_authData = token.Text;
        var config = GameCore.Configuration;
        // The shops are registered before QIap.Init is called; the engine's own joins only if the
        // configuration allows it.
        QIap.Register(new StandaloneIapServiceProvider(config.GetBool("IapStandaloneEnabled", false)));
        if (config.GetBool("EnginePaymentEnabled", false)) QIap.Register(new EngineIapServiceProvider());
        QIap.Init();
    }
}
