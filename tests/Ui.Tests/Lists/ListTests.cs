/*
 * Checks scrolling lists: recycled rows, limits, gliding, springing back, scroll bars and
 * centring, and also the placing done by Grid and Table. The constructor builds a view of 400 x
 * 500 with an empty content node; tests fill it through AddRow, or through Fill when rows are to
 * be recycled. Rows run downwards, so scrolling towards the end moves ClipOffset.Y below zero, and
 * 0 is the start. Fill's callback notes in m_shown which index a row node stands for, and Visible
 * reads it, so Visible works only after Fill.
 */
using System.Collections.Immutable;

namespace Quarnel.Tests;

public sealed class ListTests : UiTest
{
    const int ROW = 100, COUNT = 10_000;

    static readonly ImmutableArray<string> NAMES = ["Spearman", "Sorrel", "Maren", "Brann", "Orrin", "Vesper", "Pell"];

    readonly Panel m_panel;
    readonly ScrollView m_view;
    readonly Node m_content;
    readonly Dictionary<Node, int> m_shown = [];

    public ListTests()
    {
        var node = new Node("view", Ui.Root.Node);
        m_panel = node.Add<Panel>();
        (m_panel.Width, m_panel.Height, m_panel.Clips, m_panel.Touchable) = (400, 500, true, true);
        m_view = node.Add<ScrollView>();
        // Row 0 has its middle at 200 and is 100 high, so it ends at 250, flush with the top of
        // the panel. Five rows fill the view.
        m_content = new("content", node) { LocalPosition = new(0, 200, 0) };
    }

    [Fact]
    public void A_list_of_ten_thousand_rows_scrolls_with_a_few_and_without_garbage()
    {
        Fill(COUNT);
        // Warms the list up, so the garbage measured next is that of steady scrolling.
        Scroll(rows: 200);
        Assert.Equal(0, Garbage(() => Scroll(rows: 100)));
        // The eight rows made by Fill still serve ten thousand indices: five in view and three to
        // spare.
        Assert.Equal(8, m_content.Children.Count);
        Assert.Equal(Enumerable.Range(Visible().First(), 5), Visible());
    }

    [Fact]
    public void The_ends_of_a_recycled_list_hold()
    {
        Fill(20);
        // Forty rows are twice what there is; RestrictNow must bring the view back to the last
        // five, and below to the first five.
        Scroll(rows: 40);
        m_view.RestrictNow();
        Assert.Equal([15, 16, 17, 18, 19], Visible());

        Scroll(rows: -40);
        m_view.RestrictNow();
        Assert.Equal([0, 1, 2, 3, 4], Visible());
    }

    [Fact]
    public void A_scrolled_list_is_where_it_was_when_its_screen_comes_back()
    {
        var list = Ui.Show<Quarnel.Ui.Testing.SampleList>();
        Step();
        list.view.MoveBy(new(0, 960));
        var (rows, first) = (list.rows.LocalPosition, list.rows.Children.Max(row => row.Position.Y));

        list.Node.Active = false;
        list.Node.Active = true;
        // Resizing makes the layout work again, which must not throw the list back to its start.
        Ui.Resize(1600, 900);

        Assert.Equal(rows, list.rows.LocalPosition);
        // The highest row is compared too, since the content could keep its place while the
        // recycled rows move.
        Assert.Equal(first, list.rows.Children.Max(row => row.Position.Y), 0.001f);
    }

    [Fact]
    public void A_finger_that_lets_go_leaves_the_list_gliding_until_it_rests()
    {
        Fill(COUNT);
        var heard = new List<string>();
        m_view.OnDragStarted = () => heard.Add("start");
        m_view.OnStoppedMoving = () => heard.Add("stop");

        Ui.Drag(Root.ToPixels(new(0, -200)), Root.ToPixels(new(0, 200)), 0.2f);
        var released = m_panel.ClipOffset.Y;
        Ui.Run(4);

        // The finger moved 400 units, so the offset lies near -400 at release. Four seconds later
        // it must be at least 100 further on.
        Assert.InRange(released, -550, -380);
        Assert.InRange(m_panel.ClipOffset.Y, -3000, released - 100);
        Assert.Equal(["start", "stop"], heard);

        Ui.Drag(Root.ToPixels(new(0, -200)), Root.ToPixels(new(0, 200)), 0.2f);
        // Comes right after the release, when the list would still glide; a second later it must
        // still be at the start.
        m_view.ResetPosition();
        Ui.Run(1);
        Assert.Equal(0, m_panel.ClipOffset.Y, 0.5f);
    }

