/*
 * Plays alliance wars through the client's screens while the realm behind them can be changed
 * directly. Nearly all tests begin with Call, which puts the player into his house and calls a
 * rival; btnPrepare, UntilHeath and UntilFighting then lead to the running war. InRealm and the
 * helpers built on it (Tie, Free, LoseTo) alter the war on the realm's side, so the client knows
 * of it only after a notice or a new request. A second program, the friend or the leader, acts
 * inside its own Do, where the static managers answer for that program.
 */
using System.Numerics;
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>A war by hand, from the call to the letter about it.</summary>
public sealed class WarJourneys : SideBattleTest
{
    const string HOME = "Weir Folk";
    /// <summary>
    /// A limit handed to Until, counted in steps; the name and the number together make 30 steps a
    /// second.
    /// </summary>
    const int TWO_SECONDS = 60;

    static AllianceWarMgr War => AllianceWarMgr.Instance;

    /// <summary>
    /// Searched anew at each call in the current world, so the same line serves the friend inside
    /// Do, and no node is kept over a change of screen.
    /// </summary>
    static List<UIAllianceWarNode> Places => World.Current.Root.GetAllDown<UIAllianceWarNode>();

    [Fact]
    public void He_calls_a_house_takes_a_place_defends_it_and_leaves_it_while_a_friend_looks_on()
    {
        // The war is called first, because Friend goes straight to the war map and waits there.
        var rival = Call();
        var friend = Friend();
        // Taken here because inside friend.Do Player would be the friend.
        var me = Player.m_userId;
        Press(The<UIAllianceWarView>().btnPrepare);
        UntilHeath();
        Assert.Equal((rival, UIUtility.GetLocal("ALLIANCEWAR/WAR_START_IN")), (Map.oppAllianceName!.Text, Map.timeDes!.Text));
        UntilFighting();
        Game.Until(() => Shows($"The first round against {rival} has begun."), TWO_SECONDS);

        // An ownerId of 0 means nobody holds the place. Its slot name is kept instead of its node,
        // since Conquer leaves the map for a battle and comes back to it.
        var place = Places.First(place => War.GetNodeData(place.slotType)!.ownerId == 0).slotType;
        Conquer(place);
        UntilHeath();
        AssertTaken(place, isOurs: true);
        friend.Do(() =>
        {
            friend.Until(() => War.GetNodeData(place)!.defenderId == me, TWO_SECONDS);
            AssertTaken(place, isOurs: true);
        });

        Touch(place);
        // Just after the capture the retreat is still greyed out. Three minutes later the panel is
        // opened afresh and btnRetreat can be pressed.
        Assert.True(The<UIAllianceWarNodeTeamView>().btnGreyRetreat!.Node.ActiveInScene);
        Game.Pass(TimeSpan.FromMinutes(3));
        Touch(place);
        Press(The<UIAllianceWarNodeTeamView>().btnRetreat);
        Game.Step(30);
        Game.Hand.Click(The<GameDialogPrompt>().Node.Find("buttonConfirm")!);
        Game.UntilAnswered();
        // The empty defender also prepares the next step: the waits below end as soon as any
        // defender is named, which can then only come from the capture by the rival.
        Assert.Equal("", War.GetNodeData(place)!.defenderId);

        // The realm is changed without a battle and the client asks for nothing, so the news has
        // to reach both programs by itself within the limit.
        LoseTo(rival, place);
        Game.Until(() => War.GetNodeData(place)!.defenderId != "", TWO_SECONDS);
        AssertTaken(place, isOurs: false);
        friend.Do(() => friend.Until(() => War.GetNodeData(place)!.defenderId != "", TWO_SECONDS));
    }

