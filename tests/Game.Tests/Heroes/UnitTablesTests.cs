/*
 * Checks the real design sheets instead of small made-up ones. The constructor feeds the sheets to
 * the game's own loader, and the tests then go through units, stars and levels: one looks for
 * steady growth up to the table's values, one recomputes the curve separately in double precision,
 * and one compares single units with fixed numbers.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>The game's own units, at every star and level.</summary>
public sealed class UnitTablesTests : WorldTest
{
    public UnitTablesTests()
    {
        // A sheet is asked for by its name with a 'b' at the end, which is cut off for the lookup.
        // The loader returns true in either case, with a null asset for names that are no sheet.
        // It has to be in place before the configuration and HeroMgr load.
        ResourceMgr.ExternalLoader = (string bundle, string name, Type type, out EngineObject? asset) =>
            (asset = name.EndsWith('b') && DesignSheets.Names.Contains(name[..^1]) ? new TextAsset(DesignSheets.Get(name[..^1]).ToBytes()) { Name = name } : null) is null || true;
        GameCore.Configuration.LoadGameConfig();
        HeroMgr.Init();
    }

    [Fact]
    public void Every_unit_grows_with_each_level_up_to_what_its_table_says()
    {
        Assert.NotEmpty(HeroMgr.AllHeroDef);
        foreach (var def in HeroMgr.AllHeroDef)
        {
            var greatest = HeroMgr.GetStatsDef(def.heroStatID)!;
            for (var star = 1; star <= HeroMgr.UnitMaxStar; star++)
            {
                var before = (Health: 0, Damage: 0f, Power: 0);
                for (var level = 1; level <= HeroMgr.GetStarInfo(star).maxLevel; level++)
                {
                    var stats = HeroMgr.GetHeroStats(def.id, level, star, null, null, null);
                    var now = (Health: stats.GetInt(HeroStatsEnum.Health), Damage: stats.GetFloat(HeroStatsEnum.BasicAttackDamage),
                        Power: UnitPower.EvaluateHeroPower(new() { id = def.id, star = star, level = level }));
                    // Health and damage may stay the same from one level to the next, but power
                    // has to rise each time. The zeros at the start of a star make its first level
                    // pass as long as it has some power.
                    Assert.True(now.Health >= before.Health && now.Damage >= before.Damage && now.Power > before.Power, $"{def.id} {star}* {level}");
                    before = now;
                }
                // Lower stars never reach the table's values, so these are compared for the
                // highest star alone, when before holds its last level.
                if (star < HeroMgr.UnitMaxStar) continue;
                Assert.Equal(greatest.health, before.Health);
                Assert.Equal(greatest.basicAttackDamage, before.Damage, 0.01f);
            }
        }
    }

    /// <summary>The curve in one piece and in double precision, straight from the sheets: the game's floats may differ only by their rounding.</summary>
    [Fact]
    public void Every_stat_and_power_lies_on_its_curve_at_every_star_and_level()
    {
        static double Number(SheetRow row, string column) => row[column] == "" ? 0 : double.Parse(row[column]);
        var stars = DesignSheets.Get("HeroStarInfo").Rows.ToDictionary(row => row.Int("Rarity Rank"), row => row.Int("Max Level"));
        // The number of stars serves as the highest star, so the ranks must run from 1 without a
        // gap. Star 3 of 5 at level 20 of 36 gives 0.4096 * (0.2 + 0.4444), about 0.264.
        double Growth(int star, int level, int levels) => Math.Pow(0.64, stars.Count - star) * (0.2 + 0.8 * level / levels);

        var cases = from unit in DesignSheets.Get("HeroDef").Rows from star in stars.Keys from level in Enumerable.Range(1, stars[star]) select (unit, star, level);
        foreach (var (unit, star, level) in cases)
        {
            var (id, greatest) = (unit["Identifier"], DesignSheets.Get("HeroStatsDef").Rows.Single(row => row["Identifier"] == unit["HeroStats"]));
            var stats = HeroMgr.GetHeroStats(id, level, star, null, null, null);
            foreach (var stat in DesignSheets.Get("HeroStatsInfo").Rows)
            {
                var exact = Number(greatest, stat["Stats Name"]) * (bool.Parse(stat["Growth"]) ? Growth(star, level, stars[star]) : 1);
                var slack = exact * 1e-6;
                // A stat of type Integer is rounded up and may lie up to 1 above the exact value;
                // a Float gets the relative slack alone.
                Assert.InRange(stats.GetForceFloat(HeroStatsEnum.GetFlag(stat["Stats Name"])), exact - slack, exact + slack + (stat["Type"] == "Integer" ? 1 : 0));
            }
            // Unlike the stats, power measures the level against the highest star's last level,
            // whatever star the unit has. A rarity without a setting gives -1 and so a negative
            // expectation that fails.
            var power = GameCore.Configuration.GetInt("MAX_BASE_POWER_" + unit["Rarity"], -1) * Growth(star, level, stars[stars.Count]);
            // Power is rounded to the nearest whole number, which is up to 0.5 off; the rest
            // leaves room for float errors.
            Assert.Equal(power, UnitPower.EvaluateHeroPower(new() { id = id, star = star, level = level }), tolerance: 0.501);
        }
    }

    [Theory]
    [InlineData("Hero_Brann", 3, 20, 30343, 406.505f)]      // 114950 and 1540, less 36% twice, at 20 of 36 levels
    [InlineData("Troop_BlankSlinger", 5, 45, 32339, null)]  // 32338 but for how it is rounded on the way
    public void Single_units_match_numbers_worked_out_by_hand(string id, int star, int level, int health, float? damage)
    {
        var stats = HeroMgr.GetHeroStats(id, level, star, null, null, null);
        Assert.Equal(health, stats.GetInt(HeroStatsEnum.Health));
        if (damage is { } expected) Assert.Equal(expected, stats.GetFloat(HeroStatsEnum.BasicAttackDamage), 0.001f);
    }
}
