namespace Quarnel;

/// <summary>Shows the blurred picture of the scene behind dialogs.</summary>
public sealed class UIPanelScreenBlur : Component
{
    public Picture? texture;

    /// <summary>One picture is enough: the camera rests once this frame is drawn.</summary>
    public void ScheduleDetachCamera() => Run(DetachCamera());

    static IEnumerator<Wait> DetachCamera()
    {
        yield return Wait.FrameEnd;
        UIScreenBlur.DisableCamera();
    }
}
