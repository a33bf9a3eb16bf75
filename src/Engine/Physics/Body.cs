using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Lets its node fly freely: in fixed steps, with a mass of 1.</summary>
public sealed class Body : Component
{
    public Vector3 Velocity;
    public Vector3 AngularVelocity;         // radians a second round each axis of the world
    public bool IsKinematic;                // moved by others alone
    public bool UsesGravity = true;

    readonly List<Collider> m_touched = [];
    readonly List<Collider> m_touching = [];
    Vector3 m_force;

    /// <summary>Pulls for the next step only.</summary>
    public void AddForce(Vector3 force) => m_force += force;

    protected internal override void OnCreated() => World.State<Bodies>().Add(this);
    protected internal override void OnDisabled() => m_touched.Clear();

    internal void Fly(float delta)
    {
        var pull = m_force + (UsesGravity ? Physics.Gravity : default);
        m_force = default;
        if (IsKinematic) return;
        if (Velocity != default || pull != default) Node.Position += (Velocity + pull * (delta / 2)) * delta;      // exactly the parabola
        Velocity += pull * delta;
        if (AngularVelocity.Length() is > 0 and var speed)
            Node.Rotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(AngularVelocity / speed, speed * delta) * Node.Rotation);
    }

    /// <summary>Tells of each collider that its own ones have come to overlap since the last step, when either is a trigger.</summary>
    internal void Touch(IReadOnlyList<Collider> all)
    {
        if (Node.Get<Collider>() is not { IsLive: true } own) return;
        m_touching.Clear();
        for (var i = 0; i < all.Count; i++)
            if (all[i] is { IsLive: true } other && other != own && (own.IsTrigger || other.IsTrigger) && own.Touches(other)) m_touching.Add(other);
        for (var i = 0; i < m_touching.Count; i++)
        {
            if (m_touched.Contains(m_touching[i])) continue;
            Node.Send("OnTriggerEntered", m_touching[i]);
            m_touching[i].Node.Send("OnTriggerEntered", own);
        }
        m_touched.Clear();
        if (IsLive) m_touched.AddRange(m_touching);
    }
}

sealed class Bodies
{
    readonly List<Body> m_all = [];

    public Bodies() => World.Current.Frame.On(Phase.FixedStep, Step);

    public void Add(Body body) => m_all.Add(body);

    void Step()
    {
        m_all.RemoveAll(static body => body.IsGone);
        var colliders = World.State<Colliders>().All;
        for (var i = 0; i < m_all.Count; i++)
        {
            if (m_all[i] is not { IsLive: true } body) continue;
            body.Fly(Time.FIXED_STEP);
            if (!body.IsKinematic) body.Touch(colliders);
        }
    }
}
