/*
 * Turns hero records, encounter entries and scene proxies into armies on the field. The public
 * Create methods and FireProxy settle place, facing and the losses carried over from earlier, then
 * meet in CreateArmy, which copies the army template, fills it, gives it a mind and registers both
 * with CombatObjMgr. Commanders and soldiers are built by static methods that need only a model
 * name and the owning army. Failures are logged and come back as null, as does a hero already
 * defeated, so callers must expect null.
 */
namespace Quarnel;

/// <summary>The one place where a hero's record becomes an army with a mind, and is registered.</summary>
public sealed class ArmyFactory(CombatMgr battle)
{
    const string ARMY_TEMPLATE = "Army", ARMY_AI = "Army AI";
    const int PATH_EXCEPTION_BITS = 32;

    /// <summary>
    /// Counts the armies made since Reset; its remainder picks each one's path bit.
    /// </summary>
    int m_pathingExceptionNum;

    /// <summary>Where the player's armies start.</summary>
    public IDeployLogic DeployLogic { get; set; } = new AutoDeployLogic();

    Battlefield Field => battle.Field;

    public void Reset() => m_pathingExceptionNum = 0;

    public void ResetDeployLogic() => DeployLogic.Reset();

    /// <param name="battleHero">None for an army that only stands there, as in the defence's editor.</param>
    /// <param name="maxHp">Zero: as its stats say.</param>
    public Army? CreateArmy(BattleHero? battleHero, int armyId, Hero hero, Vector3 position, Quaternion rotation, Team team,
        bool logCombat = false, bool spellUnit = false, int casualty = 0, bool isBoss = false, int maxHp = 0)
    {
        if (hero.Def is not { } def)
        {
            Log.Error($"CombatMgr - Could not create hero for invalid Def: {hero.info.id}");
            return null;
        }
        var army = BuiltIn.Load<Node>(ARMY_TEMPLATE)!.Copy(CombatMgr.Root).Get<Army>()!;
        // Only x and z of the given position count; the height is taken from the terrain.
        army.Node.Position = position with { Y = QUtility.SampleTerrainHeight(position) };
        army.Node.Rotation = rotation;
        // Set before CreateArmyFrom, which fills the army. Anything but a TROOP, such as a tower,
        // has no soldiers.
        army.NoSoldiers = def.unitClass != UnitClass.TROOP;
        army.LogCombat = logCombat;
        army.IsSpellUnit = spellUnit;
        if (battleHero?.memHero is { } record) army.unitKey = record.id;

        // The player's formation is turned round, except when his side is the one that defends.
        var invertFormation = team == Team.TEAM_FRIEND && !Field.IsDeployDefender;
        var isAbilityOff = battleHero?.activeAbilityOff ?? false;
        if (!army.CreateArmyFrom(hero, armyId, team, casualty, maxHp, invertFormation, isBoss && battle.Kind.HasBossFlags, isAbilityOff, battleHero?.abilities))
        {
            // The copied node already stands under the combat root, so it has to be destroyed by
            // hand here.
            Log.Error($"CombatMgr - Could not create Army for Def: {hero.info.id}");
            Node.Destroy(army.Node);
            return null;
        }
        // Gives each army one bit of a 32-bit mask: the first gets bit 0, the 32nd bit 31, and the
        // 33rd bit 0 again. Armies share a bit only when their numbers differ by a multiple of 32.
        army.PathAttributes = 1 << (m_pathingExceptionNum++ % PATH_EXCEPTION_BITS);
        army.IsHideUnit = false;
        // Must follow the line that shows the unit, because the bot may hide it again.
        if (spellUnit) AddSpellBot(army, battleHero);
        CombatObjMgr.Instance.Add(army.ArmyId, army, CreateMind(army));
        if (team == Team.TEAM_FRIEND) army.AutoDeploy();
        return army;
    }

    /// <summary>The player's own record is preferred to the server's copy: he may have changed it for this battle.</summary>
    public Army? CreatePlayerArmy(BattleHero battleHero, DeployAreaArmy? deployArea)
    {
        var id = battleHero.memHero!.id;
        var state = battle.GetHeroState(Team.TEAM_FRIEND, id);
        // A hero without a saved state counts as fresh; one who fell in an earlier fight does not
        // return.
        if (state is { defeat: true }) return null;
        var position = DeployLogic.GetPosition(id, deployArea, Muster.TypeOf(id));
        var facing = Field.GetFacing(Team.TEAM_FRIEND);
        // The preferred record shapes the hero only; abilities and the unit key still come from
        // battleHero.
        return CreateArmy(battleHero, battleHero.heroId, new(battle.GetOwnRecord(id) ?? battleHero.memHero), position, facing, Team.TEAM_FRIEND,
            casualty: state?.casualty ?? 0, maxHp: state?.maxHp ?? 0);
    }

