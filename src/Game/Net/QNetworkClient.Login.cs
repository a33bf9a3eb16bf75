/*
 * Logs the player in, or recovers an account by a code, in tasks that wait frame by frame for the
 * server. WaitForLogin hands a finished request to ReadLogin, which parses the JSON into a
 * LoginResult; then Redirect moves the client to another server, or Conclude turns the server's
 * verdict into an Error. Only a successful login goes on to HeedNotices, which can hold it up for
 * version dialogs, and onLogin is raised after that. Recovery shares the parsing but answers
 * through its own callback.
 */
using System.Text;

namespace Quarnel;

public sealed partial class QNetworkClient
{
    /// <summary>How a login ended.</summary>
    public enum Error { None, Redirect, Timeout, Network, Server, Ban, Conflict, UnknownKey, Unknown = 99 }

    const float LOGIN_TIMEOUT_DEFAULT = 10;
    const string IDFA_SAVED_KEY = "idfasaved";

    /// <summary>What the task of a login finds out on its way.</summary>
    sealed class LoginResult
    {
        /// <summary>
        /// Starts as None, the enum's zero, so a login counts as successful unless some step calls
        /// Fail.
        /// </summary>
        public Error Code;
        public string? Message, ExtraData;
        public Dictionary<string, object?> Reply = [];

        public string? this[string key] => QUtility.GetStringFromDict(Reply, key);

        public void Fail(Error code, string? message, string? extraData = null)
        {
            Code = code;
            Message = message;
            ExtraData = extraData;
        }
    }

    /// <summary>
    /// The first is set by the button of the version dialog and ends the wait in HeedNotices. The
    /// second is set while a recovery waits for its reply.
    /// </summary>
    bool m_versionConfirmed, m_isRecovering;

    /// <summary>Whether the last login was answered as a realm answers. Any other page has nothing to tell the player.</summary>
    public bool HasRealmAnswered { get; private set; }

    /// <summary>Raised once for each login, with a message and, for a conflict, what the server says of both accounts.</summary>
    public event Action<Error, string, string>? onLogin;

    /// <summary>
    /// Key and auth data are kept before the address is built, because they become part of it and
    /// WaitForLogin may log it.
    /// </summary>
    public void RequestLogin(string? id, string? key, string? group, string? service, string? authProvider, string? authData, bool forceConnect)
    {
        m_secrets.Keep(key);
        m_secrets.Keep(authData);
        HasRealmAnswered = false;
        Run(WaitForLogin(LoginAddress(id, key, group, service, authProvider, authData, forceConnect)));
    }

    /// <summary>Asks for the town behind a code, for whoever has no key to log in with. The record names none if there is none, and is null if nobody answers.</summary>
    public void RequestRecovery(string code, Action<MsgRecoverAccountRsp?> answered)
    {
        // While a recovery is waiting, a further call is dropped and its callback isn't invoked.
        if (!m_isRecovering) Run(WaitForRecovery(code, answered));
    }

    public void OnVersionDialogConfirmed() => m_versionConfirmed = true;

    string LoginAddress(string? id, string? key, string? group, string? service, string? authProvider, string? authData, bool forceConnect)
    {
        var config = GameCore.Configuration;
        var address = new QueryText(m_serverAddr + "login");
        address.Add("username", id);
        address.Add("key", key);
        address.Add("version", GameCore.BundleVersion);
        address.Add("build", config["BuildName"]);
        address.Add("platform", GameCore.Platform);
        address.Add("asset", ResourceMgr.Instance?.GetEssentialAssetsVersion());
        address.Add("service", service);
        // Provider and data go as a pair: if either is empty, neither is sent.
        if (!string.IsNullOrEmpty(authProvider) && !string.IsNullOrEmpty(authData))
        {
            address.Add("auth_provider", authProvider);
            address.Add("auth_data", authData);
        }
        // The guid goes along only when there is no id to name the account.
        if (string.IsNullOrEmpty(id)) address.Add("guid", m_guid);
        address.AddIfAny("snsid", QAccount.SnsId);
        if (config.GetBool("InitSnsNameAsPlayerName", true)) address.AddIfAny("sns_name", QAccount.SnsName);
        if (m_serverGroupEnable) address.AddIfAny("groupId", group);
        if (forceConnect) address.Add("connect", "true");
        address.AddIfAny("installer", DeviceProbe.GetInstallerPackageName());
        address.AddIfAny("bundleId", App.Identifier);
        // Sent with each login until a reply carries idfa_saved; HeedNotices then stores 1 under
        // this key.
        if (config.GetBool("LoginWithIDFA", false) && Settings.Int(IDFA_SAVED_KEY) != 1) address.AddIfAny("idfa", DomobMgr.Instance.GetIDFA());
        return address.ToString();
    }

