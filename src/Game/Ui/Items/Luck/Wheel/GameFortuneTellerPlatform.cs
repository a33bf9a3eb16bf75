namespace Quarnel;

/// <summary>A stage for a figure beside the wheel, with a camera that moves into place first.</summary>
public sealed class GameFortuneTellerPlatform : Component
{
    public Camera? platformCamera;
    public Animator? cameraAnimator, characterAnimator;
    public Node? fxPit;
    public Viewport? viewport;
    Action? onViewingEnd;

    public void SetOwner(Node topLeft, Node bottomRight)
    {
        viewport?.TopLeft = topLeft;
        viewport?.BottomRight = bottomRight;
    }

    public void OnHide(bool hide) => Node.Active = !hide;

    public void PrepareViewing(Action? onEnd)
    {
        onViewingEnd = onEnd;
        if (platformCamera is null || cameraAnimator is null) OnPreparedViewing();
        cameraAnimator?.SetTrigger("prepare");
    }

    public void OnPreparedViewing()
    {
        var onEnd = onViewingEnd;
        onViewingEnd = null;
        onEnd?.Invoke();
    }

    public void CharacterAnim(string? anim)
    {
        if (!string.IsNullOrEmpty(anim)) characterAnimator?.SetTrigger(anim);
    }

    public void ClearViewing() => onViewingEnd = null;

    protected override void OnCreated()
    {
        if (viewport is not null) viewport = platformCamera?.Node.Get<Viewport>();
    }
}

/// <summary>Tells its platform when the camera has arrived.</summary>
public sealed class GameFortunetellerCamera : Component
{
    public GameFortuneTellerPlatform? mud;

    public void OnAnimEnd() => mud?.OnPreparedViewing();
}
