/*
 * Carries one spell under the finger until it is released or cancelled. With an area in use the
 * spell moves from cell to cell and its release is reported to the state machine; otherwise it
 * follows the ground within the field's bounds. The camera is held from OnDragBegin until Finish
 * or the base's Cancel. The component removes itself from its node at the end.
 */
namespace Quarnel;

/// <summary>Drags a spell, before the battle or in it: traps and barriers over the spell grid, all others freely.</summary>
public sealed class CombatDraggingSpell : DeploySwappingDrag
{
    public SpellAbilityBot? spellObj;
    public Camera? targetCamera;

    bool m_useArea;

    /// <summary>The camera followed the battle before this drag, and shall do so again.</summary>
    bool m_autoCamera;

    public bool IsDragging { get; private set; }

    public override bool IsValid => spellObj != null;

    protected override DeployAreaArmy? Area => mgr.OrNone()?.SpellDeployArea;

    /// <summary>
    /// A spell that should use the grid but has no area or occupier is moved freely instead.
    /// </summary>
    bool IsOnGrid => m_useArea && Area != null && occupier is not null;

    public void SetUseArea(bool useArea) => m_useArea = useArea;

    public override void Init()
    {
        // Area is reached through mgr, so this is set before the base's set-up.
        mgr = DeployMgr.Instance;
        base.Init();
    }

    public override void OnDragBegin(Vector2 current, Vector2 start)
    {
        SetCameraControl(false);
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatBeginMoveingSpell);
    }

    public override void OnDragMove(Vector2 current, Vector2 delta)
    {
        // A finger that rests has not dragged yet, and Cancel treats the two cases differently.
        if (!IsValid || delta == Vector2.Zero) return;
        IsDragging = true;
        if (targetCamera == null) targetCamera = Camera.Main;
        if (targetCamera == null) return;
        if (!Physics.Cast(targetCamera.RayAt(current), float.MaxValue, Layers.Mask("Path Grid"), out var hit)) return;
        if (IsOnGrid) PositionIsValid = Carry(hit.Point);
        else MoveFreely(spellObj!, hit.Point);
    }

    static void MoveFreely(SpellAbilityBot bot, Vector3 to)
    {
        var x = Math.Clamp(to.X, CombatMgr.WITH_XMIN, CombatMgr.WITH_XMAX);
        var z = Math.Clamp(to.Z, CombatMgr.HIGH_ZMIN, CombatMgr.HIGH_ZMAX);
        bot.Node.Position = new(x, bot.Node.Position.Y, z);
        bot.ActiveScope(true);
        // Row and column come from the clamped place with the fraction cut off: z 3.7 gives row 3.
        bot.DeployRow = (int)z;
        bot.DeployColumn = (int)x;
    }

    public override void OnDragEnd(Vector2 current)
    {
        // A free spell has no cell to be dropped on and no moving state to leave.
        if (m_useArea && mgr != null)
        {
            Drop();
            mgr.TriggerSpellReleased();
        }
        occupier = null;
        // Called after the drop, so the spell starts from its final place.
        spellObj.OrNone()?.StartTrigger();
        Finish();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatUsedSpell);
    }

    /// <summary>The spell stays where it is: it is cancelled when it fires.</summary>
    public override void Cancel()
    {
        if (IsDragging)
        {
            // Once the spell has moved it is not put back: the drag lets go of it and the state
            // returns to viewing. Before any movement the base cancels.
            occupier = null;
            mgr.OrNone()?.TriggerSpellReleased();
            Finish();
        }
        else base.Cancel();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatCancelSpell);
    }

    void Finish()
    {
        DropSwapper();
        SetCameraControl(true);
        IsDragging = false;
        // Last, since the steps above still use this component.
        Node.DestroyNow(this);
    }

    public void SetCameraControl(bool enabled)
    {
        if (CombatCameraControl.Instance.OrNone() is not { } camera) return;
        // Noted when control is taken, so a camera that was already suspended is not set going
        // again at the end.
        if (!enabled) m_autoCamera = !camera.battleCenterSuspendPreState;
        else if (m_autoCamera) camera.SuspendAutoCenter(false);
        camera.TouchControlEnabled = enabled;
    }
}
