namespace Quarnel;

/// <summary>The city's ground and the limits of its view, for behaviour trees to read as "ManorBoundary".</summary>
public sealed class ManorViewSetting : Component
{
    public float FOV = 60;

    /// <summary>Degrees by which the boundary is turned about its middle.</summary>
    public float boundayAngle = 45;

    /// <summary>In x and z of the world, before it is turned.</summary>
    public Rect manorBoundary = new(-35, -65, 60, 50);

    public float MIN_ROTATION_X = 20, MAX_ROTATION_X = 40;
    public float MIN_CAMERA_DISTANCE = 60, MAX_CAMERA_DISTANCE = 100;
    public float MIN_ROTATION_Y = 150, MAX_ROTATION_Y = 170;
    public float MIN_CAMERA_SPEED = 20, MAX_CAMERA_SPEED = 50;
    public float cameraDistance = 80, cameraRotationY = 160, cameraRotationX = 30, cameraSpeed = 30;
    public Vector3 manorCenter = new(-12, -3.5f, -17.6f);

    /// <param name="rotation">Turns the point as the boundary is turned, against the clock; false turns it back.</param>
    public Vector2 GetRotationResult(float x, float y, bool rotation) =>
        Vector2.Transform(new(x, y), Matrix3x2.CreateRotation(float.DegreesToRadians(rotation ? boundayAngle : -boundayAngle), manorBoundary.Centre));

    protected override void OnCreated() => TreeVariables.Global.Set("ManorBoundary", this);
}
