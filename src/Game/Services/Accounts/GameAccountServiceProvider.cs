/*
 * Holds the identity that the game plays with: the puid and password from the server, the proof of
 * an outside sign-in, and the social ids bound to the account. The constructor logs in with a
 * stored account, or else leaves the first sign-in to LoginToSocial, which may wait for the intro.
 * After a login, OnLoginRsp takes over the bound ids and any new account. The static methods reach
 * the provider through the shared s_instance and warn or do nothing while there is none.
 */
using Stateless;
using static Quarnel.QAccount;

namespace Quarnel;

/// <summary>
/// The game's own accounts: remembers the one that the server gave this device, and tries the outside sign-ins of the platform when there is none yet.
/// </summary>
public sealed partial class GameAccountServiceProvider : ServiceProvider
{
    const string AUTH_PROVIDER_GOOGLE_PLAY = "GOOGLE_PLAY", SNS_PLATFORM_GOOGLE_PLAY = "googleplay", MIREVANT_ID_KEY = "GindrelUserAccount_ID";

    sealed class Shared { public GameAccountServiceProvider? s_instance; }

    /// <summary>
    /// Immediate lets a trigger fired inside an entry action take effect at once.
    /// OnEntrySelectingMethod and OnEntryLoginError rely on it when they call Login.
    /// </summary>
    readonly StateMachine<State, Trigger> m_sm = new(State.Init, FiringMode.Immediate);
    QAccount.Type m_accountType;
    string? m_puid, m_password, m_authProvider, m_authData, m_snsPlatform, m_snsId, m_snsName;
    /// <summary>
    /// The m_account ids are those that the server has bound to this account; m_facebookSnsId is
    /// the user signed in to Facebook on this device. The two may differ.
    /// </summary>
    string? m_accountGoogleSnsId, m_accountGameCenterSnsId, m_accountFacebookSnsId, m_accountAmazonSnsId, m_facebookSnsId;
    bool pendingLoginToSocial;

    /// <summary>Begins to sign in at once.</summary>
    public GameAccountServiceProvider()
    {
        // The order counts: the states must be configured and the account read before Login can be
        // called.
        S.s_instance = this;
        ConfigureStates();
        ReadAccount();
        if (m_accountType != QAccount.Type.Unknown)
        {
            // LocalAccount writes Express as the type, so a device with a stored account logs in
            // without asking an outside service.
            Login(m_accountType);
            return;
        }
        pendingLoginToSocial = true;
        // With a slide show the flag stays set until StartLoginToSocial is called.
        if (GameScreenLoading.NeedSlideShow()) UILoadingSlideCutScene.PendingSocialLogin();
        else LoginToSocial();
    }

    static Shared S => World.State<Shared>();
    static IGooglePlayGames Google => OutsideServices.Google;
    static IFacebook Facebook => OutsideServices.Facebook;

    public override string ServiceName => "quarnel";

    public override List<QAccount.Type> SupportedAccountTypes
    {
        get
        {
            // The order is the order of the tries: Google Play comes before Express. The list is
            // built anew at each call, so take it once if the configuration might change in
            // between.
            var types = new List<QAccount.Type>();
            if (CanUseGooglePlay()) types.Add(QAccount.Type.GooglePlay);
            if (GameCore.Configuration.GetBool("LoginExpressEnabled", true)) types.Add(QAccount.Type.Express);
            return types;
        }
    }

    public override bool IsReady => m_sm.State is State.LoginSkipped or State.Ready;
    public override QAccount.Type AccountType => m_accountType;
    public override string? AccountId => m_puid;
    public override string? AccountKey => m_password;
    /// <summary>
    /// Never null or empty: without a provider it answers GOOGLE_PLAY.
    /// </summary>
    public override string AuthProvider => string.IsNullOrEmpty(m_authProvider) ? AUTH_PROVIDER_GOOGLE_PLAY : m_authProvider;
    public override string? AuthData => m_authData;
    public override string? SnsPlatform => m_snsPlatform;
    /// <summary>
    /// The first id found is kept until it is replaced or Logout clears it. A null is not kept, so
    /// Google is asked again the next time.
    /// </summary>
    public override string? SnsId => m_snsId ??= Google.IsAuthenticated ? Google.UserId : null;
    public override string? SnsName => m_snsName ??= Google.IsAuthenticated ? Google.UserName : null;
    public override string? LoginSnsId => m_accountGoogleSnsId;
    /// <summary>
    /// Being signed in is not enough: a player signed in as "b" is not connected if the account is
    /// bound to "a", or to nobody.
    /// </summary>
    public override bool IsSocialConnected => Google.IsAuthenticated && LoginSnsId == Google.UserId;
    public override bool KnowsOtherTown => m_knowsOtherTown;

    public override bool IsAuthenticated() => Google.IsAuthenticated;

