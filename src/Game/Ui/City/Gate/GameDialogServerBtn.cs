/*
 * Shows a server's prefix and address on a button and reports a click, with the index given to
 * Init, to the dialog above it.
 */
namespace Quarnel;

/// <summary>One server to choose.</summary>
public sealed class GameDialogServerBtn : Component
{
    const int TOTAL_LENGTH = 30;
    const string CUT = "...";

    public Label? label;

    int m_index;

    public void Init(string url, string? name, int index)
    {
        m_index = index;
        var text = name + url.Replace("http://", "").Replace("https://", "");
        // A cut text is exactly 30 long: 27 characters and the three dots.
        label?.Text = text.Length > TOTAL_LENGTH ? text[..(TOTAL_LENGTH - CUT.Length)] + CUT : text;
    }

    protected override void OnFirstFrame() => Node.Get<Button>()?.OnClick.Add(Choose);

    void Choose() => Node.GetUp<GameDialogSelectServer>()?.OnSelectServer(m_index);
}
