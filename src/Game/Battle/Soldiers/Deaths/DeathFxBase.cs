namespace Quarnel;

/// <summary>Something that happens to a model when its wearer dies. It goes by the battle's clock.</summary>
public abstract class DeathFxBase : Component
{
    public float m_startDelay;

    float m_delayTimer;

    public abstract bool IsComplete { get; }

    public abstract void StartDeathFx();

    /// <summary>Makes the model ready for its next life.</summary>
    public abstract void Restore();

    public void SetDelayTime(float inTime) => m_startDelay = inTime;

    protected void ResetDelayTimer() => m_delayTimer = m_startDelay;

    /// <summary>Whether it still has to wait.</summary>
    protected bool UpdateDelayTimer(float deltaTime)
    {
        if (m_delayTimer > 0) m_delayTimer -= deltaTime;
        return m_delayTimer > 0;
    }
}
