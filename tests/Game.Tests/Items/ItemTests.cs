/*
 * Checks what loot, item and package tables are turned into, with small sheets written in each
 * test. A test fills the bundle first and only then calls Init or LoadFromDesignSheets, which take
 * no argument and work from the rows present by then.
 */
namespace Quarnel.Tests;

public sealed class ItemTests : WorldTest
{
    readonly DesignBundle m_design;

    public ItemTests() => m_design = new();

    [Fact]
    public void Things_drop_as_often_as_their_tables_say()
    {
        m_design.Add("LootInfo", "Tab,Table,Drop,Min,Max,Weight", "t,A,X,1,2,1", "t,A,T,0,0,2", "t,T,X,1,1,1", "t,T,Y,1,1,3", "t,Ring,X,1,1,1", "t,Ring,Ring,0,0,0");
        LootMgr.Init();
        Assert.Equal(5000, LootMgr.Instance.GetLootDropRatio("A", "X"));       // 1 of 3, and 1 of 4 within the nested table that the other 2 stand for
        // Ring names itself with weight 0, so X keeps the whole 10000 and the lookup must not
        // circle for ever.
        Assert.Equal(10000, LootMgr.Instance.GetLootDropRatio("Ring", "X"));
        // The second pass must give the same list as the first. A rate is the share within the
        // thing's own table, so the nested X is 0.25, not 2/3 of that.
        for (var i = 0; i < 2; i++)
        {
            var things = new List<ResEndNode>();
            LootMgr.Instance.GetPossibleLootItems("A", things);
            Assert.Equal([("X", 1 / 3f), ("X", 0.25f), ("Y", 0.75f)], things.Select(thing => (thing.name, thing.rate)));
        }
    }

    [Theory]
    [InlineData("Key,,1;Key,B,2", 1)]
    [InlineData("Key,B,2;Key,,1", 1)]
    [InlineData("Key,B,2", 2)]
    public void A_player_without_a_group_gets_the_row_for_everybody_if_there_is_one(string rows, int exp)
    {
        m_design.Add("ItemDef", ["Tab,Identifier,ab group id,Exp", .. rows.Split(';').Select(row => "Main," + row)]);
        foreach (var sheet in new[] { "ChestInfo", "MonthlyPackage", "PerpetualPackage" }) m_design.Add(sheet, "Tab");
        ItemMgr.LoadFromDesignSheets();
        // When B's row is the only one, a player without a group gets it all the same.
        Assert.Equal(exp, ItemMgr.GetInfo("Key")!.exp);
        Assert.Equal(2, ItemMgr.GetInfo("Key_B")!.exp);
    }

    [Fact]
    public void Packages_sum_what_their_days_give()
    {
        foreach (var sheet in new[] { "ChestInfo", "PerpetualPackage" }) m_design.Add(sheet, "Tab");
        m_design.Add("ItemDef", "Tab,Identifier", "Main,Gold", "Main,Key");
        m_design.Add("MonthlyPackage", "Tab,Package,ab group id,Day,Reward 1,Reward Qty 1,Reward 2,Reward Qty 2",
            "t,Moon,,1,Gold,5,Key,1", "t,Moon,,3,Key,2,Gold,0", "t,Moon,,2,Gold,7,,4");
        GameCore.Configuration.Load("SimpleRewardCount=2", "test");
        ItemMgr.LoadFromDesignSheets();
        Assert.Equal(3, ItemMgr.GetMonthlyPackageDay("Moon"));
        Assert.Equal([("Key", 2)], ItemMgr.GetMonthlyPackage("Moon", 3)!.rewards);
        // Gold is 5 + 7 and Key is 1 + 2; the nameless 4 of day 2 counts for nothing.
        Assert.Equal([("Gold", 12), ("Key", 3)], ItemMgr.GetTotalRewardsOfMonthlyPackage("Moon").Select(thing => (thing.key, thing.count)));
    }
}
