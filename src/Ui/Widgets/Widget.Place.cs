namespace Quarnel.Ui;

public partial class Widget
{
    readonly Vector3[] m_corners = new Vector3[4];
    int m_anchorRound;

    /// <summary>Its rectangle round the node.</summary>
    public virtual Rect Area
    {
        get
        {
            var size = new Vector2(Width, Height);
            var corner = -size * Pivot.Share();
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>In the world: bottom left, top left, top right, bottom right. The array is filled anew at each question.</summary>
    public Vector3[] Corners
    {
        get
        {
            var (area, toWorld) = (Area, Node.ToWorld);
            m_corners[0] = Vector3.Transform(new(area.Left, area.Bottom, 0), toWorld);
            m_corners[1] = Vector3.Transform(new(area.Left, area.Top, 0), toWorld);
            m_corners[2] = Vector3.Transform(new(area.Right, area.Top, 0), toWorld);
            m_corners[3] = Vector3.Transform(new(area.Right, area.Bottom, 0), toWorld);
            return m_corners;
        }
    }

    internal bool IsAnchored => m_anchors is { Any: true };

    /// <summary>Whether a point of the world lies on it.</summary>
    public bool Holds(Vector3 point)
    {
        var at = Node.PointToLocal(point);
        return Area.Holds(new(at.X, at.Y));
    }

    /// <summary>Keeps the present place: the distances to the anchors' targets become their offsets.</summary>
    public void ResetAnchors()
    {
        if (!IsAnchored) return;
        var area = Area.Moved(At);
        Anchors.Left.Measure(Node.Parent, area.Left, upright: false);
        Anchors.Right.Measure(Node.Parent, area.Right, upright: false);
        Anchors.Bottom.Measure(Node.Parent, area.Bottom, upright: true);
        Anchors.Top.Measure(Node.Parent, area.Top, upright: true);
    }

    /// <summary>Moves and sizes the widget as its anchors say.</summary>
    public void UpdateAnchors() => FollowAnchors(AnchorRounds.Next());

    internal void FollowIfAsked(int round)
    {
        if (m_anchors is { EachFrame: true }) FollowAnchors(round);
    }

    /// <summary>Once in a round, after the targets that follow anchors of their own.</summary>
    internal void FollowAnchors(int round)
    {
        if (!IsAnchored || m_anchorRound == round) return;
        m_anchorRound = round;
        var area = Area.Moved(At);
        var (left, right) = Span(Anchors.Left, Anchors.Right, area.Left, area.Right, round, upright: false);
        var (bottom, top) = Span(Anchors.Bottom, Anchors.Top, area.Bottom, area.Top, round, upright: true);
        var wanted = Rect.Between(left, bottom, right, top);
        if (wanted != area) Occupy(wanted);
    }

    /// <summary>Takes a rectangle of the parent.</summary>
    private protected virtual void Occupy(Rect area)
    {
        Fit(Math.Max(0, (int)MathF.Round(area.Width)), Math.Max(0, (int)MathF.Round(area.Height)));
        var at = new Vector2(area.Left, area.Bottom) + area.Size * Pivot.Share();
        Node.LocalPosition = new(at, Node.LocalPosition.Z);
    }

    private protected virtual void Fit(int width, int height) => (Width, Height) = (width, height);

    private protected Vector2 At => new(Node.LocalPosition.X, Node.LocalPosition.Y);

    /// <summary>A side alone takes the other one along.</summary>
    (float Low, float High) Span(Anchor low, Anchor high, float oldLow, float oldHigh, int round, bool upright)
    {
        if (!low.IsTied && !high.IsTied) return (oldLow, oldHigh);
        var (first, second) = (Side(low), Side(high));
        return (low.IsTied ? first : second - oldHigh + oldLow, high.IsTied ? second : first + oldHigh - oldLow);

        float Side(Anchor anchor)
        {
            if (!anchor.IsTied) return 0;
            var target = anchor.Target!.Get<Widget>();
            if (target is { m_anchors.EachFrame: true }) target.FollowAnchors(round);
            var place = anchor.Place(target, Node.Parent);
            return upright ? place.Y : place.X;
        }
    }
}

/// <summary>Lets every anchored widget follow once a frame, before screens are drawn.</summary>
sealed class AnchorRounds
{
    int m_round;

    public AnchorRounds() => World.Current.Frame.On(Phase.Layout, Run);

    public static int Next() => ++World.State<AnchorRounds>().m_round;

    void Run()
    {
        var round = ++m_round;
        var panels = DrawOrder.Panels;
        for (var i = 0; i < panels.Count; i++)
        {
            panels[i].FollowIfAsked(round);
            var widgets = panels[i].Drawn;
            for (var k = 0; k < widgets.Count; k++) widgets[k].FollowIfAsked(round);
        }
    }
}