    [Fact]
    public void What_he_takes_in_the_last_minute_is_defended_and_all_name_the_same_winner()
    {
        Call();
        Press(The<UIAllianceWarView>().btnPrepare);
        UntilHeath();
        UntilFighting();
        // The three rounds use up 10 + 10 + 9 = 29 minutes, which leaves the last minute for the
        // conquest. The points are cleared in each round, or a house could win before that.
        foreach (var round in new[] { "FIRST", "SECOND", "THIRD" })
        {
            Assert.Equal(UIUtility.GetLocal($"ALLIANCE/{round}_ROUND_NAME"), Map.timeDes!.Text);
            Tie();
            Game.Pass(TimeSpan.FromMinutes(round == "THIRD" ? 9 : 10));
            Game.UntilAnswered();
            Game.Step(60);
        }
        var place = Free(Places[0].slotType);
        // Free has changed the realm behind the client's back; without this request the map would
        // still show the old holder.
        War.RequestWarDetails();
        Game.UntilAnswered();
        Conquer(place);
        UntilHeath();

        // 29 minutes are gone, so another 1.5 carry the war past its half hour, whatever the
        // conquest itself has taken.
        Game.Pass(TimeSpan.FromMinutes(1.5));
        Game.Until(() => Map.resultRoot!.Active);
        Game.UntilAnswered();
        // Once the result is shown the client has to stop asking for details: the count must stand
        // still for 300 steps.
        var asked = Game.Line.Count(MSG_ALLIANCE_WAR_DETAIL_REQ);
        Game.Step(300);
        Assert.Equal(asked, Game.Line.Count(MSG_ALLIANCE_WAR_DETAIL_REQ));
        // Either house may win here. The map's answer is noted before it is left, and tab, rating
        // and letter are each held against it.
        var won = Map.winRoot!.Active;
        ToWarTab();
        var tab = The<UIAllianceWarView>();
        Assert.Equal(UIUtility.GetLocal(won ? "BATTLE_RESULT_VICTORY" : "BATTLE_RESULT_DEFEAT"), tab.reslutTitle!.Text);
        // The winner stands 20 above 1000 and the loser 20 below it.
        Assert.Equal(won ? "1020" : "980", tab.labelRating!.Text);
        Assert.Matches("^0[89]:", tab.coolTime!.Text);

        Game.Click("btnBack");
        UntilScreen("Manor");
        OpenLetterbox(Game);
        // Takes the fixed words behind the placeholder {2}, so that what is filled in before them
        // need not be known: "a {2} b" would give " b". Exactly one letter may end with them.
        var verdict = UIUtility.GetLocal(won ? "ALLIANCEWAR/WON_MAIL_TEXT" : "ALLIANCEWAR/LOST_MAIL_TEXT").Split("{2}")[1];
        Assert.Single(MailMgr.Instance.GetMailList(), letter => MailMgr.Instance.GetMailDetail(letter.mailID)!.body.EndsWith(verdict));
    }

    /// <summary>His house has fought on Wednesday too, and nobody of it looks in between midnight and the end.</summary>
    [Fact]
    public void A_war_over_Sundays_midnight_takes_nobody_the_letter_for_the_week_before()
    {
        // Set before the war is called: from 23:45, two minutes of preparation and thirty of war
        // end at about 00:17, in the next week.
        World.Time.Begin = new(2027, 3, 7, 23, 45, 0, TimeSpan.Zero);
        Call();
        // Writes the current week into the house's standing while it is still Sunday; after
        // midnight WeekOf would give the new week.
        Game.Realm.Change(Player.m_userId!, static turn => Wars.StandingOf(turn, turn.Player.Data.allianceId).Fought = Calendar.WeekOf(Calendar.DayOf(turn.Now)));
        // Eight hours in one leap, so the end of the war and the turn of the week are both already
        // past when the realm is next asked.
        Game.Pass(TimeSpan.FromHours(8));
        Game.UntilAnswered();
        Game.Realm.Change(Player.m_userId!, static turn => Assert.Single(Post.BoxOf(turn.Player).mails, static mail => mail.title == "ALLIANCEWAR/WEEK_MAIL_TITLE"));
    }

