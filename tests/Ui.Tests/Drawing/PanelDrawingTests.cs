/*
 * Checks what the interface puts on the screen: which widget covers which, how panels clip and
 * fade, and into how many runs the draw list falls. A test builds a small tree of widgets and
 * reads single pixels through At, which draws the picture anew at each call, so a change made
 * between two reads shows in the second. Where a test looks at runs without reading a pixel first,
 * it calls DrawList.Compose itself before it asks DrawList.Current. Places are in interface units
 * from the middle of the screen.
 */
namespace Quarnel.Tests;

public sealed class PanelDrawingTests : WidgetTest
{
    static readonly Vector4 RED = new(1, 0, 0, 1), GREEN = new(0, 1, 0, 1), BLUE = new(0, 0, 1, 1);

    /// <summary>
    /// Divides units by UNIT and counts from the middle pixel (240, 135). The casts cut off
    /// fractions, so probes keep a few units away from the edges they test.
    /// </summary>
    Vector4 At(float x, float y) => UiRasteriser.Draw().At((int)(240 + x / UNIT), (int)(135 + y / UNIT));

    Panel Panel(float x, float y, int width, int height, int depth, Node? parent = null)
    {
        var panel = Make<Panel>(x, y, width, height, parent);
        (panel.Clips, panel.Depth) = (true, depth);
        return panel;
    }

    [Fact]
    public void Roots_then_panels_then_depths_then_the_tree_decide_what_covers_what()
    {
        // Both widgets have the same depth and place, so the later one in the tree wins until a
        // depth is set.
        var first = Paint(RED);
        var second = Paint(GREEN);
        Assert.Equal(GREEN, At(0, 0));
        first.Depth = 1;
        Assert.Equal(RED, At(0, 0));
        var panel = Panel(0, 0, 100, 100, depth: 1);
        Paint(BLUE, parent: panel.Node);
        // Depths are compared within one panel only: 99 outside still loses to the blue widget
        // inside the panel of depth 1.
        first.Depth = 99;
        Assert.Equal(BLUE, At(0, 0));
        var top = Root.Make("Top", 1);
        second.Node.SetParent(top.Node, keepWorld: true);
        Assert.Equal(GREEN, At(0, 0));
        // The index of the root outranks panel depths in both directions: at 1 its widget covers
        // the panel, at -1 it falls behind it.
        top.Index = -1;
        Assert.Equal(BLUE, At(0, 0));
    }

    [Fact]
    public void Nested_panels_clip_upright_and_turned_widgets()
    {
        var outer = Panel(0, 0, 400, 400, depth: 1);
        var inner = Panel(200, 0, 400, 200, depth: 2, outer.Node);
        // The outer clip spans -200 to 200 both ways, the inner one 0 to 400 across and -100 to
        // 100 up, so only x 0 to 200 and y -100 to 100 stay. The widget is big enough to cover the
        // probes at 30 degrees too, so a blank pixel can come from clipping alone.
        var wide = Paint(RED, -100, 0, 900, 900, inner.Node);
        foreach (var angle in (float[])[0, 30])
        {
            wide.Node.LocalAngles = new(0, 0, angle);
            Assert.Equal(RED, At(150, 50));
            Assert.Equal(default, At(-50, 0));      // outside the inner one
            Assert.Equal(default, At(150, 120));
            Assert.Equal(default, At(250, 0));      // outside the outer one
        }
    }

    [Fact]
    public void Whoever_reaches_into_the_clip_from_afar_shows()
    {
        var panel = Panel(0, 0, 200, 200, depth: 1);
        var bar = Make<Halves>(0, 250, 900, 40, panel.Node);
        Assert.Equal(default, At(0, 0));
        // Upright, the bar lies at y 230 to 270, beyond the clip's edge at 100. Turned, it runs
        // from y -200 to 700, and the half from -200 to 250 crosses the clip although none of its
        // corners lies inside.
        bar.Node.LocalAngles = new(0, 0, 90);
        Assert.Equal(RED, At(0, 0));
    }

    [Fact]
    public void Soft_edges_fade()
    {
        var panel = Panel(0, 0, 400, 400, depth: 1);
        // Softness 100 on y only: 150 is 50 units from the edge at 200, giving 50 / 100 = 0.5, and
        // -175 is 25 units away, giving 0.25. The x of 100 takes nothing off.
        panel.ClipSoftness = new(0, 100);
        Paint(RED, 0, 0, 400, 400, panel.Node);
        Assert.Equal(1, At(0, 0).W);
        Assert.Equal(0.5f, At(0, 150).W, 0.05f);
        Assert.Equal(0.25f, At(100, -175).W, 0.05f);
    }

