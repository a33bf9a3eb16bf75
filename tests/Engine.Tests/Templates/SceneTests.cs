/*
 * Checks when a scene load takes effect: an added scene at once, a replacing one in the following
 * frame, with the old nodes ended before the new scene is built. City is loaded by its name and
 * writes its camera into the world's Slot, which the ordering case reads back.
 */
namespace Quarnel.Tests;

public sealed class SceneTests : WorldTest
{
    sealed class Slot { public Node? Camera; }

    [Scene("Test city")]
    static void City()
    {
        var camera = new Node("camera").Add<Puppet>();
        World.State<Slot>().Camera = camera.Node;
        // If the old camera ended after the new City had run, this would wipe the new camera from
        // the slot, and the ordering case would fail.
        camera.Ended = _ => World.State<Slot>().Camera = null;
    }

    [Fact]
    public void An_added_scene_is_there_at_once_and_a_replacing_one_in_the_next_frame()
    {
        var old = new Node("old");
        Assert.True(Scene.Load("Test city", add: true, slowly: false).Done);
        Assert.NotNull(Scene.Find("camera"));
        var load = Scene.Load("Test city", add: false, slowly: false);
        Assert.False(load.Done);
        Assert.True(old != null);
        Step();
        Assert.True(load.Done);
        // The variable still holds its reference; it is Node's own comparison that answers null
        // once the node is gone.
        Assert.True(old == null);
        Assert.Equal("camera", string.Concat(World.Root.Children));
    }

    [Fact]
    public void The_old_scene_is_gone_before_the_new_one_begins()
    {
        Scene.Load("Test city", add: true, slowly: false);
        Scene.Load("Test city", add: false, slowly: true);
        Step();
        Assert.Same(Scene.Find("camera"), World.State<Slot>().Camera);
    }

    [Fact]
    public void Kept_nodes_live_on_with_what_hangs_below_them_and_time_since_the_level_restarts()
    {
        var kept = Node.Kept("kept");
        var child = new Node("child", kept);
        Step(5);
        Scene.Load("Test city", add: false, slowly: false);
        Step();
        Assert.True(kept != null && child != null);
        Assert.Equal(0, Clock.SinceLevel);
        // Five frames and one more at 0.1 s make 0.6: this clock runs on through the load.
        Assert.Equal(0.6f, Clock.Now, 3);
        Assert.False(Scene.CanLoad("Nowhere"));
        Assert.Throws<ArgumentException>(() => Scene.Load("Nowhere", add: false, slowly: true));
    }
}
