using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RankingJourneyTests : TownTest
{
    [Theory]
    [InlineData("RankingSc")]
    [InlineData("PvpRankingRol")]
    [InlineData("CampaignRanking")]
    [InlineData("RandomDungeonRanking")]
    public void A_ranking_fills_with_names(string dialog)
    {
        Home();
        GameUI.OpenDialog(dialog, 1);
        Game.Until(() => Rows.Count >= 20 && Rows.TrueForAll(row => row.nameValue!.Text != ""));
        Assert.Equal(Enumerable.Range(1, Rows.Count), Rows.ConvertAll(row => row.rankId));
        Game.Click(dialog is "RankingSc" or "PvpRankingRol" ? "close" : "btnClose");
        Game.Until(() => !GameUI.IsAnyDialogOpened);
    }

    [Fact]
    public void A_refused_ranking_leaves_no_mask()
    {
        Home();
        Game.Line.Refuse(MSG_PLAYER_RANK_REQ, ErrorCode.INCOMPLETE_REQUEST);
        GameUI.OpenDialog("RankingSc");
        Game.UntilAnswered();
        Game.Step(5);
        Assert.False(The<GameDialogScRanking>().updatingRoot!.Active);
        Assert.True(The<GameDialogScRanking>().panelRoot!.Active);
    }

    [Fact]
    public void A_look_at_somebody_shows_his_heroes_and_leads_back()
    {
        Home();
        PeekMgr.Peek("900181", "Odda", "", "", "", 40);
        UntilScreen("Hero");
        var shown = GameUI.Objects!.Node.GetDown<GameScreenHero>()!;
        Assert.Equal("Odda", shown.peekPlayerName!.Text);
        Assert.Equal("900181", PeekMgr.PeekContent!.PlayerCtx.UserId);
        Assert.True(PeekMgr.HideHeroStatsFromPublic);       // every third of the townsfolk keeps them to himself
        Game.Click("buttonReturn");
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();
    }

    List<UIPowerRankingListItem> Rows => GameUI.Objects!.Node.GetAllDown<UIPowerRankingListItem>();
}
