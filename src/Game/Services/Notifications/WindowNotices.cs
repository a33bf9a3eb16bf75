namespace Quarnel;

/// <summary>On a desktop, notices come while the window is put away: it asks for attention, and its title says why. They end with the program.</summary>
public sealed class WindowNotices : INotices
{
    const string ALLOWED = "NoticesAllowed";

    readonly List<Notice> m_waiting = [];
    Notice? m_shown;
    int m_number;

    public WindowNotices() => World.Current.Frame.On(Phase.Calls, ShowDue);

    public event Action<Notice?>? onLaunch;

    public int EnabledTypes => Settings.Int(ALLOWED);

    public IReadOnlyList<Notice> Waiting => m_waiting;

    public void Register(int types) => Settings.Set(ALLOWED, types);

    public string Schedule(Notice notice)
    {
        m_waiting.Add(notice);
        return (++m_number).ToString();
    }

    public void CancelAll() => m_waiting.Clear();

    public void ClearShown()
    {
        if (m_shown is not { } shown) return;
        m_shown = null;
        Host.Current.Notice = null;
        onLaunch?.Invoke(shown);
    }

    void ShowDue()
    {
        if (m_waiting.Count == 0) return;
        var due = m_waiting.MinBy(static notice => notice.Due)!;
        if (due.Due > Clock.Date) return;
        m_waiting.Remove(due);
        m_shown = due;
        Host.Current.Notice = $"{due.BarText} {due.Body}";
    }
}
