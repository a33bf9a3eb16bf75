/*
 * Makes the tutorial's markers from templates below arrowRoot. The methods return null when the
 * template or arrowRoot is missing, and the typed ones also when the made object lacks the
 * component. No reference is kept here, so the returned one is what the caller has to destroy it
 * with.
 */
namespace Quarnel;

/// <summary>Whoever asks for a marker destroys it.</summary>
public sealed partial class GamePanelTutorial
{
    const float OFF_SCREEN = 10000;

    public UITutorialArrow? CreateArrow(Vector3 pos, UITutorialArrow.ArrowType type, float offset, bool removePluse)
    {
        if (Create<UITutorialArrow>(arrowPrefab) is not { } arrow) return null;
        // Without this tween the arrow's alpha is no longer animated.
        if (removePluse) Node.DestroyNow(arrow.Node.Get<TweenAlpha>());
        arrow.SetInfo(pos, type, offset);
        return arrow;
    }

    public UITutorialFinger? CreateFinger() => Create<UITutorialFinger>(fingerPrefab);
    public Node? CreateTapEffect() => Create(tapEffectPrefab);
    public Node? CreateDeployTarget() => Create(deployDragTarget);

    /// <summary>A frame that closes in from one rectangle on another.</summary>
    public Node? CreateRemind(Bounds from, Bounds to)
    {
        if (Create(remindPrefab) is not { } frame) return null;
        frame.Position = new(OFF_SCREEN);        // until its first step
        var closing = frame.Add<GameTutorialRemindTween>();
        closing.from = from;
        closing.to = to;
        closing.mySprite = frame.Get<Widget>();
        return frame;
    }

    Node? Create(Template? template) => template is null || arrowRoot == null ? null : template.Make(arrowRoot);

    /// <summary>
    /// Adds to the other Create the check for a component of type T.
    /// </summary>
    T? Create<T>(Template? template) where T : Component
    {
        var made = Create(template);
        if (made?.Get<T>() is { } marker) return marker;
        // The caller gets null and could not remove the object, so it must go here.
        Node.DestroyNow(made);
        return null;
    }
}
