namespace Quarnel;

/// <summary>Counts down beside a label while a world boss is there, and asks what comes next when his time is over.</summary>
public sealed class WorldBossTimer : Component
{
    public Label? remaining;

    GameTimer? m_timer;

    protected override void OnEnabled()
    {
        HandleWorldBossTimerChanged();
        WorldBossMgr.Instance.OnDataUpdate += HandleWorldBossTimerChanged;
    }

    protected override void OnDisabled()
    {
        WorldBossMgr.Instance.OnDataUpdate -= HandleWorldBossTimerChanged;
    }

    protected override void OnFrame()
    {
        if (m_timer?.Update() != true) return;
        if (m_timer.Remaining > 0)
        {
            ShowTime();
            return;
        }
        m_timer = null;
        WorldBossMgr.Instance.ReqUpdate();
    }

    void HandleWorldBossTimerChanged()
    {
        var boss = WorldBossMgr.Instance;
        if (!boss.GetCampaignActive()) return;
        m_timer = new(boss.GetRemainingTime(), 1);
        ShowTime();
    }

    void ShowTime() => remaining.Write(QUtility.GetFriendlyTimeString(m_timer!.Remaining));
}
