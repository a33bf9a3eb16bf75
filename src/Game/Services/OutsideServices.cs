namespace Quarnel;

/// <summary>
/// The services of other companies that a platform may bring with it. A desktop brings none, so these say no to everything; an edition that has them puts its own
/// in their place before the game starts.
/// </summary>
public static class OutsideServices
{
    sealed class Shared
    {
        public IGooglePlayGames Google = new NoGooglePlayGames();
        public IFacebook Facebook = new NoFacebook();
    }

    public static IGooglePlayGames Google { get => World.State<Shared>().Google; set => World.State<Shared>().Google = value; }
    public static IFacebook Facebook { get => World.State<Shared>().Facebook; set => World.State<Shared>().Facebook = value; }

    sealed class NoGooglePlayGames : IGooglePlayGames
    {
        public bool IsSupported => false;
        public bool IsAuthenticated => false;
        public string UserId => "";
        public string UserName => "";
        public void Activate(bool debugLog) { }
        public void Authenticate(bool silent, Action<bool, string> done) => done(false, "not supported");
        public void GetServerAuthCode(Action<string> done) => done("");
        public void ShowAchievements() { }
        public void SignOut() { }
    }

    sealed class NoFacebook : IFacebook
    {
        public bool IsInitialized => false;
        public bool IsLoggedIn => false;
        public FacebookToken? Token => null;
        public void Init(Action done, Action<bool>? onGameShown) { }
        public void ActivateApp() { }
        public void LogIn(Action<FacebookLogin> done) => done(new("not supported", false, null));
        public void RefreshToken(Action<FacebookToken?> done) => done(null);
        public void LogOut() { }
    }
}

public interface IGooglePlayGames
{
    bool IsSupported { get; }
    bool IsAuthenticated { get; }
    string UserId { get; }
    string UserName { get; }

    void Activate(bool debugLog);
    /// <param name="silent">Asks the player nothing.</param>
    void Authenticate(bool silent, Action<bool, string> done);
    /// <summary>A code with which the game server can ask Google who this is; empty if there is none.</summary>
    void GetServerAuthCode(Action<string> done);
    void ShowAchievements();
    void SignOut();
}

/// <param name="Text">The secret itself.</param>
/// <param name="Summary">What may be shown of it.</param>
public sealed record FacebookToken(string UserId, string Text, string Summary);

public sealed record FacebookLogin(string Error, bool IsCancelled, FacebookToken? Token);

public interface IFacebook
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    FacebookToken? Token { get; }

    void Init(Action done, Action<bool>? onGameShown);
    void ActivateApp();
    void LogIn(Action<FacebookLogin> done);
    void RefreshToken(Action<FacebookToken?> done);
    void LogOut();
}
