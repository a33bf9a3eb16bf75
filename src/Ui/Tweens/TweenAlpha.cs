namespace Quarnel.Ui;

/// <summary>Fades its node's widget and all below. A node without one gets a widget that shows nothing.</summary>
public class TweenAlpha : WidgetTween
{
    Widget? m_widget;

    public float From { get; set; } = 1;
    public float To { get; set; } = 1;

    Widget Widget => m_widget.OrNone() ?? (m_widget = Node.Get<Widget>() ?? Container(Node));

    /// <summary>Fades from the present alpha.</summary>
    public static TweenAlpha Begin(Node node, float seconds, float to)
    {
        var tween = Begin<TweenAlpha>(node, seconds);
        tween.To = to;
        return tween;
    }

    public override void SetStartToCurrent() => From = Widget.Alpha;
    public override void SetEndToCurrent() => To = Widget.Alpha;
    protected override void OnUpdate(float factor, bool isFinished) => Widget.Alpha = float.Lerp(From, To, factor);

    static Widget Container(Node node)
    {
        var made = node.Add<Widget>();
        (made.Width, made.Height) = (0, 0);
        return made;
    }
}
