namespace Quarnel.Ui;

/// <summary>Lines of running text that scroll: the newest stay in sight, and the oldest go when there are many.</summary>
public sealed class TextList : Component
{
    readonly Queue<string> m_lines = [];

    /// <summary>Grows with its lines.</summary>
    public Label? Text { get; set; }
    public ScrollView? View { get; set; }
    public int MostLines { get; set; } = 100;

    public void Add(string line)
    {
        m_lines.Enqueue(line);
        if (m_lines.Count > MostLines) m_lines.Dequeue();
        if (Text is null) return;
        Text.Text = string.Join('\n', m_lines);
        ShowEnd();
    }

    public void Clear()
    {
        m_lines.Clear();
        if (Text is null) return;
        Text.Text = "";
        ShowEnd();
    }

    void ShowEnd()
    {
        if (View == null) return;
        View.InvalidateBounds();
        View.SetDragAmount(0, Text!.Height > View.Panel.Height ? 1 : 0, bars: true);
    }
}
