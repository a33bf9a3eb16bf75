/*
 * Start takes a snapshot of the current target and gives at most one move order; Update only
 * compares that snapshot with the live target and checks arrival, so Start has to run before it.
 */
namespace Quarnel;

/// <summary>One command sends the army to its slot, wherever the target takes that.</summary>
sealed class AiActionMoveLosMelee(ArmyAI myAi) : IAiActionMoveLos
{
    TargetInfo? m_moveTarget;
    bool alreadyThere, wasMoving;

    public void Start()
    {
        alreadyThere = false;
        wasMoving = false;
        m_moveTarget = myAi.CurrentTarget;
        if (m_moveTarget is not { } pair || pair.Target == null) return;
        alreadyThere = myAi.IsAt(pair.SlotPosition);
        var targets = TargetMgr.Instance;
        if (alreadyThere || targets.GetTargetSlots(pair.Target) is not { } ring) return;

        var attackerNumber = targets.MyMatchMaker.GetAttackerNumber(pair.Target, pair.SlotNum, pair.Owner);
        var offset = ring.GetOffset(pair.SlotNum, attackerNumber);
        wasMoving = true;
        CombatMgr.Instance.MoveToTarget(myAi.MyArmy.ArmyId, pair.Target.MyArmy.ArmyId, offset);
    }

    public TaskResult Update()
    {
        var hasStarted = alreadyThere || wasMoving;
        // A lost or changed target fails the move even if the army had already arrived. With no
        // arrival and no order, as when the target has no slot ring, the first tick fails.
        if (!hasStarted || myAi.CurrentTarget is not { } pair || pair != m_moveTarget)
        {
            m_moveTarget = null;
            return TaskResult.Failure;
        }
        return alreadyThere || myAi.IsAt(pair.SlotPosition) ? TaskResult.Success : TaskResult.Running;
    }

    public void End()
    {
        if (wasMoving) myAi.PostStop();
    }
}
