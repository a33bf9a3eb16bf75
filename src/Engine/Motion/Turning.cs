using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Keeps its node turning round one of its own axes like a wheel, or swinging like a bell.</summary>
public sealed class Turning : Component
{
    public Vector3 axis = Vector3.UnitY;

    /// <summary>For one turn, or for one swing there and back.</summary>
    public float seconds = 10;

    /// <summary>Degrees to either side; 0 goes all the way round.</summary>
    public float swing;

    Quaternion m_rest;
    float m_share;

    protected internal override void OnCreated() => m_rest = Node.LocalRotation;

    protected internal override void OnFrame()
    {
        m_share = (m_share + Clock.Delta / seconds) % 1;
        var angle = swing == 0 ? m_share * MathF.Tau : MathF.Sin(m_share * MathF.Tau) * float.DegreesToRadians(swing);
        Node.LocalRotation = m_rest * Quaternion.CreateFromAxisAngle(axis, angle);
    }
}
