/*
 * Plays the town as a player sees it: name plates, camera flights, locked and opened buildings,
 * walking people, background noise and memory use. Arrive enters the town and waits until the
 * plates are up, and most checks then compare the plates or the camera with that resting state.
 * Clicks are aimed by projecting live positions to the screen, and BuildingAt goes the other way,
 * casting a ray to tell which building a pixel means. Waits are counted in frames, so the steps
 * between an action and its check matter.
 */
using System.Numerics;
using static net.quarnel.proto.BuildingType;

namespace Quarnel.Tests;

public sealed class TownViewTests : TownTest
{
    static readonly BuildingType[] SCENERY = [BUILDING_CASTLE, BUILDING_GEMMINE, BUILDING_COURTYARD, BUILDING_FORGING];
    /// <summary>
    /// Except keeps the ascending order of the enum values, so this list can be compared as a
    /// sequence with ALL.Where(...) and with the sorted set of reached buildings.
    /// </summary>
    static readonly BuildingType[] ALL = [.. Enum.GetValues<BuildingType>().Except([BUILDING_NONE, BUILDING_END, .. SCENERY])];

    [Theory]
    [InlineData(1024, 768)]
    [InlineData(1920, 1080)]
    [InlineData(2340, 1080)]
    public void A_few_drags_reach_every_building_and_each_plate_on_the_way_stands_free_and_means_its_own(int width, int height)
    {
        Screen.Resize(width, height);
        Arrive();
        var reached = new HashSet<BuildingType>();
        // One long drag to the right goes towards one end of the town. The loop then works back in
        // twelve short drags to the left, 108 pixels each at a height of 1080, and checks the
        // plates at each stop.
        Pan(width * 0.6f);
        for (var stop = 0; stop < 12; stop++)
        {
            var shown = ALL.Where(IsShown).ToDictionary(type => type, type => UIBuildingNames.PlaceOf(Plate(type).outline));
            Assert.True(shown.Count >= 6, $"Only {string.Join(", ", shown.Keys)} at stop {stop}.");
            foreach (var (type, place) in shown)
            {
                // Cutting the plate to the screen must not make it narrower, or part of its name
                // would be off the side.
                Assert.Equal(place.Size.X, place.Cut(new(0, 0, width, height)).Size.X, 0.01f);
                Assert.False(UiInput.IsOverUi(place.Centre), $"{type} lies under the interface.");
                // A plate always overlaps itself, so exactly one hit means that no other plate
                // touches it.
                Assert.Single(shown.Values, other => other.Cut(place) is { Width: > 0, Height: > 0 });
                Assert.Equal(type, BuildingAt(place.Centre));
            }
            reached.UnionWith(shown.Keys);
            Pan(-height * 0.1f);
        }
        Assert.Equal(ALL, reached.Order());
    }

    [Fact]
    public void The_first_view_names_every_building()
    {
        Arrive();
        Assert.Equal(ALL, ALL.Where(IsShown));
    }

    [Fact]
    public void A_plate_fades_under_the_interface_and_comes_back()
    {
        Arrive();
        var button = Game.Hand.Find("buttonGuideBuildings");
        // The anchors go first, so that the layout does not pull the button back from where the
        // test puts it.
        button.Get<Widget>()!.Anchors.Clear();
        var home = button.Position;
        button.Position = Plate(BUILDING_SHOP).Node.Position;
        Game.Click("purse");     // a touch on the interface has the plates looked at again
        Game.Step(15);
        Assert.Equal(0, Plate(BUILDING_SHOP).body.Alpha);
        button.Position = home;
        Game.Step(15);
        Assert.True(IsShown(BUILDING_SHOP));

        Game.Click("chatToggle");
        Game.Step(100);
        Assert.NotEqual(ALL, ALL.Where(IsShown));
        Game.Hand.Back();
        Game.Step(100);
        Assert.Equal(ALL, ALL.Where(IsShown));
    }

