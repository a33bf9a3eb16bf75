/*
 * Tests a scrolling list that shows many things with few nodes, used again as they leave the view.
 * The list asks for content through OnRenderEvent, and the handler set in the constructor records
 * which index each node was last given. Seen and Seen0Top turn that record into what a player
 * sees. The tests set a count with RefreshCount, let frames run so that the list can lay itself
 * out, then scroll, resize or recount and compare.
 */
namespace Quarnel.Tests;

public sealed class WrapListTests : WidgetTest
{
    readonly UIWrapListHelper m_list;
    /// <summary>
    /// A node used again overwrites its entry, while a hidden one keeps its old index. Readers must
    /// therefore look at active nodes only.
    /// </summary>
    readonly Dictionary<Node, int> m_shown = [];
    /// <summary>
    /// Counts the fillings, repeated ones too; set it to 0 before the part to be measured.
    /// </summary>
    int m_rendered;

    /// <summary>A view of 300 x 500 with three cells of 100 to a line.</summary>
    public WrapListTests()
    {
        var view = Box("view", 300, 500);
        Node.DestroyNow(view.Get<Widget>());
        var panel = view.Add<Panel>();
        (panel.Width, panel.Height, panel.Clips) = (300, 500, true);
        var content = new Node("content", view) { Layer = view.Layer };
        // The helper sits on an inactive node of its own until panel, sizes, item and handler are
        // set, since it needs them when it wakes.
        var holder = new Node("list", Ui.Root.Node) { Active = false };
        m_list = holder.Add<UIWrapListHelper>();
        (m_list.panel, m_list.scrollView, m_list.wrapContentRoot) = (panel, view.Add<ScrollView>(), content);
        (m_list.itemSizeWidth, m_list.itemSizeHeight, m_list.itemPrefab) = (100, 100, new(Node.Template("item")));
        m_list.OnRenderEvent = (item, index) =>
        {
            m_shown[item] = index;
            m_rendered++;
        };
        holder.Active = true;
    }

    /// <summary>Where the first thing begins, counted from the view's middle.</summary>
    float Seen0Top => m_list.panel!.Node.PointToLocal(m_shown.First(static pair => pair.Key.ActiveInScene && pair.Value == 0).Key.Position).Y - m_list.panel.ClipOffset.Y + 50;

    /// <summary>
    /// An item counts as seen when its position, the middle of its cell, lies in the panel. Items
    /// kept ready beyond the edge are left out.
    /// </summary>
    int[] Seen => [.. m_shown.Where(pair => pair.Key.ActiveInScene && m_list.panel!.Holds(pair.Key.Position)).Select(static pair => pair.Value).Order()];

    [Fact]
    public void Few_objects_show_any_number_of_things()
    {
        m_list.RefreshCount(901, resetPosition: true);      // before it has appeared it only takes note
        Assert.Empty(m_shown);
        Ui.Run(0.3f);
        Assert.Equal(Enumerable.Range(0, 15), Seen);

        m_list.DragScroll(0, 1, immediately: true);
        Ui.Run(0.1f);
        Assert.Equal(Enumerable.Range(888, 13), Seen);      // the last line holds a single one
        // Five visible lines need 15 nodes; two spare lines make 21 at most, whatever the count.
        Assert.InRange(m_list.wrapContentRoot!.Children.Count, 15, 21);
    }

    [Fact]
    public void Scrolling_by_hand_keeps_every_thing_in_its_place_and_fills_only_what_is_new()
    {
        m_list.RefreshCount(300, resetPosition: true);
        Ui.Run(0.3f);
        m_rendered = 0;
        for (var i = 0; i < 40; i++)
        {
            // Forty moves of 70 make 2800, or 28 lines, so the view ends exactly on thing 28 x 3 =
            // 84.
            m_list.scrollView!.MoveBy(new(0, 70));
            // Checked after each move, so that a node moved to a new place without being filled
            // again is caught on the way.
            foreach (var (item, index) in m_shown.Where(static pair => pair.Key.Active)) Assert.Equal(index, m_list.wrapContent!.GetRealIndex(item.LocalPosition));
        }
        Assert.Equal(Enumerable.Range(84, 15), Seen);
        // 84 things came into view and had to be filled; the rest of the range is for lines made
        // ready ahead. Filling everything on each move would go far beyond it.
        Assert.InRange(m_rendered, 84, 110);
    }

