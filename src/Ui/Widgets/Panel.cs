namespace Quarnel.Ui;

/// <summary>Draws the widgets below its node, as far as the next panels, and clips them if asked.</summary>
public class Panel : Widget
{
    public bool Clips { get; set; }
    /// <summary>Round the node.</summary>
    public Rect Clip { get; set; }
    public Vector2 ClipOffset { get; set; }
    public Vector2 ClipSoftness { get; set; }
    /// <summary>Clip and offset together.</summary>
    public Rect FinalClip => Clip.Moved(ClipOffset);
    public HandlerSet<Action<Panel>> OnClipMove { get; } = new();

    /// <summary>Live panels in the order in which they are drawn.</summary>
    public static IReadOnlyList<Panel> All => [];

    /// <summary>Its live widgets in the order in which they are drawn.</summary>
    public IReadOnlyList<Widget> Widgets => [];

    /// <summary>Whether a point of the world lies inside its clip and those of the panels round it.</summary>
    public bool Shows(Vector3 point) => true;
}
