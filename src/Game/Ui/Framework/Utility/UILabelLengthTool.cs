namespace Quarnel;

/// <summary>Keeps a label that grows with its text from growing too wide.</summary>
public sealed class UILabelLengthTool : Component
{
    public Label? label;
    public int maxWidth;

    protected override void OnLateFrame()
    {
        label ??= Node.Get<Label>();
        if (label != null && label.Overflow == Overflow.ResizeFree && label.Width > maxWidth) Limit(label);
    }

    void Limit(Label label)
    {
        label.Align = Align.Left;
        label.Overflow = Overflow.Shrink;
        label.MaxLines = 1;
        label.Pivot = Pivot.Left;
        label.Width = maxWidth;
    }
}
