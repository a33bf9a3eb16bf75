namespace Quarnel;

/// <summary>Where the game reports what happens in it. Only events with a map of values reach the providers.</summary>
public static partial class QBi
{
    /// <summary>Translates the events that it knows for one outside service.</summary>
    public interface ServiceProvider
    {
        /// <param name="puid">Whose account is logged in.</param>
        void SetInfo(string puid);
        void TrackEvent(string eventName, Dictionary<string, string> eventValues);
        void TutorialComplete();
    }

    sealed record EventEntry(string eventName, string properties);

    sealed class Shared
    {
        public bool s_init, s_enabled;
        public UserInfo? UserInfo;
        public readonly List<EventEntry> s_queuedEvents = [];
        public readonly List<ServiceProvider> s_providers = [];
        public BIEventHelper s_biEvent = [];
    }

    static Shared S => World.State<Shared>();

    /// <summary>The first writing lets go what has waited for it.</summary>
    public static bool Enabled
    {
        get => S.s_enabled;
        set
        {
            var s = S;
            s.s_enabled = value;
            if (s.s_init) return;
            s.s_init = true;
            foreach (var entry in s.s_queuedEvents) TraceEvent(entry.eventName, entry.properties);
            Log.Info($"BiTraceEvent flushed {s.s_queuedEvents.Count} queued events.");
            s.s_queuedEvents.Clear();
        }
    }

    public static void Register(ServiceProvider provider) => S.s_providers.Add(provider);

    public static void SetInfo(string puid)
    {
        foreach (var provider in S.s_providers) provider.SetInfo(puid);
    }

    public static void TutorialComplete()
    {
        foreach (var provider in S.s_providers) provider.TutorialComplete();
    }

    /// <summary>Goes out whether or not analytics are on.</summary>
    public static void TraceEvent(string eventName, Dictionary<string, string> eventValues)
    {
        foreach (var provider in S.s_providers) Guard.Call(() => provider.TrackEvent(eventName, eventValues));
    }

    /// <summary>No service takes events in this form; they only wait for the start like all others.</summary>
    public static void TraceEvent(string eventName, string properties)
    {
        if (!S.s_init) S.s_queuedEvents.Add(new(eventName, properties));
    }

    /// <summary>No service takes events in this form.</summary>
    public static void TraceEvent(string eventName, BIEventHelper biEvent) { }

    /// <summary>Tells which reminder has brought the player back.</summary>
    public static void TraceEventStartWith(string? trigger)
    {
        var s = S;
        s.s_biEvent.Clear();
        s.s_biEvent.AddValue("d_c1", "trigger", trigger);
        TraceEvent("start_with", s.s_biEvent);
    }

    /// <summary>An event that says how far the player has come; empty while analytics are off.</summary>
    public static BIEventHelper CreatBIEvent()
    {
        var made = new BIEventHelper();
        if (!S.s_enabled) return made;
        var player = PlayerMgr.GetLocalPlayer();
        if (player is null) Log.Info("player not init...");
        made.Add("level", player?.level ?? 1);
        if (player?.abTestId is { Length: > 0 } group) made.AddValue("d_c5", "abgroup", group);
        return made;
    }
}
