/*
 * Checks how a place takes on one of its looks, and what baked light, blend shapes, a camera's fog
 * and the town's boundary do to the scene. Place builds a manager with two looks, Noon with fog
 * from 10 and Night with fog from 20, so the fog distance tells which one is in force. The
 * manager's fields are filled while its node is inactive, because switching it on applies a look.
 * Lighting.Current is the shared state that the looks and the camera's fog write to.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class SceneLookTests : WorldTest
{
    static readonly int RIM = Material.IdOf("_RimAmount");

    readonly Material m_stone = new(new Shader(Shader.PLACE)) { Name = "stone" };

    /// <summary>
    /// No name gives the first look. The name is matched with its case, so "night" finds nothing:
    /// the index is -1 and the fog of 30 belongs to neither look.
    /// </summary>
    [Theory]
    [InlineData(null, 0, 10)]
    [InlineData("Night", 1, 20)]
    [InlineData("night", -1, 30)]       // no look, not even the usual one
    public void A_place_comes_up_in_the_look_that_was_asked_for(string? name, int index, float fogNear)
    {
        // Has to be set before Place, which switches the manager on and so makes the choice.
        SceneVisualMgr.LoadingSettingName = name;
        Assert.Equal((index, fogNear), (Place().CurrentIndex, Lighting.Current.FogNear));
    }

    [Fact]
    public void Baked_light_reaches_the_ground_and_every_shape_of_a_building()
    {
        var place = new Node("place") { Active = false }.Add<SceneVisualMgr>();
        var ground = new Node("ground", place.Node) { Layer = Layers.Find("Terrain") }.Add<MeshRenderer>();
        var building = new Node("inn", place.Node).Add<BuildingCtrl>();
        var open = new Node("open", building.Node).Add<MeshRenderer>();
        var locked = new Node("locked", building.Node).Add<MeshRenderer>();
        building.buildingLeveled = [open.Node, locked.Node];
        // The first entry has no renderer and must do no harm. The second names only the open
        // shape, yet the locked one is expected to get the same index 1 and scale 2.
        place.m_rendererInfo = [new(), new() { renderer = open, lightmapIndex = 1, lightmapOffsetScale = new(2) }];
        place.m_hasTerrainInfo = true;
        place.sceneVisualSettings = [Look("Noon", 10), Look("Night", 20)];
        place.sceneVisualSettings[0]!.renderSettings.lightmaps = [new(1, 1), new(1, 1)];
        place.Node.Active = true;

        building.LoadBuilding(-1);
        place.SwitchTo("Night");
        Assert.Equal((0, 1, 2f), (ground.LightmapIndex, locked.LightmapIndex, locked.LightmapScaleOffset.X));
        // Only Noon has lightmaps of its own; its two must still be there after the switch to
        // Night.
        Assert.Equal(2, Lighting.Current.Lightmaps.Length);
    }

    /// <summary>
    /// The offset of 2 is scaled by the weight out of 100 and added to the height of 3: 50 gives 3
    /// + 1 = 4. A weight of 150 counts as 100 and gives 5.
    /// </summary>
    [Theory]
    [InlineData(50, 4)]
    [InlineData(150, 5)]
    public void A_part_follows_a_blend_shape(float weight, float height)
    {
        var part = new Node("lid") { LocalPosition = new(0, 3, 0) };
        part.Add<SkinRenderer>().BlendWeights = [weight];
        part.Add<OffsetObjectByBlendWeight>().Offset = new(0, 2, 0);
        Step(2);
        Assert.Equal(height, part.LocalPosition.Y);
    }

    [Fact]
    public void A_light_that_comes_late_does_not_undo_the_look()
    {
        var place = Place();
        var piece = new Node("Light", place.Node);
        piece.Add<Daylight>();
        // The piece bears the name that the look gives for its daylight. Its late arrival must
        // leave the fog of Noon at 10.
        place.OnModelLoaded(piece);
        Assert.Equal(10, Lighting.Current.FogNear);
    }

    [Fact]
    public void What_was_kept_as_a_look_comes_back_with_it()
    {
        var place = Place();
        m_stone.Set(RIM, 0.7f);
        (Lighting.Current.AmbientIntensity, place.character.brightness) = (0.4f, 0.6f);
        Assert.True(place.SaveTo(1));
        // There are two looks, 0 and 1, so index 2 is refused.
        Assert.False(place.SaveTo(2));

        // Going to Noon and clearing the rim makes sure that the values checked below come from
        // the kept look and are not left over.
        place.SwitchTo(0);
        m_stone.Set(RIM, 0);
        place.SwitchTo("Night");
        Assert.Equal((0.7f, 0.4f, 0.6f), (m_stone.Number(RIM), Lighting.Current.AmbientIntensity, SceneVisualMgr.CharacterSettings!.brightness));
    }

    /// <summary>
    /// The camera's own mode counts only when its fog is on; otherwise the picture is drawn with
    /// fog off and the mode still Linear. After the picture the earlier values, the missing colour
    /// included, must be back.
    /// </summary>
    [Theory]
    [InlineData(true, FogMode.ExponentialSquared)]
    [InlineData(false, FogMode.Linear)]
    public void A_cameras_own_fog_lasts_for_its_picture_alone(bool fog, FogMode drawnWith)
    {
        var (light, camera) = (Lighting.Current, new Node("camera"));
        light.Fog = false;
        camera.Add<FogDensity>().Set(fog, Vector4.One, 0.2f, FogDensity.FogModes.ExponentialSquared);
        camera.Send("OnBeforeRender");
        Assert.Equal((fog, drawnWith), (light.Fog, light.FogMode));
        camera.Send("OnAfterRender");
        Assert.Equal((false, FogMode.Linear, null), (light.Fog, light.FogMode, light.FogColour));
    }

    [Fact]
    public void The_boundary_turns_points_against_the_clock_about_its_middle()
    {
        var view = new Node("city").Add<ManorViewSetting>();
        (view.manorBoundary, view.boundayAngle) = (new(0, 0, 4, 2), 90);
        // The middle of the boundary is (2, 1), so (4, 1) lies 2 to its right. A quarter turn
        // against the clock puts it 2 above, at (2, 3); with false it turns the other way, to (2,
        // -1).
        Assert.True(Vector2.Distance(new(2, 3), view.GetRotationResult(4, 1, true)) < 1e-5f);
        Assert.True(Vector2.Distance(new(2, -1), view.GetRotationResult(4, 1, false)) < 1e-5f);
        Assert.Same(view, TreeVariables.Global.Find("ManorBoundary")!.GetValue());
    }

    SceneVisualMgr Place()
    {
        var place = new Node("place") { Active = false }.Add<SceneVisualMgr>();
        place.materials = [m_stone];
        place.sceneVisualSettings = [Look("Noon", 10), Look("Night", 20)];
        place.Node.Active = true;
        return place;
    }

    static SceneVisualSettings Look(string name, float fogNear) =>
        new() { Name = name, daylight = "Light", renderSettings = new() { fogStartDistance = fogNear }, materials = [new()] };
}
