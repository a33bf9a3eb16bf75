namespace Quarnel;

/// <summary>In a developer's scene: no army gets a target, and the battle's clock is shown.</summary>
public sealed class TargetDevUI : Component
{
    protected override void OnFirstFrame() => TargetMgr.Instance.DebugHold = true;

    protected override void OnFrame()
    {
        var text = UIUtility.Format("Time Scale: {0}, Time {1}", Clock.Scale, CommandRunner.Instance.GetTime());
        DebugText.Instance.SetText2D(text, Vector4.One);
    }
}
