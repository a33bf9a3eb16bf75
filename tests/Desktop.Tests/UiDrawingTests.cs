/*
 * Adds hand-made quads to the interface's draw list and checks the pixels that come back. The
 * constructor composes first, then a test adds a run with its textures, takes quads from the
 * current list and calls Picture. Quads and the points read from the picture both count y upwards
 * from the bottom edge.
 */
using Quarnel.Ui;

namespace Quarnel.Tests;

public sealed class UiDrawingTests : WindowTest
{
    static readonly byte[] RED_GREEN = [255, 0, 0, 255, 0, 255, 0, 255];

    public UiDrawingTests() => DrawList.Compose();      // no widgets: what a test adds stays

    [Fact]
    public void Quads_show_their_pictures_in_order_and_within_their_clip()
    {
        var picture = new Texture(2, 1, TextureFormat.Rgba8, [.. RED_GREEN]) { Smooth = false };
        var letters = new Texture(1, 1, TextureFormat.R8, [255]);
        // The first quad is 160 wide, so its red texel ends at x = 80 and its green one is cut off
        // at x = 100. That is why 20, 90 and 130 read as red, green and nothing.
        var run = new DrawRun { HasClip = true, Clip = new(0, 0, 100, HEIGHT) };
        (run.Textures[0], run.Textures[1]) = (picture, letters);
        DrawList.Current.Add(run);
        Quad(0, 0, 160, 60, 0xffffffff);
        Quad(0, 60, 40, 60, 0xffff0000, Ink.Coverage, slot: 1);         // blue letters
        Quad(40, 60, 40, 60, 0xffffffff, grey: 255);

        var seen = Picture();
        Assert.Equal("rg-", $"{Colour(seen, new(20, 30))}{Colour(seen, new(90, 30))}{Colour(seen, new(130, 30))}");
        Assert.Equal('b', Colour(seen, new(20, 90)));
        // The point lies on the red texel, so equal red and green show that the quad lost its
        // colour.
        Assert.Equal(Red(seen, 50, 90), Green(seen, 50, 90));
        // Both textures sit in slots of one run, so the three quads need a single draw call.
        Assert.Equal(1, Window.Drawing.Calls);

        Window.Drawing.IsFrugal = true;
        Assert.Equal(seen, Picture());
    }

    [Fact]
    public void An_unseen_interface_leaves_the_picture_to_the_scene()
    {
        Show(new Texture(1, 1, TextureFormat.Rgba8, [255, 0, 0, 255]));
        Camera.Background = GREEN;
        foreach (var (isSeen, colour) in ((bool, char)[])[(true, 'r'), (false, 'g'), (true, 'r')])
        {
            // The run is added once, so red must return after the hidden round without being added
            // again.
            Root.IsSeen = isSeen;
            Assert.Equal(colour, Colour(Picture(), new(80, 60)));
        }
    }

    [Fact]
    public void A_changed_rectangle_reaches_the_graphics_card()
    {
        var picture = new Texture(2, 2, TextureFormat.Rgba8, [.. RED_GREEN, .. RED_GREEN]) { Smooth = false, IsOnlyShown = true };
        Show(picture);
        Assert.Equal('r', Colour(Picture(), new(10, 10)));

        RED_GREEN.AsSpan(4).CopyTo(picture.Pixels.AsSpan(8));      // bottom left turns green
        // Byte 8 begins the second row, hence the rectangle at x 0, y 1. The top left is read too,
        // to show that it stayed red.
        picture.MarkChanged(0, 1, 1, 1);
        var seen = Picture();
        Assert.Equal("gr", $"{Colour(seen, new(10, 10))}{Colour(seen, new(10, 110))}");
    }

    [Fact]
    public void A_camera_s_picture_stands_upright_in_the_interface()
    {
        var inside = new Node("Inside").Add<Camera>();
        inside.Target = new RenderTexture(64, 48);
        inside.Mask = 2;
        // Layer 1 is bit 2 in a mask, so only the inner camera sees the squares. Red stands higher
        // and must come out near the top; a picture upside down would give "gr".
        Square(new(0, 3, 8), 3, RED).Node.Layer = 1;
        Square(new(0, -3, 8), 3, GREEN).Node.Layer = 1;
        Camera.Mask = 1;
        Show(inside.Target, Ink.Premultiplied);
        var seen = Picture();
        Assert.Equal("rg", $"{Colour(seen, new(80, 105))}{Colour(seen, new(80, 15))}");
    }

    [Fact]
    public void A_view_covers_what_is_under_it_and_is_covered_by_what_lies_above()
    {
        var view = new Node("View").Add<Camera>();
        (view.Mask, view.Clear, view.Background, view.Area) = (2, ClearMode.Colour, BLUE, new(0, 0, .5f, 1));
        Camera.Mask = 1;
        var list = DrawList.Current;
        list.Add(new());
        Quad(0, 0, 160, 120, 0xff0000ff);
        list.Add(new() { View = view });
        Quad(0, 60, 160, 60, 0xff00ff00);
        var seen = Picture();
        // The view covers the left half of the red quad, and the green quad added last covers the
        // upper half of both.
        Assert.Equal("brgg", $"{Colour(seen, new(40, 30))}{Colour(seen, new(120, 30))}{Colour(seen, new(40, 90))}{Colour(seen, new(120, 90))}");
    }

    static void Show(Texture picture, Ink ink = Ink.Picture)
    {
        var run = new DrawRun();
        run.Textures[0] = picture;
        DrawList.Current.Add(run);
        Quad(0, 0, WIDTH, HEIGHT, 0xffffffff, ink);
    }

    static void Quad(float x, float y, float width, float height, uint colour, Ink ink = Ink.Picture, byte slot = 0, byte grey = 0)
    {
        var corners = DrawList.Current.Take(1);
        for (var i = 0; i < 4; i++)
        {
            // Corners run top left, bottom left, bottom right, top right; v = 0 is the first row
            // of the texture and lies at the upper edge. In colour the lowest byte is red.
            var (u, v) = (i < 2 ? 0 : 1, i is 1 or 2 ? 1 : 0);
            corners[i] = new() { X = x + u * width, Y = y + (1 - v) * height, U = u, V = v, Colour = colour, Ink = ink, Slot = slot, Grey = grey };
        }
    }

    static int Red(byte[] picture, int x, int y) => picture[((HEIGHT - 1 - y) * WIDTH + x) * 4];
    static int Green(byte[] picture, int x, int y) => picture[((HEIGHT - 1 - y) * WIDTH + x) * 4 + 1];
}
