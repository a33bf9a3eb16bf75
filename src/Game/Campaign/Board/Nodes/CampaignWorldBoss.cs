namespace Quarnel;

/// <summary>Where a boss waits for all players.</summary>
public sealed class CampaignWorldBoss : CampaignStandaloneNode
{
    public override bool IsTriggered => WorldBossMgr.Instance.IsTriggered(m_chapter);

    public override float RemainingTime => WorldBossMgr.Instance.GetRemainingTime();

    protected override void OpenEvent() => WorldBossMgr.Instance.WorldBossCampaignSetup();

    protected override void OnBobEnd()
    {
        base.OnBobEnd();
        StopListening();
        WorldBossMgr.Instance.OnDataUpdate += CheckForRefresh;
    }

    protected override void OnSinkStart()
    {
        base.OnSinkStart();
        StopListening();
    }

    protected override void OnDisabled() => StopListening();

    void StopListening() => WorldBossMgr.Instance.OnDataUpdate -= CheckForRefresh;
}
