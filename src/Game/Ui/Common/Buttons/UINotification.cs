/*
 * Writes a count into a label, and only when the number differs from the last one.
 */
namespace Quarnel;

/// <summary>A badge that counts what waits.</summary>
public sealed class UINotification : Component
{
    public Label? label;
    public Sprite? background;

    int m_number;

    public void SetNumber(int number)
    {
        if (number == m_number) return;
        m_number = number;
        if (label is not null) label.Text = number.ToString();
    }
}
