/*
 * Remembers where its node has been and turns that into points of a fading band. Each Move ages
 * the points, drops the old ones, adds the node's position through Lengthen and then rebuilds
 * m_points from m_way. Both arrays have a fixed size and share m_count.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Draws a band along the way that its node has come.</summary>
public sealed class Trail : RibbonRenderer, IMover
{
    const int MOST = 64;

    public bool Emits = true;
    public float Life = 0.3f;
    public float Step = 0.05f;              // between two points, in metres
    public (float New, float Old) Width = (0.2f, 0);
    public (Vector4 New, Vector4 Old) Colour = (Vector4.One, Vector4.Zero);

    readonly (Vector3 Place, float Age)[] m_way = new (Vector3, float)[MOST];       // the newest first
    readonly RibbonPoint[] m_points = new RibbonPoint[MOST];
    int m_count;

    static Phase IMover.Phase => Phase.Particles;

    /// <summary>
    /// The points are places in the world, so Bounds is built from them directly.
    /// </summary>
    public override Bounds LocalBounds => Bounds.None;

    public override Bounds Bounds
    {
        get
        {
            var bounds = Bounds.None;
            foreach (ref readonly var point in Points) bounds = bounds.With(point.Place);
            return bounds;
        }
    }

    public override ReadOnlySpan<RibbonPoint> Points => m_points.AsSpan(0, m_count);

    /// <summary>Forgets the way so far.</summary>
    public void Reset() => m_count = 0;

    protected internal override void OnCreated() => Movers<Trail>.Add(this);

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Reset();
    }

    void IMover.Move(float delta)
    {
        for (var i = 0; i < m_count; i++) m_way[i].Age += delta;
        while (m_count > 0 && m_way[m_count - 1].Age > Life) m_count--;
        if (Emits) Lengthen(Node.Position);
        for (var i = 0; i < m_count; i++)
        {
            var share = m_way[i].Age / Life;
            m_points[i] = new()
            {
                Place = m_way[i].Place, Width = float.Lerp(Width.New, Width.Old, share), Colour = Vector4.Lerp(Colour.New, Colour.Old, share),
            };
        }
    }

    /// <summary>The newest point goes with the node until it is a step away from the one before.</summary>
    void Lengthen(Vector3 place)
    {
        // Entry 0 moves with the node, so the distance is taken from entry 1. With a step of 0.05,
        // a head at 0.04 that moves to 0.06 leaves its old place behind as entry 1.
        if (m_count < 2 || Vector3.Distance(place, m_way[1].Place) >= Step)
        {
            m_count = Math.Min(m_count + 1, MOST);
            // When all 64 places are taken, the oldest point falls off.
            Array.Copy(m_way, 0, m_way, 1, m_count - 1);
        }
        m_way[0] = (place, 0);
    }
}
