namespace Quarnel;

/// <summary>Flies its node from one place to another, and destroys it there.</summary>
public abstract class AbstractUIEnergyFlyEffect : Component
{
    public float duration = 1;
    public Vector3 beginPos, endPos;
    public int targetEnergy;
    public Action<AbstractUIEnergyFlyEffect>? completeCallback;

    /// <summary>How much of the way lies behind, by the share of the time.</summary>
    public Func<float, float> movementCurve = static t => t * t * (3 - 2 * t);

    float m_timeElapsed;

    protected override void OnFirstFrame()
    {
        var way = endPos - beginPos;
        Node.LocalAngles = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
    }

    protected override void OnFrame()
    {
        m_timeElapsed += Clock.Delta;
        var share = duration > 0 ? MathF.Min(m_timeElapsed / duration, 1) : 1;
        Draw(share);
        Node.LocalPosition = Vector3.Lerp(beginPos, endPos, movementCurve(share));
        if (share < 1) return;
        completeCallback?.Invoke(this);
        Node.Destroy(Node);
    }

    protected abstract void Draw(float share);
}
