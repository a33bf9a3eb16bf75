/*
 * Runs clocks for idleness, missing blows and ignored stuns per army, and one clock for the march,
 * and turns a clock that passes its limit into a fault. Look adds the current DeltaTime to them,
 * so it has to be called once in each frame, no more and no less. Fault stores the text by kind,
 * and TakeFaults hands the texts over and sets everything back for the next battle.
 */
namespace Quarnel.Tests;

/// <summary>Looks at every army in every frame, and writes down what a player would call wrong.</summary>
public sealed class FieldWatcher
{
    /// <summary>
    /// In seconds of combat time. A clock has to exceed its limit, so exactly 3 seconds of idling
    /// is no fault yet.
    /// </summary>
    const float LONGEST_IDLE = 3, LONGEST_WITHOUT_BLOW = 20, LONGEST_MARCH = 20, LONGEST_STUN_DELAY = 2;

    sealed class Notes
    {
        public float Idle, WithoutBlow, StunIgnored;
        public bool WasStriking;
    }

    readonly Dictionary<ArmyAI, Notes> m_notes = [];
    readonly Dictionary<string, string> m_faults = [];
    float m_march;

    /// <summary>The first of each kind since it was last asked.</summary>
    public List<string> TakeFaults()
    {
        List<string> faults = [.. m_faults.Values];
        m_faults.Clear();
        // The clocks go as well as the faults, or time gathered in one battle would count in the
        // next.
        m_notes.Clear();
        m_march = 0;
        return faults;
    }

    public void Look()
    {
        if (!CombatMgr.Instance.IsInCombat) return;
        var delta = CombatTimebase.Instance.DeltaTime;
        if (TargetMgr.Instance.MarchEnabled) m_march += delta;
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs())
        {
            // Armies passed over here keep their clocks as they stand; they are not set back to
            // zero.
            if (!ai.IsRunning() || ai.MyAISM is not null || ai.Dummy || ai.DefaultAbility is null) continue;
            if (!m_notes.TryGetValue(ai, out var notes)) m_notes[ai] = notes = new();
            LookAtRest(ai, notes, delta);
            LookAtPlace(ai, notes);
            if (m_march > LONGEST_MARCH && ai.MarchPhase) Fault("marches for ever", ai);
        }
    }

    void LookAtRest(ArmyAI ai, Notes notes, float delta)
    {
        var army = ai.MyArmy;
        var hasEnemies = TargetMgr.Instance.GetAllTargets(army.Team, TargetMgr.TargetEnemies).Count > 0;
        // An army is only to blame if it could act: it has enemies, is neither stunned nor a
        // turtle, and is not a guard told to wait out the march at its post.
        var isFree = hasEnemies && !army.IsCombatStunned && !army.IsCombatTurtle && !(ai.MarchInPlace && ai.MarchPhase);
        var isBusy = army.IsMoving || army.IsDefaultAttacking || army.ActiveAbilityInProgress;

        // One busy frame sets the clock back: 2.9 seconds idle, a single step, and it counts from
        // 0 again.
        notes.Idle = isFree && !isBusy && ai.DefaultAbility!.IsReady() ? notes.Idle + delta : 0;
        // Moving does not stop this clock, so it also catches an army that keeps walking and never
        // strikes, which the idle clock would miss.
        notes.WithoutBlow = isFree && !army.IsDefaultAttacking ? notes.WithoutBlow + delta : 0;
        notes.StunIgnored = army.IsCombatStunned && army.ArmyState != Army.k_stunState && !army.ActiveAbilityInProgress
            ? notes.StunIgnored + delta
            : 0;
        if (notes.Idle > LONGEST_IDLE) Fault("stands idle", ai);
        if (notes.WithoutBlow > LONGEST_WITHOUT_BLOW) Fault("strikes no blow", ai);
        if (notes.StunIgnored > LONGEST_STUN_DELAY) Fault("ignores a stun", ai);
    }

    void LookAtPlace(ArmyAI ai, Notes notes)
    {
        if (!ai.IsOnBattleField) Fault("leaves the field", ai);
        // Must be worked out before WasStriking is overwritten below. Only the first frame of a
        // blow is judged, so a slot that changes during the blow raises no fault.
        var beginsBlow = ai.MyArmy.IsDefaultAttacking && !notes.WasStriking;
        notes.WasStriking = ai.MyArmy.IsDefaultAttacking;
        if (!beginsBlow || ai.IsRanged || ai.CurrentTarget is not { } pair) return;
        if (pair.SlotNum == 0) Fault("strikes from inside its target", ai);
    }

    void Fault(string what, ArmyAI ai)
    {
        // Leaves before the text is built, so the time and the field described are those of the
        // first occurrence.
        if (m_faults.ContainsKey(what)) return;
        var pair = ai.CurrentTarget;
        m_faults[what] = $"{ai.MyArmy.ArmyId} {what} after {CombatMgr.Instance.Tracker!.CombatTime:0.0} s;"
            + $" its target is {pair?.Target.MyArmy.ArmyId}, its slot {pair?.SlotNum}\n{Battleground.Describe()}";
    }
}