    public Army? CreateEnemyArmy(BattleHero battleHero)
    {
        var state = battle.GetHeroState(Team.TEAM_ENEMY, battleHero.memHero!.id);
        return state is { defeat: true } ? null : CreateOnCell(battleHero, Team.TEAM_ENEMY, state?.casualty ?? 0, state?.maxHp ?? 0);
    }

    /// <summary>
    /// Takes casualties and hit points from the record itself and not from the battle's saved hero
    /// states.
    /// </summary>
    public Army? CreateRecordedArmy(BattleHero battleHero, Team team) => CreateOnCell(battleHero, team, battleHero.casualty, battleHero.maxHp);

    /// <summary>A trap or a barrier, on a cell of the spell grid.</summary>
    public Army? CreateSpellUnitArmy(BattleHero battleHero, Team team, int row, int column)
    {
        var position = Field.GetSpellPosFor(team, row, column);
        return CreateArmy(battleHero, battleHero.heroId, new(battleHero.memHero!), position, Field.GetFacing(team), team, spellUnit: true);
    }

    public Army? CreateArmyFromEncounter(EncounterInfo info, int armyId, Team team, bool logCombat) =>
        CreateArmyFromEncounter(info, armyId, team, logCombat, Field.GetDeployPosFor(team, info.Row, info.Column), Field.GetFacing(team));

    /// <param name="armyId">Zero takes a new one.</param>
    public Army? CreateArmyFromEncounter(EncounterInfo info, int armyId, Team team, bool logCombat, Vector3 position, Quaternion rotation)
    {
        if (info.ToBattleHero() is not { memHero: { } record } battleHero)
        {
            Log.Error($"CombatMgr - Could not create hero for invalid Def: {info.UnitId}");
            return null;
        }
        // An id given by the caller is kept, so that the army can be found under it; only zero
        // draws a new one for the team.
        var id = armyId != 0 ? armyId : CommandRunner.Instance.CreateHeroId(team);
        var army = CreateArmy(battleHero, id, new(record), position, rotation, team, logCombat);
        if (army == null || !info.IsBoss) return army;
        army.SetAsBoss();
        if (battle.Kind.HasSteadyBosses) army.ImmuneToStun = true;
        return army;
    }

    public void FireProxies(List<ArmyProxy> proxies)
    {
        foreach (var proxy in proxies) FireProxy(proxy);
    }

    public static Commander? CreateCommander(string modelName, Army owner)
    {
        // No fallback model is allowed for a commander, so a missing one is fatal, whereas a
        // missing soldier only yields null.
        if (CharacterDef.Load(modelName, CharacterDef.LoadType.Combat, owner.MyHero.AwakeningDisplay, giaFallback: false, forCombat: true) is not { } model)
        {
            Log.Error($"CombatMgr -- could not create Commander for: {modelName}");
            GameCore.FatalError($"Can't create character \"{modelName}\"");
            return null;
        }
        var commander = SetupCharacter(model).Add<Commander>();
        commander.MyArmy = owner;
        commander.CharaterScale = model.LocalScale;
        // Built after MyArmy is set, and tied to this commander and his army.
        commander.CommanderAbilityQuery = new(commander, owner);
        return commander;
    }

    public static Soldier? CreateSoldier(string modelName, Army owner, bool giaFallback)
    {
        if (CharacterDef.Load(modelName, CharacterDef.LoadType.Combat, null, giaFallback, forCombat: true) is not { } model)
        {
            Log.Error($"CombatMgr -- could not create Soldier for: {modelName}");
            return null;
        }
        var soldier = SetupCharacter(model).Add<Soldier>();
        soldier.MyArmy = owner;
        // Keeps the model's own scale, as the component sits on the wrapper, whose scale is
        // separate.
        soldier.CharaterScale = model.LocalScale;
        soldier.SoldierAbilityQuery = new(soldier, owner);
        return soldier;
    }

