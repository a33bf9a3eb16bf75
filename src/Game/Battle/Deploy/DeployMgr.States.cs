/*
 * Defines which step of the deploy may follow which, and what each step turns on and off. A deploy
 * goes from Init to Idle on Start, moves between viewing and moving an army or a spell, and ends
 * through Done, which resets to Init. Touch handlers and buttons only fire triggers; the entry and
 * exit actions do the work on grids, camera and selection. Exit actions run before the entry
 * actions of the next state, and several steps rely on that order.
 */
using Stateless;

namespace Quarnel;

public sealed partial class DeployMgr
{
    public enum State { Init, Idle, ViewingArmy, MovingArmy, ViewingEnemyArmy, ViewingSpell, MovingSpell, Done }

    public enum Trigger
    {
        Reset, Start, ArmyPressed, ArmyDragged, ArmyReleased, ArmyUnselect, EnemyArmyPressed, EnemyArmyReleased,
        SpellPressed, SpellDragged, SpellReleased, Finish,
    }

    readonly StateMachine<State, Trigger> m_sm = new(State.Init);

    public State CurrentState => m_sm.State;

    public bool CanPressedSpell() => m_sm.CanFire(Trigger.SpellPressed);
    public bool CanDragSpell() => m_sm.CanFire(Trigger.SpellDragged);
    public bool CanReleasedSpell() => m_sm.CanFire(Trigger.SpellReleased);

    public void TriggerSpellPressed() => Fire(Trigger.SpellPressed);
    public void TriggerSpellDragged() => Fire(Trigger.SpellDragged);
    public void TriggerSpellReleased() => Fire(Trigger.SpellReleased);
    public void TriggerArmyReleased() => Fire(Trigger.ArmyReleased);

    /// <summary>A trigger that the state does not permit is dropped.</summary>
    bool Fire(Trigger trigger)
    {
        // The library throws on a trigger that is not configured for the state, so it is asked
        // first. The answer lets callers try another trigger.
        if (!m_sm.CanFire(trigger)) return false;
        m_sm.Fire(trigger);
        return true;
    }

    void InitStateMachine()
    {
        // The machine begins in Init without running this entry. It runs on a Reset, even one from
        // Init itself, so the clean-up can be repeated.
        m_sm.Configure(State.Init).OnEntry(OnEntryInit)
            .Permit(Trigger.Start, State.Idle)
            .Permit(Trigger.Finish, State.Done)
            .PermitReentry(Trigger.Reset);
        ConfigureAtRest(State.Idle).OnEntry(OnEntryIdle)
            .OnEntryFrom(Trigger.Start, UpdateAllDeployAbilityEffects)
            .Permit(Trigger.ArmyPressed, State.ViewingArmy)
            .Permit(Trigger.EnemyArmyPressed, State.ViewingEnemyArmy)
            .Permit(Trigger.SpellPressed, State.ViewingSpell);
        // A press on another army re-enters the state: the grid goes dark on exit and is lit again
        // on entry.
        ConfigureAtRest(State.ViewingArmy).OnEntry(() => HighlightArmyGrid(true)).OnExit(() => HighlightArmyGrid(false))
            .PermitReentry(Trigger.ArmyPressed)
            .Permit(Trigger.ArmyDragged, State.MovingArmy)
            .Permit(Trigger.ArmyUnselect, State.Idle)
            .Permit(Trigger.EnemyArmyPressed, State.ViewingEnemyArmy)
            .Permit(Trigger.SpellPressed, State.ViewingSpell);
        // There is no Finish here, so a deploy cannot end in mid-drag; a Reset can still break the
        // drag off.
        m_sm.Configure(State.MovingArmy).OnEntry(OnEntryMovingArmy).OnExit(OnExitMovingArmy)
            .Permit(Trigger.ArmyReleased, State.ViewingArmy)
            .Permit(Trigger.Reset, State.Init);
        // Exit takes the enemy's card away, also on re-entry. Whoever fires EnemyArmyPressed must
        // therefore announce the new card afterwards.
        ConfigureAtRest(State.ViewingEnemyArmy).OnExit(AnnounceNoSelection)
            .PermitReentry(Trigger.EnemyArmyPressed)
            .Permit(Trigger.EnemyArmyReleased, State.Idle)
            .Permit(Trigger.ArmyPressed, State.ViewingArmy)
            .Permit(Trigger.SpellPressed, State.ViewingSpell);
        ConfigureAtRest(State.ViewingSpell).OnEntry(() => ShowSpellGrid(true)).OnExit(() => ShowSpellGrid(false))
            .PermitReentry(Trigger.SpellPressed)
            .Permit(Trigger.SpellDragged, State.MovingSpell)
            .Permit(Trigger.ArmyPressed, State.ViewingArmy)
            .Permit(Trigger.EnemyArmyPressed, State.ViewingEnemyArmy)
            .Permit(Trigger.ArmyUnselect, State.Idle);
        // As for an army's drag, only release or Reset leads out.
        m_sm.Configure(State.MovingSpell).OnEntry(OnEntryMovingSpell).OnExit(OnExitMovingSpell)
            .Permit(Trigger.SpellReleased, State.ViewingSpell)
            .Permit(Trigger.Reset, State.Init);
        // Clear fires Reset, so Done passes straight on to Init, where the clean-up is done. Late
        // triggers in between are ignored.
        m_sm.Configure(State.Done).OnEntry(Clear)
            .Permit(Trigger.Reset, State.Init)
            .Ignore(Trigger.Start).Ignore(Trigger.Finish)
            .Ignore(Trigger.ArmyDragged).Ignore(Trigger.ArmyReleased)
            .Ignore(Trigger.SpellDragged).Ignore(Trigger.SpellReleased);
    }

