namespace Quarnel;

/// <summary>Tells the keys of a test scene and how many units stand in it.</summary>
public sealed class Intro : Component
{
    public Label label = null!;
    public Node? unitRoot;

    protected override void OnFrame() =>
        label.Text = $"\"Space\": Add Unit\n\"Backspace\": Del Unit\nUnit Count: {unitRoot.OrNone()?.Children.Count ?? 0}";
}
