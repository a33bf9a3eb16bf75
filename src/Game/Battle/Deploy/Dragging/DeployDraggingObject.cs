namespace Quarnel;

/// <summary>Sits on an army or spell while a finger drags it. The grid changes only at the drop: until then all is a preview.</summary>
public abstract class DeployDraggingObject : Component
{
    public DeployMgr? mgr;
    public IDeployOccupier? occupier;

    /// <summary>Where in the world the drag began.</summary>
    public Vector3 dragHitPoint;
    public float moveTolerance = 0.25f;
    public DistanceUnit distanceUnit = DistanceUnit.Centimetres;

    /// <summary>The cell under the finger.</summary>
    protected DeployGridPosition m_currentPos;

    /// <summary>From the cell's middle to where the finger took hold.</summary>
    protected Vector3 m_dragPointOffset;

    DragRecogniser? m_dragRecognizer;
    bool m_hasBegun;

    public virtual bool IsValid => mgr != null && Live.Exists(occupier) && Area != null;

    public bool PositionIsValid
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Live.Exists(occupier)) occupier!.IsPositionValid = value;
        }
    } = true;

    protected virtual DeployAreaArmy? Area => mgr.OrNone()?.armyDeployArea.OrNone();

    public virtual void Init()
    {
        if (occupier is not null) m_currentPos = occupier.OccupyOrigin;
        if (m_dragRecognizer is not null) return;
        m_dragRecognizer = Node.Add<DragRecogniser>();
        m_dragRecognizer.MoveTolerance = moveTolerance;
        m_dragRecognizer.DistanceUnit = distanceUnit;
    }

    protected override void OnDestroyed() => Node.Destroy(m_dragRecognizer);

    public void OnDrag(Gesture gesture)
    {
        if (gesture.Recogniser != m_dragRecognizer) return;
        switch (gesture.State)
        {
            case GestureState.Started:
                m_hasBegun = true;
                OnDragBegin(gesture.Place, gesture.Start);
                OnDragMove(gesture.Place, gesture.Move);    // a quick hand may send no second report
                break;
            case GestureState.InProgress: OnDragMove(gesture.Place, gesture.Move); break;
            case GestureState.Ended: OnDragEnd(gesture.Place); break;
            default: Log.Warn($"OnDrag unknown gesture state {gesture.State}"); break;
        }
    }

    /// <summary>
    /// A finger that slips and comes back, or one quick move, calls for a drag of which the recogniser here hears nothing more.
    /// It ends with its finger all the same.
    /// </summary>
    public void EndUnheard(Gesture finger)
    {
        if (m_hasBegun) return;
        OnDragBegin(finger.Place, finger.Start);
        OnDragMove(finger.Place, finger.Place - finger.Start);
        OnDragEnd(finger.Place);
    }

    public virtual void OnDragBegin(Vector2 current, Vector2 start)
    {
        if (IsValid) m_dragPointOffset = dragHitPoint - Area!.GridToWorld(occupier!.OccupyOrigin);
    }

    public abstract void OnDragMove(Vector2 current, Vector2 delta);
    public abstract void OnDragEnd(Vector2 current);

    public virtual void Cancel() => Node.DestroyNow(this);

    /// <summary>Puts the occupier, its mark and its ability back on the cell that it holds.</summary>
    public void RestorePosition()
    {
        if (!IsValid || occupier is null || Area is not { } area) return;
        var home = area.GridToWorld(occupier.OccupyOrigin);
        occupier.OccupierWorldPosition = home;
        DeployAreaArmy.MoveMarker(occupier, home);
        mgr!.UpdateDeployAbilityTargetIndicators(occupier, occupier.OccupyOrigin, final: true);
        PositionIsValid = true;
    }

    /// <summary>Where the army's middle is when the finger holds it at that point of the screen.</summary>
    protected bool TryGetHeldPlace(Vector2 current, Vector2 delta, out Vector3 place)
    {
        place = default;
        if (!IsValid || delta == Vector2.Zero || !mgr!.GetHitPoint(current, out var hit)) return false;
        place = hit - m_dragPointOffset;
        return true;
    }

    /// <summary>Carries the occupier to a place, off the grid too, and answers whether that is on the grid.</summary>
    protected bool Carry(Vector3 place)
    {
        var area = Area!;
        occupier!.OccupierWorldPosition = place;
        area.WorldToGrid(place, out var under, checkBoundary: false);
        var cell = area.ClampToGrid(under, 0);
        if (cell != m_currentPos)
        {
            m_currentPos = cell;
            var look = EnterCell(area, cell) ? area.cellMatOccupiedValid : area.cellMatOccupiedInvalid;
            DeployAreaArmy.SetOccupiedIndicator(occupier.OccupierIndicator, look);
            mgr!.UpdateDeployAbilityTargetIndicators(occupier, cell, final: false);
            DeployAreaArmy.MoveMarker(occupier, area.GridToWorld(cell));
        }
        return under == cell;
    }

    /// <summary>The finger has reached another cell; answers whether the occupier may be dropped there.</summary>
    protected abstract bool EnterCell(DeployAreaArmy area, DeployGridPosition cell);
}
