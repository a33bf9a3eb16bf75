/*
 * Builds a complete army on an existing node from a hero's data. CreateArmyFrom runs the steps in
 * a fixed order, because later ones read what earlier ones store: identity, commander, hit points,
 * formation, soldiers, placing, abilities, HUD. It gives up when the hero has no definition or no
 * commander can be made, and the army is then only partly filled. The figures come from CombatMgr
 * and hang under its root, while the army keeps references to them.
 */
namespace Quarnel;

public sealed partial class Army
{
    const float BOX_WIDTH = 3.4f, BOX_HEIGHT = 2;

    Vector4 TeamColor => GameCore.Instance!.GameConfig is not { } colours ? Vector4.One
        : IsPlayerArmy ? colours.PlayerTroopColor
        : colours.EnemyTroopColor;

    /// <summary>Fills a new army from a hero. False if it can't be made; the caller destroys it then.</summary>
    /// <param name="casualty">Hit points that it has lost already.</param>
    /// <param name="maxHp">0 for the hero's own.</param>
    /// <param name="abilitiesInfo">Null for an army that only stands to be looked at.</param>
    public bool CreateArmyFrom(Hero hero, int armyId, Team team, int casualty, int maxHp, bool invertFormation, bool isBoss,
        bool activeAbilityOff, IReadOnlyList<AbilityInfo>? abilitiesInfo)
    {
        ArmyId = armyId;
        ActiveAbilityOff = activeAbilityOff;
        MyHero = hero;
        // Settled before the figures are made: CreateCommander picks his model by it, and
        // CreateFormation decides by it whether he gets a place in the formation.
        IsTroop = !NoSoldiers;
        m_team = team;
        m_stats = new ArmyStats(hero, hero.info.star);
        if (IsPlayerArmy && GameDebugMenu.combatGodMode) m_stats.GodMode = true;
        m_statsCombat = new ArmyStatsCombat(this);
        if (hero.Def is not { } def) return false;

        TakeIdentity(def);
        if (!CreateCommander(def)) return false;
        // The maximum comes first because the current value is taken from it: with maxHp 0, a
        // hero's Health of 1000 and a casualty of 250, the army starts at 750. Both must stand
        // before CreateSoldiers, which musters by their ratio.
        m_stats.MaxHp = maxHp >= 1 ? maxHp : hero.Stats.GetInt(HeroStatsEnum.Health);
        m_stats.CurrentHp = MaxHp - casualty;
        CreateFormation(def, invertFormation);
        CreateSoldiers(def);
        // The army stays where it is; the call lines up the freshly made figures with it, fills
        // the cached pose and works out the deploy cell. It therefore has to follow
        // CreateSoldiers.
        RelocateArmy(Position, Rotation, updateGrid: true);
        CreateAbilities(abilitiesInfo);
        CreateHud(def, isBoss);
        PreloadTorso(def);
        m_pathingIgnoresMovingUnit = CombatMgr.Instance.CombatInfo.GetBool("PathingIgnoresMovingUnits", false);
        return true;
    }

    [Template("Army")]
    static void Template(Node army)
    {
        var box = army.Add<BoxCollider>();
        // Raised by half its height, 2 / 2 = 1, so that the box stands on the node's origin and
        // reaches from 0 to 2. GetCenter answers this point.
        box.Centre = new(0, BOX_HEIGHT / 2, 0);
        box.Size = new(BOX_WIDTH, BOX_HEIGHT, BOX_WIDTH);
        box.IsTrigger = true;
        army.Layer = Layers.Find("Unit");
        army.Add<Army>();
    }

    /// <summary>
    /// Has to run before CreateCommander, which dyes by unitType and m_element, and before
    /// CreateFormation, which chooses by ArmyHeroType.
    /// </summary>
    void TakeIdentity(HeroDef def)
    {
        if (def is { unitClass: UnitClass.TROOP, SoldierSize: HeroDef.Size.Normal }) m_hitFXSize = 1;
        ArmyHeroType = def.type;
        unitType = def.type;
        m_element = def.element;
        Name = def.DisplayName;
        Icon = def.GetPortrait(MyHero.SkinSlot);
    }

