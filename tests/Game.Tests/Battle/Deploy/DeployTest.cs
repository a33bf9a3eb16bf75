/*
 * Gives deploy tests a player with a fixed company and a finger that works on the real field. A
 * test calls HomeWithCompany once, then SetUp for a stop, which asks the realm for the battle and
 * waits until the deploy is idle and the camera still. After that, Grab, MoveTo and LetGo, or Drag
 * for the three together, push touches at pixels projected from grid cells. Cells and
 * AssertStandsOn read the outcome, the first from the grid's occupiers and the second from where
 * the army is drawn.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>A player who places his company on a real field, by hand and against the realm.</summary>
public abstract class DeployTest : TownTest
{
    protected const string WENNA = "Hero_Wenna", BRANN = "Hero_Brann", SORREL = "Hero_Sorrel", MAREN = "Hero_Maren";

    protected static DeployMgr Deploy => DeployMgr.Instance;
    protected static CombatMgr Battle => CombatMgr.Instance;
    protected static DeployAreaArmy Area => Deploy.armyDeployArea!;
    protected static GameScreenDeployNew View => GameScreenDeployNew.Instance!;

    /// <summary>Who stands where: "Brann 0/3".</summary>
    protected static string Cells => string.Join(", ", Area.Occupiers.OfType<Army>().Select(CellOf).Order());

    protected static Army Own(string unit) => Battleground.ArmyOf(unit);

    /// <summary>Wenna stands in the middle of the front with Brann beside her, and Sorrel behind.</summary>
    protected void HomeWithCompany(string stop)
    {
        // The 50 food is the sum that later tests compare with after a start or a retreat.
        Game.Given(player => player.AtStop(stop).With(WENNA).With(GameThing.GameFoodCurrency, 50));
        Home();
        var team = new TeamBaseInfo();
        foreach (var unit in (string[])[WENNA, BRANN, SORREL]) team.AddUnit(new(unit, false));
        Player.Teams.UpdateBattleTeams(BattleTeamType.BattleTeam_Campaign, team, save: true, null);
    }

    protected void SetUp(string stop)
    {
        // SetUp may run several times in one test, so the context node is entered only when it is
        // not yet on the stack.
        if (!ClientContext.Instance.HasNodeInStack(ContextNodeType.CampaignEditTeam)) ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam);
        Player.Teams.SetCurrent(BattleTeamType.BattleTeam_Campaign);      // as if he had confirmed it in the editor
        // The editor is in place before the request goes out, because leaving the deploy leads
        // back to it.
        Battle.Editor = new CampaignEditTeamSnapshot(BattleTeamType.BattleTeam_Campaign);
        CombatMessage.SendCampaignCombatInitReq(stop, 1);
        Game.UntilAnswered();
        UntilDeploy("CombatDeploy");
    }

    protected void UntilDeploy(string screen)
    {
        // The screen alone is not enough: the battle must be in its deploy state and the manager
        // idle before touches count.
        Game.Until(() => GameUI.CurrentScreen == screen && Battle.IsInDeploy && Deploy.IsIdle);
        Game.Step(120);     // the camera comes to rest
    }

    /// <summary>
    /// The result holds only for the camera's present position, so a pixel taken before it rests
    /// would miss its cell.
    /// </summary>
    protected static Vector2 Pixel(Vector3 place) => Camera.Main!.ToScreen(place).AsVector2();

    protected static Vector2 Pixel(int column, int row) => Pixel(Area.GridToWorld(column, row));

    /// <summary>
    /// Leaves the finger down after 15 pixels of movement; the caller has to end the drag with
    /// LetGo.
    /// </summary>
    protected void Grab(Army army)
    {
        Touch(InputKind.Down, Pixel(army.Position));
        Touch(InputKind.Move, Pixel(army.Position) + new Vector2(0, 15));
    }

    protected void MoveTo(int column, int row) => Touch(InputKind.Move, Pixel(column, row));

    /// <summary>
    /// Releases wherever the last touch left the pointer, so the drop happens on the cell of the
    /// last MoveTo.
    /// </summary>
    protected void LetGo() => Touch(InputKind.Up, Input.Pointer);

    protected void Drag(Army army, int column, int row)
    {
        Grab(army);
        MoveTo(column, row);
        LetGo();
    }

    protected static void AssertStandsOn(Army army, int column, int row)
    {
        // The army may be off by less than 0.1, but its cell indicator must match exactly.
        Assert.True(Vector3.Distance(Area.GridToWorld(column, row), army.Position) < 0.1f, $"It stands at {army.Position}.");
        Assert.Equal(Area.GridToWorld(column, row), army.OccupierIndicator!.Node.Position);
    }

    void Touch(InputKind kind, Vector2 place)
    {
        Input.Push(new(kind) { Place = place });
        // Each touch gets two steps of its own, so a press, a move and a release never fall into
        // one frame.
        Game.Step(2);
    }

    /// <summary>
    /// "Hero_Brann" at x 0 and y 3 becomes "Brann 0/3", column first; an id without an underscore
    /// would throw.
    /// </summary>
    static string CellOf(Army army) => $"{army.MyHero.info.id.Split('_')[1]} {army.OccupyOrigin.x}/{army.OccupyOrigin.y}";
}
