namespace Quarnel.Ui;

/// <summary>Lines of running text that scroll: the newest stay in sight, and the oldest go when there are many.</summary>
public sealed class TextList : Component
{
    /// <summary>Grows with its lines.</summary>
    public Label text = null!;
    public ScrollView? view;
    public int mostLines = 100;

    readonly Queue<string> m_lines = [];

    public void Add(string line)
    {
        m_lines.Enqueue(line);
        if (m_lines.Count > mostLines) m_lines.Dequeue();
        text.Text = string.Join('\n', m_lines);
        ShowEnd();
    }

    public void Clear()
    {
        m_lines.Clear();
        text.Text = "";
        ShowEnd();
    }

    void ShowEnd()
    {
        if (view == null) return;
        view.InvalidateBounds();
        view.SetDragAmount(0, text.Height > view.Panel.Height ? 1 : 0, bars: true);
    }
}
