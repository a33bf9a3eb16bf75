/*
 * Moves a stop between its raised and its sunken place and reports the stages by events.
 * InitPositions measures both places and leaves the stop sunken. BobAwake then starts from the
 * sunken place, while Sink starts from wherever the stop stands. Callbacks of the tween set
 * m_state, enable the collider and raise the events on which statue, arrow and path markers hang.
 */
namespace Quarnel;

/// <summary>Out of the board and into it again. Only a stop that is up answers taps.</summary>
public partial class CampaignNode
{
    public enum State { Bob, Sink, BobEnd, SinkEnd }

    public sealed class BobData
    {
        public float delay;
        public bool bShowStatueImmediately;
    }

    const float FAST_RISE_TIME = 0.01f;

    /// <summary>It sinks by the way from the one to the other.</summary>
    public Node? top, bottom;

    /// <summary>What moves; the stop's own node unless given.</summary>
    public Node? trans;
    /// <summary>
    /// Seconds for the whole way; a shorter way takes its share of them.
    /// </summary>
    public float bobTotalTime, sinkTotalTime;
    public bool bShowStatueImmediately;

    Vector3 downPos, orgPos;
    float bobOrSinkHeight;
    State m_state;
    bool m_init;

    public event Action<BobData>? onBobAwake;
    public event Action? onBobStart, onBobEnd, onSinkAwake, onSinkStart, onRegionBobFinish, onReRiseBoss;

    public Vector3 SinkPosition => downPos;

    public Vector3 OriginPos => orgPos;

    public State NodeState => m_state;

    Node Mover => trans ?? Node;

    public void Bob(BobData data, bool bFast) => BobAwake(data, bFast);

    public void BobAwake(BobData data, bool bFast)
    {
        // Starting from the bottom makes the share of the way 1, so a slow rise takes the full
        // bobTotalTime.
        Mover.Position = downPos;
        bShowStatueImmediately = data.bShowStatueImmediately;
        m_state = State.Bob;
        Tween.Stop(Mover);
        var seconds = bFast ? FAST_RISE_TIME : bobTotalTime * ShareOfWayTo(orgPos);
        Tween.Move(Mover, orgPos, seconds).After(data.delay).Eased(Ease.ExpoInOut).Before(OnBobStart).Then(OnBobEnd);
        // Raised within the call, without waiting for data.delay.
        onBobAwake?.Invoke(data);
    }

    /// <returns>The seconds that it takes.</returns>
    public float Sink(float delay)
    {
        // Switched off before the delay begins, so a stop about to sink takes no more taps.
        col?.Enabled = false;
        m_state = State.Sink;
        var seconds = sinkTotalTime * ShareOfWayTo(downPos);
        Tween.Stop(Mover);
        Tween.Move(Mover, downPos, seconds).After(delay).Eased(Ease.Linear).Before(OnSinkStart).Then(OnSinkEnd);
        // A finish still scheduled for the region would otherwise reach a stop that is going down.
        CancelCalls(nameof(TriggerRegionBobFinish));
        onSinkAwake?.Invoke();
        // The delay is not counted in: a delay of 1 and a way of 2 seconds give 2.
        return seconds;
    }

    /// <summary>
    /// Moves nothing: it repeats the awakening for the listeners of a boss stop, with default data.
    /// </summary>
    public void RiseBoss()
    {
        if (Info is not { isBossNode: true }) return;
        onBobAwake?.Invoke(new());
        onReRiseBoss?.Invoke();
    }

    public virtual void RegionBobFinish(float delay)
    {
        // A later call replaces the waiting one, so the event comes once, after the newer delay.
        CancelCalls(nameof(TriggerRegionBobFinish));
        Call(nameof(TriggerRegionBobFinish), delay);
    }

    protected virtual void OnBobStart() => onBobStart?.Invoke();

    protected virtual void OnBobEnd()
    {
        col?.Enabled = true;
        m_state = State.BobEnd;
        onBobEnd?.Invoke();
    }

    protected virtual void OnSinkStart() => onSinkStart?.Invoke();

    protected virtual void OnSinkEnd() => m_state = State.SinkEnd;

    void TriggerRegionBobFinish() => onRegionBobFinish?.Invoke();

    /// <summary>
    /// With a height of 4 and 1 still to go, the share is 0.25. A height of 0 gives 0 and avoids
    /// the division.
    /// </summary>
    float ShareOfWayTo(Vector3 place) => bobOrSinkHeight > 0 ? Vector3.Distance(place, Mover.Position) / bobOrSinkHeight : 0;

    void InitPositions()
    {
        trans ??= Node;
        // With neither top nor bottom given, both are trans, so the two places coincide and the
        // moves take no time.
        top ??= trans;
        bottom ??= trans;
        // A second Init may find the stop sunken; measuring again would take the low place for the
        // raised one.
        if (m_init) return;
        m_init = true;
        orgPos = trans.Position;
        // With the stop at height 5, top at 3 and bottom at 1, the sunken place is at 5 + 1 - 3 =
        // 3.
        downPos = orgPos + bottom.Position - top.Position;
        bobOrSinkHeight = Vector3.Distance(downPos, orgPos);
        col = Node.Get<Collider>();
        col?.Enabled = false;
        trans.Position = downPos;
        m_state = State.SinkEnd;
    }
}
