/*
 * Plays the grounds of the arena map as one player against opponents that the realm provides. A
 * test first shapes the player's data, enters with Home, usually goes on with ToMap and ToPlace,
 * and then works the dialog of the ground through its buttons. Game.Line refuses or holds chosen
 * messages, which brings about refusals, double clicks and late answers at a known moment. Purse,
 * tickets, rating and points are compared before and after, and several tests end by comparing the
 * state with that after a new login. Agree confirms an open prompt for them.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class PlaceTests : ArenaTest
{
    [Fact]
    public void A_won_attack_takes_the_ground_which_can_then_be_defended()
    {
        GivenNewcomer();
        Home();
        ToMap();
        ToPlace();
        Assert.Equal(PvpMgr.GetOpponentInfos().Find(other => other.pvpChapter == CHAPTER)!.name, The<UIPVPTeamView>().playerName!.Text);
        var rating = Ground.rating;
        var tickets = Tickets;
        // Remembered before the fight, because a won ground has to show its owner's marker at the
        // very spot where the opponent's stood.
        var place = PlaceOf("PvpOpp");

        Game.Click("attackBtn");
        var verdict = FightOn();

        Assert.Equal(CombatResult.CombatResult_Victory, verdict.result);
        Assert.Equal(tickets - 1, Tickets);
        Assert.Equal(rating + verdict.pvpSelfMini!.ratingOffset, Ground.rating);
        // The ground had 0 points before, the victory adds 5, and 5 is what remains.
        Assert.Equal((5, 0, 5), (Ground.defensePoint, verdict.orgDefensePoint, verdict.offsetDefensePoint));
        var own = The<GameScreenCombatReportPVP>().victoryRoot!.owner!;
        // The report's labels are read only after 150 steps, and Written takes out the commas, so
        // that "1,510" equals 1510.
        Game.Step(150);
        Assert.Equal(($"{Ground.rating}", "5"), (Written(own.ratingValue!), Written(own.defensePoint!)));
        Press(The<GameScreenCombatReportPVP>().btnContinue);
        UntilMap();
        Assert.True(System.Numerics.Vector3.Distance(place, PlaceOf("PvpOwner")) < 0.01f);

        ToPlace(isOwn: true);
        Game.Click("defenseBtn");
        UntilDeploy();
        var attackers = Player.Teams.GetTeam(BattleTeamType.BattleTeam_Pvp, null)!.GetUnits(UnitClass.HERO)!.Select(static member => member.HeroId);
        // Without a saved defence the field starts with the heroes of the attack team. Except
        // leaves those who are missing, so the check allows others to stand there as well.
        Assert.Empty(attackers.Except(CombatObjMgr.Instance.GetAllArmies().Select(static army => army.MyHero.info.id)));
        // The first attempt to save is refused. The map may come back before the answer does, so
        // hasDefense is read only after UntilAnswered.
        Game.Line.Refuse(MSG_SAVE_DEFENDER_TEAM_REQ, ErrorCode.SYSTEM);
        Game.Click("buttonStart");
        UntilMap();
        Game.UntilAnswered();
        Assert.False(Ground.hasDefense);

        // The same steps once more, now without a refusal, so that the defence is kept and brings
        // the one buff whose level is used below.
        ToPlace(isOwn: true);
        Game.Click("defenseBtn");
        UntilDeploy();
        Game.Click("buttonStart");
        UntilMap();
        Assert.True(Ground.hasDefense);
        var gift = Assert.Single(Player.GetRealmBuffs());
        Game.AssertSameAfterLogin();

        ToPlace();
        Game.Click("attackBtn");
        ToDeploy();
        Game.StartBattle();
        Game.Step(30);
        var fighter = CombatObjMgr.Instance.GetAllArmies().First(static army => army.Team == Team.TEAM_FRIEND);
        // The buff gives 2 percent of attack damage per level: at level 3 the ratio to the base
        // has to be 1.06. Three decimals are compared, since the ratio is a float.
        Assert.Equal(1 + 0.02f * gift.level, fighter.Stats.BasicAttackDamage / fighter.Stats.BasicAttackDamageBase, precision: 3);

        static string Written(UIReportLabelControl number) => number.Node.Get<Label>()!.Text.Replace(",", "");

        static System.Numerics.Vector3 PlaceOf(string holder) => GameUI.Objects!.Node.Find($"Entrance_C{CHAPTER}_{holder}")!.Position;
    }

    [Theory]
    [InlineData(20)]
    [InlineData(40)]
    public void An_opponent_is_about_as_strong_as_the_player_and_the_same_wherever_he_is_met(int level)
    {
        Game.Given(player =>
        {
            player.AtStop("C3_E4").AtLevel(level);
            // The old units go first, because the best team is picked from player.Company and has
            // to consist of the eight new ones. Emptying pvpChapters at the end removes opponents
            // that were listed for the earlier company.
            player.Data.unitLists.Clear();
            foreach (var unit in RobotCompany.Of(8, level)) player.ListOf(Growth.ClassOf(unit.id)).units.Add(unit);
            var team = StartKit.TeamOf(Growth.BestTeam(player.Company, level));
            team.type = BattleTeamType.BattleTeam_Pvp;
            player.Data.battleTeam.Clear();
            player.Data.battleTeam.Add(team);
            player.Data.pvpChapters.Clear();
        });
        Home();
        ToMap();
        ToPlace();
        var opponent = PvpMgr.GetOpponentInfos().Find(other => other.pvpChapter == CHAPTER)!;
        var name = The<UIPVPTeamView>().playerName!.Text;
        var power = Number(The<UIPVPTeamView>().power);
        // Sorted pairs of id and level, so that the later comparison with the fighters does not
        // depend on the order in which either side lists them.
        var shown = The<UIPVPTeamView>().Node.GetAllDown<UIBattlePlayerHeroItem>().Select(static item => (item.heroID, item.heroInfo!.level)).Order().ToList();
        foreach (var item in The<UIPVPTeamView>().Node.GetAllDown<UIBattlePlayerHeroItem>())
        {
            // The panel with level and power appears while the press is held, so it is read
            // between Down and Up. The 20 steps after Up let it go before the next hero is
            // pressed.
            Input.Push(new(InputKind.Down) { Place = Ui.Testing.UiHost.CentreOf(item.Node) });
            Game.Step(40);
            var tip = The<UIPopOpponentHeroPanel>();
            Assert.Equal((item.heroInfo!.level.ToString(), UIUtility.NumFormat(item.heroInfo.power)), (tip.labelLevel!.Text, tip.labelPower!.Text));
            Input.Push(new(InputKind.Up) { Place = Ui.Testing.UiHost.CentreOf(item.Node) });
            Game.Step(20);
        }
        Game.Click("attackBtn");
        UntilScreen("BattlePveEditTeam");
        Settle();
        // The player's own power is known only on the screen where the team is edited, so the
        // opponent's was kept until here. Against an own power of 10000, anything from 8000 to
        // 11500 passes.
        Assert.InRange(power, 0.8 * Number(The<GameScreenBasicEditTeam>().labelPower), 1.15 * Number(The<GameScreenBasicEditTeam>().labelPower));
        FightOn();
        Press(The<GameScreenCombatReportPVP>().btnContinue);
        UntilMap();
        // These are the enemies that really fought, taken from the replay that was sent to the
        // realm, not from a view.
        var met = Game.Line.Last<MsgCombatEndReq>(MSG_COMBAT_END_REQ).replayData!.header!.enemyHeroes;
        Assert.Equal(shown, met.Select(static fighter => (fighter.memHero!.id, fighter.memHero.level)).Order());

        ToPlace();
        Game.Click("historyOff");
        Game.UntilAnswered();
        Settle();
        // Single() holds because this player has fought just the one battle.
        Press(The<UIPVPHistoryView>().Node.GetAllDown<UIPvpHistroyItem>().Single().btnSelf);
        UntilDialog("RemoteUserMenu");
        Game.Click("buttonInspect");
        UntilScreen("Hero");
        Assert.Equal((name, opponent.level.ToString()), (The<GameScreenHero>().peekPlayerName!.Text, The<GameScreenHero>().peekPlayerLv!.Text));
        // Checks one direction only: whoever was shown on the ground must be among the inspected
        // heroes, who may be more.
        Assert.Empty(shown.Except(PeekMgr.PeekContent!.Heroes.Select(static hero => (hero.id, hero.level))));

        // Large ones are written such as "23.4K".
        static double Number(Label? label)
        {
            // Takes the last word, so a caption before the number does no harm: "Power 23.4K"
            // gives "23.4K" and then 23400.
            var number = label!.Text.Split(' ')[^1];
            return number.EndsWith('K') ? 1000 * double.Parse(number[..^1]) : double.Parse(number);
        }
    }

    [Fact]
    public void A_defence_is_known_at_once_and_those_who_stand_there_are_left_out_on_the_next_ground()
    {
        GivenNewcomer();
        Game.Given(static player =>
        {
            foreach (var chapter in (int[])[1, 2]) Arenas.TakeGround(player, Arenas.Of(player, chapter));
        });
        Home();
        // One ground after the other: the defender team for ground 2 is made only when the answer
        // for ground 1 has come and its defence is known.
        foreach (var chapter in (int[])[1, 2])
        {
            Game.Do(() => HeroMessage.SendSaveDefenderTeamReq(new PVPNodeSnapShot(chapter, 0, false).CreateDefenderInfo(), false, chapter));
            Game.UntilAnswered();
            Assert.True(Game.Read(() => PvpMgr.Instance.HasDefense(chapter)), $"ground {chapter}");
        }
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_defence_is_tried_for_nothing_and_given_up_at_the_rating_that_was_shown()
    {
        GivenNewcomer();
        Game.Given(player =>
        {
            Guard(player);
            var arena = Arenas.Of(player, CHAPTER);
            // Both ratings are set, so that the fight, the prompt and the retreat below have round
            // numbers to be checked against.
            arena.rating = arena.lastRating = 1500;
        });
        Home();
        ToMap();
        ToPlace(isOwn: true);
        var tickets = Tickets;
        // The ids in their order. They have to be the same after turning back from the trial, and
        // again after the trial was fought and the deployment left.
        var guards = Ground.defendTeam!.units.ConvertAll(unit => unit.id);
        Game.Click("defenseBtn");
        UntilDeploy();
        Game.Click("buttonTest");
        ToDeploy();
        Game.Click("buttonBack");
        UntilDeploy();
        Assert.Equal(guards, CombatObjMgr.Instance.GetAllArmies().Select(army => army.MyHero.info.id));

        Game.Click("buttonTest");
        var verdict = FightOn();
        // A trial moves neither the rating nor the points, whatever its outcome, so the result
        // itself is not checked.
        Assert.Equal((0, 0), (verdict.pvpSelf!.ratingNty!.ratingOffset, verdict.offsetDefensePoint));
        Press(The<GameScreenCombatReportPVP>().btnContinue);
        UntilDeploy();
        // Leaving the deployment asks for a confirmation, which Agree gives. The map would not
        // come without it.
        Game.Hand.Back();
        Agree();
        UntilMap();
        Assert.Equal((tickets, 1500, 5), (Tickets, Ground.rating, Ground.defensePoint));
        Assert.Equal(guards, Ground.defendTeam!.units.ConvertAll(unit => unit.id));
        Assert.Single(Player.GetRealmBuffs());

        ToPlace(isOwn: true);
        SayNoFirst(() => Press(The<UIPVPTeamView>().retreatBtn));
        UntilDialog("Prompt");
        Assert.Contains(World.Root.GetAllDown<Label>(), static label => label.Text.Contains("from 1500 to 1490"));
        // The request is held so that the second press falls into the wait for the first. After
        // the release no further prompt may be open, and the rating has lost 10 once: 1490, not
        // 1480.
        Game.Line.Hold(MSG_PVP_NODE_RETREAT_REQ);
        Game.Click("buttonConfirm");
        Game.Step(15);
        Press(The<UIPVPTeamView>().retreatBtn);
        Game.Line.Release();
        Game.UntilAnswered();
        Settle();
        Assert.False(GameUI.IsDialogOpened("Prompt"));
        Assert.Equal((1490, true), (Ground.rating, Ground.retreat));
        // The buff belongs to the defended ground and goes with it. The title and the missing
        // owner's marker show that the ground can be besieged again.
        Assert.Empty(Player.GetRealmBuffs());
        Assert.Equal(UIUtility.GetLocal("PVP/PVP_SEIGE"), The<GameDialogPvpNode>().title!.Text);
        Assert.False(Sees($"Entrance_C{CHAPTER}_PvpOwner"));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_better_player_is_challenged_for_gems_and_whoever_turns_back_has_paid_nothing()
    {
        GivenNewcomer();
        Game.Given(player => player.With(GameThing.GameGemCurrency, 50));
        Home();
        ToMap();
        ToPlace();
        Game.Click("rankOff");
        Game.UntilAnswered();
        Settle();
        // The pattern passes over rows without a challenge button as well as those where it is
        // hidden.
        var row = The<UIPVPRankingsView>().Node.GetAllDown<UIPvpRankListItem>().First(row => row.btnChallenge is { Node.ActiveInScene: true });
        var name = row.nameValue!.Text;
        Press(row.btnChallenge);
        Game.UntilAnswered();
        Settle();
        var challenged = The<GameDialogPvpNode>().challengeView!;
        Assert.Equal((name, "20", "1"), (challenged.playerName!.Text, challenged.challengeValue!.Text, challenged.challenge2Value!.Text));
        var tickets = Tickets;
        Press(challenged.challengeBtn);
        ToDeploy();
        // Loading the deployment again while the challenge is pending must not charge for it
        // either. After turning back the purse still has 50 gems and the tickets are as before.
        The<GameScreenDeployNew>().ReloadDeploy();
        Game.Step(10);
        UntilDeploy();
        Game.Hand.Back();
        UntilMap();
        Assert.Equal((50, tickets), (Player.gemCurrency, Tickets));

        ToPlace();
        Game.Click("rankOff");
        Game.UntilAnswered();
        Settle();
        // The board was opened anew, so its row is looked up again, while the challenge view found
        // earlier is still the one in use.
        Press(The<UIPVPRankingsView>().Node.GetAllDown<UIPvpRankListItem>().First(row => row.btnChallenge is { Node.ActiveInScene: true }).btnChallenge);
        Game.UntilAnswered();
        Settle();
        Press(challenged.challengeBtn);
        FightOn();
        // Only the fight itself is paid for: 50 gems less 20, and one ticket.
        Assert.Equal((30, tickets - 1), (Player.gemCurrency, Tickets));
        Press(The<GameScreenCombatReportPVP>().btnContinue);
        UntilMap();
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void Another_opponent_is_paid_for_once_and_after_a_refusal_the_purse_is_as_before()
    {
        GivenNewcomer(marks: 100);
        Home();
        ToMap();
        ToPlace();
        // The price comes from the chapter's own data, so the sums below hold when it changes, as
        // long as 100 marks cover it.
        var price = CampaignMgr.GetChapterInfo(CHAPTER)!.refreshCost;
        var first = Name();

        Game.Line.Refuse(MSG_COMBAT_OPPONENT_LIST_REQ, ErrorCode.PVP_LEVEL_TOO_LOW);
        Game.Click("changeBtn");
        Game.UntilAnswered();
        Settle();
        // After the refusal both the opponent and the full 100 marks are back.
        Assert.Equal((first, "100"), (Name(), Game.Text("fireValue")));

        Game.Line.Hold(MSG_COMBAT_OPPONENT_LIST_REQ);
        // Counted after the refused request, so that one is already in the number and only the two
        // clicks can add to it.
        var asked = Game.Line.Count(MSG_COMBAT_OPPONENT_LIST_REQ);
        // The place is worked out once, so that the second click lands on the same spot whatever
        // the first has done to the button. The held answer keeps both clicks within one wait.
        var button = Ui.Testing.UiHost.CentreOf(The<UIPVPTeamView>().changeBtn!.Node);
        Game.Hand.Click(button);
        Game.Hand.Click(button);
        Game.Step(20);
        Game.Line.Release();
        Game.UntilAnswered();
        Settle();
        Assert.Equal(asked + 1, Game.Line.Count(MSG_COMBAT_OPPONENT_LIST_REQ));
        Assert.NotEqual(first, Name());
        Assert.Equal((100 - price).ToString(), Game.Text("fireValue"));
        Game.AssertSameAfterLogin();

        string Name() => The<UIPVPTeamView>().playerName!.Text;
    }

    /// <summary>The program takes a price before the realm has agreed.</summary>
    [Fact]
    public void What_the_realm_does_not_sell_is_given_back()
    {
        GivenNewcomer();
        Game.Given(static player => player.With(GameThing.GamePvpTicket, 0).With(GameThing.GameGemCurrency, 50));
        Home();
        ToMap();
        ToPlace();
        // Only the realm's side is changed here. The client still believes in its older, larger
        // amounts and therefore asks for things that the realm has to refuse.
        Game.Realm.Change(Player.m_userId, static turn => turn.Player.With(GameThing.GameFireCurrency, 10).With(GameThing.GameGemCurrency, 10));
        Game.Click("changeBtn");
        Game.UntilAnswered();
        Settle();
        // What comes back is the realm's 10, not the amount that the client had before it took the
        // price.
        Assert.Equal("10", Game.Text("fireValue"));

        Game.Click("changeBtn");        // no market sells marks
        UntilDialog("Message");
        Assert.Contains(UIUtility.GetLocal("GAMETHING/FIRE"), Game.Text("labelContent"));
        Game.Hand.Back();
        Game.Until(() => !GameUI.IsDialogOpened("Message"));
        Settle();

        Game.Click("attackBtn");
        Game.UntilAnswered();
        Settle();
        var refill = The<UIPVPRefillView>();
        Game.Hand.Back();
        Settle();
        // Going back closes only the offer of tickets. The dialog of the ground stays open beneath
        // it.
        Assert.Equal((false, "PVPNode"), (refill.Node.ActiveInScene, GameUI.GetCurDialogName()));
        Game.Click("attackBtn");
        Game.UntilAnswered();
        Settle();
        // Set in the client alone, while the realm still counts 10 gems. So the price of 20 seems
        // affordable, the purchase is sent and refused, and the purse has to end at the realm's 10
        // gems with no ticket.
        Player.gemCurrency = 50;
        Press(The<UIPVPRefillView>().confirmBtn);
        Game.UntilAnswered();
        Settle();
        Assert.Equal((10, 0), (Player.gemCurrency, Tickets));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void The_board_that_was_asked_for_last_is_shown_also_after_an_older_answer()
    {
        GivenNewcomer();
        Home();
        ToMap();
        ToPlace();
        Game.Click("rankOff");
        Game.UntilAnswered();
        Settle();
        // Both requests wait, first "element" and then "total". The release lets both answers in,
        // and the label has to belong to the tab chosen last.
        Game.Line.Hold(MSG_PVP_LEADER_BOARD_REQ);
        The<UIPVPRankingsView>().tabMgr!.SwitchToTab("element", sendMessage: true);
        The<UIPVPRankingsView>().tabMgr!.SwitchToTab("total", sendMessage: true);
        Game.Line.Release();
        Game.UntilAnswered();
        Settle();
        Assert.StartsWith(UIUtility.GetLocal("PVP/OWN_TOTAL_RANK"), The<UIPVPRankingsView>().ownRankLabel!.Text);
    }

    [Fact]
    public void Nobody_is_offered_tickets_for_a_revenge_whose_price_was_refused()
    {
        GivenNewcomer();
        Game.Given(static player => player.With(GameThing.GamePvpTicket, 0));
        Home();
        // Without a ticket the revenge first asks for the price of new ones, and that question is
        // refused here.
        Game.Line.Refuse(MSG_PVP_REFILL_REQ, ErrorCode.PVP_LEVEL_TOO_LOW);
        BattleHistoryMgr.Instance.RequestPvPCombatRevenge(new());
        Game.UntilAnswered();
        // A later question about the price is answered. If the revenge were still remembered, this
        // answer would open the offer for it.
        PlayerMessage.SendPvpRefillReq(query: true);
        Game.UntilAnswered();
        Settle();
        Assert.False(GameUI.IsDialogOpened("StoreRefreshConfirmation"));
    }

    [Fact]
    public void A_day_brings_raids_that_can_be_avenged_once_and_the_letter_that_the_rewards_have_promised()
    {
        GivenNewcomer();
        Game.Given(player =>
        {
            var arena = Arenas.Of(player, CHAPTER);
            Arenas.TakeGround(player, arena);
            arena.hasDefense = true;
        });
        Home();
        ToMap();
        ToPlace(isOwn: true);
        Game.Click("rewardOff");
        Settle();
        Game.Click("scheduleBtn");
        UntilDialog("PvpRankingRewardTips");
        Game.Hand.Back();
        Game.Until(() => !GameUI.IsDialogOpened("PvpRankingRewardTips"));
        Settle();
        // Each row becomes the visible, non-empty texts of its rewards joined by blanks, such as
        // "200 5". The attachments of the letter are written the same way at the end, so one of
        // the rows has to match them exactly.
        var promised = The<UIPVPRewardsView>().Node.GetAllDown<UIPvpRankRewardListItem>().ConvertAll(static row =>
            string.Join(' ', row.rewardItemRoot!.GetAllDown<Label>().Where(static label => label.Node.ActiveInScene && label.Text != "").Select(static label => label.Text)));
        Game.Click("closeBtn");
        UntilMap();

        Game.Pass(TimeSpan.FromDays(1));
        // Set after the day has passed, so that nothing the day brought can add to the 0 tickets
        // and 50 gems used below.
        Game.Given(player => player.With(GameThing.GamePvpTicket, 0).With(GameThing.GameGemCurrency, 50));
        Game.Hand.Back();
        UntilScreen("Manor");
        ToMap();
        ToPlace(isOwn: true);
        Assert.True(The<GameDialogPvpNode>().hitNotice!.Active);
        Game.Click("historyOff");
        Game.UntilAnswered();
        Settle();
        var fights = The<UIPVPHistoryView>().historyGrid!.Node;
        Game.Until(() => fights.Children.Count == 3);
        // The rows are thrown away and asked for again, so the three that are checked come from
        // this answer.
        QUtility.ClearChildren(fights);
        PvpMgr.SendHistoryReq(CHAPTER);
        Game.Until(() => fights.Children.Count == 3);       // news of them are drawn too
        Settle();
        Assert.All(fights.GetAllDown<UIPvpHistroyItem>(), static fight => Assert.Equal("", fight.labelBattleId!.Text));
        Assert.Equal(3, BattleHistoryMgr.Instance.GetHistory(false, CHAPTER).Select(static fight => fight.battleEndTime).Distinct().Count());
        // The notice was on when the dialog opened and goes out once the raids have been looked
        // at.
        Assert.False(The<GameDialogPvpNode>().hitNotice!.Active);
        // Each lost raid costs one point: two defeats among the three leave 3.
        Assert.Equal(5 - BattleHistoryMgr.Instance.GetHistory(false, CHAPTER).Count(fight => !fight.IsVictory), Ground.defensePoint);

        // Without a ticket he is offered some, at today's price.
        var lost = The<UIPVPHistoryView>().Node.GetAllDown<UIPvpHistroyItem>().First(row => row.btnRevenge!.Enabled);
        Game.Hand.Click(lost.btnRevenge!.Node);
        UntilDialog("StoreRefreshConfirmation");
        Game.Click("buttonConfirm");
        Game.UntilAnswered();
        Game.Until(() => !GameUI.IsDialogOpened("StoreRefreshConfirmation") && GameUI.IsIdle);
        Game.Step(10);
        // Ten tickets for 20 gems. The offer only fills the purse, so the revenge has to be
        // clicked again.
        Assert.Equal((30, 10), (Player.gemCurrency, Tickets));
        Game.Hand.Click(lost.btnRevenge.Node);
        FightOn();
        Press(The<GameScreenCombatReportPVP>().btnContinue);
        UntilMap();
        // The list is asked for anew after the fight. One raid must now be marked as avenged, and
        // the revenge itself is the only attack.
        BattleHistoryMgr.Instance.UpdateBattleList();
        Game.UntilAnswered();
        Assert.Single(BattleHistoryMgr.Instance.GetHistory(false, CHAPTER), fight => fight.hasBeenRevenged);
        Assert.Single(BattleHistoryMgr.Instance.GetHistory(true, CHAPTER));
        Mail? letter = null;
        // Assert.Single also fails on a second letter, so the settlement must have been sent
        // exactly once.
        Game.Given(player => letter = Assert.Single(Post.BoxOf(player).mails, mail => mail.title == "PVP/SETTLEMENT_TITLE"));
        Assert.Equal(21, QUtility.MsToUserLocalTime(letter!.sendTime).Hour);
        Assert.Contains(string.Join(' ', letter.attachments.Select(static thing => UIUtility.NumFormat(thing.count))), promised);
    }

    /// <summary>
    /// Needs a prompt that is open or about to open. It returns only when the prompt is gone and
    /// the interface is idle, so that the caller's next click does not hit a closing dialog.
    /// </summary>
    void Agree()
    {
        UntilDialog("Prompt");
        Game.Click("buttonConfirm");
        Game.Until(() => !GameUI.IsDialogOpened("Prompt") && GameUI.IsIdle);
    }
}
