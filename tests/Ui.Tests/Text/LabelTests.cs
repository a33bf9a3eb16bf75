/*
 * Tests how a label turns text into lines, sizes and pixels. Make sets the overflow mode, the font
 * size and then the text, and the tests read the outcome straight from the label, with no frame
 * run in between. Line breaks and reading direction are checked through CaretAt, which gives the
 * place of a character. The last tests draw with UiRasteriser and compare single pixels, since
 * sharpness and lost letters do not show in the label's numbers.
 */
namespace Quarnel.Tests;

public sealed class LabelTests : WidgetTest
{
    Label Make(Overflow overflow, string text, int width = 400, int height = 40, int size = 30)
    {
        // The given width and height are a frame for Shrink and Clamp; ResizeHeight keeps the
        // width, and ResizeFree replaces both once the text is set.
        var label = Make<Label>(0, 0, width, height);
        (label.Overflow, label.FontSize, label.Text) = (overflow, size, text);
        return label;
    }

    [Fact]
    public void A_free_label_has_its_size_as_soon_as_the_text_is_set()
    {
        var label = Make(Overflow.ResizeFree, "Spear");
        var one = label.Width;
        label.Text = "Spear Spear";
        Assert.InRange(label.Width, one * 2, one * 2 + 15);
        Assert.Equal(30, label.Height);
        label.Text = "Spear\nSpear";
        Assert.Equal(one, label.Width);
        // The first line is as tall as the font, 30, and each further line adds 1.2 times that,
        // 36.
        Assert.Equal(30 + 36, label.Height);
    }

    [Fact]
    public void An_anchored_text_is_not_laid_out_anew_when_it_appears_again()
    {
        var label = Make(Overflow.ResizeHeight, "one", width: 150);
        label.Anchors.SetTarget(Root.Node);
        label.ResetAnchors();
        label.Text = "one two three four five six seven";
        // Composing takes up the change made by the new text, so a flag found set at the end could
        // come from nothing but the switching off and on.
        DrawList.Compose();
        label.Node.Active = false;
        label.Node.Active = true;
        Assert.False(label.HasChanged);
    }

    [Fact]
    public void Shrinking_finds_the_largest_size_that_fits_and_never_splits_a_word()
    {
        var label = Make(Overflow.Shrink, "Extraordinarily", width: 120, height: 200);
        Assert.InRange(label.PrintedSize.X, 100, 120.5f);
        // A single line is as high as its font size, while a split word would add a second line
        // and make the two differ.
        Assert.Equal(label.PrintedFontSize, label.PrintedSize.Y);       // still one line
        label.Text = "Ox";
        // The size is sought afresh from FontSize for each text, so a short word gets the full 30
        // back.
        Assert.Equal(30, label.PrintedFontSize);
    }

    [Fact]
    public void Clamping_cuts_what_does_not_fit()
    {
        var label = Make(Overflow.Clamp, "one two three four five six seven", width: 150, height: 70);
        Assert.Equal(30, label.PrintedFontSize);
        Assert.InRange(label.PrintedSize.X, 50, 150);
        // Two lines take 30 + 36 = 66 of the 70 units; a third would need 102 and is cut.
        Assert.Equal(30 + 36, label.PrintedSize.Y);
        Assert.Equal(150, label.Width);
    }

    [Theory]
    [InlineData("one two three", "one two", "one two |three")]
    [InlineData("well-known fact", "well-kn", "well-|known |fact")]
    [InlineData("long 10-12 x", "long 10-", "long |10-12 x")]               // no break inside a span of numbers
    [InlineData("你好，世界。再见", "你好", "你|好，|世|界。|再见")]           // no line begins with a comma or full stop
    [InlineData("说“长桌”吧", "说“长桌", "说“长|桌”吧")]
    [InlineData("mmmmm", "mm", "mm|mm|m")]
    public void Lines_end_where_the_script_allows(string text, string fits, string lines)
    {
        // The width is measured, not written down, so the cases do not depend on the font's
        // metrics: a free label holding the fitting part gives it, and one unit more absorbs
        // rounding.
        var label = Make(Overflow.ResizeHeight, text, Make(Overflow.ResizeFree, fits).Width + 1);
        var found = "";
        for (var i = 0; i < text.Length; i++)
        {
            // Y grows upwards, so a caret lower than the one before it means that a new line began
            // at this character.
            if (i > 0 && label.CaretAt(i).Y < label.CaretAt(i - 1).Y) found += "|";
            found += text[i];
        }
        Assert.Equal(lines, found);
    }

