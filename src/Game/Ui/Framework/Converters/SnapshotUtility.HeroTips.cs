/*
 * Builds the tip record for heroes, towers, traps and spells. CreateTips does the common work:
 * TipsOf fills in the design values, then the unit's own model, power, energy and ability level
 * are added if there is a unit. The GetHeroTips overloads then put in level and star, for the
 * player's unit, an alliance member's guardian or a fighter in a battle team.
 */
namespace Quarnel;

public static partial class SnapshotUtility
{
    const int ACTIVE_SLOT = 2;

    /// <summary>The tip of a unit: the player's own if he has it, else as it is by design.</summary>
    public static UIBattlePveHeroInfo CreateHeroTipsInfo(string heroId) =>
        CreateTips(heroId, PlayerMgr.GetLocalPlayer() is null ? null : HeroMgr.GetUnit(heroId, true));

    static UIBattlePveHeroInfo CreateTips(string heroId, Hero? unit)
    {
        // An unknown id gives a bare infantry hero instead of null, so callers can go on filling
        // the record.
        if (HeroMgr.GetDef(heroId) is not { } def)
        {
            Log.Info("SnapshotUtility.CreateHeroTipsInfo() hero's value is error!");
            return new() { unitType = UnitType.UNIT_INFANTRY, unitClass = UnitClass.HERO };
        }
        var tips = TipsOf(def);
        tips.description = DescriptionOf(def, unit);
        // Sets model, awakening and power but not level or star, which stay at 1 and the default
        // star until a GetHeroTips overload sets them.
        if (unit is not null) TakeOwn(tips, def, unit);
        if (HeroMgr.GetStatsDef(def.heroStatID)?.stats is { } stats)
        {
            var energy = PerMinute(stats, HeroStatsEnum.EnergyGenerationRate);
            // The unit's extra stats are added after conversion: a base of 1.5 and an extra of 0.5
            // give 9 + 3 = 12.
            if (unit is not null) energy += PerMinute(ExtraStats(unit), HeroStatsEnum.EnergyGenerationRate);
            tips.energyGrowsRate = UIUtility.StatsFormat(energy);
        }
        // Without a known ability in this slot tips.ability is not set here, which is why Show
        // checks it for null.
        if (AbilityData.GetAbilityData(def.GetAbility(ACTIVE_SLOT) ?? "") is { } ability)
            tips.ability = new()
            {
                abilityName = ability.DisplayName, abilityEnergyCost = ability.EnergyCost, abilityLevel = unit is null ? 1 : HeroMgr.GetAbilityLevel(unit.info, ACTIVE_SLOT),
            };
        return tips;
    }

    /// <summary>As <see cref="CreateHeroTipsInfo(string)"/>, with the level and owner of a unit that may belong to somebody else.</summary>
    public static UIBattlePveHeroInfo GetHeroTips(string heroId, bool inAllianceView = false)
    {
        var tips = CreateHeroTipsInfo(heroId);
        // No user id in the hero id means that the unit is not somebody else's, so the player's
        // own is looked up; without one the tip stays as it is.
        if (HeroMgr.GetUserIdFromHeroId(heroId) is not { } userId)
        {
            if (HeroMgr.GetUnit(heroId, false)?.info is { } own)
                Show(tips, own.id, own.level, own.star, HeroMgr.GetAbilityLevel(own, ACTIVE_SLOT), own.skinSlot);
            return tips;
        }
        tips.showOwnerName = true;
        tips.ownerName = PlayerMgr.Instance?.GetNameById(userId) ?? "";
        // The id is filled in only when the name is unknown, so the owner can still be told.
        if (tips.ownerName == "") tips.ownerId = userId;
        var guardian = inAllianceView ? AllianceMgr.Instance.GetGuardianHeroDetail(heroId) : AllianceMgr.Instance.GetHireableGuardian(heroId);
        // The owner is already set, so a guardian that is not found still gives a tip with an
        // owner but without the lent level, star and power.
        if (guardian?.hero is not { } lent) return tips;
        Show(tips, lent.id, lent.level, lent.star, lent.mainAbilityLv, lent.skinSlot);
        // Replaces the power from CreateTips, since Show does not touch it.
        tips.power = lent.power;
        return tips;
    }

