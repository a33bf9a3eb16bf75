namespace Quarnel.Ui;

/// <summary>Fades the widget on its node.</summary>
public class TweenAlpha : Tween
{
    public float From { get; set; } = 1;
    public float To { get; set; } = 1;
    protected override void OnUpdate(float factor, bool isFinished) { }
}

/// <summary>Tints the widget on its node.</summary>
public class TweenColor : Tween
{
    public Vector4 From { get; set; } = Colours.White;
    public Vector4 To { get; set; } = Colours.White;
    protected override void OnUpdate(float factor, bool isFinished) { }
}

public class TweenPosition : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }
    protected override void OnUpdate(float factor, bool isFinished) { }
}

public class TweenScale : Tween
{
    public Vector3 From { get; set; } = Vector3.One;
    public Vector3 To { get; set; } = Vector3.One;
    protected override void OnUpdate(float factor, bool isFinished) { }
}

/// <summary>Turns its node; angles in degrees.</summary>
public class TweenRotation : Tween
{
    public Vector3 From { get; set; }
    public Vector3 To { get; set; }
    protected override void OnUpdate(float factor, bool isFinished) { }
}

/// <summary>Moves its node from one node to another, wherever they are.</summary>
public class TweenBetween : Tween
{
    public Node? From { get; set; }
    public Node? To { get; set; }
    protected override void OnUpdate(float factor, bool isFinished) { }
}
