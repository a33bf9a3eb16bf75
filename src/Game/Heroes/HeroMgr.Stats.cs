/*
 * Works out a unit's stats, with GetHeroStats as the entry. It copies the design's greatest
 * values, grows them to the star and level, adds the artifact, and then lets AddRunes and
 * AddTactics add theirs to the same state. Both sort their values through RuneDirectStats: flat
 * ones go straight in, while percentages gather in a dictionary by stat until AddShares applies
 * them to an untouched copy, the basis.
 */
namespace Quarnel;

public sealed partial class HeroMgr
{
    /// <summary>That of runes, or that of tactics.</summary>
    internal delegate RuneStatsDef StatsTable(int star, int serial, bool isPercent);

    /// <summary>
    /// A unit's stats: its design grown by star and level, then its artifact, then flat values of runes or tactics in their order,
    /// then their shares, all of which are taken of what the unit has with its artifact alone.
    /// </summary>
    public static HeroStatsState GetHeroStats(string? id, int level, int star, IReadOnlyCollection<Rune>? runes, Artifact? artifact, TroopTacticsData? tacticData)
    {
        var state = new HeroStatsState();
        // The reason has been logged by then, and the caller gets a blank state rather than null.
        if (FindGreatestStats(id, star) is not { } greatest) return state;
        // A copy is needed because the design's stats are shared by all units that use them, and
        // Grow changes the state in place.
        state.CopyFrom(greatest);
        state.Grow(star, UnitMaxStar, level, GetStarInfo(star).maxLevel);
        if (ArtifactMgr.GetArtifactStat(artifact)?.stats is { } worn) state.Add(worn);

        var hasRunes = runes is { Count: > 0 };
        var hasTactics = tacticData is { selectedTactics: not "" };
        if (!hasRunes && !hasTactics) return state;
        // Taken before runes and tactics, so that shares do not build on each other. With 1000
        // health, runes of 10% and tactics of 20% give 1300, not 1320.
        var basis = new HeroStatsState();
        basis.CopyFrom(state);
        if (hasRunes) AddRunes(state, basis, runes!);
        if (hasTactics) AddTactics(state, basis, tacticData!);
        return state;
    }

    /// <summary>Adds a value to its stat, or gathers it when it is a share.</summary>
    public static void RuneDirectStats(HeroStatsState state, RuneStatsDef statDef, float value, Dictionary<string, float> perCt)
    {
        // A stat name that HeroStatsEnum does not know is passed over without a log.
        if (HeroStatsEnum.FindFlag(statDef.keyName) is not { } flag) return;
        // Shares of one stat are summed, so 5 and 10 are later applied once as 15.
        if (statDef.isPercent) perCt[statDef.keyName] = perCt.GetValueOrDefault(statDef.keyName) + value;
        else state.Raise(flag, value);
    }

    /// <summary>
    /// For set bonuses, which name their stat by id and have no star of their own; the definition
    /// is looked up with star 1.
    /// </summary>
    public static void RuneDirectStats(HeroStatsState state, string statsId, float value, Dictionary<string, float> perCt) =>
        RuneDirectStats(state, RuneMgr.GetStatsDef(1, statsId), value, perCt);

    public static void TacticsDirectStats(HeroStatsState state, string statsId, float value, Dictionary<string, float> perCt) =>
        RuneDirectStats(state, TacticsMgr.GetStatsDef(1, statsId), value, perCt);

    /// <summary>
    /// Each failed check logs its own message and falls through to the null at the end. The star is
    /// checked before the stats are looked up, and a definition whose stats are null counts as not
    /// found.
    /// </summary>
    static HeroStatsState? FindGreatestStats(string? id, int star)
    {
        if (id is null) Log.Error("get Hero use empty instance error.");
        else if (GetDef(id) is not { } def) Log.Error($"HeroMgr - GetHeroStats, id not found ({id})");
        else if (star < 1 || star > UnitMaxStar) Log.Error($"star out of range.{star}");
        else if (GetStatsDef(def.heroStatID)?.stats is { } found) return found;
        else Log.Error($" hero_stats info read error : not found {id}");
        return null;
    }

    static void AddRunes(HeroStatsState state, HeroStatsState basis, IReadOnlyCollection<Rune> runes)
    {
        var sets = new SetCounter();
        var shares = new Dictionary<string, float>();
        foreach (var rune in runes)
        {
            sets.Add(rune.setSerial);
            AddAttributes(state, rune.attrs, rune.attach, rune.star, RuneMgr.GetStatsDef, shares);
        }
        // Sets can be judged only once all runes are counted.
        foreach (var (serial, count) in sets.Sets)
        {
            var set = RuneMgr.GetSetDef(serial);
            // A set that grants an ability gives no stats, and one not yet complete is skipped. A
            // bonus of 10 on a set completed twice adds 20.
            if (set.isAbility || set.TimesComplete(count) is not (> 0 and var times)) continue;
            RuneDirectStats(state, set.bonus.Key, times * set.bonus.Value, shares);
        }
        AddShares(state, basis, shares);
    }

    /// <summary>Tactics of other sets count with their values, but not towards the set.</summary>
    static void AddTactics(HeroStatsState state, HeroStatsState basis, TroopTacticsData data)
    {
        var set = TacticsMgr.GetSetDef(data.selectedTactics);
        var shares = new Dictionary<string, float>();
        // Counting starts at 1, so two tactics of the selected set make 3.
        var count = 1;
        foreach (var tactics in data.tactics)
        {
            if (tactics.setSerial == set.setSerialNo) count++;
            AddAttributes(state, tactics.attrs, tactics.attach, tactics.star, TacticsMgr.GetStatsDef, shares);
        }
        // The first completion gives the full bonus and each further one only qtyGrowth: a bonus
        // of 10 with a growth of 4, completed three times, gives 10 + 2 * 4 = 18.
        if (!set.isAbility && set.TimesComplete(count) is > 0 and var times)
            TacticsDirectStats(state, set.bonus.Key, set.bonus.Value + (times - 1) * set.qtyGrowth, shares);
        AddShares(state, basis, shares);
    }

    /// <summary>Those beyond what is attached are still locked.</summary>
    static void AddAttributes(HeroStatsState state, List<RuneAttr> attrs, int attach, int star, StatsTable table, Dictionary<string, float> shares)
    {
        foreach (var attr in attrs)
        {
            if (attr.index > attach) continue;
            var stat = table(star, attr.attrSerial, attr.isPercent);
            // The attribute holds a number of steps, and its definition the size of one: 3 steps
            // of 2.5 make 7.5.
            RuneDirectStats(state, stat, attr.qty * stat.step, shares);
        }
    }

    static void AddShares(HeroStatsState state, HeroStatsState basis, Dictionary<string, float> shares)
    {
        // Percentages are whole numbers, so 15 on a basis of 2000 raises the stat by 300, whatever
        // flat values the state has gained since.
        foreach (var (key, percent) in shares)
            if (HeroStatsEnum.FindFlag(key) is { } flag) state.Raise(flag, percent / 100 * basis.GetForceFloat(flag));
    }
}
