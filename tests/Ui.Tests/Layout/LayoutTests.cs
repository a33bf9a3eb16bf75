/*
 * Checks how layouts written in XML become nodes and components: binding of fields, templates,
 * copies, fragments, derived dialogs, places on screens of different shapes, and the checker that
 * reports mistakes. Tests show a layout by class or by name and then inspect the objects made from
 * it. The classes being filled are Summons, SummonsRow and SummonsList, so renaming their fields
 * or changing the layouts shown here breaks expectations. The last test runs LayoutCheck over the
 * whole assembly and compares its complete list.
 */
using Quarnel.Ui.Testing;

namespace Quarnel.Tests;

public sealed class LayoutTests : UiTest
{
    [Fact]
    public void A_layout_fills_the_fields_of_its_class_before_the_class_is_created()
    {
        var made = Ui.Show<Summons>();

        // OnCreated writes this string from title and choices, so it can hold the text and the 2
        // only if both were filled before.
        Assert.Equal("A new friend, 2", made.CreatedWith);
        Assert.Equal("m_hint", made.Hint?.Node.Name);
        Assert.Equal((3, 5, 7), (made.places.Length, made.stars!.stars.Length, made.speed));
        Assert.Equal([("flash", 0.5f), ("glow", 0)], made.effects.Select(e => (e.name, e.delay)));
        // The entries of a list may refer to elements of the same layout, and get the very same
        // objects and not copies.
        Assert.Same(made.title, made.effects[0].text);
        Assert.Same(made.title.Node, made.effects[0].at);
        Assert.Equal("topLeft bottomRight 0.35", $"{made.viewer!.topLeft} {made.viewer.bottomRight} {made.viewer.fullsize}");
        Assert.Equal(400, made.viewer.bottomRight!.LocalPosition.X - made.viewer.topLeft!.LocalPosition.X);
    }

    [Fact]
    public void A_grid_keeps_its_pivot_when_it_is_given_a_place()
    {
        var grid = Ui.Show("PlacedGrid").Children[0];
        // Gives the grid time to place its cells before they are read.
        Ui.Run(0.1f);

        // Adding the grid's own place to that of its cells shows them centred on x = 0, 100 apart.
        Assert.Equal(["-100 150", "0 150", "100 150"], grid.Children.Select(cell => grid.LocalPosition + cell.LocalPosition).Select(at => $"{at.X:0} {at.Y:0}"));
    }

    [Fact]
    public void A_template_makes_as_many_as_are_asked_for()
    {
        var made = Ui.Show<Summons>();

        var rows = Enumerable.Range(0, 3).Select(_ => made.row!.Make<SummonsRow>(made.Node)).ToArray();

        // Three different labels show that each row was bound to its own children, not to those of
        // the template.
        Assert.Equal(3, rows.Select(row => row.label).Distinct().Count());
        Assert.All(rows, row => Assert.True(row.IsLive));
    }

    [Fact]
    public void An_example_stands_in_no_scene_and_is_copied_with_its_state()
    {
        var list = Ui.Show<SummonsList>("Copied");
        // Only the frame hangs below the list: the example row is reachable through its field but
        // stands outside the tree, and so is not live.
        Assert.Equal(["frame"], list.Node.Children.Select(child => child.Name));
        Assert.False(list.row.IsLive);

        var copy = list.row.Node.Copy(list.Node).Get<SummonsRow>()!;

        // Text, font size and the toggle's value come along, while references inside the row point
        // to the copy's own parts.
        Assert.Equal(("copied", 44, true), (copy.label.Text, copy.label.FontSize, copy.choice!.Value));
        Assert.NotSame(list.row.label, copy.label);
        Assert.Equal("by path", list.title.Text);
    }

    [Fact]
    public void A_fragment_takes_values_and_content_from_its_user()
    {
        var box = Ui.Show<SummonsRow>("BoxUser").Node.Children[0];

        Assert.Equal(500, box.Get<Widget>()!.Width);
        // The user's label lands between the fragment's own caption and foot.
        Assert.Equal(["caption", "label", "foot"], box.Children.Select(c => c.Name));
        Assert.Equal("Hello", Ui.Text("caption"));
    }