    [Fact]
    public void Scrolling_moves_the_content_and_keeps_the_clip()
    {
        var panel = Panel(0, 0, 200, 200, depth: 1);
        var moves = 0;
        panel.OnClipMove.Add(_ => moves++);
        Paint(RED, 0, 300, 200, 200, panel.Node);
        Assert.Equal(default, At(0, 0));
        panel.Node.LocalPosition = new(0, -300, 0);
        // The node went down by 300, so the clip goes up by 300 within it and stays in place on
        // the screen. The two changes together are reported once.
        panel.ClipOffset = new(0, 300);
        Assert.Equal(RED, At(0, 0));
        Assert.Equal(default, At(0, 120));
        Assert.Equal(1, moves);
    }

    [Fact]
    public void What_hangs_below_fades_along_and_a_moved_branch_fades_with_its_new_parent()
    {
        var group = Make<Widget>();
        group.Alpha = 0.5f;
        // Alphas multiply down the tree: 0.5 of the group times 0.5 of the picture is 0.25, and
        // under the root its own 0.5 is left.
        var picture = Paint(RED with { W = 0.5f }, parent: group.Node);
        Assert.Equal(0.25f, At(0, 0).W, 0.01f);
        picture.Node.SetParent(Root.Node, keepWorld: true);
        Assert.Equal(0.5f, At(0, 0).W, 0.01f);
        Assert.True(picture.IsVisible);
        picture.Alpha = 0;
        Assert.False(picture.IsVisible);
    }

    [Fact]
    public void A_hidden_root_leaves_nothing()
    {
        Paint(RED);
        Assert.Equal(RED, At(0, 0));
        Root.Node.Active = false;
        Assert.Equal(default, At(0, 0));
        Root.Node.Active = true;
        Assert.Equal(RED, At(0, 0));
    }

    [Fact]
    public void A_material_of_the_interfaces_own_shader_stays_in_the_run()
    {
        var grey = new Material(new Shader(Shader.INTERFACE));
        grey.Set(Property.DESATURATION, 1f);
        Paint(GREEN, -100);
        var picture = Paint(RED);
        picture.Material = grey;
        Paint(BLUE, 100);
        // Equal red and green show that the material took effect, though the three widgets still
        // share one run.
        Assert.Equal(At(0, 0).X, At(0, 0).Y, 0.01f);
        Assert.Equal(1, DrawList.Current.Runs.Length);
        // Another shader cannot join its neighbours: green, picture and blue become three runs.
        // Nothing is drawn after this change, hence the Compose by hand.
        picture.Material = new(new Shader(Shader.SPOTLIGHT));
        DrawList.Compose();
        Assert.Equal(3, DrawList.Current.Runs.Length);
    }

    [Fact]
    public void A_crowded_steady_screen_is_one_run_without_rebuilding_or_garbage()
    {
        var atlas = new Atlas(new Texture(8, 8));
        atlas.Add(new("dot", 0, 0, 8, 8));
        for (var i = 0; i < 400; i++)
        {
            var sprite = Make<Sprite>(i, 0, 8, 8);
            (sprite.Atlas, sprite.SpriteName, sprite.Depth) = (atlas, "dot", i % 3);
            if (i % 10 == 0) Make<Label>(i, 0, 200, 30).Text = $"Label {i}";
        }
        // Lets the list settle first, so the measurement below sees a steady screen and not the
        // cost of building it.
        for (var i = 0; i < 3; i++) DrawList.Compose();
        Assert.Equal(1, DrawList.Current.Runs.Length);

        var version = DrawList.Current.Version;
        Assert.Equal(0, Garbage(() => { for (var i = 0; i < 10; i++) DrawList.Compose(); }));
        // An unchanged version shows that the ten calls rebuilt nothing.
        Assert.Equal(version, DrawList.Current.Version);
    }

    [Fact]
    public void Effects_on_the_interfaces_layer_are_drawn_before_it()
    {
        Paint(RED);
        DrawList.Compose();
        Assert.Equal(1, DrawList.Current.Runs.Length);
        new Node("Spark", Root.Node) { Layer = Root.Node.Layer }.Add<MeshRenderer>();
        DrawList.Compose();
        Assert.Same(Root.Camera, DrawList.Current.Runs[^1].View);
    }

    sealed class Halves : Widget
    {
        /// <summary>
        /// Fills the area with two quads that meet in the middle, so a clip may be crossed by one
        /// of them while the other lies wholly outside.
        /// </summary>
        protected override void OnFill(Quads quads)
        {
            quads.Use(null);
            var half = Area with { Width = Width / 2 };
            quads.Add(half, new(0, 0, 1, 1), RED);
            quads.Add(half.Moved(new(half.Width, 0)), new(0, 0, 1, 1), RED);
        }
    }
}
