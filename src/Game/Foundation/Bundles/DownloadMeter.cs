/*
 * Adds up the bytes of a download list and works out progress and speed. Begin starts a list. Each
 * bundle then goes through BeginNext, one or more tries of BeginTry, Measure in every frame and
 * EndTry, and finally FinishNext once it has arrived. Finished bundles count with their listed
 * size, the present one with the most bytes any of its tries has reached.
 */
namespace Quarnel;

/// <summary>How far a list of downloads has come, and how fast it goes.</summary>
sealed class DownloadMeter
{
    /// <summary>
    /// Seconds over which arriving bytes are gathered before the speed is set anew.
    /// </summary>
    const float SPEED_INTERVAL = 2;

    BundleCall? m_request;
    long m_size;
    float m_mostBytes, m_recentSince;
    int m_countedBytes, m_recentBytes;

    public int Count { get; private set; }
    public int FinishedCount { get; private set; }
    public long TotalBytes { get; private set; }
    public long FinishedBytes { get; private set; }
    public int BytesPerSecond { get; private set; }

    /// <summary>With what has come of the present bundle.</summary>
    public long LoadedBytes => FinishedBytes + (long)m_mostBytes;

    /// <summary>Of all bytes in the list; it never goes back within a bundle.</summary>
    public float Progress => TotalBytes <= 0 ? 0 : (FinishedBytes + m_mostBytes) / TotalBytes;

    public void Begin(IReadOnlyCollection<AssetManifestEntry> entries)
    {
        Count = entries.Count;
        TotalBytes = entries.Sum(static entry => entry.size);
        FinishedCount = 0;
        FinishedBytes = 0;
        BytesPerSecond = 0;
        m_mostBytes = 0;
        m_recentSince = 0;
        m_recentBytes = 0;
    }

    public void BeginNext(AssetManifestEntry entry) => m_size = entry.size;

    public void FinishNext(AssetManifestEntry entry)
    {
        FinishedCount++;
        FinishedBytes += entry.size;
        // The bundle's full size is in FinishedBytes now; keeping these bytes would count it
        // twice.
        m_mostBytes = 0;
    }

    public void BeginTry(BundleCall request)
    {
        // A new try starts from nothing, so its bytes are counted from 0. m_mostBytes stays, which
        // keeps Progress from falling back.
        m_countedBytes = 0;
        m_request = request;
    }

    public void EndTry()
    {
        // Takes in what arrived since the last frame, which must happen while m_request is still
        // set.
        Measure();
        m_request = null;
    }

    /// <summary>In each frame of a try.</summary>
    public void Measure()
    {
        if (m_request is null) return;
        // The request gives only a fraction: 0.25 of a bundle of 4000 bytes makes 1000.
        var loaded = m_request.Progress * m_size;
        // A failed request's progress is not taken over into the best value.
        if (m_request.Error == "") m_mostBytes = Math.Max(m_mostBytes, loaded);
        var bytes = (int)MathF.Round(loaded);
        // If the progress drops, the difference is negative and counts as no bytes.
        AddToSpeed(Math.Max(bytes - m_countedBytes, 0));
        m_countedBytes = bytes;
    }

    void AddToSpeed(int bytes)
    {
        var now = QUtility.realtimeSinceStartup;
        // Zero means that no interval is running. The first call only starts the clock, and its
        // bytes are not counted.
        if (m_recentSince == 0)
        {
            BytesPerSecond = 0;
            m_recentBytes = 0;
            m_recentSince = now;
            return;
        }
        m_recentBytes += bytes;
        var seconds = now - m_recentSince;
        // Until the interval is full, BytesPerSecond keeps its last value. 3000 bytes in 2.5
        // seconds then give 1200.
        if (seconds < SPEED_INTERVAL) return;
        BytesPerSecond = (int)MathF.Round(m_recentBytes / seconds);
        m_recentBytes = 0;
        m_recentSince = now;
    }
}
