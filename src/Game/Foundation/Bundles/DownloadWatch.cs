namespace Quarnel;

/// <summary>Finds out when one try of a download should end: it takes too long, or nothing arrives any more.</summary>
sealed class DownloadWatch(float timeout, float zeroSpeedTimeout, bool checkInternetReachability)
{
    readonly float m_start = QUtility.realtimeSinceStartup;
    float? m_stalledSince;

    /// <summary>The reason to end it, or an empty text.</summary>
    public string FindFault(int speed)
    {
        var now = QUtility.realtimeSinceStartup;
        if (checkInternetReachability && !Device.IsReachable) return "Internet not reachable.";
        if (timeout > 0 && now - m_start >= timeout) return "Manual timeout.";
        if (zeroSpeedTimeout > 0 && now - m_stalledSince >= zeroSpeedTimeout) return "Can't download.";
        if (speed > 0) m_stalledSince = null;
        else m_stalledSince ??= now;
        return "";
    }
}
