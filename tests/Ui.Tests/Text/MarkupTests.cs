/*
 * Tests the codes in square brackets that labels understand. Strip has to remove them from typed
 * text and leave other bracketed words as they are. Emoji names become one character each once an
 * atlas is added, and colours are checked on the drawn pixel.
 */
namespace Quarnel.Tests;

public sealed class MarkupTests : WidgetTest
{
    [Theory]
    [InlineData("[ff0000]red[-] and [B]bold[/B]", "red and bold")]
    [InlineData("[FF000080]see-through", "see-through")]
    [InlineData("[name] address", "[name] address")]
    [InlineData("[12345] [ff00zz] [", "[12345] [ff00zz] [")]
    [InlineData("[ff[b]0000]hidden", "hidden")]             // a code that appears only when another is gone
    [InlineData("[fff[-]fff]x[[b]b]y", "xy")]
    public void Typed_texts_lose_their_codes(string typed, string stripped) => Assert.Equal(stripped, Markup.Strip(typed));

    [Fact]
    public void Emoji_take_the_place_of_their_names_and_survive_stripping()
    {
        var atlas = new Atlas(new Texture(8, 8)) { Name = "Emoji" };
        atlas.Add(new("smile", 0, 0, 8, 8));
        var label = Make<Label>();
        (label.Overflow, label.Text) = (Overflow.ResizeFree, "a[smile]b[frown]");
        var asText = label.Width;
        Markup.AddEmoji(atlas);
        label.Text = "a[smile]b[frown] ";

        // The name found in the atlas shrinks to the single character U+FFFC, while the unknown
        // [frown] stays as text. That makes the label narrower in spite of the added space.
        Assert.Equal("a\ufffcb[frown] ", label.PlainText);
        Assert.True(label.Width < asText);
        Assert.Equal("a[smile]b", Markup.Strip("[b]a[smile]b"));
    }

    [Fact]
    public void A_colour_code_is_multiplied_with_the_labels_tint()
    {
        var label = Make<Label>(0, 0, 400, 300);
        (label.FontSize, label.Text, label.Color) = (300, "[ff0080]█", new(0.5f, 1, 1, 1));
        // The code gives red 1 and green 0, the tint halves red: 1 x 0.5 = 0.5, and green stays 0
        // though the tint has it at 1.
        Assert.Equal(0.5f, UiRasteriser.Draw().At(240, 135).X, 0.02f);
        Assert.Equal(0, UiRasteriser.Draw().At(240, 135).Y);
    }
}
