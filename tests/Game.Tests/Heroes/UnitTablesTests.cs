using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>The game's own units, at every star and level.</summary>
public sealed class UnitTablesTests : WorldTest
{
    public UnitTablesTests()
    {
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
                        Power: HeroMgr.EvaluateHeroPower(new() { id = def.id, star = star, level = level }));
                    Assert.True(now.Health >= before.Health && now.Damage >= before.Damage && now.Power > before.Power, $"{def.id} {star}* {level}");
                    before = now;
                }
                if (star < HeroMgr.UnitMaxStar) continue;
                Assert.Equal(greatest.health, before.Health);
                Assert.Equal(greatest.basicAttackDamage, before.Damage, 0.01f);
            }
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
