/*
 * Raises and lowers bob_ctrl with tweens that carry the node's name, so that each can be stopped
 * by name later. The stop's events drive it: the end of its bob raises a due statue, the start of
 * its sinking lowers it, and a refresh does whichever fits. m_isUp tells which way the statue last
 * went and turns repeated calls into nothing. Init must have run first, because it supplies
 * bob_ctrl and the rotation and scale that each rise starts from.
 */
namespace Quarnel;

/// <summary>A statue comes up after its stop, a boss with a turn.</summary>
public abstract partial class CampaignNodeBasicStatue
{
    const string UP = "UpStatue", DOWN = "DownStatue", ROTATE = "RotateStatue", SCALE = "ScaleStatue";
    const float RISE_TIME = 0.3f, BOSS_RISE_TIME = 0.8f, SINK_TIME = 0.34f, DELAY = 0.01f;
    const float SAFE_DEPTH = 2, BOSS_START_SCALE = 0.1f;

    public Node? bob_ctrl;
    public Vector3 bob_offset;

    bool m_isUp, m_isBoss;
    float m_bossDelay;
    Vector3 m_origin_rotation, m_origin_scale;

    bool IsDue => node_owner.IsFinished || CtrlAnimation;

    /// <summary>
    /// A lowered statue ends 2 units under the stop's own sink position, though a rise starts from
    /// the sink position itself.
    /// </summary>
    public Vector3 GetSafeDownPos() => node_owner.SinkPosition - new Vector3(0, SAFE_DEPTH, 0);

    public void UpStatue(bool immediately)
    {
        if (m_isUp || bob_ctrl == null || node_owner == null) return;
        m_isUp = true;
        // Running moves end before the pose is reset, or they would go on writing over it.
        StopMoving(bob_ctrl);
        bob_ctrl.LocalAngles = m_origin_rotation;
        bob_ctrl.Position = node_owner.SinkPosition;
        bob_ctrl.LocalScale = m_origin_scale;
        var isBust = m_isBoss && !CtrlAnimation;
        var seconds = immediately ? 0 : isBust ? BOSS_RISE_TIME : RISE_TIME;
        // A boss with a delay of 0.5 waits 0.51 seconds and a bust then rises for 0.8. Others wait
        // 0.01 and rise for 0.3. An immediate rise skips the boss delay too.
        var delay = m_isBoss && !immediately ? m_bossDelay + DELAY : DELAY;
        Tween.Move(bob_ctrl, node_owner.OriginPos + bob_offset, seconds)
            .Named(UP + Node.Name).After(delay).Eased(m_isBoss ? Ease.Linear : Ease.ExpoOut);
        if (isBust && !immediately) Spin(bob_ctrl, delay);
    }

    public void DownStatue()
    {
        if (!m_isUp || bob_ctrl == null) return;
        m_isUp = false;
        StopMoving(bob_ctrl);
        Tween.Move(bob_ctrl, GetSafeDownPos(), SINK_TIME).Named(DOWN + Node.Name).After(DELAY).Eased(Ease.Linear);
    }

    public void ReRiseStatue()
    {
        // Clearing the flag gets past the guard in UpStatue, so a statue that already stands rises
        // again from the sink position.
        m_isUp = false;
        UpStatue(immediately: false);
    }

    protected virtual void OnNodeRefresh()
    {
        // The right model is shown in any state, but the statue moves only when the stop has
        // finished its own bob.
        ActiveCurrent();
        if (node_owner.NodeState != CampaignNode.State.BobEnd) return;
        if (IsDue) UpStatue(immediately: false);
        else DownStatue();
    }

    void OnNodeBobAwake(CampaignNode.BobData data) => ActiveCurrent();

    void OnNodeBobEnd()
    {
        if (IsDue) UpStatue(node_owner.bShowStatueImmediately);
    }

    void Spin(Node bob, float delay)
    {
        // The turn is laid over the original rotation and ends at -360 degrees, which is the pose
        // it began with.
        Tween.Value(bob, 0, -360, BOSS_RISE_TIME, yaw => bob.LocalRotation = Turn.By(m_origin_rotation) * Turn.By(0, yaw, 0))
            .Named(ROTATE + Node.Name).After(delay).Eased(Ease.Linear);
        bob.LocalScale = m_origin_scale * BOSS_START_SCALE;
        Tween.Scale(bob, m_origin_scale, BOSS_RISE_TIME).Named(SCALE + Node.Name).After(delay).Eased(Ease.Linear);
    }

    void StopMoving(Node bob)
    {
        Tween.Stop(bob, DOWN + Node.Name);
        Tween.Stop(bob, UP + Node.Name);
        Tween.Stop(bob, ROTATE + Node.Name);
    }
}
