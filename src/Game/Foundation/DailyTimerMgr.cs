namespace Quarnel;

/// <summary>The player's midnight: the first frame of each new day, in the time zone that he has chosen.</summary>
public sealed class DailyTimerMgr : Component
{
    sealed class Shared { public DailyTimerMgr? s_instance; }
    static Shared S => World.State<Shared>();

    /// <summary>A journey sets the player back by no more. Else the clock was wrong, and nobody waits for its date: the realm sees it so, too.</summary>
    const int MOST_DAYS_BACK = 3;

    static readonly TimeSpan A_LITTLE = TimeSpan.FromMinutes(1);

    /// <summary>None before his data has come: until then nobody knows his zone.</summary>
    DateTime? m_lastDate;

    long m_lastMoment;

    /// <summary>
    /// Whatever is counted here for a day begins anew. What the realm keeps comes with the answer to this moment's question.
    /// A clock that is set back gives no day twice.
    /// </summary>
    public event Action? onLocalDayChanged;

    /// <summary>While a new day is told of: the one before it in this game, which is not yesterday if the computer has slept.</summary>
    public DateTime FormerDay { get; private set; }

    public static DailyTimerMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("DailyTimer").Add<DailyTimerMgr>());

    /// <summary>The player's data is of today.</summary>
    public void Begin() => m_lastDate ??= QUtility.UserNow.Date;

    protected override void OnFrame()
    {
        if (m_lastDate is not { } last) return;
        HeedSetClock();
        var now = QUtility.UserNow;
        if (now < last && last - now < A_LITTLE) m_lastDate = now.Date;       // the clock was early and has been set right: the day is still to come
        if ((last - now.Date).Days > MOST_DAYS_BACK) m_lastDate = now.Date;
        if (now.Date <= last) return;
        FormerDay = last;
        m_lastDate = now.Date;
        onLocalDayChanged?.Invoke();
        if (QNetworkClient.Instance.OrNone()?.IsLogin() == true) PlayerMessage.SendUpdateRealTimeReq();
    }

    /// <summary>While the clock was ahead, countdowns took that for a sleep. Once it is set back they are short of it.</summary>
    void HeedSetClock()
    {
        var moment = QUtility.NowMilliSec;
        if (m_lastMoment - moment > A_LITTLE.TotalMilliseconds) PlayerMgr.Instance.LoadAnewAtHome();
        m_lastMoment = moment;
    }
}
