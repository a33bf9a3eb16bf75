namespace Quarnel.Ui;

public partial class ScrollView
{
    const float FRICTION = 4, SPRING = 12, RESISTANCE = 0.4f, SLOWEST = 12, WHEEL_STEP = 160, SMOOTHING = 20;

    Vector2 m_speed;            // canvas units a second
    Vector2 m_moved;            // since the last frame
    Vector2? m_target;          // a clip offset to glide to
    float m_turned;             // of the wheel, and not yet a whole turn
    bool m_isHeld, m_isDragged, m_isMoving;

    /// <summary>Glides until the panel's clip has that offset.</summary>
    public void GlideTo(Vector2 offset)
    {
        m_target = offset;
        m_speed = default;
        m_isMoving = true;
    }

    /// <summary>A finger rests on the content: it stops.</summary>
    internal void Hold()
    {
        if (!IsLive) return;
        m_isHeld = true;
        m_speed = default;
        m_moved = default;
        m_target = null;
    }

    /// <summary>Answers whether the view moves that way.</summary>
    internal bool Drag(Vector2 distance)
    {
        if (!IsLive || !m_isHeld) return false;
        distance = Masked(distance);
        if (!m_isDragged)
        {
            m_isDragged = true;
            m_isMoving = true;
            OnDragStarted?.Invoke();
        }
        var offset = Panel.ClipOffset;
        if (RestrictWithinPanel && Restricted(offset) != offset) distance *= RESISTANCE;
        m_moved += distance;
        MoveBy(distance);
        if (RestrictWithinPanel && DragEffect != DragEffect.MomentumAndSpring) MoveTo(Restricted(Panel.ClipOffset));
        UpdateBars();
        return distance != default;
    }

    internal void LetGo()
    {
        EndDrag();
        if (DragEffect == DragEffect.None) m_speed = default;
        if (Node.Get<CenterOnChild>() is { IsLive: true } centre) centre.Recenter();
    }

    internal void Turn(Vector2 turns)
    {
        if (OnWheel is { } owner)
        {
            if (WholeTurns(turns.Y + turns.X) is not 0 and var whole) owner(whole);
            return;
        }
        var step = Movement == Movement.Horizontal ? new Vector2(turns.Y + turns.X, 0) : new(turns.X, -turns.Y);
        m_target = null;
        m_speed = default;
        MoveTo(Restricted(Panel.ClipOffset - Masked(step * WHEEL_STEP)));
        UpdateBars();
    }

    /// <summary>A touchpad sends many small turns, which make a whole one together.</summary>
    int WholeTurns(float turns)
    {
        if (turns * m_turned < 0) m_turned = 0;     // the other way now
        m_turned += turns;
        var whole = (int)m_turned;
        m_turned -= whole;
        return whole;
    }

    /// <summary>On real time: lists scroll while the game pauses.</summary>
    protected override void OnFrame()
    {
        if (m_seen is not null && m_seen != InnerSize()) Settle();
        else if (m_bounds is null) UpdateBars();
        var delta = Clock.RealDelta;
        if (delta <= 0 || !m_isMoving) return;
        if (m_isHeld)
        {
            m_speed = Vector2.Lerp(m_speed, m_moved / delta, Math.Min(1, SMOOTHING * delta));
            m_moved = default;
            return;
        }
        Coast(delta);
        UpdateBars();
        var isBeyond = RestrictWithinPanel && Restricted(Panel.ClipOffset) != Panel.ClipOffset;
        if (m_speed != default || m_target is not null || isBeyond) return;
        m_isMoving = false;
        OnStoppedMoving?.Invoke();
    }

    protected override void OnDisabled()
    {
        EndDrag();
        Stop();
    }

    /// <summary>The window has another shape, or the content is there at last: what was in sight stays there.</summary>
    void Settle()
    {
        InvalidateBounds();
        if (RestrictWithinPanel && !m_isHeld && m_target is null) SetDragAmount(Scrolled.X, Scrolled.Y, bars: true);
        else UpdateBars();
    }

    void EndDrag()
    {
        m_isHeld = false;
        if (!m_isDragged) return;
        m_isDragged = false;
        OnDragFinished?.Invoke();
    }

    void Coast(float delta)
    {
        MoveBy(m_speed * delta);
        m_speed *= MathF.Exp(-FRICTION * delta);
        if (m_speed.Length() < SLOWEST) m_speed = default;
        var offset = Panel.ClipOffset;
        var wanted = m_target ?? (RestrictWithinPanel ? Restricted(offset) : offset);
        if (wanted == offset)
        {
            m_target = null;
            return;
        }
        if (m_target is null) m_speed *= MathF.Exp(-SPRING * delta);
        var left = (wanted - offset) * MathF.Exp(-SPRING * delta);
        MoveTo(left.Length() < 0.5f ? wanted : wanted - left);
    }

    void Stop()
    {
        m_speed = default;
        m_moved = default;
        m_target = null;
    }

    Vector2 Masked(Vector2 distance) => new(MovesHorizontally ? distance.X : 0, MovesVertically ? distance.Y : 0);
}
