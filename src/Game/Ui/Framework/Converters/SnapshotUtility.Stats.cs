/*
 * Makes the rows of a unit's stat panel and the nodes that show them. GetStatsList works with
 * three sets of stats: the unit's total, its own share from OwnStats, and the remainder from
 * ExtraStats. A test on the total or on the own share decides whether a stat gets a row, and the
 * row then shows own and extra side by side. The CreatHeroStatItem overloads turn one such row, or
 * a changed stat, into a node through MakeStatItem.
 */
using static Quarnel.HeroStatsEnum;

namespace Quarnel;

/// <summary>The rows in which a unit's stats are read. Runes and tactics stand beside the unit's own value.</summary>
public static partial class SnapshotUtility
{
    public static List<UIHeroStatEntry> GetStatsList(Hero hero)
    {
        var (all, own, extra) = (hero.Stats, OwnStats(hero), ExtraStats(hero));
        var rows = new List<UIHeroStatEntry>();
        // The id only picks icons; a unit without a definition falls back to the id in its info.
        var id = hero.Def?.id ?? hero.info.id;
        // The damage row takes the general attack label when the unit also has an attack speed,
        // and the stat's own name otherwise.
        if (Of(own, BasicAttackDamage) > 0)
            Add(BasicAttackDamage, Of(own, BasicAttackSpeed) > 0 ? "STATS/BASICATTACK" : AttributeKey(BasicAttackDamage), UIValueType.Number, HeroStatsRating.GetHeroBasicAttackDamageIcon(id, false));
        if (Of(own, BasicAttackSpeed) > 0) Add(BasicAttackSpeed, "STATS/BASICATTACKCYCLETIME", UIValueType.Rate, HeroStatsRating.GetHeroBasicAttackCycleTimeIcon(id, false));
        // Traps show no health even if they have some. A missing definition does not count as a
        // trap.
        if (hero.Def?.type != UnitType.UNIT_TRAP && Of(own, Health) > 0) Add(Health, "STATS/HEALTH", UIValueType.Number, HeroStatsRating.GetHeroHealthIcon(id, false));
        // Tested on the total and not on the own share, because runes or tactics alone may bring
        // this stat: own 0 and extra 30 still make a row. Tests on the own share, as for health,
        // hide a stat that the unit itself lacks.
        if (Of(all, Defense) > 0) Add(Defense, "STATS/DEFENSE", UIValueType.Number, HeroStatsRating.GetHeroDefenseIcon(id, false));
        if (Of(own, Command) > 0) Add(Command, "STATS/COMMAND", UIValueType.Number, HeroStatsRating.GetHeroCommandIcon(id, false), hint: "STATS/COMMAND_DESC");
        if (Of(all, EnergyGenerationRate) > 0) rows.Add(EnergyRow(own, extra));
        if (Of(all, CooldownReduction) > 0) Add(CooldownReduction, AttributeKey(CooldownReduction), UIValueType.Percentage);
        // One test covers both rows, so a critical bonus without any chance is not shown. The
        // bonus is a fraction and the scale makes it a percentage: 0.5 reads as 50.
        if (Of(all, CriticalChance) > 0)
        {
            Add(CriticalChance, "STATS/CRITICALCHANCE", UIValueType.Percentage);
            Add(CriticalBonus, "STATS/CRITICALBONUS", UIValueType.Percentage, scale: 100);
        }
        if (Of(all, CriticalResistance) > 0) Add(CriticalResistance, "STATS/CRITICALRESISTANCE", UIValueType.Percentage);
        if (Of(all, LifeSteal) > 0) Add(LifeSteal, AttributeKey(LifeSteal), UIValueType.Percentage);
        return rows;

        // Reads own and extra with the same scale so that the two stay comparable; labels and
        // hints are text keys and are looked up here.
        void Add(HeroStatsEnum stat, string label, UIValueType type, string? icon = null, float scale = 1, string? hint = null) =>
            rows.Add(new(UIUtility.GetLocal(label), Of(own, stat) * scale, Of(extra, stat) * scale, type, icon ?? "") { hint = hint is null ? "" : UIUtility.GetLocal(hint) });
    }

    public static UIHeroStatEvolvedItem? CreatHeroStatItem(UIHeroStatChangedEntry stat, Node parent, Template? template)
    {
        // Null when no child could be added or the child has no UIHeroStatEvolvedItem; SetInfo is
        // then skipped and the caller gets null.
        var item = MakeStatItem(stat.name, parent, template);
        item?.SetInfo(stat, "{0}");
        return item;
    }

    public static UIHeroStatEvolvedItem? CreatHeroStatItem(UIHeroStatEntry stat, Node parent, Template? template)
    {
        var item = MakeStatItem(stat.name, parent, template);
        item?.SetInfo(stat, true, "{0}");
        return item;
    }

    static UIHeroStatEvolvedItem? MakeStatItem(string name, Node parent, Template? template)
    {
        if (UIUtility.AddChild(parent, template) is not { } made) return null;
        // The stat's name is added to the node's name, which tells rows from the same template
        // apart.
        made.Name += name;
        return made.Get<UIHeroStatEvolvedItem>();
    }

    /// <summary>What level, star and artifact give.</summary>
    static HeroStatsState OwnStats(Hero hero) => HeroMgr.GetHeroStats(hero.info.id, hero.info.level, hero.info.star, null, hero.info.artifact, null);

    /// <summary>What runes and tactics add.</summary>
    static HeroStatsState ExtraStats(Hero hero)
    {
        var extra = hero.Stats;
        // Subtracting the own share from the total leaves what runes and tactics brought, without
        // adding them up one by one.
        extra.Remove(OwnStats(hero));
        return extra;
    }

    static UIHeroStatEntry EnergyRow(HeroStatsState own, HeroStatsState extra)
    {
        // Energy is kept as a rate and shown per minute, so this row passes finished text where
        // Add passes numbers. An addition under 0.01 is left blank.
        var added = PerMinute(extra, EnergyGenerationRate);
        return new(UIUtility.GetLocal("STATS/ENERGYGENERATIONRATE"), UIUtility.StatsFormat(PerMinute(own, EnergyGenerationRate)),
            added >= 0.01f ? "+" + UIUtility.StatsFormat(added) : "", "") { hint = UIUtility.GetLocal("STATS/ENERGYGENERATIONRATE_DESC") };
    }

    static float Of(HeroStatsState stats, HeroStatsEnum stat) => stats.GetForceFloat(stat);

    static string AttributeKey(HeroStatsEnum stat) => RuneSetDef.GetLocalizationAttr(stat.Key());
}
