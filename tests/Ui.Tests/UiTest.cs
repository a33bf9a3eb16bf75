using System.Numerics;

namespace Quarnel.Tests;

/// <summary>An empty interface at 1600 x 900, where a canvas unit is two thirds of a pixel.</summary>
public abstract class UiTest : WorldTest
{
    protected UiTest(int width = 1600, int height = 900)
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
}
