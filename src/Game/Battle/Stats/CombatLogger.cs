using System.Text;

namespace Quarnel;

/// <summary>Collects a developer's lines about a battle. Hits are not kept here: the battle's stream has them all.</summary>
public static class CombatLogger
{
    sealed class Shared { public readonly StringBuilder m_builder = new(); }

    static Shared S => World.State<Shared>();

    public static void AddLogMsg(string msg) => S.m_builder.AppendLine(msg);

    public static void DumpToLog()
    {
        Log.Info(S.m_builder.ToString());
        S.m_builder.Clear();
    }

    public static void Reset() => S.m_builder.Clear();
}
