/*
 * Builds a round bed with five potted trees and a set of brass rings in the middle. StarGarden
 * lays the floor, then opens a frame for each pot and calls Element with the tree's index to shape
 * its crown; a closed garden gets a twig instead. Armillary comes last and is built in both
 * states, with a wooden centre when closed. Element takes the outline for its last crown from Moon
 * in the same class.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Five small trees, one for each element.</summary>
    public static void StarGarden(Carver k, bool open)
    {
        k.Turned(default, "#B5AEBB", 15, (1.9f, 0), (1.9f, .12f), (1.8f, .17f));
        k.Turned(new(0, .17f, 0), "#7E9A4E", 15, (1.72f, 0), (1.7f, .03f));
        k.Turned(new(0, .17f, 0), "#C9C0CE", 10, (.62f, 0), (.62f, .1f), (.5f, .14f));
        // The first frame turns, the second steps out and turns back, so the pots stand 72 degrees
        // apart yet face the same way. Swapping the two would change where they land.
        for (int i = 0; i < 5; i++)
            using (k.At(0, .2f, 0, 180 + i * 72))
            using (k.At(0, 0, 1.2f, -180 - i * 72))
            {
                k.Turned(default, PALE, 7, (.2f, 0), (.3f, .28f), (.33f, .34f), (.26f, .34f));
                k.Limb("#7B5A49", 5, (new Vector3(0, .25f, 0), .06f), (new Vector3(.02f, .85f, 0), .04f));
                if (open) Element(k, i);
                else k.Limb("#7B5A49", 4, (new Vector3(0, .6f, 0), .03f), (new Vector3(.14f, .95f, .05f), .01f));
            }
        Armillary(k, new(0, .3f, 0), open);
    }

    /// <summary>The crown of one small tree: flame, drop, leaves, sun, moon.</summary>
    static void Element(Carver k, int i)
    {
        // An index outside 0 to 4 builds nothing.
        using var _ = k.At(0, 1.05f, 0);
        if (i == 0) for (int j = 0; j < 3; j++)
            k.Turned(new((j - 1) * .17f, -.1f, j % 2 * .1f), k.Vary("#DB5A33"), 6, (.05f, 0), (.2f, .2f),
            (.12f, .45f), (0, .8f - Abs(j - 1) * .22f));
        if (i == 1) k.Turned(new(0, -.2f, 0), Paint.Of("#3E93C4", 0, .7f), 8, (.12f, 0), (.34f, .22f), (.33f, .4f), (.14f, .75f), (0, 1.0f));
        if (i == 2) for (int j = 0; j < 3; j++)
            k.Lump(new((j - 1) * .2f, j % 2 * .24f, 0), new(.28f, .22f, .27f), k.Vary("#6FA043"), 14);
        if (i == 3)
        {
            k.Lump(new(0, .12f, 0), new(.3f, .3f, .3f), "#F0C24B", 14, .04f);
            k.Cutout(new(0, .12f, 0), Outline.Star(16, .55f, .33f), .06f, "#F7D878");
        }
        if (i == 4)
        {
            k.Lump(new(0, .1f, -.05f), new(.32f, .27f, .28f), "#8A5CC2", 14);
            k.Cutout(new(0, .2f, .26f), Moon(.26f), .06f, "#E6D6F4");
        }
    }

    /// <summary>Brass rings round a small light: what the stars do, roughly.</summary>
    static void Armillary(Carver k, Vector3 at, bool open)
    {
        using var _ = k.At(at);
        k.Turned(default, Stone, 8, (.3f, 0), (.16f, .14f), (.13f, .6f), (.22f, .72f));
        int n = k.Detail > 0 ? 10 : 16;
        // The rings are centred on the frame's Y axis, the axis given to Loose; the spark stays
        // outside so it is not part of the loose piece.
        k.Loose("Rings", new(Vector3.UnitY, 14), () =>
        {
            foreach (var (pitch, roll) in new[] { (0f, 0f), (90f, 20f), (50f, -35f) })
                using (k.At(0, 1.32f, 0, 0, pitch, roll)) for (int i = 0; i < n; i++) k.Beam(P(i), P(i + 1), .05f, Brass);
        });
        k.Spark(new(0, 1.32f, 0), .3f, open ? Paint.Of("#FFE29A", 0, .5f, .9f) : Wood, 0, .1f);
        if (open) k.Shine(new(0, 1.5f, 0), 2);
        Vector3 P(int i) => new(Sin(i * 2 * PI / n) * .55f, Cos(i * 2 * PI / n) * .55f, 0);
    }
}
