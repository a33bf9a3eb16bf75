/*
 * Ends an army's part in the battle: death and victory give a command and succeed in the same
 * tick, while the retreat fixes a point at its start and runs until the army is there or off the
 * field.
 */
namespace Quarnel;

public sealed class AiActionDeath : ArmyTask
{
    protected override TaskResult WithoutController => TaskResult.Success;

    protected override TaskResult OnTick(ArmyAI ai)
    {
        ai.CommandDied();
        return TaskResult.Success;
    }
}

public sealed class AiActionVictory : ArmyTask
{
    protected override TaskResult WithoutController => TaskResult.Success;

    protected override TaskResult OnTick(ArmyAI ai)
    {
        // An army without HP gets the death command here, and the task succeeds either way.
        if (ai.HasHP) ai.CommandVictory();
        else ai.CommandDied();
        return TaskResult.Success;
    }
}

/// <summary>Walks off the field behind the army's own line.</summary>
public sealed class AiActionRetreat : ArmyTask
{
    public float k_distance = 24;

    Vector3 m_location;

    protected override TaskResult WithoutController => TaskResult.Success;

    protected override void OnStart(ArmyAI ai)
    {
        var combat = CombatMgr.Instance;
        var direction = -combat.GetMarchDirection(ai.MyArmy.Team);
        // Taken once, because the army's position changes while OnTick tests against this point.
        // An army 10 from the march edge is sent 10 + 24 = 34 times the direction.
        m_location = ai.Position + direction * (Vector3.Distance(ai.Position, combat.GetMarchEdge()) + k_distance);
        combat.MoveToPoint(ai.MyArmy.ArmyId, m_location);
        ai.HasRetreat();
    }

    protected override TaskResult OnTick(ArmyAI ai) => RunningUntil(ai.IsAt(m_location) || !ai.IsOnBattleField);

    protected override void OnEnd(ArmyAI ai) => ai.PostStop();
}
