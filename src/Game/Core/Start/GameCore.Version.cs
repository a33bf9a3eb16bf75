/*
 * Finds out whether a newer client exists and leads the player to it. CheckVersionProcess fetches
 * a small document from the version server, compares its version with the local one and, if the
 * local one is older, runs the notification. StartVersionNotification enters the same notification
 * directly and can make the update a forced one. The notification and its dialogs talk through two
 * flags: a callback sets m_versionMessageConfirmed to end the wait, and VersionCanContinue ends
 * the whole loop.
 */
namespace Quarnel;

public sealed partial class GameCore
{
    /// <summary>
    /// Stands in a link's place and counts like an empty one: no page is opened for it.
    /// </summary>
    const string STORE_LINK = "store";
    const float UPDATE_HINT_TIME = 8;

    bool m_versionCheckInProgress, m_versionMessageConfirmed;
    string m_updateLink = "";

    /// <summary>The word for this system in the addresses of versions and assets.</summary>
    public static string Platform => CommonDef.PLATFORM;

    /// <summary>The player may go on without an update.</summary>
    public bool VersionCanContinue { get; set; }

    /// <summary>Without one, an update lies where the program came from.</summary>
    bool HasUpdatePage => m_updateLink is not ("" or STORE_LINK);

    /// <summary>A version that can't be read keeps nobody out.</summary>
    public static bool IsVersionMatch(string latestVersion, string localVersion)
    {
        if (QUtility.ParseVersion(latestVersion) is not { } latest)
        {
            Log.Warn($"Invalid version string \"{latestVersion}\".");
            return true;
        }
        if (QUtility.ParseVersion(localVersion) is not { } local)
        {
            Log.Warn($"Invalid local version string \"{localVersion}\".");
            return true;
        }
        // The first part that differs decides: local [1, 10, 0] against latest [1, 9, 5] gives
        // true at the second part. When one is the beginning of the other the shorter is the
        // lesser, so local [1, 2] against latest [1, 2, 0] gives false.
        return local.AsSpan().SequenceCompareTo(latest) >= 0;
    }

    public void StartVersionNotification(string latestVersion, string localVersion, bool forcedUpdate, string? updateLink)
    {
        // Cleared here as well as in the coroutine, so the caller reads false on return whenever
        // the coroutine takes its first step.
        VersionCanContinue = false;
        Run(VersionNotificationProcess(latestVersion, localVersion, forcedUpdate, updateLink));
    }

    /// <summary>Asks the version server whether there is a newer client. Whatever fails here lets the player go on.</summary>
    IEnumerator<Wait> CheckVersionProcess()
    {
        var begin = DebugUtility.Now;
        // Stays true while the prompt is open too, until the player has declined the update.
        m_versionCheckInProgress = true;
        var info = new VersionInfo();
        yield return Wait.For(Run(FetchVersion(info, begin)));
        // Taken before the prompt, so the reported time covers the fetch and not the player's
        // thinking.
        var seconds = DebugUtility.Now - begin;
        if (info.latest != "" && !IsVersionMatch(info.latest, BundleVersion))
            yield return Wait.For(Run(VersionNotificationProcess(info.latest, BundleVersion, forcedUpdate: false, info.link)));
        // "400" stands for every case without a version, an empty server setting included.
        QSm.TraceServiceMonitoring("P_CHECK_VERSION", info.latest != "" ? "200" : "400", seconds, 0, 0);
        m_versionCheckInProgress = false;
    }

    /// <summary>
    /// An iterator can't return a value, so the answer goes into info. On each way out without an
    /// answer, info.latest stays empty, which the caller takes as nothing to compare.
    /// </summary>
    IEnumerator<Wait> FetchVersion(VersionInfo info, float begin)
    {
        var server = Configuration["VersionServer"];
        if (server == "")
        {
            Log.Info("VersionServer is empty, ignored.");
            yield break;
        }
        var timeout = Configuration.GetFloat("VersionCheckTimeout", 15);
        // The second in the query changes the address, so a cache that goes by address doesn't
        // answer with an old document. The using also disposes of the request when the timeout
        // leaves the loop early.
        using var request = HttpCall.Get($"{server}{Platform}/version.txt?v={QUtility.NowSecond}");
        while (!request.Done)
        {
            if (DebugUtility.Now - begin > timeout)
            {
                Log.Warn("Version check timeout, skipped.");
                yield break;
            }
            yield return Wait.Frame;
        }
        if (request.Error != "") Log.Warn($"Failed to get version info from \"{request.Address}\" with error \"{request.Error}\".");
        else info.Read(request.Text);
    }

