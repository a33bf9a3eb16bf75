/*
 * Shows the time left of the daily bonus and asks DailyBuffMgr for an update once it runs out.
 * Refresh sets a new timer on enabling and when the manager reports a changed time, and OnFrame
 * moves it on.
 */
namespace Quarnel;

/// <summary>Counts the day's bonus down under its icon.</summary>
public sealed class DailyBuffTimer : Component
{
    public Label? remaining;
    GameTimer? m_timer;

    protected override void OnEnabled()
    {
        Refresh();
        DailyBuffMgr.OnDailyBuffTimeChanged += Refresh;
    }

    protected override void OnDisabled() => DailyBuffMgr.OnDailyBuffTimeChanged -= Refresh;

    protected override void OnFrame()
    {
        if (m_timer?.Update() != true) return;
        if (m_timer.Remaining > 0)
        {
            Write();
            return;
        }
        // Dropped before the request, so the next frames do not send it again.
        m_timer = null;
        remaining.Show(false);
        DailyBuffMgr.DailyBuffUpdateReq();
    }

    void Refresh()
    {
        if (DailyBuffMgr.GetRemainingTime() is not (> 0 and var left)) return;
        m_timer = new(left, 1);
        remaining.Show(true);
        Write();
    }

    /// <summary>
    /// Needs a timer; both callers have one by then.
    /// </summary>
    void Write() => remaining.Write(QUtility.GetFriendlyTimeString(m_timer!.Remaining));
}
