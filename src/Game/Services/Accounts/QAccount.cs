/*
 * Forwards questions about the player's account, and actions on it, to the one provider that
 * Register puts into the world's state. Until then the answers are null, false or Type.Unknown and
 * the actions do nothing. The Handle methods carry the game server's answers back to that same
 * provider. Scores, leaderboard and achievements go through Try, which logs a provider's
 * exception; the plain forwards let it through to the caller.
 */
namespace Quarnel;

/// <summary>Who the player is. One registered provider answers; without one, nobody is logged in.</summary>
public static partial class QAccount
{
    public const string CONTEXT_QUERYING_BOUND_SNS_INFO = "QueryingBoundSnsInfo";

    /// <summary>The kind of sign-in behind an account. Its names are stored and sent.</summary>
    public enum Type
    {
        /// <summary>
        /// Set to -1 so that counting goes on at 0: a Type that nobody has set is therefore
        /// Express, not Unknown.
        /// </summary>
        Unknown = -1,
        /// <summary>The game's own account of this device.</summary>
        Express,
        Facebook, GooglePlay, GameCenter, Mirevant, Wechat, Gindrel, Steam, Amazon,
    }

    public delegate void BindAccountResultHandler(bool success);
    public delegate void UnbindAccountResultHandler(bool success);

    /// <summary>
    /// Null until Register has run. The properties read it anew at each call, so a newly registered
    /// provider answers at once.
    /// </summary>
    sealed class Shared { public ServiceProvider? s_service; }

    static ServiceProvider? Service => World.State<Shared>().s_service;

    public static string? ServiceName => Service?.ServiceName;
    public static List<Type>? SupportedAccountTypes => Service?.SupportedAccountTypes;
    public static bool IsReady => Service?.IsReady ?? false;
    public static bool IsLogin => Service?.IsLogin ?? false;
    public static Type AccountType => Service?.AccountType ?? Type.Unknown;
    public static string? AccountId => Service?.AccountId;
    /// <summary>
    /// Null without a provider, but an empty string from a provider that does not override it.
    /// </summary>
    public static string? AccountKey => Service?.AccountKey;
    public static string? AuthProvider => Service?.AuthProvider;
    public static string? AuthData => Service?.AuthData;
    public static string? SnsPlatform => Service?.SnsPlatform;
    public static string? SnsId => Service?.SnsId;
    public static string? SnsName => Service?.SnsName;
    public static string? LoginSnsId => Service?.LoginSnsId;
    public static bool IsSocialConnected => Service?.IsSocialConnected ?? false;
    public static bool KnowsOtherTown => Service?.KnowsOtherTown ?? false;

    /// <summary>
    /// A second call replaces the first provider without logging it out or telling it.
    /// </summary>
    public static void Register(ServiceProvider service) => World.State<Shared>().s_service = service;

    public static bool IsAuthenticated() => Service?.IsAuthenticated() ?? false;
    public static bool IsThirdPartyConnected(Type type) => Service?.IsThirdPartyConnected(type) ?? false;

    public static bool Login(Type accountType) => Service?.Login(accountType) ?? false;
    public static bool Logout() => Service?.Logout() ?? false;
    /// <summary>
    /// False may mean that no provider is registered as well as that it refused. Without a provider
    /// the callback is never called, so a caller must not wait for it.
    /// </summary>
    public static bool BindAccount(Type accountType, BindAccountResultHandler? callback, bool choosen) => Service?.BindAccount(accountType, callback, choosen) ?? false;
    public static bool UnbindAccount(Type accountType, UnbindAccountResultHandler? callback) => Service?.UnbindAccount(accountType, callback) ?? false;
    public static void SignOut(Type type) => Service?.SignOut(type);

    public static void HandleOnRebind(ErrorCode err) => Service?.HandleOnRebind(err);
    public static void HandleQueryingBoundSnsInfoRsp(MsgQueryUserInfoBySnsRsp? rsp) => Service?.OnQueryingBoundSnsInfoRsp(rsp);
    public static void HandleBindAccountRsp(MsgBindAccountRsp? rsp) => Service?.OnBindAccountRsp(rsp);
    public static void HandleUnbindAccountRsp(ErrorCode errorCode) => Service?.OnUnbindAccountRsp(errorCode);

    /// <summary>Takes the whole document with which the game server answers a login. Developers' servers bring values of their own.</summary>
    public static void HandleLoginRsp(Dictionary<string, object?> responseDict)
    {
        // Without a provider the whole answer is dropped, and the developers' configuration is not
        // loaded either.
        if (Service is not { } service) return;
        // Comes before OnLoginRsp, so that the provider already finds the developers' values when
        // it handles the answer.
        if (QUtility.GetStringFromDict(responseDict, "server_version") == "dev") GameCore.Configuration.LoadDevGameConfig();
        service.OnLoginRsp(responseDict);
    }

    public static void SilentAuthSocial()
    {
        if (Service is { } service) Guard.Call(service.SilentAuthSocial);
    }

    public static void ReportScore(long score, string leaderboard)
    {
        if (Service is not { } service) return;
        // Written before the attempt, so the score is in the log even when the report fails.
        Log.Warn($"[QAccount.ReportScore]Report {leaderboard} score: {score}");
        Try("report score error: ", () => service.ReportScore(score, leaderboard));
    }

    public static void ShowLeaderboard() => Try("Show Leaderboard error: ", () => Service?.ShowLeaderboard());

    public static void ShowAchievement() => Try("Show Achievement error: ", () => Service?.ShowAchievement());

    /// <summary>
    /// Kinds without a text of their own show the bare name of the enum value: Type.Steam gives
    /// "Steam".
    /// </summary>
    public static string GetLocalNameByType(Type type) => type switch
    {
        Type.Facebook => UIUtility.GetLocal("SETTINGS/FACEBOOK"),
        Type.GooglePlay => UIUtility.GetLocal("SETTINGS/GOOGLEPLAY"),
        Type.GameCenter => UIUtility.GetLocal("SETTINGS/GAMECENTER"),
        _ => type.ToString(),
    };

    /// <summary>
    /// Catches what is thrown during the call itself. An exception from a callback that the
    /// provider runs later does not come by here.
    /// </summary>
    static void Try(string complaint, Action what)
    {
        try { what(); }
        catch (Exception e) { Log.Error(complaint + e); }
    }
}
