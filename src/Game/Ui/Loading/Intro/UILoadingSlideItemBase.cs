namespace Quarnel;

/// <summary>Something that an item of the story does, and when.</summary>
public abstract class UILoadingSlideItemBase
{
    public enum ActionTrigger { None, GroupIn, GroupOut, GroupGoBackIn, GroupGoBackOut }

    /// <summary>For whoever reads the layout.</summary>
    public string actionName = "";
    public ActionTrigger[] actionTriggers = [];
    /// <summary>Without any it answers to its item's parent.</summary>
    public Node[] responseGroups = [];

    public void Execute(ActionTrigger trigger, Node obj, Node gp)
    {
        if (CanDoAction(trigger) && CanResponseGroup(obj, gp)) Do(obj);
    }

    public bool CanDoAction(ActionTrigger trigger) => Array.IndexOf(actionTriggers, trigger) >= 0;

    public bool CanResponseGroup(Node obj, Node gp) => responseGroups.Length > 0 ? responseGroups.Contains(gp) : obj.Parent == gp;

    public abstract void Do(Node obj);
}

public sealed class UILoadingSlideItemFade : UILoadingSlideItemBase
{
    internal const string TWEEN = "fade";

    public UILoadingSlideActionFadeConfig? config;

    public override void Do(Node obj)
    {
        if (config is null || obj.Get<UILoadingSlideItem>() is not { } item) return;
        config.Pace(Tween.Value(obj, FormatAlphaValue(config.fromAlpha), FormatAlphaValue(config.toAlpha), config.time, item.UpdateFadeValue).Named(TWEEN));
    }

    static float FormatAlphaValue(float alpha) => Math.Clamp(alpha, 0, 1);
}

public sealed class UILoadingSlideItemBlur : UILoadingSlideItemBase
{
    public UILoadingSlideActionBlurConfig? config;

    public override void Do(Node obj)
    {
        if (obj.Get<UILoadingSlideItem>() is { } item) config?.Pace(Tween.Value(obj, config.fromVal, config.toVal, config.time, item.UpdateBlurValue));
    }
}

public sealed class UILoadingSlideItemMove : UILoadingSlideItemBase
{
    public UILoadingSlideActionMoveConfig? config;
    public bool useIphoneXPos;
    public Vector3 iphoneXPos;

    public override void Do(Node obj) =>
        config?.Pace(Tween.Move(obj, useIphoneXPos && UIIphoneXReplaceHelper.UseIphonex() ? iphoneXPos : config.targetLocalPosition, config.time, isLocal: true));
}

public sealed class UILoadingSlideItemRotate : UILoadingSlideItemBase
{
    public UILoadingSlideActionRotateConfig? config;

    public override void Do(Node obj) => config?.Pace(Tween.Rotate(obj, Turn.By(config.targetLocalAngle), config.time, isLocal: true));
}

public sealed class UILoadingSlideItemScale : UILoadingSlideItemBase
{
    public UILoadingSlideActionScaleConfig? config;

    public override void Do(Node obj) => config?.Pace(Tween.Scale(obj, config.targetLocalScale, config.time));
}

public sealed class UILoadingSlideItemEnabled : UILoadingSlideItemBase
{
    public UILoadingSlideActionEnableConfig? config;

    Node? m_obj;

    public override void Do(Node obj)
    {
        m_obj = obj;
        if (config is not null) Invoker.Instance.Invoke(DoEnable, config.invokeTime);
    }

    void DoEnable()
    {
        if (m_obj != null) m_obj!.Active = config!.targetEnabled;
    }
}