    /// <summary>While nothing is dragged, the deploy may be finished.</summary>
    StateMachine<State, Trigger>.StateConfiguration ConfigureAtRest(State state) =>
        m_sm.Configure(state).Permit(Trigger.Finish, State.Done).Permit(Trigger.Reset, State.Init);

    void OnEntryInit()
    {
        CancelDragging();       // Escape leaves in the middle of a drag
        DefendDeployArea.Show(false);
        AttackDeployArea.Show(false);
        PutSpellAreaAway();
        // Dropped before UnselectArmy, which then takes the highlight off without redrawing cells
        // of a grid that has been put away.
        armyDeployArea = null;
        targetCamera = null;
        UnselectArmy();
        UnSelectSpell();
    }

    void OnEntryIdle()
    {
        // Clears both selections, whichever state led here; this is what makes ArmyUnselect work.
        UnselectArmy();
        UnSelectSpell();
        SetMoving(false);
    }

    void OnEntryMovingArmy()
    {
        // Leaving ViewingArmy has just turned the grid off, so it is lit again for the drag.
        HighlightArmyGrid(true);
        SetMoving(true);
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatBeginMovingDeploy);
    }

    void OnExitMovingArmy()
    {
        HighlightArmyGrid(false);
        SetMoving(false);
    }

    void OnEntryMovingSpell()
    {
        // The exit from ViewingSpell hid the grid, so it must be shown again here.
        ShowSpellGrid(true);
        SetMoving(true);
    }

    void OnExitMovingSpell()
    {
        ShowSpellGrid(false);
        SetMoving(false);
    }

    void SetMoving(bool isMoving)
    {
        // At rest a touch picks units; during a drag it uses the other layer and the camera stays
        // still. Entry into Idle sets the mask at the start of a deploy.
        m_selectionLayer = isMoving ? armyDeployAreaLayer : deployableLayer;
        SetCameraTouch(!isMoving);
    }

    void HighlightArmyGrid(bool on) => armyDeployArea.OrNone()?.SetGridHighlighted(on);

    void ShowSpellGrid(bool on)
    {
        SpellDeployArea?.SetGridHighlighted(on);
        SpellDeployArea.Show(on);
    }
}
