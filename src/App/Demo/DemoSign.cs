/*
 * Writes the given number of soldiers on a label and adds a count of clicks once it is clicked.
 * The count lives in the local that the click handler captures, so it begins at zero with each
 * Open.
 */
using Quarnel.Engine;
using Quarnel.Ui;

namespace Quarnel.Cli;

/// <summary>Tells over the meadow how many soldiers stand there, and counts clicks.</summary>
static class DemoSign
{
    public static void Open(int figures)
    {
        var node = new Node("Sign", Root.Make("Demo UI").Node) { Layer = Layers.Find("UI"), LocalPosition = new(0, 590, 0) };
        var label = node.Add<Label>();
        (label.Width, label.Height, label.FontSize, label.Touchable) = (1600, 90, 64, true);
        label.Color = new(.96f, .89f, .72f, 1);
        label.Effect = Effect.Outline(new(.11f, .07f, .13f, 1), 3);
        label.Text = $"{figures} soldiers";

        var clicks = 0;
        node.Add<Button>().OnClick.Add(() => label.Text = $"{figures} soldiers, {++clicks} clicks");
    }
}
