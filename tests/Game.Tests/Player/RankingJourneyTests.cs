/*
 * Plays through the ranking dialogs as a player would: opening them, waiting for rows and names,
 * looking at somebody and closing them again. Game.Given prepares the player before Home brings
 * him into the game, and Game.Line refuses or counts requests. The tests read what is shown
 * through Rows, which searches the scene at each access.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RankingJourneyTests : TownTest
{
    [Theory]
    [InlineData("RankingSc", Quarnel.Realm.Rankings.STAIR)]
    [InlineData("PvpRankingRol", "door goblins")]
    [InlineData("CampaignRanking", "road 1")]
    [InlineData("RandomDungeonRanking", Quarnel.Realm.Rankings.CART)]
    public void A_ranking_fills_with_names_and_the_best_result_is_the_players(string dialog, string board)
    {
        // The score is noted before the player comes home, and it is high enough to put "anna" in
        // the first row.
        Game.Given(player => Quarnel.Realm.Rankings.Note(player, board, score: 100, time: 1));
        Home();
        GameUI.OpenDialog(dialog, 1);
        // The rows can stand there before their names have come, so both are awaited. The count is
        // needed too, since TrueForAll is true for an empty list.
        Game.Until(() => Rows.Count >= 20 && Rows.TrueForAll(row => row.nameValue!.Text != ""));
        Assert.Equal(Enumerable.Range(1, Rows.Count), Rows.ConvertAll(row => row.rankId));
        Assert.Equal("anna", Rows[0].nameValue!.Text);
        if (dialog == "CampaignRanking") Assert.All(PowerRankMgr.Instance.GetCampaignRank(2), static player => Assert.NotEqual("", player.playerName));
        Game.Click(dialog is "RankingSc" or "PvpRankingRol" ? "close" : "btnClose");
        Game.Until(() => !GameUI.IsAnyDialogOpened);
    }

    [Fact]
    public void The_strongest_stand_among_the_events()
    {
        Game.Given(static player => player.AtStop("C2_E1"));
        Home();
        Game.Click("eventBtn");
        UntilScreen("SyntheticalEvent");
        Game.Step(30);
        // Single makes the test fail if there is no such button or more than one.
        Game.Hand.Click(World.Root.GetAllDown<UISynthetiaclEventButton>().Single(static page => page.btnType == SyntheticalType.PowerRank).btnOff!.Node);
        Game.Until(() => Rows.Count > 3 && Rows.TrueForAll(row => row.nameValue!.Text != ""));
        Assert.Equal(["1", "2", "3"], Rows.Take(3).Select(static row => row.rankValueEx!.Text));
        Game.Click("btnRankReward");
        UntilDialog("PowerRankRreward");
    }

    [Fact]
    public void A_refused_ranking_leaves_no_mask()
    {
        Home();
        Game.Line.Refuse(MSG_PLAYER_RANK_REQ, ErrorCode.INCOMPLETE_REQUEST);
        GameUI.OpenDialog("RankingSc");
        Game.UntilAnswered();
        Game.Step(5);
        // If the mask stayed after the refusal, the player would look at a waiting dialog for
        // ever.
        Assert.False(The<GameDialogScRanking>().updatingRoot!.Active);
        Assert.True(The<GameDialogScRanking>().panelRoot!.Active);
        GameUI.CloseDialog("RankingSc");

        // This opening is answered, so a refusal holds for one request only. It also fills the
        // rows that must not be left standing under the next ranking.
        GameUI.OpenDialog("CampaignRanking", 1);
        Game.Until(() => Rows.Count >= 20);
        Game.Click("btnClose");
        Game.Until(() => !GameUI.IsAnyDialogOpened);
        Game.Line.Refuse(MSG_PLAYER_RANK_REQ, ErrorCode.INCOMPLETE_REQUEST);
        GameUI.OpenDialog("CampaignRanking", 2);
        // The third request is the one for campaign 2; the refused one of the first dialog and the
        // one for campaign 1 count as well.
        Game.Until(() => Game.Line.Count(MSG_PLAYER_RANK_REQ) == 3);
        Game.UntilAnswered();
        Assert.Empty(Rows);
    }

    /// <summary>Every third of the townsfolk keeps his heroes' gifts to himself.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_look_at_somebody_in_a_ranking_shows_his_heroes_but_not_what_he_hides(bool hides)
    {
        Home();
        GameUI.OpenDialog("RankingSc");
        Game.Until(() => Rows.Count >= 20 && Rows.TrueForAll(row => row.nameValue!.Text != ""));
        Game.Step(30);
        // Whoever stands a multiple of three after FIRST_ID hides his gifts: FIRST_ID + 3 does,
        // FIRST_ID + 4 doesn't. The comparison with hides picks one or the other. The place found
        // in the list is used for the rows too, so both must have the same order.
        var place = PowerRankMgr.Instance.GetScRankList.FindIndex(player => (int.Parse(player.playerId) - Quarnel.Realm.Robots.FIRST_ID) % 3 == 0 == hides && player.allianceName == "");
        // The name is read now, because the row is out of reach once the other screen is open.
        var name = Rows[place].nameValue!.Text;
        Game.Hand.Click(Rows[place].btnRemote!.Node);
        UntilDialog("RemoteUserMenu");
        Game.Click("buttonInspect");
        UntilScreen("Hero");
        var shown = GameUI.Objects!.Node.GetDown<GameScreenHero>()!;
        Assert.Equal((name, hides), (shown.peekPlayerName!.Text, PeekMgr.HideHeroStatsFromPublic));
        Assert.NotEmpty(PeekMgr.PeekContent!.Heroes);
        // ActiveInScene also counts the parents, so it doesn't matter whether the label itself or
        // something above it is switched off.
        Assert.All(shown.Node.GetAllDown<UIHeroStatEvolvedItem>(), item => Assert.Equal(!hides, item.labelValueNew!.Node.ActiveInScene));
        Game.Click("buttonReturn");
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// The rows are looked up anew each time, so a wait sees those that have been added or removed
    /// since.
    /// </summary>
    List<UIPowerRankingListItem> Rows => GameUI.Objects!.Node.GetAllDown<UIPowerRankingListItem>();
}
