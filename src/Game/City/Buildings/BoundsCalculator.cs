namespace Quarnel;

/// <summary>Tells in the log how large the thing is that it is put on.</summary>
public sealed class BoundsCalculator : Component
{
    /// <summary>The box round all that is drawn from this node down; a point when nothing is.</summary>
    public static Bounds GetBounds(Node trans)
    {
        var bounds = Bounds.None;
        foreach (var renderer in trans.GetAllDown<Renderer>()) bounds = bounds.With(renderer.Bounds);
        return bounds.IsNone ? default : bounds;
    }

    protected override void OnFirstFrame() => Log.Info(GetBounds(Node).Size.ToString());
}