    bool CreateCommander(HeroDef def)
    {
        var weaponNumber = ArtifactMgr.GetArtifactDef(MyHero.info.artifact?.name)?.number ?? 0;
        // A troop's leader wears the soldiers' own model. With the Gia fallback on, or without
        // soldiers, he gets the hero's model for his star, skin and weapon; no artifact means
        // weapon number 0.
        var looksLikeHisSoldiers = IsTroop && !CharacterDef.UseGiaFallback;
        var model = looksLikeHisSoldiers ? def.SoldierPrefab : def.GetModel(MyHero.info.star, MyHero.SkinSlot, weaponNumber);
        if (CombatMgr.Instance.CreateCommander(model, this) is not { } commander)
        {
            Log.Error("Army - Could not create commander for: " + MyHero.info.id);
            return false;
        }
        MyCommander = commander;
        // Not a child of the army's node, so moving that node leaves him behind; Place and
        // UpdateArmyPosition carry him along.
        commander.Node.SetParent(CombatMgr.Root, keepWorld: true);
        commander.SetDyeColor(TeamColor);
        commander.SetTeamColor(TeamColor);
        commander.LoadFrom(def);
        Soldier.SetLeaderMark(commander.Node, true);
        // Comes after the team's dye, since traps and towers take a further colour from their
        // element.
        if (unitType is UnitType.UNIT_TRAP or UnitType.UNIT_TOWER)
            commander.SetTowerDyeColor(MgrResHeroElement.GetTowerBaseColorFromHeroElement(m_element));
        return true;
    }

    void CreateFormation(HeroDef def, bool invert)
    {
        MyFormation = AttackFormationMgr.Instance.CreateFormation(ArmyHeroType, invert, def.SoldierSize);
        if (IsTroop) MyCommander.MyFormation = MyFormation;
        m_maxSoldiers = NoSoldiers ? 0 : MgrResTroopCapacity.GetCapacity(MyHero.info.level, def.SoldierSize);
        var places = MyFormation.MaxLocations;
        // Keeps a place for each soldier: a capacity of 12 with 9 places gives 9. HpPerSoldier and
        // the losses reckon with the lowered number too, so each soldier then stands for more hit
        // points.
        if (m_maxSoldiers <= places) return;
        Log.Warn($"Create Army:  troop count ({m_maxSoldiers}) exceeds formation size ({places})... clamping");
        m_maxSoldiers = places;
    }

    int CountSoldiersToCreate()
    {
        var config = GameCore.Configuration;
        if (!CombatMgr.Instance.Kind.HasSoldiers) return 0;
        // An army without a maximum gets no soldiers, which also keeps the division below from
        // dividing by zero.
        if (config.GetBool("DisableDefaultTroopSolider", false) || MaxHp <= 0) return 0;
        // The cast to float comes before the division, as whole numbers would give 0 for a wounded
        // army. 12 soldiers at 700 of 1000 hit points make 8.4, so 8; a tie goes to the even
        // number, so 4.5 becomes 4.
        return (int)MathF.Round(m_maxSoldiers * ((float)m_stats.CurrentHp / MaxHp));
    }

