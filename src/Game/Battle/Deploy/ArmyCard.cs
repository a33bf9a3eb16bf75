/*
 * Builds UI records from an army, its hero and the hero's definition. Of fills the full card and
 * PortraitOf the short one; both pass through Identify for the fields they share. Abilities,
 * awakening and tactic each come from a helper of their own, and the awakening and tactic texts
 * run through Describe and Expand, which hand level and stats to the localizer. A hero without a
 * definition still gets a record, with the fields that depend on the definition left unset.
 */
namespace Quarnel;

/// <summary>Writes the card of an army on the field: who it is, and what it can do.</summary>
static class ArmyCard
{
    const int DEFAULT_SLOT = (int)AbilitySlot.AS_Default, ACTIVE_SLOT = (int)AbilitySlot.AS_Active, TACTIC_SLOT = (int)AbilitySlot.AS_Tactic,
        AWAKENING_SLOT = (int)AbilitySlot.AS_Awaken, SYNERGY_SLOT = (int)AbilitySlot.AS_Synergy;

    /// <param name="deployAbility">What it gives its neighbours.</param>
    public static UIArmyAbilityInfo Of(Army army, Ability? deployAbility)
    {
        var hero = army.MyHero;
        var card = new UIArmyAbilityInfo
        {
            heroId = hero.info.id,
            power = hero.info.power,
            isPlayer = army.Team == Team.TEAM_FRIEND,
            isTower = army.IsTower,
            abilitys = AbilitiesOf(army),
            awakenAbility = AwakeningOf(army),
            troopTacticAbility = TacticOf(army),
            synergyAbility = army.GetPassiveAbility(SYNERGY_SLOT) is null ? null : SnapshotUtility.CreateSynerAbilityInfo(hero),
            artifactAbility = SnapshotUtility.CreatArtifactAbilityInfo(hero.info.artifact, hero),
            awakeningType = hero.AwakeningSelected ?? "",
        };
        Identify(card, army);
        // Reads isPlayer from the card, so the player's own unit is never marked as a boss, even
        // if its id belongs to one.
        card.isBoss = !card.isPlayer && DeployMgr.CheckArmyUnitIsBoss(hero.info.id);
        if (hero.Def is { } def)
        {
            card.name = def.DisplayName;
            card.defId = def.id;
            card.description = DescriptionOf(def, hero);
        }
        // This is the ability handed in, not one looked up on the army; without it the block that
        // sets the ability, its detail and the cost flag is skipped.
        if (deployAbility?.AbilityData is { } data)
        {
            card.ability = new()
            {
                desc = data.Detail,
                abilityIcon = data.Icon,
                abilityEnergyCost = data.EnergyCost,
                abilityName = data.DisplayName,
                abilityLevel = deployAbility.Level,
            };
            card.detail = data.Detail;
            card.isEnergyCost = data.EnergyCost > 0;
        }
        return card;
    }

    /// <summary>Its entry in a row of portraits.</summary>
    public static UIBattlePlayerHeroInfo PortraitOf(Army army)
    {
        var hero = army.MyHero;
        // The two sides read different awakening fields, so a change to what the player displays
        // does not reach the enemy's portraits.
        var awakening = army.Team == Team.TEAM_FRIEND ? hero.AwakeningDisplay : hero.BestAwakeningType;
        var portrait = new UIBattlePlayerHeroInfo { id = army.ArmyId.ToString(), status = HeroItemStatus.Common };
        portrait.awakeningType = awakening ?? "";
        Identify(portrait, army);
        if (hero.Def is not { } def) return portrait;
        portrait.model = def.GetModel(hero.info.star, hero.SkinSlot, 0);
        portrait.troopModel = def.SoldierPrefab;
        portrait.torsoModel = def.GetTorsoModel(hero.SkinSlot);
        return portrait;
    }

