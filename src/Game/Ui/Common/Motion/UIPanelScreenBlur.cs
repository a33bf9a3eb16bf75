namespace Quarnel;

/// <summary>Shows the blurred picture of the scene behind dialogs.</summary>
public sealed class UIPanelScreenBlur : Component
{
    public Picture? texture;

    /// <summary>One picture is enough: the camera rests at the end of the first frame that is drawn.</summary>
    public void ScheduleDetachCamera() => Run(DetachCamera());

    static IEnumerator<Wait> DetachCamera()
    {
        do yield return Wait.FrameEnd;
        while (Host.Current.IsHidden);
        UIScreenBlur.DisableCamera();
    }
}
