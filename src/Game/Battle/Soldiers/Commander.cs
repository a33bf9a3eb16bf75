/*
 * Moves, turns and voices the commander, and passes the events of his model's movements on to his
 * abilities. Most setters only store a goal in m_movePosition and m_lookDirection; OnFrame then
 * turns and glides the node towards it, ends a finished walk, and runs UpdateState before the
 * animation speed is updated. SetLocation is the exception: it puts him in place at once, and the
 * first frame calls it when he has an army. The attach points gathered in OnCreated are what
 * CommanderAbilityQuery hands out to abilities.
 */
using static Quarnel.CombatWords;

namespace Quarnel;

/// <summary>
/// An army's leading figure. He follows the army and plays what it does; the army waits for him in turn: it walks once his
/// legs do, and its blows land when his weapon does.
/// </summary>
public sealed partial class Commander : BattleFigure, ISoldierAnimEvents
{
    const string k_takeHit = "TakeHit";
    /// <summary>Seconds in which he closes up to the army.</summary>
    const float k_movementSpeed = 0.1f;
    /// <summary>
    /// A frame of 0.02 s allows a turn of 360 * 0.02 = 7.2. A gap of LEAST_TURN or less is left
    /// alone, so he doesn't fidget over tiny changes of direction.
    /// </summary>
    const float TURN_SPEED = 360, LEAST_TURN = 2;

    List<HideFXs> m_hideFXs = [];
    string m_footstepSound = "", m_deathSound = "", m_victorySound = "";
    Vector3 m_lookDirection;
    Vector3 m_movePosition;
    Vector3 m_movementVelocity;

    public CommanderAbilityQuery CommanderAbilityQuery { get; set; } = null!;
    public Ability? ActiveAbility { get; set; }
    public Ability? DefaultAbility { get; set; }

    public Node? CoreCastObj { get; set; }
    public Node? AbilityCastObj { get; set; }
    public Node? CastObj3 { get; set; }
    public Node? CastObj4 { get; set; }
    public Node? CastObj5 { get; set; }
    public Node? PresentationFocusObj { get; set; }

    /// <summary>
    /// Asks what the animator plays on layer 0, not m_state; the two need not agree in the same
    /// frame.
    /// </summary>
    public bool IsVisualIdle => m_animator.IsState(STATE_IDLE, 0);

    public void LoadFrom(HeroDef heroInfo)
    {
        m_footstepSound = heroInfo.FootstepSound;
        m_victorySound = heroInfo.VictorySound;
        m_deathSound = heroInfo.DeathSound;
    }

    public void SetTowerDyeColor(Vector4 color) => CharacterDef.SetCharacterModelOrSMRDyeColor(Node, color);

    /// <summary>At once.</summary>
    public void SetLocation(Vector3 position, Quaternion rotation)
    {
        // Goal and node get the same position, so OnFrame finds nothing left to glide. The
        // velocity is cleared as well, or the next glide would begin with the speed of the last
        // one.
        m_movePosition = OnGround(position + GetOffest());
        m_movementVelocity = Vector3.Zero;
        Node.Position = m_movePosition;
        Node.Rotation = rotation;
        m_lookDirection = Node.Forward;
    }

    /// <summary>
    /// Sets only the goal. Unlike SetLocation it adds no formation offset, so the caller has to
    /// pass the spot where he is to stand.
    /// </summary>
    public void SetCurrentPosition(Vector3 position) => m_movePosition = OnGround(position);

    public void SetCurrentRotation(Vector3 direction) => m_lookDirection = direction.Flat();

    /// <summary>His place in a troop's formation.</summary>
    public Vector3 GetOffest()
    {
        // Asking is not a mere lookup: the node he gets back replaces the one he holds. Without a
        // formation or a node the offset is zero, and he stands on the army's own position.
        if (MyFormation is null) return Vector3.Zero;
        MyFormationNode = MyFormation.GetMyNode(MyFormationNode, MyFormation.GetPreferredDirection(), isCommander: true, false, false);
        return MyFormationNode?.Offset ?? Vector3.Zero;
    }

    /// <summary>He flinches, unless he has something better to do.</summary>
    public void TakeHit()
    {
        // The pattern spans all four states, and the army must be alive besides. During an attack
        // the trigger is not set, so the strike plays on.
        if (MyArmy.IsAlive && m_state is State.Idle or State.Move or State.Stun or State.End) m_animator.SetTrigger(k_takeHit);
    }