    [Fact]
    public void The_Heath_shows_the_point_that_decides_a_tie()
    {
        Call();
        Press(The<UIAllianceWarView>().btnPrepare);
        UntilHeath();
        UntilFighting();
        InRealm(static war =>
        {
            // With the robots gone and each place without owner and defender, nothing is left that
            // would bring points, so the score that Tie clears next stays level to the end.
            foreach (var side in war.Course.Sides) side.Fighters.RemoveAll(static fighter => Robots.Is(fighter.Id));
            foreach (var place in war.Course.Places) (place.Owner, place.Defender) = (0, "");
        });
        Tie();
        Game.Pass(TimeSpan.FromMinutes(29.5));
        Game.UntilAnswered();
        Game.Step(60);
        // At most 15 turns of 4 seconds. Starting from 29.5 minutes they reach 30.5, and the loop
        // ends early once the result appears.
        for (var seconds = 0; seconds < 60 && !Map.resultRoot!.Active; seconds += 4)
        {
            Game.Pass(TimeSpan.FromSeconds(4));
            Game.Step(20);
        }
        Game.UntilAnswered();
        // Both sides had nothing, so the single point of the rival is the one that decides, and it
        // has to be seen on the map.
        Assert.Equal((true, "0/1000", "1/1000"), (Map.lostRoot!.Active, Map.ownScore!.Text, Map.oppScore!.Text));
    }

    [Fact]
    public void Whoever_has_more_than_all_points_has_all_of_them_on_the_Heath_and_at_home()
    {
        Call();
        Press(The<UIAllianceWarView>().btnPrepare);
        UntilHeath();
        UntilFighting();
        ToWarTab();
        Game.Step(120);
        // Single also fails if the effect burns twice.
        var fire = World.Current.Root.GetAllDown<FXInstance>().Single(static effect => effect.Node.Name == "fx_ui_alliaceWar_fire");
        Assert.Equal(The<UIAllianceMainView>().redObj!.Layer, fire.Node.Layer);
        Press(The<UIAllianceWarView>().btnRules);
        UntilDialog("AllianceRaidsBonusReward");
        Assert.Equal(Layers.Find("Hidden"), fire.Node.Layer);       // or it would burn before the window
        Game.Hand.Back();
        Settle();
        Assert.Equal("icon_frame_first", The<UIAllianceRankItem>().iconFrameValue!.MainTexture!.Name);
        Press(The<UIAllianceWarView>().warbtn);
        UntilHeath();
        // Set above the full 1000 on purpose: the bar must read 1000/1000 and not 1024/1000, on
        // the map and in the war tab alike.
        InRealm(static war => war.Course.SideOf(war.Turn.Player.Data.allianceId)!.Points[(int)Element.FIRE] = 1024);
        // The realm gets time to notice the victory, and the request then fetches it for the
        // client.
        Game.Pass(TimeSpan.FromMinutes(1));
        War.RequestWarDetails();
        Game.Until(() => Map.resultRoot!.Active);
        Assert.Equal("1000/1000", Map.ownScore!.Text);
        ToWarTab();
        // Single demands that exactly one house in the list bears the sign of victory.
        Assert.Equal("1000/1000", The<UIAllianceWarView>().resultList.Single(static house => house.victoryObj!.Active).pointRate!.Text);
    }

    [Fact]
    public void The_list_of_all_places_leads_to_them()
    {
        Call();
        Press(The<UIAllianceWarView>().btnPrepare);
        UntilHeath();
        UntilFighting();
        Press(Map.btnOverview);
        UntilScreen("AllianceWarNodeOverView");
        Game.UntilAnswered();
        Settle();
        // The two choices work together: "own" and "tier5" leave no row, while "neu" and "tier5"
        // leave just one.
        Choose("own");
        Choose("tier5");
        Assert.Empty(Rows);
        Assert.True(Shows(UIUtility.GetLocal("ALLIANCEWAR/NONE_HERE")));
        Choose("neu");
        var tower = Assert.Single(Rows);
        Game.Hand.Resize(1440, 1080);
        Game.Step(60);
        Choose("tier1");
        Assert.True(Rows.Count > 1);
        Choose("tier5");
        // This row was taken before the window was resized and the tier changed to and fro. The
        // press therefore relies on the same item still standing for the tower.
        Press(tower.btnAttack);
        UntilHeath();
        Assert.Contains(UIUtility.GetLocal("ALLIANCE/WAR_NODE_5"), The<UIAllianceWarNodeTeamView>().labelTitle!.Text);
        Press(The<UIAllianceWarNodeTeamView>().btnClose);
        // Wide and narrow again, so that the touches below have to hit each place after the view
        // has been fitted anew twice.
        Game.Hand.Resize(2340, 1080);
        Game.Step(60);
        Game.Hand.Resize(1440, 1080);
        Game.Step(60);
        foreach (var place in Places)
        {
            Touch(place.slotType);
            Assert.True(The<UIAllianceWarNodeTeamView>().Node.ActiveInScene);
            Game.Hand.Back();
            Settle();
        }

        // Set before the overview is opened, so that the refusal meets the request made there;
        // afterwards updateRoot must not stay on.
        Game.Line.Refuse(MSG_ALLIANCE_WAR_DETAIL_REQ, ErrorCode.EXCEPTION);
        Press(Map.btnOverview);
        UntilScreen("AllianceWarNodeOverView");
        Game.UntilAnswered();
        Game.Step(5);
        Assert.False(The<GameScreenAllianceWarNodeOverView>().updateRoot!.Active);
    }

