namespace Quarnel.Tests;

/// <summary>Two players and one house.</summary>
public sealed class NeighbourJourneys : HouseTest
{
    const string HOUSE = "OddHouse";

    [Fact]
    public void One_applies_the_other_lets_him_in_and_sends_him_away_again()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse(HOUSE));
        Home();
        InRealm(HOUSE, static (turn, house) => house.Type = AllianceType.AT_APPLICATION);
        Game.Realm.Change(Game.Realm.Admit("bert").Account, static turn =>
        {
            turn.Player.AtLevel(LEVEL);
            turn.Player.DropAllNews();
        });
        var bert = Game.Meet("bert");
        bert.Do(() =>
        {
            EnterHouse(bert);
            AllianceMgr.Instance.JoinAlliance(AllianceMgr.Instance.GetJoinList().First(static house => house.nameValue == HOUSE).allianceId);
            UntilShown(bert);
            Assert.Equal(HOUSE, AllianceMgr.Instance.GetJoinList().Single(static house => house.applied).nameValue);
        });

        EnterHouse(Game);
        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnApplications");
        UntilShown(Game);
        Press<UIAllianceApplicationItem>("bert", static row => row.btnOn);
        Assert.Equal("2/30", The<UIAllianceMainView>().memberValue!.Text);

        bert.Do(() =>
        {
            PlayerMessage.SendUpdateRealTimeReq();
            UntilShown(bert);
            Assert.Equal(HOUSE, Player.allianceName);
            AllianceMessage.SendAllianceListReq();
            UntilShown(bert);
            Assert.Equal("Alliance", GameUI.CurrentScreen);
        });

        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnMembers");
        Game.Step(30);
        Press<UIAllianceManageMemberItem>("bert", static row => row.btnTarget);
        Press(The<UIAllianceMemberMenu>().btnKick, Game);

        bert.Do(() =>
        {
            PlayerMessage.SendUpdateRealTimeReq();
            UntilShown(bert);
            Assert.Equal("Manor", GameUI.CurrentScreen);
            Assert.Equal((0, ""), (Player.allianceId, Player.allianceName));
            bert.AssertSameAfterLogin();
        });
    }
}
