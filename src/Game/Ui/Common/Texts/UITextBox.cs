/*
 * Writes a text, measures it and sets label and ground at the right edge.
 */
namespace Quarnel;

/// <summary>A text at the screen's right side on a ground of its own size.</summary>
public sealed class UITextBox : Component
{
    [Authored] Label? m_text;
    [Authored] Sprite? m_background;
    [Authored] Vector2 m_borderPad;

    public void SetText(string text)
    {
        if (m_text == null) return;
        m_text.Text = text;
        var size = m_text.PrintedSize;
        UIUtility.UpdateScreen(Node);
        // With a width of 1000, a text 200 wide and a pad of 10, x is 390; the ground is 220 wide
        // and so ends at 500, the edge.
        var place = new Vector3(UIUtility.ScreenWidth * 0.5f - size.X * 0.5f - m_borderPad.X, size.Y, 0);
        m_text.Node.LocalPosition = place;
        if (m_background == null) return;
        (m_background.Width, m_background.Height) = ((int)MathF.Round(size.X + 2 * m_borderPad.X), (int)MathF.Round(size.Y + 2 * m_borderPad.Y));
        m_background.Node.LocalPosition = place;
    }
}
