/*
 * Checks the stats and the power of a unit against numbers that can be worked out from the small
 * tables in UnitTest. Stats come from HeroMgr.GetHeroStats, which takes star, level, runes,
 * artifact and tactics; power comes from UnitPower.EvaluateHeroPower, which takes the whole unit.
 * The tests start with bare units and then add what they wear, so a failure points to the part
 * that went wrong.
 */
namespace Quarnel.Tests;

public sealed class StatsTests : UnitTest
{
    /// <summary>
    /// A stat that grows is its table value times 0.64 for each star below five, times 0.2 plus 0.8
    /// of the way to the star's highest level. Three stars at level 0 give 1000 * 0.4096 * 0.2 =
    /// 81.92. Star 0 gives zeros and an error in the log.
    /// </summary>
    [Theory]
    [InlineData(5, 50, 1000, 1000, 100)]
    [InlineData(3, 0, 82, 81.92f, 100)]         // two stars less, at a fifth; whole numbers are rounded up; defence does not grow
    [InlineData(3, 40, 410, 409.6f, 100)]       // the star's own highest level
    [InlineData(0, 50, 0, 0, 0)]
    public void Stats_follow_from_star_and_level(int star, int level, int health, float damage, int defense)
    {
        var stats = HeroMgr.GetHeroStats("Knight#7", level, star, null, null, null);
        Assert.Equal((health, defense), (stats.GetInt(HeroStatsEnum.Health), stats.GetInt(HeroStatsEnum.Defense)));
        Assert.Equal(damage, stats.GetFloat(HeroStatsEnum.BasicAttackDamage), 0.001f);
        if (star == 0) Expect("star out of range.0");
    }

    [Fact]
    public void Runes_add_values_in_their_order_and_shares_of_what_the_unit_has_without_them()
    {
        int Health(Artifact? artifact, params Rune[] runes) => HeroMgr.GetHeroStats("Knight", 50, 5, runes, artifact, null).GetInt(HeroStatsEnum.Health);
        var axe = new Artifact { name = "Axe", star = 5, level = 50 };

        Assert.Equal(1003, Health(null, Rune(3, 2, (1, 2, false), (1, 2, false), (1, 2, false))));      // each 0.2 is rounded up
        Assert.Equal(1001, Health(null, Rune(3, 0, (1, 2, false), (1, 2, false))));                     // the second is locked
        Assert.Equal(1300, Health(null, Rune(3, 1, (1, 2000, false), (1, 10, true))));
        // The axe brings 100 health, and the 10% is taken of 1100 but not of the rune's 200: 1000
        // + 100 + 200 + 110 = 1410.
        Assert.Equal(1410, Health(axe, Rune(3, 1, (1, 2000, false), (1, 10, true))));
        // Repeat returns the same rune object four times, so pieces are counted by entry and not
        // by id. Four make two sets of 12%, and three make one.
        Assert.Equal(1240, Health(null, [.. Enumerable.Repeat(Rune(1, 0), 4)]));                        // two pieces are a set
        Assert.Equal(1120, Health(null, [.. Enumerable.Repeat(Rune(1, 0), 3)]));
    }

    [Fact]
    public void A_troops_chosen_tactics_count_as_a_piece_of_their_set()
    {
        var data = new TroopTacticsData { selectedTactics = "Drill" };
        for (var i = 0; i < 3; i++) data.tactics.Add(new() { id = i, setSerial = 1, star = 1 });
        // The three tactics and the chosen one make four pieces, which is two sets of Drill.
        Assert.Equal(1015, HeroMgr.GetHeroStats("Spears", 50, 5, null, null, data).GetInt(HeroStatsEnum.Health));       // 10, and 5 for the second time
        data.selectedTactics = "";
        Assert.Equal(1000, HeroMgr.GetHeroStats("Spears", 50, 5, null, null, data).GetInt(HeroStatsEnum.Health));
    }

    [Theory]
    [InlineData("Knight", 5, 50, 0, 11500)]
    [InlineData("Squire", 3, 0, 0, 860)]
    [InlineData("Knight", 5, 50, 9, 21850)]
    [InlineData("Knight", 5, 50, 10, 24150)]    // a full ability counts as one level more
    public void Power_follows_from_rarity_growth_and_main_ability(string id, int star, int level, int ability, int power)
    {
        var unit = Unit(id, star, level);
        // Slot 2 holds Cleave, whose highest level is 10. At 0.1 a level, 9 gives 11500 * 1.9 and
        // 10 gives 11500 * 2.1.
        if (ability > 0) unit.abilities.Add(new() { slot = 2, level = ability });
        Assert.Equal(power, UnitPower.EvaluateHeroPower(unit));
    }

    [Fact]
    public void What_a_unit_wears_raises_its_power()
    {
        int Power(string id, int star, int level, Artifact? artifact, params Rune[] runes)
        {
            var unit = Unit(id, star, level);
            unit.artifact = artifact;
            unit.runes.AddRange(runes);
            return UnitPower.EvaluateHeroPower(unit);
        }
        // The Squire has no specialization. The same rune lifts him by about 3.9% and the Knight,
        // a Tank, by about 7.8%.
        Assert.Equal(894, Power("Squire", 3, 0, null, Rune(3, 0, (1, 10, false))));
        Assert.Equal(12398, Power("Knight", 5, 50, null, Rune(3, 0, (1, 10, false))));              // health is worth twice to him
        Assert.Equal(11500, Power("Knight", 5, 50, null, [.. Enumerable.Repeat(Rune(3, 0), 3)]));   // sets of three add nothing
        Assert.Equal(11960, Power("Knight", 5, 50, null, [.. Enumerable.Repeat(Rune(1, 0), 4)]));
        Assert.Equal(20160, Power("Knight", 5, 50, new() { name = "Axe", star = 5, level = 50, abilityLevel = 5 }));
        // No table knows an artifact named Lost, so it must add nothing and must not throw.
        Assert.Equal(11500, Power("Knight", 5, 50, new() { name = "Lost", star = 5, level = 50 }));
    }
}
