/*
 * Checks how QAccount becomes ready, which account it then names and where the key is kept,
 * without playing through the dialogs. A test puts a fake service into OutsideServices if it needs
 * one, registers a provider, lets some steps pass and reads the static QAccount. HandleLoginRsp
 * plays the server's answer, and registering a new provider plays the next start of the program.
 * The order matters: the fake service must be in place before Register, which begins the sign-in.
 */
namespace Quarnel.Tests;

public sealed class AccountTests : WorldTest
{
    /// <summary>
    /// Keeps the callbacks instead of calling them, so a test decides when and how the sign-in
    /// ends.
    /// </summary>
    sealed class PlayGames : IGooglePlayGames
    {
        /// <summary>
        /// Null until the provider asks to authenticate. The tests call it without a check, so a
        /// provider that never asked makes them fail.
        /// </summary>
        public Action<bool, string>? Done;
        public Action<string>? TakeCode;
        public bool IsSupported => true;
        /// <summary>
        /// Not changed by Done, so a test must set it before reporting success.
        /// </summary>
        public bool IsAuthenticated { get; set; }
        public string UserId => "g-1";
        public string UserName => "Gina";
        public void Activate(bool debugLog) { }
        public void Authenticate(bool silent, Action<bool, string> done) => Done = done;
        public void GetServerAuthCode(Action<string> done) => TakeCode = done;
        public void ShowAchievements() { }
        public void ReportAchievement(string id, double progress, Action<bool> done) => done(true);
        public void LoadAchievements(Action<IReadOnlyList<Achievement>?> done) => done(null);
        public void SignOut() => IsAuthenticated = false;
    }

    /// <summary>
    /// Unlike PlayGames it answers at once, inside the call, with logins queued beforehand.
    /// </summary>
    sealed class Facebook : IFacebook
    {
        /// <summary>
        /// Used up in order. Dequeue throws on an empty queue, so one login more than a test
        /// planned fails it.
        /// </summary>
        public readonly Queue<FacebookLogin> Answers = [];
        public bool IsInitialized { get; private set; }
        public bool IsLoggedIn => false;
        public FacebookToken? Token => null;
        public void Init(Action done, Action<bool>? onGameShown)
        {
            IsInitialized = true;
            done();
        }
        public void ActivateApp() { }
        public void LogIn(Action<FacebookLogin> done) => done(Answers.Dequeue());
        public void RefreshToken(Action<FacebookToken?> done) => done(null);
        public void LogOut() { }
        public void AskName(Action<string> done) { }
        public void LogEvent(string name, Dictionary<string, string> values) { }
        public void LogPurchase(float amount, string currency, Dictionary<string, string> values) { }
    }

    readonly PlayGames m_google = new();

