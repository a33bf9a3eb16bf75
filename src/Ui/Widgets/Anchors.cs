namespace Quarnel.Ui;

/// <summary>Ties the four sides of a widget to other nodes. A side without a target is free.</summary>
public sealed class Anchors
{
    public Anchor Left { get; } = new(0);
    public Anchor Right { get; } = new(1);
    public Anchor Bottom { get; } = new(0);
    public Anchor Top { get; } = new(1);

    /// <summary>Off: the sides follow only when the widget appears, the screen changes its size or somebody asks.</summary>
    public bool EachFrame { get; set; } = true;

    public bool Any => Left.IsTied || Right.IsTied || Bottom.IsTied || Top.IsTied;

    public void Clear() => SetTarget(null);

    public void SetTarget(Node? target) => Left.Target = Right.Target = Bottom.Target = Top.Target = target;

    /// <summary>All sides follow the target's rectangle at these distances, inwards positive on the left and at the bottom.</summary>
    public void Fill(Node target, float left = 0, float bottom = 0, float right = 0, float top = 0)
    {
        Left.Set(target, 0, left);
        Bottom.Set(target, 0, bottom);
        Right.Set(target, 1, right);
        Top.Set(target, 1, top);
    }
}

public sealed class Anchor(float relative)
{
    public Node? Target { get; set; }
    public float Relative { get; set; } = relative;     // along the target's side: 0 left or bottom, 1 right or top
    public float Offset { get; set; }
    public bool IsTied => Target != null;

    public void Set(Node? target, float relative, float offset) => (Target, Relative, Offset) = (target, relative, offset);
}