    [Fact]
    public void What_a_friend_forges_changes_neither_the_war_nor_its_places()
    {
        Call();
        Press(The<UIAllianceWarView>().btnPrepare);
        UntilHeath();
        UntilFighting();
        Game.Until(static () => ChatMgr.Instance.IsWorking);
        var friend = Friend();
        var place = Places.First(static place => War.GetNodeData(place.slotType)!.ownerId == 0).slotType;
        // Read in the player's own program, so "us" and "them" are seen from his side.
        var (us, them) = (Player.allianceId, War.GetOppAllianceInfo()!.allianceId);
        var time = QUtility.NowMilliSec;
        // The first text claims that the war is finished, the second that the rival has captured
        // the free place. Believed, they would change exactly the two values compared at the end.
        var forged = new[]
        {
            $"<alliance_war:AllianceWarFinished:{us}:a:{them}:b:1:{time}:AllianceWarPhaseThirdRound>",
            $"<alliance_war_node:{them}:x:{friend.Read(static () => Player.m_userId)}:b:{place}:{time}:1:0:0:{time}:999:9:{time}:::1:{us}:captured:{time + 90_000}>",
        };
        var heard = new List<string>();
        // Must listen before the friend sends, or the wait below could miss a message.
        ChatMgr.Instance.onMessageReceived += message => heard.Add(message.msg);
        friend.Do(() =>
        {
            foreach (var text in forged) ChatMgr.Instance.SendAllianceNotify(text, null);
            friend.Step(10);
        });
        // Unless both texts have truly arrived, an unchanged war would prove nothing. They come in
        // with the TYPED mark in front, and the 60 steps after this leave time for any effect.
        Game.Until(() => forged.All(text => heard.Contains(PlayerText.TYPED + text)));
        Game.Step(60);
        Assert.Equal((AllianceWarStatus.InProgress, 0), (War.GetWarInfo()!.WarInProgress, War.GetNodeData(place)!.ownerId));
        Assert.False(Map.resultRoot!.Active);
    }

    /// <summary>Nobody is put out in the middle of a war, but its end finds some still at their preparations.</summary>
    [Fact]
    public void Whoever_is_put_out_while_he_chooses_his_company_is_back_in_the_town()
    {
        // Bert is the leader, for the player himself is an officer and is to be put out by someone
        // else.
        MoveIn("bert", AlliancePosition.AlliancePosLeader);
        Call();
        Press(The<UIAllianceWarView>().btnPrepare);
        UntilHeath();
        UntilFighting();
        Touch(Places.First(static place => War.GetNodeData(place.slotType)!.ownerId == 0).slotType);
        Press(The<UIAllianceWarNodeTeamView>().btnAttack);
        UntilScreen("BattlePveEditTeam");
        Game.Until(static () => ChatMgr.Instance.IsWorking);
        // Kept for the leader's program, where Player means the leader.
        var me = Player.m_userId!;
        // The war runs out while the player is still in the editor, which makes it possible to put
        // him out at all.
        Game.Pass(TimeSpan.FromMinutes(30));
        var leader = Game.Meet("bert");
        // The same word, a day old, comes first and must leave him where he is; only the real
        // dismissal may send him to the town.
        HearAnOldWordToLeave(leader.Read(static () => Player.m_userId!));
        Assert.Equal("BattlePveEditTeam", GameUI.CurrentScreen);
        leader.Do(() =>
        {
            leader.Until(static () => ChatMgr.Instance.IsWorking);
            // The leader's program gets the house's data first, and the answer is awaited before
            // the member is dismissed.
            AllianceMessage.SendAllianceInfoReq();
            leader.UntilAnswered();
            AllianceMgr.Instance.KickMember(me);
            leader.UntilAnswered();
        });
        UntilScreen("Manor");
    }

