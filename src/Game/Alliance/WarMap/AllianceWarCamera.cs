/*
 * Moves and zooms the war camera within limits that depend on the shape of the screen. OnDrag and
 * OnPinch work out a new place or field of view, and both pass through CalCameraPos, which keeps
 * the camera inside the limits for the current zoom. OnLateFrame then writes the stored place and
 * zoom to the camera, so these two fields decide what lasts beyond a frame. OnCreated takes their
 * first values from the camera itself.
 */
namespace Quarnel;

/// <summary>The camera over the Heath: it follows a finger, and two fingers or the wheel zoom.</summary>
public sealed class AllianceWarCamera : Component
{
    sealed class Shared { public AllianceWarCamera? s_camera; }

    /// <summary>Both from the narrowest screen to the widest.</summary>
    public SiegeCameraSettings[] CameraSettingsList = [];
    public AllianceWarCameraSettings[] CameraLimitList = [];
    public Camera? cameraTarget;

    /// <summary>Metres for a drag across the whole screen.</summary>
    public float dragScale = 8;

    /// <summary>Degrees for each pixel that two fingers move apart.</summary>
    public float m_wheelScale = 0.2f;

    AllianceWarCameraSettings? m_curCameraLimit;
    float m_cameraFOV = 25;
    Vector3 m_cameraMovePos;
    bool m_inPinch;

    public static AllianceWarCamera? Instance => World.State<Shared>().s_camera;

    /// <summary>0 fully zoomed in, 1 fully zoomed out.</summary>
    public float cameraScaleValue => Limits is { } limits ? (m_cameraFOV - limits.fovMin) / (limits.fovMax - limits.fovMin) : 0;

    AllianceWarCameraSettings? Limits
    {
        get
        {
            if (m_curCameraLimit is null) GetProperSettings();
            return m_curCameraLimit;
        }
    }

    public SiegeCameraSettings? GetProperSettings()
    {
        var ratio = (float)Screen.Width / Screen.Height;
        // Takes the first entry wide enough, so the lists must run from narrow to wide. With
        // entries for 1.5, 1.9 and 100, a 16:9 screen (1.78) gets the one for 1.9; a screen wider
        // than them all gets the last. The limits are stored as a side effect, even though only
        // the preset is returned.
        m_curCameraLimit = Array.Find(CameraLimitList, limits => limits.WHRatio >= ratio) ?? CameraLimitList.LastOrDefault();
        return Array.Find(CameraSettingsList, preset => preset.WHRatio >= ratio) ?? CameraSettingsList.LastOrDefault();
    }

    /// <summary>Place and zoom that the player has found stay.</summary>
    public void CameraFocus()
    {
        if (GetProperSettings() is not { pos: { } pose } preset || cameraTarget.OrNone() is not { } camera) return;
        // Place and zoom set here last only until OnLateFrame writes the stored ones back; the
        // rotation is not stored, so it remains.
        camera.Node.LocalPosition = pose.LocalPosition;
        camera.Node.LocalRotation = pose.LocalRotation;
        camera.FieldOfView = preset.FOV;
    }

    public void CalCameraPos(float curPosX, float curPosY)
    {
        if (Limits is not { } limits || cameraTarget.OrNone() is not { } camera) return;
        var scale = Math.Clamp(cameraScaleValue, 0, 1);
        // The Min limits apply fully zoomed in and the others fully zoomed out, with a blend
        // between. A left limit of -20 zoomed in and -5 zoomed out gives -12.5 halfway. The local
        // Clamp does not throw when limits cross, as Math.Clamp would.
        var x = Clamp(curPosX, float.Lerp(limits.cameraPosLeftLimitMin, limits.cameraPosLeftLimit, scale),
            float.Lerp(limits.cameraPosRightLimitMin, limits.cameraPosRightLimit, scale));
        var z = Clamp(curPosY, float.Lerp(limits.cameraPosBottomLimitMin, limits.cameraPosBottomLimit, scale),
            float.Lerp(limits.cameraPosTopLimitMin, limits.cameraPosTopLimit, scale));
        m_cameraMovePos = new(x, camera.Node.LocalPosition.Y, z);
        // Written at once as well as stored, so that a second drag in the same frame starts from
        // the moved place.
        camera.Node.LocalPosition = m_cameraMovePos;
    }

    public void OnDrag(Gesture gesture)
    {
        if (m_inPinch || gesture.Fingers.Count != 1 || cameraTarget.OrNone() is not { } camera) return;
        var place = camera.Node.LocalPosition;
        // Subtracted, so the camera goes against the finger and the land seems to go with it. With
        // dragScale 50, a drag across half the screen moves it 25 units before clamping.
        CalCameraPos(place.X - gesture.Move.X * (dragScale / Screen.Width), place.Z - gesture.Move.Y * (dragScale / Screen.Height));
    }

    public void OnPinch(Gesture gesture)
    {
        if (gesture.Delta == 0 || Limits is not { } limits || cameraTarget.OrNone() is not { } camera) return;
        // Fingers moving apart narrow the view: from 32 degrees, a delta of 40 at 0.05 per pixel
        // gives 30.
        m_cameraFOV = Math.Clamp(camera.FieldOfView - gesture.Delta * m_wheelScale, limits.fovMin, limits.fovMax);
        m_inPinch = true;
        // The place has not moved, but the limits depend on the zoom, so it has to be clamped
        // again.
        CalCameraPos(camera.Node.LocalPosition.X, camera.Node.LocalPosition.Z);
    }

    protected override void OnCreated()
    {
        World.State<Shared>().s_camera = this;
        if (cameraTarget == null) cameraTarget = Node.Get<Camera>();
        if (cameraTarget.OrNone() is not { } camera) return;
        m_cameraMovePos = camera.Node.LocalPosition;
        m_cameraFOV = camera.FieldOfView;
    }

    protected override void OnLateFrame()
    {
        if (cameraTarget.OrNone() is { } camera)
        {
            camera.FieldOfView = m_cameraFOV;
            camera.Node.LocalPosition = m_cameraMovePos;
        }
        // Cleared once a frame, so a pinch holds off only the drags that follow it in the same
        // frame.
        m_inPinch = false;
    }

    /// <summary>The lower end wins where they cross.</summary>
    static float Clamp(float value, float low, float high) => value < low ? low : Math.Min(value, high);
}
