/*
 * Hands both lists to a DetailSteps on the first frame; they are copied there, so later changes to
 * them have no effect.
 */
namespace Quarnel;

/// <summary>Swaps an object's renderers for plainer ones while it is small in the picture.</summary>
public sealed class LODController : Component
{
    public DetailSteps? group;
    public float screenRelativeTransitionHeight = 0.08f;
    public List<Renderer> renderersHigh = [], renderersLow = [];

    protected override void OnFirstFrame()
    {
        if (screenRelativeTransitionHeight is < 0 or > 1)
        {
            Log.Warn("ScreenRelativeTransitionHeight is out of range.");
            // Brings the value into range by dropping sign and whole part: -0.3 becomes 0.3, and
            // 1.5 becomes 0.5.
            screenRelativeTransitionHeight = MathF.Abs(screenRelativeTransitionHeight) % 1;
            Log.Info($"{screenRelativeTransitionHeight}");
        }
        group = Node.Add<DetailSteps>();
        group.Steps = [new(screenRelativeTransitionHeight, [.. renderersHigh]), new(0, [.. renderersLow])];
        group.Measure();
    }
}
