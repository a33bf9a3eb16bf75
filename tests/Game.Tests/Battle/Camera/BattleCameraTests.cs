/*
 * Checks the battle camera: framing, dragging, zooming, flights, close-ups, shakes, light and
 * tilt. Most tests call Standstill first, which pauses the fight and lets the camera settle, so
 * that a later movement comes from what the test does. Input goes in as pushed events and takes
 * effect in the steps that follow. CombatCameraControl holds the active module, and several tests
 * compare the end with the place recorded at the start, because an effect has to give the camera
 * back.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class BattleCameraTests : BattleTest
{
    sealed class Caster : IAbilityPresentationCallback
    {
        /// <summary>
        /// A count and not a flag, so that being told twice would show.
        /// </summary>
        public int Told;

        public void IAPC_OnCameraControlDone() => Told++;
    }

    static Match Duel => new(Fighters.Of("Hero_Brann", level: 30), Fighters.Of("Hero_Orrin", level: 30)) { Auto = false };
    static CombatCameraControl Control => CombatCameraControl.Instance!;
    static Camera Lens => Control.MyCamera;
    static Vector2 Middle => new Vector2(Screen.Width, Screen.Height) / 2;

    /// <summary>Both stand still on a field without screens, so that only the camera moves.</summary>
    Army Standstill()
    {
        Ground.Begin(Duel);
        Ground.Step(10);
        CombatTimebase.Instance.PauseCombat();
        GameUI.Objects!.Node.Active = false;
        // Long enough for the framing to come to rest; a place recorded earlier would still drift.
        Ground.Step(400);
        return Battleground.ArmyOf("Hero_Brann");
    }

    /// <summary>
    /// Gives a share of the screen, 0 to 1 on both axes, so that one limit fits all screen sizes.
    /// </summary>
    static Vector2 Seen(Vector3 point) => Lens.ToScreen(point).AsVector2() / new Vector2(Screen.Width, Screen.Height);

    void Drag(Vector2 by)
    {
        Input.Push(new(InputKind.Down) { Place = Middle });
        // The way is spread over ten steps so that it arrives as a movement and not as one leap.
        for (var step = 1; step <= 10; step++)
        {
            Ground.Step();
            Input.Push(new(InputKind.Move) { Place = Middle + by * step / 10 });
        }
        Input.Push(new(InputKind.Up) { Place = Middle + by });
        // Leaves time for the field to glide to a stop after the release.
        Ground.Step(20);
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1024, 768)]
    [InlineData(2340, 1080)]
    public void The_camera_keeps_every_army_in_the_picture_and_comes_nearer_as_they_meet(int width, int height)
    {
        Screen.Resize(width, height);
        // A function and not a list, so that each side gets heroes of its own.
        List<BattleHero> Corners() => [Fighters.One("Troop_Spearman", 0, 3), Fighters.One("Troop_Boar", 6, 3), Fighters.One("Troop_Blank", 3, 0)];
        Ground.Begin(new(Corners(), Corners()));
        var heights = new List<float>();
        Ground.Stepped += () =>
        {
            // The framing is judged only once combat runs, which also makes heights[0] the height
            // at its start.
            if (!Battle.IsInCombat) return;
            heights.Add(Lens.Node.Position.Y);
            foreach (var army in CombatObjMgr.Instance.GetAllArmies().Where(army => army.IsAlive))
                Assert.True(Seen(army.Position) is { X: > 0.01f and < 0.99f, Y: > 0.15f and < 0.85f },
                    $"{army.MyHero.info.id} is at {Seen(army.Position)} after {Battle.Tracker!.CombatTime} s.");
        };

        Ground.Finish();

        Assert.True(heights.Min() < heights[0] * 0.7f);
    }

    [Fact]
    public void The_field_follows_a_drag_as_far_as_its_edge_and_the_camera_comes_back_when_asked()
    {
        Standstill();
        var home = Lens.Node.Position;

        Drag(new(200, 0));
        // The field follows the finger: its middle, at 0.5 before, is now to the right.
        Assert.InRange(Seen(Vector3.Zero).X, 0.53f, 0.7f);
        Assert.True(Battle.AutoCameraSuspended);
        // Six long drags would carry the camera far past the edge, so the range below shows the
        // limit.
        for (var i = 0; i < 6; i++) Drag(new(400, 0));
        Assert.InRange(Lens.Node.Position.X, 13, 17);

        Battle.ResumeAutoCamera();
        Ground.Step(120);
        Assert.Equal(0, Vector3.Distance(home, Lens.Node.Position), 0.5f);
    }

    [Fact]
    public void The_wheel_zooms_within_its_limits_and_the_framing_leaves_it_so_until_it_is_resumed()
    {
        Standstill();
        var normal = Assert.IsType<CombatCameraModuleNormal>(Control.ActiveModule);
        var row = Battle.CameraSettings.GetBattleInfo();
        var framed = normal.GetCurrentDistance();
        // Turning forward goes to the nearest distance and back to the farthest, and the pitch
        // moves with it. Forty turns overshoot either way, so the limits are what is measured.
        foreach (var (turns, distance, pitch) in new[] { (40, row.DistanceMin, row.AngleMin), (-40, row.DistanceMax, row.AngleMax) })
        {
            Input.Push(new(InputKind.Move) { Place = Middle });
            // For a wheel event Place carries the turns and not a position; the move before it
            // puts the pointer over the field.
            Input.Push(new(InputKind.Wheel) { Place = new(0, turns) });
            Ground.Step(60);
            Assert.Equal(distance, normal.GetCurrentDistance(), 0.1f);
            Assert.Equal(pitch, Lens.Node.Angles.X, 0.1f);
        }
        Assert.True(Battle.AutoCameraSuspended);

        Battle.ResumeAutoCamera();
        Ground.Step(120);
        Assert.Equal(framed, normal.GetCurrentDistance(), 0.3f);
    }

    [Fact]
    public void A_developers_flight_goes_round_the_field_and_gives_the_screens_back()
    {
        Standstill();
        Battle.TestCameraWalk(hideUI: true);
        Ground.Until(() => Lens.Node.Position.Z < -25);
        Assert.False(GameUI.IsVisible);
        // The screens return only when the flight has reached the other side, as the z above 25
        // shows.
        Ground.Until(() => GameUI.IsVisible);
        Assert.True(Lens.Node.Position.Z > 25);
    }

    [Fact]
    public void A_pushed_fly_over_hurries_tells_of_its_middle_and_its_end_once_and_leaves_the_path_as_it_was()
    {
        Ground.Deploy(Duel);
        var path = CameraPathMgr.Instance.GetAnimPath("combatflyover")!.Path!;
        var ownEnd = path.Position(1);
        var told = "";
        // Returns the frames that a flight took, not counting its first two steps.
        int Fly(bool push)
        {
            Assert.True(Control.BeginDeploy("CombatFlyover", new(5, 40, 50), false, () => told += "end ", () => told += "middle ", false));
            Ground.Step(2);
            if (push) Control.ActiveModule.PanCamera(new(1, 0));
            var start = Clock.Frame;
            // In the second flight the text already ends with "end " from the first, so the height
            // is what makes this wait for the new one.
            Ground.Until(() => told.EndsWith("end ") && Lens.Node.Position.Y > 39.99f);
            return Clock.Frame - start;
        }

        var slow = Fly(push: false);
        Assert.Equal(0, Vector3.Distance(new(5, 40, 50), Lens.Node.Position), 0.01f);
        // A push makes the flight about three times as fast: 90 frames would have to shrink to 32
        // or fewer.
        Assert.InRange(Fly(push: true), 1, slow / 3 + 2);
        Assert.Equal("middle end middle end ", told);
        // The flights end at a place given by the caller. Were that written into the shared path,
        // later users would get it too.
        Assert.Equal(ownEnd, path.Position(1));

        Assert.False(Control.BeginDeploy("Nowhere", default, true, null, null, true));
        Expect("Faile to find CameraPath \"Nowhere\"!");
    }

    [Fact]
    public void A_close_up_glides_to_the_caster_and_back_without_a_jump()
    {
        var brann = Standstill();
        var home = Lens.Node.Position;
        var (last, longestStep) = (home, 0f);
        Ground.Stepped += () =>
        {
            // Keeps the longest way covered in one step, which would reveal a jump at either
            // change of camera.
            longestStep = Math.Max(longestStep, Vector3.Distance(last, Lens.Node.Position));
            last = Lens.Node.Position;
        };

        Control.SetPresentation(default, 22, brann.Node, brann.Node, 0, [], 3, null, isHeroType: false);
        // Steps are a thirtieth of a second, so 88 of them stop just short of the 3 seconds asked
        // for, while the close-up still holds.
        Ground.Step(88);
        // Going 22 forward from the camera must meet the caster, which proves both distance and
        // aim.
        Assert.Equal(0, Vector3.Distance(Lens.Node.Position + Lens.Node.Forward * 22, brann.Position), 0.3f);
        Ground.Step(90);

        Assert.IsType<CombatCameraModuleNormal>(Control.ActiveModule);
        Assert.Equal(0, Vector3.Distance(home, Lens.Node.Position), 0.5f);
        Assert.InRange(longestStep, 0.1f, 2);
    }

    [Fact]
    public void The_heros_close_up_shows_him_alone_until_his_ability_is_over_or_another_begins()
    {
        var brann = Standstill().MyCommander.Node;
        var orrin = Battleground.ArmyOf("Hero_Orrin", Team.TEAM_ENEMY).MyCommander.Node;
        var (mask, layer, stage) = (Lens.Mask, brann.Layer, Layers.Find("AbilityPresentation"));
        var (first, second) = (new Caster(), new Caster());
        var heading = Lens.Node.Angles.Y;

        Control.SetPresentation(default, 12, brann, null, 0, [brann], 3, first, isHeroType: true);
        Ground.Step(80);
        // The hero is moved to the stage layer and the camera sees only that layer, so everything
        // else disappears.
        Assert.Equal((1 << stage, stage), (Lens.Mask, brann.Layer));
        Assert.Equal(45, Math.Abs(Lens.Node.Angles.Y - heading), 0.5f);
        Assert.True(Seen(brann.Position) is { X: > 0.2f and < 0.8f, Y: > 0.2f and < 0.8f });

        // The second close-up begins after the first has run 80 of its 90 steps, and so cuts it
        // short.
        Control.SetPresentation(default, 12, orrin, null, 0, [orrin], 0.5f, second, isHeroType: true);
        Ground.Step(150);
        // The first caster is told and gets his layer back. The second isn't told though his half
        // second is long over: a hero's close-up lasts until FinishPresentation.
        Assert.Equal((1, 0, layer, stage), (first.Told, second.Told, brann.Layer, orrin.Layer));

        Control.FinishPresentation();
        Ground.Step(2);
        Assert.Equal((1, 1, layer, mask), (first.Told, second.Told, orrin.Layer, Lens.Mask));
    }

    [Fact]
    public void Shakes_that_overlap_leave_the_camera_where_it_was()
    {
        Standstill();
        var home = Lens.Node.Position;
        Control.Shake(AbilityFXPack.ScreenShakeSize.Large);
        Ground.Step(2);
        Assert.NotEqual(home, Lens.Node.Position);
        // Begins while the large shake has the camera displaced. If it took that place for the
        // point of rest, the camera would end up beside its home.
        Control.Shake(AbilityFXPack.ScreenShakeSize.Small);
        Ground.Step(30);
        Assert.Equal(0, Vector3.Distance(home, Lens.Node.Position), 0.02f);
    }

    [Fact]
    public void The_stage_light_dims_the_sun_until_the_field_is_left()
    {
        Standstill();
        Control.SetPresentationLights();
        Ground.Step(30);
        Assert.Equal(0.17f, Lighting.Current.KeyIntensity, 0.1f);
        Assert.Equal(3, Lighting.Current.Spot.Intensity, 0.1f);

        Control.Node.Active = false;
        // No step in between: switching the control off must restore the light by itself.
        Assert.Equal((1, 0), (Lighting.Current.KeyIntensity, Lighting.Current.Spot.Intensity));
    }

    [Fact]
    public void The_free_camera_flies_by_keys_while_time_stands_still()
    {
        Standstill();
        var home = Lens.Node.Position;
        CombatCameraControl.SetMarketingCamera();
        // With the scale at 0 game time doesn't advance, so the flight has to run on unscaled
        // time.
        Clock.Scale = 0;
        Input.Push(new(InputKind.KeyDown) { Key = Key.W });
        Ground.Step(30);
        Input.Push(new(InputKind.KeyUp) { Key = Key.W });
        Ground.Step(30);
        // One second of W covers about 10, measured along the ground whatever the camera's pitch,
        // and the second without the key adds no more than the tolerance.
        Assert.Equal(0, Vector3.Distance(home + Lens.Node.Forward.Flat().Unit() * 10, Lens.Node.Position), 0.5f);
    }

    [Fact]
    public void The_spare_camera_stands_at_the_farther_of_zoom_and_framing_and_the_spare_watcher_favours_the_player()
    {
        var brann = Standstill();
        var spare = new CombatCameraModuleNormalManZoom(Lens);
        spare.SetLimits(40, 20, 50);
        spare.SetStartingValues(25, 180, Vector3.Zero, 90);
        Control.SetDebugCamera(spare);
        spare.SetBattleWidth(60 * Lens.Aspect, fast: true);
        spare.ZoomCamera(-100);
        Ground.Step(120);
        // Thirty fits the width asked for: with a view angle of 90 a distance d shows 2 * d *
        // aspect, and 60 * aspect needs d = 30, more than the 25 it started with.
        Assert.Equal(30, Lens.Node.Position.Length(), 0.2f);
        Assert.Equal(20, Lens.Node.Angles.X, 0.2f);

        var watcher = Control.Node.Add<CombatCameraWatcher>();
        Ground.Step(2);
        Assert.True(watcher.GetLoc(out var centre));
        // For armies at x and -x an even middle would be 0; 0.4 * x corresponds to weights of 0.7
        // and 0.3 for the player's side.
        Assert.Equal(brann.Position.X * 0.4f, centre.X, 0.5f);
    }

    [Fact]
    public void A_tilted_device_turns_the_camera_only_if_the_player_wants_it()
    {
        var gyro = new CameraFxGyro(4, 0, smoothOnDisable: false);
        float PitchAfter(float tilt, bool enabled = true)
        {
            gyro.Gravity = new(0, -1 + tilt, 0);
            var (position, rotation, fov) = (Vector3.Zero, Quaternion.Identity, 45f);
            for (var frame = 0; frame < 60; frame++)
            {
                // Set anew in every frame, as Update turns it by reference and the tilt would
                // otherwise add up.
                rotation = Turn.By(30, 0, 0);
                gyro.Update(0.1f, enabled, ref position, ref rotation, ref fov);
            }
            return MathF.Round(Turn.Degrees(rotation).X);
        }
        gyro.Activate();
        Assert.Equal([30, 30], [PitchAfter(0), PitchAfter(0.9f)]);

        GameCore.Instance!.UserMgr.UseGyro = true;
        // The same gyro goes through these in order. A quarter tilt takes off 2 degrees, a strong
        // one stops at the 4 given to the constructor, and disabling it brings back the plain 30.
        Assert.Equal([30, 28, 26, 30], [PitchAfter(0), PitchAfter(0.25f), PitchAfter(0.9f), PitchAfter(0.9f, enabled: false)]);
    }
}
