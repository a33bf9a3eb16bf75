/*
 * Checks how a Sprite turns a picture of an atlas into pixels, and how SpriteAnimation changes
 * that picture over time. MakeSprite puts a sprite with a fresh atlas from MakeAtlas in the middle
 * of the screen, and the tests read colours back through At, which draws anew at each call. The
 * animation test needs no pixels: it steps the clock and follows SpriteName.
 */
namespace Quarnel.Tests;

public sealed class SpriteTests : WidgetTest
{
    static readonly Vector4 RED = new(1, 0, 0, 1), GREEN = new(0, 1, 0, 1);

    /// <summary>A red frame of 10 pixels round a green middle, and a whole red one.</summary>
    static Atlas MakeAtlas()
    {
        var pixels = new byte[60 * 30 * 4];
        for (var i = 0; i < 60 * 30; i++)
        {
            var (x, y) = (i % 60, i / 60);
            // Picks the channel to fill: offset 1, green, inside the square from 10 to 19,
            // otherwise offset 0, red. The right half of the texture is therefore red throughout.
            pixels[i * 4 + (x is >= 10 and < 20 && y is >= 10 and < 20 ? 1 : 0)] = 255;
            pixels[i * 4 + 3] = 255;
        }
        // "frame" and "glow" use the same pixels; they differ in whether the outer 10 count as
        // border or as overhang.
        return new(new Texture(60, 30, TextureFormat.Rgba8, pixels), """
            name,left,top,width,height,border left,border top,border right,border bottom,overhang
            frame,0,0,30,30,10,10,10,10,0
            glow,0,0,30,30,0,0,0,0,10
            red,30,0,30,30,0,0,0,0,0
            """);
    }

    Sprite MakeSprite(string name, int width = 300, int height = 300)
    {
        var sprite = Make<Sprite>(0, 0, width, height);
        (sprite.Atlas, sprite.SpriteName) = (MakeAtlas(), name);
        return sprite;
    }

    Vector4 At(float x, float y) => UiRasteriser.Draw().At((int)(240 + x / UNIT), (int)(135 + y / UNIT));

    [Fact]
    public void Borders_keep_their_size_and_the_overhang_reaches_beyond_the_widget()
    {
        var sprite = MakeSprite("frame");
        // The widget ends at -150 and its border stays 10 units wide, so -146 is red and -110
        // green. Stretched as a whole, the red would be 100 units wide and reach -110.
        Assert.Equal((RED, GREEN), (At(-146, 0), At(-110, 100)));
        sprite.SpriteName = "glow";
        // The ring now lies outside the widget, from -160 to -150: -156 is red, -120 is green and
        // -166 is empty.
        Assert.Equal((RED, GREEN), (At(-156, 0), At(-120, 100)));
        Assert.Equal(default, At(-166, 0));
    }

    [Fact]
    public void An_unknown_name_keeps_the_old_picture_and_no_atlas_hides_it()
    {
        var sprite = MakeSprite("red");
        // A name the atlas lacks leaves the last picture standing; only taking the atlas away
        // clears it.
        sprite.SpriteName = "nothing";
        Assert.Equal(RED, At(0, 0));
        sprite.Atlas = null;
        Assert.Equal(default, At(0, 0));
    }

    [Theory]
    [InlineData(FillDirection.Right, 0.25f, "#.../#...")]
    [InlineData(FillDirection.Left, 0.5f, "..##/..##")]
    [InlineData(FillDirection.Up, 0.5f, "..../####")]
    [InlineData(FillDirection.Down, 0.5f, "####/....")]
    [InlineData(FillDirection.Round, 0.25f, "..##/....")]
    [InlineData(FillDirection.Round, 0.75f, "..##/####")]
    [InlineData(FillDirection.Right, -3f, "..../....")]
    [InlineData(FillDirection.Round, 7f, "####/####")]
    public void A_share_shows_from_its_side(FillDirection direction, float amount, string rows)
    {
        // Four columns and two rows are probed, the upper row first. Round starts at the top and
        // goes clockwise: 0.25 shows the upper right quarter, 0.75 leaves out the upper left one.
        // Amounts outside 0 to 1 act like the nearer end.
        var sprite = MakeSprite("red", 400, 400);
        (sprite.FillDirection, sprite.FillAmount) = (direction, amount);
        var seen = "";
        foreach (var y in (float[])[50, -50])
        {
            foreach (var x in (float[])[-150, -50, 50, 150]) seen += At(x, y).W > 0.5f ? '#' : '.';
            if (y > 0) seen += '/';
        }
        Assert.Equal(rows, seen);
    }

    [Fact]
    public void An_animation_shows_the_prefixed_pictures_in_turn()
    {
        var atlas = new Atlas(new Texture(8, 8));
        // The names are added out of order, so the expected sequence proves that frames are sorted
        // by name and not by their place in the atlas.
        foreach (var name in (string[])["tap_2", "other", "tap_1", "tap_3"]) atlas.Add(new(name, 0, 0, 8, 8));
        var sprite = Make<Sprite>();
        (sprite.Atlas, sprite.SpriteName) = (atlas, "other");
        var animation = sprite.Node.Add<SpriteAnimation>();
        (animation.Prefix, animation.FramesPerSecond, animation.Loop) = ("tap_", 10, false);
        var ended = 0;
        animation.OnFinished.Add(() => ended++);
        var seen = new List<string>();
        for (var i = 0; i < 6; i++) { Step(); seen.Add(sprite.SpriteName); }
        // "other" is left out because the sprite may still show it before the first frame comes.
        Assert.Equal(["tap_1", "tap_2", "tap_3"], seen.Distinct().Except(["other"]));
        // Without a loop the last frame stays, and the end is told once however many steps follow.
        Assert.Equal(("tap_3", 1), (seen[^1], ended));
    }
}
