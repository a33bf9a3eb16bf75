/*
 * Lays a widget out across the canvas's full width, with a height that is a share of that width,
 * and scales its node to suit the screen's shape. OnFirstFrame finds the widget and lays it out;
 * after that OnFrame asks Adapt again each frame. Adapt works only when a setting or the screen's
 * size differs from m_applied, then takes the factor from Scale and lets Place set the edges.
 */
namespace Quarnel;

/// <summary>Fits a widget to screens of any shape: smaller on wide ones, with a margin at its sides, and held at the top, middle or bottom.</summary>
public sealed class ScreenAdapter : Component
{
    public enum VerticalAlginMode { Top, Center, Bottom }

    const float SCREEN_RATIO_MIN = 1.33f, SCREEN_RATIO_MAX = 1.78f;

    public VerticalAlginMode verticalAlign = VerticalAlginMode.Center;
    public float relativeHeight = 0.56f;                        // of the canvas's width
    public float relativeHMarginMin, relativeHMarginMax;        // on the narrowest and the widest screens

    Widget? m_widget;
    (float Height, float MarginMin, float MarginMax, VerticalAlginMode Align, int Across, int Down) m_applied;

    protected override void OnFirstFrame()
    {
        m_widget = Node.Get<Widget>();
        if (m_widget is null) return;
        // From here on the anchors follow Place, which updates them itself.
        m_widget.Anchors.EachFrame = false;
        Adapt();
    }

    protected override void OnFrame() => Adapt();

    void Adapt()
    {
        var wanted = (relativeHeight, relativeHMarginMin, relativeHMarginMax, verticalAlign, Screen.Width, Screen.Height);
        if (m_widget == null || wanted == m_applied) return;
        // Must come before ScreenWidth and ScreenHeight are read below.
        UIUtility.UpdateScreen(Node);       // its answer goes to whoever asks first
        m_applied = wanted;
        var scale = Scale((float)Screen.Width / Screen.Height);
        Node.LocalScale = new(scale);
        Place(m_widget, UIUtility.ScreenWidth, UIUtility.ScreenHeight, scale);
    }

    /// <summary>
    /// Up to a ratio of 1.78 only the margin shrinks the widget. At 2.225 with a widest margin of
    /// 0.25 it is 1.78 / 2.225 = 0.8, then 0.8 / 1.25 = 0.64.
    /// </summary>
    float Scale(float ratio)
    {
        var share = Math.Clamp((ratio - SCREEN_RATIO_MIN) / (SCREEN_RATIO_MAX - SCREEN_RATIO_MIN), 0, 1);
        return Math.Min(1, SCREEN_RATIO_MAX / ratio) / (1 + float.Lerp(relativeHMarginMin, relativeHMarginMax, share));
    }

    void Place(Widget widget, int width, int height, float scale)
    {
        var own = MathF.Round(width * relativeHeight);
        var spare = (height - MathF.Round(scale * width * relativeHeight)) * 0.5f;
        // On a canvas of 1000 by 700 at scale 1, own is 560 and spare 70, so Top puts the upper
        // edge at 280 + 70 = 350. If the widget is too high, spare is negative and Center moves it
        // down, keeping its upper edge in view.
        var offset = verticalAlign switch { VerticalAlginMode.Top => spare, VerticalAlginMode.Bottom => -spare, _ => Math.Min(0, spare) };
        var (top, left) = (MathF.Round(own * 0.5f + offset), MathF.Round(-width * 0.5f));
        Tie(widget.Anchors.Top, top);
        Tie(widget.Anchors.Bottom, top - own);
        Tie(widget.Anchors.Left, left);
        Tie(widget.Anchors.Right, left + width);
        widget.UpdateAnchors();
    }

    /// <summary>
    /// Keeps a target already set and otherwise takes the parent; offsets count from the target's
    /// middle.
    /// </summary>
    void Tie(Anchor side, float offset) => side.Set(side.Target.OrNone() ?? Node.Parent, 0.5f, offset);
}
