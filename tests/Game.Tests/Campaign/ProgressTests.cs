/*
 * Checks the rules of the campaign manager without any screen, on design tables small enough to
 * follow by hand. The constructor fills the tables and starts the manager, and xUnit builds the
 * class anew for each case, so a test may change a row. Load then replaces the player's history,
 * and the questions put to the manager are answered from both.
 */
namespace Quarnel.Tests;

/// <summary>The road's rules, on a small one: A and B lead to C, which ends the chapter; D begins the next.</summary>
public sealed class ProgressTests : WorldTest
{
    public ProgressTests()
    {
        var design = new DesignBundle();
        // E is switched off and F stands on another tab, so neither may ever open. The doubled
        // semicolon and the different spellings of yes have to be read as well.
        design.Add("CampaignInfo", "Tab,Enable,Name,Pre Campaigns,Chapter,Is Final",
            "t,Yes,A,,1,", "t,yes,B,,1,", "t,Yes,C,A;;B,1,TRUE", "t,Yes,D,C,2,", "t,No,E,,2,", "Special,Yes,F,,1,");
        design.Add("CampaignChapterInfo", "Tab,Chapter,Min Player Lv", "t,1,0", "t,2,10");
        // A alone has a second tier, and only that one forbids another try. B has no row here and
        // is still open at its first tier.
        design.Add("CampaignTierInfo", "Tab,Name,Tier,Food Cost,Rechallenge", "t,A,1,4,", "t,A,2,6,false", "t,C,1,5,", "t,D,1,7,");
        design.Add("CampaignFinishTrigger", "Tab,Id");
        design.Add("CampaignBaseInfo", "Tab,Difficulty,Color");
        design.Add("CampaignGuideArrow", "Tab,Campaign Id");
        CampaignMgr.Init();
    }

    /// <summary>
    /// A score of 0 is no victory, 1 is. Either A or B is enough for C. The second tier of A needs
    /// both 80 points on its first and a victory at C: with 79 it stays shut, and with 80 but no C
    /// as well.
    /// </summary>
    [Theory]
    [InlineData("", "A_Tier1 B_Tier1")]
    [InlineData("A_Tier1:0", "A_Tier1 B_Tier1")]
    [InlineData("B_Tier1:1", "A_Tier1 B_Tier1 C_Tier1")]
    [InlineData("A_Tier1:80", "A_Tier1 B_Tier1 C_Tier1")]
    [InlineData("A_Tier1:79 C_Tier1:1", "A_Tier1 B_Tier1 C_Tier1 D_Tier1")]
    [InlineData("A_Tier1:80 C_Tier1:1", "A_Tier1 A_Tier2 B_Tier1 C_Tier1 D_Tier1")]
    public void Victories_open_stops_and_all_stars_with_the_chapters_end_open_tiers(string history, string open)
    {
        Load(history);
        string[] all = ["A_Tier1", "A_Tier2", "B_Tier1", "C_Tier1", "D_Tier1", "E_Tier1", "F_Tier1"];
        Assert.Equal(open, string.Join(' ', all.Where(CampaignMgr.CanDoCampaign)));
        Assert.Equal(open.Contains("A_Tier2") ? 2 : 1, CampaignMgr.GetHighestTier("A"));
    }

    [Fact]
    public void A_stop_may_ask_for_all_that_come_before_it()
    {
        // With this set, A alone no longer opens C, as it does in the cases above.
        CampaignMgr.GetResCampaignInfo("C")!.isUpperStart = true;
        Load("A_Tier1:50");
        Assert.False(CampaignMgr.CanDoCampaign("C_Tier1"));
        Load("A_Tier1:50 B_Tier1:50");
        Assert.True(CampaignMgr.CanDoCampaign("C_Tier1"));
    }

