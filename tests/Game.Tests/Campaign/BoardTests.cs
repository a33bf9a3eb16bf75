/*
 * The campaign board is tested as the player meets it: chapters are entered and left by camera
 * flights, stops rise with statues and glows, and a click on a stop opens its set-up. OpenBoard
 * places the player on the road and opens the board, Enter and FlyOut move between the whole road
 * and one chapter, and the small readers tell what stands there. Flights and rising stops take
 * time, so the helpers wait for them before a test clicks or compares. Two further tests cover
 * events that appear on the board and leave when their time is over.
 */
using System.Numerics;
using Quarnel.Realm;

namespace Quarnel.Tests;

public sealed class BoardTests : RoadTest
{
    /// <summary>A side event that the test begins and ends.</summary>
    sealed class Visitor : CampaignStandaloneNode
    {
        public bool isHere;
        public int opened;

        public override bool IsTriggered => isHere;

        /// <summary>
        /// The rest of the time is a constant, and isHere stays true once set, so the visitor's
        /// departure has to come from the running clock and not from the test.
        /// </summary>
        public override float RemainingTime => 3;

        protected override void OpenEvent() => opened++;
    }

    sealed class VisitorStatue : CampaignNodeBossStatue
    {
        /// <summary>
        /// Null means that there is no figure to put up.
        /// </summary>
        protected override UIBattlePveHeroInfo? FindBoss() => node_owner.IsFinished ? new() { name = "Boar", model = "RIG_thornback" } : null;
    }

    static Node Eye => Camera.Main!.Node;

    /// <summary>
    /// Inactive signs count too, so those that are hidden but not removed show up as leftovers.
    /// </summary>
    static int Signs => CombatHudRoot.go!.GetAllDown<UICampaignHUD>(inactiveToo: true).Count;

    static int Labels => GameUI.PrimaryUI!.GetAllDown<UIMapRegionInfo>(inactiveToo: true).Count;

    static CampaignNode StopOnBoard(string name) => CampaignMgr.GetNode(name)!;

    /// <summary>
    /// A statue counts when its moving part has risen above zero and a character hangs below it.
    /// The figure may arrive after the stop has risen, so some tests wait for this.
    /// </summary>
    static bool HasStatue(string name) =>
        StopOnBoard(name).Node.Get<CampaignNodeBasicStatue>()!.bob_ctrl is { Position.Y: > 0 } statue && statue.GetDown<CharacterDef>() is not null;

    static bool Glows(string name) => StopOnBoard(name).Node.Get<CampaignNodeCanDoFx>()!.IsGlowing;

    void OpenBoard(string nextStop)
    {
        Game.Given(player => player.AtStop(nextStop));
        Home();
        ToBoard();
    }

    void ToBoard()
    {
        ToMap();
        Game.Click("btnWholeRoad");
        UntilScreen("Campaign");
        Settle();
    }

    void Enter(int chapter)
    {
        Press(CampaignMap.Instance!.GetArea(chapter)!.hud!.btnEnter);
        UntilRisen(chapter);
    }

    void UntilRisen(int chapter)
    {
        // A stop that has been built may still be rising; clicks and comparisons wait until each
        // one in the chapter has come to rest.
        Game.Until(() => CampaignMap.Instance!.GetArea(chapter)!.nodes.All(node => node.NodeState == CampaignNode.State.BobEnd));
        Settle();
    }

    void TapOnBoard(string stop)
    {
        // The stop's place is projected through the camera and clicked as a point on the screen,
        // so the stop must be in view.
        var at = Camera.Main!.ToScreen(StopOnBoard(stop).Node.Position);
        Game.Hand.Click(new Vector2(at.X, at.Y));
    }

    void FlyOut()
    {
        Game.Click("btnBack");
        // The flight is a tween on the camera node; its end marks the arrival.
        Game.Until(() => !Tween.IsRunning(Eye));
        Settle();
    }