    /// <summary>
    /// Shows the notice again and again until VersionCanContinue is true. In the optional prompt a
    /// "no" sets it. The forced dialog never does, so there the loop lasts until other code sets
    /// the property or the program ends.
    /// </summary>
    IEnumerator<Wait> VersionNotificationProcess(string latestVersion, string localVersion, bool forcedUpdate, string? updateLink)
    {
        m_updateLink = string.IsNullOrEmpty(updateLink) ? Configuration["UpdateLink_Android"] : updateLink;
        VersionCanContinue = false;
        while (!VersionCanContinue)
        {
            // Reset before each showing, or the last round's answer would end the wait below at
            // once.
            m_versionMessageConfirmed = false;
            ShowVersionNotice(forcedUpdate ? "VERSION_FORCEDUPDATE" : "VERSION_UPDATABLE", latestVersion, localVersion, forcedUpdate);
            while (!m_versionMessageConfirmed) yield return Wait.FrameEnd;
            // After a "yes" the player gets this pause, 1 second by default, before the question
            // comes back.
            if (!VersionCanContinue) yield return Wait.Seconds(Configuration.GetFloat("VersionPromptInterval", 1));
        }
    }

    void ShowVersionNotice(string texts, string latestVersion, string localVersion, bool forcedUpdate)
    {
        // The texts take the local version as first argument and the latest as second, the reverse
        // of the parameters here.
        var message = UIUtility.Format(UIUtility.GetLocal(texts + "_MSG"), localVersion, latestVersion);
        if (!HasUpdatePage) message += $"\n{UIUtility.GetLocal("VERSION_UPDATE_AT_SOURCE")}";
        var title = UIUtility.GetLocal(texts + "_TITLE");
        // Without a page the button says "QUIT", because GoForUpdate then ends the program.
        var go = UIUtility.GetLocal(!HasUpdatePage ? "QUIT" : forcedUpdate ? texts + "_CONFIRM" : texts + "_YES");
        if (forcedUpdate) GameUI.MessageBoxTop(message, title, go, OnVersionDialogConfirmed);
        else GameUI.Prompt(message, title, OnVersionPromptConfirmed, go, UIUtility.GetLocal(texts + "_NO"));
    }

    void OnVersionDialogConfirmed()
    {
        m_versionMessageConfirmed = true;
        GoForUpdate();
    }

    void OnVersionPromptConfirmed(bool yesOrNo)
    {
        m_versionMessageConfirmed = true;
        if (yesOrNo) GoForUpdate();
        else VersionCanContinue = true;
    }

    public void OpenUpdateLink()
    {
        if (HasUpdatePage) WebUtility.LoadURL(m_updateLink);
        else GameUI.Message(UIUtility.GetLocal("VERSION_UPDATE_AT_SOURCE"), UPDATE_HINT_TIME, GameUI.MessageType.Normal);
    }

    /// <summary>Nobody can exchange a program that runs.</summary>
    void GoForUpdate()
    {
        if (HasUpdatePage) OpenUpdateLink();
        else Exit();
    }

    /// <summary>The version server's document.</summary>
    sealed class VersionInfo
    {
        public string latest = "";
        public string? link;

        public void Read(string text)
        {
            if (text == "")
            {
                Log.Warn("Version json string is empty.");
                return;
            }
            object? document;
            try { document = Json.Read(text); }
            catch (FormatException e)
            {
                Log.Warn($"Failed to parse version json string \"{text}\" with exception \"{e.Message}\".");
                return;
            }
            if (document is not Dictionary<string, object?> members)
            {
                Log.Warn($"Invalid version info format \"{text}\".");
                return;
            }
            // A document without a version leaves latest empty, so its link is read but never
            // used. A missing link is allowed: the notification then takes the configured one.
            latest = QUtility.GetStringFromDict(members, "version") ?? "";
            if (latest == "") Log.Warn($"Failed to find \"version\" in verion info \"{text}\".");
            link = QUtility.GetStringFromDict(members, "link_android");
        }
    }
}
