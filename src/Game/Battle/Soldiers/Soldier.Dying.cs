using static Quarnel.CombatWords;

namespace Quarnel;

/// <summary>He falls where he stands, or flies first. When his death's effects are over, he ends himself.</summary>
public sealed partial class Soldier
{
    const float THROW_GRAVITY = 28, THROW_SPIN = 1.5f;
    /// <summary>Each falls at a pace and an angle of his own, or a rank would lie like a fence.</summary>
    const float FALL_PACE_SPREAD = 0.2f, MOST_FALL_TWIST = 55, FALL_TWIST_RATE = 4;

    bool m_thrown;
    float m_fallPace = 1;
    /// <summary>Degrees still to turn.</summary>
    float m_fallTwist;

    public void Die()
    {
        Enter(State.Death);
        Fall();
    }

    public void Throw(Vector3 launchVector, float speed)
    {
        Enter(State.Throw);
        var spin = new Vector3(Rand.Float(0, THROW_SPIN), 0, Rand.Float(0, THROW_SPIN));
        SetFollowShadow(Node, true);
        TrajectoryLaunchHelper.Launch(Node, launchVector, speed, THROW_GRAVITY, spin, Node.Position.Y, ThrowHit);
        Fall();
    }

    public void ThrowHit()
    {
        Node.Position = OnGround(Node.Position);
        m_thrown = true;
        Die();
    }

    void Fall()
    {
        IsDead = true;
        SetTeamColor(Vector4.Zero);
    }

    void BeginDeath()
    {
        m_animator.SetTrigger(m_thrown ? TRIGGER_THROWDOWN : TRIGGER_DIE);
        m_thrown = false;
        m_fallPace = Rand.Float(1 - FALL_PACE_SPREAD, 1 + FALL_PACE_SPREAD);
        m_fallTwist = Rand.Float(-MOST_FALL_TWIST, MOST_FALL_TWIST);
        m_animSpeedCtrl.DieState = true;
        SetFollowShadow(Node, false);
        HideBlobShadow();
        MyFormationNode?.ClearOccupied();
        m_deathFXs.Start();
    }

    void UpdateDeath(float dt)
    {
        m_animSpeedCtrl.DieSpeedRatio = dt > 0 ? m_fallPace : 0;
        var twist = m_fallTwist * Math.Min(1, FALL_TWIST_RATE * dt);
        m_fallTwist -= twist;
        Node.Rotation *= Turn.By(0, twist, 0);
        if (!m_deathFXs.IsComplete) return;
        Enter(State.End);
        DestroySoldier();
    }
}
