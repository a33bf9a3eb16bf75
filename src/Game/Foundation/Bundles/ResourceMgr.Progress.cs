/*
 * Turns the present state and the work done into numbers and localized text for display. While
 * bundles are initialized or preloaded, progress comes from m_progress, a share of bundle names;
 * otherwise, short of the done states, it comes from m_meter, which measures downloads.
 * FinishDownload moves the meter on and tells listeners.
 */
namespace Quarnel;

public sealed partial class ResourceMgr
{
    /// <summary>
    /// OnEntryAddUpdate begins it anew, so the additional download does not add to the figures of
    /// the first.
    /// </summary>
    readonly DownloadMeter m_meter = new();

    public int TotalDownload => m_meter.Count;
    public int DownloadedCount => m_meter.FinishedCount;

    /// <summary>Of what the present state is about, 0 to 1.</summary>
    public float Progress => CurrentState switch
    {
        State.AllDone or State.AddDone => 1,
        State.Initializing or State.Initialized or State.Preloading => m_progress,
        _ => DownloadProgress,
    };

    public float DownloadProgress => m_meter.Progress;

    public bool TaskHasProgress => true;
    public float TaskProgress => Progress;
    public string TaskDownLoadSpeed => QUtility.GetFriendlyBytes(m_meter.BytesPerSecond);

    /// <summary>
    /// The first arm compares by position in State and covers Init to LoadingManifest, so
    /// reordering that enum changes the text.
    /// </summary>
    public string TaskDescription => CurrentState switch
    {
        <= State.LoadingManifest => UIUtility.GetLocal("RESOURCE/STATE_CHECKING_FOR_UPDATE"),
        State.DownloadingAssets or State.DownloadingHotUpdates => DescribeDownload("RESOURCE/STATE_DOWNLOADING_ASSETS"),
        State.AddUpdating => DescribeDownload("RESOURCE/STATE_DOWNLOADING_ADD_ASSETS"),
        State.Initializing => DescribeLoad("RESOURCE/STATE_INITIALIZING"),
        State.Preloading or State.AddPreloading => DescribeLoad("RESOURCE/STATE_PRELOADING"),
        State.Error => UIUtility.Format(UIUtility.GetLocal("RESOURCE/STATE_ERROR"), m_error),
        State.AllDone or State.AddDone => UIUtility.GetLocal("RESOURCE/STATE_ALL_DONE"),
        State.Fini => UIUtility.GetLocal("RESOURCE/STATE_FINISHED"),
        _ => UIUtility.GetLocal("RESOURCE/STATE_DEFAULT"),
    };

    string DescribeDownload(string term) => UIUtility.Format(UIUtility.GetLocal(term),
        QUtility.GetFriendlyBytes((int)m_meter.LoadedBytes, 0), QUtility.GetFriendlyBytes((int)m_meter.TotalBytes, 0), TaskDownLoadSpeed);

    string DescribeLoad(string term) => UIUtility.Format(UIUtility.GetLocal(term), Progress * 100, m_currentName);

    void FinishDownload(AssetManifestEntry entry)
    {
        // Comes before the event, so listeners that read the meter's figures see this entry
        // counted.
        m_meter.FinishNext(entry);
        S.OnProgressChanged?.Invoke(entry.asset);
    }
}
