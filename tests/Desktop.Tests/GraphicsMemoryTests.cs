/*
 * Shows and destroys a scene several times and checks that the graphics card holds as many
 * textures, buffers, arrays and framebuffers as before. Held asks OpenGL about each name in a
 * range, so it also sees what no object here refers to any longer.
 */
using System.Runtime.CompilerServices;

namespace Quarnel.Tests;

public sealed class GraphicsMemoryTests : WindowTest
{
    const int THINGS = 20, UNTIL_FORGOTTEN = 320;
    const uint MOST_NAMES = 2000;

    [Fact]
    public void What_a_scene_had_on_the_graphics_card_goes_with_it()
    {
        ShowScene();        // the drawing's own buffers come with the first picture
        var before = Held();
        for (var i = 0; i < 3; i++) ShowScene();
        Assert.Equal(before, Held());
    }

    void ShowScene()
    {
        // Build isn't inlined, so none of its locals can keep the scene alive through the
        // collection below. Its count proves that the textures really were on the card.
        Assert.True(Build() >= THINGS);
        Step(UNTIL_FORGOTTEN, delta: 0);
        GC.Collect();
        Step(UNTIL_FORGOTTEN, delta: 0);
    }

    /// <summary>Answers how many more pictures the card held while the scene was there.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    int Build()
    {
        var before = Held().Textures;
        var scene = new Node("Scene");
        for (var i = 0; i < THINGS; i++)
        {
            var thing = Square(new(0, 0, 5 + i), 1, RED);
            thing.Node.SetParent(scene, keepWorld: true);
            thing.Shared[0]!.Set(Property.PICTURE, new Texture(2, 2, TextureFormat.Rgba8, new byte[16]));
        }
        new Node("Mirror", scene).Add<Camera>().Target = new RenderTexture(16, 16);
        Step();
        var held = Held().Textures;
        Node.DestroyNow(scene);
        return held - before;
    }

    (int Textures, int Buffers, int Arrays, int Framebuffers) Held() =>
        (Count(Window.Gl.IsTexture), Count(Window.Gl.IsBuffer), Count(Window.Gl.IsVertexArray), Count(Window.Gl.IsFramebuffer));

    static int Count(Func<uint, bool> isHeld)
    {
        var count = 0;
        // OpenGL never gives out the name 0. Names from MOST_NAMES upwards aren't seen.
        for (var name = 1u; name < MOST_NAMES; name++) if (isHeld(name)) count++;
        return count;
    }
}
