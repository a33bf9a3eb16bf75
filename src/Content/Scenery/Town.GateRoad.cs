/*
 * Builds a gate between two towers, with a signpost beside it. The open flag adds the banners and
 * turns the leaves; the stonework is the same either way. Leaf draws round its hinge, so that
 * GateRoad can swing it by turning the frame alone.
 */
using System.Numerics;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Everything that is not home begins here.</summary>
    public static void GateRoad(Carver k, bool open)
    {
        Paint blue = "#3F6FB5";
        foreach (int s in Sides)
            using (k.At(s * 1.28f, 0, 0))
            {
                k.Tower(default, .62f, 2.5f, Stone);
                k.Turned(new(0, 2.45f, 0), Dark, 10, (.6f, 0), (.74f, .1f), (.74f, .2f));
                k.Cone(new(0, 2.62f, 0), .92f, 1.45f, blue);
                // The cone's tip is at 2.62 + 1.45 = 4.07, so the finial starts .07 inside it and
                // no gap shows.
                k.Turned(new(0, 4.0f, 0), Brass, 6, (.02f, 0), (.02f, .3f), (.06f, .36f), (0, .48f));
                using (k.At(0, 0, .60f))
                {
                    k.Window(0, 1.85f, .2f, .34f, Dark);
                    if (open) k.Banner(0, 1.5f, .36f, .85f, blue, Brass, .1f);
                }
            }
        using (k.At(0, 1.55f, 0))
        {
            k.Stonework(1.6f, .8f, .7f, Stone);
            using (k.At(0, .7f, 0)) k.Gable(1.7f, .9f, .6f, blue, Dark, PLASTER, .08f);
            k.Spark(new(0, .36f, .55f), .3f, Brass, 0, .08f);
        }
        foreach (int s in Sides) // ajar when the road is free
            using (k.At(s * .68f, 0, .1f, open ? s * 52 : 0))
                k.Loose(s < 0 ? "LeftLeaf" : "RightLeaf", null, () => Leaf(k, -s * .34f));
        Signpost(k, new(1.55f, 0, 1.25f));
    }

    static void Leaf(Carver k, float x)
    {
        k.Block(new(x, .78f, 0), new(.335f, .78f, .05f), OAK);
        foreach (float y in new[] { .35f, 1.2f }) k.Block(new(x, y, .05f), new(.32f, .045f, .02f), Brass);
    }

    /// <summary>Three arms: green for the Wendle, red for Kilnmoor, white for Paleholt.</summary>
    static void Signpost(Carver k, Vector3 at)
    {
        using var _ = k.At(at, -12);
        k.Beam(default, new(0, 1.5f, 0), .085f, Wood);
        // Each arm is an arrow along x with its tip at .6, so the yaw alone chooses where it
        // points; 165 sends the second one nearly the opposite way.
        foreach (var (y, yaw, c) in new (float, float, Paint)[] { (1.32f, 15, "#6FA043"),
            (1.07f, 165, "#C4472E"), (.82f, -25, "#E8EEF4") })
            k.Cutout(new(0, y, .05f), [new(-.14f, -.09f), new(.46f, -.09f), new(.6f, 0), new(.46f, .09f), new(-.14f, .09f)], .05f, c, yaw);
    }
}
