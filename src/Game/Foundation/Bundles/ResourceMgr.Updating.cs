/*
 * Compares the manifest on the servers with the built-in one and with the one stored after the
 * last complete run, then downloads the bundles that differ. Update leads: it probes for the CRC,
 * reads the manifest, has Download fetch the entries one by one, and reports the outcome by a
 * trigger on m_sm or by FireErrorLater. The helpers share the UpdatingContext, m_buildinAssets and
 * m_allAssets, so their order matters: the server must be chosen before a URL is built, and the
 * built-in list loaded before TakeManifest compares with it.
 */
namespace Quarnel;

public sealed partial class ResourceMgr
{
    readonly LinkedList<AssetManifestEntry> m_updatingEntries = [];
    string m_currentName = "";

    /// <summary>Brings one set of bundles in line with the servers.</summary>
    IEnumerator<Wait> Update(UpdatingContext context)
    {
        // TakeServerCrc overwrites this only when the server's text is a number, so a skipped run
        // leaves the built-in CRC here.
        context.currentManifestCRC = context.buildinManifestCRC;
        yield return Wait.For(Run(ProbeNetwork(GetCrcUrls(context), m_checkManifestTimeout, m_assetURLIndex, !context.continueOnError, m_checkManifestTryCount)));
        if (!TakeServerCrc(context, out var crc))
        {
            m_sm.Fire(Trigger.Skip);
            yield break;
        }
        m_sm.Fire(Trigger.DoneCheckingManifest);
        // Comes before the CRCs are compared, so that m_buildinAssets is filled even if the run
        // ends at SameManifest just below.
        LoadBuildinManifest(context);
        if (Numbers.UInt(context.buildinManifestCRC) is not { } buildinCrc)
        {
            Log.Error($"Buildin asset manifest CRC has invalid format: \"{context.buildinManifestCRC}\"");
            FireErrorLater();
            yield break;
        }
        // Compared as numbers. Equal CRCs are taken to mean that the servers hold what came with
        // the program, so no manifest is downloaded.
        if (buildinCrc == crc)
        {
            m_sm.Fire(Trigger.SameManifest);
            yield break;
        }

        // The CRC text of the last complete run decides whether there is anything to fetch. With
        // version 4 stored, a new CRC asks for version 5. Only Remember stores the 5, so a run
        // that missed a bundle asks for 5 again next time, while an unchanged CRC stays at 4.
        var isNew = Settings.Text(context.manifestCrcKey) != context.currentManifestCRC;
        var version = Settings.Int(context.manifestVersionKey) + (isNew ? 1 : 0);
        var url = ServerUrl(context.buildinManifestFile, context.currentManifestCRC);
        yield return Wait.For(Run(SmartDownload(null, url, version, crc, m_checkManifestTimeout, 0, !context.continueOnError, m_checkManifestTryCount, checkInternetReachability: true)));
        if (ReadManifest(context, url, out var text) is not { } manifest)
        {
            m_sm.Fire(Trigger.Skip);
            yield break;
        }
        // Done before isNew is looked at, because m_allAssets needs the server's entries even when
        // nothing has to be downloaded.
        var needed = TakeManifest(context, manifest);
        if (!isNew)
        {
            m_sm.Fire(Trigger.SameManifest);
            yield break;
        }
        m_sm.Fire(Trigger.DifferentManifest);

        var download = new DownloadResult();
        yield return Wait.For(Run(Download(context, ChangedSinceLastTime(context, needed), download)));
        if (download.IsGivenUp) yield break;
        // After a failed bundle the old content stays stored, so the next run compares with that
        // again instead of taking the missing bundle for present.
        if (download.IsComplete) Remember(context, text, version);
        m_sm.Fire(Trigger.DoneUpdating);
    }

    /// <summary>
    /// An iterator can have no out parameters, so Download answers through this object. IsGivenUp
    /// comes only together with a false IsComplete; IsComplete alone is false when errors were
    /// passed over.
    /// </summary>
    sealed class DownloadResult { public bool IsComplete = true, IsGivenUp; }

    /// <summary>Downloads one bundle after the other; what somebody waits for moves to the front meanwhile.</summary>
    IEnumerator<Wait> Download(UpdatingContext context, AssetManifestEntry[] entries, DownloadResult result)
    {
        m_meter.Begin(entries);
        // All entries are marked before the first download starts, so isUpdating is also true for
        // those whose turn is far off.
        foreach (var entry in entries)
        {
            if (m_allAssets.TryGetValue(entry.asset, out var listed)) listed.isUpdating = true;
            m_updatingEntries.AddLast(entry);
        }
        S.OnProgressChanged?.Invoke(null);

        // The front is read anew on each turn, and an entry leaves the list before its download
        // begins. A reordering during the wait thus touches only those still queued.
        while (m_updatingEntries.First is { Value: var entry })
        {
            m_updatingEntries.RemoveFirst();
            m_meter.BeginNext(entry);
            m_currentName = entry.asset;
            var url = ServerUrl(entry.asset + ENDING, context.currentManifestCRC);
            yield return Wait.For(Run(SmartDownload(entry.asset, url, entry.version, entry.crc, 0, m_downloadABZeroSpeedTimeout, !context.continueOnError,
                m_downloadABTryCount, m_downloadABCheckInternetReachability)));
            // Only success counts here, so the request is disposed at once; a bundle that is
            // needed right away is loaded below.
            if (RetrieveDownloadResult(url) is { } request) request.Dispose();
            else
            {
                result.IsComplete = false;
                ReportDownloadError(entry, url);
                if (!context.continueOnError)
                {
                    result.IsGivenUp = true;
                    break;
                }
            }
            // With continueOnError a failed bundle gets here too, so it does not stay marked as
            // updating.
            if (m_allAssets.TryGetValue(entry.asset, out var done)) done.isUpdating = false;
            if (IsAutoLoad(entry.asset)) yield return Wait.For(Run(LoadAssetBundle(entry.asset, "UpdatingAutoLoad", 0, checkUpdating: false)));
            FinishDownload(entry);
        }
        m_updatingEntries.Clear();
        m_currentName = "";
        // Fired once the queue is empty; Update then ends without DoneUpdating.
        if (result.IsGivenUp) FireErrorLater();
    }

