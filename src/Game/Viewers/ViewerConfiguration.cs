namespace Quarnel;

/// <summary>How a stage's camera and model are posed, counted from where the template has them.</summary>
public sealed class ViewerConfiguration
{
    public Vector3 cameraOffset;
    public Quaternion cameraRotation = Quaternion.Identity;
    /// <summary>0 leaves the template's.</summary>
    public float cameraFieldOfView, cameraOrthographicSize;
    public float rotateAngle;

    public override string ToString() => UIUtility.Format(
        "[ViewerConfiguration] RelativeOffset{0} RelativeRotation{1} RelativeRotateAngle({2}) FieldOfView({3})",
        cameraOffset, cameraRotation, rotateAngle, cameraFieldOfView);
}

/// <summary>Lets a model's template carry the pose in which it is best seen.</summary>
public sealed class ViewerObject : Component
{
    public ViewerConfiguration viewerConfig = new();
}
