/*
 * Plays through the city as its owner sees it: the camera's focus and drag, buildings that open or
 * stay closed, the theme, the options and the player's name. Nearly all tests begin with Home,
 * which waits for an idle "Manor" screen with a city camera. They then act through Module,
 * BuildingBehavior or the dialogs and step the game until the effect shows. Module, Options and
 * Look fetch the current objects at each use, so they still hold good after the town has been
 * built anew.
 */
using System.Numerics;
using static net.quarnel.proto.BuildingType;

namespace Quarnel.Tests;

public sealed class CityTests : GameTest
{
    [Fact]
    public void The_player_comes_home()
    {
        Game.ToCity();
        Game.Until(() => GameUI.CurrentScreen == "Manor");
        Assert.NotNull(GameCore.CityCamera);
    }

    [Fact]
    public void The_camera_goes_up_to_a_building_and_back_to_where_it_was()
    {
        Home();
        var camera = Camera.Main!.Node;
        var before = camera.Position;

        Module.SetFocus(BUILDING_SHOP, zoom: true, force: false);
        Game.Until(Module.IsIdleFocus);
        // The place to reach is that of the waypoint's focus, not of the building itself.
        var near = World.Root.GetDown<CameraWaypointGroup>()!.GetWaypoint(BUILDING_SHOP)!.Focus!.Position;
        Assert.True(Vector3.Distance(near, camera.Position) < 0.1f, $"The camera stands at {camera.Position}, not at {near}.");
        Assert.False(Module.AllowsFXs());

        Module.ReleaseFocus();
        // Letting go of the focus alone is not all: the alignment is released too before the wait
        // for AllowsFXs.
        Module.ReleaseAlignToBuilding(BUILDING_HEROTEMPLE);
        Game.Until(Module.AllowsFXs);
        Game.Step(60);
        Assert.True(Vector3.Distance(before, camera.Position) < 7, $"The camera stands at {camera.Position}, not near {before}.");      // it stops with the frame that passes
    }

    [Fact]
    public void The_camera_comes_to_rest_when_a_building_lets_go_of_it_at_once()
    {
        Home();
        // The focus is released from within its own beginning, so the camera is let go before it
        // has arrived. It must still come to rest within 300 frames.
        Module.FocusBegin += Module.ReleaseFocus;           // as a door does that opens a dialog
        Module.SetFocus(BUILDING_FORTRESS, zoom: true, force: false);
        Game.Step(5);
        Game.Until(Module.AllowsFXs, frames: 300);
    }

    [Fact]
    public void A_drag_goes_along_the_city_runs_out_and_stops_at_its_end()
    {
        Home();
        var camera = Camera.Main!.Node;
        var before = camera.Position;
        // Five drags in five frames make a swipe. The camera has to move on after the last one and
        // then stand still.
        for (var i = 0; i < 5; i++) Drag(-20);
        var let = camera.Position;
        Assert.NotEqual(before, let);
        Game.Step(3);
        Assert.NotEqual(let, camera.Position);              // a swipe goes on by itself
        Game.Step(300);
        var resting = camera.Position;
        Game.Step(10);
        Assert.Equal(resting, camera.Position);

        // This goes far past the end, so that the ten drags after it can change nothing.
        for (var i = 0; i < 100; i++) Drag(-500);
        var end = camera.Position;
        for (var i = 0; i < 10; i++) Drag(-500);
        Assert.Equal(end, camera.Position);
        // If the surplus were added up, one drag of 100 back would be swallowed by it and the
        // camera would not move.
        Drag(100);                                          // nothing of what went too far has to be dragged back
        Assert.NotEqual(end, camera.Position);
    }

    [Fact]
    public void A_closed_building_stays_closed_and_an_open_one_opens()
    {
        Home();
        var selected = new List<string>();
        BuildingBehavior.Instance.onBuildingSelectionChanged += (type, select, _) => selected.Add($"{type} {select}");
        Assert.False(BuildingBehavior.Instance.IsBuildingWorking(BUILDING_FORTRESS));

        // A tap on a closed building raises no selection event and leaves the screen as it is.
        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BUILDING_FORTRESS, true, "tap_building");
        Game.Step(30);
        Assert.Empty(selected);
        Assert.Equal("Manor", GameUI.CurrentScreen);