    /// <summary>
    /// Puts the model at the origin of a new parent and returns that parent. The animation events
    /// stay on the model, while Commander or Soldier goes on the wrapper.
    /// </summary>
    static Node SetupCharacter(Node model)
    {
        model.GetOrAdd<SoldierAnimEvents>();
        var wrapper = new Node(model.Name);
        model.SetParent(wrapper, keepWorld: false);
        model.LocalPosition = Vector3.Zero;
        return wrapper;
    }

    static void AddSpellBot(Army army, BattleHero? battleHero)
    {
        var bot = army.Node.Add<SpellAbilityBot>();
        bot.Init(army, battleHero);
        // A spell unit that cannot be attacked is hidden from the others as a unit.
        army.IsHideUnit = !bot.CanBeAttack;
        army.MyCommander.SetDyeColor(Vector4.One);
        army.MyCommander.SetTeamColor(Vector4.One);
    }

    /// <summary>
    /// Spell units and towers run on small state machines; other armies get the behaviour tree, and
    /// only they get a watchdog. The spell test comes first, so a spell unit that is also a tower
    /// is treated as a spell unit.
    /// </summary>
    static ArmyAI CreateMind(Army army)
    {
        var ai = new Node(ARMY_AI, army.Node).Add<ArmyAI>();
        if (army.IsSpellUnit) ai.Initialize(new UnitSM(), army);
        else if (army.IsTower) ai.Initialize(new TowerSM(), army);
        else
        {
            var tree = BuiltIn.Load<TreeAsset>(ARMY_AI)!;
            ai.Initialize(tree, army);
            ai.EnableWatchdog(tree);
        }
        if (army.IsSpellUnit || army.IsTower) army.IgnoresCameraWatcher = true;
        return ai;
    }

    Army? CreateOnCell(BattleHero battleHero, Team team, int casualty, int maxHp)
    {
        var isEnemy = team == Team.TEAM_ENEMY;
        var position = Field.GetDeployPosFor(team, battleHero.row, battleHero.column);
        // The boss flag holds for enemies only, and CreateArmy further drops it where the mode has
        // no boss flags.
        var army = CreateArmy(battleHero, battleHero.heroId, new(battleHero.memHero!), position, Field.GetFacing(team), team,
            casualty: casualty, isBoss: isEnemy && battleHero.isBoss, maxHp: maxHp);
        if (army != null && isEnemy) MarkBoss(army, battleHero);
        return army;
    }

    void MarkBoss(Army army, BattleHero battleHero)
    {
        if (battleHero.isBoss)
        {
            army.SetAsBoss();
            if (battle.Kind.HasSteadyBosses) army.ImmuneToStun = true;
        }
        // Checked apart from the boss flag, so a hero can be a partner without being a boss.
        // Partners are immune to stun in every mode, bosses only where the mode has steady bosses.
        if (!battle.Kind.IsBossPartner(battleHero.memHero!.id)) return;
        army.SetAsBossPartner();
        army.ImmuneToStun = true;
    }

    void FireProxy(ArmyProxy proxy)
    {
        // The saved state is looked up on the enemy side whatever team the proxy names.
        var state = battle.GetHeroState(Team.TEAM_ENEMY, proxy.m_heroId);
        var hero = new Hero(proxy.GetMemHero());
        if (state is { defeat: true } || hero.Def is not { } def) return;

        var battleHero = new BattleHero { memHero = hero.info };
        // The level comes from the proxy and the ability's name from the definition. Slots 1 and 2
        // are always added, slot 3 only if the definition names an ability there.
        void Add(int slot, int level) => battleHero.abilities.Add(new() { ability = def.GetAbility(slot), level = level, slot = slot });
        Add(1, proxy.m_defaultAbilityLevel);
        Add(2, proxy.m_activeAbilityLevel);
        if (!string.IsNullOrEmpty(def.GetAbility(3))) Add(3, proxy.m_defaultPassiveAbilityLevel);

        var army = CreateArmy(battleHero, proxy.HeroId, hero, proxy.Node.Position, Field.GetFacing(proxy.m_team), proxy.m_team, proxy.m_logCombat,
            casualty: state?.casualty ?? 0, maxHp: state?.maxHp ?? 0);
        // The mind can be found by id here because CreateArmy has already registered it.
        if (army != null && proxy.m_dummy) CombatObjMgr.Instance.GetAI(army.ArmyId)?.Dummy = true;
    }
}
