namespace Quarnel;

/// <summary>How the war's camera begins on a screen of some shape.</summary>
public sealed class SiegeCameraSettings
{
    public string name = "";

    /// <summary>Its place and angle are taken.</summary>
    public Node? pos;

    /// <summary>Upright, in degrees.</summary>
    public float FOV;

    /// <summary>The widest screen that it serves.</summary>
    public float WHRatio;
}

/// <summary>How far the war's camera may go, zoomed out and zoomed in. It never changes its height.</summary>
public sealed class AllianceWarCameraSettings
{
    public float cameraPosLeftLimit = -15, cameraPosRightLimit = 10, cameraPosTopLimit = -10, cameraPosBottomLimit = -50;
    public float cameraPosLeftLimitMin = -15, cameraPosRightLimitMin = 10, cameraPosTopLimitMin = -10, cameraPosBottomLimitMin = -50;
    public float fovMin = 20, fovMax = 30;

    /// <summary>The widest screen that they serve.</summary>
    public float WHRatio;
}
