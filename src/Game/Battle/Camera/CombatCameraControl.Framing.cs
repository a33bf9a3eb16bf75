/*
 * Steers the normal camera by the armies' centre and size until the player drags or pinches.
 * Gestures go to whichever module is active, but they suspend the automatic framing only while
 * that is the normal one. Dragging stops the centring and pinching stops the sizing, under two
 * separate flags, until ResumeAutoCenter or ResetWatcher clears both.
 */
namespace Quarnel;

// Where the normal camera looks: at the fight, until the player's hand takes over.
public sealed partial class CombatCameraControl
{
    const float WORLD_UNITS_PER_PIXEL = 0.02f;
    const float ZOOM_PER_PINCH = 0.1f;
    const float FIELD_HALF_WIDTH = 43;
    const float SLOW_FRAMING_AFTER = 3, FAST_FRAMING_AFTER = 6;

    CombatCameraWatcher2 m_watcher = null!;
    InvokerEntry m_enableBattleSizeWatcher = null!, m_enableBattleSizeFast = null!;
    TapRecogniser? m_tapRecon;
    /// <summary>
    /// Starts true so that the first assignment of false, in OnEnabled, gets past the setter's
    /// check and reaches the recognisers.
    /// </summary>
    bool m_touchControlEnabled = true;
    bool m_battleCenterSuspend, m_zoomedByHand;

    /// <summary>The player has dragged or zoomed, and the camera leaves it so until it is resumed.</summary>
    public bool AutoCenterSuspend => m_battleCenterSuspend || m_zoomedByHand;

    /// <summary>Whether the centring was suspended before that was last set.</summary>
    public bool battleCenterSuspendPreState { get; set; }

    public bool TouchControlEnabled
    {
        get => m_touchControlEnabled;
        set
        {
            if (value == m_touchControlEnabled) return;
            m_touchControlEnabled = value;
            SetTouchControl(value);
        }
    }

    public bool TapEnabled
    {
        get => m_tapRecon is { Enabled: true };
        set => m_tapRecon?.Enabled = value;
    }

    /// <summary>
    /// Leaves m_touchControlEnabled as it was, so assigning TouchControlEnabled the value it
    /// already holds does not undo this call.
    /// </summary>
    public void SetTouchControl(bool enabled)
    {
        Node.Get<DragRecogniser>()?.Enabled = enabled;
        Node.Get<PinchRecogniser>()?.Enabled = enabled;
    }

    public void SetNormalBounds(Vector3 topLeft, Vector3 bottomRight)
    {
        m_watcher.fieldBoundaryValue = FIELD_HALF_WIDTH;
        m_normalModule.SetBounds(Rect.Between(topLeft.X, topLeft.Z, bottomRight.X, bottomRight.Z));
    }

    public void SetDeployBounds(Vector3 topLeft, Vector3 bottomRight) =>
        m_deployModule.SetBounds(Rect.Between(topLeft.X, topLeft.Z, bottomRight.X, bottomRight.Z));

    /// <summary>
    /// A centre that arrives while suspended is dropped, not stored; after resuming, the camera
    /// waits for the next one.
    /// </summary>
    public void SetBattleCenter(Vector3 center)
    {
        if (!m_battleCenterSuspend) m_normalModule.SetTargetPoint(center);
    }

    public void SetBattleSize(float width, float height, bool fast)
    {
        if (!m_zoomedByHand) m_normalModule.SetBattleSize(width, height, fast);
    }

    public void AutoCenterUserOverride()
    {
        if (ActiveModule == m_normalModule) SuspendAutoCenter(true);
    }

    public void ResumeAutoCenter()
    {
        SuspendAutoCenter(false);
        m_zoomedByHand = false;
    }

    /// <summary>
    /// The two delayed calls from EndDeploy are cancelled as well, or they would switch the sizing
    /// back on after the reset.
    /// </summary>
    public void ResetWatcher()
    {
        m_watcher.EnableCenter = true;
        m_watcher.EnableBattleSize = false;
        m_watcher.Fast = false;
        Invoker.Instance.CancelInvoke(m_enableBattleSizeWatcher);
        Invoker.Instance.CancelInvoke(m_enableBattleSizeFast);
        m_battleCenterSuspend = false;
        m_zoomedByHand = false;
    }

    public void EnableBattleSizeWatcher() => m_watcher.EnableBattleSize = true;

    /// <summary>
    /// Has no effect unless the sizing is already on, which EndDeploy arranges by scheduling that
    /// at 3 seconds and this at 6.
    /// </summary>
    public void EnableBattleSizeFast()
    {
        if (m_watcher.EnableBattleSize) m_watcher.Fast = true;
    }

    public void OnDrag(Gesture gesture)
    {
        if (gesture.State != GestureState.InProgress) return;
        // The sign is turned so that the view moves against the finger: a move of 100 pixels pans
        // by -2 units.
        ActiveModule.PanCamera(gesture.Move * -WORLD_UNITS_PER_PIXEL);
        AutoCenterUserOverride();
    }

    public void OnPinch(Gesture gesture)
    {
        if (gesture.Delta == 0) return;
        ActiveModule.ZoomCamera(-gesture.Delta * ZOOM_PER_PINCH);
        // Zooming in another module, such as the deploy walk, leaves the normal camera's automatic
        // sizing alone.
        if (ActiveModule == m_normalModule) m_zoomedByHand = true;
    }

    public void OnTap(Gesture gesture) => ActiveModule.OnTap();

    /// <summary>
    /// Keeps one step of history: suspending twice in a row leaves battleCenterSuspendPreState
    /// true.
    /// </summary>
    public void SuspendAutoCenter(bool suspend)
    {
        battleCenterSuspendPreState = m_battleCenterSuspend;
        m_battleCenterSuspend = suspend;
    }
}
