namespace Quarnel;

/// <summary>Where a boss waits for the player's alliance.</summary>
public sealed class CampaignAllianceMiniBoss : CampaignStandaloneNode
{
    public override bool IsTriggered => AllianceMiniBossMgr.Instance.IsSpwanInChapter(m_chapter);

    public override float RemainingTime => AllianceMiniBossMgr.Instance.GetRemainingTime();

    protected override void OpenEvent() => AllianceMiniBossMgr.Instance.OpenSetup();

    protected override void OnBobEnd()
    {
        base.OnBobEnd();
        StopListening();
        AllianceMiniBossMgr.Instance.OnUpdate += CheckForRefresh;
    }

    protected override void OnSinkStart()
    {
        base.OnSinkStart();
        StopListening();
    }

    protected override void OnDisabled() => StopListening();

    void StopListening() => AllianceMiniBossMgr.Instance.OnUpdate -= CheckForRefresh;
}
