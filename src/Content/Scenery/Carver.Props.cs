/*
 * Puts small props such as barrels, fences and a boat together from the carver's solids, whose
 * faces all end up in the shared Model. Where a prop takes a place and a yaw, At moves the frame
 * and the using puts it back when the method ends, so the measures inside are local. Detail above
 * 0 thins out sides, rungs, stripes and flags. The random numbers come from one seeded sequence,
 * so adding or reordering a Vary or Any changes the look of what is carved later.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

/// <summary>Small things that make a place lived in.</summary>
public sealed partial class Carver
{
    public static readonly Paint Brass = Cast.Metal("#D9A441", .7f), Wood = "#8A5A36", Dark = "#5E3D2B", Stone = "#A39CAB";

    /// <summary>A limb of wood that tapers from one point to the next.</summary>
    public void Limb(Paint p, int sides, params (Vector3 At, float R)[] line)
    {
        // Six sides become four at lower detail; four is the floor.
        if (Detail > 0) sides = Math.Max(4, sides - 2);
        Add(Loft(sides, [.. line.Select(q => new Ring(q.At, q.R, q.R))]), p, 24);
    }

    /// <summary>A flight of steps that climbs away from the viewer.</summary>
    public void Steps(int count, float wide, float rise, float run, Paint p)
    {
        for (int i = 0; i < count; i++)
        {
            // The slabs share one back edge at -count * run and get shorter going up. With count 3
            // and run .3, the second is .6 deep and spans z -.9 to -.3.
            float deep = (count - i) * run;
            Block(new(0, rise * (i + .5f), -count * run + deep / 2), new(wide / 2, rise / 2, deep / 2), Vary(p, .08f));
        }
    }

    public void Barrel(Vector3 at, float size, Paint p)
    {
        Turned(at, p, 8, (size * .78f, 0), (size, size * .9f), (size, size * 1.2f), (size * .78f, size * 2.1f));
        // The hoop ends at .9 of size, narrower than the barrel's .98 or so at that height, so its
        // upper edge tucks into the wood.
        Turned(at, "#5B5562", 8, (size * .98f, size * .62f), (size * 1.03f, size * .78f), (size * .9f, size * .8f));
    }

    /// <summary>An open crate with something bright in it.</summary>
    public void Crate(Vector3 at, float size, Paint goods, float yaw = 0)
    {
        using var _ = At(at, yaw);
        // The crate is a solid block with its top at .8 of size; the lumps are centred at .86 and
        // sink into it, which makes it look filled.
        Block(new(0, size * .4f, 0), new(size * .6f, size * .4f, size * .45f), Vary("#9A6A40"));
        for (int i = 0; i < 3; i++)
            Lump(new((i - 1) * size * .32f, size * .86f, Any(-.1f, .1f) * size),
            new(size * .2f, size * .17f, size * .24f), Vary(goods), 8);
    }

    public void Bench(Vector3 at, float length, float yaw = 0, Paint? p = null)
    {
        using var _ = At(at, yaw);
        Paint wood = p ?? Wood;
        Block(new(0, .22f, 0), new(length / 2, .025f, .09f), Vary(wood));
        // The legs reach y = .20 and the seat begins at .195, so they overlap and leave no gap.
        foreach (int s in Sides) Block(new(s * length * .38f, .10f, 0), new(.035f, .10f, .07f), Vary(wood));
    }

    public void Ladder(Vector3 foot, Vector3 head, float wide = .26f)
    {
        // Half the width, square to both the ladder and z. A ladder running straight along z has
        // no such direction, so foot and head must differ in x or y.
        Vector3 side = Vector3.Normalize(Vector3.Cross(head - foot, Vector3.UnitZ)) * (wide / 2);
        foreach (int s in Sides) Beam(foot + side * s, head + side * s, .045f, "#B98A55");
        // Counts the gaps, not the rungs: a length of 2.1 gives 10 gaps at full detail and so 9
        // rungs, with none at the very ends.
        int rungs = (int)((head - foot).Length() / (.2f * (1 + Detail)));
        for (int i = 1; i < rungs; i++)
            Beam(Vector3.Lerp(foot, head, i / (float)rungs) - side, Vector3.Lerp(foot, head, i / (float)rungs) + side,
            .03f, "#B98A55");
    }

    /// <summary>Posts with two rails along a line of points.</summary>
    public void Fence(Paint p, float h, params Vector3[] line)
    {
        for (int i = 0; i < line.Length; i++)
        {
            // The points lie on the ground; a post runs from .04 below its point to .04 above h.
            Block(line[i] + new Vector3(0, h / 2, 0), new(.045f, h / 2 + .04f, .045f), Vary(p), Any(-9, 9));
            // Rails reach back to the previous point, so the first post has none.
            if (i == 0) continue;
            foreach (float y in new[] { .45f, .85f })
                Beam(line[i - 1] + new Vector3(0, h * y, 0), line[i] + new Vector3(0, h * y, 0), .05f, Vary(p));
        }
    }

    /// <summary>A striped cloth roof on four posts, lower in front.</summary>
    public void Awning(Vector3 at, float w, float d, float h, Paint one, Paint two, float yaw = 0)
    {
        using var _ = At(at, yaw);
        // The post tops follow the slope of the cloth. At .44 of d it lies near h - .10 in front
        // and h + .20 behind, and the posts end at h - .10 and h + .16.
        foreach (int x in Sides)
            foreach (int z in Sides)
                Beam(new(x * w * .46f, 0, z * d * .44f), new(x * w * .46f, h + (z < 0 ? .16f : -.10f), z * d * .44f), .05f, Wood);
        // An odd number, so that both outer stripes take the first paint.
        int n = Detail > 0 ? 3 : 5;
        for (int i = 0; i < n; i++)
        {
            float a = -w / 2 + w * i / n, b = a + w / n, mid = (a + b) / 2;
            Dip(i % 2 == 0 ? one : two, h - .5f, h + .2f);
            Vector3 back(float x) => new(x, h + .22f, -d / 2);
            Vector3 front(float x) => new(x, h - .12f, d / 2);
            Quad(front(a), front(b), back(b), back(a), .4f, .2f);
            // The same corners in reverse order, because a face points one way only and the roof
            // is also seen from below.
            Quad(back(a), back(b), front(b), front(a));
            Fan([front(a), new Vector3(mid, h - .30f, d / 2 + .01f), front(b)]); // the scalloped hem
        }
    }

    /// <summary>Little flags on a rope.</summary>
    public void Bunting(Vector3 a, Vector3 b, float sag, params Paint[] colours)
    {
        Rope(a, b, sag, .014f, "#6B4B38", 4);
        // Measured along the straight line, not the sagging rope. A distance of 2.5 gives 10 gaps
        // and 9 flags at full detail; under two gaps there are no flags.
        int n = (int)((b - a).Length() / (.24f * (1 + Detail)));
        var along = Vector3.Normalize(b - a) * .075f;
        for (int i = 1; i < n; i++)
        {
            var at = Hang(a, b, sag, i / (float)n);
            // Needs at least one colour, as the remainder divides by their number. Counting starts
            // at 1, so with several colours the second comes first.
            Cloth(colours[i % colours.Length], at - along, at - new Vector3(0, .19f, 0), at + along);
        }
    }

    /// <summary>A spoked wheel standing in the plane of the frame.</summary>
    public void Wheel(Vector3 at, float r, Paint p, int spokes = 6, float yaw = 0)
    {
        // The hub is the origin here, so a wheel standing on the ground needs its place about r
        // above it.
        using var _ = At(at, yaw);
        int n = Detail > 0 ? 8 : 12;
        for (int i = 0; i < n; i++)
            Beam(Rim(i), Rim(i + 1), r * .16f, Vary(p, .06f), r * .14f);
        // Rim takes fractions, so spokes stay evenly spread when they don't meet the corners: 6
        // spokes on 8 corners fall at 0, 1.33, 2.67 and so on.
        for (int i = 0; i < spokes; i++) Beam(default, Rim(i * n / (float)spokes), r * .09f, p);
        Block(default, new(r * .15f, r * .15f, r * .12f), Dark);
        Vector3 Rim(float i) => new(Sin(i * 2 * PI / n) * r, Cos(i * 2 * PI / n) * r, 0);
    }

    /// <summary>A goose, for the Yard.</summary>
    public void Goose(Vector3 at, float yaw)
    {
        using var _ = At(at, yaw);
        Paint white = "#F4EEE2", beak = "#E58A2E";
        Lump(new(0, .17f, 0), new(.09f, .09f, .15f), white, 12, .05f);
        // The neck starts inside the body, which hides the joint.
        Limb(white, 6, (new Vector3(0, .20f, .10f), .05f), (new Vector3(0, .34f, .14f), .028f), (new Vector3(0, .42f, .16f), .035f),
            (new Vector3(0, .44f, .20f), .02f));
        Beam(new(0, .425f, .19f), new(0, .415f, .26f), .025f, beak);
        foreach (int s in Sides) Beam(new(s * .035f, 0, .02f), new(s * .035f, .10f, 0), .02f, beak);
    }

    /// <summary>A rowing boat, its bow towards the viewer.</summary>
    public void Boat(Vector3 at, float yaw, float size, Paint hull, bool mast = false, Paint? sail = null)
    {
        using var _ = At(at, yaw);
        // Scales inside the placed frame, so the place itself is not scaled. The usings end in
        // reverse order, which brings back the caller's frame last.
        using var __ = Sized(size);
        (float Z, float Half, float Rim)[] ribs =
            [(-.62f, .17f, .26f), (-.3f, .27f, .20f), (.1f, .28f, .19f), (.45f, .17f, .24f),
            (.75f, .01f, .36f)];
        // The ribs run from stern to bow as depth, half width and rim height; two neighbours make
        // one section of the hull.
        for (int i = 0; i + 1 < ribs.Length; i++)
        {
            var (za, a, ya) = ribs[i];
            var (zb, b, yb) = ribs[i + 1];
            foreach (int s in Sides)
            {
                Dip(hull, -.1f, .3f);
                Vector3[] outside = [new Vector3(s * a * .5f, -.05f, za), new Vector3(s * b * .5f, -.05f, zb), new Vector3(s * b, yb, zb),
                    new Vector3(s * a, ya, za)];
                Vector3[] inside = [.. outside.Select(q => q - new Vector3(s * .03f, 0, 0))];
                // Mirroring by s flips the winding, so a different skin is reversed on each side:
                // the outer one must face away from the middle and the inner one towards it.
                if (s > 0) Array.Reverse(outside); else Array.Reverse(inside);
                Fan(outside, .2f);
                Dip(Dark, -.1f, .3f);
                Fan(inside);
                Beam(new(s * a, ya, za), new(s * b, yb, zb), .045f, "#E9DCC0");
            }
            // The floor lies above this range, so it takes the full light tone.
            Dip(Wood, -1, 0);
            Quad(new(-a * .6f, .02f, za), new(-b * .6f, .02f, zb), new(b * .6f, .02f, zb), new(a * .6f, .02f, za));
        }
        Block(new(0, .12f, -.6f), new(.16f, .14f, .02f), hull);
        foreach (float z in new[] { -.25f, .2f }) Block(new(0, .15f, z), new(.25f, .015f, .05f), Wood);
        // Without a mast a given sail is ignored.
        if (!mast) return;
        Beam(new(0, 0, .1f), new(0, 1.5f, .1f), .04f, Wood);
        Beam(new(0, 1.35f, .12f), new(0, .45f, -.55f), .03f, Wood);
        Cloth(sail ?? "#E9DCC0", new Vector3(0, 1.38f, .08f), new Vector3(.02f, .46f, -.52f), new Vector3(.06f, .40f, .06f));
    }
}
