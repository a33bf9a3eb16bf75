/*
 * Draws the marks for dragging an army: a light on the goal cell, a hand that moves from the army
 * to it, an arrow line and an occupier notice. CreateIndicators sets them up through PointFrom,
 * SetIndicatorVisable switches the light and the line, ShowFinger decides whether the hand is
 * seen, and ClearIndicator removes everything. They share m_toAnchorObj, a node fixed at the goal,
 * which has to exist before the line and the notice are placed.
 */
namespace Quarnel;

/// <summary>The hand that shows the way, and what lies on the ground.</summary>
public partial class TActionDeployDrag
{
    const string DEPLOY_TARGET_FX = "fx_deployDragDest";
    const float OFF_SCREEN = 10000;

    UITutorialFinger? m_finger;
    TweenBetween? m_tweenTrans;
    Follow? m_fromFollow, m_toFollow;
    Node? m_toAnchorObj, m_arrowLine, m_noticeOccupier;
    IFXInstance? m_deployDragFx;

    public bool IndVisable { get; private set; }

    /// <summary>What the hint button switches.</summary>
    public void SetIndicatorVisable(bool on)
    {
        IndVisable = on;
        // Stopped before it may be played again, so switching on twice does not leave two lights
        // burning.
        FXMgr.StopFX(m_deployDragFx);
        m_deployDragFx = on && m_toAnchorObj.OrNone() is { } place ? FXMgr.PlayFX(DEPLOY_TARGET_FX, place.Position, Quaternion.Identity) : null;
        TutorialArrowLine.Show(m_arrowLine, on);
    }

    protected virtual void CreateIndicators()
    {
        if (m_target is not { } army || Deploy?.AttackDeployArea is not { } area) return;
        // Has to come first, because it makes the m_toAnchorObj that the line and the notice read
        // below.
        PointFrom(army.Node, area.GridToWorld(m_destPos));
        m_arrowLine = TutorialArrowLine.Create(army.Node.Position, m_toAnchorObj!.Position);
        if (m_showNoticeOccupier) m_noticeOccupier = area.TutorialSetOccupierIndicator(m_toAnchorObj.Position);
    }

    /// <summary>The hand waits off the screen until its way is known.</summary>
    protected void PointFrom(Node start, Vector3 end)
    {
        m_toAnchorObj = new("to_anchor_obj") { Position = end };
        m_deployDragFx = FXMgr.PlayFX(DEPLOY_TARGET_FX, end, Quaternion.Identity);
        m_finger = GameUI.CreateFinger();
        // Without a hand the light and the goal node remain, but both follows stay null and
        // ShowFinger has nothing to show.
        if (m_finger?.Node is not { Parent: { } parent } hand) return;
        m_fromFollow = Anchor("fromAnchor", parent, start);
        m_toFollow = Anchor("toAnchor", parent, m_toAnchorObj);
        hand.Position = new(OFF_SCREEN);
        m_tweenTrans = hand.GetOrAdd<TweenBetween>();
        m_tweenTrans.From = m_fromFollow.Node;
        m_tweenTrans.To = m_toFollow.Node;
        m_tweenTrans.Play();
    }

    /// <summary>
    /// The hand needs the switch on and both ends of its way visible; with one end out of view it
    /// would point along a path the player can't follow.
    /// </summary>
    void ShowFinger() => m_finger.OrNone()?.Node.Active = IndVisable && m_fromFollow is { Visible: true } && m_toFollow is { Visible: true };

    void ClearIndicator()
    {
        Node.Destroy(m_finger.OrNone()?.Node);
        Node.Destroy(m_fromFollow.OrNone()?.Node);
        Node.Destroy(m_toFollow.OrNone()?.Node);
        Node.Destroy(m_toAnchorObj.OrNone());
        Node.Destroy(m_arrowLine.OrNone());
        Node.Destroy(m_noticeOccupier.OrNone());
        FXMgr.StopFX(m_deployDragFx);
        m_deployDragFx = null;
        // The text goes together with the marks, since it speaks of them.
        CloseText();
    }

    static Follow Anchor(string name, Node parent, Node target)
    {
        var follow = new Node(name, parent).Add<Follow>();
        follow.Target = target;
        follow.HideOffScreen = false;
        return follow;
    }
}
