/*
 * Blends its widget's colour from From to To; Begin has the base class take the present colour as
 * the start, then sets the end.
 */
namespace Quarnel.Ui;

/// <summary>Tints its node's widget.</summary>
public class TweenColor : WidgetTween
{
    Widget? m_widget;

    public Vector4 From { get; set; } = Colours.White;
    public Vector4 To { get; set; } = Colours.White;

    /// <summary>
    /// While none is found each use looks again, so a widget added later is tinted too.
    /// </summary>
    Widget? Widget => m_widget.OrNone() ?? (m_widget = Node.Get<Widget>());

    /// <summary>Changes from the present colour.</summary>
    public static TweenColor Begin(Node node, float seconds, Vector4 to)
    {
        var tween = Begin<TweenColor>(node, seconds);
        tween.To = to;
        return tween;
    }

    public override void SetStartToCurrent() => From = Widget?.Color ?? From;
    public override void SetEndToCurrent() => To = Widget?.Color ?? To;

    protected override void OnUpdate(float factor, bool isFinished)
    {
        if (Widget is { } widget) widget.Color = Vector4.Lerp(From, To, factor);
    }
}