    [Fact]
    public void Content_dragged_too_far_springs_back_also_while_the_game_stands_still()
    {
        Fill(COUNT);
        // Stops game time: springing back has to run on a clock of its own.
        Clock.Scale = 0;

        Ui.Drag(Root.ToPixels(new(0, 0)), Root.ToPixels(new(0, -200)), 0.2f);
        // A positive offset means the content was pulled down past its first row.
        Assert.True(m_panel.ClipOffset.Y > 50);
        Ui.Run(3);

        Assert.Equal(0, m_panel.ClipOffset.Y, 0.5f);
    }

    [Fact]
    public void What_appears_after_its_view_can_be_read_to_the_end()
    {
        m_content.Active = false;
        for (var i = 0; i < 10; i++) AddRow(i);
        // The content is hidden at this point, so limits worked out now do not know its rows and
        // must be found anew later.
        m_view.ResetPosition();
        Step();
        m_content.Active = true;
        Step();

        m_view.MoveBy(new(0, 900));
        m_view.RestrictNow();
        // Ten rows are 1000 high and the view 500, so the end is at -500, although the move asked
        // for 900.
        Assert.Equal(-500, m_panel.ClipOffset.Y, 0.5f);
    }

    [Fact]
    public void A_list_that_grows_can_be_read_to_the_end()
    {
        var grid = m_content.Add<Grid>();
        (grid.CellWidth, grid.CellHeight, grid.MaxPerLine) = (400, ROW, 1);
        for (var i = 0; i < 5; i++) AddRow(i);
        grid.Reposition();
        // Five rows just fill the view, leaving nothing to scroll. The five added afterwards must
        // move the end to -500.
        m_view.ResetPosition();
        for (var i = 5; i < 10; i++) AddRow(i);
        grid.Reposition();

        m_view.SetDragAmount(0, 1, bars: false);
        Assert.Equal(-500, m_panel.ClipOffset.Y, 0.5f);
    }

