/*
 * Runs a state machine that moves Clock.Scale between a base speed and a faster one. From Idle a
 * request either ramps up through Speedup into Fast, or goes straight to BattleFast, which writes
 * the speed anew each unpaused frame. A finish request leads through Slow, which ramps back to the
 * base and ends in Idle. TvSync stands apart and holds its own scale until it is left. OnCreated
 * must have built the machine before a request comes.
 */
namespace Quarnel;

/// <summary>How fast the game's time runs in a battle: hurried for a presentation, doubled by the player, or catching up with a broadcast.</summary>
public sealed class CombatTimescale : Component
{
    const string k_idleState = "Idle", k_speedupState = "Speedup", k_fastState = "Fast", k_slowState = "Slow",
        k_battleFastState = "BattleFast", k_tvSyncState = "TvSync";
    const float TRANSITION_TIME = 0.3f, TV_SYNC_SCALE = 10;

    SimpleStateMachine m_sm = null!;
    float m_baseScale = 1, m_speedupScale = 2, m_speedupElapsed, m_slowStartScale = 1;

    public void RequestSpeedup(float speedupScale, bool use2XInBattle)
    {
        // A presentation's hurry ends by itself, so the player's wish has to take it over.
        var takesOver = use2XInBattle && m_sm.IsState(k_fastState);
        // A request that would not raise the speed is dropped, except when the player takes over
        // Fast: there the clock may already run at 2 and he asks for 2, yet the state must change
        // or the hurry's finish would slow him down.
        if (GameCore.IsPaused() || Clock.Scale >= speedupScale && !takesOver) return;
        switch (m_sm.State)
        {
            case k_idleState:
                // The base is read in Idle alone, so that the later ramp down returns to the speed
                // from before the hurry.
                m_baseScale = GameCore.BaseTimescale;
                m_speedupScale = speedupScale;
                m_sm.Transition(use2XInBattle ? k_battleFastState : k_speedupState);
                break;
            case k_slowState:
                m_speedupScale = speedupScale;
                Clock.Scale = speedupScale;
                m_sm.Transition(use2XInBattle ? k_battleFastState : k_fastState);
                break;
            case k_speedupState or k_fastState when use2XInBattle:
                m_speedupScale = speedupScale;
                m_sm.Transition(k_battleFastState);
                break;
        }
    }

    public void RequestSpeedupFinish(bool finish2XInBattle)
    {
        var isHurried = m_sm.State is k_speedupState or k_fastState;
        if (isHurried || finish2XInBattle && m_sm.IsState(k_battleFastState)) m_sm.Transition(k_slowState);
    }

    public void TvSyncOn() => m_sm.Transition(k_tvSyncState);

    public void TvSyncOff() => m_sm.Transition(k_idleState);

    public void Reset()
    {
        if (m_sm.IsState(k_idleState)) return;
        GameCore.SetRunningTimescale(m_baseScale);
        m_sm.Transition(k_idleState);
    }

    protected override void OnCreated()
    {
        m_sm = SimpleStateMachine.CreateSSM(Node, "CombatTimescale");
        m_sm.AddState(new(k_idleState));
        m_sm.AddState(new(k_speedupState, _ => m_speedupElapsed = 0, () => Ramp(m_baseScale, m_speedupScale, k_fastState)));
        m_sm.AddState(new(k_fastState));
        m_sm.AddState(new(k_slowState, OnEntrySlow, () => Ramp(m_slowStartScale, m_baseScale, k_idleState)));
        m_sm.AddState(new(k_battleFastState, update: HoldSpeed));
        m_sm.AddState(new(k_tvSyncState, _ => CatchUp(), CatchUp, _ => Clock.Scale = 1));
        m_sm.Transition(k_idleState);
    }

    void OnEntrySlow(string previous)
    {
        // Slowing starts from the speed actually reached: a ramp from 1 to 2 broken off at 1.5
        // goes down from 1.5, without a jump.
        m_slowStartScale = GameCore.IsPaused() ? m_baseScale : Clock.Scale;
        if (!GameCore.IsPaused()) m_speedupElapsed = 0;
    }

    void Ramp(float from, float to, string next)
    {
        if (GameCore.IsPaused()) return;
        m_speedupElapsed += Clock.Delta;
        var isDone = m_speedupElapsed >= TRANSITION_TIME;
        Clock.Scale = isDone ? to : float.Lerp(from, to, m_speedupElapsed / TRANSITION_TIME);
        if (isDone) m_sm.Transition(next);
    }

    void HoldSpeed()
    {
        if (!GameCore.IsPaused()) Clock.Scale = m_speedupScale;
    }

    static void CatchUp() => Clock.Scale = TV_SYNC_SCALE;
}