    /// <summary>A unit as it stands in somebody's team, whatever the player's own may be like.</summary>
    public static UIBattlePveHeroInfo GetHeroTips(UIBattlePlayerHeroInfo fighter)
    {
        // A temporary unit carries the fighter's numbers through CreateTips, which would otherwise
        // need one from HeroMgr. Its ability must be added before that call, because the ability
        // level and some descriptions are read from it.
        var unit = new MemHero { id = fighter.id, level = fighter.level, star = fighter.starRating, power = fighter.power };
        unit.abilities.Add(new() { slot = ACTIVE_SLOT, level = fighter.abilityLevel });
        var tips = CreateTips(fighter.id, new Hero(unit));
        // From here on the fighter's values must come after CreateTips, which has filled the same
        // fields from the definition and the temporary unit.
        tips.level = fighter.level;
        tips.starRating = fighter.starRating;
        tips.Icon = fighter.Icon;
        tips.awakeningType = fighter.awakeningType;
        tips.BestAwakenType = fighter.BestAwakenType;
        return tips;
    }

    static void Show(UIBattlePveHeroInfo tips, string id, int level, int star, int abilityLevel, int skinSlot)
    {
        (tips.level, tips.starRating) = (level, star);
        if (tips.ability is not null) tips.ability.abilityLevel = abilityLevel;
        // If the definition is unknown, the icon already in the tip stays.
        if (HeroMgr.GetDef(id) is { } def) tips.Icon = def.GetPortrait(skinSlot);
    }

    /// <summary>
    /// Everything here is for skin slot 0 and level 1; later steps overwrite what a real unit
    /// changes.
    /// </summary>
    static UIBattlePveHeroInfo TipsOf(HeroDef def) => new()
    {
        Icon = def.GetPortrait(0), model = def.GetModel(1, 0, 0), torsoModel = def.GetTorsoModel(0), troopModel = def.SoldierPrefab,
        unitType = def.type, unitClass = def.unitClass, heroProfession = def.Profession, starRating = def.defaultStarRating, name = def.DisplayName, defId = def.id,
        rarityIcon = def.RarityIcon, rarity = def.rarity, raceIcon = RaceIcon(def), level = 1,
    };

    static void TakeOwn(UIBattlePveHeroInfo tips, HeroDef def, Hero unit)
    {
        tips.model = def.GetModel(1, unit.info.skinSlot, 0);
        tips.awakeningType = unit.AwakeningSelected ?? "";
        tips.BestAwakenType = unit.BestAwakeningType ?? "";
        tips.power = unit.info.power;
    }

    static string RaceIcon(HeroDef def) => def.Race == "" ? "" : HeroMgr.GetHeroRaceInfo(def.Race)?.Icon ?? "";

    /// <summary>Towers, traps and spells tell what they do at their level.</summary>
    static string DescriptionOf(HeroDef def, Hero? unit)
    {
        // Other types have a fixed text that needs no level or stats.
        if (def.type is not (UnitType.UNIT_TOWER or UnitType.UNIT_TRAP or UnitType.UNIT_BARRIER or UnitType.UNIT_SPELL)) return UIUtility.GetLocal(def.Description);
        // The numbers in these texts depend on a unit, so without one there is no description.
        if (unit is null) return "";
        // A tower is described at its own level, the other three at that of their active ability:
        // a trap at level 7 with its ability at 3 uses 3.
        if (def.type == UnitType.UNIT_TOWER) return Localised(def.Description, unit.info.level, new(unit, 0));
        return HeroMgr.GetAbilityInfo(unit.info, ACTIVE_SLOT) is { } ability ? Localised(def.Description, ability.level, new(unit, 0)) : "";
    }

    /// <summary>
    /// In effect six times the stat: 1.5 gives 9.
    /// </summary>
    static float PerMinute(HeroStatsState stats, HeroStatsEnum stat) => stats.GetForceFloat(stat) * 60 / 10;
}