    IEnumerator<Wait> WaitForRecovery(string code, Action<MsgRecoverAccountRsp?> answered)
    {
        m_isRecovering = true;
        var waiting = Monitor.BeginRequest(MessageId.MSG_RECOVER_ACCOUNT_REQ, UIUtility.GetLocal("CONNECTING"), false);
        var expiry = Now + GameCore.Configuration.GetFloat("LoginTimeout", LOGIN_TIMEOUT_DEFAULT);
        using var request = HttpCall.Post(m_serverAddr + "recover", Encoding.UTF8.GetBytes(code), m_headers);
        while (!request.Done && Now < expiry) yield return Wait.Frame;
        // Both are undone before the outcome is looked at, so a timeout or a failed request also
        // closes the wait and lets the next recovery begin.
        Monitor.EndRequest(waiting);
        m_isRecovering = false;
        var result = new LoginResult();
        // Checked from left to right, so a request that ran out of time isn't asked for its error
        // or its text. If any check fails, the callback gets null.
        var isHeard = request.Done && request.Error == "" && ParseLogin(request, result);
        m_secrets.Keep(result["password"]);
        answered(isHeard ? new() { uid = result["uid"] ?? "", pass = result["password"] ?? "" } : null);
    }

    IEnumerator<Wait> WaitForLogin(string address)
    {
        Log.Info("onLogin begin");
        Log.Info($"Server Address: {m_serverAddr}");
        if (m_logEnabled) Log.Info($"Login URL: \"{m_secrets.Hide(address)}\"");
        // The trace gets this bare address, without the query that holds the key.
        var (begin, url) = (Now, m_serverAddr + "login");
        var expiry = begin + GameCore.Configuration.GetFloat("LoginTimeout", LOGIN_TIMEOUT_DEFAULT);
        using var request = HttpCall.Get(address, m_headers);
        while (!request.Done)
        {
            // Done is looked at first, so a reply that is there by the frame of expiry still
            // counts. With the default of 10, a login begun at 100 times out in the first frame at
            // 110 or later. Nothing is read from the request then, and HasRealmAnswered stays
            // false.
            if (Now >= expiry)
            {
                TraceService("LOGIN", url, TIMEOUT_STATUS_CODE, begin);
                Log.Warn("Timeout.");
                onLogin?.Invoke(Error.Timeout, "Timeout.", "");
                yield break;
            }
            yield return Wait.Frame;
        }
        TraceService("LOGIN", url, GetStatusCode(request), begin);
        var result = ReadLogin(request);
        // A failed or redirected login skips the notices and is reported at once. After a success,
        // onLogin waits until they are dealt with.
        if (result.Code == Error.None)
            foreach (var wait in HeedNotices(result)) yield return wait;
        onLogin?.Invoke(result.Code, result.Message ?? "", result.ExtraData ?? "");
        Log.Info("onLogin end");
    }

    LoginResult ReadLogin(HttpCall request)
    {
        var result = new LoginResult();
        if (request.Error != "")
        {
            result.Fail(Error.Network, m_secrets.Hide(request.Error));
            Log.Warn($"[FINAL] Connection failed: {result.Message}");
            return result;
        }
        // Must come before Redirect, which clears the cookie so that the next server doesn't get
        // this one's.
        CheckAndSetCookie(request);
        HasRealmAnswered = ParseLogin(request, result);
        if (!HasRealmAnswered) return result;
        // Kept before the steps below, which pass the reply on and write to the log.
        foreach (var name in (string[])["session", "session_key", "password"]) m_secrets.Keep(result[name]);
        QAccount.HandleLoginRsp(result.Reply);
        // A redirect ends the reading here. Conclude would otherwise act on the verdict in the
        // same reply, and could begin a session or replace the Redirect code.
        if (!Redirect(result)) Conclude(result);
        return result;
    }

    /// <summary>What can't be read may be a cut reply with a session in it, so the log says no more than <see cref="Secrets.Describe"/> allows.</summary>
    bool ParseLogin(HttpCall request, LoginResult result)
    {
        object? document;
        try { document = Json.Read(request.Text); }
        catch (FormatException e)
        {
            result.Fail(Error.Server, "Failed to parse login response.");
            Log.Warn($"Failed to parse login response json string \"{m_secrets.Describe(request.Bytes)}\" with exception \"{e.Message}\".");
            return false;
        }
        // Valid JSON can still be a list or a bare number. Those are refused too, since all later
        // steps look fields up by name. On failure Reply stays empty.
        if (document is Dictionary<string, object?> reply)
        {
            result.Reply = reply;
            return true;
        }
        result.Fail(Error.Server, "Invalid login response format.");
        Log.Warn($"Invalid login response format \"{m_secrets.Describe(request.Bytes)}\".");
        return false;
    }

