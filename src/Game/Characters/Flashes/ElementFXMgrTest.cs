/*
 * Starts testCount flashes at random points on a sphere round its node, then calls itself again
 * after testInterval seconds.
 */
namespace Quarnel;

/// <summary>For those who make flashes: showers of them round its node, for ever.</summary>
public sealed class ElementFXMgrTest : Component
{
    public float testInterval = 1;
    public int testCount = 10;
    public float areaSize = 2;
    public float scaleMin = 1, scaleMax = 10;

    protected override void OnFirstFrame() => Shower();

    void Shower()
    {
        for (var i = 0; i < testCount; i++)
        {
            var height = Whim.Float(-1, 1);
            // The root keeps the point at distance 1: a height of 0.6 leaves 0.8 sideways. An even
            // spread of heights covers the sphere evenly.
            var onSphere = new Vector3(0, height, MathF.Sqrt(1 - height * height)).Yawed(Whim.Float(0, 360));
            ElementFXMgr.Play(Node.Position + onSphere * areaSize, Whim.Int(1, 6), Whim.Float(scaleMin, scaleMax));
        }
        Call(nameof(Shower), testInterval);
    }
}
