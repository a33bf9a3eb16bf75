/*
 * Keeps one running phase per category and logs its length when another label replaces it or Flush
 * ends the category. With "load" recorded at 10 and "fight" at 12.5, the second call logs 2.5 for
 * "load".
 */
namespace Quarnel;

/// <summary>Logs how long each labelled phase of a category lasted. For a developer who looks for lost time.</summary>
public sealed class CombatEventRecorder : Component
{
    public readonly record struct LogInfo(string m_category, string m_label, float m_time);

    sealed class Shared { public CombatEventRecorder? s_instance; }

    readonly Dictionary<string, LogInfo> m_logMap = [];

    static Shared S => World.State<Shared>();

    public static CombatEventRecorder Instance =>
        S.s_instance.OrNone() ?? (S.s_instance = new Node(nameof(CombatEventRecorder)).Add<CombatEventRecorder>());

    public void Record(string category, string inLabel)
    {
        if (m_logMap.TryGetValue(category, out var running))
        {
            // Repeating the label keeps the first start time, so Record may be called each frame.
            if (running.m_label == inLabel) return;
            LogEvent(running);
        }
        m_logMap[category] = new(category, inLabel, Clock.SinceLevel);
    }

    public void Flush(string category, string label)
    {
        if (!m_logMap.Remove(category, out var running)) return;
        LogEvent(running);
        Log.Info($"[{category}] {label}");
    }

    static void LogEvent(LogInfo info)
    {
        // An empty label times a gap that is not logged.
        if (info.m_label != "") Log.Info($"[{info.m_category}] {info.m_label}:   {Clock.SinceLevel - info.m_time}Sec");
    }
}