    [Fact]
    public void The_menu_switches_the_names_off_and_on()
    {
        Arrive();
        // A double click has to count as one switch; two would leave the names on.
        Game.Hand.DoubleClick(Game.Hand.Find("buttonGuideBuildings"));
        Game.Step(30);
        Assert.DoesNotContain(ALL, IsShown);
        Game.Click("buttonGuideBuildings");
        Game.Step(30);
        Assert.Equal(ALL, ALL.Where(IsShown));
    }

    [Fact]
    public void A_tap_leads_up_to_a_building_and_into_it_and_the_way_back_ends_in_the_town()
    {
        Arrive();
        var home = Eye.Position;
        Tap(BUILDING_HEROTEMPLE);
        Game.Until(() => GameUI.CurrentScreen != "Manor" && GameUI.IsIdle && Eye.IsCameracIdleFocus);
        Assert.DoesNotContain(ALL, IsShown);

        Game.Hand.Back();
        UntilHome();
        // The camera glides home, so a small distance is allowed here, unlike where it must not
        // have moved.
        Assert.True(Vector3.Distance(home, Eye.Position) < 0.1f);
        Assert.Equal(ALL, ALL.Where(IsShown));

        // A drag whose release came on another screen must not stay open in the town and swallow
        // the next tap.
        LetGoOnAnotherScreen();
        Tap(BUILDING_HEROTEMPLE);
        Game.Until(() => GameUI.CurrentScreen != "Manor" && GameUI.IsIdle);
    }

    [Fact]
    public void The_free_try_shines_over_the_cellar_after_a_battle_too()
    {
        Game.Given(static player => player.AtStop("C2_E8"));
        Arrive();
        Game.Step(150);
        Assert.True(Shines());
        Game.ToDeploy("C1_E1");
        Game.Click("buttonBack");
        Game.Until(static () => GameUI.IsIdle && GameUI.CurrentScreen != "CombatDeploy");
        // The number of screens between the deployment and the town is not fixed here, so Back is
        // pressed until the Manor shows, five times at most.
        for (var i = 0; i < 5 && GameUI.CurrentScreen != "Manor"; i++)
        {
            Game.Hand.Back();
            Game.Step(120);
        }
        UntilHome();
        Game.Step(150);
        Assert.True(Shines());

        // Asks for ActiveInScene, because the effect's node may exist while it is switched off.
        bool Shines() => World.Root.GetAllDown<Component>().Exists(static part => part.Node.ActiveInScene && part.Node.Name.Contains("fx_rol_free_hud"));
    }

    [Fact]
    public void A_locked_building_says_what_it_needs_and_the_camera_stays()
    {
        Arrive();
        var home = Eye.Position;
        Tap(BUILDING_SHOP);
        Game.Step(10);
        Assert.True(Shows("Market: opens at player level 3."));
        Assert.Equal(home, Eye.Position);

        // A link takes another way in than a tap, and has to give the reason for the lock as well.
        BuildingBehavior.Instance.OpenBuildingScreen(BUILDING_ALLIANCE, "", buildingEnter: false, force: false, forceToTab: 0);
        Game.Until(() => Shows("Guest House: opens at player level 12."));
    }

    [Fact]
    public void A_house_with_nothing_behind_it_does_not_answer()
    {
        Arrive();
        var home = Eye.Position;
        foreach (var house in World.Root.GetAllDown<BuildingSelectHelper>().Where(house => SCENERY.Contains(house.buildingType)))
        {
            // The collider's centre is local to the house, so it is turned into a world point
            // before it is projected.
            var body = PixelsOf(house.Node.PointToWorld(house.Node.Get<BoxCollider>()!.Centre));
            // Makes sure that the click lands on this very house; otherwise a miss would pass for
            // a house that does not answer.
            Assert.Equal(house.buildingType, BuildingAt(body));
            Game.Hand.Click(body);
            Game.Step(30);
            Assert.Equal((home, "Manor"), (Eye.Position, GameUI.CurrentScreen));
        }
    }