    [Fact]
    public void A_chapter_that_opens_comes_into_view_and_never_closes()
    {
        Assert.Single(CampaignMgr.Instance.GetRegionList());
        Load("A_Tier1:50 C_Tier1:50");
        Assert.Equal((2, 2), (CampaignMgr.ChapterFlag, CampaignMgr.RegionNo));
        // Chapter 1 has A, B and C, and its least level of 0 gives -1. Chapter 2 asks for level 10
        // and counts only D, since E is switched off.
        Assert.Equal([(-1, 3), (10, 1)], CampaignMgr.Instance.GetRegionList().Select(page => (page.unlockedLv, page.nodeList.Count)));
        Assert.Equal("B", CampaignMgr.GetLastNode()!.name);
        // The history is now empty, and by it alone chapter 2 would be shut. What was opened once
        // is kept apart from the records.
        Load("");
        Assert.True(CampaignMgr.CanDoChapter(2));
    }

    /// <summary>
    /// The third star comes at 80 points. It closes the second tier of A, whose row forbids another
    /// try, but not the first, whose cell is blank.
    /// </summary>
    [Theory]
    [InlineData("A_Tier2:79", 2, true)]
    [InlineData("A_Tier2:80", 2, false)]
    [InlineData("A_Tier1:80", 1, true)]
    public void Some_tiers_close_with_their_third_star(string history, int tier, bool isOpen)
    {
        Load(history);
        Assert.Equal(isOpen, CampaignMgr.CanChallengeCampaign("A", tier));
    }

    /// <summary>
    /// Without a tier the id stays whole and the tier is 0. A tier that is no number is cut off all
    /// the same and also gives 0. Of two tiers only the last is cut.
    /// </summary>
    [Theory]
    [InlineData("C2_E2_Tier3", "C2_E2", 3)]
    [InlineData("C2_E2", "C2_E2", 0)]
    [InlineData("C2_E2_Tierx", "C2_E2", 0)]
    [InlineData("A_Tier2_Tier3", "A_Tier2", 3)]
    public void A_unique_id_is_cut_at_its_last_tier(string id, string name, int tier)
    {
        CampaignMgr.SplitTierFromCampaignId(ref id, out var found);
        Assert.Equal((name, tier), (id, found));
    }

    /// <summary>
    /// The three records have 100, 50 and 10 points. A star filter means at least that many, so
    /// star:2 takes both records of A. Words without a value and unknown keys are passed over, and
    /// the case of a key does not matter.
    /// </summary>
    [Theory]
    [InlineData("", 3)]
    [InlineData("star", 3)]
    [InlineData("star:3", 1)]
    [InlineData("ID:A_ star:2", 2)]
    [InlineData("id:C colour:red", 1)]
    public void Quests_count_records_by_a_filter(string filter, int count)
    {
        Load("A_Tier1:100 A_Tier2:50 C_Tier1:10");
        Assert.Equal(count, CampaignMgr.GetRecordFitlerCount(filter.Split(' ')));
    }

    [Fact]
    public void Yesterdays_battles_do_not_count_today()
    {
        CampaignMgr.Instance.ReloadCampaignHistory([new() { name = "A_Tier1", playCount = 2 }]);
        DailyTimerMgr.Instance.Begin();
        Assert.Equal(2, PlayedAfter(hours: 0));
        Assert.Equal(0, PlayedAfter(hours: 24));

        int PlayedAfter(int hours)
        {
            // The world moves first, then the clock is read anew, and the empty step lets the
            // daily timer see the new time before the record is looked up.
            World.Step(hours * QUtility.ONE_HOUR_SECOND);
            QUtility.UpdateTime();
            World.Step(0);
            return CampaignMgr.GetRecord("A_Tier1")!.playCount;
        }
    }

    /// <summary>
    /// Takes entries such as "A_Tier1:50 C_Tier1:50", name before the colon and score after it. An
    /// empty text gives an empty history, and an entry without a score throws.
    /// </summary>
    static void Load(string history) => CampaignMgr.Instance.ReloadCampaignHistory(
    [
        .. history.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(':'))
            .Select(entry => new CampaignRecord { name = entry[0], score = int.Parse(entry[1]) }),
    ]);
}
