/*
 * Runs a chain of tweens in which the end of one step starts the next. AppearBegin fades the panel
 * in and enlarges it, Hover waits, Settle moves the item to its place and shrinks it again, and
 * Arrive ends the phase. DisappearBegin breaks off that chain if it still runs, flies outward and
 * destroys the node. Scale and alpha change on the panel's node, the position on the item's own
 * node.
 */
namespace Quarnel;

/// <summary>A buff's icon that pops up large, settles in its place, and flies off at its end.</summary>
public sealed class HUDBuffItem : Component
{
    public Panel? panel;
    public Sprite? icon, frame;
    public Label? labelRound;
    public Vector4 colorBuff = UIUtility.GREEN, colorDebuff = UIUtility.RED;
    public float appearPopupTime = 0.5f, appearPopupScale = 2;
    public Ease appearPopupMethod = Ease.QuadOut;
    public float appearHoverTime = 0.5f, appearSettleTime = 0.25f;
    public Ease appearSettleMethod = Ease.QuadOut;
    public float disappearPopupTime = 1, disappearPopupScale = 1.5f;
    public Ease disappearPopupMethod = Ease.QuadOut;
    public float disappearPopupDistanceScale = 1.75f;

    /// <summary>
    /// The first is set from AppearBegin until Arrive or CancelAppearing. The second is never
    /// cleared, because the node is destroyed when that phase ends.
    /// </summary>
    bool m_isAppearing, m_isDisappearing, m_hideWhenSettle;
    /// <summary>
    /// The defaults let an item disappear that never went through AppearBegin.
    /// </summary>
    Vector3 m_finalPos, m_originalScale = Vector3.One;
    float m_originalAlpha = 1;
    TweenScale? m_tweenScale;

    public int depth { set { if (panel != null) panel.Depth = value; } }

    public void AppearBegin(Vector3 finalPos, bool hideWhenSettle)
    {
        // A second call while the item is still appearing is ignored, along with its new position.
        if (m_isAppearing || panel == null) return;
        m_isAppearing = true;
        m_finalPos = finalPos;
        m_hideWhenSettle = hideWhenSettle;
        (m_originalScale, m_originalAlpha) = (panel.Node.LocalScale, panel.Alpha);
        // Only after the original alpha has been noted, since the fade below needs it as its goal.
        panel.Alpha = 0;
        TweenAlpha.Begin(panel.Node, appearPopupTime, m_originalAlpha).Curve = appearPopupMethod;
        // With the default times the whole appearance takes 0.5 + 0.5 + 0.25 = 1.25 seconds, and
        // the scale goes from 1 to 2 and back.
        Grow(appearPopupTime, m_originalScale * appearPopupScale, appearPopupMethod, Hover);
    }

    /// <summary>Flies away from a centre and is gone.</summary>
    public void DisappearBegin(Vector3 centerPos)
    {
        if (m_isDisappearing || panel == null) return;
        // Stops the steps still to come, so that Settle cannot pull the item back to its place
        // during the flight.
        CancelAppearing();
        m_isDisappearing = true;
        TweenAlpha.Begin(panel.Node, disappearPopupTime, 0).Curve = disappearPopupMethod;
        // Lengthens the way from the centre: with the centre at 100 and the item at 140, it flies
        // to 100 + 40 * 1.75 = 170.
        TweenPosition.Begin(Node, disappearPopupTime, centerPos + (Node.LocalPosition - centerPos) * disappearPopupDistanceScale).Curve = disappearPopupMethod;
        // The end of the scale tween destroys the node; all three tweens last equally long, so the
        // fade is not cut short.
        Grow(disappearPopupTime, m_originalScale * disappearPopupScale, disappearPopupMethod, () => Node.Destroy(Node));
    }

    public void CancelAppearing()
    {
        if (!m_isAppearing) return;
        m_isAppearing = false;
        // The chain may stand in a tween or in the wait between two. Destroying the tween stops
        // the first case, and cancelling the call to Settle the second.
        Node.DestroyNow(m_tweenScale);
        CancelCalls(nameof(Settle));
        // Must go before the alpha is restored, or the tween would go on overwriting it.
        Node.DestroyNow(panel!.Node.Get<TweenAlpha>());
        (panel.Node.LocalScale, panel.Alpha) = (m_originalScale, m_originalAlpha);
        if (m_hideWhenSettle) Node.Active = false;
    }

    public void Refresh() { }

    void Hover() => Call(nameof(Settle), appearHoverTime);

    void Settle()
    {
        TweenPosition.Begin(Node, appearSettleTime, m_finalPos).Curve = appearSettleMethod;
        Grow(appearSettleTime, m_originalScale, appearSettleMethod, Arrive);
    }

    void Arrive()
    {
        m_isAppearing = false;
        if (m_hideWhenSettle) Node.Active = false;
    }

    void Grow(float seconds, Vector3 scale, Ease curve, Action then)
    {
        // Kept so that CancelAppearing can destroy whichever step is running.
        m_tweenScale = TweenScale.Begin(panel!.Node, seconds, scale);
        m_tweenScale.Curve = curve;
        m_tweenScale.OnFinished.Set(then);
    }
}