    void HearAnOldWordToLeave(string leader)
    {
        // JSON within JSON: the body is written on its own and then put as a string into the
        // entry, as the receiver takes it apart in two steps.
        var body = Json.Write(new ChatBodyInfo("QuitAlliance#LOC_ALLIANCE/MSG_KICK", ChatMgr.GetSpecialSender()!));
        // Handed straight to the client's receiver, with a time one day back, so no second program
        // is needed to send it.
        ChatMgr.Instance.OnMessageWeb(Json.Write(new ChatMessageEntry
        {
            type = "chat", from = $"{leader}@localhost/x", id = "old", timestamp = new DateTimeOffset(QUtility.Now.AddDays(-1)).ToString("O"), body = body,
        }));
        // Waits until the entry stands in the log as a special message; only then does it mean
        // something that the screen has not changed.
        Game.Until(static () => ChatMgr.Instance.GetMessageLog(0)!.Any(static message => message is { special: true, uid: "old" }));
        Game.Step(60);
    }

    static GameScreenAllianceWar Map => The<GameScreenAllianceWar>();

    static List<UIAllianceWarNodeOverViewInfoItem> Rows => The<GameScreenAllianceWarNodeOverView>().Node.GetAllDown<UIAllianceWarNodeOverViewInfoItem>();

    void Choose(string filter)
    {
        // Owner tabs and tier tabs are searched as one list, and Single requires that a filter
        // word occurs once in both together.
        var list = The<GameScreenAllianceWarNodeOverView>();
        var tab = new[] { list.allianceTab!, list.nodeTierTab! }.SelectMany(static tabs => tabs.tabs).Single(tab => tab.filter == filter);
        Game.Hand.Click(tab.off!);
        Settle();
    }

    void UntilFighting()
    {
        // The preparation takes two minutes; the state is then awaited, because the client hears
        // of the start a little later than the clock passes it.
        Game.Pass(TimeSpan.FromMinutes(2));
        Game.Until(() => War.GetWarInfo()!.WarInProgress == AllianceWarStatus.InProgress);
        Game.UntilAnswered();
        Game.Step(60);
    }

    /// <summary>From a touch on the Heath to the company that stays there.</summary>
    void Conquer(string place)
    {
        // Needs the map on the screen and a place the company can beat, since a lost battle fails
        // the test.
        Touch(place);
        Press(The<UIAllianceWarNodeTeamView>().btnAttack);
        ToDeploy();
        Game.StartBattle();
        Assert.Equal(CombatResult.CombatResult_Victory, Game.FinishBattle().result);
        Settle();
        Game.Click("buttonConfirm");
        // After the victory comes a second deployment, this time of the defenders. It uses the
        // same managers as the attack, so the name of the screen is what tells the two apart.
        Game.Until(() => GameUI.CurrentScreen == "DefenderDeploy" && CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle);
        Game.Step(120);
        Game.Click("buttonStart");
        Game.UntilAnswered();
        // Looks at what was really sent: the defence has to be saved for the place that was
        // touched.
        Assert.Equal(place, Game.Line.Last<MsgAllianceWarSaveDefenseTeamReq>(MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_REQ).node);
    }

    static void AssertTaken(string place, bool isOurs)
    {
        // Taken means three things at once: the shield still has time left, the place counts as a
        // friend's or not, and the shield effect hangs on its node.
        Assert.Equal((true, isOurs), (War.GetNodeInfo(place)!.hubbleLeftTime > 0, War.GetNodeInfo(place)!.isFriend));
        Assert.Contains(Places.First(node => node.slotType == place).Node.GetAllDown<FXInstance>(), static effect => effect.Node.Name == "fx_alliance_war_shield");
    }

    void LoseTo(string rival, string place) => InRealm(war =>
    {
        // The rival is known only by the name Call has read from the screen, so the side is found
        // by name. It needs at least one fighter, as the first one becomes the captor.
        var (turn, course) = war;
        var other = course.Sides.First(side => Houses.Glance(turn, side.House)!.Name == rival);
        WarCourse.Capture(turn, course, course.Find(place)!, other, other.Fighters[0], 1, null, turn.Millisecond);
    });

