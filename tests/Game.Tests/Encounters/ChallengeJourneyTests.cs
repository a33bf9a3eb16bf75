/*
 * Plays the side battles that share ScreenDailyChallenge (the visitor's daily challenge, the stair
 * and the strays), together with the week's dialog and the fair. A test prepares the player with
 * Game.Given, goes Home, moves the clock with Game.Pass where a calendar day matters, and then
 * works the screens by clicks or manager calls. Offer, Gold and Promised read the client, while
 * Game.Realm.Change alters the realm behind its back; a Game.Restart follows such a change before
 * the client is asked about it. After a new screen or dialog the usual order is to wait for it by
 * name, call Settle, and only then press or read.
 */
using System.Numerics;
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class ChallengeJourneyTests : SideBattleTest
{
    /// <summary>
    /// Looked up anew at each use, so a test can go on using it after a restart or after the screen
    /// has been opened again.
    /// </summary>
    GameScreenBattleDailyChallengeSetup Offer => The<GameScreenBattleDailyChallengeSetup>();

    static int Gold => Player.GetResource(ResourceType.ResGoldCurrency);

    /// <summary>By today's visitor.</summary>
    static List<UIGameThingInfo> Promised => new DailyChallengeProvider(Player.dailyChallengeMgr!.DailyChallenge, null, 0).GetGuarteedRewards();

    /// <summary>
    /// Takes the first gold entry of the promise. A challenge that promises no gold makes Find
    /// return null, and the test then ends in an exception instead of a failed assertion.
    /// </summary>
    static int PromisedGold => Promised.Find(static reward => reward.thing == GameThing.GameGoldCurrency)!.count;

    [Fact]
    public void The_visitor_walks_in_the_town_and_pays_what_his_set_up_showed()
    {
        Game.Given(player => Company(player, 14, BattleTeamType.BattleTeam_DailyChallenge).AtStop("C2_E1"));
        Home();
        Game.Until(() => DailyChallengeMgr.IsHeroShow, 600);
        Game.Step(60);
        // The hand clicks in screen coordinates, so a point one unit above the visitor's origin is
        // projected through the main camera. It is computed once, after the sixty steps, and the
        // click must follow before he or the camera has moved on.
        var visitor = Camera.Main!.ToScreen(Scene.Find("EntityOf_DailyChallenge")!.Position + Vector3.UnitY);
        Game.Hand.Click(new Vector2(visitor.X, visitor.Y));
        UntilScreen("ScreenDailyChallenge");
        Settle();
        // Read before the battle, because Promised is worked out from the player's current
        // challenge on each call and the win changes that challenge's state.
        var (gold, promised) = (PromisedGold, Promised);
        Assert.False(Offer.labelCost!.IsLive);
        Press(Offer.btnEnterBattle);
        ToDeploy();
        var (before, food) = (Gold, Food);
        Game.StartBattle();
        Game.UntilAnswered();
        var verdict = Game.FinishBattle();
        Assert.Equal(CombatResult.CombatResult_Victory, verdict.result);
        // Gold must rise by exactly the promised sum and food must stay the same, which fits the
        // cost label that wasn't live on the offer.
        Assert.Equal((before + gold, food), (Gold, Food));
        // Looks for each promised reward by kind and exact count. The verdict may hold further
        // rewards without failing here.
        Assert.All(promised, sure => Assert.Contains(verdict.rewards, reward => reward.thing == sure.thing && reward.count == sure.count));
        Assert.Equal(DailyChallengeMgr.DailyChallengeState.Done, Player.dailyChallengeMgr!.CurrentState);

        Game.LeaveReport("Manor");
        Game.Pass(TimeSpan.FromDays(1));
        // A day later the finished challenge must have given way to a new one, with its visitor
        // back in the town.
        Game.Until(() => Player.dailyChallengeMgr.CurrentState == DailyChallengeMgr.DailyChallengeState.Progressing && DailyChallengeMgr.IsHeroShow);
    }

    [Fact]
    public void After_a_call_for_help_both_buttons_rest_and_a_townsman_comes()
    {
        Game.Given(player => player.AtStop("C2_E1").AtLevel(10));
        Home();
        Game.Pass(TimeSpan.FromHours(3));
        DailyChallengeMgr.OpenMyDailyChallenge();
        UntilScreen("ScreenDailyChallenge");
        Settle();
        // Noted while the offer is still open, for comparison with what is claimed at the very
        // end.
        var gold = PromisedGold;
        Press(Offer.btnEnterBattle);
        UntilScreen("BattlePveEditTeam");
        // Backing out of the team screen fights nothing, so the challenge is still there to ask
        // help for.
        Game.Hand.Back();
        UntilScreen("ScreenDailyChallenge");
        Settle();
        Assert.Contains($" {QUtility.SecondsToMidnight / QUtility.ONE_HOUR_SECOND} h", Offer.activeTime!.Text);
        Press(Offer.btnRequestHelp);
        UntilDialog("DailyChallengeHelp");
        Settle();
        Game.Click("btnSend");
        Game.UntilAnswered();
        Settle();
        Assert.Equal(1, Game.Line.Count(MSG_DAILY_CHALLENGE_HELP_REQ));
        // During the rest this press must bring up a message instead of the team screen. Once it
        // is dismissed the offer is still the current screen.
        Press(Offer.btnEnterBattle);
        UntilDialog("MessageTop");
        Game.Hand.Back();
        Settle();
        Assert.Equal("ScreenDailyChallenge", GameUI.CurrentScreen);

        // Brackets the length of the rest: at 100 seconds both buttons are still gray, and 20
        // seconds and 90 frames later both have their usual sprites back. A rest of 90 or of 200
        // seconds would fail one of the two checks.
        Game.Pass(TimeSpan.FromSeconds(100));
        Settle();
        Assert.Equal(("btn_common_gray", "btn_common_gray"), (Offer.btnRequestHelp!.NormalSprite, Offer.btnEnterBattle!.NormalSprite));
        Game.Pass(TimeSpan.FromSeconds(20));
        Game.Step(90);
        Assert.Equal(("btn_common", "btn_common_green"), (Offer.btnRequestHelp.NormalSprite, Offer.btnEnterBattle.NormalSprite));

        Game.Hand.Back();
        UntilScreen("Manor");
        // The client asks the realm again, and the challenge comes back as Done although this
        // player has fought no battle.
        DailyChallengeMgr.UpdateMyDailyChallenge();
        Game.UntilAnswered();
        Assert.Equal(DailyChallengeMgr.DailyChallengeState.Done, Player.dailyChallengeMgr!.CurrentState);
        Assert.Equal(gold, ClaimGoldFrom(""));
    }

    [Fact]
    public void A_call_that_is_answered_too_late_says_so_and_ends_the_wait()
    {
        Game.Given(player => player.AtStop("C2_E1").AtLevel(10));
        Home();
        DailyChallengeMgr.OpenDailyChallenge("900001", "Grove", 5, MessageSource.World);
        Game.UntilAnswered();
        Settle();
        // Two things are checked once the answer is in: the waiting dialog has gone, and no
        // challenge screen has opened over the town.
        Assert.False(GameUI.IsDialogOpened("Connecting"));
        Assert.Equal("Manor", GameUI.CurrentScreen);
    }

    [Fact]
    public void A_floor_of_the_stair_costs_food_and_the_next_one_follows()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_SpecialChallenge).AtStop("C2_E8"));
        Home();
        SpecialChallengeMgr.OpenSpecialChallenge();
        UntilScreen("ScreenDailyChallenge");
        Settle();
        Press(Offer.btnSpecialChanllengeBattle);
        UntilScreen("BattlePveEditTeam");
        Settle();
        // The line is cut before the clock jumps, so the client can't fetch the next stair while
        // three days go by. That keeps it in the gap between two stairs long enough to try opening
        // one.
        Game.Line.IsDown = true;
        Game.Pass(TimeSpan.FromDays(3));
        Game.Click("btnBack");                          // it has closed, and the next one isn't there yet
        UntilScreen("Manor");
        SpecialChallengeMgr.OpenSpecialChallenge();
        // A check that nothing opens needs some frames to pass first, or it would hold simply
        // because no screen had had time to change.
        Game.Step(5);
        Assert.Equal("Manor", GameUI.CurrentScreen);
        Game.Line.IsDown = false;
        // Waits for the new stair to arrive and for dialogs to close, so that the next opening
        // isn't tried over a dialog or in the middle of a transition.
        Game.Until(static () => !SpecialChallengeMgr.IsEnd && GameUI.IsIdle && !GameUI.IsAnyDialogOpened);
        SpecialChallengeMgr.OpenSpecialChallenge();
        UntilScreen("ScreenDailyChallenge");
        Settle();
        Assert.Equal("10", Offer.labelCostSpecialChallenge!.Text);
        Assert.EndsWith("floor 1", Offer.labelCampainName!.Text);
        Press(Offer.btnSpecialChanllengeBattle);
        UntilScreen("BattlePveEditTeam");
        Settle();
        Game.Click("btnFight");
        GameUI.MessageBox("Somebody has a word for you.");      // it is still opening when the realm answers
        Game.Until(static () => GameUI.CurrentScreen == "Loading");
        GameUI.CloseMessageBox();
        Game.Until(static () => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        // Read in the deploy, after the fight button has been pressed. The 10 food shown on the
        // offer must therefore be taken when the battle starts, not on the way there.
        var food = Food;
        Game.StartBattle();
        Game.UntilAnswered();
        Assert.Equal(food - 10, Food);
        Assert.Equal(CombatResult.CombatResult_Victory, Game.FinishBattle().result);
        Game.LeaveReport("Manor");
        SpecialChallengeMgr.OpenSpecialChallenge();
        UntilScreen("ScreenDailyChallenge");
        Settle();
        Assert.EndsWith("floor 2", Offer.labelCampainName.Text);
        Press(Offer.rankingEntrance);
        UntilDialog("RankingSc");
        Game.UntilAnswered();
        Settle();
        Assert.Contains(The<GameDialogScRanking>().Node.GetAllDown<UIPowerRankingListItem>(), static row => row.Node.GetAllDown<Label>().Exists(static label => label.Text == "anna"));

        // Wins floors directly on the realm's stair until it demands a sweep, which spares the
        // test a battle for each. The loop relies on Win bringing the climb closer to MustSweep.
        Game.Realm.Change(Player.m_userId, turn =>
        {
            var climb = Stair.Of(turn.Player)!;
            while (!climb.MustSweep) Stair.Win(climb);
        });
        Game.Restart();
        UntilScreen("Manor");
        SpecialChallengeMgr.OpenSpecialChallenge();
        // With a sweep due, opening the stair leads to this dialog first. The offer appears after
        // both the choice and its confirmation have been clicked.
        UntilDialog("SpecialChallengeRefresh");
        Settle();
        Game.Click("challengeAgain");
        Settle();
        Game.Click("buttonConfirm");
        Game.UntilAnswered();
        UntilScreen("ScreenDailyChallenge");
        Settle();
        // The offer stood at floor 2 before the realm's wins. After the sweep it has to go on from
        // floor 6 and not begin again at floor 1.
        Assert.EndsWith("floor 6", Offer.labelCampainName.Text);
    }

    [Fact]
    public void A_stray_is_forgotten_with_the_town_whose_road_it_has_strayed_to()
    {
        Game.Given(player => player.AtLevel(20).AtStop("C2_E8"));
        Home();
        // Moves forward to day 8 of the fortnight. On day 3 this passes (8 - 3 + 14) % 14 = 5
        // days, on day 10 it passes 12, and on day 8 none. The added 14 keeps the remainder from
        // going negative, since the clock is meant to go forward.
        Game.Pass(TimeSpan.FromDays((8 - Read(player => Calendar.DayInFortnight(player.Today)) + 14) % 14));
        Game.Realm.Change(Player.m_userId, static turn => Strays.Seek(turn.Player, 2));
        Game.Restart();
        Assert.True(MiniBossMgr.Instance.IsTriggered(2));
        // A blank search is kept on the realm, and after the restart the client must no longer
        // report the stray it has just shown for the same number.
        Game.Realm.Change(Player.m_userId, static turn => turn.Player.Keep(new Strays.Search()));
        Game.Restart();
        Assert.False(MiniBossMgr.Instance.IsTriggered(2));
    }

    [Fact]
    public void A_stray_is_beaten_and_its_points_open_goods()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_MiniBoss).AtStop("C2_E8"));
        Home();
        Game.Pass(TimeSpan.FromDays((8 - Read(player => Calendar.DayInFortnight(player.Today)) + 14) % 14));
        Game.Realm.Change(Player.m_userId, turn => Strays.Seek(turn.Player, 2));
        Game.Restart();
        UntilScreen("Manor");
        var strays = MiniBossMgr.Instance;
        Assert.True(strays.IsTriggered(2));
        strays.OpenMiniBossSetup();
        UntilScreen("ScreenDailyChallenge");
        Settle();
        Assert.Equal("6", Offer.labelCostMiniBoss!.Text);
        Game.Click("MiniBoss_HellOff");
        Settle();
        Assert.Equal("12", Offer.labelCostMiniBoss.Text);
        // Goes back to the normal tab before fighting, because the hell tab was opened just to
        // read its price of 12 and the points below are those of a normal win.
        Game.Click("MiniBoss_NormalOff");
        Settle();
        Press(Offer.btnMiniBossBattle);
        ToDeploy();
        Game.StartBattle();
        // Waits until the boss display is live in the running battle, which FinishBattle would
        // otherwise carry to its end unseen.
        Game.Until(() => The<UICombatBoss>() is { IsLive: true });
        Assert.Equal(CombatResult.CombatResult_Victory, Game.FinishBattle().result);
        Assert.Equal((10, true), ((int)strays.totalContribution, strays.MiniBossStates[0]));
        UntilScreen("CombatReport");
        Assert.DoesNotContain(The<UICombatReportVictory>().tagOlderStarsRoots, static star => star.ActiveInScene);
        Game.LeaveReport("ScreenDailyChallenge");
        Assert.True(Offer.clearObj!.ActiveInScene);
        // LockedGoods restarts the game and ends in the store, so whatever concerns the report or
        // the offer has to be checked before this call.
        Assert.Equal(2, LockedGoods());

        // Those who have won rest, so others lead in the next difficulty.
        foreach (var (tab, points, locked) in new[] { ("MiniBoss_EliteOff", 35, 1), ("MiniBoss_HellOff", 95, 0) })
        {
            Game.Given(player => Lead(player, BattleTeamType.BattleTeam_MiniBoss, level: 40, without: Strays.Of(player).UsedUnits));
            Game.Restart();
            UntilScreen("Manor");
            ToMap();
            MiniBossMgr.Instance.OpenMiniBossSetup();
            UntilScreen("ScreenDailyChallenge");
            Settle();
            Game.Click(tab);
            Settle();
            Press(Offer.btnMiniBossBattle);
            ToDeploy();
            Game.StartBattle();
            Assert.Equal(CombatResult.CombatResult_Victory, Game.FinishBattle().result);
            // The points add up over the difficulties: 10 from the normal win, 25 more for elite
            // make 35, and 60 more for hell make 95. A new difficulty in the list needs the
            // running total, not its own share.
            Assert.Equal(points, MiniBossMgr.Instance.totalContribution);
            // The last round leaves its report by hand, to see that it leads to the region screen
            // and from there home. The elite round is left standing at its report, and the restart
            // in LockedGoods takes it away.
            if (locked == 0)
            {
                Game.LeaveReport("RegionSelect");
                Game.Hand.Back();
                UntilScreen("Manor");
            }
            Assert.Equal(locked, LockedGoods());
        }

        // Restarts first, so the store is built from what the realm has kept and not from what the
        // client remembers of the battle. It then counts goods that are visible and still show
        // their lock.
        int LockedGoods()
        {
            Game.Restart();
            UntilScreen("Manor");
            GameUI.OpenDialog("MiniEvent");
            Settle();
            Game.Click("btnEventShop");
            UntilScreen("SingleStore");
            Settle();
            return The<GameScreenStore>().Node.GetAllDown<UIStoreItem>().Count(static goods => goods is { Node.ActiveInScene: true, lockTrans.Active: true });
        }
    }

    [Theory]
    [InlineData("CombatReport")]
    [InlineData("ScreenDailyChallenge")]
    public void Whose_stray_leaves_while_he_looks_at_this_comes_home(string screen)
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_MiniBoss).AtStop("C2_E8"));
        Home();
        UntilStrayWeek();
        Game.Realm.Change(Player.m_userId, static turn => Strays.Seek(turn.Player, 2));
        Game.Restart();
        UntilScreen("Manor");
        ToMap();
        MiniBossMgr.Instance.OpenMiniBossSetup();
        UntilScreen("ScreenDailyChallenge");
        Settle();
        Press(Offer.btnMiniBossBattle);
        ToDeploy();
        Game.StartBattle();
        Game.FinishBattle();
        Game.LeaveReport(screen);
        // Seventy minutes go by while the given screen stays open, and the stray leaves during
        // that time.
        Game.Pass(TimeSpan.FromMinutes(70));
        Game.Step(120);
        // Goes back as often as needed, since the two starting screens may lie at different
        // depths. The limit of eight taps makes a stuck screen fail at the assertion below instead
        // of looping forever.
        for (var taps = 0; taps < 8 && GameUI.CurrentScreen != "Manor"; taps++)
        {
            Game.Hand.Back();
            Game.Step(120);
        }
        Assert.Equal("Manor", GameUI.CurrentScreen);
    }

    [Fact]
    public void The_weeks_dialog_leads_to_the_stair_and_changes_with_its_phases()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_SpecialChallenge).AtStop("C2_E8").InHouse("Weir Folk"));
        Home();
        // Moves forward to day 7 of the fortnight, where the first phase is looked at; from day 10
        // that is (7 - 10 + 14) % 14 = 11 days.
        Game.Pass(TimeSpan.FromDays((7 - Read(player => Calendar.DayInFortnight(player.Today)) + 14) % 14));
        foreach (var (hero, store) in new[] { ("Ansel", "MiniBossStore1"), ("Vesper", "MiniBossStore2"), ("Ivo", "MiniBossStore3"), ("Liss", "MiniBossStore4") })
        {
            Game.UntilAnswered();
            UntilScreen("Manor");
            Assert.True(BuildingBehavior.Instance.IsBuildingWorking(BuildingType.BUILDING_EVENTAREA));
            BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_EVENTAREA, select: true, "tap_building");
            UntilDialog("MiniEvent");
            Settle();
            Assert.Equal(hero, Game.Text("heroNamePreamble"));
            Assert.Equal(store, MgrResMiniEvent.GetMiniHeroInfoByPhase(MiniBossMgr.Instance.currentPhase)!.storeName);
            Game.Hand.Back();
            Settle();
            PlayerMessage.SendMiniEventAllianceMemberPointReq();
            UntilDialog("MiniEventRank");
            var points = World.Root.GetAllDown<UIAllianceMemberMiniEventInfoRecord>().ConvertAll(static member => int.Parse(member.point!.Text));
            // The first row must hold the highest score. At least two different scores are
            // demanded as well, because a list of equal numbers would pass in whatever order it
            // stood.
            Assert.Equal((true, points.Max()), (points.Distinct().Count() > 1, points[0]));
            Game.Hand.Back();
            Settle();
            // Two days after each of the first three phases and one after the last: the dialog is
            // seen on days 7, 9, 11 and 13, and a day later the event must be over. Changing a
            // step here moves the checks after the loop too.
            Game.Pass(TimeSpan.FromDays(hero == "Liss" ? 1 : 2));
        }
        Game.UntilAnswered();
        Assert.False(MiniBossMgr.Instance.MiniEventActived);
        UntilScreen("Manor");
        // The same dialog now serves the time between events, and its button leads to the stair on
        // the shared challenge screen.
        GameUI.OpenDialog("MiniEvent");
        Settle();
        Game.Click("btnSpecialChallenge");
        UntilScreen("ScreenDailyChallenge");
        Assert.StartsWith(UIUtility.GetLocal("SPECIALCHALLENGE/TITLE"), Game.Text("title"));
    }

    [Fact]
    public void The_fairs_notice_leads_to_its_guests()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_Event).AtStop("C2_E8"));
        Home();
        // Moves forward to day 6 of the fortnight; from day 10 that is (6 - 10 + 14) % 14 = 10
        // days.
        Game.Pass(TimeSpan.FromDays((6 - Read(player => Calendar.DayInFortnight(player.Today)) + 14) % 14));
        SpecialEventMgr.Instance.CheckEvent();
        Game.UntilAnswered();
        GameUI.OpenDialog("DialogSpecialEvent");
        Settle();
        Press(The<GameDialogSpecialEvent>().bossButtons[1]);
        UntilScreen("BattlePveSetup");
        Settle();
        Assert.Equal("9", SetUp.labelOtherFoodCost!.Text);
        Game.Line.Forget();
        Press(SetUp.btnEnterBattle);
        UntilScreen("BattlePveEditTeam");
        Settle();
        Game.Click("btnFight");
        Game.UntilAnswered();
        Settle();
        // The set-up lets the player through to the fight button for the second guest, and the
        // refusal comes only then: a message about the locked tier, and no deploy.
        Assert.False(CombatMgr.Instance.IsInDeploy);
        Assert.Contains(GameUI.Common!.panelMessage!.Node.GetAllDown<Label>(), label => label.Text.Contains(UIUtility.GetLocal("ERROR/EVENTBOSS_TIER_LOCKED")));
        Game.Hand.Back();
        UntilScreen("BattlePveSetup");
        Settle();
        // A refused try must not raise the price, so the set-up still shows the 9 it showed
        // before.
        Assert.Equal("9", SetUp.labelOtherFoodCost!.Text);
        Press(SetUp.btnBack);
        UntilScreen("Manor");
        GameUI.OpenDialog("DialogSpecialEvent");
        Settle();
        Press(The<GameDialogSpecialEvent>().bossButtons[0]);
        UntilScreen("BattlePveSetup");
        Settle();
        Press(SetUp.btnEnterBattle);
        ToDeploy();
        Game.StartBattle();
        var verdict = Game.FinishBattle();
        Assert.Equal(CombatResult.CombatResult_Victory, verdict.result);
        Assert.NotEmpty(verdict.rewards);
        Game.LeaveReport("Manor");
    }

    /// <summary>
    /// Looks at the realm's own player through Change, since the client's Player is a different
    /// object. The result is carried out in a captured local, so this depends on Change running its
    /// callback before it returns. The look should leave the player unaltered.
    /// </summary>
    T Read<T>(Func<Realm.Player, T> look)
    {
        var seen = default(T)!;
        Game.Realm.Change(Player.m_userId, turn => seen = look(turn.Player));
        return seen;
    }
}