    /// <summary>
    /// For Facebook the id must not be empty, as otherwise two missing ids would count as a match.
    /// </summary>
    public override bool IsThirdPartyConnected(QAccount.Type type) => type switch
    {
        QAccount.Type.GooglePlay or QAccount.Type.GameCenter => IsSocialConnected,
        QAccount.Type.Facebook => Facebook is { IsInitialized: true, IsLoggedIn: true } && !string.IsNullOrEmpty(m_facebookSnsId) && m_facebookSnsId == m_accountFacebookSnsId,
        _ => false,
    };

    /// <summary>The intro hides the first sign-in until it may show itself.</summary>
    public static void StartLoginToSocial()
    {
        if (S.s_instance is { } provider) provider.LoginToSocial();
        else Log.Warn("Start login to social while GameAccountServiceProvider is null!");
    }

    public static void SafeGroundSocialLogin()
    {
        // Can be called at any time: it does nothing without a provider or in a state that refuses
        // Login, and LoginToSocial still checks its own flag.
        if (S.s_instance?.m_sm.CanFire(Trigger.Login) == true) StartLoginToSocial();
    }

    /// <summary>Plays on with another account from the next login on. The player has chosen it, and is not asked again.</summary>
    public static void UpdateLocalAccount(string? puid, string? password)
    {
        if (S.s_instance is not { } provider) return;
        provider.StoreAccount(puid ?? "", password ?? "");
        provider.KeepAccount();
    }

    /// <summary>Plays on with another account that this computer has had at the realm's address. Answers how many there are.</summary>
    public static int TakeNextAccount()
    {
        var count = LocalAccount.TakeNext();
        // TakeNext changes only what is stored, so the fields are read again. With a count of 0
        // the same account is read back.
        S.s_instance?.ReadAccount();
        return count;
    }

    /// <summary>
    /// Clears the account in memory and in storage, but does not move the state machine. Accounts
    /// that LocalAccount has put aside stay there.
    /// </summary>
    public override bool Logout()
    {
        m_accountType = QAccount.Type.Unknown;
        m_snsPlatform = m_snsId = m_accountGoogleSnsId = m_accountGameCenterSnsId = m_accountFacebookSnsId = m_accountAmazonSnsId = null;
        m_puid = m_password = m_authProvider = m_authData = null;
        Settings.Delete(MIREVANT_ID_KEY);
        LocalAccount.Forget();
        return true;
    }

    public override void SignOut(QAccount.Type accountType)
    {
        if (accountType == QAccount.Type.GooglePlay && Google.IsAuthenticated) Google.SignOut();
        // Facebook is logged out only if its user is the one bound to this account. The check
        // reads m_facebookSnsId, so it has to come before that is cleared.
        if (accountType != QAccount.Type.Facebook || !IsThirdPartyConnected(accountType)) return;
        m_facebookSnsId = null;
        Facebook.LogOut();
    }

    public override void ShowAchievement() => Google.ShowAchievements();

    /// <summary>The server tells which social accounts are bound to this one, and gives a new player his account.</summary>
    public override void OnLoginRsp(Dictionary<string, object?> responseDict)
    {
        m_accountGoogleSnsId = QUtility.GetStringFromDict(responseDict, "googleSnsId");
        m_accountGameCenterSnsId = QUtility.GetStringFromDict(responseDict, "gameCenterSnsId");
        m_accountFacebookSnsId = QUtility.GetStringFromDict(responseDict, "facebookSnsId");
        m_accountAmazonSnsId = QUtility.GetStringFromDict(responseDict, "amazonSnsId");
        // Both must be there and not empty; otherwise the account already held stays as it is.
        if (QUtility.GetStringFromDict(responseDict, "uid") is { Length: > 0 } uid && QUtility.GetStringFromDict(responseDict, "password") is { Length: > 0 } password)
            StoreAccount(uid, password);
    }

    /// <summary>
    /// With nothing stored the type is Unknown and both strings are empty, whereas Logout leaves
    /// them null.
    /// </summary>
    void ReadAccount()
    {
        m_accountType = LocalAccount.Read(out var puid, out var password);
        (m_puid, m_password) = (puid, password);
    }

    void StoreAccount(string puid, string password)
    {
        if ((puid, password) == (m_puid, m_password)) return;       // another window may have begun a town meanwhile
        LocalAccount.Write(puid, password);
        (m_puid, m_password) = (puid, password);
    }

    /// <summary>
    /// The checks stop at the first that fails. EscapeGooglePlayGameSupportCheck stands in only for
    /// IsSupported; both version checks must still pass.
    /// </summary>
    static bool CanUseGooglePlay()
    {
        var config = GameCore.Configuration;
        return config.GetBool("LoginGooglePlayEnabled", true)
            && (Google.IsSupported || config.GetBool("EscapeGooglePlayGameSupportCheck", false))
            && QUtility.CheckGooglePlayGamesVersion(config.GetInt("GooglePlayGamesVersionLimit", 30090038))
            && QUtility.CheckGooglePlayServiceVersion(config.GetInt("GooglePlayServiceVersionLimit", 9452036));
    }
}