    /// <summary>Neither house may have won before the time is up.</summary>
    void Tie() => InRealm(static war =>
    {
        // The points stay at zero only until places bring new ones, so a long wait needs this
        // again for each stretch.
        foreach (var side in war.Course.Sides) Array.Clear(side.Points);
    });

    /// <summary>Nobody's again, so that a company of his level can take it.</summary>
    string Free(string place)
    {
        // The shield is cleared along with owner and defender. The name is given back so the call
        // can stand where the place is chosen.
        InRealm(war =>
        {
            var there = war.Course.Find(place)!;
            (there.Owner, there.Defender, there.ShieldedUntil) = (0, "", 0);
        });
        return place;
    }

    /// <summary>
    /// Finds the war through the player's own house and fails if there is none, so Call has to come
    /// before it.
    /// </summary>
    void InRealm(Action<(Quarnel.Realm.Turn Turn, War Course)> change) =>
        Game.Realm.Change(Player.m_userId!, turn => change((turn, Wars.Of(turn, turn.Player.Data.allianceId)!)));

    /// <summary>
    /// Admit yields the account for a name, so this also works before that player's program has
    /// been started.
    /// </summary>
    void MoveIn(string player, AlliancePosition position) =>
        Game.Realm.Change(Game.Realm.Admit(player).Account, turn => turn.Player.AtLevel(20).InHouse(HOME, position));

    /// <summary>Somebody of the same house who watches the Heath.</summary>
    Game Friend()
    {
        MoveIn("bert", AlliancePosition.AlliancePosMember);
        var bert = Game.Meet("bert");
        bert.Do(() =>
        {
            // The chat has to work before he goes on, since news of the war is to reach him
            // without his asking.
            bert.Until(() => ChatMgr.Instance.IsWorking);
            // Goes to the map directly and not through the town and the war tab, as his way there
            // is not what is tested.
            ClientContext.Instance.SwitchIn(ContextNodeType.AllianceWarMap);
            bert.Until(() => GameUI.CurrentScreen == "AllianceWarMap" && GameUI.IsIdle);
            bert.UntilAnswered();
            bert.Step(60);
        });
        return bert;
    }

    /// <summary>From the town into the war tab, and out of it with a call. Answers who was called.</summary>
    string Call()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_AllianceWar).InHouse(HOME, AlliancePosition.AlliancePosOfficer));
        Home();
        // Reports the house building as tapped instead of looking for it in the scene.
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BuildingType.BUILDING_ALLIANCE, true, "tap_building");
        UntilScreen("Alliance");
        Game.UntilAnswered();
        Settle();
        Press(The<UIAllianceMainView>().btnWar);
        Game.UntilAnswered();
        Settle();
        var rival = The<UIAllianceWarOpponentItem>();
        // Read before the press, while the opponent is certainly still on offer.
        var name = rival.allianceName!.Text;
        Press(rival.iconBtn);
        Game.Step(30);
        Game.Hand.Click(The<GameDialogPrompt>().Node.Find("buttonConfirm")!);
        Game.UntilAnswered();
        Settle();
        return name;
    }

    void UntilHeath()
    {
        UntilScreen("AllianceWarMap");
        Game.UntilAnswered();
        // The screen can be there before its places are; without this wait Places could be empty
        // and First would throw.
        Game.Until(() => The<UIAllianceWarNode>() is not null);
        Game.Step(60);
    }

    void Touch(string place)
    {
        // The place stands in the world and not in the interface, so its position is turned into a
        // point on the screen and clicked there. This needs the map's camera as the main one.
        var at = Camera.Main!.ToScreen(Places.First(node => node.slotType == place).Node.Position);
        Game.Hand.Click(new Vector2(at.X, at.Y));
        Game.UntilAnswered();
        Settle();
    }

    void ToWarTab()
    {
        // Works only from the war map, as it begins with that screen's own button.
        Press(Map.btnLeave);
        UntilScreen("Alliance");
        Game.UntilAnswered();
        Settle();
        Press(The<UIAllianceMainView>().btnWar);
        Game.UntilAnswered();
        Settle();
    }
}