    [Fact]
    public void A_stop_on_the_board_opens_its_set_up_and_back_leads_to_its_chapter()
    {
        OpenBoard("C2_E3");
        // The fog lies on chapters three to five, as the player has come no further than the
        // second.
        Assert.Equal([false, false, true, true, true], CampaignMap.Instance!.fogRoots.Select(fog => fog!.Node.Children[0].Active));
        // The press on a chapter under fog must not start a flight.
        Press(CampaignMap.Instance.GetArea(3)!.hud?.btnEnter);
        Assert.False(CampaignMgr.IsRegionView);

        Enter(1);
        Game.Until(() => HasStatue("C1_E1") && HasStatue("C1_E7"));
        Assert.NotNull(StopOnBoard("C1_E7").Node.Get<CampaignNodeStatue>());
        Game.Click("btnNextChapter");
        UntilRisen(2);
        Assert.Equal("Chapter 2: The Long Weir", Game.Text("chapterName"));
        // The statues of the chapter left behind are taken down.
        Assert.False(HasStatue("C1_E1"));
        // Of the three stops, the one already done has a statue, the next one glows, and the one
        // after it has neither.
        Assert.Equal([true, false, false], new[] { "C2_E2", "C2_E3", "C2_E4" }.Select(HasStatue));
        Assert.Equal([false, true, false], new[] { "C2_E2", "C2_E3", "C2_E4" }.Select(Glows));
        Assert.Equal(8, Signs);

        var cellar = World.Root.GetDown<CampaignDungeon>()!.keyName;
        TapOnBoard(cellar);
        Settle();
        Assert.True(Shows(UIUtility.GetLocal(DungeonMgr.GetDungeonDef(cellar)!.locLockTip)));
        TapOnBoard("C2_E4");
        // A stop that is not yet reached must leave the board open.
        Settle();
        Assert.Equal("Campaign", GameUI.CurrentScreen);
        TapOnBoard("C2_E2");
        // This tap follows without a pause. The first one wins, so the set-up that opens belongs
        // to C2_E2.
        TapOnBoard("C2_E3");
        UntilScreen("BattlePveSetup");
        Settle();
        Assert.Equal("C2_E2_Tier1", CampaignMgr.CampaignUID);

        Game.Hand.Back();
        UntilScreen("Campaign");
        UntilRisen(2);
        Assert.Equal("Chapter 2: The Long Weir", Game.Text("chapterName"));
        FlyOut();
        Assert.Equal(0, CampaignMgr.RegionNo);
        Assert.Equal(0, Signs);
        Enter(1);
    }

    [Fact]
    public void Every_flight_ends_over_its_chapter_and_back_ends_over_the_whole_road()
    {
        OpenBoard("C5_E2");
        var rig = CampaignConfig.Instance!;
        // The chapters use three kinds of camera control, so the loop goes through each kind at
        // least once.
        Assert.Equal(3, rig.chapters.DistinctBy(region => region.ctrlType).Count());
        foreach (var (index, region) in rig.chapters.Index())
        {
            // The list counts from 0, the chapters from 1.
            Enter(index + 1);
            Assert.Equal(0, Vector3.Distance(region.pos, Eye.Position), tolerance: 0.01);
            // A quaternion and its negative describe the same rotation, so a dot product of -1 is
            // as good as 1.
            Assert.Equal(1, Math.Abs(Quaternion.Dot(region.rotation, Eye.Rotation)), tolerance: 1e-4);
            Assert.True(region.bgRegion!.Node.Active);
            FlyOut();
            Assert.Equal(0, Vector3.Distance(rig.zoomLevels[1].pos, Eye.Position), tolerance: 0.01);
            Assert.False(region.bgRegion.Node.Active);
        }

        // The key leads home from here, and only there out of the game.
        Game.Hand.Back();
        Game.Step(10);
        Assert.False(Shows(UIUtility.GetLocal("MINIMIZE_INFO")));
        UntilScreen("Manor");
        Settle();
        Game.Hand.Back();
        Game.Step(10);
        Assert.True(Shows(UIUtility.GetLocal("MINIMIZE_INFO")));
    }

    [Fact]
    public void An_arrow_points_at_the_next_stop_also_after_a_look_at_its_set_up()
    {
        OpenBoard("C1_E3");
        Enter(1);
        TapOnBoard("C1_E3");
        UntilScreen("BattlePveSetup");
        Settle();
        // The look at the set-up is the point here: the arrow must be there again after the board
        // has been rebuilt.
        Game.Hand.Back();
        UntilScreen("Campaign");
        UntilRisen(1);
        Assert.NotNull(GamePanelTutorial.Ins!.Node.GetDown<UITutorialArrow>());
    }