    /// <summary>
    /// The camera rests on the building that is tapped, or on another one.
    /// </summary>
    [Theory]
    [InlineData(BUILDING_HEROTEMPLE)]
    [InlineData(BUILDING_MAP)]
    public void A_tap_while_the_camera_shows_a_building_still_leads_in(BuildingType shown)
    {
        Arrive();
        Building(shown).FocusCamera();
        Game.Until(() => Eye.IsCameracIdleFocus);
        Game.Step();
        // The second tap comes 3 frames after the first, while that may still be under way.
        // Together they must lead into the hall once and leave no mask over the interface. The
        // place is worked out anew each time, as the camera may have moved.
        for (var tap = 0; tap < 2; tap++)
        {
            Game.Hand.Click(PixelsOf(Building(BUILDING_HEROTEMPLE).GetHUD().Position));
            Game.Step(3);
        }
        Game.Until(() => GameUI.CurrentScreen == "Hero", frames: 200);
        Assert.False(GameUI.Objects!.MaskUIStatus);
    }

    [Fact]
    public void A_new_level_opens_a_building_and_shows_it_until_the_player_drags()
    {
        Arrive();
        // Level 3 is what the shop needs. The level is set by hand, so the check for newly opened
        // buildings has to be called too.
        PlayerMgr.GetLocalPlayer()!.level = 3;
        BuildingBehavior.Instance.CheckUnlockBuilding();
        Game.Until(() => Eye.IsCameracIdleFocus);
        // The first shape is the open building and the second the locked one; exactly the first
        // may be visible.
        Assert.Equal([true, false], Building(BUILDING_SHOP).buildingLeveled.Select(level => level!.Active));
        Assert.False(Plate(BUILDING_SHOP).IsLocked);

        Pan(-50);
        Assert.False(Eye.IsCameracIdleFocus);
    }

    [Fact]
    public void A_building_that_has_opened_during_a_battle_is_told_of_at_home()
    {
        Arrive();
        Game.ToDeploy("C1_E1");
        // Changes the player in the realm while the town is not on screen, so the news has to wait
        // for the return.
        Game.Given(static player => player.AtLevel(3));
        Game.Step(60);
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
        Game.UntilCity();
        UntilDialog("PlayerLevelUp");
        // The level-up dialog comes first; the message about the shop is looked for only after it
        // has been closed.
        GameUI.CloseDialog("PlayerLevelUp");
        Game.Until(() => Shows(UIUtility.GetLocal("BUILDING/SHOP_OPEN")), frames: 300);
        Assert.Equal([true, false], Building(BUILDING_SHOP).buildingLeveled.Select(level => level!.Active));
    }

    [Fact]
    public void The_gate_tells_when_it_stands_open_and_the_hall_waits_for_the_camera_too()
    {
        Arrive();
        var told = new List<string>();
        // The second call for the same gate takes the place of this callback, so "replaced" must
        // not turn up in the list.
        Building(BUILDING_MAP).SetVisualActive(() => told.Add("replaced"));
        Building(BUILDING_MAP).SetVisualActive(() => told.Add("gate"));
        Building(BUILDING_HEROTEMPLE).SetVisualActive(() => told.Add("hall"));
        Game.Step(5);
        Assert.Empty(told);
        Game.Step(60);
        Assert.Equal(["gate"], told);
        // The hall's callback has not come after 65 frames, though the gate's has; it needs the
        // camera on the building.
        Building(BUILDING_HEROTEMPLE).FocusCamera();
        Game.Step(90);
        Assert.Equal(["gate", "hall"], told);

        // Back at idle, the gate can be opened anew and must report once more.
        Building(BUILDING_MAP).SetVisualIdle();
        Game.Step(30);
        Building(BUILDING_MAP).SetVisualActive(() => told.Add("again"));
        Game.Step(60);
        Assert.Equal("again", told[^1]);
    }

