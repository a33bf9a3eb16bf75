/*
 * Answers yes-or-no questions about an army or the battle. Some answers only read the present
 * state, while others depend on earlier calls, through a remembered value or a timer. The timers
 * lose one frame's time per call, so they keep real time only when asked once a frame.
 */
namespace Quarnel;

public sealed class AiConditionHasEnemies : ArmyCondition
{
    protected override bool Holds(ArmyAI ai) => CombatMgr.Instance.HasEnemies(ai.MyArmy.Team) && ai.MyArmy.IsAlive;
}

public sealed class AiConditionHasHP : ArmyCondition
{
    protected override bool Holds(ArmyAI ai) => ai.HasHP;
}

/// <summary>Says no once when the target army changes, which ends the approach to the old one.</summary>
public sealed class AiConditionHasTarget : ArmyCondition
{
    TargetInfo? myTargetInfo;

    protected override bool Holds(ArmyAI ai)
    {
        var current = ai.CurrentTarget;
        // Going from army A to army B gives one no and forgets A; the next call accepts B. Only
        // the target is compared, so another slot at the same army does not interrupt the
        // approach.
        var holds = current is { IsValid: true } && (myTargetInfo is null || myTargetInfo.Target == current.Target);
        myTargetInfo = holds ? current : null;
        return holds;
    }
}

public sealed class AiConditionIsMarch : ArmyCondition
{
    protected override bool Holds(ArmyAI ai) => ai.MarchPhase;
}

public sealed class AiConditionIsMarchEnabled : TreeCondition
{
    protected override bool Holds() => TargetMgr.Instance.MarchEnabled;
}

public sealed class AiConditionIsStunned : ArmyCondition
{
    protected override bool Holds(ArmyAI ai) => ai.MyArmy.IsCombatStunned;
}

public sealed class AiConditionIsTurtle : ArmyCondition
{
    protected override bool Holds(ArmyAI ai) => ai.MyArmy.IsCombatTurtle;
}

/// <summary>Holds from a moment after the target was lost until there is a new one.</summary>
public sealed class AiConditionMustWander : ArmyCondition
{
    public float k_wanderDelayTime = 0.1f;

    float m_wanderDelayTimer;

    protected override void OnSetup() => m_wanderDelayTimer = k_wanderDelayTime;

    protected override bool Holds(ArmyAI ai)
    {
        // During an enabled march an army that has had no march target never wanders, and its
        // timer stands still.
        if (TargetMgr.Instance.MarchEnabled && !ai.HadMarchTarget) return false;
        if (ai.CurrentTarget is not null)
        {
            m_wanderDelayTimer = k_wanderDelayTime;
            return false;
        }
        m_wanderDelayTimer -= CombatTimebase.Instance.DeltaTime;
        // The timer is not refilled here, so the answer stays yes at each call until a target
        // appears.
        return m_wanderDelayTimer <= 0;
    }
}

/// <summary>Holds once in every half second without a target, after the march.</summary>
public sealed class AiConditionNeedsTarget : ArmyCondition
{
    public float k_targetDelayTime = 0.5f;

    float m_targetDelayTimer;

    protected override void OnSetup() => m_targetDelayTimer = k_targetDelayTime;

    protected override bool Holds(ArmyAI ai)
    {
        // Refilling here means that losing a target, or the end of the march, is followed by a
        // full delay.
        if (TargetMgr.Instance.MarchEnabled || ai.CurrentTarget is not null)
        {
            m_targetDelayTimer = k_targetDelayTime;
            return false;
        }
        m_targetDelayTimer -= CombatTimebase.Instance.DeltaTime;
        if (m_targetDelayTimer > 0) return false;
        // Makes the yes a single pulse: at 60 calls a second, about one in 30.
        m_targetDelayTimer = k_targetDelayTime;
        return true;
    }
}

/// <summary>Holds once for each change of the variable, in either direction.</summary>
public sealed class ConditionBoolChanged : TreeCondition
{
    public Shared<bool> compareBool = new();

    bool boolState;

    /// <summary>
    /// The remembered value starts as false, so a variable that is true at the first call counts as
    /// changed: true, true, false gives yes, no, yes.
    /// </summary>
    protected override bool Holds()
    {
        var hasChanged = compareBool.Value != boolState;
        boolState = compareBool.Value;
        return hasChanged;
    }
}