    /// <summary>
    /// Seven things take three lines, 300 + 20 + 20 = 340, which is still less than the view, so
    /// the larger 500 holds for both rows.
    /// </summary>
    [Theory]
    [InlineData(7, 340)]                                    // three lines and the margins
    [InlineData(0, 500)]                                    // never smaller than the view
    public void The_content_is_as_large_as_its_lines(int count, int height)
    {
        (m_list.spaceTop, m_list.spaceBottom) = (20, 20);
        Ui.Run(0.3f);
        m_list.RefreshCount(count, resetPosition: true);
        Assert.Equal(Math.Max(500, height), m_list.wrapContentWidget!.Height);
    }

    [Fact]
    public void What_goes_leaves_the_player_where_he_was()
    {
        m_list.RefreshCount(300, resetPosition: true);
        Ui.Run(0.3f);
        m_list.DragScroll(0, 0.5f, immediately: false);
        m_list.DragScroll(0, 0.8f, immediately: false);     // the last one of a frame counts
        Ui.Run(0.1f);
        // 100 lines are 10000 high and leave 9500 to scroll. 0.8 of that is 7600, or 76 lines, and
        // 76 x 3 = 228.
        Assert.Equal(228, Seen[0]);

        m_list.RefreshCount(297, resetPosition: false);
        Ui.Run(0.1f);
        Assert.InRange(Seen[0], 222, 228);

        m_list.RefreshCount(18, resetPosition: false);
        Ui.Run(0.1f);
        // Six lines are left, so the old position lies beyond the end. The view moves back to the
        // last five lines, which begin with thing 3.
        Assert.Equal(Enumerable.Range(3, 15), Seen);
        m_list.RefreshCount(15, resetPosition: false);
        Ui.Run(0.1f);
        Assert.Equal(Enumerable.Range(0, 15), Seen);

        m_list.RefreshCount(2, resetPosition: true);
        Ui.Run(0.3f);
        Assert.Equal([0, 1], Seen);
        // Two things fit into the view, so dragging is switched off; the longer list after it must
        // switch it on again.
        Assert.False(m_list.scrollView!.Enabled);
        m_list.RefreshCount(300, resetPosition: true);
        Ui.Run(0.3f);
        Assert.True(m_list.scrollView.Enabled);
    }

    [Fact]
    public void A_window_of_another_shape_shows_the_same_from_its_first_line()
    {
        m_list.RefreshCount(18, resetPosition: true);
        Ui.Run(0.3f);
        // Lines of 100 fill the height: 300 shows 3 x 3 = 9, and 800 has room for more than the 18
        // there are. Going back to 500 also tests shrinking.
        foreach (var (height, seen) in ((int, int)[])[(300, 9), (800, 18), (500, 15)])
        {
            m_list.panel!.Height = height;
            Ui.Run(0.3f);
            Assert.Equal(Enumerable.Range(0, seen), Seen);
            // The first line must touch the upper edge, half the height above the middle.
            Assert.Equal(height / 2, Seen0Top, 1f);
        }

        var window = Box("window", 300, 500);
        m_list.panel!.Anchors.Fill(window);
        m_list.Node.Active = false;
        window.Get<Widget>()!.Height = 800;
        m_list.RefreshCount(24, resetPosition: true);       // a screen is filled before it shows
        m_list.Node.Active = true;
        // No Run comes before this check: waking the list must itself take up the new height, 8
        // lines of 3, and fill it.
        Assert.Equal(Enumerable.Range(0, 24), Seen);
    }

    [Fact]
    public void A_list_that_outgrows_its_view_scrolls_again()
    {
        m_list.RefreshCount(2, resetPosition: true);
        Ui.Run(0.5f);
        // Without a reset the list keeps its place, but the switch for scrolling must still be
        // worked out anew.
        m_list.RefreshCount(60, resetPosition: false);
        Ui.Run(0.3f);
        Assert.True(m_list.scrollView!.Enabled);
    }

    [Fact]
    public void A_thing_that_is_looked_for_comes_into_sight()
    {
        m_list.RefreshCount(120, resetPosition: true);
        Ui.Run(0.3f);
        foreach (var wanted in (int[])[61, 0, 119])
        {
            m_list.LocateToTargetIndex(wanted);
            Ui.Run(0.1f);
            Assert.Contains(wanted, Seen);
        }
    }
}
