/*
 * Checks how the city camera moves over a fan of paths, how it is held, how it flies to a
 * building, and how taps and drags reach it. Make puts the camera together on an inactive node and
 * switches it on once its fans are set. The tests then give it a target and let time pass with
 * Step, since the movement takes several frames, and read the result from the node's position.
 */
using System.Numerics;

namespace Quarnel.Tests;

/// <summary>Three paths side by side, each 10 long: the camera's place tells both offsets.</summary>
public sealed class PathCameraTests : WorldTest
{
    readonly List<string> m_told = [];

    /// <summary>
    /// The middle path lies at x = 0 and the outer ones at -100 and 100, so 0.5 across gives x = 50
    /// and 0.3 along gives z = 3. In the last row, -7 and 9 lie beyond the fan and end on its edge
    /// at x = -100, z = 10.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(0.5f, 0.3f, 50, 3)]
    [InlineData(1, 1, 100, 10)]
    [InlineData(-7, 9, -100, 10)]
    public void It_glides_between_its_paths_and_stays_on_the_fan(float across, float along, float x, float z)
    {
        var camera = Make();
        camera.MoveCamera(new(across, along));
        Step(100, 0.02f);
        Assert.Equal(x, camera.Node.Position.X, 1.1f);
        Assert.Equal(z, camera.Node.Position.Z, 0.11f);
    }

    /// <summary>
    /// The height y tells which fan was taken. 1200/900 = 1.33 and 1350/900 = 1.5 still fit the fan
    /// up to 1.5; 1600/900 = 1.78 needs the next one, and 3200/900 = 3.56, wider than both, stays
    /// with the last.
    /// </summary>
    [Theory]
    [InlineData(1200, 900, 0)]
    [InlineData(1350, 900, 0)]
    [InlineData(1600, 900, 1)]
    [InlineData(3200, 900, 1)]
    public void The_shape_of_the_screen_chooses_the_paths(int width, int height, float y)
    {
        Screen.Resize(width, height);
        Assert.Equal(y, Make().Node.Position.Y);
    }

    [Fact]
    public void Held_it_stands_still_and_goes_on_afterwards()
    {
        var camera = Make();
        var start = camera.Node.Position;
        camera.FocusTo(new Vector2(1, 0));
        // The target is given before the hold and has to outlast it: nothing moves for ten steps,
        // then the camera goes on towards x = 100.
        camera.ForceCamera();
        Step(10);
        Assert.Equal(start, camera.Node.Position);
        camera.CancelForceCamera();
        Step(20);
        Assert.True(camera.Node.Position.X > 98);
        camera.ResetCamera();
        Step(5);
        Assert.Equal(start, camera.Node.Position);
    }

    [Fact]
    public void It_flies_up_to_a_building_and_all_the_way_back()
    {
        var camera = Make();
        var start = (camera.Node.Position, camera.Node.Rotation);
        Node near = new("near") { Position = new(5, 0, 20) }, house = new("house") { Position = new(9, 0, 20) };
        camera.LegionsBuildingCameraCfgList = [new() { buildingType = BuildingType.BUILDING_SHOP, cameraPos = near, buildingPos = house }];
        camera.FocusOnLegionBuilding(BuildingType.BUILDING_SHOP, isMoveBack: false);
        Step(10);
        Assert.Equal(near.Position, camera.Node.Position);
        // From x = 5 to the house at x = 9 with the same y and z, the view must point straight
        // along X.
        Assert.Equal(1, camera.Node.Forward.X, 0.001f);
        camera.FocusOnLegionBuilding(BuildingType.BUILDING_SHOP, isMoveBack: true);
        Step(10);
        Assert.Equal(start, (camera.Node.Position, camera.Node.Rotation));
    }

    [Fact]
    public void A_tap_selects_once_and_a_drag_lets_go_and_moves()
    {
        var camera = Make();
        var house = new Node("house") { Position = camera.Node.Position + new Vector3(0, 0, 30) };
        house.Add<BoxCollider>().Size = new(4);
        house.Add<Listener>().Told = m_told;
        var (hand, middle) = (new Ui.Testing.UiHost(Screen.Width, Screen.Height), new Vector2(Screen.Width, Screen.Height) / 2);
        hand.Click(middle);
        hand.Run(1);
        hand.Click(middle);
        // Two taps on the same house give one message, because it is already selected after the
        // first.
        Assert.Equal(["True"], m_told);
        hand.Drag(middle, middle - new Vector2(100, 0));
        hand.Run(1);
        Assert.Equal(["True", "False"], m_told);
        Assert.InRange(camera.xOffset, 0.3f, 0.6f);
    }

    sealed class Listener : Component, ISelectable
    {
        public List<string> Told = [];
        public void OnSelectionChanged(bool selected) => Told.Add(selected.ToString());
    }

    static CityCamera Make()
    {
        var node = new Node("camera") { Active = false };
        node.Add<Camera>();
        node.Add<DragRecogniser>();
        node.Add<TapRecogniser>();
        var camera = node.Add<CityCamera>();
        (camera.selectionLayer, camera.settings) = (-1, [Fan(1.5f, y: 0), Fan(2, y: 1)]);
        // Activation comes last, so that the camera starts with its layer and both fans in place.
        node.Active = true;
        return camera;
    }

    static CityCamera.Settings Fan(float widest, float y) => new() { WHRatio = widest, paths = [Path(-100, y), Path(0, y), Path(100, y)] };

    static CameraPath Path(float x, float y)
    {
        var path = new Node("path").Add<CameraPath>();
        path.Points = [new() { Place = new(x, y, 0) }, new() { Place = new(x, y, 10) }];
        return path;
    }
}
