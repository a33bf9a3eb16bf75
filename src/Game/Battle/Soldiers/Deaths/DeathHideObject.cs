/*
 * Switches its own node off in the first frame after the start delay and is complete from then on,
 * until Restore switches the node on again.
 */
namespace Quarnel;

/// <summary>Its own part of the model goes out.</summary>
public sealed class DeathHideObject : DeathFxBase
{
    bool m_active;
    bool m_complete;

    public override bool IsComplete => m_complete;

    public override void StartDeathFx()
    {
        ResetDelayTimer();
        m_active = true;
        m_complete = false;
    }

    public override void Restore()
    {
        Node.Active = true;
        m_active = false;
        m_complete = false;
    }

    protected override void OnFrame()
    {
        // The order matters: the delay runs down only while the effect is active.
        if (!m_active || UpdateDelayTimer(CombatTimebase.Instance.DeltaTime)) return;
        Node.Active = false;
        m_active = false;
        m_complete = true;
    }
}
