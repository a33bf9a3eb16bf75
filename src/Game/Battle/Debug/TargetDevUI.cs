namespace Quarnel;

/// <summary>In a developer's scene: no army gets a target, and the battle's clock is shown.</summary>
public sealed class TargetDevUI : Component
{
    /// <summary>Can be read on any ground.</summary>
    public static void ShadowText(Rect place, string text, GuiStyle style)
    {
        DevGui.Label(place, text, style with { Color = new(0, 0, 0, 1) });
        DevGui.Label(DevGui.At(place.Left + 1, place.Bottom + 1, place.Width, place.Height), text, style);
    }

    protected override void OnFirstFrame() => TargetMgr.Instance.DebugHold = true;

    protected override void OnFrame()
    {
        var text = UIUtility.Format("Time Scale: {0}, Time {1}", Clock.Scale, CommandRunner.Instance.GetTime());
        DebugText.Instance.SetText2D(text, Vector4.One);
    }
}
