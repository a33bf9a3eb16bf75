/*
 * Plays the lessons around battles and disturbs them: the battle ends early, is refused, lost or
 * given up, or those who are needed fall. Game brings the player to the right place, and Follow
 * and Travel carry him through the lessons until a condition holds. Retreat and Fell then bring
 * about the end, and Game.FinishBattle tells its result. What counts afterwards is that no arrow
 * or mask is left where the player should be free, and that the lessons lead on.
 */
namespace Quarnel.Tests;

public sealed class BattleLessonTests : LessonTest
{
    [Theory]
    [InlineData(CombatResult.CombatResult_Victory)]
    [InlineData(CombatResult.CombatResult_Defeat)]
    public void A_battle_that_ends_before_its_hint_is_followed_leaves_nothing_behind(CombatResult end)
    {
        Game.Given(player => player.AtStop("C1_E3"));
        Game.ToCity();
        Game.ToDeploy("C1_E3");
        Game.StartBattle(auto: false);
        Assert.Equal("CombatLessons2B", Current);
        Game.Until(() => Scene.Find("anchor_arrow") is not null);
        // The arrow hangs below a battle element whose Id is "CombatHero_" and the hero's own
        // name, so cutting the prefix from "CombatHero_Hero_Tibb" leaves "Hero_Tibb" for ArmyOf.
        var hero = ArmyOf(Scene.Find("anchor_arrow")!.GetUp<GameBasicUI>()!.Id["CombatHero_".Length..]);
        Assert.True(hero.GetCombatStatus().abilityReady);
        // On defeat the hero under the arrow dies before the rest of his side is felled, so the
        // arrow has to go because of his death and not merely because the battle is over.
        if (end == CombatResult.CombatResult_Defeat)
        {
            hero.Die();
            Game.Step(10);
            Assert.Null(Scene.Find("anchor_arrow"));
        }
        Fell(end == CombatResult.CombatResult_Victory ? Team.TEAM_ENEMY : Team.TEAM_FRIEND);
        Assert.Equal(end, Game.FinishBattle().result);
        Game.Step(10);
        Assert.Null(Scene.Find("anchor_arrow"));
        Assert.False(GameUI.IsOpMasked);
        Assert.True(Knows("CombatLessons2B"));
    }

    [Fact]
    public void A_lessons_battle_that_the_realm_refuses_leads_to_the_city_where_the_lessons_go_on()
    {
        // Set before the start, so that the refusal is already waiting when the opening asks for
        // its battle.
        Game.Line.Refuse(MessageId.MSG_COMBAT_INIT_REQ, ErrorCode.INCOMPLETE_REQUEST);
        Game.Start();
        Game.Until(() => Current == "CombatLessonsNew1A");
        Assert.False(TutorialMgr.Instance.LoadingBlock);
        Follow(() => IsInRoadBattle);
    }

    /// <summary>He may have spent the energy otherwise, or looked on too long.</summary>
    [Theory]
    [InlineData("the hero")]
    [InlineData("our side")]
    [InlineData("the enemies")]
    public void A_lessons_fight_leads_on_when_those_have_fallen_who_were_needed_for_it(string fallen)
    {
        Game.Start();
        // The fight must be running and not paused, so that the deaths come in the middle of it
        // and not while a lesson holds it still.
        Follow(() => Current == "OpeningB" && CombatMgr.Instance.IsInCombat && !CombatTimebase.Instance.CombatPaused);
        if (fallen == "the hero") ArmyOf("Hero_Orrin").Die();
        else Fell(fallen == "our side" ? Team.TEAM_FRIEND : Team.TEAM_ENEMY);
        Follow(() => Current == "CombatLessonsNew1A");
        Game.Until(() => GameUI.CurrentScreen == "Manor");
        Assert.True(GameUI.IsOpMasked);         // nobody runs away before the first word
    }

