/*
 * Keeps an army in place while it is stunned or behind its shields. Both tasks give their command
 * at the start, skip it for an army without HP, and then watch the army's own state until it
 * changes or its HP is gone. The stun also has to be undone at the end, which the turtle leaves to
 * others.
 */
namespace Quarnel;

/// <summary>Holds the army for as long as it is stunned.</summary>
public sealed class AiActionStun : ArmyTask
{
    /// <summary>
    /// wasStun records that this task set the stun, so OnEnd lifts no other. antiSpam limits the
    /// missing buff error to one per stun and makes OnEnd log how long the army stayed stunned
    /// after it.
    /// </summary>
    bool wasStun, antiSpam;
    float stuckTime;

    protected override void OnStart(ArmyAI ai)
    {
        antiSpam = false;
        if (!ai.HasHP) return;
        ai.DisableSearchStun = true;
        wasStun = true;
        CombatMgr.Instance.StunArmy(ai.MyArmy.ArmyId, true);
    }

    protected override TaskResult OnTick(ArmyAI ai)
    {
        if (!ai.MyArmy.IsCombatStunned || !ai.HasHP) return TaskResult.Success;
        if (!antiSpam && !BuffManager.Instance.CheckBuffExist(ai.MyArmy.ArmyId, AbilityBuffStat.ABU_Stun))
        {
            Log.Error("AiActionStun - Army is Stunned, but Buff Manager does not have a Stun Buff");
            antiSpam = true;
            stuckTime = Clock.Now;
        }
        return TaskResult.Running;
    }

    protected override void OnEnd(ArmyAI ai)
    {
        ai.DisableSearchStun = false;
        ai.MarchPhase = false;
        if (wasStun) CombatMgr.Instance.StunArmy(ai.MyArmy.ArmyId, false);
        if (antiSpam) Log.Error($"AiActionStun - Stun released ({Clock.Now - stuckTime}) Seconds");
        wasStun = false;
        antiSpam = false;
    }
}

/// <summary>Holds the army behind its shields. No command ends that: its next move or blow does.</summary>
public sealed class AiActionTurtle : ArmyTask
{
    protected override void OnStart(ArmyAI ai)
    {
        if (ai.HasHP) CombatMgr.Instance.TurtleArmy(ai.MyArmy.ArmyId);
    }

    protected override TaskResult OnTick(ArmyAI ai) => RunningUntil(!ai.MyArmy.IsCombatTurtle || !ai.HasHP);
}
