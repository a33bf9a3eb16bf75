/*
 * Builds what lies in front of the hill at the water: the bridge, the pier with its beacon, and
 * the boats. Hill calls Bridge and Harbour with the one Carver that holds the whole hill. Both
 * work in local frames opened with k.At, and a frame ends with its using block, so the same
 * numbers mean another place outside it.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class City
{
    /// <summary>The road from home: a bridge of five arches with lanterns.</summary>
    static void Bridge(Carver k)
    {
        // Deck equals the height of step 0, so the bridge meets the quay level.
        const float Deck = .95f, Half = 1.05f, Span = 2.9f;
        for (int i = 0; i < 6; i++)
            using (k.At(.2f, 0, 12.1f + i * Span))
            {
                k.Block(new(0, Deck - .1f, Span / 2), new(Half, .1f, Span / 2 + .01f), "#C4B49A");
                foreach (int s in Sides)
                {
                    k.Block(new(s * Half, Deck + .14f, Span / 2), new(.13f, .2f, Span / 2 + .01f), k.Vary(COPING, .06f));
                    // The quarter turn lays the arch's own x axis along the bridge, with its front
                    // outwards.
                    using (k.At(s * Half, 0, Span / 2, s * 90)) ArchSide(k, Span, Deck);
                    if (i % 2 == 0)
                    {
                        k.Block(new(s * Half, Deck + .3f, .1f), new(.2f, .36f, .2f), k.Vary(WALL_STONE));
                        k.Lantern(new(s * Half, Deck + .62f, .1f), .62f);
                    }
                }
                // The pier reaches .36 along the bridge, the same inset at which ArchSide starts
                // its curve; change both together.
                k.Block(new(0, 0, 0), new(Half * .96f, Deck - .1f, .36f), k.Vary(WALL_STONE));
            }
    }

    /// <summary>One side of an arch.</summary>
    static void ArchSide(Carver k, float wide, float deck)
    {
        // The quads below carry no paint of their own, so Dip has to come first.
        k.Dip(WALL_STONE, -.3f, deck);
        const int n = 7;
        // Points of the arch line from pier to pier. For wide 2.9, x runs from -1.09 to 1.09 and y
        // from -.05 at the ends to about .55 at i = 3 and 4.
        Vector3 P(int i) => new(-wide / 2 + .36f + (wide - .72f) * i / n, Sin(i * PI / n) * .62f - .05f, .12f);
        for (int i = 0; i < n; i++)
            k.Quad(P(i), P(i + 1), P(i + 1) with { Y = deck }, P(i) with { Y = deck }, .8f, 0);
    }

    /// <summary>A pier, boats, barrels, and a light at the end.</summary>
    static void Harbour(Carver k)
    {
        using (k.At(-9.4f, 0, 9.2f, -12))
        {
            // Boards .38 deep at every .42 leave gaps of .04. Their tops lie at .845, which is why
            // the things on the pier stand at .84.
            for (int i = 0; i < 11; i++)
                k.Block(new(k.Any(-.03f, .03f), .80f, .3f + i * .42f), new(.72f, .045f, .19f),
                k.Vary("#A8784E", .12f), k.Any(-2, 2));
            for (int i = 0; i < 4; i++) foreach (int s in Sides)
                k.Beam(new(s * .64f, -.6f, .5f + i * 1.35f), new(s * .64f, 1.05f, .5f + i * 1.35f), .14f, Wood);
            k.Barrel(new(.4f, .84f, 3.6f), .14f, Wood);
            k.Crate(new(-.35f, .84f, 2.7f), .26f, "#DB5A33", 20);
            using (k.At(0, .84f, 4.45f)) Beacon(k);
        }
        k.Boat(new(-7.4f, .02f, 11.7f), 160, 1.5f, "#B5413F", true);
        k.Boat(new(-11.9f, .02f, 10.6f), 20, 1.25f, "#3E93C4", true, "#F0C24B");
        k.Boat(new(-4.2f, .02f, 12.9f), 100, .95f, "#6FA043");
        k.Boat(new(6.6f, .02f, 12.2f), -120, .95f, "#8A5CC2");
    }

    /// <summary>The small light that boats come home by.</summary>
    static void Beacon(Carver k)
    {
        // Each part starts where the last one ends: .62, then .62 + .34 = .96.
        k.Turned(default, "#E9DCC0", 8, (.3f, 0), (.22f, .3f), (.2f, .62f));
        k.Turned(new(0, .62f, 0), "#C4472E", 8, (.2f, 0), (.18f, .34f));
        k.Turned(new(0, .96f, 0), "#E9DCC0", 8, (.18f, 0), (.17f, .26f), (.26f, .3f), (.26f, .35f));
        using (k.At(0, 1.46f, 0)) k.LampHead(default, .13f);
    }
}
