/*
 * Plays the leader of a house through completing levels with gold, changing the notice and
 * settings, and meeting refused or odd answers. A test sets up the player with Game.Given, goes to
 * the town with Home and on to the house or the list of houses, and then presses buttons, largely
 * through the helpers of HouseTest. Results are read from the screen, from the messages that
 * Game.Line has seen, and through InRealm from the realm itself. InRealm also changes the house
 * behind the program's back, so the program must ask for the house afterwards before the screen
 * can show the change.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>A house grows, and its leader runs it.</summary>
public sealed class LevelJourneys : HouseTest
{
    /// <summary>
    /// InRealm finds the house by this name, and its First throws if no house in the realm is
    /// called so.
    /// </summary>
    const string HOUSE = "OddHouse";

    [Fact]
    public void Gold_completes_a_level_which_is_told_once_and_opens_another_room()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse(HOUSE).With(GameThing.GameGoldCurrency, 33_500));
        Home();
        EnterHouse(Game);
        Assert.True(Sees("btnLevelup"));
        // With 500 experience the bar turns to the gold that is still to be given: it reads
        // 0/20000 and takes the donation colour.
        InRealm(HOUSE, static (turn, house) => house.Exp = 500);
        // He was already inside when the realm changed, so the house has to be asked for again.
        AllianceMgr.Instance.ReqAllianceData();
        UntilShown(Game);
        Assert.True(Shows("0/20000"));
        var level = The<UIAllianceLevelItem>();
        Assert.Equal(level.fillDonateColor, level.progressBar!.Filling!.Color);

        Game.Click("btnDonate");
        UntilDialog("Donate");
        // 1 is the right end of the bar, which means as much as the level still lacks. His 33,500
        // covers the whole 20,000, hence 20K/20K.
        The<GameDialogDonate>().contributeBar.Value = 1;
        Game.Step(2);
        Assert.Equal("20K/20K", Game.Text("labelDonateValue"));
        // The request is held over the click, so its answer cannot arrive before the release.
        Game.Line.Hold(MSG_ALLIANCE_LEVEL_UP_REQ);
        Game.Click("btnConfirm");
        Game.Line.Release();
        UntilDialog("PlayerLevelUp");
        Assert.Equal(1, Game.Line.Count(MSG_ALLIANCE_LEVEL_UP_REQ));
        // After closing it he waits once more, so that a second telling of the same level would
        // show as an open dialog.
        GameUI.CloseDialog("PlayerLevelUp");
        UntilShown(Game);
        Assert.False(GameUI.IsAnyDialogOpened);
        Assert.Equal((2, 2), (AllianceMgr.Instance.Level, AllianceMgr.Instance.GetAllianceInfo(2)!.guardianNum));
        // 33,500 less the 20,000 given leaves 13,500.
        Assert.Equal("13.5K", Game.Text("goldValue"));
        Game.AssertSameAfterLogin();
    }

    /// <summary>
    /// He goes from the town straight to the store without entering the house, so its level of 5
    /// must have reached the store by another way than the house's screen.
    /// </summary>
    [Fact]
    public void The_houses_store_knows_its_level_wherever_one_comes_from()
    {
        Game.Given(static player => Houses.Of(player.AtLevel(LEVEL).InHouse(HOUSE))!.Level = 5);
        Home();
        StoreMgr.Instance.OpenStore(StoreMgr.ALLIANCE_STORE_NAM, "test");
        UntilScreen("SingleStore");
        UntilShown(Game);
        var key = The<GameScreenStore>().Node.GetAllDown<UIStoreItem>().Find(static goods => goods.Info!.requirement == Requirement.AllianceLevelReach);
        Assert.False(key!.Info!.ratingLimit);
    }

    /// <summary>
    /// The level takes 20,000 and the house has 19,200, so 800 are missing. The bar's right end
    /// must offer exactly these, the message must carry 800, and 5,000 less 800 leaves him 4,200.
    /// </summary>
    [Fact]
    public void The_last_gold_for_a_level_may_be_less_than_a_step()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse(HOUSE).With(GameThing.GameGoldCurrency, 5_000));
        Home();
        // Changed before he enters, so his first look at the house already has these numbers.
        InRealm(HOUSE, static (turn, house) => (house.Exp, house.Gold) = (500, 19_200));
        EnterHouse(Game);
        Game.Click("btnDonate");
        UntilDialog("Donate");
        The<GameDialogDonate>().contributeBar.Value = 1;
        Game.Step(2);
        Assert.Equal("800/800", Game.Text("labelDonateValue"));
        Game.Click("btnConfirm");
        UntilDialog("PlayerLevelUp");
        Assert.Equal(800, Game.Line.Last<MsgAllianceLevelUpReq>(MSG_ALLIANCE_LEVEL_UP_REQ).donateGold);
        Assert.Equal(4_200, Player.GetResource(ResourceType.ResGoldCurrency));
    }

    [Fact]
    public void New_settings_keep_the_notice_and_a_refusal_ends_the_wait()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse(HOUSE));
        Home();
        EnterHouse(Game);
        Game.Click("btnEditNotice");
        Game.Step(10);
        Fill(Game, The<UIAllianceMainView>().messageInput, "Soup at six.");
        // An answer about the house arrives while he is still typing, and must not overwrite the
        // text in the field.
        AllianceMgr.Instance.ReqAllianceData();
        UntilShown(Game);       // news keep him from nothing
        Press(The<UIAllianceMainView>().btnEditOk, Game);

        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnSettings");
        Game.Step(30);
        var form = The<UIAllianceSettingPanel>();
        Press(form.btnEditRequireLevel, Game);
        // The list offers 20, and one tap on the button for more makes it 21, the value expected
        // in the realm below.
        Press<UIAllianceCreateItemButton>("20", static answer => answer.btnItem);
        Game.Click("moreRequireLevel");
        Game.Click("moreAllianceType");
        Game.Click("moreAllianceType");
        Assert.Equal("Closed", form.allianceTypeValue!.Text);
        Fill(Game, form.messageValue, "Room for one more.");
        // This refuses the next request alone: the first confirmation leaves the form open to try
        // again, and the second goes through and closes it.
        Game.Line.Refuse(MSG_ALLIANCE_CHANGE_SETTING_REQ, ErrorCode.ALLIANCE_NOT_ENOUGH_PERMISSION);
        Press(form.btnConfirm, Game);
        Assert.True(form.Node.ActiveInScene);
        Press(form.btnConfirm, Game);
        Assert.False(form.Node.ActiveInScene);
        // The form's message goes to Declaration, while Notice keeps the text from the earlier
        // edit.
        Assert.Equal(("Soup at six.", "Room for one more.", 21, AllianceType.AT_CLOSE), InRealm(HOUSE, static (turn, house) => (house.Notice, house.Declaration, house.LevelReq, house.Type)));

        // Now the house's own details are refused as he comes in, and the sign of waiting must go
        // out all the same.
        Game.Line.Refuse(MSG_ALLIANCE_DETAIL_REQ, ErrorCode.EXCEPTION);
        Game.Click("btnBack");
        UntilScreen("Manor");
        EnterHouse(Game);
        Assert.False(The<GameScreenAlliance>().updatingRoot!.Active);
    }

    /// <summary>
    /// Goes through the requests whose answer puts up a sign of waiting and refuses them one after
    /// another. After a refusal the sign must be off, or he could be left waiting for an answer
    /// that has already come.
    /// </summary>
    [Fact]
    public void No_refusal_leaves_him_waiting()
    {
        Game.Given(player => player.AtLevel(LEVEL));
        Home();
        Game.Line.Refuse(MSG_ALLIANCE_LIST_REQ, ErrorCode.EXCEPTION);
        EnterHouse(Game);
        Assert.False(The<GameScreenAllianceJoin>().updatingRoot!.Active);
        Game.Click("btnBack");
        UntilScreen("Manor");

        // He gets his house while the program runs. The admitted member gives him somebody to
        // challenge further down, and the two applicants let one row go while the other stays.
        Game.Given(player =>
        {
            var house = Houses.Of(player.InHouse(HOUSE))!;
            Houses.Admit(player.Turn, house, "900004");
            house.Applicants.Add(new() { Id = "900008" });
            house.Applicants.Add(new() { Id = "900009" });
        });
        EnterHouse(Game);
        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Line.Refuse(MSG_ALLIANCE_APPLICATIONS_REQ, ErrorCode.EXCEPTION);
        Game.Click("btnApplications");
        UntilShown(Game);
        Assert.False(The<UIAllianceApplicationsPanel>().updatingRoot!.Active);
        Press(The<UIAllianceApplicationsPanel>().btnClose, Game);

        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnApplications");
        UntilShown(Game);
        // The applicant is said to be gone, so his row has to leave the list although the request
        // was refused. Of two rows one remains.
        Game.Line.Refuse(MSG_ALLIANCE_APPLICATION_OP_REQ, ErrorCode.ALLIANCE_APPLICATION_NOT_EXIST);
        Press(The<UIAllianceApplicationItem>().btnOn, Game);
        Assert.Single(The<UIAllianceApplicationsPanel>().Node.GetAllDown<UIAllianceApplicationItem>());
        Press(The<UIAllianceApplicationsPanel>().btnClose, Game);

        // The pattern passes over rows without a member and the owner's row.
        Press(GameUI.Objects!.Node.GetAllDown<UIAllianceMemberItem>().First(static row => row.Node.ActiveInScene && row.memberInfo is { isOwner: false }).btnTarget, Game);
        Game.Line.Refuse(MSG_COMBAT_PVP_TEST_REQ, ErrorCode.EXCEPTION);
        Game.Click("buttonChallenge");
        UntilShown(Game);
        Assert.False(The<UIAllianceMainView>().updatingRoot!.Active);

        Game.Line.Refuse(MSG_ALLIANCE_GUARDIANS_REQ, ErrorCode.EXCEPTION);
        Press(The<UIAllianceMainView>().btnGuardians, Game);
        Assert.False(The<UIAllianceGuardianView>().updatingRoot!.Active);
    }

    [Fact]
    public void What_others_have_written_comes_without_codes()
    {
        Game.Given(player => player.AtLevel(LEVEL));
        Home();
        EnterHouse(Game);
        // The realm knows no house 77. This answer is pushed unasked, to put names with colour and
        // style codes on the screen.
        var list = new MsgAllianceListRsp();
        list.alliances.Add(new() { allianceId = 77, name = "[ff0000]Red[b] House", declaration = "[b]Come in![/b]", country = "KILN", logo = 1 });
        Game.Line.Push(MSG_ALLIANCE_LIST_RSP, list);
        UntilShown(Game);
        var row = The<UIAllianceListItem>();
        Assert.Equal(("Red House", "Come in!"), (row.nameValue!.Text, row.declaration!.Text));

        Press(row.btnJoin, Game);
        Assert.False(Shows("Red House"));       // there is no such house any more
    }

    /// <summary>
    /// The search finds nothing, so the six other houses are listed. The search word must be empty
    /// afterwards, or it would be left over for the next visit.
    /// </summary>
    [Fact]
    public void A_link_to_a_house_that_is_gone_shows_the_others()
    {
        Game.Given(player => player.AtLevel(LEVEL));
        Home();
        AllianceMgr.OpenAllianceJoinWithSearch("Gone House", true, "");
        UntilScreen("AllianceJoin");
        UntilShown(Game);
        Assert.Equal(6, The<UIAllianceSearchView>().Node.GetAllDown<UIAllianceListItem>().Count);
        Assert.Equal("", AllianceMgr.Instance.InitialSearchWord);
    }

    [Fact]
    public void He_prepares_a_friendly_fight_and_comes_back()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse());
        Home();
        EnterHouse(Game);
        // Nobody is admitted here, so the house from InHouse without a name must itself have a
        // member who is not its owner, or First throws.
        var host = The<UIAllianceMainView>().Node.GetAllDown<UIAllianceMemberItem>().First(static row => row.Node.ActiveInScene && !row.memberInfo!.isOwner);
        Press(host.btnTarget, Game);
        Game.Click("buttonChallenge");
        UntilShown(Game);
        Press(The<UIAllianceMainView>().btnPvpTestChallenge, Game);
        UntilScreen("BattlePvpTestAllEditTeam");
        Game.Click("btnBack");
        // Back from the team's editor leads to the house and not to the town.
        UntilScreen("Alliance");
    }
}