    [Fact]
    public void A_plate_shows_what_is_most_urgent_and_counts_down_what_can_be_called_off()
    {
        Arrive();
        // Both flags are set, but one state at a time may be visible: the fortune teller goes
        // before the shop, which shows up as soon as the other is cleared.
        var plate = Plate(BUILDING_SHOP);
        (plate.ShopReady, plate.FortuneTellerReady) = (true, true);
        Assert.Equal(UIBuildingHUD.State.FortuneTellerReady, Assert.Single(plate.states, cfg => cfg.root!.Active).state);
        plate.FortuneTellerReady = false;
        Assert.Equal(UIBuildingHUD.State.ShopReady, Assert.Single(plate.states, cfg => cfg.root!.Active).state);

        var work = new Work();
        plate.SetProgressBar(3, 6, work);
        Assert.Equal(0.5f, plate.progressBar!.Value);
        Game.Step(15);
        Game.Hand.Click(plate.buttonCancel!.Node);
        Assert.True(work.IsCancelled);
        Game.Step(120);
        // Calling the work off must also take the bar away, for which it gets 120 frames.
        Assert.False(plate.progressBar.IsLive);
    }

    [Fact]
    public void People_walk_from_stand_to_stand_never_share_one_and_stop_for_a_tap()
    {
        Arrive();
        var people = World.Root.GetAllDown<CityVisualEntity>().ConvertAll(entity => entity.Node);
        var stands = World.Root.GetAllDown<CityTroopVisualPoint>().ConvertAll(point => point.Node);
        Assert.Equal(8, people.Count);
        var visits = people.ToDictionary(figure => figure, _ => new HashSet<Node>());
        // Each round is 30 frames. It runs for at least 90 rounds, to give two people time to meet
        // at one stand, and then until each has been at two stands, with 900 rounds as the limit.
        for (var second = 0; second < 900 && (second < 90 || visits.Values.Any(seen => seen.Count < 2)); second++)
        {
            Game.Step(30);
            foreach (var stand in stands)
            {
                // Only an exact match of place and rotation counts as standing there, so somebody
                // passing by is not taken for a second visitor.
                var there = people.FindAll(figure => figure.Position == stand.Position && figure.Rotation == stand.Rotation);
                Assert.InRange(there.Count, 0, 1);
                foreach (var figure in there) visits[figure].Add(stand);
            }
        }
        Assert.All(visits.Values, seen => Assert.True(seen.Count > 1));

        // Somebody more than 1 away from each stand, whose head is the first thing the ray meets,
        // so that the click cannot hit another figure or a house in front.
        Node? Walker() => people.Find(figure => stands.TrueForAll(stand => Vector3.Distance(stand.Position, figure.Position) > 1) && HitAt(Head(figure)) == figure);
        Game.Until(() => Walker() is not null);
        var walker = Walker()!;
        Game.Hand.Click(Head(walker));
        // The stop gets 3 frames to take effect before the place is noted. He must then stand for
        // 45 frames and be walking again within 75 more.
        Game.Step(3);
        var stopped = walker.Position;
        Game.Step(45);
        Assert.Equal(stopped, walker.Position);
        Game.Step(75);
        Assert.NotEqual(stopped, walker.Position);
    }

    [Fact]
    public void The_towns_noise_rises_from_silence_and_stays_outside_the_hall()
    {
        // Starts the game without Arrive, because the clip has to be in place before the ambience
        // begins, and the silence at its start would be over by then.
        Game.Start();
        Game.Until(() => SoundMgr.SoundMgrObj is not null);
        var town = SoundMgr.Get("amb_town", load: false)!;
        town.clip = new Sound(30);                          // tests have no recordings
        Game.Until(() => World.Root.GetDown<CityAmbienceMgr>() is not null);
        var (noise, full) = (World.Root.GetDown<CityAmbienceMgr>()!, town.volume);
        Assert.Equal(0, noise.source!.Volume, 0.05f);
        Game.Until(() => noise.source.Volume == full, frames: 300);

        UntilHome();
        Tap(BUILDING_HEROTEMPLE);
        Game.Until(() => !CityAmbienceMgr.IsEnabled, frames: 300);
        Game.Hand.Back();
        Game.Until(() => CityAmbienceMgr.IsEnabled && noise.source.Volume == full, frames: 300);
    }

