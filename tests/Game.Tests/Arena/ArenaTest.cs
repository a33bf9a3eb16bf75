/*
 * Gives arena tests their players and the steps from the map to the battle report. Train and Guard
 * write a player's state straight into the realm, while the other helpers wait for screens and
 * click. FightOn takes the whole road from the editor by way of ToDeploy and UntilDeploy, and
 * answers with the realm's verdict for the test to examine.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

/// <summary>The arena, on the road and in the town, by real clicks against the realm.</summary>
public abstract class ArenaTest : RoadTest
{
    protected const int CHAPTER = 3;

    protected static PvpChapterInfo Ground => Player.GetPvpChapterInfo(CHAPTER)!;
    protected static int Tickets => Player.GetResource(ResourceType.ResPvpTicket);
    protected static int Marks => Player.GetResource(ResourceType.ResFireCurrency);

    /// <summary>Someone for whom the arena has just opened, against the weakest of the town.</summary>
    protected void GivenNewcomer(int marks = 100) => Game.Given(player => Train(player, marks));

    private protected static void Train(Realm.Player player, int marks = 100)
    {
        player.AtStop("C3_E4").AtLevel(20).With(GameThing.GameFireCurrency, marks);
        // The units are raised before BestTeam chooses among them, so the team is made up of their
        // final levels and stars.
        foreach (var unit in player.Company) (unit.level, unit.star) = (40, 5);
        var team = StartKit.TeamOf(Growth.BestTeam(player.Company, player.Data.level));
        team.type = BattleTeamType.BattleTeam_Pvp;
        player.Data.battleTeam.Add(team);
        var arena = Arenas.Of(player, CHAPTER);
        // Without clearing, the three known opponents would only be added to those already drawn.
        arena.opponents.Clear();
        arena.opponents.AddRange(["900002", "900003", "900004"]);
    }

    /// <summary>Holds the ground, with his best heroes in a row.</summary>
    private protected static void Guard(Realm.Player player)
    {
        var arena = Arenas.Of(player, CHAPTER);
        Arenas.TakeGround(player, arena);
        arena.hasDefense = true;
        arena.defendTeam = new();
        // The three strongest heroes get rows 1 to 3: Index counts from 0, hence the added one.
        foreach (var (row, hero) in player.Heroes.OrderByDescending(Growth.Power).Take(3).Index())
            arena.defendTeam.units.Add(new() { id = hero.id, row = row + 1, column = 1 });
        arena.defendTeam.power = arena.defendTeam.units.Sum(unit => Growth.Power(player.Unit(unit.id)));
        // Comes last, when ground, team and power are all in place.
        Ladder.Note(player);
    }

    /// <summary>From the editor to the report.</summary>
    protected MsgCombatEndRsp FightOn()
    {
        ToDeploy();
        Game.StartBattle();
        var verdict = Game.FinishBattle();
        UntilScreen("CombatReportPvp");
        Settle();
        var report = The<GameScreenCombatReportPVP>().Node.GetDown<UICombatReportPvpPanel>()!;
        // Compares the realm's verdict with the screen; places in the panel without a hero are
        // inactive and are not counted.
        Assert.Equal((verdict.resultHeroes.Count, verdict.enemyHeroes.Count), (Shown(report.owner), Shown(report.opponent)));
        return verdict;

        static int Shown(UIPvpTeamPanel? team) => team!.playerTeam.Count(static unit => unit.Node.ActiveInScene);
    }

    /// <summary>From the editor until the player may move his armies.</summary>
    protected void ToDeploy()
    {
        Game.Realm.Change(Player.m_userId, static turn => turn.Player.OnceToday(Broadcasts.OFFERED));      // nobody asks him at home
        UntilScreen("BattlePveEditTeam");
        Settle();
        Game.Click("btnFight");
        UntilDeploy();
    }

    protected void UntilDeploy()
    {
        // All three must hold together, since the battle may be in its deployment while its armies
        // or the interface are still moving.
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Game.Step(60);
    }

    protected void ToPlace(bool isOwn = false)
    {
        // For chapter 3 this gives Entrance_C3_PvpOpp, or Entrance_C3_PvpOwner for the player's
        // own ground.
        var name = $"Entrance_C{CHAPTER}_{(isOwn ? "PvpOwner" : "PvpOpp")}";
        Game.Until(() => GameUI.Objects!.Node.Find(name) is { ActiveInScene: true });
        Settle();
        Game.Click(name);
        UntilDialog("PVPNode");
        Game.UntilAnswered();
        Settle();
    }
}