    [Fact]
    public void A_dialog_may_rest_on_another()
    {
        var head = Layouts.Head("dialog", "Derived")!;
        // Made from its head, without Ui.Show, so the test can also read which class the derived
        // layout ends up with.
        var made = head.Make(Ui.Root.Node).Get<Summons>()!;

        Assert.Equal(("Derived", "more", "Summons"), (made.title.Text, made.story!.Text, head.Class));
    }

    [Fact]
    public void Places_follow_the_shape_of_the_screen()
    {
        var hint = Ui.Show<Summons>().Hint!.Node;
        // The screen is 1350 units high here, so its lower edge is at -675 and the hint lies 60
        // above it, at -615.
        Assert.Equal(60 - 1350 / 2, hint.LocalPosition.Y);

        Ui.Resize(1440, 1080);
        // At 4:3 the screen is 1800 units high and the layout's margin grows to 160: 160 - 900 =
        // -740.
        Assert.Equal(160 - 1800 / 2, hint.LocalPosition.Y);

        Ui.Resize(2340, 1080);
        // A wider screen keeps the height of 1350, so the hint returns to its first place.
        Assert.Equal(60 - 1350 / 2, hint.LocalPosition.Y);
    }

    [Fact]
    public void What_hangs_at_a_side_follows_a_frame_that_grows_on_narrow_screens()
    {
        var label = Ui.Show("TallFrame").Children[0];
        var list = new Node("list", Ui.Root.Node).Add<Panel>();
        (list.Clips, list.Anchors.EachFrame) = (true, false);
        list.Anchors.Fill(Ui.Root.Node);
        var row = new Node("row", list.Node) { Active = false };
        row.Add<Panel>();
        // Switches a panel on from inside the notification, while the screen's new shape is being
        // worked out; the label must come out right all the same.
        list.OnClipMove.Add(_ => row.Active = true);        // a larger view has room for more rows
        Ui.Resize(1440, 1080);
        Ui.Run(0.1f);
        Assert.Equal(350, label.LocalPosition.Y);
    }

    [Fact]
    public void Every_mistake_is_told_with_its_file_and_line()
    {
        // One known text and an atlas without sprites give the checker something to search, so
        // missing keys and sprites can be reported.
        AddTexts("OK,Yes");
        Atlases.Add(new(new Texture(1, 1)));

        var mistakes = LayoutCheck.Run(typeof(LayoutTests).Assembly);

        // The numbers are lines of Faults.ui.xml, so a line put in there shifts those after it.
        // One line may give several mistakes. Only that file's path is cut away: a mistake in
        // another layout of the assembly would show up with its path and fail the comparison.
        Assert.Equal(
            """
            2: Summons has no field 'labelNam'
            3: Summons.rarity wants Sprite, <label> has Label
            4: no sprite 'no_such'
            5: no style 'hh'
            6: Label.FontSize: 'big' is no whole number
            7: Label has no field 'poss'
            8: no 'Clos()' on the classes round it
            9: Summons.title must be bound
            10: no component class 'Summon'
            11: Summons has no field 'sped'
            11: Summons.speed: 'fast' is no whole number
            12: no layout 'Nowhere'
            13: no element 'nobody'
            14: Summons.title is bound twice
            15: "buttonClose" reaches beyond the screen at 4:3
            16: "buttonClose" lies under "node" at 4:3
            17: "Much longer than its label" is larger than its label, 100 x 30
            18: pos: 'left' is not two numbers
            18: unknown element <bubble>
            20: uses itself
            21: SummonsRow.label must be bound
            22: a second layout 'Fault1'; the first is 2
            23: no text 'NO/KEY'
            24: copies lose 'Go()': let the template's field be a Template
            24: SummonsList.title wants a child 'frame/title'
            25: "Only in English" leaves no room for a translation (long) in its label, 170 x 32
            """, string.Join('\n', mistakes).Replace("tests/Ui.Tests/Layout/Faults.ui.xml:", ""));
    }

    /// <summary>
    /// The source stays inactive until its language is in the list, so it never becomes active
    /// without texts. The header row is added here; callers pass only "key,text" rows.
    /// </summary>
    static void AddTexts(string rows)
    {
        var source = new Node("Texts") { Active = false };
        source.Add<LocaleSource>().languages.Add(new() { language = "English", code = "en", texts = new("KEY,TEXT\n" + rows) });
        source.Active = true;
    }
}
