/*
 * Builds a long shed with a saw-tooth roof, a stone chimney, oversized tools and a stack of logs.
 * Workshop sets the walls, then calls SawTooth three times, 1.02 apart, on top of them at 1.3.
 * Each tooth is a slated slope, two side triangles and an upright row of panes, made in a frame
 * turned by -90. Tools is the same in both states, while open lights the panes and puts windows
 * where a closed shed has boards.
 */
using System.Numerics;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>The shutters are down. Something is humming inside.</summary>
    public static void Workshop(Carver k, bool open)
    {
        Paint slate = "#6A5C86";
        k.Stonework(3.0f, 1.7f, .35f, Stone);
        using (k.At(0, .35f, 0)) k.Storey(3.0f, 1.7f, .95f, "#C9A783", Dark, 4);
        for (int i = 0; i < 3; i++) SawTooth(k, -1.02f + i * 1.02f, open, slate);
        using (k.At(0, 0, .9f))
        {
            k.Door(-.95f, .62f, .98f, OAK, PALE, Brass);
            foreach (float x in new[] { .1f, .95f })
                if (open) k.Window(x, .85f, .62f, .5f, Dark);
                else for (int i = 0; i < 5; i++) k.Board(x, .64f + i * .105f, .72f, .1f, .07f, k.Vary(Wood));
        }
        k.Chimney(new(1.25f, 0, -.75f), .55f, 3.1f, Stone, open);
        Tools(k);
        // Two rows of three: the upper row shifts by .1, one log radius, and rises .18, so it
        // rests in the grooves. Log 4 lies at x 2.15, y .29.
        for (int i = 0; i < 6; i++) // wood to work on
            k.Limb(k.Vary("#A8713F"), 7,
                (new Vector3(1.85f + i % 3 * .2f + i / 3 * .1f, .11f + i / 3 * .18f, -.75f), .1f),
                (new Vector3(1.85f + i % 3 * .2f + i / 3 * .1f, .11f + i / 3 * .18f, .2f), .1f));
    }

    /// <summary>One tooth of the roof: a slope of slates and a row of panes.</summary>
    static void SawTooth(Carver k, float x, bool open, Paint slate)
    {
        using var _ = k.At(x, 1.3f, 0, -90);
        Eave[] line = [.. Enumerable.Range(0, 6).Select(i =>
            new Eave(.98f, -.48f + i * .21f, .92f - i * .17f))];
        k.Slates(line, slate);
        // Fan and Quad take no paint of their own; Dip sets it beforehand.
        k.Dip(PLASTER, 0, 1);
        foreach (int s in Sides)
        {
            Vector3[] cheek = [new Vector3(s * .86f, 0, -.5f), new Vector3(s * .86f, 0, .52f), new Vector3(s * .86f, .9f, -.46f)];
            // Mirroring x flips the winding, so one side is reversed to make both triangles face
            // outwards.
            if (s > 0) Array.Reverse(cheek);
            k.Fan(cheek);
        }
        using (k.At(0, 0, -.5f, 180))
        {
            k.Dip(open ? Paint.Of("#FF9A4A", 0, .6f, .5f) : "#3A2C3C", 0, 1);
            k.Quad(new(-.86f, .05f, 0), new(.86f, .05f, 0), new(.86f, .85f, 0), new(-.86f, .85f, 0));
            for (int i = 0; i < 4; i++) k.Board(-.9f + i * .6f, .45f, .07f, .9f, .05f, Dark);
            k.Board(0, .88f, 1.95f, .09f, .07f, Dark);
            if (open) k.Shine(new(0, .5f, .4f), 1.2f);
        }
    }

    /// <summary>A chisel and a mallet for somebody much bigger, leaning on the wall.</summary>
    static void Tools(Carver k)
    {
        using (k.At(1.95f, 0, 1.0f, -10, -14, -10))
        {
            k.Turned(default, "#C4472E", 8, (.10f, 1.1f), (.15f, 1.22f), (.12f, 1.95f), (.16f, 2.2f), (.08f, 2.28f));
            k.Turned(default, Brass, 8, (.13f, 1.0f), (.13f, 1.16f));
            k.Block(new(0, .52f, 0), new(.12f, .52f, .03f), Cast.Metal("#AEB9C8", .6f));
        }
        using (k.At(-1.95f, 0, .75f, 15, -10, 10))
        {
            k.Turned(default, Wood, 7, (.08f, 0), (.07f, 1.5f));
            k.Block(new(0, 1.62f, 0), new(.46f, .28f, .26f), "#D9A96A");
        }
    }
}
