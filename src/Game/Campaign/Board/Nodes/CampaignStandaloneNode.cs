/*
 * Runs a stop by its event instead of the player's progress: IsTriggered answers for open,
 * finished and challengeable alike. News of the event calls CheckForRefresh, which shows or hides
 * the stop through Active and refreshes it while the event lasts. Active also starts or clears the
 * closing timer, and OnFrame hides the stop when that runs out.
 */
namespace Quarnel;

/// <summary>The place of a side event: it shows while the event lasts in its chapter.</summary>
public abstract class CampaignStandaloneNode : CampaignNode
{
    const float CHECK_INTERVAL = 1;

    public Node? sparkleFx;

    GameTimer? m_closeTimer;
    Collider? m_collider;

    public abstract bool IsTriggered { get; }

    /// <summary>In seconds.</summary>
    public abstract float RemainingTime { get; }

    public override bool IgnoreDifficulty => true;

    public override bool IsStandalone => true;

    /// <summary>
    /// Null makes Refresh skip its comparison of chapters.
    /// </summary>
    public override ResCampaignInfo? Info => null;

    public override bool IsFinished => IsTriggered;

    public override bool CanDoCampaign => IsTriggered;

    public override bool CanChallenge => IsTriggered;

    public override void OnTap(Gesture? gesture)
    {
        if (IsTriggered) base.OnTap(gesture);
        else GameUI.Message(UIUtility.GetLocal("DUNGEON_NOT_TRIGGERED"), GameUI.MessageType.Error);
    }

    public override void Active(bool active)
    {
        SetVisible(active);
        SetSparkleActive(active);
        if (!active)
        {
            ClearCloseTimer();
            return;
        }
        SetCloseTimer(RemainingTime);
        // Lets taps through the check in CampaignNode.OnTap even where the configuration forbids
        // entering stops.
        SetNodeEnable(true);
    }

    public virtual void CheckForRefresh()
    {
        // Under a hidden parent nothing is shown and no timer starts.
        if (Node.Parent is not { ActiveInScene: true }) return;
        // Read once, so that Active and Refresh act on the same answer.
        var isTriggered = IsTriggered;
        Active(isTriggered);
        if (isTriggered) Refresh();
    }

    public void SetVisible(bool visible)
    {
        if (trans is null) return;
        m_collider?.Enabled = visible;
        // The children are switched and not trans itself, which is the stop's own node by default
        // and has to stay active for OnFrame.
        foreach (var child in trans.Children) child.Active = visible;
    }

    public void SetSparkleActive(bool active) => sparkleFx.Show(active);

    public void SetCloseTimer(float remainingTime) => m_closeTimer = new(remainingTime, CHECK_INTERVAL);

    public void ClearCloseTimer() => m_closeTimer = null;

    protected abstract void OpenEvent();

    protected sealed override void OnTapCallback()
    {
        if (IsTriggered) OpenEvent();
    }

    /// <summary>Its event decides whether it answers taps, not its rising and sinking.</summary>
    protected override void InitBaseObj()
    {
        m_collider = col;
        // With col null, OnBobEnd and Sink have no collider to switch; SetVisible switches
        // m_collider instead.
        col = null;
    }

    protected override void OnFrame()
    {
        if (m_closeTimer is not { } timer || !timer.Update()) return;
        // Active(false) also drops the timer, so the closing happens once. During a realtime
        // update the stop stays, and a later tick of the timer decides.
        if (timer.Remaining <= 0 && !QUtility.InRealtimeUpdateProgress) Active(false);
    }
}
