/*
 * Describes the abilities of a unit for the screens and raises them by a level. Slots arrive as
 * text, are read as numbers and apply to the unit under CurrentId. SnapshotUtility builds most
 * descriptions, while ListAbilities adds the awakened and the command ability from AbilityData and
 * settles the order of display.
 */
namespace Quarnel;

public partial class PlayerSnapshot
{
    /// <param name="id">The ability's slot.</param>
    public UIHeroAbilityInfo? GetAbilityInfo(string id) =>
        Numbers.Int(id) is { } slot && CurrentId is { } current ? SnapshotUtility.CreatAbilityInfo(GetUnit(current, true), slot) : null;

    /// <summary>Raises an ability by a level here; the server is told by the caller.</summary>
    public bool UpgradeAbility(string id)
    {
        // An id that is no number, or no chosen unit, ends the call before anything is changed.
        if (Numbers.Int(id) is not { } slot || CurrentId is not { } current) return false;
        if (GetUnit(current, false) is not { } unit)
        {
            Log.Error($"ability leveling hero is empty : index ={currentUnitIndex}");
            return false;
        }
        var newer = new Hero(unit.info);
        var level = HeroMgr.GetAbilityLevel(newer.info, slot) + 1;
        // The level is set before the report and the update, because both work from newer: an
        // ability raised from 3 to 4 is reported as 4.
        HeroMgr.SetAbilityLevelUp(newer.info, slot, level);
        Guard.Call(() => ReportAbility(newer, slot));
        heroMgr?.UpdateUnit(newer, UnitChange.Ability);
        return true;
    }

    static void ReportAbility(Hero hero, int slot)
    {
        // An ability that cannot be described is not reported.
        if (SnapshotUtility.CreatAbilityInfo(hero, slot) is not { } ability) return;
        var report = QBi.CreatBIEvent();
        report.AddValue("d_c1", "hero_id", hero.info.id);
        report.AddValue("d_c2", "ability_id", ability.id);
        report.AddValue("m1", "ability_new_level", ability.level.ToString());
        QBi.TraceEvent("hero_ability", report);
    }

    static List<UIHeroAbilityInfo> ListAbilities(Hero hero, HeroDef def)
    {
        // Entries may be null where no description could be made; OfType drops them further down.
        // The default slot is listed for towers only.
        var abilities = new List<UIHeroAbilityInfo?>();
        foreach (var ability in hero.info.abilities)
            if (ability.slot != (int)AbilitySlot.AS_Default || def.type == UnitType.UNIT_TOWER) abilities.Add(SnapshotUtility.CreatAbilityInfo(hero, ability.slot));
        if (hero.info.artifact is { } artifact) abilities.Add(SnapshotUtility.CreatArtifactAbilityInfo(artifact, hero));
        List<UIHeroAbilityInfo> list = [.. abilities.OfType<UIHeroAbilityInfo>()];
        // Moves the ability in the command slot behind the others: command, A, B becomes A, B,
        // command. The awakened ability and the hero's CommandAbility are added afterwards and so
        // stand behind it.
        if (list.Find(ability => ability.slot == (int)AbilitySlot.AS_Command) is { } command)
        {
            list.Remove(command);
            list.Add(command);
        }
        // A null or empty name, or one without ability data, adds nothing.
        if (hero.AwakeningAbilityName is { Length: > 0 } awakened && AbilityData.GetAbilityData(awakened) is { } data) list.Add(DescribeAwakened(hero, awakened, data));
        if (hero.CommandAbility is { Length: > 0 } order && AbilityData.GetAbilityData(order) is { } commandData) list.Add(DescribeCommand(hero, commandData));
        return list;
    }

    static UIHeroAbilityInfo DescribeAwakened(Hero hero, string name, AbilityData data)
    {
        var stats = StatsOf(hero);
        // Level 1 is told by detail, so the growth texts begin with level 2: entry i is written
        // for level i + 2. A MaxLevel of 4 takes three texts, for levels 2, 3 and 4. With a
        // MaxLevel of 1 or less, or no growth texts, the list is empty.
        return new()
        {
            id = ((int)AbilitySlot.AS_Awaken).ToString(), name = name, icon = data.Icon, displayName = data.DisplayName, level = 1, energyCost = data.EnergyCost,
            description = data.Detail,
            detail = AbilityLocalizationParser.LocalizeAbilityData(data.Detail, 1, stats),
            levelStats = [.. (data.GrowthLvDesc ?? []).Take(Math.Max(0, data.MaxLevel - 1)).Select((key, i) => AbilityLocalizationParser.LocalizeAbilityData(key, i + 2, stats))],
        };
    }

    /// <summary>
    /// Sets no id, level or level texts, so these keep their defaults, and the detail is worded for
    /// level 0.
    /// </summary>
    static UIHeroAbilityInfo DescribeCommand(Hero hero, AbilityData data) => new()
    {
        name = data.Name, icon = data.Icon, displayName = data.DisplayName, energyCost = data.EnergyCost,
        detail = AbilityLocalizationParser.LocalizeAbilityData(data.Detail, 0, StatsOf(hero)),
    };

    static ArmyStats StatsOf(Hero hero)
    {
        // The cast cuts off the fraction, so 1234.9 becomes 1234. The same number serves as
        // maximum and current health, so the texts are reckoned for an unhurt unit.
        var health = (int)hero.Stats.GetForceFloat(HeroStatsEnum.Health);
        return new(hero, hero.info.star) { MaxHp = health, CurrentHp = health };
    }
}
