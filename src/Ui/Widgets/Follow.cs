namespace Quarnel.Ui;

/// <summary>Keeps its node over another one, of the scene or of the interface.</summary>
public class Follow : Component
{
    public Node? Target { get; set; }
    public Camera? GameCamera { get; set; }
    public Camera? UiCamera { get; set; }
    public bool HideOffScreen { get; set; } = true;
    public bool DieWithTarget { get; set; }
    public bool Visible { get; private set; }
    public HandlerSet<Action<bool>> OnVisible { get; } = new();

    public void UpdateNow() { }
    public void UpdateNextFrame() { }
}
