/*
 * Plays the life in a house through the game's own screens, against a realm that a case can also
 * change behind the client's back. A case sets the player up with Game.Given, goes Home and mostly
 * on through EnterHouse, then checks what the screen shows against what Player or the realm holds.
 * The helpers at the end build on each other: Join goes through Search, AssertRefused through
 * Found. Waiting belongs to the steps, since answers and dialogs come in later frames and an early
 * check would still see the old screen.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>Houses by hand: found, joined, founded, run and left.</summary>
public sealed class HouseJourneys : HouseTest
{
    const int CREST = 5, OTHER_CREST = 2;

    /// <summary>On the Guest House.</summary>
    static string? Banner => AllianceArtCfg.Instance!.friendFlagMatList[0].Picture(Property.PICTURE)?.Name;

    [Fact]
    public void He_looks_at_six_houses_and_gets_into_one_that_asks_for_a_minute()
    {
        Game.Given(player => player.AtLevel(LEVEL));
        Home();
        EnterHouse(Game);
        Assert.Equal(6, The<UIAllianceSearchView>().Node.GetAllDown<UIAllianceListItem>().Count);

        // One house for each reason to refuse: closed, full, and asking for a higher level than
        // the player has.
        foreach (var (house, why) in new[] { ("Birch Court", "ALLIANCE_CLOSED"), ("Long Table", "ALLIANCE_FULLED"), ("Lamp Bearers", "ALLIANCE_PLAYER_LEVEL_TOO_LOW") })
        {
            Join(house);
            Assert.True(Shows(UIUtility.GetLocal($"ERROR/{why}")), house);
            if (GameUI.IsAnyDialogOpened) GameUI.CloseMessageBox();
            // Lets the message fade before the next house is tried, so that an old text cannot
            // pass for a new one.
            Game.Step(60);
        }

        Join("Kiln Watch");
        Press<UIAllianceListItem>("Kiln Watch", static line => line.btnWithdraw);
        Assert.Equal(0, Player.allianceId);
        Press<UIAllianceListItem>("Kiln Watch", static line => line.btnJoin);
        // Taken back in the realm alone: the client still shows the application as open. The next
        // press withdraws something that is no longer there, and the player must be able to apply
        // again after it.
        Game.Given(static player => Houses.Withdraw(player));       // they have said no
        Press<UIAllianceListItem>("Kiln Watch", static line => line.btnWithdraw);
        if (GameUI.IsAnyDialogOpened) GameUI.CloseMessageBox();
        Game.Step(60);
        Press<UIAllianceListItem>("Kiln Watch", static line => line.btnJoin);
        Game.Hand.Back();
        UntilScreen("Manor");
        // Longer than the minute the house takes to answer. He waits at the manor, so the client
        // has to find out on entering.
        Game.Pass(TimeSpan.FromMinutes(2));
        EnterHouse(Game);
        Game.Until(static () => GameUI.CurrentScreen == "Alliance" && GameUI.IsIdle);       // they have let him in meanwhile
        UntilShown(Game);
        Assert.Equal("Kiln Watch", Player.allianceName);
        Assert.Equal("11/30", The<UIAllianceMainView>().memberValue!.Text);
        Game.Hand.Back();
        Game.Step(1);
        // One frame after going back the button can still be hit; the press must not leave a
        // dialog standing over the manor.
        Game.Click("recruit");      // the screen is on its way out
        UntilScreen("Manor");
        Game.Step(30);
        Assert.False(GameUI.IsAnyDialogOpened);
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_leaders_of_a_large_house_wish_for_a_community_once()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse("Weir Folk", AlliancePosition.AlliancePosOfficer));
        Home();
        EnterHouse(Game);
        // Keeps the order of the list on screen. Members who are away must stand by rising
        // lastLoginTime, so sorting the times changes nothing.
        var away = The<UIAllianceMainView>().GetMemberList().FindAll(static member => !member.isOnline).ConvertAll(static member => member.lastLoginTime);
        Assert.Equal(away.Order(), away);
        var button = The<UIAllianceMainView>().btnCommunity!;
        Assert.Equal(Colours.White, button.Node.Get<Sprite>()!.Color);
        Game.Hand.Click(button.Node);
        // Pressed twice with no frame between; one request may go out, and the button is switched
        // off afterwards.
        Game.Hand.Click(button.Node);
        UntilShown(Game);
        Assert.Equal((1, false), (Game.Line.Count(MessageId.MSG_ALLIANCE_COMMUNITY_REQ), button.Enabled));
        GameUI.CloseMessageBox();
        Game.Step(60);

        Game.Hand.Click(The<UIAllianceNoticeView>().rankOrRosterTab!.tabs.Single(static tab => tab.filter == "rank").off!);
        UntilShown(Game);
        AllianceMgr.Instance.ReqAllianceData();
        UntilShown(Game);
        Assert.True(The<UIAllianceRankItem>().Node.ActiveInScene);      // news turn no page
    }

    [Fact]
    public void Whoever_is_turned_down_is_told_by_whom()
    {
        Game.Given(static player => player.AtLevel(LEVEL));
        Home();
        // Taken here because inside the turn below turn.Player is bert, and anna has to be reached
        // through turn.Other.
        var anna = Player.m_userId!;
        Game.Realm.Change(Game.Realm.Admit("bert").Account, turn =>
        {
            var house = Houses.Of(turn.Player.AtLevel(LEVEL).InHouse("Weir Folk"))!;
            // Applying and being turned down happen in one turn, so the client never sees the
            // application itself.
            Houses.Apply(turn.Other(anna), house);
            Houses.DropApplication(turn, house, anna);
        });
        // The refusal was made in the realm, so the client asks for news to hear of it.
        PlayerMessage.SendUpdateRealTimeReq();
        UntilDialog("MessageLarge");
        Assert.StartsWith("Weir Folk", Game.Text("labelContent"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_dialog_that_is_just_opening_keeps_nobody_in_a_house_that_has_put_him_out()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse());
        Home();
        EnterHouse(Game);
        Game.Click("btnManage");
        GameUI.MessageBox("The soup is on.");
        // Makes sure the dialog is still opening; once it stood idle, the case would prove nothing
        // about this moment.
        Assert.False(GameUI.IsIdle);
        AllianceMgr.Instance.BeKicked();
        Game.Until(static () => GameUI.CurrentScreen == "Manor");
    }

    [Fact]
    public void Whoever_has_left_at_another_device_finds_a_new_house_here()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse());
        Home();
        // A second game under the player's own account. It quits there, and the first game goes on
        // believing that he has a house.
        var other = Game.Meet("anna");
        other.Do(() =>
        {
            AllianceMessage.SendAllianceQuitReq();
            other.UntilAnswered();
        });
        EnterHouse(Game);
        UntilScreen("AllianceJoin");
        UntilShown(Game);
        Press<UIAllianceListItem>("Hedge Wardens", static line => line.btnJoin);
        UntilScreen("Alliance");
        Assert.Equal("Hedge Wardens", Player.allianceName);
    }

    [Fact]
    public void On_a_slow_machine_too_whoever_leaves_comes_to_the_other_houses()
    {
        Game.Given(player => player.AtLevel(LEVEL).InHouse());
        Home();
        EnterHouse(Game);
        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnLeave");
        UntilDialog("Prompt");
        Game.Step(10);
        // The answer is held for 30 frames after he confirms, so it arrives when the dialog has
        // had time to close.
        Game.Line.Hold(MessageId.MSG_ALLIANCE_QUIT_REQ);
        Game.Click("buttonConfirm");
        Game.Step(30);
        Game.Line.Release();
        // Sixty long frames of 0.2 s, 12 seconds in all. The screen is then read without further
        // waiting, so it must have changed by itself within them.
        for (var frame = 0; frame < 60; frame++) World.Step(0.2f);
        Assert.Equal("AllianceJoin", GameUI.CurrentScreen);
    }

    [Fact]
    public void He_founds_a_house_fills_it_hands_it_over_and_leaves()
    {
        // One gem short: founding costs 200, as 399 before and 199 afterwards show. The first try
        // therefore ends in the dialog for buying gems.
        Game.Given(player => player.AtLevel(LEVEL).With(GameThing.GameGemCurrency, 199));
        Game.Realm.Change(Game.Realm.Admit("bert").Account, static turn => turn.Player.AtLevel(LEVEL).InHouse("OldHouse"));
        Home();
        EnterHouse(Game);
        Game.Click("createOff");
        Game.Step(10);
        Found("Odd House");
        UntilDialog("ResourceRecharge");
        GameUI.CloseDialog("ResourceRecharge");
        Game.Step(60);
        Game.Given(player => player.With(GameThing.GameGemCurrency, 399));
        AssertRefused("Odd:House", "ERROR/ALLIANCE_NAME_INVAILD");
        // bert's house is called OldHouse, so a name is taken even when its capitals differ.
        AssertRefused("oldhouse", "ERROR/ALLIANCE_CREATE_NAME_IS_EXIST");
        // Neither refusal may cost gems.
        Assert.Equal(399, Player.gemCurrency);

        ChooseLooks();
        Found("OddHouse");
        UntilScreen("Alliance");
        UntilShown(Game);
        Assert.Equal("199", Game.Text("gemValue"));
        Assert.Equal(("OddHouse", UIUtility.GetCountryStr("KILN")), (The<UIAllianceMainView>().nameValue!.Text, The<UIAllianceMainView>().countryStr!.Text));
        // Asks the realm as well, since the client could show the crest and country it chose
        // without having sent them.
        Assert.Equal((CREST, "KILN"), InRealm("OddHouse", static (turn, house) => (house.Logo, house.Country)));
        Assert.Equal(AllianceMgr.GetLogoStr(CREST)!.icon, Banner);
        // Closes the house and changes its crest in one message: the banner must follow, and
        // inviting must be refused. It is opened again below, or nobody could join during the 25
        // minutes.
        AllianceMessage.SendAllianceChangeSettingReq(AllianceType.AT_CLOSE, OTHER_CREST, "KILN", 0, "", null);
        Game.UntilAnswered();
        Assert.Equal(AllianceMgr.GetLogoStr(OTHER_CREST)!.icon, Banner);
        Press(The<GameScreenAlliance>().btnJoinAlliance, Game);
        UntilDialog("MessageTop");
        Assert.True(Shows(UIUtility.GetLocal("INVITE/ALLIANCE_TYPE_CLOSE_CONTENT")));
        Game.Hand.Back();
        Game.Step(60);
        AllianceMessage.SendAllianceChangeSettingReq(AllianceType.AT_OPEN, OTHER_CREST, "KILN", 0, "", null);
        Game.UntilAnswered();

        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnDisband");
        Assert.True(Sees("disbandNoticeRoot"));
        Game.Pass(TimeSpan.FromMinutes(25));
        Game.Until(static () => The<UIAllianceMainView>().memberValue!.Text == "4/30");      // he has asked nothing
        // The notice goes away once others have joined, without a press or a request from him.
        Assert.False(Sees("disbandNoticeRoot"));
        Game.AssertSameAfterLogin();

        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnMembers");
        Game.Step(30);
        // Names are copied out before anybody is treated, because the rows change with each step.
        // Four members less the owner leave three, one each for promoting, sending away and
        // handing over.
        var guests = The<UIAllianceManageMemberPanel>().Node.GetAllDown<UIAllianceManageMemberItem>().Where(static row => !row.memberInfo!.isOwner)
            .Select(static row => row.memberInfo!.name).ToList();
        Treat(guests[0], static menu => menu.btnPromote);
        Assert.True(Shows("Officer"));
        Treat(guests[1], static menu => menu.btnKick);
        Assert.Equal("3/30", The<UIAllianceManageMemberPanel>().memberCount!.Text);
        var places = The<UIAllianceManageMemberPanel>().Node.GetAllDown<UIAllianceManageMemberItem>().ConvertAll(static row => row.Node.LocalPosition.Y);
        // Three rows are left after one was removed; equal distances between them mean that no gap
        // stayed open.
        Assert.Equal(places[0] - places[1], places[1] - places[2]);     // his place is closed
        // Comes last of the three, since he acts as leader in the two before. Afterwards he can
        // leave and the house lives on.
        Treat(guests[2], static menu => menu.btnPassLeader);
        Confirm();
        Press(The<UIAllianceManageMemberPanel>().btnClose, Game);

        Press(The<UIAllianceMainView>().btnManage, Game);
        Game.Click("btnRecord");
        UntilDialog("AllianceRecords");
        UntilShown(Game);
        Assert.True(Shows($"anna has handed the keys to {guests[2]}."));
        Assert.True(Shows($"anna has sent {guests[1]} away."));
        Assert.True(Shows($"anna has made {guests[0]} an officer."));
        GameUI.CloseDialog("AllianceRecords");
        Game.Step(60);
        Game.Click("btnLeave");
        Confirm();
        UntilScreen("AllianceJoin");
        UntilShown(Game);
        Assert.Equal((0, "", AllianceArtCfg.Instance!.NeutralIcon), (Player.allianceId, Player.allianceName, Banner));
        // The house he left is still among those offered.
        Assert.True(Shows("OddHouse"));
        Game.AssertSameAfterLogin();
    }

    void Treat(string member, Func<UIAllianceMemberMenu, Button?> how)
    {
        Press<UIAllianceManageMemberItem>(member, static row => row.btnTarget);
        // The button is picked by a function because the menu is looked up after the first press
        // has opened it.
        Press(how(The<UIAllianceMemberMenu>()), Game);
    }

    void Confirm()
    {
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        UntilShown(Game);
    }

    void ChooseLooks()
    {
        Press(The<UIAllianceCreateView>().btnChangeIcon, Game);
        // Chooses the crest, then turns to the flags and closes without choosing there. The crest
        // must survive that, which the check in the realm after founding confirms.
        Game.Hand.Click(GameUI.Objects!.Node.GetAllDown<UIAllianceLogoSelectHelper>().First(static logo => logo.iconIndex == CREST).btnTarget!.Node);
        Game.Hand.Click(The<UIAllianceLogoSelectPopPanel>().tabManager!.tabs.Single(static tab => tab.filter == "flags").off!);      // only a look
        Game.Step(10);
        Press(The<UIAllianceLogoSelectPopPanel>().btnClose, Game);
        Press(The<UIAllianceCreateView>().btnChangeCountry, Game);
        Game.Hand.Click(GameUI.Objects!.Node.GetAllDown<UIAllianceCountrySelectHelper>().First(static row => row.country == "KILN").btnTarget!.Node);
        Press(The<UIAllianceCountrySelectPopPanel>().btnClose, Game);
    }

    void AssertRefused(string name, string why)
    {
        Found(name);
        // Checked right after the answer, before the box is closed and 60 frames pass; the name is
        // given so that a failure tells which try it was.
        Assert.True(Shows(UIUtility.GetLocal(why)), name);
        Assert.Equal(0, Player.allianceId);
        if (GameUI.IsAnyDialogOpened) GameUI.CloseMessageBox();
        Game.Step(60);
    }

    void Join(string house)
    {
        // Searches by the first five letters, so Birch for Birch Court, and then picks the row by
        // its full name. A shorter name than that would throw.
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
        // Fills the whole form anew and presses, but does not judge the outcome: that may be a
        // house, a refusal or the dialog for gems, and the caller waits for the one it expects.
        var form = The<UIAllianceCreateView>();
        Fill(Game, form.inputNameValue, name);
        Fill(Game, form.inputMessage, "Come in!");
        Press(form.btnCreate, Game);
    }
}