    [Fact]
    public void A_drag_on_a_button_scrolls_and_a_tap_clicks()
    {
        Fill(COUNT);
        var clicks = 0;
        foreach (var row in m_content.Children)
        {
            row.Get<Widget>()!.Touchable = true;
            row.Add<Button>().OnClick.Add(() => clicks++);
        }

        Ui.Drag(Root.ToPixels(new(0, 0)), Root.ToPixels(new(0, 30)));
        Assert.Equal(0, clicks);
        // The content follows the finger's 30 units, give or take a little, and the button under
        // it hears no click.
        Assert.InRange(m_panel.ClipOffset.Y, -45, -28);

        Ui.Run(2);
        // Looks the row up by its index in m_shown, since a recycled node's name need not match
        // what it shows.
        Ui.Click(m_content.Children.First(row => m_shown[row] == 2));
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_bar_and_its_list_move_each_other()
    {
        var bar = new Node("bar", Ui.Root.Node) { LocalPosition = new(250, 0, 0) };
        var track = bar.Add<Widget>();
        m_view.VerticalBar = bar.Add<Slider>();
        (m_view.VerticalBar.IsVertical, m_view.VerticalBar.Thumb) = (true, new Node("thumb", bar).Add<Widget>());
        for (var i = 0; i < 10; i++) AddRow(i);
        m_view.ResetPosition();

        m_view.SetDragAmount(0, 1, bars: true);
        Assert.Equal(1, m_view.VerticalBar.Value);
        Assert.Equal(-500, m_panel.ClipOffset.Y, 0.5f);

        m_view.VerticalBar.Value = 0.5f;
        // The bar drives the list as well: half of the 500 units that can be scrolled is 250.
        Assert.Equal(-250, m_panel.ClipOffset.Y, 0.5f);

        m_panel.Height = 250;
        Ui.Run(0.1f);
        // The thumb's share is what is seen of the whole: 250 / 1000.
        Assert.Equal(0.25f, m_view.VerticalBar.ThumbShare, 0.01f);

        bar.Active = false;
        track.Height = 800;
        bar.Active = true;
        // The track changed while the bar was hidden, so the thumb must be measured again on
        // return: 0.25 x 800 = 200.
        Assert.Equal(200, m_view.VerticalBar.Thumb!.Height, 8f);
    }

    [Fact]
    public void A_view_comes_to_rest_with_one_child_in_the_middle()
    {
        for (var i = 0; i < 10; i++) AddRow(i);
        var centre = m_view.Node.Add<CenterOnChild>();
        centre.Content = m_content;
        Node? chosen = null;
        centre.OnCenter = child => chosen = child;

        Ui.Drag(Root.ToPixels(new(0, 0)), Root.ToPixels(new(0, 130)));
        Ui.Run(2);

        // Row 3 begins 100 below the middle and is 30 above it after the drag of 130. Row 4 is
        // then 70 below, so row 3 is nearest.
        Assert.Equal("row 3", chosen?.Name);
        Assert.Equal(0, m_view.Node.PointToLocal(chosen!.Position).Y - m_panel.FinalClip.Centre.Y, 0.5f);
    }

    /// <summary>
    /// With 0 per line the cells form one endless line; with 2 the third goes down by the cell
    /// height of 50. The hidden "x" leaves no gap.
    /// </summary>
    [Theory]
    [InlineData(0, Sorting.None, "c 0 0, a 100 0, b 200 0")]
    [InlineData(2, Sorting.None, "c 0 0, a 100 0, b 0 -50")]
    [InlineData(2, Sorting.Name, "a 0 0, b 100 0, c 0 -50")]
    public void A_grid_gives_no_place_to_hidden_children(int perLine, Sorting sorting, string expected)
    {
        var grid = new Node("grid", Ui.Root.Node).Add<Grid>();
        (grid.CellWidth, grid.CellHeight, grid.MaxPerLine, grid.Sorting) = (100, 50, perLine, sorting);
        foreach (var name in "cxab") new Node(name.ToString(), grid.Node).Active = name != 'x';

        grid.Reposition();

        var placed = grid.Node.Children.Where(child => child.Active).Select(child => $"{child.Name} {child.LocalPosition.X:0} {child.LocalPosition.Y:0}");
        // Both sides are sorted, so only the places count and not the order of the children.
        Assert.Equal(expected.Split(", ").Order(), placed.Order());
    }

    [Fact]
    public void A_table_makes_lines_as_high_as_what_stands_in_them()
    {
        var table = new Node("table", Ui.Root.Node).Add<Table>();
        table.Columns = 2;
        table.Padding = new(5, 5);
        foreach (var (width, height) in new[] { (100, 40), (50, 80), (60, 20) })
        {
            var widget = new Node("cell", table.Node).Add<Widget>();
            (widget.Width, widget.Height) = (width, height);
        }

        table.Reposition();

        Assert.Equal([new(55, -25, 0), new(140, -45, 0), new Vector3(35, -105, 0)], table.Node.Children.Select(child => child.LocalPosition));
    }

    /// <summary>
    /// Makes eight real rows and lets RecycledContent reuse them for count indices. Rows lie below
    /// zero, so the lowest index is 1 - count: -19 for 20 rows. The step at the end lets the list
    /// set up its rows before a test scrolls.
    /// </summary>
    void Fill(int count)
    {
        for (var i = 0; i < 8; i++) AddRow(i);
        var list = m_content.Add<RecycledContent>();
        (list.ItemSize, list.MinIndex) = (ROW, 1 - count);
        list.OnInitializeItem = (row, _, index) =>
        {
            m_shown[row] = index;
            row.Get<Label>()!.Text = NAMES[index % NAMES.Length];
        };
        Step();
    }

    void AddRow(int index)
    {
        var row = new Node($"row {index}", m_content) { LocalPosition = new(0, -index * ROW, 0) }.Add<Label>();
        (row.Width, row.Height) = (400, ROW);
    }

    /// <summary>
    /// Moves in quarters of a row, 25 units, with a step and a composed draw list after each, so
    /// rows are recycled gradually as in play. A negative count scrolls back towards the start.
    /// </summary>
    void Scroll(int rows)
    {
        for (var i = 0; i < Math.Abs(rows) * 4; i++)
        {
            m_view.MoveBy(new(0, Math.Sign(rows) * ROW / 4f));
            Step();
            DrawList.Compose();
        }
    }

    /// <summary>The indices of the rows whose middle lies in the panel.</summary>
    IEnumerable<int> Visible() => m_content.Children.Where(row => row.Active && m_panel.Shows(row.Position)).Select(row => m_shown[row]).Order();
}
