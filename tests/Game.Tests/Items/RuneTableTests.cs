/*
 * Checks rune prices, ranks, colours and set abilities, both inside their tables and past the
 * edges.
 */
namespace Quarnel.Tests;

public sealed class RuneTableTests : UnitTest
{
    [Fact]
    public void Costs_and_looks_answer_within_their_tables_and_beyond()
    {
        Design.Add("RuneSellStarBase", "Tab,Color Rank,ab group id,3 Star Sell Value", "t,1,,30", "t,13,,900", "t,14,,1", "t,1,B,5");
        Design.Add("RuneBonusAttach", "Tab,Bonus Attach,Color Rank", "t,1,4", "t,2,", "t,3,10");
        Design.Add("RuneLoc", "Tab,Color Rank,Frame Rank,Color", "t,2,1,#00FF00", "t,3,1,green");
        RuneMgr.Init();
        Expect("Color Rank 14 is out of range");

        // The first price is 30, not B's 5. Rank 14 is refused, and there is no column for 6
        // stars, so both give 0.
        Assert.Equal([30, 900, 0, 0], new[] { (3, 1), (3, 13), (3, 14), (6, 1) }.Select(rune => RuneMgr.GetSellPrice(rune.Item1, rune.Item2)));
        // No bonus needs rank 1, the blank rank gives 13, and 4 lies past the table and answers
        // like 3.
        Assert.Equal([1, 4, 13, 10, 10], Enumerable.Range(0, 5).Select(RuneMgr.GetRuneMinRankByAttach));
        Assert.Equal(new(0, 1, 0, 1), RuneMgr.GetLoc(2)!.textColor);
        // A colour that is not written as a hex code turns white.
        Assert.Equal(System.Numerics.Vector4.One, RuneMgr.GetLoc(3)!.textColor);
        // Three ranks share a colour: 3 is the last of the first, 4 begins the second.
        Assert.Equal((1, 2, 5), (RuneMgr.GetRuneColor(3), RuneMgr.GetRuneColor(4), RuneMgr.GetRuneColor(13)));
    }

    [Fact]
    public void A_set_of_tactics_grows_with_each_piece()
    {
        Assert.Equal(25, TacticsMgr.GetTacticsAbilityInfo("Drill", 3)!.value);
        Assert.Null(TacticsMgr.GetTacticsAbilityInfo("Dance", 3));
        Assert.Equal(("Stab", 2), (RuneMgr.GetRuneAbility(4, 2)!.ability, RuneMgr.GetRuneAbility(4, 2)!.level));
        Assert.Equal("RUNE/ATTR_HEALTH", RuneSetDef.GetLocalizationAttr("Health_%"));
    }
}
