namespace Quarnel;

/// <summary>Lets the city follow the hand equally in a window of any size.</summary>
public sealed class PanByWindowHeight : Component
{
    /// <summary>How far along its way the camera goes for a drag as long as the window is high.</summary>
    public float distance;

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDisabled() => Screen.Resized -= Fit;

    void Fit() => Node.Get<CameraWaypointGroup>()!.m_panScale = distance / Math.Max(1, Screen.Height);
}
