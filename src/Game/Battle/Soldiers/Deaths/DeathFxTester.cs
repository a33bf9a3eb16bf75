namespace Quarnel;

/// <summary>Lets the model on its node die and rise again, without a battle.</summary>
public sealed class DeathFxTester : Component
{
    AnimatorProxy? m_animator;
    List<DeathFxBase>? m_deathFXs;

    public void BeginTest()
    {
        m_animator = new(Node);
        m_deathFXs ??= Node.GetAllDown<DeathFxBase>(inactiveToo: true);
        m_animator.SetTrigger(CombatWords.TRIGGER_DIE);
        foreach (var effect in m_deathFXs) effect.StartDeathFx();
    }

    public void EndTest()
    {
        foreach (var effect in m_deathFXs ?? []) effect.Restore();
        if (m_animator?.IsState(CombatWords.STATE_IDLE, 0) == false) m_animator.SetTrigger(CombatWords.TRIGGER_RESET);
    }
}
