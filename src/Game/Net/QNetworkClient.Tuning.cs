namespace Quarnel;

public sealed partial class QNetworkClient
{
#if DEBUG
    const bool IS_DEBUG_BUILD = true;
#else
    const bool IS_DEBUG_BUILD = false;
#endif

    sealed class Shared
    {
        public QNetworkClient? s_instance;
        public bool s_traceServiceEnabled, s_acceptRedirect;
        /// <summary>Seconds for one attempt; 0 lets it take its time.</summary>
        public float s_manualTimeout = 15;
        public int s_maxRetryCount = 15;
        /// <summary>Seconds of retrying after which one last attempt is made.</summary>
        public float s_maxRetryTimeout = 20;
        /// <summary>Who fails sooner than this after the last decision waits before trying again.</summary>
        public float s_minRetryWindow = 3;
        public float s_retryWindowWait = 2;
        public bool s_errorRetryPrompt;
        public int s_invalidIndexRetryMax = 5;
        public float s_networkRequestInterval = 0.1f;
        public bool s_compression = true, s_decompression = true;
        /// <summary>Longer batches are packed.</summary>
        public int s_compressionThreshold = 1024;
    }

    /// <summary>Whoever hears every question watches the program, not one game.</summary>
    sealed class Watchers : IOutlivesRestart { public Action<MessageId>? Asking; }

    static Shared S => World.State<Shared>();

    public static void Init(bool traceServiceEnabled, bool acceptRedirect, float manualTimeout, int maxRetryCount, float maxRetryTimeout, float minRetryWindow,
        float retryWindowWait, bool errorRetryPrompt, int invalidIndexRetryMax, float networkRequestInterval, bool compression, bool decompression,
        int compressionThreshold)
    {
        var s = S;
        s.s_traceServiceEnabled = traceServiceEnabled;
        s.s_acceptRedirect = acceptRedirect;
        s.s_manualTimeout = manualTimeout;
        s.s_maxRetryCount = maxRetryCount;
        s.s_maxRetryTimeout = maxRetryTimeout;
        s.s_minRetryWindow = minRetryWindow;
        s.s_retryWindowWait = retryWindowWait;
        s.s_errorRetryPrompt = errorRetryPrompt;
        s.s_invalidIndexRetryMax = invalidIndexRetryMax;
        s.s_networkRequestInterval = networkRequestInterval;
        s.s_compression = compression;
        s.s_decompression = decompression;
        s.s_compressionThreshold = compressionThreshold;
    }
}