    public void DestroyCommander()
    {
        // Enabled doubles as the mark that he is already dismissed, so a second call ends here.
        // The body is shown before Dismiss, so a hidden model doesn't leave with its renderers
        // off.
        if (!Enabled) return;
        Enabled = false;
        ShowBody(true);
        Dismiss();
    }

    public void ISAE_CastEvent(string? parma) => DefaultAbility?.PlayCastFX(null, parma);

    public void ISAE_SwipeStartEvent()
    {
        // The trail is picked by the attack that layer 0 plays at this moment, so it fits the
        // swing on screen; in another state there is none.
        if (m_animator.IsState(STATE_ATTACK_1, 0)) DefaultAbility?.PlayWeaponTrail01();
        else if (m_animator.IsState(STATE_ATTACK_2, 0)) DefaultAbility?.PlayWeaponTrail02();
        else if (m_animator.IsState(STATE_ATTACK_3, 0)) DefaultAbility?.PlayWeaponTrail03();
    }

    public void ISAE_SwipeEndEvent() { }

    public void ISAE_ExecuteEvent() => DefaultAbility?.Execute();

    public void ISAE_CastEventActive() => ActiveAbility?.PlayCastFX(null, null);

    public void ISAE_SwipeStartEventActive() { }

    public void ISAE_SwipeEndEventActive() { }

    public void ISAE_ExecuteEventActive()
    {
        if (ActiveAbility is null) Log.Info("-------------- Ability is null");
        else ActiveAbility.Execute();
    }

    public void ISAE_FootstepEvent() => MyArmy.OrNone()?.PlayMovementSound(m_footstepSound);

    /// <summary>
    /// IsMoving turns true only when the animation gets here, not when the walk is ordered. If he
    /// has left State.Move by then, it is set to false instead.
    /// </summary>
    public void ISAE_LocomotionEnter() => IsMoving = m_state == State.Move;

    public void ISAE_DefaultAbilityExit() => NoteAttackOver(State.DefaultAttack);

    public void ISAE_ActiveAbilityExit() => NoteAttackOver(State.ActiveAttack);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_hideFXs = Node.GetAllDown<HideFXs>(inactiveToo: true);
        CoreCastObj = GetAttachPoint("ACH_CoreCast");
        AbilityCastObj = GetAttachPoint("ACH_AbilityCast01");
        CastObj3 = GetAttachPoint("ACH_Cast03");
        CastObj4 = GetAttachPoint("ACH_Cast04");
        CastObj5 = GetAttachPoint("ACH_Cast05");
        PresentationFocusObj = GetAttachPoint("ACH_Camera");
    }

    protected override void OnFirstFrame()
    {
        if (MyArmy != null) SetLocation(MyArmy.Position, Node.Rotation);
    }

    protected override void OnFrame()
    {
        var dt = m_clock.DeltaTime;
        if (Node.Forward.AngleTo(m_lookDirection) > LEAST_TURN) TurnTowards(m_lookDirection, TURN_SPEED * dt);
        // All three must hold: a walk that has arrived goes on while he is still asked to move,
        // which spares him a stop and a new start.
        if (IsMoving && HasArrived && !IsAskedToMove) DisableMove();
        // While the clock stands still dt is 0, and the glide is skipped so that neither position
        // nor velocity changes.
        if (dt > 0 && Node.Position != m_movePosition)
        {
            // The army's speed caps the glide, so he can't outrun his soldiers; without an army
            // there is no cap.
            var fastest = MyArmy != null ? MyArmy.ArmySpeed : float.PositiveInfinity;
            Node.Position = Damp.Towards(Node.Position, m_movePosition, ref m_movementVelocity, k_movementSpeed, dt, fastest);
        }
        UpdateState(dt);
        m_animSpeedCtrl.UpdateSpeed();
    }

    void PlayVoice(string sound)
    {
        if (sound != "") MyArmy.OrNone()?.ICO_PlaySoundHighPriority(sound);
    }

    /// <summary>With his disc and his shadow. The model itself stays awake, so that its movements go on.</summary>
    void ShowBody(bool visible)
    {
        if (Model is not { } model) return;
        foreach (var renderer in model.GetAllDown<Renderer>(inactiveToo: true))
            if (renderer is MeshRenderer or SkinRenderer) renderer.Enabled = visible;
    }
}