    public AccountTests()
    {
        // Sets both version limits to 0 and ends the slide show, so that tests which are not about
        // the story are not held up by it.
        GameCore.Configuration.Load("GooglePlayGamesVersionLimit=0\nGooglePlayServiceVersionLimit=0", "test");
        GameScreenLoading.EndSlideShow();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_player_signs_in_only_once_the_story_allows_it(bool isAllowedFirst)
    {
        // Takes back what the constructor prepared, so that the story still has to give its leave.
        Settings.Delete("SlideShowPlayed");
        var story = new Node("Story").Add<UILoadingSlideCutScene>();
        if (isAllowedFirst) story.EnableSocialLogin();
        Register();
        Step(5);
        // With leave given before Register five steps are enough; without it the account must
        // still be waiting after them.
        Assert.Equal(isAllowedFirst, QAccount.IsReady);

        if (!isAllowedFirst) story.EnableSocialLogin();
        Step(5);
        Assert.True(QAccount.IsReady);
    }

    [Fact]
    public void An_old_plain_key_does_not_outlive_a_new_account()
    {
        // A plain key with neither type nor id beside it. The key from the login answer must win
        // over it at the next Register.
        Settings.Set("GameAccount_Password", "old");
        Register();
        Step(2);
        QAccount.HandleLoginRsp(new() { ["uid"] = "77", ["password"] = "new" });
        Register();
        Assert.Equal("new", QAccount.AccountKey);
    }

    [Fact]
    public void Without_a_provider_nobody_is_logged_in()
    {
        // With nothing registered the getters answer with neutral values and Login with false;
        // ShowAchievement passes if it does not throw.
        Assert.Equal((QAccount.Type.Unknown, null, false), (QAccount.AccountType, QAccount.AccountId, QAccount.Login(QAccount.Type.Express)));
        QAccount.ShowAchievement();
    }

    [Fact]
    public void A_new_player_gets_an_account_and_keeps_it_to_the_next_start()
    {
        var provider = Register();
        // Readiness comes with the steps, not within Register itself.
        Assert.False(QAccount.IsReady);
        Step(2);
        Assert.True(QAccount.IsReady);
        QAccount.HandleLoginRsp(new() { ["uid"] = "77", ["password"] = "hush" });

        Assert.NotSame(provider, Register());
        // Nothing is handed over to the second provider, so these values must come from what was
        // stored.
        Assert.Equal(("77", "hush", QAccount.Type.Express), (QAccount.AccountId, QAccount.AccountKey, QAccount.AccountType));
        // Written out first, so that the file searched for the key is up to date.
        Settings.Save();
        Assert.DoesNotContain("hush", Files.ReadText("settings.json"));

        QAccount.Logout();
        Register();
        Assert.Equal("", QAccount.AccountId);
    }

    [Fact]
    public void The_key_of_an_earlier_installation_moves_into_the_vault()
    {
        // The earlier layout: type, id and key side by side in the settings, the key in plain
        // text.
        Settings.Set("GameAccount_Type", "Express");
        Settings.Set("GameAccount_PUID", "77");
        Settings.Set("GameAccount_Password", "hush");
        Register();
        Assert.Equal("hush", QAccount.AccountKey);
        Assert.False(Settings.Has("GameAccount_Password"));
        // The plain entry is gone by now, so a second start finds the key only if the first one
        // really moved it.
        Register();
        Assert.Equal("hush", QAccount.AccountKey);
    }

    [Fact]
    public void Google_Play_vouches_for_a_new_player()
    {
        OutsideServices.Google = m_google;
        Register();
        m_google.IsAuthenticated = true;
        m_google.Done!(true, "");
        // A successful sign-in alone is not enough; the account is ready once the auth code has
        // come too.
        Assert.False(QAccount.IsReady);
        m_google.TakeCode!("proof");
        Assert.True(QAccount.IsReady);
        Assert.Equal(("GOOGLE_PLAY", "proof", "g-1"), (QAccount.AuthProvider, QAccount.AuthData, QAccount.SnsId));
    }

    [Fact]
    public void Who_cancels_it_plays_with_the_devices_account()
    {
        OutsideServices.Google = m_google;
        Register();
        m_google.Done!(false, "canceled");
        // After a refusal the provider falls back to the Express account by itself, within two
        // steps.
        Step(2);
        Assert.True(QAccount.IsReady);
        Assert.Equal(QAccount.Type.Express, QAccount.AccountType);
    }

    [Fact]
    public void An_edition_within_Facebook_waits_for_its_login()
    {
        var facebook = new Facebook();
        OutsideServices.Facebook = facebook;
        facebook.Answers.Enqueue(new("closed", true, null));
        facebook.Answers.Enqueue(new("", false, new("f-1", "secret", "f-1 until tomorrow")));
        // Register itself makes the first login and gets the answer closed; the explicit Login
        // below takes the second one, which carries a token.
        QAccount.Register(new FacebookAccountServiceProvider());
        Expect("Facebook Login Fail with error closed");
        Assert.False(QAccount.IsReady);
        QAccount.Login(QAccount.Type.Facebook);
        Assert.Equal((true, "FACEBOOK", "secret", QIap.Type.Standalone), (QAccount.IsReady, QAccount.AuthProvider, QAccount.AuthData, QIap.service!.PurchaseType));
    }

    /// <summary>
    /// Makes a new provider each time, so calling it twice in a test stands for two starts.
    /// </summary>
    static GameAccountServiceProvider Register()
    {
        var provider = new GameAccountServiceProvider();
        QAccount.Register(provider);
        return provider;
    }
}
