namespace Quarnel;

/// <summary>Turns an effect to the camera.</summary>
public sealed class FXBillboard : Component
{
    /// <summary>The main camera, unless another looks on.</summary>
    public Camera? facingCamera;
    Camera? m_Camera;

    protected override void OnEnabled() => m_Camera = Camera.Main;

    protected override void OnFrame()
    {
        if ((facingCamera.OrNone() ?? m_Camera.OrNone()) is not { } camera) return;
        Node.LookAt(Node.Position - camera.Node.Forward, camera.Node.Up);
    }
}
