/*
 * Runs one spell from its placing to its blow. A free spell needs Init with an id, then InitSpell,
 * and waits for StartTrigger; a trap or barrier needs the Init that takes an army, which lends it
 * stats and active ability and arms it there. OnFrame polls the trigger, and Fire queues a
 * command. Execute raises a flag, and OnFrame starts the ability once the screen is free. A free
 * spell then counts down to its blow, while an army's spell strikes in the same call.
 */
namespace Quarnel;

/// <summary>
/// Carries a spell on the field. A free spell is its own caster; a trap or a barrier is an army, which this bot sits on.
/// When its trigger goes off it posts a command, and casts when that runs, so a replay casts it too.
/// </summary>
public sealed partial class SpellAbilityBot : BaseAbilityBot, IDeployOccupier
{
    // The star falls for so long before it strikes.
    const string DELAYED_SPELL = "Spell_0001";
    const float DELAY = 0.7f;

    /// <summary>
    /// Built in InitSpell for a free spell, but the army's own ActiveAbility for a trap or barrier.
    /// While it is null, a trigger that goes off is used up without a command.
    /// </summary>
    Ability? m_ability;
    SpellTrigger? m_spellTrigger;
    ResUnitInfo? m_info;
    /// <summary>
    /// Null marks a free spell; OnFrame and StartAbility choose their path by it.
    /// </summary>
    Army? m_army;
    BattleHero? m_battleHero;
    Element m_element;
    /// <summary>
    /// The first is fixed per spell; the second is loaded from it at each start and counted down by
    /// WaitForBlow.
    /// </summary>
    float m_delayTime, m_remainingTime;
    /// <summary>Armed.</summary>
    bool m_trigger;
    /// <summary>Its command has run; it starts once no presentation is on screen.</summary>
    bool m_isCallAbility;
    /// <summary>Started, and waiting for its blow.</summary>
    bool m_isExcute;

    public int Id { get => m_id; set => m_id = value; }
    /// <summary>The spell's unit id.</summary>
    public string SpellBook { get; private set; } = "";
    public int SpellLevel { get; private set; } = 1;
    public UnitType SpellType { get; set; }
    public bool CanBeDrag { get; set; }
    public bool CanShow { get; set; }
    public bool CanBeAttack { get; set; }
    public bool HasFireAbility { get; set; }

    public override string ICO_UnitId => SpellBook;
    public override Element ICO_Element => m_element;

    public override int ICO_GetAbilityLevel(string abilityName) => SpellLevel;

    /// <summary>
    /// Without a hero, or without data on its active ability, the level is 1.
    /// </summary>
    public static int GetActiveAbilityLevel(MemHero? memHero) =>
        memHero is null ? 1 : HeroMgr.GetAbilityInfo(memHero, (int)AbilitySlot.AS_Active)?.level ?? 1;

    /// <summary>A free spell; <see cref="InitSpell"/> follows.</summary>
    public void Init(int id, BattleHero? battleHero)
    {
        m_id = id >= 1 ? id : CommandRunner.Instance.CreateHeroId(m_team);
        m_battleHero = battleHero;
        InitialCombatObj();
        SetCollider(false);
        RegisterAsAttacker();
        // Has to come before InitSpell, since it drops the ability and disarms the bot.
        Reset();
    }

    public void InitSpell(string spell, int spellLevel, Team team)
    {
        SpellBook = spell;
        SpellLevel = spellLevel;
        Prepare(team);
        // An unknown spell ends here, before a trigger or an ability is made for it.
        if (HeroMgr.GetDef(spell) is not { } def) return;
        m_element = def.element;
        m_info = MgrResUnitsInfo.GetInfo(def.type);
        // From the line-up, not from the player's own unit: whoever watches the replay may have another one, or none.
        m_armyStats = m_battleHero?.memHero is { } unit ? new(new Hero(unit), 0) : new();
        if (m_info is not null)
        {
            // With 0 the blow falls in the frame of the start, as the first countdown step already
            // ends the wait.
            m_delayTime = spell == DELAYED_SPELL ? DELAY : 0;
            SpellType = m_info.unitType;
            m_spellTrigger = SpellTrigger.CreateTrigger(m_info.triggerType, this, m_info.param, isRetriggerable: false);
        }
        if (def.GetAbility((int)AbilitySlot.AS_Active) is { Length: > 0 } ability)
            m_ability = new(ability, spellLevel, this);
    }

    /// <summary>A trap or a barrier, which is armed at once.</summary>
    public void Init(Army? army, BattleHero? battleHero)
    {
        HasFireAbility = false;
        if (army == null || battleHero is null) return;
        m_army = army;
        m_id = army.ICO_Id;
        m_element = army.ICO_Element;
        m_battleHero = battleHero;
        m_armyStats = army.ICO_Stats;
        IsHighlighted = false;
        // Goes before InitSpellUnit, which reads the team set here and overrides the defaults for
        // CanShow and CanBeAttack.
        Prepare(army.ICO_Team);
        if (battleHero.memHero is { } unit) InitSpellUnit(army, unit);
        m_trigger = true;
        HasCreate = true;
        InitPos();
        if (CanShow) PlayFX();
    }

    public void StartTrigger() => m_trigger = true;

    public void Fire() => CommandRunner.Instance.AddCommand(new CommandSpellAbility(m_id, SpellBook));