    bool Redirect(LoginResult result)
    {
        var address = result["redirect"];
        // A redirect to the address already in use counts as none, and the login is concluded as
        // usual.
        if (!S.s_acceptRedirect || string.IsNullOrEmpty(address) || address == m_serverAddr) return false;
        ClearCookie();
        SetServerAddress(address);
        // No new login starts here; listeners of onLogin learn from this code that the address has
        // changed.
        result.Fail(Error.Redirect, $"Redirect to \"{address}\".");
        Log.Info($"Login: {result.Message}");
        return true;
    }

    void Conclude(LoginResult result)
    {
        switch (result["result"])
        {
            case "success": BeginSession(result); break;
            case "ban": result.Fail(Error.Ban, "Account banned"); break;
            case "conflict": result.Fail(Error.Conflict, "Account conflict", result["data"]); break;
            // Cases are tried in order, so the unknown field counts only when the result is none
            // of the three above. A result of "no such key" gives UnknownKey if unknown is "key",
            // and Server if not, with "no such key" as the message both times. A null result ends
            // up here or below as well.
            case var other when result["unknown"] == "key": result.Fail(Error.UnknownKey, other); break;
            case var other: result.Fail(Error.Server, other); break;
        }
        if (result.Code != Error.None) Log.Warn($"Login error: {result.Message}");
    }

    void BeginSession(LoginResult result)
    {
        // Missing fields become empty strings. All three are set before IsLogin is asked, and if
        // it says no, the server's "success" is turned into a Server error.
        m_userId = result["id"] ?? "";
        m_sessionId = result["session"] ?? "";
        m_sessionKey = result["session_key"] ?? "";
        if (!IsLogin())
        {
            result.Fail(Error.Server, "Failed to get userid or session.");
            return;
        }
        QAccount.SilentAuthSocial();
        Log.Info($"Login success, user id: {m_userId}");
    }

    /// <summary>What the server says of versions, before the player is let in.</summary>
    IEnumerable<Wait> HeedNotices(LoginResult result)
    {
        if (result["app_version"] is { Length: > 0 } version)
        {
            // Set before the call, so the wait below lasts only if the permission is withdrawn
            // afterwards. Without a GameCore instance there is no wait.
            if (GameCore.Instance is { } core) core.VersionCanContinue = true;
            HandleAppUpdate(version, result["app_link"], result["app_version_min"], result["app_version_max"]);
            while (GameCore.Instance is { VersionCanContinue: false }) yield return Wait.Frame;
        }
        // Both fields must be there and not empty before HandleAssetUpdate is asked. Once it
        // answers true this task goes no further, so onLogin isn't raised for this login.
        if (result["asset_version"] is { Length: > 0 } assets && result["asset_update"] is { Length: > 0 } list && HandleAssetUpdate(assets, list))
            while (true) yield return Wait.Frame;       // the player's answer restarts the game
        if (GameCore.Configuration.GetBool("CodeVersionCheckEnabled", true) && ShowCodeVersion(result["version"]))
            while (!m_versionConfirmed) yield return Wait.FrameEnd;
        if (!GameCore.Configuration.GetBool("LoginWithIDFA", false) || string.IsNullOrEmpty(result["idfa_saved"])) yield break;
        Settings.Set(IDFA_SAVED_KEY, 1);
        Settings.Save();
    }

    /// <summary>Tells the player of a server that runs other code, and answers whether there was need to.</summary>
    bool ShowCodeVersion(string? serverVersion)
    {
        // Null and empty differ: null opens a box saying that the check failed, while an empty
        // version passes silently below.
        if (serverVersion is null)
        {
            GameUI.MessageBox(UIUtility.GetLocal("VERSION_CHECK_FAILED_MSG"), UIUtility.GetLocal("VERSION_CHECK_FAILED_TITLE"),
                UIUtility.GetLocal("VERSION_CHECK_FAILED_CONFIRM"), OnVersionDialogConfirmed);
            return true;
        }
        var version = GameCore.Configuration["CodeVersion"];
        // An empty version or "0" on this side turns the comparison off. Versions are compared as
        // text: "120" here and "121" there opens the box, and so would "1.0" and "1.00".
        if (serverVersion == "" || version is "" or "0" || version == serverVersion) return false;
        GameUI.MessageBox(UIUtility.Format(UIUtility.GetLocal("VERSION_INCONSISTENT_MSG"), version, serverVersion), UIUtility.GetLocal("VERSION_INCONSISTENT_TITLE"),
            UIUtility.GetLocal("VERSION_INCONSISTENT_CONFIRM"), OnVersionDialogConfirmed);
        return true;
    }
}
