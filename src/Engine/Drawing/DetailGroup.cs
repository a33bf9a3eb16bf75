using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Shows one set of renderers while it stands tall in the main camera's picture, and another when it is small.</summary>
public sealed class DetailGroup : Component
{
    public List<Renderer> High = [], Low = [];

    /// <summary>The share of the picture's height below which the low ones show.</summary>
    public float LowBelow;

    Vector3 m_offset;
    float m_size;

    public void Measure()
    {
        var bounds = High.Concat(Low).Aggregate(Bounds.None, (all, renderer) => all.With(renderer.Bounds));
        if (bounds.IsNone) return;
        m_offset = bounds.Centre - Node.Position;
        m_size = MathF.Max(bounds.Size.Y, MathF.Max(bounds.Size.X, bounds.Size.Z));
    }

    protected internal override void OnLateFrame()
    {
        if (Camera.Main is not { } camera) return;
        var view = 2 * camera.HalfHeightAt(Vector3.Distance(Node.Position + m_offset, camera.Node.Position));
        var isHigh = m_size >= LowBelow * view;
        foreach (var renderer in High) renderer.Enabled = isHigh;
        foreach (var renderer in Low) renderer.Enabled = !isHigh;
    }
}
