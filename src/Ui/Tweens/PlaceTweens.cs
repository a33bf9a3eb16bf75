namespace Quarnel.Ui;

/// <summary>Changes three numbers of its node.</summary>
public abstract class TweenVector : WidgetTween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }

    protected abstract Vector3 Value { get; set; }

    public override void SetStartToCurrent() => From = Value;
    public override void SetEndToCurrent() => To = Value;

    /// <summary>Elastic and springy curves go beyond the end.</summary>
    protected override void OnUpdate(float factor, bool isFinished) => Value = From + (To - From) * factor;

    private protected static T Begin<T>(Node node, float seconds, Vector3 to) where T : TweenVector, new()
    {
        var tween = Begin<T>(node, seconds);
        tween.To = to;
        return tween;
    }
}

public class TweenPosition : TweenVector
{
    protected override Vector3 Value { get => Node.LocalPosition; set => Node.LocalPosition = value; }

    /// <summary>Moves from the present place within the parent.</summary>
    public static TweenPosition Begin(Node node, float seconds, Vector3 to) => Begin<TweenPosition>(node, seconds, to);
}

public class TweenScale : TweenVector
{
    public TweenScale() => From = To = Vector3.One;

    protected override Vector3 Value { get => Node.LocalScale; set => Node.LocalScale = value; }

    public static TweenScale Begin(Node node, float seconds, Vector3 to) => Begin<TweenScale>(node, seconds, to);
}

/// <summary>Turns its node; degrees, so that several turns are possible.</summary>
public class TweenRotation : TweenVector
{
    protected override Vector3 Value { get => Node.LocalAngles; set => Node.LocalAngles = value; }

    public static TweenRotation Begin(Node node, float seconds, Vector3 to) => Begin<TweenRotation>(node, seconds, to);
}

/// <summary>Moves, turns and scales its node from one node to another, wherever these are meanwhile.</summary>
public class TweenBetween : WidgetTween
{
    public Node? From { get; set; }
    public Node? To { get; set; }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        if (From.OrNone() is not { } from || To.OrNone() is not { } to) return;
        Node.Position = Vector3.Lerp(from.Position, to.Position, factor);
        Node.Rotation = Quaternion.Slerp(from.Rotation, to.Rotation, factor);
        Node.LocalScale = Vector3.Lerp(from.LocalScale, to.LocalScale, factor);
    }
}
