namespace Quarnel.Ui;

/// <summary>Tells handlers what fingers do on its node.</summary>
public class Trigger : TouchTarget
{
    public HandlerSet<Action> OnPress { get; } = new();
    public HandlerSet<Action> OnRelease { get; } = new();
    public HandlerSet<Action> OnClick { get; } = new();
    public HandlerSet<Action> OnDragStart { get; } = new();
    /// <summary>The movement since the last call, in pixels.</summary>
    public HandlerSet<Action<Vector2>> OnDrag { get; } = new();
    /// <summary>A held finger came, perhaps from elsewhere.</summary>
    public HandlerSet<Action> OnDragOver { get; } = new();
    public HandlerSet<Action> OnDragOut { get; } = new();
    public HandlerSet<Action> OnDragEnd { get; } = new();

    /// <summary>For tips: shown while a finger rests here, also one that slid in.</summary>
    public void WhileHeld(Action show, Action hide)
    {
        OnPress.Add(show);
        OnRelease.Add(hide);
        OnDragOver.Add(show);
        OnDragOut.Add(hide);
        OnDragEnd.Add(hide);
    }

    protected internal override bool TakesDrags => OnDragStart.Count + OnDrag.Count > 0;

    protected internal override void OnTouch(TouchStep step, Touch touch)
    {
        switch (step)
        {
            case TouchStep.Press: OnPress.Raise(); break;
            case TouchStep.Release: OnRelease.Raise(); break;
            case TouchStep.DragStart: OnDragStart.Raise(); break;
            case TouchStep.Drag: OnDrag.Raise(touch.Delta); break;
            case TouchStep.DragOver: OnDragOver.Raise(); break;
            case TouchStep.DragOut: OnDragOut.Raise(); break;
            case TouchStep.DragEnd: OnDragEnd.Raise(); break;
        }
    }

    protected override void Click() => OnClick.Raise();

    /// <summary>Added to something that nobody could touch yet, it makes it touchable.</summary>
    protected override void OnCreated()
    {
        if (Node.Get<Widget>() is { } widget) widget.Touchable = true;
    }
}
