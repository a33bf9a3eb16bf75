namespace Quarnel;

public sealed partial class ResourceMgr
{
    const float SPEED_INTERVAL = 2;

    int m_totalDownload, m_downloadedCount;
    long m_totalDownloadSize, m_downloadedSize, m_downloadingSize;
    float m_recordDownloadSize, m_downloadingTimeRecent;
    int m_countedBytes, m_downloadingSizeRecent, m_downloadingSpeedRecent;
    BundleCall? m_downloadingWWW;

    public int TotalDownload => m_totalDownload;
    public int DownloadedCount => m_downloadedCount;

    /// <summary>Of what the present state is about, 0 to 1.</summary>
    public float Progress => CurrentState switch
    {
        State.AllDone or State.AddDone => 1,
        State.Initializing or State.Initialized or State.Preloading => m_progress,
        _ => DownloadProgress,
    };

    /// <summary>The downloaded share of all bytes in the list; it never goes back within a bundle.</summary>
    public float DownloadProgress
    {
        get
        {
            if (m_totalDownloadSize <= 0) return 0;
            if (m_downloadingWWW is { Error: "" } request) m_recordDownloadSize = Math.Max(m_recordDownloadSize, request.Progress * m_downloadingSize);
            return (m_downloadedSize + m_recordDownloadSize) / m_totalDownloadSize;
        }
    }

    public bool TaskHasProgress => true;
    public float TaskProgress => Progress;
    public string TaskDownLoadSpeed => QUtility.GetFriendlyBytes(m_downloadingSpeedRecent);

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
        QUtility.GetFriendlyBytes((int)(m_downloadedSize + (long)m_recordDownloadSize), 0), QUtility.GetFriendlyBytes((int)m_totalDownloadSize, 0), TaskDownLoadSpeed);

    string DescribeLoad(string term) => UIUtility.Format(UIUtility.GetLocal(term), Progress * 100, m_currentName);

    void BeginDownloads(IReadOnlyCollection<AssetManifestEntry> entries)
    {
        m_totalDownload = entries.Count;
        m_totalDownloadSize = entries.Sum(entry => entry.size);
        m_downloadedCount = 0;
        m_downloadedSize = 0;
        (m_recordDownloadSize, m_downloadingTimeRecent) = (0, 0);
        (m_downloadingSizeRecent, m_downloadingSpeedRecent) = (0, 0);
    }

    void FinishDownload(AssetManifestEntry entry)
    {
        m_downloadedCount++;
        m_downloadedSize += entry.size;
        m_recordDownloadSize = 0;
        S.OnProgressChanged?.Invoke(entry.asset);
    }

    void CountBytes(BundleCall request)
    {
        var bytes = (int)MathF.Round(request.Progress * m_downloadingSize);
        CalcDownloadingSpeed(bytes - m_countedBytes);
        m_countedBytes = bytes;
    }

    void CalcDownloadingSpeed(int bytesDelta)
    {
        var now = QUtility.realtimeSinceStartup;
        if (m_downloadingTimeRecent == 0)
        {
            m_downloadingSpeedRecent = 0;
            m_downloadingSizeRecent = 0;
            m_downloadingTimeRecent = now;
            return;
        }
        m_downloadingSizeRecent += Math.Max(bytesDelta, 0);
        var seconds = now - m_downloadingTimeRecent;
        if (seconds < SPEED_INTERVAL) return;
        m_downloadingSpeedRecent = (int)MathF.Round(m_downloadingSizeRecent / seconds);
        (m_downloadingSizeRecent, m_downloadingTimeRecent) = (0, now);
    }
}
