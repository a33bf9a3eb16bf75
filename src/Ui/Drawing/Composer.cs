/*
 * Works in two passes: a refresh stores each drawn widget's place and alpha and refills stale
 * pictures, then, if anything differed, the whole list is rebuilt from those stored values. The
 * refresh has to come first, since the rebuild reads DrawnAt and DrawnAlpha and not the nodes.
 * Both passes turn world places into pixels through m_frame, which is kept between runs to show
 * whether the matrix, the draw order or the effects changed.
 */
namespace Quarnel.Ui;

/// <summary>Brings the draw list up to date. Widgets keep their pictures; only those that changed fill them anew, and when nothing changed the list stays.</summary>
sealed class Composer
{
    static readonly int HIDDEN = Layers.Find("Hidden");

    /// <summary>What concerns the list as a whole.</summary>
    readonly record struct Frame(Matrix3x2 ToPixels, int Order, bool HasEffects);

    Frame m_frame;

    public void Run(DrawList list)
    {
        // Asking for the panels settles the draw order, so it comes before Version, which does not
        // settle it.
        var panels = DrawOrder.Panels;
        var frame = new Frame(Root.WorldToPixels, DrawOrder.Version, HasEffects());
        var hasChanged = frame != m_frame;
        // Stored before the refresh, because ToPixels takes its matrix from here.
        m_frame = frame;
        var letters = GlyphAtlas.Current.Version;
        hasChanged |= Refresh(panels);
        // Filling may change the glyph atlas, and pictures filled earlier in the pass may then be
        // out of date, so all are asked again.
        if (letters != GlyphAtlas.Current.Version) Refresh(panels);
        if (!hasChanged) return;
        list.Clear();
        foreach (var panel in panels) Add(panel, list);
        if (frame.HasEffects) list.Add(new DrawRun { View = Root.Camera });
    }

    /// <summary>Particles and models on the interface's layer stand before it.</summary>
    static bool HasEffects()
    {
        foreach (var renderer in Renderer.All) if (renderer.Node.Layer == Root.Layer) return true;
        return false;
    }

    bool Refresh(List<Panel> panels)
    {
        var hasChanged = false;
        // With |= each panel is refreshed even after a change was found; a short-circuit would
        // leave later ones stale.
        foreach (var panel in panels) hasChanged |= Refresh(panel);
        return hasChanged;
    }

    bool Refresh(Panel panel)
    {
        var hasChanged = HasMoved(panel) | panel.HasChanged;
        panel.HasChanged = false;
        foreach (var widget in panel.Drawn)
        {
            hasChanged |= HasMoved(widget);
            if (widget.DrawnAlpha <= 0) continue;
            if (!(widget.NeedsFill(ToPixels(widget)) | widget.HasChanged)) continue;
            widget.Fill();
            hasChanged = true;
        }
        return hasChanged;
    }

    /// <summary>
    /// Stores the new place and alpha when it answers true. A widget that stays invisible may move
    /// unnoticed; once it shows, its alpha differs and the place is taken then.
    /// </summary>
    static bool HasMoved(Widget widget)
    {
        var at = widget.Node.ToWorld;
        var alpha = widget.Node.Layer == HIDDEN ? 0 : widget.ShownAlpha();
        if (alpha == widget.DrawnAlpha && (alpha <= 0 || at == widget.DrawnAt)) return false;
        widget.DrawnAt = at;
        widget.DrawnAlpha = alpha;
        return true;
    }

    void Add(Panel panel, DrawList list)
    {
        if (panel.DrawnAlpha <= 0) return;
        var clip = ClipOf(panel);
        if (clip.IsEmpty) return;
        foreach (var widget in panel.Drawn)
            if (widget.DrawnAlpha > 0) Add(widget, clip, list);
    }

    ClipArea ClipOf(Panel panel)
    {
        // The screen is the outermost clip, and each clipping panel up the DrawnBy chain can only
        // narrow it.
        var screen = new Rect(0, 0, Screen.Width, Screen.Height);
        var clip = new ClipArea(screen, screen);
        for (var at = panel; at is not null; at = at.DrawnBy)
            if (at.Clips) clip = clip.Cut(OwnClip(at));
        return clip;
    }

    ClipArea OwnClip(Panel panel)
    {
        var toPixels = ToPixels(panel);
        var area = panel.FinalClip;
        var one = Vector2.Transform(new(area.Left, area.Bottom), toPixels);
        var other = Vector2.Transform(new(area.Right, area.Top), toPixels);
        var low = Vector2.Round(Vector2.Min(one, other));
        var high = Vector2.Round(Vector2.Max(one, other));
        var edge = Rect.Between(low.X, low.Y, high.X, high.Y);
        // Softness is scaled to pixels and taken from both sides: 10 units at scale 2 turn an edge
        // 100 wide into an inner area 60 wide, never less than 0.
        var soft = panel.ClipSoftness * new Vector2(Math.Abs(toPixels.M11), Math.Abs(toPixels.M22));
        return new(edge, Rect.Around(edge.Centre, Vector2.Max(edge.Size - soft * 2, Vector2.Zero)));
    }

    void Add(Widget widget, ClipArea clip, DrawList list)
    {
        var toPixels = ToPixels(widget);
        if (widget.View is { } view) AddView(widget, view, toPixels, clip, list);
        if (widget.Picture is not { Count: > 0 } picture) return;
        if (widget.IsOnPixels) toPixels.Translation = Vector2.Round(toPixels.Translation);
        // The picture's colours already hold the widget's own alpha, so it is divided out again:
        // 0.25 drawn with 0.5 of its own leaves 0.5 from above.
        var above = widget.Color.W > 0 ? widget.DrawnAlpha / widget.Color.W : 0;
        list.Add(picture, widget.OwnMaterial, toPixels, above, clip);
    }

    static void AddView(Widget widget, Camera view, Matrix3x2 toPixels, ClipArea clip, DrawList list)
    {
        var area = widget.Area;
        var low = Vector2.Transform(new(area.Left, area.Bottom), toPixels);
        var high = Vector2.Transform(new(area.Right, area.Top), toPixels);
        var seen = Rect.Between(low.X, low.Y, high.X, high.Y).Cut(clip.Edge);
        if (seen.Width <= 0 || seen.Height <= 0) return;
        list.Add(new DrawRun { View = view, HasClip = true, Clip = new(seen.Left, seen.Bottom, seen.Right, seen.Top) });
    }

    /// <summary>
    /// Uses the stored DrawnAt, so HasMoved must have run for this widget. Depth is dropped, and
    /// the world matrix applies before the one to pixels.
    /// </summary>
    Matrix3x2 ToPixels(Widget widget)
    {
        ref readonly var at = ref widget.DrawnAt;
        return new Matrix3x2(at.M11, at.M12, at.M21, at.M22, at.M41, at.M42) * m_frame.ToPixels;
    }
}
