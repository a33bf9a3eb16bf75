/*
 * Counts down the boss's remaining time on a label and hides its node when no boss is active. Each
 * update from the manager starts a new timer; when that runs out, the realm is asked again.
 */
namespace Quarnel;

/// <summary>Shows how long the house's boss still stays, and asks anew when he has to leave.</summary>
public sealed class AllianceMiniBossTimer : Component
{
    public Label? remaining;
    public Node? shownWithBoss;

    GameTimer? m_timer;

    protected override void OnEnabled()
    {
        // Updates raised while this was disabled went unheard, so the present state is taken
        // first.
        HandleTimerChanged();
        AllianceMiniBossMgr.Instance.OnUpdate += HandleTimerChanged;
    }

    protected override void OnDisabled() => AllianceMiniBossMgr.Instance.OnUpdate -= HandleTimerChanged;

    protected override void OnFrame()
    {
        if (m_timer is null || !m_timer.Update()) return;
        Show();
        if (m_timer.Remaining > 0) return;
        // Dropped before asking, so that the following frames do not ask again. The answer raises
        // OnUpdate, which sets a new timer if a boss is active.
        m_timer = null;
        AllianceMiniBossMgr.Instance.ReqUpdate();
    }

    void HandleTimerChanged()
    {
        shownWithBoss.Show(AllianceMiniBossMgr.Instance.GetMiniBossActive());
        if (!AllianceMiniBossMgr.Instance.GetMiniBossActive()) return;
        m_timer = new(AllianceMiniBossMgr.Instance.GetRemainingTime(), updateInterval: 1);
        Show();
    }

    void Show() => remaining.Write(QUtility.GetFriendlyTimeString(m_timer!.Remaining, false));
}
