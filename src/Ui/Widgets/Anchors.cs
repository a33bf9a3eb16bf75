namespace Quarnel.Ui;

/// <summary>Ties the four sides of a widget to other nodes. A side without a target is free.</summary>
public sealed class Anchors
{
    public Anchor Left { get; set; } = new();
    public Anchor Right { get; set; } = new() { Relative = 1 };
    public Anchor Bottom { get; set; } = new();
    public Anchor Top { get; set; } = new() { Relative = 1 };

    /// <summary>Off: the sides follow only when the widget appears or somebody asks.</summary>
    public bool EachFrame { get; set; } = true;

    public bool Any => Left.IsTied || Right.IsTied || Bottom.IsTied || Top.IsTied;

    public void Clear() => SetTarget(null);

    public void SetTarget(Node? target) => Left.Target = Right.Target = Bottom.Target = Top.Target = target;

    /// <summary>All sides keep these distances to the target's, inwards counted positive.</summary>
    public void Fill(Node target, float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        Left.Set(target, 0, left);
        Top.Set(target, 1, -top);
        Right.Set(target, 1, -right);
        Bottom.Set(target, 0, bottom);
    }
}

/// <summary>One side: a place along the target's rectangle, and a distance from it.</summary>
public sealed class Anchor
{
    public Node? Target { get; set; }
    public float Relative { get; set; }               // 0 left or bottom, 1 right or top
    public float Offset { get; set; }
    public bool IsTied => Target != null;

    public void Set(Node? target, float relative, float offset)
    {
        Target = target;
        Relative = relative;
        Offset = offset;
    }

    /// <summary>Where the side belongs, as the parent of the anchored node counts.</summary>
    /// <param name="widget">The target's.</param>
    internal Vector2 Place(Widget? widget, Node? parent) => Corner(widget, parent) + new Vector2(Offset);

    /// <summary>Keeps the side where it is.</summary>
    internal void Measure(Node? parent, float side, bool upright)
    {
        if (!IsTied) return;
        var corner = Corner(Target!.Get<Widget>(), parent);
        Offset = side - (upright ? corner.Y : corner.X);
    }

    Vector2 Corner(Widget? widget, Node? parent)
    {
        var area = widget?.Area ?? default;
        if (Target == parent && widget is Panel { Clips: true } view) area = view.Clip;      // what is scrolled keeps its place in the whole
        var at = new Vector3(area.Left + area.Width * Relative, area.Bottom + area.Height * Relative, 0);
        if (Target == parent) return new(at.X, at.Y);
        if (Target!.Parent == parent)
        {
            at = Target.LocalPosition + Vector3.Transform(at * Target.LocalScale, Target.LocalRotation);
            return new(at.X, at.Y);
        }
        at = Target.PointToWorld(at);
        if (parent is not null) at = parent.PointToLocal(at);
        return new(at.X, at.Y);
    }
}
