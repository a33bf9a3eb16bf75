/*
 * Gives the camera modules their common frame. A subclass moves the camera in Update and overrides
 * just the gestures that it answers, as the rest do nothing. UpdateFxs lays the module's effects
 * over the pose it finds, so it belongs after Update.
 */
namespace Quarnel;

/// <summary>One way of moving a camera. The player's gestures reach the module that is active.</summary>
public abstract class CombatCameraModuleBase(Camera camera)
{
    public Camera MyCamera => camera;
    public List<ICameraFx> FxCtrls { get; } = [];
    public float TransitionTime { get; protected init; }
    public bool AllowsFXs { get; protected init; }

    protected Node Eye => camera.Node;

    public static void ApplyFxs(List<ICameraFx> effects, Camera camera, bool enabled)
    {
        if (effects.Count == 0) return;
        var position = camera.Node.Position;
        var rotation = camera.Node.Rotation;
        var fov = camera.FieldOfView;
        // Each effect gets the pose as the one before it left it, so the list's order can matter.
        // The camera itself is written once, after the last effect.
        foreach (var fx in effects) fx.Update(Clock.Delta, enabled, ref position, ref rotation, ref fov);
        camera.Node.Position = position;
        camera.Node.Rotation = rotation;
        camera.FieldOfView = fov;
    }

    /// <summary>
    /// An override that doesn't call this has to activate the module's effects itself.
    /// </summary>
    public virtual void OnActivate()
    {
        foreach (var fx in FxCtrls) fx.Activate();
    }

    public virtual void OnDeactivate()
    {
        foreach (var fx in FxCtrls) fx.Deactivate();
    }

    /// <param name="movement">In metres, to the camera's right and ahead.</param>
    public virtual void PanCamera(Vector2 movement) { }

    public virtual void OnTap() { }

    public virtual void ZoomCamera(float distance) { }

    public virtual void Rotate(float angle) { }

    public abstract void Update(float deltaTime);

    public virtual bool IsFinished() => false;

    public void UpdateFxs() => ApplyFxs(FxCtrls, camera, enabled: true);

    protected static Vector3 Turned(Vector3 way, float yaw) => Vector3.Transform(way, Turn.By(0, yaw, 0));

    /// <summary>
    /// The gesture's y becomes z, and the turn is about the vertical axis, so the height stays 0.
    /// </summary>
    protected static Vector3 OnGround(Vector2 movement, float yaw) => Turned(new(movement.X, 0, movement.Y), yaw);
}
