/*
 * Tests the selector wheel, the selector grid, the property graph and the panel for trying out
 * wrapped lists. Each is shown from a layout or a sample, moved or clicked, and then judged by
 * positions, index ranges or label texts. The wheel reports its numbers through a callback; the
 * selectors in the second test write their choice to the text named chosen.
 */
using System.Numerics;
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

public sealed class SelectorTests : WidgetTest
{
    [Theory]
    [InlineData(Movement.Vertical, 1)]
    [InlineData(Movement.Vertical, -1)]
    [InlineData(Movement.Horizontal, 1)]
    [InlineData(Movement.Horizontal, -1)]
    public void A_wheel_keeps_its_numbers_in_a_row_however_far_it_turns(Movement movement, int direction)
    {
        var board = Ui.Show("SelectorWheel");
        var view = board.GetDown<ScrollView>()!;
        view.Movement = movement;
        var wheel = board.GetDown<UISelectorWheel>()!;
        var numbers = new Dictionary<Node, int>();
        // Items are used again as the wheel turns, so the dictionary keeps the latest number of
        // each node.
        wheel.ItemUpdateDelagate = (item, index) => numbers[item] = index;
        Ui.Run(0.1f);

        // Numbers grow downwards on a vertical wheel and to the right on a horizontal one.
        var along = movement == Movement.Vertical ? new Vector2(0, -1) : new Vector2(1, 0);
        // Fifty moves of 40 make 2000 units, or 20 items of 100, so number 20 or -20 ends up in
        // view.
        for (var step = 0; step < 50; step++) view.MoveBy(along * -40 * direction);

        Assert.All(numbers, entry => Assert.Equal(along * 100 * entry.Value, new(entry.Key.LocalPosition.X, entry.Key.LocalPosition.Y)));
        // The number in view must have at least two more on either side, so that neither end of
        // the row shows.
        Assert.InRange(20 * direction, wheel.indexLow + 2, wheel.indexHigh - 2);
        Assert.Equal(wheel.ItemCount - 1, wheel.indexHigh - wheel.indexLow);
    }

    [Fact]
    public void Wheel_and_grid_tell_what_is_clicked_and_the_grid_fits_its_columns()
    {
        WidgetSamples.Selectors(Ui.Root.Node);
        Ui.Run(0.2f);
        Assert.Equal("Sunday", Ui.Text("chosen"));
        Ui.Click(Word("Saturday").Parent!);
        Assert.Equal("Saturday", Ui.Text("chosen"));

        var grid = Ui.Root.Node.GetDown<UISelectorGrid>()!;
        Assert.Equal(4, grid.MaxPerLine);
        Ui.Click(Word("11").Parent!);
        // Gives the grid time to bring the chosen cell to the middle of its view, which the last
        // check measures to within 2.
        Ui.Run(2);
        Assert.Equal("11", Ui.Text("chosen"));
        Assert.Equal(UiHost.CentreOf(grid.Node.Parent!.Parent!).Y, UiHost.CentreOf(Word("11")).Y, 2f);

        Node Word(string text) => Ui.Root.Node.GetAllDown<Label>().Find(label => label.Text == text)!.Node;
    }

    /// <summary>
    /// Five corners stand 72 degrees apart, clockwise from the top, around (1, 1) with radius 1.
    /// The second is (1 + sin 72, 1 + cos 72) = (1.951, 1.309); the third, at half value, is (1 +
    /// 0.5 sin 144, 1 + 0.5 cos 144) = (1.294, 0.595).
    /// </summary>
    [Fact]
    public void A_graph_puts_its_first_corner_on_top_and_those_without_a_value_in_the_middle()
    {
        var graph = Ui.Show("PropertyChart").GetDown<PropertyGraph>()!;
        graph.UpdateValues([1, 1, 0.5f]);
        Vector2[] expected = [new(1, 2), new(1.951f, 1.309f), new(1.294f, 0.595f), Vector2.One, Vector2.One];
        Assert.All(expected.Zip(graph.Points), pair => Assert.True(Vector2.Distance(pair.First, pair.Second) < 0.001f));
    }

    [Fact]
    public void The_test_list_survives_removing_from_nothing_and_counts_from_nought_again()
    {
        var panel = Ui.Show<UIUtilTestPanel>();
        Ui.Run(0.3f);
        Assert.Equal(100, panel.uiWrapListHelper.ContentCount);
        // The order matters: the list is emptied before something is removed from it, and the
        // thing added last must get number 0 rather than go on from 100.
        foreach (var button in (string[])["btnTop", "btnClear", "btnRemove", "btnAdd"])
        {
            Ui.Click(button);
            Ui.Run(0.3f);
        }
        Assert.Equal("WrapTestCount:0", Assert.Single(panel.uiWrapListHelper.Node.GetAllDown<Label>()).Text);
    }
}
