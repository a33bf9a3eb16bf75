/*
 * Drives a TextInput the way a player does, with clicks, typed text, keys and composition events,
 * and compares the field's value with what its label shows. The constructor builds a touchable
 * field with a label below it and records changes and submits in m_heard, in the order they
 * arrive. Input reaches the field only after a click has selected it.
 */
namespace Quarnel.Tests;

public sealed class TextInputTests : UiTest
{
    readonly TextInput m_field;
    readonly Label m_label;
    readonly List<string> m_heard = [];

    public TextInputTests()
    {
        var node = new Node("field", Ui.Root.Node);
        var widget = node.Add<Widget>();
        (widget.Width, widget.Touchable) = (600, true);
        m_label = new Node("text", node).Add<Label>();
        m_field = node.Add<TextInput>();
        m_field.Text = m_label;
        m_field.Hint = "Name";
        // Stores the value as it is at that moment, so m_heard also shows what a listener can read
        // during the call.
        m_field.OnChange.Add(() => m_heard.Add(m_field.Value));
        m_field.OnSubmit.Add(() => m_heard.Add("submit"));
    }

    [Fact]
    public void Text_being_composed_shows_but_counts_only_when_it_is_typed()
    {
        Assert.Equal("Name", m_label.Text);
        Ui.Click("field");
        Ui.Type("我");
        Compose("ni", 2);
        // The label shows the typed text plus the composition, while the value holds only what was
        // typed.
        Assert.Equal(("我ni", "我"), (m_label.Text, m_field.Value));

        Ui.Press(Key.Backspace);            // belongs to the composition
        // An empty composition ends it. The Backspace before did not touch the value, or the typed
        // character would be missing from "我你" below.
        Compose("", 0);
        Ui.Type("你");
        Ui.Press(Key.Enter);

        Assert.Equal(["我", "我你", "submit"], m_heard);
        Assert.False(m_field.IsSelected);
    }

    [Fact]
    public void Selection_and_clipboard_work_by_keys()
    {
        Ui.Click("field");
        Ui.Type("one two three");
        // Selects back over one word, "three", so the cut leaves "one two " with its space, and
        // pasting at the start gives "threeone two ".
        Ui.Press(Key.Left, KeyMods.Control | KeyMods.Shift);
        Ui.Press(Key.X, KeyMods.Control);
        Ui.Press(Key.Home);
        Ui.Press(Key.V, KeyMods.Control);
        Assert.Equal("threeone two ", m_field.Value);

        Ui.Press(Key.A, KeyMods.Control);
        Ui.Type("x");
        Assert.Equal("x", m_field.Value);
    }

    [Theory]
    [InlineData("a👨‍👩‍👧b", 1, "ab")]          // a family is one letter to its reader
    [InlineData("e\u0301", 0, "")]
    [InlineData("\U0001F600", 0, "")]
    public void Deleting_takes_a_whole_letter(string text, int stepsLeft, string left)
    {
        Ui.Click("field");
        Ui.Type(text);
        // Moves the caret before the "b" in the first case; one Backspace must then take the whole
        // joined family, which is many chars long.
        for (var i = 0; i < stepsLeft; i++) Ui.Press(Key.Left);
        Ui.Press(Key.Backspace);

        Assert.Equal(left, m_field.Value);
    }

    [Fact]
    public void A_filter_drops_characters_and_a_long_paste_is_cut()
    {
        // Returning '\0' drops a character. The filter lets the line break through, so it is the
        // field that removes it, and dropped characters do not count towards the limit of 5.
        m_field.Validate = (_, _, typed) => char.IsSurrogate(typed) || typed == '!' ? '\0' : typed;
        m_field.CharacterLimit = 5;
        Host.Current.Clipboard = "a!b\U0001F600\ncdefg";

        Ui.Click("field");
        Ui.Press(Key.V, KeyMods.Control);

        Assert.Equal("abcde", m_field.Value);
    }

    [Fact]
    public void Code_can_set_the_value_without_telling()
    {
        // The label follows in both cases; notify only decides whether OnChange is called.
        m_field.Set("quiet", notify: false);
        m_field.Set("loud", notify: true);

        Assert.Equal(["loud"], m_heard);
        Assert.Equal("loud", m_label.Text);
    }

    [Fact]
    public void A_touch_elsewhere_and_the_back_key_leave_the_field()
    {
        Ui.Click("field");
        Ui.Back();
        Assert.False(m_field.IsSelected);

        Ui.Click("field");
        Assert.True(m_field.IsSelected);
        // The press alone is enough: no release is sent before the field is left.
        Input.Push(new(InputKind.Down) { Place = new(5, 5) });
        Step();
        Assert.False(m_field.IsSelected);
    }

    /// <summary>
    /// Sends one state of the composition and steps, so the field has taken it in before the caller
    /// looks.
    /// </summary>
    void Compose(string text, int caret)
    {
        Input.Push(new(InputKind.Composition) { Text = text, Caret = caret });
        Step();
    }
}
