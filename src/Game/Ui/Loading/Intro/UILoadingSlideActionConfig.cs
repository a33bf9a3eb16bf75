namespace Quarnel;

/// <summary>How long an action of the story takes, in seconds.</summary>
public abstract class UILoadingSlideActionConfig
{
    public float time, delay;
    public Ease easeType;

    internal void Pace(Tween tween) => tween.After(delay).Eased(easeType);
}

public sealed class UILoadingSlideActionFadeConfig : UILoadingSlideActionConfig
{
    public float fromAlpha, toAlpha;
}

public sealed class UILoadingSlideActionBlurConfig : UILoadingSlideActionConfig
{
    public float fromVal, toVal;
}

public sealed class UILoadingSlideActionMoveConfig : UILoadingSlideActionConfig
{
    public Vector3 targetLocalPosition;
}

public sealed class UILoadingSlideActionRotateConfig : UILoadingSlideActionConfig
{
    public Vector3 targetLocalAngle;
}

public sealed class UILoadingSlideActionScaleConfig : UILoadingSlideActionConfig
{
    public Vector3 targetLocalScale;
}

public sealed class UILoadingSlideActionEnableConfig
{
    public float invokeTime;
    public bool targetEnabled;
}
