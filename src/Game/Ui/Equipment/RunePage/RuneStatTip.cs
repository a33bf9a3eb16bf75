/*
 * Compares a hero's stats under two sets of runes and writes the differences into a panel. Show
 * computes both states, Rows turns them into named changes, NewStats adds a line for each that is
 * not nought, and RuneSetsInfoChange adds the lines for sets. The grid is laid out and the scroll
 * reset last, once all the lines are there.
 */
using static Quarnel.HeroStatsEnum;

namespace Quarnel;

/// <summary>Tells what a change of runes has done to a hero: each stat that has moved, then the set won and the set lost.</summary>
static class RuneStatTip
{
    /// <summary>
    /// This comes to 6, so a change of 0.5 in the rate is shown as 3.
    /// </summary>
    const float PER_MINUTE = 60f / 10;

    readonly record struct Row(string NameKey, float Change, bool IsPercent = false);

    public static void Show(UIHeroLevelupPanel? tip, WornRunes before, WornRunes after)
    {
        if (tip == null || tip.statGrid == null || HeroMgr.GetMemHero(after.HeroId) is not { } hero) return;
        tip.Show(true);
        // The panel is used again for each change, so the old lines must go first or they would
        // pile up.
        QUtility.ClearChildren(tip.statGrid.Node);
        foreach (var row in Rows(StatsWith(hero, before), StatsWith(hero, after))) NewStats(tip, row);
        RuneSetsInfoChange(tip, before, after);
        tip.statGrid.Reposition();
        tip.scrollView?.ResetPosition();
    }

    /// <summary>
    /// Level, star and artifact are the same in both calls, so any difference comes from the runes
    /// alone.
    /// </summary>
    static HeroStatsState StatsWith(MemHero hero, WornRunes worn) =>
        HeroMgr.GetHeroStats(hero.id, hero.level, hero.star, worn.Runes, hero.artifact, null);

    static Row[] Rows(HeroStatsState before, HeroStatsState after)
    {
        // Attack speed is told relative to the old value: from 0.8 to 1.0 gives 0.2 / 0.8 * 100 =
        // 25%. An old value of 0 gives 0 and so no line, instead of a division by zero.
        var speed = before.GetForceFloat(BasicAttackSpeed);
        return
        [
            new("STATS/HEALTH", Change(Health)),
            new("STATS/DEFENSE", Change(Defense)),
            new("STATS/PENETRATION", Change(Penetration)),
            new("RUNE/ATTR_BASICATTACKCYCLETIME", speed > 0 ? Change(BasicAttackSpeed) / speed * 100 : 0, IsPercent: true),
            new("STATS/SYMBOL_BASIC_ATTACT", Change(BasicAttackDamage)),
            new("STATS/COMMAND", Change(Command)),
            new("STATS/CRITICALCHANCE", Change(CriticalChance), IsPercent: true),
            new("STATS/CRITICALBONUS", Change(CriticalBonus) * 100, IsPercent: true),
            new("STATS/CRITICALRESISTANCE", Change(CriticalResistance), IsPercent: true),
            new("STATS/LIFESTEAL", Change(LifeSteal), IsPercent: true),
            new("STATS/COOLDOWNREDUCTION", Change(CooldownReduction), IsPercent: true),
            new("STATS/ENERGYGENERATIONRATE", Change(EnergyGenerationRate) * PER_MINUTE),
        ];

        float Change(HeroStatsEnum stat) => after.GetForceFloat(stat) - before.GetForceFloat(stat);
    }

    static void NewStats(UIHeroLevelupPanel tip, Row row)
    {
        var size = UIUtility.StatsFormat(MathF.Abs(row.Change));
        // Tests the formatted text, not the raw number, so a change that formats to nought gets no
        // line. The test comes before AddLine, which would otherwise leave a blank row.
        if (UIUtility.ParseStats(size) == 0 || AddLine(tip) is not { } line) return;
        var isGain = row.Change > 0;
        var text = UIUtility.Format(row.IsPercent ? "{1}{0}%" : "{1}{0}", size, isGain ? "+" : "-");
        line.SetInfo(UIUtility.GetLocal(row.NameKey), isGain ? "0" : text, isGain ? text : "0");

        // The sign says it all; a nought beside it would read like the stat itself.
        line.labelValueOld.Show(!isGain);
        line.labelValueAdd.Show(isGain);
    }

    static void RuneSetsInfoChange(UIHeroLevelupPanel tip, WornRunes before, WornRunes after)
    {
        // Begins with all the old sets and strikes one for each match, so duplicates count: from
        // 3, 3, 5 to 3, 7 leaves 3 and 5 lost and 7 won.
        var lost = RuneSnapshot.GetSets(before.Runes).ConvertAll(set => set.setSerial);
        var won = new List<int>();
        foreach (var set in RuneSnapshot.GetSets(after.Runes))
            if (!lost.Remove(set.setSerial)) won.Add(set.setSerial);
        // The pattern matches a list of exactly one, so in the example above the won set gets a
        // line and the two lost ones get none.
        if (won is [var active]) AddLine(tip)?.SetStatsInfo(active, true);
        if (lost is [var inactive]) AddLine(tip)?.SetStatsInfo(inactive, false);
    }

    static UIHeroStatLevelupItem? AddLine(UIHeroLevelupPanel tip) =>
        UIUtility.AddChild(tip.statGrid?.Node, tip.statItemTemplate)?.Get<UIHeroStatLevelupItem>();
}
