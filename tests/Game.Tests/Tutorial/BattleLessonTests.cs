using System.Numerics;

namespace Quarnel.Tests;

public sealed class BattleLessonTests : LessonTest
{
    static Vector2 PixelOf(Vector3 place)
    {
        var at = Camera.Main!.ToScreen(place);
        return new(at.X, at.Y);
    }

    [Fact]
    public void A_battle_that_ends_before_its_hint_is_followed_leaves_nothing_behind()
    {
        Game.Given(player => player.AtStop("C1_E3"));
        Game.ToCity();
        Game.ToDeploy("C1_E3");
        Game.StartBattle(auto: false);
        Assert.Equal("CombatLessons2B", Current);
        Game.Until(() => Scene.Find("anchor_arrow") is not null);
        CombatMgr.Instance.AutoBattleMode = true;
        Game.FinishBattle();
        Game.Step(10);
        Assert.Null(Scene.Find("anchor_arrow"));
        Assert.False(GameUI.IsOpMasked);
        Assert.True(Knows("CombatLessons2B"));
    }

    [Fact]
    public void Only_the_named_hero_can_be_dragged_and_only_to_the_marked_cell()
    {
        Game.Given(player => player.AtStop("C1_E5"));
        Game.ToCity();
        Game.Step(60);
        Game.Click("buttonBattle");
        Follow(() => GameUI.CurrentScreen == "BattlePveSetup");
        Game.Until(() => GameUI.IsIdle);
        Game.Click("buttonConfirm");
        Game.Until(() => GameUI.CurrentScreen != "BattlePveSetup" && GameUI.IsIdle);
        Game.Step(40);
        Game.Click("btnFight");
        Game.Until(() => TActionDeployDrag.IsWorking);
        Game.Step(60);

        Drag("Hero_Sorrel", new(0, 2));
        Assert.True(TActionDeployDrag.IsWorking);
        Drag("Hero_Brann", new(1, 5));
        Assert.NotEqual(new DeployGridPosition(1, 5), ArmyOf("Hero_Brann").OccupyOrigin);
        Drag("Hero_Brann", new(0, 2));
        Assert.Equal(new DeployGridPosition(0, 2), ArmyOf("Hero_Brann").OccupyOrigin);

        Game.Until(() => GamePanelTutorial.Ins!.hintBut!.ActiveInScene);
        Drag("Hero_Sorrel", new(3, 3));
        Game.Until(() => Knows("PlacingB"));
        Game.StartBattle();
    }

    static Army ArmyOf(string hero) => CombatObjMgr.Instance.GetAllArmies().First(army => army.Team == Team.TEAM_FRIEND && army.MyHero.info.id == hero);

    void Drag(string hero, DeployGridPosition cell)
    {
        Game.Hand.Drag(PixelOf(ArmyOf(hero).Node.Position + Vector3.UnitY), PixelOf(DeployMgr.Instance.AttackDeployArea!.GridToWorld(cell)));
        Game.Step(20);
    }
}
