/*
 * Builds a small stage with a figure and a camera, and reports when the camera has reached the
 * figure. Make gets the set that Build assembles; PrepareViewing stores a callback and starts the
 * camera, whose OnAnimEnd comes back to OnPreparedViewing, which runs the callback. The two
 * classes hold each other through platformCamera and mud.
 */
namespace Quarnel;

/// <summary>A stage for a figure beside the wheel, with a camera that moves into place first.</summary>
public sealed class GameFortuneTellerPlatform : Component
{
    const string TEMPLATE = "FortuneTellerPlatform", TELLER = "RIG_wenna";

    public GameFortunetellerCamera? platformCamera;
    public Node? character, fxPit;

    Action? onViewingEnd;

    public static GameFortuneTellerPlatform? Make() => ViewerKit.Make(TEMPLATE)?.Get<GameFortuneTellerPlatform>();

    /// <summary>It is drawn between two corners of the interface.</summary>
    public void SetOwner(Node topLeft, Node bottomRight)
    {
        if (platformCamera?.Node.Get<Viewport>() is not { } viewport) return;
        viewport.TopLeft = topLeft;
        viewport.BottomRight = bottomRight;
    }

    public void OnHide(bool hide) => Node.Active = !hide;

    public void PrepareViewing(Action? onEnd)
    {
        onViewingEnd = onEnd;
        // With no camera to wait for, the viewing counts as prepared at once, so the caller gets
        // its callback either way.
        if (platformCamera is null) OnPreparedViewing();
        else platformCamera.Approach();
    }

    /// <summary>The camera has arrived.</summary>
    public void OnPreparedViewing()
    {
        var onEnd = onViewingEnd;
        // Emptied before the call, so the callback runs once, and one that starts a new viewing
        // does not lose what it stored.
        onViewingEnd = null;
        onEnd?.Invoke();
    }

    public void CharacterAnim(string? anim)
    {
        if (!string.IsNullOrEmpty(anim)) character?.GetDown<Animator>()?.SetTrigger(anim);
    }

    /// <summary>
    /// The camera goes on moving, but its arrival then calls nobody.
    /// </summary>
    public void ClearViewing() => onViewingEnd = null;

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        set.Layer = ViewerKit.StageLayer;
        var platform = set.Add<GameFortuneTellerPlatform>();
        platform.platformCamera = ViewerKit.AddViewportCamera(set, new(0, 2.6f, 9), 1.1f, 28).Node.Add<GameFortunetellerCamera>();
        platform.platformCamera.mud = platform;
        platform.fxPit = ViewerKit.AddSpot(set, "Effect");
        platform.character = LoadedFigure.Add(set, "Teller", TELLER, CharacterDef.LoadType.Viewer);
        platform.character.Active = true;
    }
}

/// <summary>Goes up to the figure, and tells its platform when it is there.</summary>
public sealed class GameFortunetellerCamera : Component
{
    const float TIME = 0.8f;

    static Vector3 CLOSE => new(0, 1.7f, 5.4f);

    public GameFortuneTellerPlatform? mud;

    public void Approach() => Tween.Move(Node, CLOSE, TIME, isLocal: true).Then(OnAnimEnd);

    public void OnAnimEnd() => mud.OrNone()?.OnPreparedViewing();
}
