namespace Quarnel;

/// <summary>
/// The services that a platform may bring with it. A desktop brings none: <see cref="ThisComputer"/> stands in for its game service, and the others say no to
/// everything. An edition that has them puts its own in their place before the game starts.
/// </summary>
public static class OutsideServices
{
    sealed class Shared : IOutlivesRestart
    {
        public IGooglePlayGames Google = new ThisComputer();
        public IFacebook Facebook = new NoFacebook();
        public INotices Notices = new WindowNotices();
        public IPush Push = new NoPush();
        public IInstallTracker Installs = new JournalledInstalls();
        public IHelpDesk HelpDesk = new NoHelpDesk();
    }

    public static IGooglePlayGames Google { get => World.State<Shared>().Google; set => World.State<Shared>().Google = value; }
    public static IFacebook Facebook { get => World.State<Shared>().Facebook; set => World.State<Shared>().Facebook = value; }
    public static INotices Notices { get => World.State<Shared>().Notices; set => World.State<Shared>().Notices = value; }
    public static IPush Push { get => World.State<Shared>().Push; set => World.State<Shared>().Push = value; }
    public static IInstallTracker Installs { get => World.State<Shared>().Installs; set => World.State<Shared>().Installs = value; }
    public static IHelpDesk HelpDesk { get => World.State<Shared>().HelpDesk; set => World.State<Shared>().HelpDesk = value; }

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
        public void AskName(Action<string> done) { }
        public void LogEvent(string name, Dictionary<string, string> values) { }
        public void LogPurchase(float amount, string currency, Dictionary<string, string> values) { }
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
    /// <param name="progress">In percent.</param>
    void ReportAchievement(string id, double progress, Action<bool> done);
    void LoadAchievements(Action<IReadOnlyList<Achievement>?> done);
    void SignOut();
}

public sealed record Achievement(string Id, bool IsCompleted);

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
    /// <summary>The name of who is logged in.</summary>
    void AskName(Action<string> done);
    void LogEvent(string name, Dictionary<string, string> values);
    void LogPurchase(float amount, string currency, Dictionary<string, string> values);
}
