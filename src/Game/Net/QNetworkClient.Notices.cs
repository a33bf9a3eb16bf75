/*
 * Acts on what the server says about versions, asset bundles and notification tags.
 * HandleVersionMsg passes its message on to HandleAppUpdate, which ends in a log line, an update
 * notification or a dialog that refuses a too new program. HandleAssetMsg leads to
 * HandleAssetUpdate, which stores the new bundles and then asks the player to restart. The dialogs
 * come back through callbacks that call GameCore.Restart. Calls share the version last announced
 * and the time until which a repeat of it is ignored.
 */
namespace Quarnel;

public sealed partial class QNetworkClient
{
    string? m_latestVersion;
    float m_nextVersionNotifyTime, m_versionNotifyInterval = -1;

    /// <summary>Seconds until the player is told again of the same version.</summary>
    public float VersionNotifyInterval
    {
        get
        {
            // Negative means not read yet. Once the configuration has given zero or more, the
            // value is kept and later changes there go unnoticed.
            if (m_versionNotifyInterval < 0) m_versionNotifyInterval = GameCore.Configuration.GetFloat("VersionNotifyInterval", 1800);
            return m_versionNotifyInterval;
        }
    }

    public void HandleVersionMsg(MessageVersion? version)
    {
        if (string.IsNullOrEmpty(version?.version))
        {
            Log.Warn("Invalid version info.");
            return;
        }
        // An optional field that was not sent becomes null, and HandleAppUpdate then skips that
        // limit.
        HandleAppUpdate(version.version, version.linkSpecified ? version.link : null, version.versionMinSpecified ? version.versionMin : null,
            version.versionMaxSpecified ? version.versionMax : null);
    }

    /// <summary>Compares this program with the versions that the server takes. Replies repeat them, so the same one counts once in a while only.</summary>
    public void HandleAppUpdate(string versionCurrent, string? link, string? versionMin, string? versionMax)
    {
        var now = Now;
        // With an interval of 1800, a version heard at second 100 is ignored until second 1900,
        // while a different one gets through at once. The time is set before the comparisons, so
        // outcomes that show the player nothing count too.
        if (versionCurrent == m_latestVersion && now < m_nextVersionNotifyTime) return;
        m_latestVersion = versionCurrent;
        m_nextVersionNotifyTime = now + VersionNotifyInterval;

        var local = GameCore.BundleVersion;
        // By the log texts, IsVersionMatch(a, b) holds when b is at least a; swapping the
        // arguments turns the lower limit into the upper one. A forced update takes precedence
        // over the check of versionMax.
        var isForced = !string.IsNullOrEmpty(versionMin) && !GameCore.IsVersionMatch(versionMin, local);
        if (isForced) Log.Warn($"LocalVersion({local}) < VersionMin({versionMin}), forced update required.");
        else if (!string.IsNullOrEmpty(versionMax) && !GameCore.IsVersionMatch(local, versionMax))
        {
            Log.Warn($"LocalVersion({local}) > VersionMax({versionMax}), login restricted.");
            RefuseNewerVersion();
            return;
        }
        else if (GameCore.IsVersionMatch(versionCurrent, local))
        {
            Log.Info($"LocalVersion({local}) >= LatestVersion({versionCurrent}), no need to update.");
            return;
        }
        GameCore.Instance?.StartVersionNotification(versionCurrent, local, isForced, link);
    }

    public void HandleVersionTooNewReconnect(bool isReconnectted) => GameCore.Restart();

    public void HandleAssetMsg(MessageAsset? asset)
    {
        if (!string.IsNullOrEmpty(asset?.info)) HandleAssetUpdate(asset.version, asset.info);
    }

    /// <summary>The next start takes the new bundles, unless the game plays with its own: then no realm may exchange them.</summary>
    /// <returns>Whether the player has been told, and restarts the game by his answer.</returns>
    public bool HandleAssetUpdate(string version, string info)
    {
        if (ResourceMgr.Instance is { UseBuiltinRes: true })
        {
            Log.Warn("The server announces new bundles, but this game uses those that came with it.");
            return false;
        }
        // Stored before the dialog opens, because confirming it restarts the game and the next
        // start needs them.
        ResourceMgr.SetHotUpdates(version, info);
        GameUI.MessageBoxTop(UIUtility.Format(UIUtility.GetLocal("ASSET_FORCEDUPDATE_DLG_MSG")), UIUtility.GetLocal("ASSET_FORCEDUPDATE_DLG_TITLE"),
            UIUtility.GetLocal("ASSET_FORCEDUPDATE_DLG_CONFIRM"), OnAssetForcedUpdateDialogConfirmed, false);
        return true;
    }

    public static void HandleOneSignalTagNty(MsgOneSignalTagNty? rsp)
    {
        if (rsp is null or { tags.Count: 0 }) return;
        // Deleting needs only the names. For sending, names must differ, since ToDictionary throws
        // on a repeated key.
        if (rsp.deleteTag) NotificationMgr.DeleteOneSignalTags([.. rsp.tags.Select(tag => tag.tagName)]);
        else NotificationMgr.SendOneSignalTags(rsp.tags.ToDictionary(tag => tag.tagName, tag => tag.tagValue));
    }

    void RefuseNewerVersion()
    {
        // Without a core there is nothing to block, and no dialog opens either.
        if (GameCore.Instance is not { } core) return;
        core.VersionCanContinue = false;
        GameUI.OpenDialog("Maintenance", new GameDialogServerMaintenance.Info { mode = GameDialogServerMaintenance.Mode.VersionTooNew, callback = HandleVersionTooNewReconnect });
    }

    static void OnAssetForcedUpdateDialogConfirmed() => GameCore.Restart();
}
