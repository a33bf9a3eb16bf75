namespace Quarnel;

/// <summary>Where a boss waits whom many fight. News of him come often, so only a stop that has risen listens.</summary>
public abstract class CampaignSharedBoss : CampaignStandaloneNode
{
    public override bool IsTriggered => Boss.IsTriggered(m_chapter);

    public override float RemainingTime => Boss.GetRemainingTime();

    protected abstract SharedBossMgr Boss { get; }

    /// <summary>Takes <see cref="CampaignStandaloneNode.CheckForRefresh"/> to his news, or away from them.</summary>
    protected abstract void Listen(bool isOn);

    protected override void OnBobEnd()
    {
        base.OnBobEnd();
        Listen(false);
        Listen(true);
    }

    protected override void OnSinkStart()
    {
        base.OnSinkStart();
        Listen(false);
    }

    protected override void OnDisabled() => Listen(false);
}
