/*
 * Checks that two screen adapters with the same margin both take the expected scale when the
 * window changes its width.
 */
namespace Quarnel.Tests;

public sealed class ScreenAdapterTests : WidgetTest
{
    [Theory]
    [InlineData(1920, 0.9095f)]
    [InlineData(2160, 0.89f / 1.1f)]
    [InlineData(1440, 0.9993f)]
    public void Every_adapter_follows_the_window(int width, float scale)
    {
        Ui.Resize(1600, 1080);
        ScreenAdapter[] adapters = [Box("first").Add<ScreenAdapter>(), Box("second").Add<ScreenAdapter>()];
        foreach (var adapter in adapters) adapter.relativeHMarginMax = 0.1f;
        Ui.Run(0.1f);

        // No Run follows, so the resizing itself must bring the new scale.
        Ui.Resize(width, 1080);

        Assert.All(adapters, adapter => Assert.Equal(scale, adapter.Node.LocalScale.X, 0.001f));
    }
}