    [Fact]
    public void Arabic_runs_from_right_to_left_and_stays_joined_across_a_colour()
    {
        var plain = Make(Overflow.ResizeFree, "مرحبا");
        var coloured = Make(Overflow.ResizeFree, "مرح[ff0000]با");
        // Arabic letters change shape where they join, so a break in the joining at the colour
        // code would alter the width.
        Assert.Equal(plain.Width, coloured.Width);
        Assert.True(plain.CaretAt(0).X > plain.CaretAt(1).X);
        Assert.Equal(plain.Area.Right, plain.CaretAt(0).X, 1f);
    }

    [Theory]
    [InlineData("Hello world ")]
    [InlineData("ab אבג cd")]
    [InlineData("one\n\ntwo")]
    public void A_point_at_a_caret_finds_its_character(string text)
    {
        var label = Make(Overflow.ResizeHeight, text);
        for (var i = 0; i <= text.Length; i++)
        {
            var caret = label.CaretAt(i);
            // Places are compared and not indices, because two indices may share one place, as
            // where the direction changes. The loop includes text.Length, the caret behind the
            // last character.
            Assert.Equal(caret, label.CaretAt(label.CharacterAt(caret + new Vector2(0, 5))));
        }
    }

    [Fact]
    public void A_key_follows_the_language()
    {
        var source = new Node("Texts").Add<LocaleSource>();
        source.languages.Add(new() { language = "English", code = "en", texts = new("KEY,TEXT\nHI,Hello") });
        source.languages.Add(new() { language = "German", code = "de", texts = new("KEY,TEXT\nHI,Hallo") });
        Locale.Select("English");
        var (shown, hidden) = (Make<Label>(), Make<Label>());
        (shown.Key, hidden.Key, hidden.Node.Active) = ("HI", "HI", false);
        Assert.Equal("Hello", shown.Text);

        Locale.Select("German");
        // The hidden label was inactive during the switch and has to catch up when it appears.
        hidden.Node.Active = true;
        Assert.Equal(("Hallo", "Hallo"), (shown.Text, hidden.Text));
        // Setting a text by hand ends the tie to the key, so the next switch must leave it alone.
        shown.Text = "Fixed";
        Locale.Select("English");
        Assert.Equal("Fixed", shown.Text);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1.3f, 0)]       // a quarter of a pixel
    [InlineData(3.6f, 1)]
    [InlineData(-7.1f, -1)]
    public void Letters_move_by_whole_pixels_so_they_stay_sharp(float units, int pixels)
    {
        var label = Make(Overflow.ResizeFree, "Sharp", size: 70);
        var before = UiRasteriser.Draw();
        label.Node.LocalPosition = new(units, 0, 0);
        var after = UiRasteriser.Draw();
        // A pixel is five units: 3.6 units are 0.72 pixels and round to 1, -7.1 are -1.42 and
        // round to -1. The row through the letters must then be the same picture, merely shifted.
        for (var x = 200; x < 280; x++) Assert.Equal(before.At(x, 135), after.At(x + pixels, 135));
    }

    [Fact]
    public void More_letters_than_the_atlas_holds_are_drawn_anew()
    {
        var first = Make(Overflow.Shrink, "█", 300, 300, size: 300);
        first.Node.LocalPosition = new(-900, 0, 0);
        for (var i = 0; i < 90; i++)
        {
            // Each round needs its five characters at a size no other round uses, from 700 to 967,
            // so the atlas keeps filling up.
            var other = Make(Overflow.ResizeFree, "MW@%&", size: 700 + i * 3);
            UiRasteriser.Draw();
            other.Node.Active = false;
        }
        // The first label was never touched after its making, yet its block must still be drawn.
        // It stands 900 units left of the centre, at pixel 240 - 180 = 60.
        Assert.Equal(Vector4.One, UiRasteriser.Draw().At(240 - 900 / UNIT, 135));
    }
}
