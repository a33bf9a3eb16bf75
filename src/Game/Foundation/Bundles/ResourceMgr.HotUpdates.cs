/*
 * Keeps the server's announcement of changed bundles in Settings and applies it on a later start.
 * SetHotUpdates writes it; HotUpdate compares it with the present entries through
 * OutdatedByAnnouncement, puts the new entries in place and downloads them unless they are marked
 * ready. The announcement, its version, the ready mark and the number of attempts live in
 * Settings, so they outlast the program. DoneHotUpdating is fired at the end, except after a
 * failed download, which goes to FireErrorLater instead.
 */
namespace Quarnel;

public sealed partial class ResourceMgr
{
    const string HOT_UPDATES = "HotUpdates", HOT_VERSION = "HotUpdatesVersion", HOT_READY = "HotUpdatesReady", HOT_RETRY = "HotUpdatesRetry";

    /// <summary>Keeps what the game server announced; the next start downloads it.</summary>
    public static void SetHotUpdates(string version, string hotUpdates)
    {
        // Both marks belong to the previous announcement. An old ready mark would make HotUpdate
        // skip the new download.
        Settings.Delete(HOT_READY);
        Settings.Delete(HOT_RETRY);
        if (version == "") Settings.Delete(HOT_VERSION);
        else Settings.Set(HOT_VERSION, version);
        Settings.Set(HOT_UPDATES, hotUpdates);
        Log.Info($"Asset HotUpdates({version}): {hotUpdates}");
    }

    IEnumerator<Wait> HotUpdate()
    {
        var entries = OutdatedByAnnouncement();
        // When given up, the new entries are not put in place, so the present bundles stay in use.
        if (entries.Count > 0 && IsHotUpdateGivenUp)
        {
            Log.Info("HotUpdate reach retry max, skip.");
            DeleteHotUpdates();
        }
        else if (entries.Count > 0)
        {
            foreach (var entry in entries)
            {
                // Done even when the files are ready, because m_allAssets must name the new
                // versions on this start too. The name leaves m_buildinAssets, as the announced
                // bundle differs from the present one.
                m_allAssets[entry.asset] = entry;
                m_buildinAssets.Remove(entry.asset);
            }
            if (Settings.Int(HOT_READY) >= 1) Log.Info("HotUpdate ready, no need to download.");
            else
            {
                // A coroutine can't return a value, so the outcome comes back in this object; only
                // a failure sets IsComplete to false.
                var result = new DownloadResult();
                yield return Wait.For(Run(DownloadHotUpdates(entries, result)));
                if (!result.IsComplete) yield break;
            }
        }
        m_sm.Fire(Trigger.DoneHotUpdating);
    }

    IEnumerator<Wait> DownloadHotUpdates(List<AssetManifestEntry> entries, DownloadResult result)
    {
        // Counted before the download, so a start that is broken off counts too. With the default
        // limit of 3, three starts without success bring it to 3 and the fourth gives up.
        Settings.Set(HOT_RETRY, Settings.Int(HOT_RETRY) + 1);
        m_meter.Begin(entries);
        foreach (var entry in entries)
        {
            m_meter.BeginNext(entry);
            m_currentName = entry.asset;
            // The timeout of 0 switches off the limit on total time, so a slow download may go on;
            // the limit on standing still applies. The url was filled in by
            // OutdatedByAnnouncement.
            yield return Wait.For(Run(SmartDownload(entry.asset, entry.url!, entry.version, entry.crc, 0, m_downloadABZeroSpeedTimeout, promptRetry: true,
                m_downloadABTryCount, m_downloadABCheckInternetReachability)));
            if (RetrieveDownloadResult(entry.url!) is not { } request)
            {
                result.IsComplete = false;
                ReportDownloadError(entry, entry.url!);
                FireErrorLater();
                yield break;
            }
            // The content isn't used here, so the request is let go at once.
            request.Dispose();
            FinishDownload(entry);
        }
        // Reached only when every bundle has arrived. After a failure the mark is missing, and the
        // next start goes through the list again.
        Settings.Set(HOT_READY, 1);
        Log.Info("HotUpdate done, mark as ready.");
    }

    /// <summary>The announced bundles that differ from the present ones, with the addresses to fetch them from.</summary>
    List<AssetManifestEntry> OutdatedByAnnouncement()
    {
        var announced = Settings.Text(HOT_UPDATES);
        // Without base addresses nothing can be fetched, but the announcement is kept for a later
        // start.
        if (announced == "" || m_assetBaseURLs.Length == 0) return [];
        if (UseBuiltinRes)
        {
            DeleteHotUpdates();     // another realm's, or an older program's
            return [];
        }
        // An announcement that can't be read counts as empty and is deleted below.
        var lines = AssetManifestEntry.LoadString(announced) ?? [];
        // A bundle is outdated if it is unknown, has a version below 1, or differs in crc or
        // version. The test is for equality: with version 4 present, an announced 3 is fetched as
        // well as a 5.
        var outdated = lines.Where(line => GetAssetEntry(line.asset) is not { version: >= 1 } present || !present.IsSameAs(line)).ToList();
        foreach (var line in outdated) line.url = ServerUrl(line.asset + ENDING, Settings.Text(HOT_VERSION));
        if (outdated.Count > 0) return outdated;
        Log.Info(lines.Length == 0 ? "HotUpdate empty update info." : "HotUpdate no asset to update.");
        // Nothing differs, so the announcement has served its purpose and need not be compared at
        // each start.
        DeleteHotUpdates();
        return outdated;
    }

    /// <summary>Too many starts have tried in vain: the bundles stay as they are.</summary>
    static bool IsHotUpdateGivenUp => Settings.Int(HOT_READY) < 1 && Settings.Int(HOT_RETRY) >= GameCore.Configuration.GetInt("HotUpdateRetryMax", 3);

    static void DeleteHotUpdates()
    {
        // All four go together; a retry count left alone would shorten the attempts of a later
        // announcement.
        foreach (var key in (ReadOnlySpan<string>)[HOT_READY, HOT_VERSION, HOT_UPDATES, HOT_RETRY]) Settings.Delete(key);
        Log.Info("HotUpdate info deleted.");
    }
}
