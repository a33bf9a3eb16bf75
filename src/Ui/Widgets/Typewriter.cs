namespace Quarnel.Ui;

/// <summary>Lets the text of its node's label appear letter by letter, in real time. It starts whenever it is switched on.</summary>
public class Typewriter : Component
{
    Label? m_label;
    float m_shown;

    public int CharsPerSecond { get; set; } = 20;
    public bool IsActive { get; private set; }
    public HandlerSet<Action> OnFinished { get; } = new();

    /// <summary>Begins with the first letter of the text that the label has now.</summary>
    public void Restart()
    {
        m_label = m_label.OrNone() ?? Node.Get<Label>();
        if (m_label is null) return;
        IsActive = true;
        m_shown = 0;
        m_label.ShownCharacters = 0;
    }

    /// <summary>Shows the whole text at once.</summary>
    public void Finish()
    {
        if (!IsActive) return;
        IsActive = false;
        if (m_label.OrNone() is { } label) label.ShownCharacters = int.MaxValue;
        OnFinished.Raise();
    }

    protected override void OnEnabled() => Restart();

    protected override void OnFrame()
    {
        if (!IsActive || m_label.OrNone() is not { } label) return;
        m_shown += Clock.RealDelta * CharsPerSecond;
        if (m_shown >= label.PlainText.Length) Finish();
        else label.ShownCharacters = (int)m_shown;
    }
}