    /// <summary>Its command runs.</summary>
    public void Execute(string? spellId)
    {
        if (string.IsNullOrEmpty(spellId)) return;
        m_isCallAbility = true;
        // The cost is paid while the command runs, not at the later start, so the hit points
        // change inside a command.
        if (m_ability is { IsPassive: false }) m_ability.RemoveHealthCost();
    }

    public void Reset()
    {
        CallOff(m_ability);
        m_ability = null;
        m_trigger = false;
        HasCreate = false;
    }

    /// <summary>Its line-up record, with its id and its present place written in.</summary>
    public BattleHero? GetBattleHero()
    {
        // Writes into the stored record and returns that same object, so callers share it.
        if (m_battleHero is null) return null;
        m_battleHero.heroId = m_id;
        m_battleHero.row = DeployRow;
        m_battleHero.column = DeployColumn;
        return m_battleHero;
    }

    public int GetDamageTotalGiven() =>
        (int)((m_combatStats?.DamageTotalGiven ?? 0) + (m_army?.ICO_CombatStats?.DamageTotalGiven ?? 0));

    public int GetHealTotalGiven() =>
        (int)((m_combatStats?.HealTotalGiven ?? 0) + (m_army?.ICO_CombatStats?.HealTotalGiven ?? 0));

    protected override void OnFrame()
    {
        // HasFireAbility keeps a second command from being posted after the first.
        if (m_spellTrigger is not null && m_trigger && !HasFireAbility && CombatMgr.Instance.IsCombatActive())
            WatchTrigger(m_spellTrigger);
        // Checked after the trigger, so a trap that goes off in this frame has posted its command
        // before it is disarmed. Clearing m_trigger lets this run once.
        if (m_trigger && m_army is not null && m_armyStats.CurrentHp == 0) Disarm();
        if (m_isCallAbility && !AbilityManager.Instance.PresentationActive) StartAbility();
        if (m_army is null) m_ability?.Update();
        if (m_isExcute && m_ability is not null) WaitForBlow(m_ability);
    }

    protected override void OnDisabled()
    {
        // The next battle's bot may have this id already.
        var isRegistered = CombatObjMgr.InstanceValid && ReferenceEquals(CombatObjMgr.Instance.GetCalcAttacker(m_id), this);
        if (isRegistered) CombatObjMgr.Instance.Remove(m_id);
    }

    void Prepare(Team team)
    {
        m_team = team;
        CanBeDrag = team != Team.TEAM_ENEMY;
        CanShow = true;
        CanBeAttack = false;
        HasFireAbility = false;
        m_isExcute = false;
        m_isCallAbility = false;
    }

    void InitSpellUnit(Army army, MemHero unit)
    {
        SpellBook = unit.id;
        SpellLevel = GetActiveAbilityLevel(unit);
        if (HeroMgr.GetDef(unit.id) is not { } def || MgrResUnitsInfo.GetInfo(def.type) is not { } info) return;
        m_info = info;
        SpellType = def.type;
        // Only an enemy's unit marked hideInEnemy is hidden; the same unit on another team shows.
        CanShow = m_team != Team.TEAM_ENEMY || !info.hideInEnemy;
        CanBeAttack = !info.disableSreach;
        army.MyCommander.OrNone()?.Node.Active = CanShow;
        // The army is the initiator, so a radius is measured from its commander and a sprung trap
        // can write on its hud.
        m_spellTrigger = SpellTrigger.CreateTrigger(info.triggerType, army, info.param, isRetriggerable: false);
        m_ability = army.ActiveAbility;
    }

    void WatchTrigger(SpellTrigger trigger)
    {
        trigger.Update();
        if (!trigger.TriggerActive()) return;
        if (m_ability is not null)
        {
            HasFireAbility = true;
            Fire();
        }
        Cancel();
        ClearObject();
        // The trigger is not retriggerable, so from here on TriggerActive answers false.
        trigger.Reset();
    }

    /// <summary>
    /// Leaves m_ability and m_isCallAbility alone, so a command already posted can still cast.
    /// </summary>
    void Disarm()
    {
        ClearObject();
        m_trigger = false;
        m_spellTrigger = null;
    }

    void StartAbility()
    {
        // Lowered first, so that one command gives one start, even if there is no ability.
        m_isCallAbility = false;
        if (m_ability is null) return;
        if (m_army is null)
        {
            m_ability.Start(this, this);
            m_ability.PlayCastFX(Node);
            m_isExcute = true;
            m_remainingTime = m_delayTime;
            return;
        }
        // Start and StartPassive take the commander and the army in opposite order.
        if (m_ability.AbilityData.BehaviorType == AbilityBehaviorType.ABT_Active)
            m_ability.Start(m_army.ICO_Commander, m_army);
        else m_ability.StartPassive(m_army, m_army.ICO_Commander);
        m_ability.PlayCastFX(Node);
        m_ability.Execute();
    }

    void WaitForBlow(Ability ability)
    {
        // A wait of 0.7 with steps of 0.25 goes to 0.45, 0.2 and then below 0, so the third step
        // strikes.
        m_remainingTime -= WaitingStep(ability);
        if (m_remainingTime > 0) return;
        m_isExcute = false;
        m_remainingTime = 0;
        ability.Execute();
    }
}
