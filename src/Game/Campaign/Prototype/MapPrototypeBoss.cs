/*
 * Moves one boss, his route and his flag up or down as the camera's height enters or leaves a
 * band. MapPrototypeCore sets the band, the level and allowVisual, and calls Init once; from then
 * on OnFrame starts tweens only when the band is crossed. Route pieces report to pathDefeat, which
 * tells the core whether the boss can be beaten. Defeat tints him and sends up the flag, which
 * comes back at each later rise.
 */
namespace Quarnel;

/// <summary>Rises with its route while it is unlocked and the camera is at its level's height.</summary>
public sealed class MapPrototypeBoss : Component
{
    const float FADE_IN_TIME = 7, FADE_OUT_TIME = 5, PATH_FADE_IN_TIME = 0.32f, PATH_FADE_OUT_TIME = 0.3f;
    const float DELAY = 0.5f, FLAG_UP_TIME = 1, FLAG_DOWN_TIME = 0.5f;

    sealed record Piece(Node Node, Collider Collider, Vector3 OrgPos, Vector3 DownPos);

    /// <summary>
    /// allowVisual is the permission given from outside; visual remembers the side of the band last
    /// acted upon.
    /// </summary>
    public bool defeat, allowVisual, visual;
    public int levelOwner;
    public float heightOfVisualMax, heightOfVisualMin;

    /// <summary>How far it sinks.</summary>
    public float height;
    public Node? pathParent, flag;

    /// <summary>Where the flag flies.</summary>
    public Node? top;
    public Renderer? renderer;
    public bool[] pathDefeat = [];

    Piece[] m_pieces = [];
    Collider? m_collider;
    Vector3 orgPos, downPos, orgFlagPos;

    public static Vector4 defeatColor => new(0.8f, 0.8f, 0.8f, 1);

    /// <summary>
    /// The last piece is enough, because a piece can't be finished before the one ahead of it. No
    /// pieces count as finished.
    /// </summary>
    public bool IsRouteFinished => pathDefeat.Length == 0 || pathDefeat[^1];

    static ReadOnlySpan<float> ROUTE_HEIGHT => [0.179f, 0.358f, 0.4296f];

    /// <summary>
    /// Both the depth a piece sinks and the measure for its speed. Level 0 gives 0.179; levels
    /// beyond the table use its last entry.
    /// </summary>
    float RouteHeight => ROUTE_HEIGHT[Math.Min(levelOwner, ROUTE_HEIGHT.Length - 1)];

    public void Init()
    {
        // The present places are taken as the raised ones, so Init must run once, with levelOwner
        // and height already set. It leaves all sunk and deaf to taps.
        orgPos = Node.Position;
        downPos = orgPos - Vector3.UnitY * height;
        m_collider = Node.Get<Collider>();
        orgFlagPos = flag?.LocalPosition ?? default;
        m_pieces = [.. pathParent?.Children.Select(InitPiece) ?? []];
        pathDefeat = new bool[m_pieces.Length];
        Node.Position = downPos;
        EnableColliders(false);
    }

    public void Defeat()
    {
        defeat = true;
        renderer?.OwnMaterial?.Set(Property.TINT, defeatColor);
        RaiseFlag(0);
    }

    protected override void OnFrame()
    {
        if (!allowVisual || Camera.Main is not { } camera) return;
        var cameraHeight = camera.Node.Position.Y;
        // The lower end is left out and the upper one counts, so at a height shared by two levels
        // only the lower level shows.
        var isInBand = heightOfVisualMin < cameraHeight && cameraHeight <= heightOfVisualMax;
        if (isInBand == visual) return;
        visual = isInBand;
        EnableColliders(isInBand);
        // Tweens still under way would pull against the new ones. The flag isn't among them; it is
        // stopped where it is moved.
        StopAllTweens();
        if (isInBand) Rise(cameraHeight);
        else Sink(cameraHeight);
    }

    Piece InitPiece(Node node, int index)
    {
        var box = node.Add<BoxCollider>();
        box.Size = new(0.55f);
        var piece = new Piece(node, box, node.Position, node.Position - Vector3.UnitY * RouteHeight);
        node.Position = piece.DownPos;
        var route = node.Add<MapPrototypeRoute>();
        route.index = index;
        route.owner = this;
        return piece;
    }

    /// <summary>Each piece sets out when the one before is half way.</summary>
    void Rise(float cameraHeight)
    {
        var delay = DELAY;
        foreach (var piece in m_pieces)
        {
            // Time goes by the distance left: a fully sunk piece takes 0.32 seconds, one caught
            // half way 0.16.
            var seconds = Vector3.Distance(piece.OrgPos, piece.Node.Position) / RouteHeight * PATH_FADE_IN_TIME;
            Tween.Move(piece.Node, piece.OrgPos, seconds).After(delay).Eased(Ease.SineOut);
            // From full depth three pieces start at 0.5, 0.66 and 0.82 seconds, and the boss at
            // 0.98.
            delay += seconds / 2;
        }
        // A greater camera height shortens the time: 0.7 units at height 10 take 0.49 seconds.
        var own = Vector3.Distance(orgPos, Node.Position) / cameraHeight * FADE_IN_TIME;
        Tween.Move(Node, orgPos, own).After(delay).Eased(Ease.SineOut);
        // The flag waits until the boss has arrived.
        if (defeat) RaiseFlag(delay + own);
    }

    void Sink(float cameraHeight)
    {
        if (flag is not null)
        {
            Tween.Stop(flag);
            // The flag goes down at once, while boss and pieces wait for DELAY.
            Tween.Move(flag, orgFlagPos, FLAG_DOWN_TIME, isLocal: true).Eased(Ease.Linear);
        }
        Tween.Move(Node, downPos, Vector3.Distance(downPos, Node.Position) / cameraHeight * FADE_OUT_TIME).After(DELAY);
        foreach (var piece in m_pieces.Reverse())
        {
            var seconds = Vector3.Distance(piece.DownPos, piece.Node.Position) / RouteHeight * PATH_FADE_OUT_TIME;
            Tween.Move(piece.Node, piece.DownPos, seconds).After(DELAY).Eased(Ease.Linear);
        }
    }

    void RaiseFlag(float delay)
    {
        if (flag is null || top is null) return;
        Tween.Stop(flag);
        // The target is a local position, so flag and top need the same parent.
        Tween.Move(flag, top.LocalPosition, FLAG_UP_TIME, isLocal: true).After(delay).Eased(Ease.SineOut);
    }

    void EnableColliders(bool enable)
    {
        m_collider?.Enabled = enable;
        foreach (var piece in m_pieces) piece.Collider.Enabled = enable;
    }

    void StopAllTweens()
    {
        Tween.Stop(Node);
        foreach (var piece in m_pieces) Tween.Stop(piece.Node);
    }
}
