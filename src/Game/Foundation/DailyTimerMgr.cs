namespace Quarnel;

/// <summary>The player's midnight: the first frame of each new day, in the time zone that he has chosen.</summary>
public sealed class DailyTimerMgr : Component
{
    sealed class Shared { public DailyTimerMgr? s_instance; }
    static Shared S => World.State<Shared>();

    /// <summary>None before his data has come: until then nobody knows his zone.</summary>
    DateTime? m_lastDate;

    /// <summary>Whatever is once or so often a day begins anew here. A clock that is set back gives no day twice.</summary>
    public event Action? onLocalDayChanged;

    public static DailyTimerMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("DailyTimer").Add<DailyTimerMgr>());

    /// <summary>The player's data is of today.</summary>
    public void Begin() => m_lastDate ??= QUtility.UserNow.Date;

    protected override void OnFrame()
    {
        var today = QUtility.UserNow.Date;
        if (!(today > m_lastDate)) return;
        m_lastDate = today;
        onLocalDayChanged?.Invoke();
    }
}