        BuildingBehavior.Instance.HandleBuildingSelectionChanged(BUILDING_HEROTEMPLE, true, "tap_building");
        Game.Until(() => GameUI.CurrentScreen != "Manor");
        Assert.Equal(["BUILDING_HEROTEMPLE True"], selected);
    }

    /// <summary>
    /// The shop opens at level 3 and not at 2. For the fortress level 60 is not enough: without a
    /// score for C3_E3_Tier1 or with a score of 0 it stays closed, with 40 it opens.
    /// </summary>
    [Theory]
    [InlineData(BUILDING_SHOP, 2, false)]
    [InlineData(BUILDING_SHOP, 3, true)]
    [InlineData(BUILDING_FORTRESS, 60, false)]              // the campaign has not come so far
    [InlineData(BUILDING_FORTRESS, 60, false, 0)]           // it was lost there
    [InlineData(BUILDING_FORTRESS, 60, true, 40)]
    [InlineData(BUILDING_COURTYARD, 60, false)]             // no level opens it
    public void A_building_opens_by_level_and_campaign(BuildingType type, int level, bool opens, int? score = null)
    {
        Home();
        // Without a score the campaign history is left as it came, which differs from an entry
        // with a score of 0.
        if (score is { } fought) CampaignMgr.Instance.ReloadCampaignHistory([new() { name = "C3_E3_Tier1", score = fought }]);
        var building = new BuildingInst(new() { type = type, isLock = true });
        Assert.Equal(opens, building.CheckUnLock(level));
        Assert.Equal(!opens, building.isLock);
        // CheckUnLock returns true only for the call that opens the building; one that is already
        // open gives false, as does one that stays closed.
        Assert.False(building.CheckUnLock(level));          // it tells once
    }

    [Fact]
    public void The_chosen_look_and_the_options_outlast_a_restart()
    {
        Home();
        Assert.Equal("Day", Look);
        Options.SoundEffectVolume = 0.25f;
        Options.BuildingName = false;
        Options.SaveUserSettings();
        Game.Step(30);

        ManorMessage.SendChangeThemeReq("Theme_Dusk");
        // The old town must be gone first. Otherwise Home could be content with the screen that is
        // still standing, and Look would read the old theme.
        Game.Until(() => GameCore.Instance is null);        // the town is built anew
        Home(start: false);
        Assert.Equal("Dusk", Look);
        Assert.Equal(0.25f, Options.SoundEffectVolume);
        Assert.False(Options.BuildingName);

        Game.Restart();
        Home(start: false);
        Assert.Equal("Dusk", Look);
    }

    [Fact]
    public void A_theme_that_he_does_not_own_changes_nothing()
    {
        Home();
        ManorMessage.SendChangeThemeReq("Theme_Nowhere");
        Game.Step(60);
        Assert.NotNull(GameCore.Instance);
        Assert.Equal("Day", Look);
    }

    [Fact]
    public void A_name_has_four_letters_and_no_gaps()
    {
        Home();
        var names = new List<string>();
        GameUI.OpenDialog("SetPlayerName", new UISetPlayerNameInfo { confirmedCallback = names.Add });
        Game.Until(() => GameUI.GetCurDialogName() == "SetPlayerName" && GameUI.IsIdle);
        var field = World.Root.GetDown<GameDialogPlayerName>()!.inputName;

        // The first three are refused: empty, three letters, and four characters of which one is a
        // gap. "An na" loses its gap and arrives as "Anna".
        foreach (var name in new[] { "", "Ann", "An n", "An na" })
        {
            field.Set(name, notify: true);
            Game.Click("buttonConfirm");
        }
        Assert.Equal(["Anna"], names);
    }

    static UserMgr Options => GameCore.Instance!.UserMgr;

    static ICameraCtrlModule Module => ((CameraModuleCtrl)GameCore.CityCamera!).ModuleCtrl!;

    /// <summary>
    /// The name comes from the settings entry at the scene's current index, so it tells what is
    /// shown and not what was asked for.
    /// </summary>
    string Look
    {
        get
        {
            var looks = World.Root.GetDown<SceneVisualMgr>()!;
            return looks.sceneVisualSettings[looks.CurrentIndex]!.Name;
        }
    }

    /// <summary>
    /// Pass false where the game is already on its way up, after a change of theme or a restart;
    /// then it only waits.
    /// </summary>
    void Home(bool start = true)
    {
        if (start) Game.Start();
        Game.Until(() => GameUI.CurrentScreen == "Manor" && GameUI.IsIdle && GameCore.CityCamera is not null);
        Game.Step(60);
    }

    /// <summary>
    /// One drag and one frame belong together, so a row of calls acts like a finger that moves on
    /// with each frame.
    /// </summary>
    void Drag(float by)
    {
        Module.OnDrag(new(by, 0));
        Game.Step();
    }
}