    [Theory]
    [InlineData(CombatResult.CombatResult_Retreat)]
    [InlineData(CombatResult.CombatResult_Defeat)]
    public void Who_gives_the_first_battle_up_or_loses_it_is_free_and_can_take_the_road_again(CombatResult end)
    {
        Game.Start();
        Follow(() => IsInRoadBattle);
        Game.Step(60);
        if (end == CombatResult.CombatResult_Retreat) Retreat();
        else Fell(Team.TEAM_FRIEND);
        Assert.Equal(end, Game.FinishBattle().result);
        Assert.False(GameUI.IsOpMasked);
        Game.LeaveReport();
        Game.Step(30);
        // Free means both: no mask takes the clicks and no lesson text stands on the screen.
        // Travel then shows that the same road still leads to the lesson's end.
        Assert.Equal((false, true), (GameUI.IsOpMasked, GameUI.IsTextHidden()));
        Travel(() => Knows("CombatLessonsNew1C"));
    }

    [Fact]
    public void Only_the_named_hero_can_be_dragged_and_only_to_the_marked_cell()
    {
        Game.Given(player => player.AtStop("C1_E5"));
        Game.Start();
        Travel(() => TActionDrag.IsWorking);
        Game.Step(60);

        // Read before any drag: the cell where Sorrel stands now, and the one cell that the lesson
        // accepts at this moment.
        var (sorrel, goal) = (ArmyOf("Hero_Sorrel").OccupyOrigin, TActionDrag.DeployPosFilter);
        Drag("Hero_Sorrel", goal);
        Assert.Equal(sorrel, ArmyOf("Hero_Sorrel").OccupyOrigin);
        Assert.False(World.Root.GetDown<GameScreenDeployNew>()!.playerHeroInfo.Node.ActiveInScene);        // her card would lie under the words
        // The right hero on the wrong cell. The drag to the goal below uses the same hero, so only
        // the cell can make the difference.
        Drag("Hero_Brann", new(1, 5));
        Assert.NotEqual(new(1, 5), ArmyOf("Hero_Brann").OccupyOrigin);
        Drag("Hero_Brann", goal);
        Assert.Equal(goal, ArmyOf("Hero_Brann").OccupyOrigin);

        // IsWorking alone could still mean the drag just finished; a changed cell shows that the
        // next one has begun.
        Game.Until(() => TActionDrag.IsWorking && TActionDrag.DeployPosFilter != goal);
        var panel = GamePanelTutorial.Ins!;
        // The hint button is for those who hesitate: still hidden after 90 steps, it has to appear
        // within the next 150.
        Game.Step(90);
        Assert.False(panel.hintBut!.ActiveInScene);
        Game.Until(() => panel.hintBut.ActiveInScene, 150);
        var hand = GameUI.Objects!.Node.GetDown<UITutorialFinger>(inactiveToo: true)!;
        // A double click has to count as one press. If both clicks switched the hand, it would be
        // back where it was after each round and could not go shown, hidden, shown.
        foreach (var isShown in (bool[])[true, false, true])
        {
            Game.Hand.DoubleClick(panel.hintBut);
            Game.Step(5);
            Assert.Equal(isShown, hand.Node.ActiveInScene);
        }
        Drag("Hero_Sorrel", TActionDrag.DeployPosFilter);
        Game.Until(() => Knows("PlacingB"));
        Assert.False(panel.hintBut.ActiveInScene);
        Game.StartBattle();
    }

    void Retreat()
    {
        Game.Click("buttonPause");
        // The retreat button belongs to the pause dialog, so the dialog has to be open before the
        // next click.
        Game.Until(() => GameUI.IsDialogOpened(GameDialogCombatPause.DIALOG_NAME));
        Game.Step(20);
        Game.Click("buttonRetreat");
        Game.Step(20);
        Game.Click("buttonConfirm");
    }

    /// <summary>Everybody on that side falls.</summary>
    static void Fell(Team side)
    {
        // ToList takes the armies down before the first one dies, so a death that alters the
        // collection cannot break the loop.
        foreach (var army in CombatObjMgr.Instance.GetAllArmies().Where(army => army.Team == side).ToList()) army.Die();
    }
}