    static void Identify(UIBattleHeroInfo info, Army army)
    {
        var hero = army.MyHero;
        info.Icon = army.Icon;
        info.unitType = army.ArmyHeroType;
        info.starRating = hero.info.star;
        info.level = hero.info.level;
        info.BestAwakenType = hero.BestAwakeningType ?? "";
        if (hero.Def is not { } def) return;
        info.rarity = def.rarity;
        info.unitClass = def.unitClass;
        info.heroProfession = def.Profession;
        info.preamble = def.Preamble;
        info.element = def.element;
        info.roleIcon = MgrResHeroElement.GetIconFromHeroElement(def.element) ?? "";
    }

    /// <summary>Towers, traps and spells tell their numbers: those of the unit that stands there, whoever owns it.</summary>
    static string DescriptionOf(HeroDef def, Hero hero) => def.type switch
    {
        UnitType.UNIT_TRAP or UnitType.UNIT_BARRIER or UnitType.UNIT_SPELL =>
            HeroMgr.GetAbilityInfo(hero.info, ACTIVE_SLOT) is { } active ? Expand(def.Description, active.level, new(hero, 0)) : "",
        UnitType.UNIT_TOWER => Expand(def.Description, hero.info.level, new(hero, 0)),
        _ => UIUtility.GetLocal(def.Description),
    };

    static List<UIHeroAbilityInfo> AbilitiesOf(Army army)
    {
        // Slots at level 0 and the default slot are left out, and a tower gets its default back in
        // front. With default at level 3, active at 2 and tactic at 0, a hero shows active, a
        // tower default and active.
        var slots = army.MyHero.info.abilities
            .Where(static known => known.level > 0 && known.slot != DEFAULT_SLOT)
            .Select(static known => known.slot);
        if (army.IsTower) slots = slots.Prepend(DEFAULT_SLOT);
        // A slot for which no info can be made yields null, and OfType drops it.
        return [.. slots.Select(slot => SnapshotUtility.CreatAbilityInfo(army.MyHero, slot)).OfType<UIHeroAbilityInfo>()];
    }

    static UIHeroAbilityInfo? AwakeningOf(Army army)
    {
        if (army.GetPassiveAbility(AWAKENING_SLOT)?.AbilityData is not { } data) return null;
        var stats = SnapshotUtility.AtFullHealth(army.MyHero);
        // Text and level are fixed at 1 here, whatever level the army's ability has; the growth
        // list is filled from the same full-health stats.
        var card = Describe(data, 1, stats);
        card.id = "5";
        card.levelStats = SnapshotUtility.Growth(data, stats, "");
        return card;
    }

    static UIHeroAbilityInfo? TacticOf(Army army)
    {
        // An ability in the tactic slot comes first. Without one, the hero's selected tactic is
        // shown at the level after those it has: with two entries in the list, level 3.
        if (army.GetPassiveAbility(TACTIC_SLOT) is { AbilityData: { } worn } ability)
        {
            var card = Describe(worn, ability.Level, new(army.MyHero, 0));
            card.slot = TACTIC_SLOT;
            return card;
        }

        if (army.MyHero.TacticsData is not { } tactics || string.IsNullOrEmpty(tactics.selectedTactics)) return null;
        var level = tactics.tactics.Count + 1;
        if (TacticsMgr.GetTacticsAbilityInfo(tactics.selectedTactics, level) is not { } next) return null;
        // Level 1 and no stats serve the wording alone; level and icon are then overwritten with
        // the tactic's. If the ability is unknown, a bare card carries just these two.
        var chosen = AbilityData.GetAbilityData(next.ability) is { } data ? Describe(data, 1, null) : new();
        chosen.level = level;
        chosen.icon = next.icon;
        return chosen;
    }

    static UIHeroAbilityInfo Describe(AbilityData data, int level, ArmyStats? stats) => new()
    {
        name = data.Name,
        icon = data.Icon,
        displayName = data.DisplayName,
        level = level,
        detail = Expand(data.Detail, level, stats),
        energyCost = data.EnergyCost,
    };

    static string Expand(string key, int level, ArmyStats? stats) => AbilityLocalizationParser.LocalizeAbilityData(key, level, stats);
}
