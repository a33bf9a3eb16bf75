/*
 * Draws the hand and the light that lead the player to the goal cell. StartProgress calls PointOut
 * once, UpdateGuide calls ShowFinger on each update, and EndAction calls ClearIndicator. A
 * subclass with marks of its own overrides these steps and calls the base as well.
 */
namespace Quarnel;

/// <summary>The hand that shows the way, and the light on its goal.</summary>
public abstract partial class TActionDrag
{
    const string DEPLOY_TARGET_FX = "fx_deployDragDest";
    const float OFF_SCREEN = 10000;

    UITutorialFinger? m_finger;
    Follow? m_fromFollow, m_toFollow;
    Node? m_toAnchorObj;
    IFXInstance? m_deployDragFx;

    public bool IndVisable { get; private set; }

    /// <summary>What the hint button switches.</summary>
    public virtual void SetIndicatorVisable(bool on)
    {
        // The hand needs no call here, as ShowFinger reads this on the next update.
        IndVisable = on;
        FXMgr.StopFX(m_deployDragFx);
        m_deployDragFx = on && m_toAnchorObj.OrNone() is { } place ? FXMgr.PlayFX(DEPLOY_TARGET_FX, place.Position, Quaternion.Identity) : null;
    }

    /// <summary>The hand waits off the screen until its way is known.</summary>
    protected virtual void PointOut(Node thing, Vector3 goal)
    {
        // A node of its own gives the hand a target to follow and keeps the place where the light
        // is lit again later.
        m_toAnchorObj = new("to_anchor_obj") { Position = goal };
        // Lit at once; in hint mode StartProgress puts it out again directly afterwards.
        m_deployDragFx = FXMgr.PlayFX(DEPLOY_TARGET_FX, goal, Quaternion.Identity);
        m_finger = GameUI.CreateFinger();
        if (m_finger?.Node is not { Parent: { } parent } hand) return;
        m_fromFollow = Anchor("fromAnchor", parent, thing);
        m_toFollow = Anchor("toAnchor", parent, m_toAnchorObj);
        hand.Position = new(OFF_SCREEN);
        var way = hand.GetOrAdd<TweenBetween>();
        way.From = m_fromFollow.Node;
        way.To = m_toFollow.Node;
        way.Play();
    }

    /// <summary>
    /// An action can end before PointOut has run, by Abort or because nothing was found to drag, so
    /// any of these marks may be null.
    /// </summary>
    protected virtual void ClearIndicator()
    {
        Node.Destroy(m_finger.OrNone()?.Node);
        Node.Destroy(m_fromFollow.OrNone()?.Node);
        Node.Destroy(m_toFollow.OrNone()?.Node);
        Node.Destroy(m_toAnchorObj.OrNone());
        FXMgr.StopFX(m_deployDragFx);
        m_deployDragFx = null;
    }

    void ShowFinger() => m_finger.OrNone()?.Node.Active = IndVisable && m_fromFollow is { Visible: true } && m_toFollow is { Visible: true };

    static Follow Anchor(string name, Node parent, Node target)
    {
        var follow = new Node(name, parent).Add<Follow>();
        follow.Target = target;
        follow.HideOffScreen = false;
        return follow;
    }
}
