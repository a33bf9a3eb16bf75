using static Quarnel.UILoadingSlideItemBase;

namespace Quarnel;

/// <summary>A picture, a line or a button of the story, with all that it does when pages turn.</summary>
public sealed class UILoadingSlideItem : Component
{
    static readonly int DISTANCE = Material.IdOf("_Distance");

    public UILoadingSlideItemFade[] fadeActions = [];
    public UILoadingSlideItemRotate[] rotateActions = [];
    public UILoadingSlideItemMove[] moveActions = [];
    public UILoadingSlideItemScale[] scaleActions = [];
    public UILoadingSlideItemBlur[] blurActions = [];
    public UILoadingSlideItemEnabled[] enableActions = [];

    public void OnGroupStart(Node gp) => TriggerActions(ActionTrigger.GroupIn, gp);
    public void OnGroupEnd(Node gp) => TriggerActions(ActionTrigger.GroupOut, gp);
    public void OnGoBackIn(Node gp) => TriggerActions(ActionTrigger.GroupGoBackIn, gp);
    public void OnGoBackOut(Node gp) => TriggerActions(ActionTrigger.GroupGoBackOut, gp);

    public void TriggerActions(ActionTrigger trigger, Node gp)
    {
        UILoadingSlideItemBase[] actions = [.. fadeActions, .. rotateActions, .. moveActions, .. scaleActions, .. blurActions, .. enableActions];
        // Quick fingers turn a page before the last turn has faded; its tweens would fight with the new ones.
        if (Array.Exists(fadeActions, fade => fade.CanDoAction(trigger) && fade.CanResponseGroup(Node, gp))) Tween.Stop(Node, UILoadingSlideItemFade.TWEEN);
        foreach (var action in actions) action.Execute(trigger, Node, gp);
    }

    public void UpdateFadeValue(float alpha)
    {
        if (fadeActions.Length > 0 && Node.Get<Widget>() is { } widget) widget.Alpha = alpha;
    }

    /// <summary>A sharp picture is drawn with all others, without the costly material.</summary>
    public void UpdateBlurValue(float distance)
    {
        if (blurActions.Length == 0 || Node.Get<Picture>() is not { } picture) return;
        picture.Material = distance > 0 ? picture.Material ?? new(new Shader(Shader.BLURRED)) : null;
        picture.Material?.Set(DISTANCE, new Vector4(distance, 0, 0, 0));
    }
}
