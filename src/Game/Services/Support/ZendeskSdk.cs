/*
 * Puts a flag in front of the outside help desk. Initialize has to come first: until it has run
 * with a URL, an app id and a client id, SetIdentity only logs and ShowHelpCenter only shows a
 * warning. Initialize also makes the help desk's provider the one that QToolbox asks. Calls to the
 * help desk go through Try, which turns an exception into a logged warning.
 */
namespace Quarnel;

/// <summary>A company's help desk, where an edition has one.</summary>
public interface IHelpDesk
{
    void Init(string url, string appId, string clientId, string environment);
    void SetIdentity(string nameId, string externalId);
    void ShowHelpCenter();
}

/// <summary>
/// Accepts each call and does nothing, so ZendeskSdk can run its usual path without a real help
/// desk behind it.
/// </summary>
sealed class NoHelpDesk : IHelpDesk
{
    public void Init(string url, string appId, string clientId, string environment) { }
    public void SetIdentity(string nameId, string externalId) { }
    public void ShowHelpCenter() { }
}

/// <summary>Opens the help desk once it has its credentials, which no edition for a desktop has.</summary>
public static class ZendeskSdk
{
    sealed class Shared : IOutlivesRestart { public bool IsInitialized; }

    static bool IsInitialized => World.State<Shared>().IsInitialized;

    public static void Initialize(string zdkUrl, string zdkAppId, string zdkOauth, string environment)
    {
        // Returns before anything is registered, so QToolbox keeps its provider and the flag stays
        // as it was. The environment may be empty.
        if (zdkUrl == "" || zdkAppId == "" || zdkOauth == "") return;
        // Comes before the check of the flag, so a repeated call sets the provider again though
        // the desk itself is left alone. QToolbox's state lacks the IOutlivesRestart mark that the
        // flag's state carries.
        QToolbox.Register(new ZendeskToolboxServiceProvider());
        if (IsInitialized)
        {
            Log.Info("The help desk is already initialized.");
            return;
        }
        Try("Failed to initialize the help desk: ", () => OutsideServices.HelpDesk.Init(zdkUrl, zdkAppId, zdkOauth, environment));
        World.State<Shared>().IsInitialized = true;
        Log.Info($"The help desk is initialized. url={zdkUrl}, environment={environment}");
    }

    public static void SetIdentity(string nameId, string externalId)
    {
        if (!IsInitialized)
        {
            Log.Info("The help desk is not initialized.");
            return;
        }
        Try("Failed to tell the help desk who asks: ", () => OutsideServices.HelpDesk.SetIdentity(nameId, externalId));
        Log.Info($"The help desk knows who asks. nameId={nameId}, externalId={externalId}");
    }

    public static void ShowHelpCenter()
    {
        if (!IsInitialized)
        {
            GameUI.Message("The help desk is not open yet.", GameUI.MessageType.Warning);
            return;
        }
        Try("Failed to show the help desk: ", OutsideServices.HelpDesk.ShowHelpCenter);
        Log.Info("The help desk is shown.");
    }

    /// <summary>
    /// Null while nobody is logged in.
    /// </summary>
    public static string? GetExternalId() => QAccount.IsLogin ? QAccount.AccountId : null;

    static void Try(string complaint, Action what)
    {
        try { what(); }
        catch (Exception e) { Log.Warn(complaint + e); }
    }
}

/// <summary>
/// Answers both toolbox requests with a warning; the help center opens only through
/// ShowConversation, which is not part of the provider interface.
/// </summary>
public sealed class ZendeskToolboxServiceProvider : QToolbox.ServiceProvider
{
    public void ShowFAQs() => GameUI.Message("The help desk has no questions and answers yet.", GameUI.MessageType.Warning);

    public void ShowForum() => GameUI.Message("The help desk has no forum yet.", GameUI.MessageType.Warning);

    public static void ShowConversation() => ZendeskSdk.ShowHelpCenter();
}
