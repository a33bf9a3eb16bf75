/*
 * Plays the campaign deploy through real touches and an answering realm: moving and swapping
 * armies, looking at cards, changing equipment, starting and leaving. Most tests run
 * HomeWithCompany, then SetUp, then act and compare Cells, which changes only when a drag is let
 * go. Message counts on Game.Line show what was asked of the realm, and food shows what it cost.
 * Where the field is built anew, a test waits for the next init request before it waits for the
 * deploy, since the old field would satisfy the second wait at once.
 */
using System.Numerics;
using Quarnel.Ui.Testing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class DeployTests : DeployTest
{
    /// <summary>
    /// AT_FIRST is where the company stands when no usable cell is saved. The names are in
    /// alphabetical order because Cells sorts them.
    /// </summary>
    const string MEADOW = "C1_E3", FROST = "C5_E1", AT_FIRST = "Brann 0/2, Sorrel 1/3, Wenna 0/3";

    /// <summary>
    /// Handed to DeployReload.Run, it asks for the meadow once more with the team unchanged, so the
    /// reload itself is what gets tested.
    /// </summary>
    sealed class SameTeamAgain : BattleEditTeamBasicSnapshot
    {
        public override bool TurnForward()
        {
            CombatMessage.SendCampaignCombatInitReq(MEADOW, 1);
            return true;
        }
    }

    /// <summary>
    /// Looked up again at each use, and it throws when the enemy has no melee army.
    /// </summary>
    static Army Foe => CombatObjMgr.Instance.GetAllArmies().First(army => army.Team == Team.TEAM_ENEMY && !army.IsRanged);

    [Fact]
    public void Armies_swap_and_move_but_never_onto_ice_and_stand_there_again_after_a_restart()
    {
        HomeWithCompany(FROST);
        SetUp(FROST);
        Assert.Equal(AT_FIRST, Cells);

        Grab(Own(BRANN));
        // 0/2 is Brann's own cell, so this release must count as no move.
        MoveTo(0, 2);       // a finger that slipped, and came back
        LetGo();
        // Column -3 lies off the grid, so the drag picks up nobody although it ends on a cell.
        Game.Hand.Drag(Pixel(-3, 6), Pixel(3, 5));
        Assert.Equal(AT_FIRST, Cells);

        Grab(Own(BRANN));
        MoveTo(1, 3);
        // Sorrel already steps over to Brann's cell while Brann hovers on hers, but the grid's
        // occupiers stay as they were until the release.
        AssertStandsOn(Own(SORREL), 0, 2);
        Assert.Equal(AT_FIRST, Cells);
        MoveTo(1, 5);
        // Moving on to the empty 1/5 takes the preview back, and Sorrel returns to 1/3.
        AssertStandsOn(Own(SORREL), 1, 3);
        MoveTo(1, 3);
        LetGo();
        const string SWAPPED = "Brann 1/3, Sorrel 0/2, Wenna 0/3";
        Assert.Equal(SWAPPED, Cells);

        Grab(Own(BRANN));
        MoveTo(2, 6);
        // An obstacle occupies 2/6: the indicator turns invalid, and the release sends Brann back
        // to 1/3 with the valid material restored.
        Assert.Same(Area.cellMatOccupiedInvalid, Own(BRANN).OccupierIndicator!.Shared[0]);
        LetGo();
        AssertStandsOn(Own(BRANN), 1, 3);
        Assert.Same(Area.cellMatOccupiedValid, Own(BRANN).OccupierIndicator!.Shared[0]);
        Assert.IsType<DeployObstacle>(Area.GetCell(2, 6)!.occupier);

        Drag(Own(BRANN), -2, 2);        // beyond the front, where Sorrel's is the nearest cell
        // A release off the grid is not pulled to the nearest cell, so no swap with Sorrel
        // happens.
        Assert.Equal(SWAPPED, Cells);
        AssertStandsOn(Own(SORREL), 0, 2);

        Drag(Own(WENNA), 3, 5);
        Game.Click("buttonStart");
        Game.Until(() => Battle.IsInCombat);
        // The pair is row, then column, the reverse of Cells, where the same place reads 3/5.
        Assert.Equal((5, 3), (Own(WENNA).DeployRow, Own(WENNA).DeployColumn));
        Game.Restart();
        SetUp(FROST);
        Assert.Equal("Brann 1/3, Sorrel 0/2, Wenna 3/5", Cells);
    }

    [Fact]
    public void A_cell_saved_on_the_meadow_gives_way_to_the_ice_in_every_deploy()
    {
        HomeWithCompany(FROST);
        // Saves column 2, row 0 for Wenna, a cell that the meadow accepts and the ice does not.
        Player.Teams.UpdateTeamDeploySettings(BattleTeamType.BattleTeam_Campaign, WENNA, 2, 0, null);
        // The meadow comes after the ice to show that falling back there did not overwrite the
        // saved cell. With Wenna away at 2/0, Brann takes the front cell 0/3 instead of 0/2. The
        // ice twice in a row shows that the fallback repeats.
        foreach (var (stop, cells) in new[] { (FROST, AT_FIRST), (MEADOW, "Brann 0/3, Sorrel 1/3, Wenna 2/0"), (FROST, AT_FIRST), (FROST, AT_FIRST) })
        {
            SetUp(stop);
            Assert.Equal(cells, Cells);
        }
    }

    [Fact]
    public void Wennas_marks_follow_her_and_tell_who_gains_and_who_loses()
    {
        HomeWithCompany(MEADOW);
        SetUp(MEADOW);
        var reached = new SortedDictionary<string, int>();
        // Keeps the latest icon count for each unit; the sorted keys put Brann, Sorrel and Wenna
        // in a fixed order for the comparisons.
        Deploy.onArmyDeployEffectChange += (id, icons) => reached[CombatObjMgr.Instance.GetArmy(id)!.MyHero.info.id] = icons.Count;
        var marks = Own(WENNA).DeployAbility!;

        Grab(Own(WENNA));
        MoveTo(1, 2);
        Assert.Equal(Area.GridToWorld(1, 2), marks.Node.Position);
        // The marks move along during the drag, but who gains is told only after the release.
        Assert.Empty(reached);
        LetGo();
        Assert.Equal([(BRANN, 0), (SORREL, 1), (WENNA, 0)], reached.Select(pair => (pair.Key, pair.Value)));

        // Wenna stands on 1/2, so the two swap and she goes to 0/2. Her marks now reach Brann
        // instead of Sorrel, and Sorrel has to be told of her loss with a count of 0.
        Drag(Own(BRANN), 1, 2);
        Assert.Equal(Area.GridToWorld(0, 2), marks.Node.Position);
        Assert.Equal([(BRANN, 1), (SORREL, 0), (WENNA, 0)], reached.Select(pair => (pair.Key, pair.Value)));

        var texts = new ArmyDeployTextMgr();
        texts.UpdateIndicators([marks]);
        texts.UpdateIndicators([marks]);
        // The added strings cover the latest update only: the second call brought the same marks,
        // so nothing is new. An empty list then yields one deletion.
        Assert.Empty(texts.GetAddedStrings());
        texts.UpdateIndicators([]);
        Assert.NotEqual("", Assert.Single(texts.GetDeletionStrings()));
    }

    [Fact]
    public void An_enemys_barrier_shows_its_card_but_neither_a_cell_nor_the_players_grid()
    {
        HomeWithCompany(MEADOW);
        // The field is laid out directly, with a barrier among the foes, instead of through SetUp;
        // hence the wait of its own before Pixel is used.
        new Battleground(World).Deploy(new(Fighters.Of("Hero_Brann"), [Fighters.One("Hero_Ivo", 0), Fighters.One("Barrier_Brambles")]));
        Game.Step(120);
        var brambles = Battleground.ArmyOf("Barrier_Brambles", Team.TEAM_ENEMY);
        // The barrier has no cell indicator, yet a click on it must still open the enemy card.
        Assert.Null(brambles.Node.Get<SpellAbilityBot>()!.OccupierIndicator);
        Game.Hand.Click(Pixel(brambles.Position));
        Game.Step(30);
        Assert.Equal(DeployMgr.State.ViewingEnemyArmy, Deploy.CurrentState);
        Assert.True(View.OpponentHeroInfo.IsLive);
    }

    [Fact]
    public void An_enemy_shows_its_card_and_its_path_and_only_the_ground_puts_them_away()
    {
        HomeWithCompany(MEADOW);
        SetUp(MEADOW);
        var before = Foe.Position;
        // A drag on an enemy acts like a click: it shows the card, and the army stays where it
        // was.
        Game.Hand.Drag(Pixel(Foe.Position), Pixel(Foe.Position) + new Vector2(30, 0));
        Game.Step(60);
        Assert.Equal(before, Foe.Position);
        var card = View.OpponentHeroInfo;
        Assert.True(card.IsLive && !View.playerHeroInfo.IsLive && !View.buttonAutoBattle!.IsLive);
        Assert.Equal(UIUtility.GetLocal(Foe.MyHero.Def!.DisplayName), card.heroName!.Text);
        Assert.Equal(UIUtility.NumFormat(Foe.MyHero.info.power), card.labelPower!.Text);
        Assert.True(Foe.DeployGamePath!.Markers.Count(mark => mark.ActiveInScene) > 5);

        Game.Hand.Click(card.skillItemGrid!.Node.Children[0]);
        Assert.True(View.heroAbilityInfoPopup!.IsLive);
        // Opening an ability popup must not count as leaving the enemy, or Back would have no card
        // to return to.
        Assert.Equal(DeployMgr.State.ViewingEnemyArmy, Deploy.CurrentState);
        Game.Hand.Back();
        Game.Step(30);
        Assert.True(card.IsLive && !View.heroAbilityInfoPopup.IsLive);

        // This pixel is bare ground outside the grid. It puts away card, popup and path markers
        // together, and the auto battle button returns.
        Game.Hand.Click(Pixel(-3, 6));
        Game.Step(30);
        Assert.False(card.IsLive || View.heroAbilityInfoPopup.IsLive || Foe.DeployGamePath.Markers.Any(mark => mark.ActiveInScene));
        Assert.True(View.buttonAutoBattle.IsLive);

        // Switches off only the path; the card has to open as before.
        GameCore.Instance!.UserMgr.EnemyDeployTargetLines = false;
        Game.Hand.Click(Pixel(Foe.Position));
        Game.Step(60);
        Assert.True(card.IsLive && !Foe.DeployGamePath.Markers.Any(mark => mark.ActiveInScene));
    }

    [Fact]
    public void Buttons_keep_their_clicks_and_the_field_answers_after_a_card_was_scrolled()
    {
        HomeWithCompany(FROST);
        SetUp(FROST);
        var place = View.buttonAutoBattle!.Node.Position;
        // Lays the button over Brann's cell. The distance in pixels is scaled to interface units
        // and then to world units: with an active width of 1280 on a screen of 1920, 300 pixels
        // would be 200 units.
        View.buttonAutoBattle.Node.Position += (Pixel(0, 2) - UiHost.CentreOf(View.buttonAutoBattle.Node)).AsVector3() * Ui.Root.ActiveWidth / Screen.Width
            * View.Node.WorldScale;
        Game.Hand.Click(Pixel(0, 2));
        Assert.True(Battle.SavedAutoBattleMode);
        // The click belonged to the button, so the army beneath it was not selected.
        Assert.Equal(DeployMgr.State.Idle, Deploy.CurrentState);
        // Put back, or it would go on catching touches meant for Brann.
        View.buttonAutoBattle.Node.Position = place;

        Game.Click("timeScaleControl");
        Assert.True(Battle.Saved2XBattleMode && View.secondTimeScale!.IsLive && !GameCore.Instance!.UserMgr.FirstTimeScaleNotice);

        Game.Hand.Click(Pixel(0, 3));
        var list = UiHost.CentreOf(View.playerHeroInfo.scrollView!.Node);
        // The scroll begins on the card; if its touch stayed captured there, the following drag of
        // Brann would fail.
        Game.Hand.Drag(list, list + new Vector2(0, 80));
        Drag(Own(BRANN), 3, 3);
        Assert.Equal("Brann 3/3, Sorrel 1/3, Wenna 0/3", Cells);
    }

    [Fact]
    public void A_lesson_that_forbids_an_army_lets_it_be_seen_but_not_moved()
    {
        HomeWithCompany(MEADOW);
        SetUp(MEADOW);
        // Returning false for Brann stops the drag but not the selection, so his card still
        // appears.
        Deploy.armySelectPreHandler = (id, _) => id != Own(BRANN).ArmyId;
        Drag(Own(BRANN), 3, 3);
        Assert.Equal(AT_FIRST, Cells);
        Assert.True(View.playerHeroInfo.IsLive);
    }

    [Fact]
    public void Only_the_start_costs_food_and_a_retreat_brings_it_back()
    {
        HomeWithCompany(MEADOW);
        SetUp(MEADOW);
        Grab(Own(BRANN));
        // The screen is left while the finger is down, and the release arrives afterwards; neither
        // may disturb the way back to the editor.
        Game.Hand.Back();       // in the middle of a drag
        LetGo();
        Game.Until(static () => GameUI.CurrentScreen == "BattlePveEditTeam" && GameUI.IsIdle);

        SetUp(MEADOW);
        Game.Restart();
        SetUp(MEADOW);
        Drag(Own(BRANN), 3, 3);
        DeployReload.Run(new SameTeamAgain());
        Game.UntilAnswered();
        UntilDeploy("CombatDeploy");
        // Brann's new cell survives a reload though no battle was started.
        Assert.Equal("Brann 3/3, Sorrel 1/3, Wenna 0/3", Cells);
        // Three setups, a restart and a reload have sent no start request, and the 50 food is
        // untouched.
        Assert.Equal((0, 50), (Game.Line.Count(MSG_COMBAT_START_REQ), Player.GetFood()));

        var start = UiHost.CentreOf(View.buttonStart!.Node);
        // Holding the answer lets the second click fall while the first request is still pending;
        // one request in the count shows it was ignored.
        Game.Line.Hold(MSG_COMBAT_START_REQ);
        Game.Hand.Click(start);
        Game.Hand.Click(start);
        Game.Line.Release();
        Game.Until(() => Battle.IsInCombat);
        Game.UntilAnswered();
        // The start costs 4 food, 50 down to 46.
        Assert.Equal((1, 46), (Game.Line.Count(MSG_COMBAT_START_REQ), Player.GetFood()));
        Assert.DoesNotContain(Renderer.All.ToArray(), renderer => renderer.Shared[0]?.Shader.Label == Shader.UNLIT && renderer.Order < 0);

        Battle.Retreat();
        Game.Until(() => Game.Line.Count(MSG_COMBAT_END_REQ) == 1);
        // The count proves only that the end was sent; the food returns with the answer.
        Game.UntilAnswered();
        Assert.Equal(50, Player.GetFood());
    }

    [Fact]
    public void Another_maul_and_another_awakening_bring_the_field_anew_and_cost_nothing()
    {
        const string FINE = "Tool_Brann_IronShodMaul";
        Game.Given(player =>
        {
            player.With(FINE);
            // The maul was added just before, so it is the last artifact in the list. Its level of
            // 4 is what At must report later.
            player.Data.artifacts[^1].abilityLevel = 4;
            player.Unit(BRANN).awakening = new() { awakenings = { "KINDLED", "GILDED" }, selected = "GILDED" };
        });
        HomeWithCompany(MEADOW);
        CampaignMgr.SetupCampaign(CampaignMgr.GetResCampaignInfo(MEADOW)!, 1);
        SetUp(MEADOW);

        Game.Hand.Click(Pixel(Own(BRANN).Position));
        Game.Step(30);
        Press(View.playerHeroInfo.skillItemGrid!.Node.Children[^1]);
        var tip = View.heroAbilityInfoPopup!;
        Press(tip.btnChange!.Node);
        Press(tip.gridArtifactList!.Node.GetAllDown<UIArtifactPanelListItem>().Single(row => row.curInfo!.name == FINE).Node);
        Press(tip.btnConfirm!.Node);
        // SetUp sent the first init request, the changed maul sends the second, and the awakening
        // below the third.
        UntilAnew(2);
        Assert.Equal(FINE, Own(BRANN).MyHero.info.artifact!.name);
        Assert.Equal(("Tool_Sturdy", 4), At(AbilitySlot.AS_Artifact));

        Game.Hand.Click(Pixel(Own(BRANN).Position));
        Game.Step(30);
        Press(View.playerHeroInfo.btnOption!.Node);
        // Back closes the choice without taking one, so the list must be opened again before
        // KINDLED can be clicked.
        Game.Hand.Back();
        Game.Step(30);
        Assert.False(Game.Hand.Find("KINDLED").ActiveInScene);
        Press(View.playerHeroInfo.btnOption!.Node);
        Game.Click("KINDLED");
        UntilAnew(3);
        Assert.Equal("KINDLED", Own(BRANN).MyHero.AwakeningSelected);
        Assert.Equal(("Awake_BrannKindled", 1), At(AbilitySlot.AS_Awaken));
        Assert.Equal((0, 50), (Game.Line.Count(MSG_COMBAT_START_REQ), Player.GetFood()));

        var theirs = DeployMgr.Instance.GetAbilityInfo(Own(BRANN))!;
        // The same hero is shown as an opponent's to prove that the popup then hides its change
        // button.
        theirs.isPlayer = false;
        View.OpponentHeroInfo.Show(true);
        View.OpponentHeroInfo.SetContent(theirs, null);
        Game.Step(30);
        Press(View.OpponentHeroInfo.skillItemGrid!.Node.Children[^1]);
        Assert.Equal((true, false), (tip.IsLive, tip.btnChange.Node.ActiveInScene));

        (string, int) At(AbilitySlot slot)
        {
            // Reads the data a battle would be built from, not what the screen displays. Single
            // also fails if the hero or the slot appears twice.
            var fighter = Battle.CreateBattleData().playerHeroes.Single(hero => hero.memHero!.id == BRANN);
            var ability = fighter.abilities.Single(known => known.slot == (int)slot);
            return (ability.ability, ability.level);
        }

        void Press(Node control)
        {
            Game.Hand.Click(control);
            Game.Step(30);
        }

        void UntilAnew(int asked)
        {
            // The count runs from the beginning of the test and includes SetUp's request. Waiting
            // for it first keeps UntilDeploy from accepting the old field.
            Game.Until(() => Game.Line.Count(MSG_COMBAT_INIT_REQ) == asked, frames: 60);
            Game.UntilAnswered();
            UntilDeploy("CombatDeploy");
        }
    }

    [Fact]
    public void A_reload_that_the_realm_refuses_leaves_the_field()
    {
        HomeWithCompany(MEADOW);
        SetUp(MEADOW);
        // Refuses the reload's request, not the one that built the field, so there is a standing
        // deploy to get out of.
        Game.Line.Refuse(MSG_COMBAT_INIT_REQ, ErrorCode.INCOMPLETE_REQUEST);
        DeployReload.Run(new SameTeamAgain());
        Game.UntilAnswered();
        Game.Until(() => Battle.IsIdle && GameUI.CurrentScreen == "BattlePveEditTeam", frames: 300);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    [InlineData(2340, 1080)]
    public void Every_cell_of_both_sides_is_in_the_picture_and_under_no_button_or_card(int width, int height)
    {
        HomeWithCompany(MEADOW);
        Game.Hand.Resize(width, height);
        SetUp(MEADOW);
        // Opens Wenna's card, so that its area counts as covered too.
        Game.Hand.Click(Pixel(0, 3));
        foreach (var area in (DeployAreaArmy[])[Area, Deploy.DefendDeployArea!])
            foreach (var (column, row) in new[] { (0, 0), (3, 0), (0, 6), (3, 6) })
            {
                var pixel = Pixel(area.GridToWorld(column, row));
                Assert.True(pixel.X > 0 && pixel.X < width && pixel.Y > 0 && !UiInput.IsOverUi(pixel), $"{area.Node} {column}/{row} is at {pixel}.");
            }
    }
}
