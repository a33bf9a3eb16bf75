/*
 * Follows the ways that lead from the game to a web page: the question sheet, the community and
 * the daily notice. QuietHost takes the browser's place: HasBrowser decides whether a page can
 * open, and LastPage keeps the address that was opened. The quest tests then claim the task that
 * belongs to the page and compare the player's purse before and after.
 */
namespace Quarnel.Tests;

/// <summary>What leads out of the game: the town's questions and its notice.</summary>
public sealed class SurveyTests : QuestScreenTest
{
    static QuietHost Outside => (QuietHost)Host.Current;

    /// <summary>
    /// The 30 frames after the click give the answer time to show its words before the caller looks
    /// for them.
    /// </summary>
    void Answer(string button)
    {
        UntilDialog("Prompt");
        Game.Click(button);
        Game.Step(30);
    }

    [Theory]
    [InlineData(true, "SURVEY/THANKS", "http://realm/page/survey")]
    [InlineData(false, "SURVEY/ERROR", "")]
    public void The_question_sheet_says_whether_it_has_opened(bool hasBrowser, string words, string page)
    {
        Game.Given(player => player.AtStop("C2_E1"));
        Home();
        Game.Until(() => Sees("buttonQuestionnaire"));
        Game.Click("buttonQuestionnaire");
        // Declining comes first and must leave the button in town, for it is clicked again below.
        Answer("buttonNo");
        Assert.True(Shows(UIUtility.GetLocal("SURVEY/DECLINED")));
        Game.Hand.Back();
        UntilScreen("Manor");

        Outside.HasBrowser = hasBrowser;
        Game.Click("buttonQuestionnaire");
        Answer("buttonConfirm");
        Assert.Equal((true, page), (Shows(UIUtility.GetLocal(words)), Outside.LastPage));
        Game.Hand.Back();
        UntilScreen("Manor");
        // Once confirmed, the button goes away even where no browser could open. The achievement
        // and its 20 gems are likewise given in both cases.
        Game.Until(() => !Sees("buttonQuestionnaire"));

        ToQuests("achievements");
        var gems = Player.gemCurrency;
        TapIn("A_SURVEY", row => row.btnClaim);
        CloseGains();
        Game.UntilAnswered();
        Assert.Equal(gems + 20, Player.gemCurrency);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Without_a_browser_the_community_is_told_by_its_address_and_not_by_his_login()
    {
        Home();
        Outside.HasBrowser = false;
        GameCore.OpenCommunity("http://pages/topic");
        UntilDialog("MessageTop");
        // The address must be the very end of the text, so anything added to it, such as a login,
        // fails the test.
        Assert.EndsWith("\nhttp://pages/topic", Game.Text("labelContent"), StringComparison.Ordinal);
    }

    [Fact]
    public void To_read_the_notice_is_a_task_of_the_day()
    {
        Game.Given(player => player.AtStop("C2_E1"));
        Home();
        ToQuests("daily");
        // Opening the notice is what fulfils the task; its row can be claimed only after coming
        // back to the list.
        TapIn("D_NOTICE", row => row.btnDetail);
        Assert.Equal("http://realm/page/notice", Outside.LastPage);
        Game.UntilAnswered();
        Game.Click("btnClose");
        UntilScreen("Manor");
        ToQuests("daily");
        // Read just before the claim, so that the 200 gold can come only from it.
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        TapIn("D_NOTICE", row => row.btnClaim);
        CloseGains();
        Game.UntilAnswered();
        Assert.Equal(gold + 200, Player.GetResource(ResourceType.ResGoldCurrency));
    }
}