    bool TakeServerCrc(UpdatingContext context, out uint crc)
    {
        crc = 0;
        if (m_probeUrlIndex == NO_SERVER)
        {
            Log.Warn("Asset manifest CRC download (ProbeNetwork) error.");
            return false;
        }
        // ServerUrl takes its base address from this index, so the manifest and the bundles come
        // from the server that answered the probe.
        m_assetURLIndex = m_probeUrlIndex;
        if (Numbers.UInt(m_probeUrlContent) is not { } number)
        {
            Log.Error($"Asset manifest CRC has invalid format: \"{m_probeUrlContent}\"");
            return false;
        }
        crc = number;
        // Kept as text, because it serves as the folder in the URLs and is compared with the
        // stored text.
        context.currentManifestCRC = m_probeUrlContent;
        return true;
    }

    /// <summary>
    /// Null after a failed download, a file that is no bundle, a missing asset or a bad format. The
    /// text is handed out beside the entries because Remember stores it as it came.
    /// </summary>
    AssetManifestEntry[]? ReadManifest(UpdatingContext context, string url, out string text)
    {
        text = "";
        if (RetrieveDownloadResult(url) is not { } request)
        {
            Log.Warn($"Asset manifest download error: \"{m_downloadError}\" URL[ {url} ]");
            return null;
        }
        if (request.Bundle is not { } bundle)
        {
            Log.Error("Asset manifest can not be loaded as AssetBundle.");
            return null;
        }
        var file = bundle.Load<TextAsset>(context.manifestAssetName);
        bundle.Close();
        if (file is null)
        {
            Log.Error("Asset manifest can not be found in AssetBundle.");
            return null;
        }
        text = file.Text;
        var manifest = AssetManifestEntry.LoadString(text);
        if (manifest is null) Log.Error($"Asset manifest has invalid format: {text}");
        return manifest;
    }

    /// <summary>Takes the server's list over; answers what differs from the bundles that came with the program.</summary>
    List<AssetManifestEntry> TakeManifest(UpdatingContext context, AssetManifestEntry[] manifest)
    {
        var needed = new List<AssetManifestEntry>();
        if (context.clearAllAssets) m_allAssets.Clear();
        foreach (var entry in manifest)
        {
            m_allAssets[entry.asset] = entry;
            // An entry equal to the built-in one stays there and needs no download; any other
            // loses its built-in entry, which is out of date. With A the same, B changed and C
            // new, needed holds B and C.
            if (m_buildinAssets.TryGetValue(entry.asset, out var buildin) && buildin.IsSameAs(entry)) continue;
            m_buildinAssets.Remove(entry.asset);
            needed.Add(entry);
        }
        return needed;
    }

    static AssetManifestEntry[] ChangedSinceLastTime(UpdatingContext context, List<AssetManifestEntry> needed)
    {
        var stored = Settings.Text(context.manifestContentKey);
        var old = AssetManifestEntry.LoadString(stored);
        if (old is null) Log.Warn($"Old asset manifest has invalid format: {stored}");
        return CompareManifest(old, [.. needed])!;
    }

    /// <summary>
    /// The three values belong together: Update reads the CRC and the version, ChangedSinceLastTime
    /// the content.
    /// </summary>
    static void Remember(UpdatingContext context, string manifest, int version)
    {
        Settings.Set(context.manifestContentKey, manifest);
        Settings.Set(context.manifestVersionKey, version);
        Settings.Set(context.manifestCrcKey, context.currentManifestCRC);
    }

    /// <summary>
    /// Without a built-in manifest m_buildinAssets stays as it was, and TakeManifest counts
    /// whatever is not in it as needed.
    /// </summary>
    void LoadBuildinManifest(UpdatingContext context)
    {
        if (BuiltIn.Load<TextAsset>(context.buildinManifestName) is not { } file) return;
        if (AssetManifestEntry.LoadString(file.Text) is not { } entries)
        {
            ReportError($"Buildin asset manifest has invalid format: {file.Text}");
            FireErrorLater();
            return;
        }
        foreach (var entry in entries) m_buildinAssets[entry.asset] = entry;
    }

    /// <summary>
    /// FinishedCount leaves out the bundle at hand, hence the 1: with 4 of 20 finished it writes
    /// 5/20.
    /// </summary>
    void ReportDownloadError(AssetManifestEntry entry, string url) =>
        ReportError($"{m_meter.FinishedCount + 1}/{m_meter.Count} {entry} download error: \"{m_downloadError}\" URL:\"{url}\"");

    string ServerUrl(string file, string folder) => GetFullURL(m_assetBaseURLs[m_assetURLIndex], file, folder);
}
