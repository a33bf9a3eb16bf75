/*
 * Checks how SnapshotUtility turns game data into what the screens show, with the real tables and
 * a player brought to the city by the constructor. Rewards are tested over whole tables for a
 * picture, a name and a tip. The other tests look at the count held before a reward, at units that
 * must not change by being looked at, and at the rows shown for a rune.
 */
using Quarnel.Content;

namespace Quarnel.Tests;

/// <summary>What the screens are told of the game's real tables and of a real player.</summary>
public sealed class SnapshotTests : GameTest
{
    public SnapshotTests() => Game.ToCity();

    [Fact]
    public void Every_reward_of_the_tables_has_a_picture_a_name_and_a_tip()
    {
        var pictures = ContentPlan.All.Where(static job => job.Bundle == "icons").Select(static job => job.Name).ToHashSet();
        string[] items = [.. DesignSheets.Get("ItemDef").Rows.Select(static row => row["Identifier"])];
        // Three sources are joined: GameThing values for which GameThingGen gives something
        // (OfType drops the nulls), six built by hand, and the ids of items and heroes.
        GameThingInfo[] things =
        [
            .. Enum.GetValues<GameThing>().Select(static thing => SnapshotUtility.GameThingGen(5, $"{thing}")).OfType<GameThingInfo>(),
            .. ((GameThing[])[GameThing.GameExp, GameThing.GameRuneGen, GameThing.GameHeroPromo, GameThing.GamePerpetualPackage, GameThing.GameDailyBoost, GameThing.GameVipPoints])
                .Select(static thing => new GameThingInfo { thing = thing, count = 1 }),
            .. items.Concat(HeroMgr.GetAllDef(UnitClass.HERO, needCitadel: true).Select(static hero => hero.id)).Select(static id => SnapshotUtility.GameThingGen(5, id)!),
        ];

        // Offenders become text, so a failure names them with id, icon and name. A null icon
        // counts as missing.
        Assert.Empty(things.Select(Reward).Where(reward => !pictures.Contains(reward.icon ?? "") || !UIUtility.HasLocal(reward.name)).Select(static reward => $"{reward.id}: {reward.icon}, {reward.name}"));
        Assert.All(items, static item => Assert.NotEqual("", SnapshotUtility.GetRewardDetail(item)!.description));
    }

    [Theory]
    [InlineData("GameGoldCurrency", UIItemType.Resource, true)]
    [InlineData("GameGemCurrency", UIItemType.Resource, true)]
    [InlineData("ChestGoldKey", UIItemType.Common, false)]
    [InlineData("Stone_Hero_Vesper", UIItemType.Stone, false)]
    [InlineData("Hero_Vesper", UIItemType.Hero, false)]
    public void A_reward_tells_what_the_player_had_before(string drop, UIItemType kind, bool isHeld)
    {
        var (thing, reward, player) = (SnapshotUtility.GameThingGen(20, drop), new UIGameThingInfo(), PlayerMgr.GetLocalPlayer());

        // The first call takes the player's count as it stands; the second is told that the 20 are
        // in it already and takes them off. Holding 5000 gives 5000 and 4980; holding none gives 0
        // and 0, not -20.
        var (before, after) = (SnapshotUtility.GtToCombatReward(thing, reward, player), SnapshotUtility.GtToCombatReward(thing, reward, player, playerIsUpdated: true));

        Assert.Equal((kind, 20), (reward.itemType, reward.count));
        Assert.Equal((isHeld, isHeld ? before - 20 : 0), (before > 0, after));
    }

    [Fact]
    public void Looking_at_a_unit_tells_something_and_changes_nothing()
    {
        foreach (var def in HeroMgr.AllHeroDef.Where(static def => def.unitClass is UnitClass.HERO or UnitClass.TROOP))
        {
            var unit = HeroMgr.GetUnit(def.id, true)!;
            // Kept for the last check: the calls between must read the unit without changing its
            // stats.
            var health = unit.Stats.GetInt(HeroStatsEnum.Health);

            Assert.NotEmpty(SnapshotUtility.GetStatsList(unit));
            Assert.Equal(def.id, SnapshotUtility.GetHeroTips(def.id).defId);
            Assert.DoesNotContain(SnapshotUtility.GetHeroPreviewInfo(def.id)!.abilities, static ability => ability.slot == 1 || ability.description.Contains('{'));
            Assert.Equal(health, unit.Stats.GetInt(HeroStatsEnum.Health));
        }
    }

    [Theory]
    [InlineData(2, 0, "+")]
    [InlineData(3, 0, "+ new")]         // the next rank opens an attribute
    [InlineData(3, 1, "+ ?")]           // or one of those that it has grows
    [InlineData(4, 1, "+ -")]
    public void A_rune_tells_what_its_next_rank_brings(int rank, int attached, string rows)
    {
        // A rune names its attribute by serial, so the one for Health is searched for; First
        // throws if 1 to 20 has none.
        var health = Enumerable.Range(1, 20).First(static serial => HeroStatsEnum.GetFlagSerial(serial) == HeroStatsEnum.Health);
        var rune = new Rune { setSerial = 1, star = 5, colorRank = rank, attach = attached };
        // Three attributes are there in each case, yet just 1 + attached of them get a row.
        for (var i = 0; i < 3; i++) rune.attrs.Add(new() { index = i, attrSerial = health, qty = 40 });

        // A row becomes "new" or the first character of its upgrade value. The added dash serves
        // rows without a value: "+12" gives "+", nothing gives "-".
        var shown = SnapshotUtility.GetRuneItemInfo(rune)!.stats.Select(static row => row.statsNameLocTag == "RUNE/ADD_NEW_ATTR" ? "new" : (row.upgradeValue + "-")[..1]);

        Assert.Equal(rows, string.Join(" ", shown));
    }

    static UIGameThingInfo Reward(GameThingInfo thing)
    {
        // GtToCombatReward fills the object it is handed; the count it returns is not needed.
        var reward = new UIGameThingInfo();
        SnapshotUtility.GtToCombatReward(thing, reward);
        return reward;
    }
}
