namespace Quarnel;

/// <summary>Tells when the player's calendar has turned a leaf. It looks once a minute.</summary>
public sealed class DailyTimerMgr : Component
{
    const float INTERVAL = 60;

    sealed class Shared { public DailyTimerMgr? s_instance; }
    static Shared S => World.State<Shared>();

    DateTime m_lastDate = DateTime.MinValue;

    /// <summary>Also after the first minute.</summary>
    public event Action? onLocalDayChanged;

    public static DailyTimerMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("DailyTimer").Add<DailyTimerMgr>());

    protected override void OnCreated() => Run(DailyTimer());

    IEnumerator<Wait> DailyTimer()
    {
        while (true)
        {
            yield return Wait.Seconds(INTERVAL);
            var today = QUtility.UserNow.Date;
            if (today <= m_lastDate) continue;
            m_lastDate = today;
            onLocalDayChanged?.Invoke();
        }
    }
}
