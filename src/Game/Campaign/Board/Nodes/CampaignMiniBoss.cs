/*
 * Takes trigger, remaining time and setup screen from MiniBossMgr. It is subscribed from creation
 * to destruction, so news reaches CheckForRefresh even while the stop is hidden.
 */
namespace Quarnel;

/// <summary>Where a wandering boss waits for the player.</summary>
public sealed class CampaignMiniBoss : CampaignStandaloneNode
{
    public override bool IsTriggered => MiniBossMgr.Instance.IsTriggered(m_chapter);

    public override float RemainingTime => MiniBossMgr.Instance.RemainTime;

    protected override void OpenEvent() => MiniBossMgr.Instance.OpenMiniBossSetup();

    protected override void OnCreated() => MiniBossMgr.Instance.onMiniBossUpdate += CheckForRefresh;

    protected override void OnDestroyed() => MiniBossMgr.Instance.onMiniBossUpdate -= CheckForRefresh;
}
