/*
 * Lets two accounts of one realm meet on one ground and follows the record of their battle from
 * both sides. The first player attacks and wins, and the replay data he sends is kept for later.
 * Inside bert.Do the same helpers and singletons then act for the loser, who opens his history,
 * watches the replay, reports it and shares it in the world chat. The first player ends by opening
 * that shared replay. The steps build on each other: the verdict of the fight gives the rating
 * numbers expected in the later checks.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Two real players on one ground.</summary>
public sealed class DuelTests : ArenaTest
{
    [Fact]
    public void Both_find_one_battle_and_the_loser_sees_it_again_reports_it_once_and_shows_it_to_the_town()
    {
        GivenNewcomer();
        Game.Given(Guard);
        Home();
        var rival = Game.Realm.Admit("bert").Account;
        Game.Realm.Change(rival, turn =>
        {
            Train(turn.Player);
            // The checks below need a victory, so the rival's whole company is set to a fixed
            // level 5 and star 2 before he guards the ground.
            foreach (var unit in turn.Player.Company) (unit.level, unit.star) = (5, 2);
            Guard(turn.Player);
        });
        var bert = Game.Meet("bert");
        // The rival's account goes into the first slot of the opponents. Otherwise the name
        // checked after ToPlace would be that of whoever was listed there.
        Game.Given(player => Arenas.Of(player, CHAPTER).opponents[0] = rival);
        ToMap();
        ToPlace();
        Assert.Equal("bert", The<UIPVPTeamView>().playerName!.Text);
        Game.Click("attackBtn");
        var verdict = FightOn();
        Assert.Equal(CombatResult.CombatResult_Victory, verdict.result);
        var stream = Game.Line.Last<MsgCombatEndReq>(MSG_COMBAT_END_REQ).replayData!;
        Press(The<GameScreenCombatReportPVP>().btnContinue);
        UntilMap();

        bert.Do(() =>
        {
            // Read before the history is opened, because the loss shows in Ground only afterwards.
            // With an offset of 12, a rating of 1500 has to become 1488 and the row has to say
            // "-12". One lost defence leaves 4 of the 5 points.
            var before = Ground.rating;
            OpenHistory(bert);
            var row = Rows().Single();
            Assert.Equal(("anna", $"{-verdict.pvpSelfMini!.ratingOffset}"), (row.labelName!.Text, row.deRatingValue!.Text));
            Assert.Equal((before - verdict.pvpSelfMini.ratingOffset, 4), (Ground.rating, Ground.defensePoint));

            Game.Hand.Click(row.btnReplay!.Node);
            var replay = new Battleground(World.Current).Watch();
            Assert.Empty(Replays.FailedChecks(stream, replay));

            var hud = GameUI.Objects!.Node.GetDown<GameScreenCombatNew>()!;
            Game.Hand.Click(hud.btnCheatReport!.Node);
            bert.Until(() => GameUI.IsDialogOpened("Prompt") && GameUI.IsIdle);
            bert.Step(10);
            bert.Click("buttonConfirm");
            bert.UntilAnswered();
            bert.Until(() => GameUI.IsDialogOpened("Message") && GameUI.IsIdle);
            bert.Step(10);
            Game.Hand.Back();
            bert.Step(20);
            Assert.False(hud.btnCheatReport.Node.Active);
            Game.Hand.Click(hud.btnLeave!.Node);
            bert.UntilCity();

            // The history is opened anew from the city, so the report mark has to come from the
            // list and not from the screen just left.
            OpenHistory(bert);
            Assert.True(BattleHistoryMgr.Instance.GetHistory(isAttack: false, CHAPTER).Single().hasBeenReported);
            Game.Hand.Click(Rows().Single().btnShare!.Node);
            bert.Until(() => GameUI.IsDialogOpened("ReplayShare") && GameUI.IsIdle);
            bert.Step(70);
            bert.Click("buttonWorld");
            bert.Step(60);
        });

        Game.Hand.Back();
        UntilScreen("Manor");
        Game.Click("chatToggle");
        Game.Step(10);
        var news = GameUI.Common!.panelChat!.Node.GetAllDown<UIChatMessage>().Last(message => message.MsgType == ChatMessageType.Replay);
        Game.Hand.Click(news.Node);
        Game.UntilAnswered();
        UntilDialog("ReplayInfo");
        Assert.Equal(("anna", "bert", $"+{verdict.pvpSelfMini!.ratingOffset}"),
            (The<GameDialogReplayInfo>().attacker!.labelName!.Text, The<GameDialogReplayInfo>().defender!.labelName!.Text, The<GameDialogReplayInfo>().attacker!.labelRatingChange!.Text));
    }

    /// <summary>
    /// Looks the rows up on each call, so a reopened history never hands out rows of the earlier
    /// one.
    /// </summary>
    static List<UIPvpHistroyItem> Rows() => GameUI.Objects!.Node.GetAllDown<UIPvpHistroyItem>();

    /// <summary>
    /// Starts in the city and needs a ground that the player holds, since it goes in by the owner's
    /// entrance. It returns only when at least one row is there, because callers take Single() at
    /// once.
    /// </summary>
    static void OpenHistory(Game game)
    {
        game.Step(50);
        game.Click("buttonBattle");
        var name = $"Entrance_C{CHAPTER}_PvpOwner";
        game.Until(() => GameUI.CurrentScreen == "RegionSelect" && GameUI.IsIdle && GameUI.Objects!.Node.Find(name) is { ActiveInScene: true });
        game.Step(50);
        game.Click(name);
        game.Until(() => GameUI.IsDialogOpened("PVPNode") && GameUI.IsIdle);
        game.UntilAnswered();
        game.Step(50);
        game.Click("historyOff");
        game.UntilAnswered();
        game.Until(() => Rows().Count > 0);
        game.Step(50);
    }
}
