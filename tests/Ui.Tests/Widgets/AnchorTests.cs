/*
 * Tests how widgets and panels take their size and place from anchors, and how Root fits the
 * canvas to the screen. An anchored side is a share of its target, from 0 to 1, plus an offset in
 * units. Most tests tie some sides, run a frame with Step and compare the result with sums done by
 * hand on the canvas of 2400 by 1350. Bounds, which need no anchors, are tested at the end.
 */
namespace Quarnel.Tests;

public sealed class AnchorTests : WidgetTest
{
    [Theory]
    [InlineData(1600, 900, 2400, 1350)]
    [InlineData(1024, 768, 2400, 1800)]     // narrow screens get more height
    [InlineData(1300, 600, 2925, 1350)]     // wide ones more width
    [InlineData(450, 800, 2400, 4267)]
    public void The_canvas_follows_the_screens_shape(int width, int height, int canvasWidth, int canvasHeight)
    {
        var corner = Make<Widget>();
        corner.Anchors.Right.Set(Root.Node, 1, 0);
        corner.Anchors.Top.Set(Root.Node, 1, 0);
        Screen.Resize(width, height);
        Step();
        // The canvas is at least 2400 by 1350 and grows on one side to match the screen: 1024 x
        // 768 gives 2400 x 768 / 1024 = 1800 of height, 1300 x 600 gives 1350 x 1300 / 600 = 2925
        // of width.
        Assert.Equal((canvasWidth, canvasHeight), (Root.ActiveWidth, Root.ActiveHeight));
        // Corner 2 is the top right one, tied to the same corner of the canvas, so it must land on
        // the screen's last pixel.
        Assert.Equal(width, Root.PixelsOf(corner.Corners[2]).X, 1f);
        Assert.Equal(height, Root.PixelsOf(corner.Corners[2]).Y, 1f);
        Assert.Equal(new Vector2(100, 50), Root.ToPixels(Root.FromPixels(new(100, 50))), (a, b) => Vector2.Distance(a, b) < 0.01f);
    }

    [Fact]
    public void Sides_follow_their_targets_through_a_chain_within_one_frame()
    {
        var first = Make<Widget>(-500, 0, 200, 100);
        var second = Make<Widget>(0, 0, 50, 50);
        var third = Make<Widget>(0, 0, 50, 50, second.Node);
        third.Anchors.Fill(second.Node, 10, 10, 10, 10);
        second.Anchors.Left.Set(first.Node, 1, 20);
        second.Anchors.Right.Set(Root.Node, 1, -20);
        Step();
        // The first widget ends at -500 + 100 = -400, so the second reaches from -380 to 1200 - 20
        // = 1180, which is 1560.
        Assert.Equal(1600 - 40, second.Width);
        first.Node.LocalPosition = new(-600, 0, 0);
        Step();
        // Moving the first by 100 widens the second to 1660, and the third, 10 inside on each
        // side, follows to 1640 by 30 in the same frame. Updating the third before the second
        // would leave it a frame behind.
        Assert.Equal((1700 - 40, 1700 - 60, 30), (second.Width, third.Width, third.Height));
        Assert.Equal(0, third.Node.LocalPosition.X);
    }

    [Fact]
    public void One_tied_side_moves_the_widget_and_keeps_its_size()
    {
        var widget = Make<Widget>(0, 0, 300, 100);
        widget.Pivot = Pivot.TopLeft;
        widget.Anchors.Right.Set(Root.Node, 0.5f, -10);
        widget.UpdateAnchors();
        // The right side is tied to the middle of the canvas less 10, so at -10. With the pivot on
        // the left and 300 of width kept, the node goes to -310.
        Assert.Equal((300, new Vector3(-310, 0, 0)), (widget.Width, widget.Node.LocalPosition));
    }

    [Fact]
    public void Reset_anchors_keep_the_present_place()
    {
        var widget = Make<Widget>(37, 11, 300, 100);
        widget.Anchors.SetTarget(Root.Node);
        widget.ResetAnchors();
        Step();
        Assert.Equal((300, 100, new Vector3(37, 11, 0)), (widget.Width, widget.Height, widget.Node.LocalPosition));
    }

    [Fact]
    public void An_anchored_clip_leaves_its_scrolled_content_alone()
    {
        var panel = Make<Panel>(0, 0, 200, 200);
        panel.Clips = true;
        panel.Node.LocalPosition = new(0, 70, 0);
        panel.ClipOffset = new(0, -70);
        panel.Anchors.Fill(Root.Node, 100, 100, 100, 100);
        Step(2);
        Assert.Equal(new Vector3(0, 70, 0), panel.Node.LocalPosition);
        // The clip is counted from the node, which is scrolled up by 70, so its lower edge lies at
        // -575 - 70. The anchors change the clip's size and offset, while moving the node would
        // shift the content.
        Assert.Equal(new Rect(-1100, -575 - 70, 2200, 1150), panel.FinalClip);
    }

    [Fact]
    public void Copies_are_anchored_within_the_copy()
    {
        var group = Make<Widget>(0, 0, 500, 500);
        var child = Make<Label>(0, 0, 10, 10, group.Node);
        child.Text = "Copied";
        child.Anchors.Fill(group.Node);
        var copy = group.Node.Copy(Root.Node);
        copy.Get<Widget>()!.Width = 800;
        Step();
        var label = copy.Children[0].Get<Label>()!;
        // The copied label follows the copied group to 800, and the first child still has the 500
        // of its own group.
        Assert.Equal(("Copied", 800, 500), (label.Text, label.Width, child.Width));
    }

    [Fact]
    public void Bounds_hold_all_widgets_below_but_no_hidden_ones()
    {
        var group = new Node("Group", Root.Node) { LocalPosition = new(50, 0, 0) };
        Make<Widget>(-100, 0, 100, 50, group);
        var hidden = Make<Widget>(300, 0, 100, 50, group);
        hidden.Node.Active = false;
        Assert.Equal(new Vector3(100, 50, 0), Widgets.Bounds(group).Size, Near);
        // The shown widget covers -150 to -50 and the hidden one 250 to 350, together 500.
        Assert.Equal(new Vector3(500, 50, 0), Widgets.Bounds(group, inactiveToo: true).Size, Near);
        // Seen from the Root the group's own 50 counts as well: -100 + 50 = -50.
        Assert.Equal(new Vector3(-50, 0, 0), Widgets.Bounds(group, Root.Node).Centre, Near);
    }

    static bool Near(Vector3 a, Vector3 b) => Vector3.Distance(a, b) < 0.01f;
}
