/*
 * Turns finger events into selections, drags and triggers. A press picks an object and selects it
 * or shows its card; a drag that starts on the selected army or on a draggable spell hands over to
 * a dragging object; a tap on empty ground clears the selection; lifting the finger ends both
 * kinds of drag. The state machine guards each step, so a touch that does not fit the state does
 * nothing. m_selectedObject and m_curArmy carry the last press from one event to the next.
 */
namespace Quarnel;

/// <summary>What fingers do to the field.</summary>
public sealed partial class DeployMgr
{
    const int MOST_HITS = 8;

    /// <summary>
    /// Raises a node's position to the height at which a finger is measured against it.
    /// </summary>
    static Vector3 TO_WAIST => new(0, 0.9f, 0);

    int m_selectionLayer;
    DeployDraggingObject? m_dragging, m_draggedSpell;

    /// <summary>What was pressed last.</summary>
    Node? m_selectedObject;

    /// <summary>The army that shows its march path.</summary>
    Army? m_curArmy;
    bool m_armyPress;

    /// <summary>An army's box hides the one behind it, so of all that a finger meets it gets whom it points at most nearly.</summary>
    public Node? GetSelection(Vector2 screenPos, out Vector3 hitPoint)
    {
        hitPoint = default;
        if (targetCamera == null) return null;
        var hits = new Hit[MOST_HITS];
        var count = Physics.CastAll(targetCamera.RayAt(screenPos), float.MaxValue, m_selectionLayer, hits);
        if (count == 0) return null;
        // Only the first count entries are filled. If two boxes are hit and their waists lie 12
        // and 40 pixels from the finger, the first is meant, even if it stands behind.
        var meant = hits.Take(count).MinBy(hit => Vector2.Distance(screenPos, WaistOf(hit.Collider.Node)));
        hitPoint = meant.Point;
        return meant.Collider.Node;

        Vector2 WaistOf(Node node) => targetCamera.ToScreen(node.Position + TO_WAIST).AsVector2();
    }

    /// <summary>The ground under a finger. The dragged army itself, and any that it passes, must not catch the ray.</summary>
    public bool GetHitPoint(Vector2 screenPos, out Vector3 hitPoint)
    {
        Hit hit = default;
        // Only the path grid is tested. Without a camera or a hit the point is zero and the answer
        // false.
        var isHit = targetCamera != null && Physics.Cast(targetCamera.RayAt(screenPos), float.MaxValue, Layers.Mask("Path Grid"), out hit);
        hitPoint = hit.Point;
        return isHit;
    }

    public void CancelDragging()
    {
        m_dragging.OrNone()?.Cancel();
        m_dragging = null;
    }

    void OnFingerDown(Gesture gesture)
    {
        // Neither moving state permits this trigger, so a second finger during a drag changes
        // nothing.
        if (!m_sm.CanFire(Trigger.ArmyPressed)) return;
        if (GetSelection(gesture.Place, out _) is not { } pressed)
        {
            // Only the card goes. The state stays until OnTap shows that this was a tap and not
            // the start of another gesture.
            AnnounceNoSelection();
            return;
        }

        m_selectedObject = pressed;
        var army = pressed.Get<Army>();
        // One path is shown at a time, so the last army's goes before the new one is kept.
        if (m_curArmy != null) m_curArmy.CanShowPath = false;
        m_curArmy = army;
        // False also when the object is no army at all; PressSpell then looks for a spell on it.
        if (army is { IsSpellUnit: false }) PressArmy(army);
        else PressSpell(pressed, army);
    }

    void PressArmy(Army army)
    {
        m_armyPress = true;
        army.CanShowPath = army.IsPlayerArmy || GameCore.Instance!.UserMgr.EnemyDeployTargetLines;
        // An army that cannot be moved, or that the handler refuses, is only viewed, like an
        // enemy's. The card follows the trigger, because re-entry clears the old card.
        if (army.CanDeployMove && MaySelect(army)) SelectArmy(army);
        else if (Fire(Trigger.EnemyArmyPressed)) Announce(army, selected: true);
    }

    /// <param name="unit">The trap or barrier, if the spell is one.</param>
    void PressSpell(Node pressed, Army? unit)
    {
        AnnounceNoSelection();
        if (!CanPressedSpell() || pressed.Get<SpellAbilityBot>() is not { HasCreate: true, CanShow: true } bot) return;
        if (bot.CanDeployMove) SetCurOccupier(bot);
        else Fire(Trigger.EnemyArmyPressed);
        // Comes last, since both ways above can announce an empty selection.
        if (unit != null) Announce(unit, selected: true);
    }

    void OnDrag(Gesture gesture)
    {
        // Picks at the place where the gesture began, because the finger may have left the object
        // by now.
        if (gesture.State != GestureState.Started || GetSelection(gesture.Start, out var hitPoint) is not { } grabbed) return;
        if (grabbed.Get<SpellAbilityBot>() is { CanBeDrag: true, HasCreate: true } bot && CanDragSpell())
        {
            bot.AddDragingComponent();
            m_draggedSpell = bot.SAB_draggingSpell;
            Fire(Trigger.SpellDragged);
        }
        else if (m_selectedDeployOccupier != null && grabbed == m_selectedDeployOccupier.Node && m_sm.CanFire(Trigger.ArmyDragged))
        {
            // The ground under the finger is preferred; the point on the army's box serves if no
            // ground is hit.
            DragArmy(m_selectedDeployOccupier, gesture, GetHitPoint(gesture.Start, out var ground) ? ground : hitPoint);
        }
    }

    void DragArmy(Army army, Gesture gesture, Vector3 hitPoint)
    {
        CancelDragging();
        // No offsets, none in the list or just one count as a single cell, and such an army can
        // swap places. Two or more get the other drag.
        var isOneCell = army.OccupyOffsets is not { Count: >= 2 };
        DeployDraggingObject drag = isOneCell ? army.Node.Add<DeployDraggingArmySwapper>() : army.Node.Add<DeployDraggingArmy>();
        drag.occupier = army;
        drag.mgr = this;
        drag.dragHitPoint = hitPoint;
        if (gesture.Recogniser is DragRecogniser recogniser)
        {
            drag.moveTolerance = recogniser.MoveTolerance;
            drag.distanceUnit = recogniser.DistanceUnit;
        }
        drag.Init();
        drag.OnDragBegin(gesture.Place, gesture.Start);
        m_dragging = drag;
        Fire(Trigger.ArmyDragged);
    }

    void OnTap(Gesture gesture)
    {
        if (GetSelection(gesture.Place, out _) != null) return;
        // An army or a spell in view goes to Idle by the first trigger; an enemy in view does not
        // permit that one and needs the second.
        if (!Fire(Trigger.ArmyUnselect)) Fire(Trigger.EnemyArmyReleased);
    }

    void OnFingerUp(Gesture gesture)
    {
        m_armyPress = false;
        if (m_sm.State is State.ViewingArmy or State.MovingArmy)
        {
            if (TActionDrag.IsWorking && m_selectedObject.OrNone()?.Get<Army>() is { } army) Announce(army, selected: false);
            // Takes MovingArmy back to ViewingArmy. If no drag had begun, the state does not
            // permit it and it is dropped.
            TriggerArmyReleased();
        }
        m_dragging.OrNone()?.EndUnheard(gesture);
        m_draggedSpell.OrNone()?.EndUnheard(gesture);
        m_draggedSpell = null;
    }
}
