/*
 * Hangs a tutorial arrow over its stop. A finished rise or a refresh calls RenewArrow, which
 * removes the old arrow and asks for a new one through nodeSetFlag. OnFrame serves that request
 * once the Campaign screen is up and the stop's collider is enabled. Sinking or disabling removes
 * arrow and target together.
 */
namespace Quarnel;

/// <summary>Points at its stop while that is open and not yet won.</summary>
public sealed class CampaignGuideMap : CampaignNodeComponent
{
    const float ARROW_OFFSET = 50;

    Node? followTarget;
    UITutorialArrow? arrow;
    bool nodeSetFlag;

    bool CanHaveArrow => node_owner.CanDoCampaign && !node_owner.IsFinished;

    protected override void OnAwake()
    {
        node_owner.onBobEnd += RenewArrow;
        node_owner.onSinkStart += RemoveArrow;
        node_owner.onRefresh += RenewArrow;
    }

    protected override void OnDisabled() => RemoveArrow();

    protected override void OnFrame()
    {
        if (!nodeSetFlag || GameUI.CurrentScreen != "Campaign") return;       // the stops rise behind the loading screen
        if (!GameUI.IsOpMasked)
        {
            // Returning here leaves the flag set, so the next frame tries again until the collider
            // is on.
            if (CampaignMgr.GetNode(node_owner.keyName)?.col is not { Enabled: true } collider) return;
            PointAt(collider.Bounds.Centre);
        }
        // Reached under a mask too: the request then lapses without an arrow until the next rise
        // or refresh.
        nodeSetFlag = false;
    }

    void PointAt(Vector3 place)
    {
        followTarget = new Node("FollowTarget") { Position = place };
        arrow = GameUI.CreateArrow(default, UITutorialArrow.ArrowType.Down, ARROW_OFFSET);
        if (arrow is null) return;
        var follow = arrow.Node.GetOrAdd<Follow>();
        follow.Target = followTarget;
        follow.HideOffScreen = false;
        follow.UpdateNow();
    }

    void RenewArrow()
    {
        RemoveArrow();
        nodeSetFlag = CanHaveArrow;
    }

    void RemoveArrow()
    {
        nodeSetFlag = false;
        Node.Destroy(arrow.OrNone()?.Node);
        Node.Destroy(followTarget);
        arrow = null;
        followTarget = null;
    }
}
