namespace Quarnel;

/// <summary>Clicks its object for a game controller, as long as a finger could.</summary>
public sealed class UIButtonTirggerDetection : Component
{
    public void ControllerButtonDetection()
    {
        if (Node.Get<Widget>() is { IsLive: true, Touchable: true }) Node.Send("OnClick");
    }
}