    [Fact]
    public void Ten_visits_leave_nothing_behind_and_the_town_takes_clicks()
    {
        OpenBoard("C1_E3");
        var level = LevelMgr.Instance.Current!;
        for (var visit = 1; visit <= 10; visit++)
        {
            Enter(1);
            // The glow is kept in a variable because the chapters are gone after the return to
            // town and the stop could no longer be looked up by name.
            var next = StopOnBoard("C1_E3").Node.Get<CampaignNodeCanDoFx>()!;
            Assert.True(next.IsGlowing);
            Game.Click("btnCity");
            UntilScreen("Manor");
            Settle();
            Assert.False(next.IsGlowing);
            Assert.Equal((0, 0), (Signs, Labels));
            // The level was noted before the first visit; each time its one child must be the
            // land, with no remains of the board.
            Assert.Equal("Land", Assert.Single(level.Children).Name);
            Assert.Empty(CampaignMgr.GetChapters());
            // The last round stays in the town, where the remaining checks are made.
            if (visit < 10) ToBoard();
        }
        Assert.Equal(1, Listeners("onChapterEnter"));       // the screen's own provider
        Assert.Equal(1, Listeners("onChapterExit"));
        Assert.True(Sees("buttonTopRightMenu"));
        Game.Click("BUILDING_MAP");
        UntilScreen("RegionSelect");

        // Reads the private delegate of the event by reflection and counts its subscribers. With
        // none at all the field would be null and the call would throw.
        static int Listeners(string name) => ((Delegate)typeof(CampaignMgr)
            .GetField(name, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.NonPublic)!
            .GetValue(CampaignMgr.Instance)!).GetInvocationList().Length;
    }

    [Fact]
    public void An_event_brings_its_statue_and_takes_it_away_when_its_time_is_over()
    {
        OpenBoard("C1_E3");
        Enter(1);
        var parent = new Node("Visitors") { Active = false };
        var visitor = new Node("Visitor", parent) { Position = new(27, 2, 30) }.Add<Visitor>();
        visitor.Node.Add<BoxCollider>().Size = new(3);
        var lift = StatueHinge.AddTo(new Node("Lift", visitor.Node), CampaignNodeAnimatorStatue.ON, CampaignNodeAnimatorStatue.OFF);
        lift.restPlace = new(0, -8, 0);
        visitor.Node.Add<VisitorStatue>().anchor = lift.Node;
        // The parent is switched on last, when collider, hinge and anchor are in place, so that
        // the visitor goes live fully set up.
        parent.Active = true;
        new CampaignChapter(1, [visitor]).ShowChapter(true, 0, bFast: false);
        Settle();
        Assert.False(lift.Node.Active);

        visitor.isHere = true;
        // Setting the flag is not enough; the node has to look again to notice that the event has
        // begun.
        visitor.CheckForRefresh();
        // The lift starts 8 below its place, so a local position of zero means that it has come
        // all the way up.
        Game.Until(() => lift.Node.GetDown<CharacterDef>() is not null && lift.Node.LocalPosition == Vector3.Zero);
        Game.Click("Visitor");
        Assert.Equal(1, visitor.opened);

        Game.Until(() => !lift.Node.Active);
        Game.Click("Visitor");
        // Once the statue is down, the click must not open the event a second time.
        Assert.Equal(1, visitor.opened);
    }

    [Fact]
    public void A_stray_boss_stands_in_his_chapter_and_opens_his_set_up_until_his_hour_is_over()
    {
        Game.Given(player => player.AtStop("C3_E1").AtLevel(20));
        Home();
        UntilStrayWeek();
        Game.Given(player => Strays.Seek(player, 1));
        ToBoard();
        Enter(1);
        var place = StopOnBoard("MiniEventEncounter1");
        Game.Until(() => Figure() is not null);
        Game.Click(place.Node.Name);
        UntilScreen("ScreenDailyChallenge");
        Settle();
        Game.Hand.Back();
        UntilMap();
        // Back from the challenge leads to the map, not to the board, so the board has to be
        // opened again.
        Game.Click("btnWholeRoad");
        UntilScreen("Campaign");
        Settle();
        Enter(1);
        // The board was built anew, so the old node is of no use. Figure reads this same variable
        // and follows the new one.
        place = StopOnBoard("MiniEventEncounter1");
        Game.Until(() => Figure() is not null);

        // The hour is passed by one minute, which must be enough to remove the boss and close his
        // set-up.
        Game.Pass(TimeSpan.FromMinutes(61));
        Game.Until(() => Figure() is null);
        Game.Click(place.Node.Name);
        Settle();
        Assert.Equal("Campaign", GameUI.CurrentScreen);

        CharacterDef? Figure() => place.Node.GetDown<CharacterDef>() is { IsLive: true } figure ? figure : null;
    }
}
