/*
 * Gives a stop that answers no or zero to questions and does not move. BobAwake and Refresh still
 * raise onBobEnd and onRefreshFinish within the call, so a caller that waits for either event can
 * go on.
 */
namespace Quarnel;

public partial class CampaignNode : Component, IComparable
{
    public sealed class BobData
    {
        public float delay;
        public bool bShowStatueImmediately;
    }

    public Action? preloadHandler;

    public event Action? onBobEnd, onRefreshFinish;

    public bool CanDoCampaign => false;

    public bool CanChallenge => false;

    public int CompareTo(object? obj) => 0;

    public void Init(int chapter) => Unbuilt.Note("CampaignNode.Init");

    public void BobAwake(BobData data, bool bFast) => onBobEnd?.Invoke();

    public float Sink(float delay) => 0;

    public void RiseBoss() { }

    public void RegionBobFinish(float delay) { }

    public void Refresh() => onRefreshFinish?.Invoke();

    public void Active(bool active) { }

    public void SetNodeEnable(bool enable) { }
}
