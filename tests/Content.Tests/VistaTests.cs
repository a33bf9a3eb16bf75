/*
 * Photographs a small scene and judges single pixels by where the lens says a place is seen, then
 * checks that the loading screen's images are all among the planned jobs.
 */
using System.Numerics;
using Quarnel.Content;
using Quarnel.Content.Vistas;

namespace Quarnel.Tests;

public sealed class VistaTests
{
    const int WIDTH = 64, HEIGHT = 36;

    [Fact]
    public void A_picture_shows_its_sky_above_and_a_thing_with_its_shadow_below()
    {
        var weather = new Weather("#3060C0", "#3060C0", 50, 100) { KeyFrom = Lens.Towards(90, 30) };
        var vista = new Vista("trial", new(new(0, 2, 10), new(0, 1, 0), 30), weather, scene => scene.Props(k =>
        {
            k.Block(new(0, -.1f, 0), new(20, .1f, 8), "#A0A0A0");
            k.Block(new(0, 1, 0), Vector3.One, "#C02020");
        }));

        var pixels = Photograph.Take(vista, WIDTH, HEIGHT, new()).Pixels!;

        // See gives fractions of the picture; they become a column and a row, and four bytes per
        // pixel lead to the red one.
        Vector3 At(Vector3 place)
        {
            var at = vista.Lens.See(place);
            var first = ((int)(at.Y * HEIGHT) * WIDTH + (int)(at.X * WIDTH)) * 4;
            return new(pixels[first], pixels[first + 1], pixels[first + 2]);
        }
        Assert.InRange(Vector3.Distance(At(new(0, 3, 0)), new(0x30, 0x60, 0xC0)), 0, 30);
        Assert.True(At(new(0, 1, 1)) is var thing && thing.X > thing.Z * 2);
        // The cube's shadow falls to the left, so the ground there must be clearly darker than on
        // the right.
        Assert.True(At(new(-2.5f, 0, 0)).X < At(new(2.5f, 0, 0)).X * .8f);
    }

    [Fact]
    public void Every_picture_of_the_loading_screen_is_built()
    {
        var built = ContentPlan.All.Select(job => job.Name).ToHashSet();

        Assert.All(DesignSheets.Get("LoadingImage").Rows, row => Assert.Contains(row["Image"], built));
    }
}