    [Fact]
    public void A_resting_or_moving_town_leaves_no_garbage()
    {
        Arrive();
        ChatMgr.Instance.Shutdown();        // the realm answers it in this same thread
        // Lets what is made once, on first use, be over before the measuring starts.
        Game.Step(1800);
        Assert.Equal(0, Garbage(() =>
        {
            for (var i = 0; i < 1200; i++)
            {
                // Drags 60 frames by 3 and 60 by -3, so the view swings 180 out and back ten times
                // in 1200 frames and ends where it began.
                Eye.ModuleCtrl!.OnDrag(new(i % 120 < 60 ? 3 : -3, 0));
                Game.Step();
            }
        }));
    }

    sealed class Work : ICancelable
    {
        public bool IsCancelled;
        public void CancelIt() => IsCancelled = true;
    }

    static CameraModuleCtrl Eye => (CameraModuleCtrl)GameCore.CityCamera!;

    void Arrive()
    {
        Game.ToCity();
        UntilHome();
    }

    /// <summary>And until the plates are up.</summary>
    void UntilHome()
    {
        UntilScreen("Manor");
        Game.Step(60);
    }

    static BuildingCtrl Building(BuildingType type) => BuildingBehavior.Instance.GetCtrl(type)!;

    static UIBuildingHUD Plate(BuildingType type) => Building(type).GetBuildingHUD()!;

    /// <summary>
    /// Needs an alpha of exactly 1, so a plate that is still fading counts as not shown.
    /// </summary>
    static bool IsShown(BuildingType type) => Plate(type) is { outline.IsLive: true, body.Alpha: 1 };

    static void Tap(BuildingType type) => Game.Hand.Click(UIBuildingNames.PlaceOf(Plate(type).outline).Centre);

    static Vector2 PixelsOf(Vector3 place) => Eye.MyCamera.ToScreen(place).AsVector4().AsVector2();

    static Vector2 Head(Node figure) => PixelsOf(figure.Position + new Vector3(0, 2, 0));

    static Node? HitAt(Vector2 pixels) => Physics.Cast(Eye.MyCamera.RayAt(pixels), 1000, Eye.SelectionLayer, out var hit) ? hit.Collider.Node : null;

    static BuildingType BuildingAt(Vector2 pixels)
    {
        var hits = new Hit[4];
        var count = Physics.CastAll(Eye.MyCamera.RayAt(pixels), 1000, Eye.SelectionLayer, hits);
        // A person or another collider may stand in front, so up to four hits are searched for the
        // first with a building helper. First throws when there is none.
        return hits.Take(count).Select(hit => hit.Collider.Node.Get<BuildingSelectHelper>()).First(helper => helper is not null)!.buildingType;
    }

    /// <summary>Of a drag that began in the town.</summary>
    void LetGoOnAnotherScreen()
    {
        // The press and the move happen in the town, the release only after the switch to the
        // credits, so the town does not see the drag end.
        var from = new Vector2(Screen.Width * 0.3f, Screen.Height * 0.4f);
        Input.Push(new(InputKind.Down) { Place = from });
        Game.Step();
        Input.Push(new(InputKind.Move) { Place = from + new Vector2(100, 0) });
        Game.Step();
        ClientContext.Instance.SwitchIn(ContextNodeType.Credit);
        UntilScreen("Credit");
        Input.Push(new(InputKind.Up) { Place = from });
        Game.Step();
        Game.Hand.Back();
        UntilHome();
    }

    void Pan(float by)
    {
        var from = new Vector2(Screen.Width * 0.3f, Screen.Height * 0.4f);
        Game.Hand.Drag(from, from + new Vector2(by, 0));
        // Gives the camera time to glide to rest, so that positions read afterwards hold still.
        Game.Step(90);
    }
}
