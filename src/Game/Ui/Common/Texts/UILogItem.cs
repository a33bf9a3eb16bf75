/*
 * Passes a line's text, highlight and size on to its label and sprite.
 */
namespace Quarnel;

/// <summary>One line of a list of what has happened.</summary>
public sealed class UILogItem : Component
{
    const int MARGIN = 5;

    public Label? label;
    public Sprite? highlight;

    public int ID { get; set; }
    public bool Highlight { set => highlight.Show(value); }
    public string Text { set => label.Write(value); }

    public void SetDimensions(int width, int height)
    {
        label?.Width = width;
        label?.Height = height;
        highlight?.Width = width;
        // The ground is 5 higher than the label; a missing part is skipped.
        highlight?.Height = height + MARGIN;
    }
}