    void CreateSoldiers(HeroDef def)
    {
        if (TroopUnitType == UnitType.UNIT_NONE && GameCore.Configuration.GetBool("EnemyCombatTroopType", false)) TroopUnitType = def.type;
        var fallback = CharacterDef.UseGiaFallback;
        var count = CountSoldiersToCreate();
        for (var number = 1; number <= count; number++)
        {
            var model = fallback ? def.GetModel(def.defaultStarRating, 0, 0) : def.SoldierPrefab;
            // A soldier who can't be made is skipped and his number with him, so SoldierId may
            // have gaps and the list may be shorter than count.
            if (CombatMgr.Instance.CreateSoldier(model, this, fallback) is not { } soldier) continue;
            soldier.Node.SetParent(CombatMgr.Root, keepWorld: true);
            soldier.SetDyeColor(TeamColor);
            soldier.SetTeamColor(TeamColor);
            Soldier.SetLeaderMark(soldier.Node, false);
            soldier.MyFormation = MyFormation;
            soldier.SoldierId = number;
            if (def.type == UnitType.UNIT_ARCHER) soldier.SetAttackDelayTime(0.2f, 0.5f);
            else soldier.SetAttackDelayTime(0.5f, 1);
            // Two lists on purpose of use: Kill and OnThrowSoldier take a soldier out of
            // m_soldiers, and leave m_musteredSoldiers alone.
            m_soldiers.Add(soldier);
            m_musteredSoldiers.Add(soldier);
        }
    }

    void CreateAbilities(IReadOnlyList<AbilityInfo>? records)
    {
        // Without records the soldiers get no ability either, and IsRanged keeps its value.
        if (records is null) return;
        Abilities = [];
        foreach (var record in records)
        {
            if (AbilityData.GetAbilityData(record.ability) is null) continue;
            // The first record of a slot wins; an ability that the data doesn't know was passed
            // over above, and so doesn't take the slot.
            if (Abilities.ContainsKey(record.slot))
                Log.Warn($"Army - {MyHero.info.id} has slot {record.slot} twice; {record.ability} is left out.");
            else Abilities[record.slot] = new Ability(record.ability, record.level, this);
        }
        MyCommander.ActiveAbility = ActiveAbility;
        MyCommander.DefaultAbility = DefaultAbility;
        if (DefaultAbility is not { } basic) return;
        // The basic ability decides whether the army is ranged, and with that the kind of its
        // marching arrow and its cell's colour; both must be made after this.
        IsRanged = basic.AbilityData.BehaviorType == AbilityBehaviorType.ABT_Ranged;
        foreach (var soldier in m_soldiers) soldier.MyAbility = new AbilitySoldier(basic.Name, basic.Level, this);
        // One soldier speaks for the rest, since they share the same basic ability. Each effect is
        // reserved once per soldier: 9 soldiers raise its count by 9.
        if (m_soldiers.LastOrDefault()?.MyAbility?.GetPreAllocateFXs() is not { } effects) return;
        foreach (var effect in effects) FXMgr.IncrementPreAllocation(effect, m_soldiers.Count);
    }

    void CreateHud(HeroDef def, bool isBoss)
    {
        // The bar needs a point to hang on, so a model without one gets a node one unit above the
        // commander's origin before the HUD is built.
        if (MyCommander.GetAttachPoint(k_hudAttachPointName) is null)
            new Node(k_hudAttachPointName, MyCommander.Node).LocalPosition = Vector3.UnitY;
        m_armyHud = new CombatArmyHUD(MyCommander.Node, IsPlayerArmy, isBoss);
        // Null until now, which is why the code that shows texts asks with a question mark.
        m_texts = new(m_armyHud);
        m_armyHud.ShowRoleIcon(def.unitClass != UnitClass.STRUCTURE);
        m_armyHud.SetHpBarActive(false);
        m_armyHud.SetFlagActive(false);
        m_armyHud.SetFlagType(isHero: !IsTroop);
    }

    void PreloadTorso(HeroDef def)
    {
        var torso = def.GetTorsoModel(MyHero.SkinSlot);
        if (!IsPlayerArmy || !HasActiveAbility || string.IsNullOrEmpty(torso)) return;
        CharacterPreloader.Instance.PreLoad(torso, CharacterDef.LoadType.Icon);
        CharacterPreloader.Instance.PreLoad(torso, CharacterDef.LoadType.TOC);
    }
}
