/*
 * Gives tests a small window on SDL's offscreen driver, a main camera, and helpers that build
 * squares and read painted pixels. The constructor opens the window and hooks its drawing into the
 * world's frame. Picture paints and returns four bytes per pixel, which Colour turns into a letter
 * for short assertions.
 */
using System.Numerics;
using Quarnel.Desktop;
using SDL;
using Silk.NET.OpenGL;
using Shader = Quarnel.Engine.Shader;

[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]   // there is one window system

namespace Quarnel.Tests;

/// <summary>A small window that needs no screen, and plain things to look at.</summary>
public abstract class WindowTest : WorldTest
{
    protected const int WIDTH = 160, HEIGHT = 120;

    protected static readonly Vector4 RED = new(1, 0, 0, 1), GREEN = new(0, 1, 0, 1), BLUE = new(0, 0, 1, 1);

    protected WindowTest()
    {
        // The hint has to be set before the window is made, since SDL chooses its video driver
        // when it starts.
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen", SDL_HintPriority.SDL_HINT_OVERRIDE);
        Window = new("Test", WIDTH, HEIGHT);
        Quality.Current.Take(0);
        World.Frame.On(Phase.Drawing, Window.Draw);
        Camera = new Node("Camera") { Tag = Camera.MAIN_TAG }.Add<Camera>();
        Camera.Clear = ClearMode.Colour;
        Camera.Background = default;
    }

    protected Window Window { get; }
    protected Camera Camera { get; }

    public override void Dispose()
    {
        // The error must be read while the window's context exists. It is asserted last, so that a
        // fault cannot keep the window and the world from being released.
        var fault = Window.Gl.GetError();
        Window.Dispose();
        base.Dispose();
        Assert.Equal(GLEnum.NoError, fault);
    }

    /// <summary>An upright square of one colour that looks towards the camera.</summary>
    protected static MeshRenderer Square(Vector3 place, float size, Vector4 colour, string shader = Shader.UNLIT, bool isClear = false)
    {
        var renderer = new Node("Square") { LocalPosition = place }.Add<MeshRenderer>();
        var material = new Material(new Shader(shader) { IsTransparent = isClear });
        material.Set(Property.COLOUR, colour);
        (renderer.Mesh, renderer.Shared) = (SquareMesh(size), [material]);
        return renderer;
    }

    /// <param name="cloth">So far it swings.</param>
    protected static Mesh SquareMesh(float size, float cloth = 0)
    {
        // Centred on the origin: size 3 puts the corners at 1.5 to each side.
        Corner At(float x, float y) => new()
        {
            Place = new Vector3(x - .5f, y - .5f, 0) * size,
            Normal = -Vector3.UnitZ,
            Colour = Vector4.One,
            Surface = new(x, 1 - y, 0, 0),
            Bones = new(0, 0, 1 + cloth, 0),
        };
        return new([At(0, 0), At(1, 0), At(1, 1), At(0, 1)], [0, 1, 2, 0, 2, 3]);
    }

    /// <summary>The strongest colour of a pixel, by one letter; "-" where nothing is.</summary>
    protected static char Colour(byte[] picture, Vector2 fromBottomLeft)
    {
        // Rows are stored from the top: (80, 60) becomes ((119 - 60) * 160 + 80) * 4 = 38080.
        var at = ((HEIGHT - 1 - (int)fromBottomLeft.Y) * WIDTH + (int)fromBottomLeft.X) * 4;
        var (r, g, b) = (picture[at], picture[at + 1], picture[at + 2]);
        // The strongest channel decides about darkness, the weakest about white. On a tie red goes
        // before green and green before blue.
        if (Math.Max(r, Math.Max(g, b)) < 60) return '-';
        if (Math.Min(r, Math.Min(g, b)) > 120) return 'w';
        return r >= g && r >= b ? 'r' : g >= b ? 'g' : 'b';
    }

    protected char ColourAt(byte[] picture, Vector3 world)
    {
        var at = Camera.ToScreen(world);
        return Colour(picture, new(at.X, at.Y));
    }

    protected byte[] Picture() => Window.Drawing.PaintAll(WIDTH, HEIGHT);
}
