namespace Quarnel;

public sealed partial class GameCore
{
    const string STORE_LINK = "store";
    const float UPDATE_HINT_TIME = 8;

    bool m_versionCheckInProgress, m_versionMessageConfirmed;
    string m_updateLink = "";

    /// <summary>The word for this system in the addresses of versions and assets.</summary>
    public static string Platform => CommonDef.PLATFORM;

    /// <summary>The player may go on without an update.</summary>
    public bool VersionCanContinue { get; set; }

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
        return local.AsSpan().SequenceCompareTo(latest) >= 0;
    }

    public void StartVersionNotification(string latestVersion, string localVersion, bool forcedUpdate, string? updateLink)
    {
        VersionCanContinue = false;
        Run(VersionNotificationProcess(latestVersion, localVersion, forcedUpdate, updateLink));
    }

    /// <summary>Asks the version server whether there is a newer client. Whatever fails here lets the player go on.</summary>
    IEnumerator<Wait> CheckVersionProcess()
    {
        var begin = DebugUtility.Now;
        m_versionCheckInProgress = true;
        var info = new VersionInfo();
        yield return Wait.For(Run(FetchVersion(info, begin)));
        var seconds = DebugUtility.Now - begin;
        if (info.latest != "" && !IsVersionMatch(info.latest, BundleVersion))
            yield return Wait.For(Run(VersionNotificationProcess(info.latest, BundleVersion, forcedUpdate: false, info.link)));
        QSm.TraceServiceMonitoring("P_CHECK_VERSION", info.latest != "" ? "200" : "400", seconds, 0, 0);
        m_versionCheckInProgress = false;
    }

    IEnumerator<Wait> FetchVersion(VersionInfo info, float begin)
    {
        var server = Configuration["VersionServer"];
        if (server == "")
        {
            Log.Info("VersionServer is empty, ignored.");
            yield break;
        }
        var timeout = Configuration.GetFloat("VersionCheckTimeout", 15);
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

    IEnumerator<Wait> VersionNotificationProcess(string latestVersion, string localVersion, bool forcedUpdate, string? updateLink)
    {
        m_updateLink = string.IsNullOrEmpty(updateLink) ? Configuration["UpdateLink_Android"] : updateLink;
        VersionCanContinue = false;
        while (!VersionCanContinue)
        {
            m_versionMessageConfirmed = false;
            ShowVersionNotice(forcedUpdate ? "VERSION_FORCEDUPDATE" : "VERSION_UPDATABLE", latestVersion, localVersion, forcedUpdate);
            while (!m_versionMessageConfirmed) yield return Wait.FrameEnd;
            if (!VersionCanContinue) yield return Wait.Seconds(Configuration.GetFloat("VersionPromptInterval", 1));
        }
    }

    void ShowVersionNotice(string texts, string latestVersion, string localVersion, bool forcedUpdate)
    {
        var message = UIUtility.Format(UIUtility.GetLocal(texts + "_MSG"), localVersion, latestVersion);
        var title = UIUtility.GetLocal(texts + "_TITLE");
        if (forcedUpdate) GameUI.MessageBoxTop(message, title, UIUtility.GetLocal(texts + "_CONFIRM"), OnVersionDialogConfirmed, false);
        else GameUI.Prompt(message, title, OnVersionPromptConfirmed, UIUtility.GetLocal(texts + "_YES"), UIUtility.GetLocal(texts + "_NO"), false, false);
    }

    void OnVersionDialogConfirmed()
    {
        m_versionMessageConfirmed = true;
        OpenUpdateLink();
    }

    void OnVersionPromptConfirmed(bool yesOrNo)
    {
        m_versionMessageConfirmed = true;
        if (yesOrNo) OpenUpdateLink();
        else VersionCanContinue = true;
    }

    /// <summary>Without a link of its own, an update lies where the program came from.</summary>
    public void OpenUpdateLink()
    {
        if (m_updateLink is "" or STORE_LINK) GameUI.Message(UIUtility.GetLocal("VERSION_UPDATE_AT_SOURCE"), UPDATE_HINT_TIME, GameUI.MessageType.Normal);
        else App.OpenPage(m_updateLink);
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
            latest = QUtility.GetStringFromDict(members, "version") ?? "";
            if (latest == "") Log.Warn($"Failed to find \"version\" in verion info \"{text}\".");
            link = QUtility.GetStringFromDict(members, "link_android");
        }
    }
}
