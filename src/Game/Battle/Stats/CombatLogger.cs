/*
 * Gathers messages in two buffers that are fetched from World.State on each use. AddLogMsg writes
 * to both and AddFileMsg to the second alone. LogTransaction has an empty body, so a record passed
 * to it leaves no trace.
 */
using System.Text;

namespace Quarnel;

/// <summary>Collects a developer's lines about a battle. Hits are not kept here: the battle's stream has them all.</summary>
public static class CombatLogger
{
    sealed class Shared { public readonly StringBuilder m_builder = new(), m_fileBuilder = new(); }

    static Shared S => World.State<Shared>();

    public static void LogTransaction(in CombatTransaction transaction) { }

    public static void PrintData() { }

    public static void DumpToFile() { }

    /// <summary>
    /// Counts armies, not hits: three hits on one target count once.
    /// </summary>
    public static int GetNumTargets(List<CombatTransaction> list) => list.DistinctBy(hit => hit.m_target).Count();

    public static int GetNumAttackers(List<CombatTransaction> list) => list.DistinctBy(hit => hit.m_attacker).Count();

    public static void AddLogMsg(string msg)
    {
        S.m_builder.AppendLine(msg);
        AddFileMsg(msg);
    }

    public static void AddFileMsg(string msg) => S.m_fileBuilder.AppendLine(msg);

    public static void DumpToLog()
    {
        Log.Info(S.m_builder.ToString());
        // Emptied so that the next dump does not repeat these lines. The file buffer keeps its
        // copy.
        S.m_builder.Clear();
    }
}
