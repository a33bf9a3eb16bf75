using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Shows the first of several sets of renderers for which it stands tall enough in the main camera's picture; below the last, none.</summary>
public sealed class DetailSteps : Component
{
    /// <param name="Height">The share of the picture's height at which it hands over to the next.</param>
    public sealed record Step(float Height, Renderer[] Renderers);

    public Step[] Steps = [];

    Vector3 m_offset;
    float m_size;

    public void Measure()
    {
        var bounds = Steps.SelectMany(static step => step.Renderers).Aggregate(Bounds.None, static (all, renderer) => all.With(renderer.Bounds));
        if (bounds.IsNone) return;
        m_offset = bounds.Centre - Node.Position;
        m_size = MathF.Max(bounds.Size.Y, MathF.Max(bounds.Size.X, bounds.Size.Z));
    }

    protected internal override void OnLateFrame()
    {
        if (Camera.Main is not { } camera) return;
        var share = m_size / (2 * camera.HalfHeightAt(Vector3.Distance(Node.Position + m_offset, camera.Node.Position)));
        var isTaken = false;
        foreach (var step in Steps)
        {
            var shows = !isTaken && share >= step.Height;
            isTaken |= shows;
            foreach (var renderer in step.Renderers) renderer.OrNone()?.Enabled = shows;
        }
    }
}
