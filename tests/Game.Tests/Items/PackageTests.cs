/*
 * Checks that a group's own package rows count even when they give nothing, instead of giving way
 * to the rows for everybody.
 */
namespace Quarnel.Tests;

public sealed class PackageTests : TownTest
{
    [Fact]
    public void A_group_whose_rows_give_nothing_does_not_see_the_total_of_the_others()
    {
        Home();
        var design = new DesignBundle();
        foreach (var sheet in (string[])["ItemDef", "ChestInfo", "PerpetualPackage"]) design.Add(sheet, "Tab");
        design.Add("MonthlyPackage", "Tab,Package,ab group id,Day,Reward 1,Reward Qty 1", "t,Moon,,1,GameGoldCurrency,5", "t,Moon,B,1,,0");
        GameCore.Configuration.Load("SimpleRewardCount=1", "test");
        ItemMgr.LoadFromDesignSheets();
        Assert.Single(ItemMgr.GetTotalRewardsOfMonthlyPackage("Moon"));
        // The total for everybody has already been asked for, so one remembered without regard to
        // the group would show up here.
        Player.abTestId = "B";
        Assert.Empty(ItemMgr.GetTotalRewardsOfMonthlyPackage("Moon"));
    }
}
