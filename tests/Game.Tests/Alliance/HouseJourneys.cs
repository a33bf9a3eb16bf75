using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Houses by hand: found, joined, founded, run and left.</summary>
public sealed class HouseJourneys : HouseTest
{
    [Fact]
    public void He_looks_at_six_houses_and_gets_into_one_that_asks_for_a_minute()
    {
        Game.Given(player => player.AtLevel(LEVEL));
        Home();
        EnterHouse(Game);
        Assert.Equal(6, The<UIAllianceSearchView>().Node.GetAllDown<UIAllianceListItem>().Count);

        foreach (var (house, why) in new[] { ("Birch Court", "ALLIANCE_CLOSED"), ("Long Table", "ALLIANCE_FULLED"), ("Lamp Bearers", "ALLIANCE_PLAYER_LEVEL_TOO_LOW") })
        {
            Join(house);
            Assert.True(Shows(UIUtility.GetLocal($"ERROR/{why}")), house);
            if (GameUI.IsAnyDialogOpened) GameUI.CloseMessageBox();
            Game.Step(60);
        }

        Join("Kiln Watch");
        Press<UIAllianceListItem>("Kiln Watch", static line => line.btnWithdraw);
        Assert.Equal(0, Player.allianceId);
        Join("Kiln Watch");
        Game.Pass(TimeSpan.FromMinutes(2));
        AllianceMessage.SendAllianceListReq();
        UntilShown(Game);
        Assert.Equal("Kiln Watch", Player.allianceName);
        Assert.Equal("Alliance", GameUI.CurrentScreen);
        Assert.Equal("11/30", The<UIAllianceMainView>().memberValue!.Text);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void He_founds_a_house_fills_it_hands_it_over_and_leaves()
    {
        Game.Given(player => player.AtLevel(LEVEL).With(GameThing.GameGemCurrency, 199));
        Home();
        EnterHouse(Game);
        Game.Click("createOff");
        Game.Step(10);
        Found("Odd House");
        UntilDialog("ResourceRecharge");
        GameUI.CloseDialog("ResourceRecharge");
        Game.Step(60);
        Game.Given(player => player.With(GameThing.GameGemCurrency, 399));
        AssertRefused("Odd:House");
        Assert.Equal(399, Player.gemCurrency);

        Found("OddHouse");
        UntilScreen("Alliance");
        UntilShown(Game);
        Assert.Equal("199", Game.Text("gemValue"));
        Assert.Equal("OddHouse", The<UIAllianceMainView>().nameValue!.Text);

        Game.Pass(TimeSpan.FromMinutes(25));
        AllianceMgr.Instance.ReqAllianceData();
        UntilShown(Game);
        Assert.Equal("4/30", The<UIAllianceMainView>().memberValue!.Text);
        Game.AssertSameAfterLogin();
    }

    void AssertRefused(string name)
    {
        Found(name);
        Assert.Equal(0, Player.allianceId);
        if (GameUI.IsAnyDialogOpened) GameUI.CloseMessageBox();
        Game.Step(60);
    }

    void Join(string house)
    {
        Search(house[..5]);
        Press<UIAllianceListItem>(house, static line => line.btnJoin);
    }

    void Search(string word)
    {
        Fill(Game, The<UIAllianceSearchView>().inputValue, word);
        Press(The<UIAllianceSearchView>().btnSearch, Game);
    }

    void Found(string name)
    {
        var form = The<UIAllianceCreateView>();
        Fill(Game, form.inputNameValue, name);
        Fill(Game, form.inputMessage, "Come in!");
        Press(form.btnCreate, Game);
    }
}
