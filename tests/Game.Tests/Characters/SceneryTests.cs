/*
 * Checks things of the scene one by one: holiday decoration, level of detail, pennants, faded
 * materials, the camera, signposts, shadows and sheets of pictures. A test usually puts a
 * component on a few new nodes, lets frames pass with Step and reads what the component has done
 * to the nodes, renderers or camera. Tests that need a picture take their camera from MainCamera,
 * which carries the main tag and looks from ten units away.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class SceneryTests : WorldTest
{
    static Camera MainCamera() => new Node("Camera") { Tag = Camera.MAIN_TAG, Position = new(0, 0, -10) }.Add<Camera>();

    static Material Plain() => new(new Shader(Shader.UNLIT));

    [Theory]
    [InlineData("Dusk", "Dusk", true)]
    [InlineData("Dusk", "Day", false)]
    [InlineData("", "", false)]
    public void Decoration_is_put_up_on_its_holiday_and_thrown_away_on_any_other(string own, string today, bool isUp)
    {
        var template = Node.Template("Town");
        var sky = template.Add<CitySkySetting>();
        sky.cityRender = template.Add<MeshRenderer>();
        var controller = template.Add<HolidayController>();
        var night = Plain();
        controller.holiday = own;
        controller.skyMaterials = [night];
        controller.targets = [Node.Template("Lanterns", template)];
        controller.targets[0].Active = false;
        controller.hideElements = [Node.Template("Washing", template)];

        // The day is set before the town is copied, so the copy finds it from its first frame. The
        // lists of the template name its own children, and the checks read those of the copy.
        HolidayController.Init(today);
        var town = template.Copy();
        Step();

        // On another day Lanterns is gone altogether, so Child gives null and not an inactive
        // node. The controller is gone in every case once it has done its work.
        Assert.Equal(isUp ? true : null, town.Child("Lanterns")?.Active);
        Assert.Equal(!isUp, town.Child("Washing")!.Active);
        Assert.Equal(isUp, town.Get<MeshRenderer>()!.Shared[0] == night);
        Assert.Null(town.Get<HolidayController>());
    }

    [Fact]
    public void What_stands_small_in_the_picture_is_drawn_plainer()
    {
        var camera = MainCamera();
        var thing = new Node("Thing");
        var high = thing.Add<MeshRenderer>();
        var low = thing.Add<MeshRenderer>();
        high.Mesh = low.Mesh = Squares.Upright();
        var detail = thing.Add<LODController>();
        detail.renderersHigh = [high];
        detail.renderersLow = [low];
        detail.screenRelativeTransitionHeight = -1.05f;     // taken as 0.05

        Step(2);
        Assert.Equal((true, false), (high.Enabled, low.Enabled));
        // Twice the distance halves the height in the picture, and the limit of 0.05 has to lie
        // between the two values.
        camera.Node.Position = new(0, 0, -20);
        Step();
        Assert.Equal((false, true), (high.Enabled, low.Enabled));
    }

    [Fact]
    public void A_pennant_waves_in_ever_other_ways()
    {
        var pennant = new Node("Pennant");
        Pennant.Dress(pennant, Vector4.One);
        var player = pennant.Get<ClipPlayer>()!;

        HashSet<string> seen = [];
        // Sixty looks, ten frames apart, gather the names of the clips then playing. The set holds
        // a name once however often it returns, so 3 is the number of different ways.
        for (var i = 0; i < 60; i++)
        {
            Step(10);
            seen.UnionWith(player.Names.Where(player.IsPlaying));
        }

        Assert.Equal(3, seen.Count);
    }

    [Fact]
    public void Faded_materials_are_made_once_for_each_name_and_alpha()
    {
        var shared = Plain();
        shared.Set(Property.COLOUR, new Vector4(0.2f, 0.3f, 0.4f, 1));
        var shadows = new ShadowMatFlyWeight();

        var half = shadows[shared, "oak", 0.5f];

        // The same name and alpha give the same object, another alpha a new one with the alpha in
        // its name. Only the copy is faded; the shared material keeps its alpha of 1.
        Assert.Same(half, shadows[shared, "oak", 0.5f]);
        Assert.Equal("oak_0.25", shadows[shared, "oak", 0.25f].Name);
        Assert.Equal(new(0.2f, 0.3f, 0.4f, 0.5f), half.Colour(Property.COLOUR));
        Assert.Equal(1, shared.Colour(Property.COLOUR).W);
        shadows.Clear(Node.DestroyNow);
        // Clear hands its materials to the given function, here one that destroys them, and a
        // destroyed object compares equal to null.
        Assert.True(half == null && shadows.FlyWeightCount == 0);
    }

    [Theory]
    [InlineData(1600, 900, 45)]
    [InlineData(1200, 900, 57.82)]
    [InlineData(1800, 900, 40.43)]
    public void Every_screen_shows_the_same_width(int width, int height, double angle)
    {
        var camera = MainCamera();
        camera.Target = new(width, height);
        camera.Node.Add<FovNormalizer>();

        Step();

        // The width stays when tan(angle / 2) * width / height does. At 1600 by 900 that is 0.4142
        // * 1.778 = 0.736; at 1200 by 900 the tangent has to be 0.736 / 1.333 = 0.552, which gives
        // 57.82 degrees.
        Assert.Equal(angle, camera.FieldOfView, 0.01);
    }

    [Fact]
    public void A_flash_of_the_camera_rises_holds_and_fades()
    {
        var camera = MainCamera();
        camera.Node.Add<CameraEffect>().Flash(0.8f, fadein: 0.2f, lasting: 1, fadeout: 0.2f);

        // The flash takes 0.2 + 1 + 0.2 = 1.4 seconds. The first look has to fall into the second
        // for which it holds, the other after its end.
        Step(8);
        Assert.Equal(0.8f, camera.Overlay.W, 0.001f);
        Step(12);
        Assert.Equal(0, camera.Overlay.W);
    }

    [Fact]
    public void A_locked_camera_comes_back_on_and_to_its_layer()
    {
        var camera = MainCamera();
        camera.Node.Add<CameraLock>().myCamera = camera;
        var child = new Node("Child", camera.Node);

        camera.Enabled = false;
        camera.Node.SetLayer(3);
        Step();

        Assert.Equal((true, 0, 0), (camera.Enabled, camera.Node.Layer, child.Layer));
    }

    [Fact]
    public void A_selector_hides_only_the_chosen_direction()
    {
        var selector = new Node("Signpost").Add<DirectionSelector>();
        for (var i = 0; i < 3; i++) new Node("Arm", selector.Node).Add<DirectionIndicator>().direction = i;

        selector.CurrentDirection = 0;
        // The second choice has to bring back the arm that the first one hid, otherwise two would
        // be missing.
        selector.CurrentDirection = 1;

        Assert.Equal([true, false, true], selector.Node.Children.Select(arm => arm.Active));
    }

    [Fact]
    public void The_shadow_of_a_thrown_figure_stays_on_the_ground_and_goes_back_under_its_feet()
    {
        var figure = new Node("Figure");
        var blob = new Node("Shadow", figure).Add<MeshRenderer>();
        var own = Plain();
        blob.Shared = [own];
        var follower = blob.Node.Add<ShadowFollower>();

        // Called while the figure still stands on the ground. The shadow is its child and would
        // otherwise rise to 5 and tilt by 40 degrees with it; instead it takes only x and z and
        // stays level.
        follower.StartShadow(figure);
        figure.Position = new(3, 5, 1);
        figure.Angles = new(40, 0, 0);
        Step();
        Assert.True(Vector3.Distance(new(3, 0, 1), blob.Node.Position) < 0.001f && blob.Node.Up.Y > 0.999f);

        follower.ResetShadow();
        Step();
        Assert.Equal(default, blob.Node.LocalPosition);
        Assert.Same(own, blob.Shared[0]);
    }

    [Fact]
    public void A_sheets_frames_run_row_by_row_from_its_top_left()
    {
        var flash = new GIElementFXInstance();
        flash.Begin(default, new() { tileX = 4, tileY = 2, frame = 8 });

        Step(7);

        Assert.False(flash.Update(Vector3.One, out _, out var tile));
        // The first two numbers are the size of a picture, 1/4 by 1/2, the others its place. An
        // offset of 0.25 and 0 is the second column of the lower row, so picture 4 + 1 = 5 counted
        // from 0; the upper row would have 0.5 as its last number.
        Assert.Equal(new(0.25f, 0.5f, 0.25f, 0), tile);
    }
}
