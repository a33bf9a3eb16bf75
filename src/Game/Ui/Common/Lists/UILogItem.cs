/*
 * Passes text, highlight and size on to the label and sprite of one line, while ID is only stored
 * for whoever handles the list.
 */
namespace Quarnel;

/// <summary>One line of a log's list.</summary>
public sealed class UILogItem : Component
{
    const int HIGHLIGHT_MARGIN = 5;

    public Label? label;
    public Sprite? highlight;

    public int ID { get; set; }
    public bool Highlight { set => highlight.Show(value); }
    public string Text { set => label.Write(value); }

    public void SetDimensions(int width, int height)
    {
        Resize(label, width, height);
        // The highlight is a little higher than the text: a line of 20 gets one of 25.
        Resize(highlight, width, height + HIGHLIGHT_MARGIN);
    }

    static void Resize(Widget? widget, int width, int height)
    {
        if (widget == null) return;
        widget.Width = width;
        widget.Height = height;
    }
}
