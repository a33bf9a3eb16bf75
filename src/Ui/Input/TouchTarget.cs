namespace Quarnel.Ui;

public enum TouchStep : byte { Press, Release, Click, DragStart, Drag, DragOver, DragOut, DragEnd }

/// <summary>
/// A component that feels what fingers do on its node. Only a click is also a message, "OnClick", which everything on the node gets and which
/// the back key sends too; the other steps are not, because many classes have an OnPress or OnRelease of their own.
/// </summary>
public abstract class TouchTarget : Component
{
    /// <summary>
    /// Whether each of several quick clicks counts, as on a plus. Otherwise only the first does, so that a double one pays once
    /// and takes out nothing that it has put in.
    /// </summary>
    public bool Quick { get; set; } = true;

    /// <summary>Whether a drag that begins here is its own; otherwise the scroll view round it moves.</summary>
    protected internal virtual bool TakesDrags => false;

    protected internal abstract void OnTouch(TouchStep step, Touch touch);

    protected abstract void Click();

    void OnClick()
    {
        if (IsLive) Click();
    }
}
