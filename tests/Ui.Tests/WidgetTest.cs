/*
 * Base for tests that need widgets on a canvas. The constructor adds the fonts and sets the screen
 * before it makes the Root, and the helpers then hang widgets below that Root unless given another
 * parent. Places count from the canvas centre, so a widget at 0, 0 covers pixel 240, 135.
 */
namespace Quarnel.Tests;

/// <summary>An empty interface at 480 x 270, where a pixel is five canvas units.</summary>
public abstract class WidgetTest : WorldTest
{
    protected const int UNIT = 5;

    protected WidgetTest(int width = 480, int height = 270)
    {
        TestFonts.Add();
        Screen.Resize(width, height);
        Root = Root.Make("UI");
    }

    protected Root Root { get; }

    protected T Make<T>(float x = 0, float y = 0, int width = 100, int height = 100, Node? parent = null) where T : Widget, new()
    {
        var made = new Node(typeof(T).Name, parent ?? Root.Node) { LocalPosition = new(x, y, 0) }.Add<T>();
        (made.Width, made.Height) = (width, height);
        return made;
    }

    /// <summary>A picture of one colour.</summary>
    protected Picture Paint(Vector4 colour, float x = 0, float y = 0, int width = 100, int height = 100, Node? parent = null)
    {
        var picture = Make<Picture>(x, y, width, height, parent);
        // A single white pixel leaves the tint unchanged, so the drawn colour is the one asked
        // for.
        picture.MainTexture = new Texture(1, 1, TextureFormat.Rgba8, [255, 255, 255, 255]);
        picture.Color = colour;
        return picture;
    }
}
