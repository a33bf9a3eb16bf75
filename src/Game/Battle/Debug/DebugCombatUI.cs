namespace Quarnel;

/// <summary>In a scene that a developer opens by itself, it can have the stream file played instead of a battle.</summary>
public sealed class DebugCombatUI : Component
{
    public bool m_replay;

    protected override void OnFirstFrame()
    {
        if (m_replay) CombatMgr.Instance.DebugReplayMode = true;
    }
}
