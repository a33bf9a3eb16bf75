/*
 * Grows plants and stones from a few shared cuts: Lump for round masses, Limb for stems, Turned
 * for spindle shapes, and Dip followed by Quad or Tri for thin sheets. Most plants first move and
 * turn the bench with At, and the trees then scale it with Sized, so their numbers are proportions
 * of a tree of size 1. Both are undone when the using ends. Any and Vary make repeated plants
 * differ, while a higher Detail leaves parts out. Thin sheets seen from both sides are cut twice
 * with their corners in opposite order.
 */
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>Trees, bushes, grass and stones, all cut with the same knife.</summary>
public sealed partial class Carver
{
    /// <summary>A crown of leaves: one ball in the middle, smaller ones round it.</summary>
    public void Crown(Vector3 at, Vector3 size, Paint leaf, int balls = 6, Paint? second = null)
    {
        // Three balls are the least that still surround the middle: the default 6 becomes 4 at
        // Detail 1 and 3 at Detail 2.
        balls = Math.Max(3, balls - Detail * 2);
        Lump(at + new Vector3(0, size.Y * .25f, 0), size * .72f, leaf, 18, .06f);
        for (int i = 0; i < balls; i++)
        {
            // The balls share the circle evenly, give or take a fifth of a step; even ones hang
            // lower than odd ones, so they do not form a flat ring.
            float a = (i + Any(-.2f, .2f)) * 2 * PI / balls, up = i % 2 == 0 ? -.28f : .02f;
            Vector3 off = new(Sin(a) * size.X * .62f, up * size.Y, Cos(a) * size.Z * .62f);
            float r = Any(.46f, .58f);
            // The second colour goes to balls 1, 4, 7 and so on; without one they take the leaf's
            // colour.
            Lump(at + off, new(size.X * r, size.Y * r * .95f, size.Z * r), Vary(i % 3 == 1 && second is Paint p ? p : leaf, .06f), 14, .08f);
        }
    }

    /// <summary>A round tree: oak, apple, lime.</summary>
    public void Tree(Vector3 at, float size, Paint leaf, Paint? bark = null, int balls = 4, Paint? second = null)
    {
        using var _ = At(at, Any(0, 360));
        // Scaling comes after At, so the tree's place stays in the caller's units and only its
        // shape grows.
        using var __ = Sized(size);
        float lean = Any(-.10f, .10f);
        // Stem and crown share the same lean, or the crown would sit beside its stem. The foot
        // starts below zero so that it is sunk into the ground.
        Limb(bark ?? "#6B4B38", 6, (new Vector3(0, -.05f, 0), .20f), (new Vector3(0, .16f, 0), .115f), (new Vector3(lean, 1.15f, 0), .075f));
        Crown(new(lean, 1.62f, 0), new(.82f, .66f, .78f), leaf, balls, second);
    }

    /// <summary>A slender tree, turned like a spindle.</summary>
    public void Poplar(Vector3 at, float size, Paint leaf)
    {
        using var _ = At(at, Any(0, 360));
        using var __ = Sized(size);
        Limb("#6B4B38", 5, (new Vector3(0, -.05f, 0), .11f), (new Vector3(0, .5f, 0), .07f));
        // The crown begins at .32 while the stem goes up to .5, which hides the stem's end; the
        // last radius of 0 closes the top.
        Turned(new(0, .32f, 0), Vary(leaf, .06f), 7, (.10f, 0), (.36f, .34f), (.42f, .85f), (.33f, 1.5f), (.17f, 2.15f), (0, 2.7f));
    }

    /// <summary>A fir: skirts cut into points, one above the other.</summary>
    public void Fir(Vector3 at, float size, Paint leaf, int skirts = 4, Paint? snow = null)
    {
        skirts = Math.Max(3, skirts - Detail);
        using var _ = At(at, Any(0, 360), Any(-2, 2));
        using var __ = Sized(size);
        Limb("#5E4334", 5, (new Vector3(0, -.05f, 0), .13f), (new Vector3(0, .6f, 0), .09f));
        for (int i = 0; i < skirts; i++)
        {
            // Four skirts have t = 0, .25, .5 and .75, so the top one keeps a radius of .38. The
            // lowest reaches from .38 to 1.36 and the next starts at about .82, so they overlap
            // and hide the stem.
            float t = i / (float)skirts, r = .80f * (1 - t) + .18f, y = .38f + 1.75f * t, h = .98f - .25f * t;
            var cloth = snow is Paint s && i % 2 == 1 ? s : Vary(leaf, .06f);
            Skirt(new(0, y, 0), r, h, cloth, Detail > 0 ? 5 : 7, i * 25);
        }
    }

    /// <summary>
    /// Cuts one star-shaped skirt: from the hem up to a narrow ring at .62 of its height, then on
    /// to the tip, with a shallow hollow underneath.
    /// </summary>
    void Skirt(Vector3 at, float r, float h, Paint p, int points, float turn)
    {
        using var _ = At(at, turn);
        Dip(p, -.1f, h);
        Vector3 tip = new(0, h, 0);
        // Points and notches alternate, which takes two steps for a point. The last Hem(i + 1) has
        // gone full circle to an even index, so it meets the first.
        for (int i = 0; i < points * 2; i++)
        {
            Vector3 a = Hem(i), b = Hem(i + 1), top = tip * .62f, ma = new(a.X * .36f, top.Y, a.Z * .36f), mb = new(b.X * .36f, top.Y, b.Z * .36f);
            Quad(a, b, mb, ma, .35f, 0);
            Tri(ma, mb, tip);
            Tri(b, a, new(0, h * .2f, 0)); // from below
        }
        Vector3 Hem(int i)
        {
            float a = i * PI / points, far = i % 2 == 0 ? r : r * .72f;
            return new(Sin(a) * far, i % 2 == 0 ? -.04f : .07f, Cos(a) * far);
        }
    }

    /// <summary>A shaved tree: curls cut from the stem and bent outwards, as carvers make them in winter.</summary>
    public void CurlTree(Vector3 at, float size, Paint wood, int rings = 6)
    {
        rings = Math.Max(4, rings - Detail);
        using var _ = At(at, Any(0, 360));
        using var __ = Sized(size);
        Turned(default, Vary(wood, .04f), 6, (.16f, -.05f), (.10f, .1f), (.085f, 1.0f), (.04f, 2.5f), (0, 2.75f));
        for (int r = 0; r < rings; r++)
        {
            // At least four rings keep the divisor above zero. Here t does reach 1: y goes from
            // .62 to 2.37 and far from .78 to about .17.
            float t = r / (float)(rings - 1), y = .62f + 1.75f * t, far = .78f * (1 - t * .78f);
            // Six rings at Detail 0 get 9, 8, 7, 6, 5 and 5 curls.
            int n = Math.Max(5, 9 - r - Detail);
            for (int i = 0; i < n; i++)
                using (At(0, y, 0, i * 360f / n + r * 31)) Curl(far, far * .2f, wood);
        }
    }

    /// <summary>One shaving: out, down a little, and rolled up at its end.</summary>
    void Curl(float far, float wide, Paint wood)
    {
        (float Z, float Y)[] line = [(.05f, .12f), (.55f, .05f), (.95f, .12f), (1.02f, .36f), (.80f, .42f)];
        Dip(Vary(wood, .07f), -.05f, far * .45f);
        for (int i = 0; i + 1 < line.Length; i++)
        {
            // The strip is narrower at its root alone; from the second piece on, w equals u, so
            // the pieces join without a step.
            Vector3 a = new Vector3(0, line[i].Y, line[i].Z) * far, b = new Vector3(0, line[i + 1].Y, line[i + 1].Z) * far,
                w = new(wide * (i == 0 ? .7f : 1) / 2, 0, 0), u = new(wide / 2, 0, 0);
            Quad(a + w, a - w, b - u, b + u, .1f, .4f);
            Quad(b + u, b - u, a - w, a + w, .1f, .1f);
        }
    }

    /// <summary>A white stem with dark cuts and a few leaves left.</summary>
    public void Birch(Vector3 at, float size, Paint? leaf = null)
    {
        using var _ = At(at, Any(0, 360));
        using var __ = Sized(size);
        float lean = Any(-.15f, .15f);
        // The bend grows with the square of the height, at most about .26 sideways at the top.
        // Cuts and twigs take their places from here too, so they stay on the bent stem.
        Vector3 P(float y) => new(lean * y * y * .3f, y, 0);
        Limb("#EFEBE4", 6, (P(-.05f), .15f), (P(.3f), .10f), (P(1.3f), .08f), (P(2.4f), .035f));
        for (int i = 0; i < 5 - Detail * 2; i++)
            using (At(P(.35f + i * .36f), Any(0, 360))) Block(new(0, 0, .07f), new(.05f, .018f, .025f), "#4A3F48");
        for (int i = 0; i < 5; i++)
        {
            // Each twig turns 2.4 radians, about 137 degrees, from the one before, so none grows
            // straight above another.
            Vector3 from = P(1.1f + i * .26f), to = from + new Vector3(Sin(i * 2.4f) * .5f, .42f, Cos(i * 2.4f) * .5f);
            Limb("#E4DED8", 4, (from, .04f), (to, .012f));
            if (leaf is Paint p) Lump(to, new(.26f, .2f, .26f), Vary(p, .06f), 10);
        }
    }

    /// <summary>
    /// Two lumps partly sunk into the ground, the smaller one beside the larger. Nothing is turned
    /// here, so the small one lies on the same side unless the caller turns the bench.
    /// </summary>
    public void Bush(Vector3 at, float size, Paint leaf)
    {
        Lump(at + new Vector3(0, size * .3f, 0), new(size * .6f, size * .45f, size * .5f), Vary(leaf, .06f), 14);
        Lump(at + new Vector3(size * .42f, size * .18f, size * .12f), new(size * .36f, size * .28f, size * .34f), Vary(leaf, .08f), 12);
    }

    /// <summary>Stones lying together, one big and some that broke off.</summary>
    public void Rocks(Vector3 at, float size, Paint p, int small = 2)
    {
        Lump(at + new Vector3(0, size * .28f, 0), new(size * .62f, size * .48f, size * .5f), Vary(p, .06f), 13, .22f, .3f);
        for (int i = 0; i < small; i++)
        {
            float a = Any(0, 2 * PI), s = size * Any(.16f, .3f);
            // The small stones lie on an oval just wider than the big one, with .4 of s below the
            // ground.
            Lump(at + new Vector3(Sin(a) * size * .75f, s * .3f, Cos(a) * size * .65f), new(s, s * .7f, s * .9f), Vary(p, .08f), 10, .2f, .3f);
        }
    }

    /// <summary>One leaf that hangs on a wall, its tip down.</summary>
    public void Leaf(Vector3 at, float size, Paint p)
    {
        using var _ = At(at, Any(-25, 25), Any(-12, 22), Any(-30, 30));
        Dip(Vary(p, .14f), -size, size * .4f);
        // The tip stands out and the sides lean back, so the two halves meet in a fold. They face
        // away from the wall and have no back.
        Vector3 tip = new(0, -size, .04f), head = new(0, size * .35f, 0), l = new(-size * .5f, -.1f * size, -.02f),
            r = new(size * .5f, -.1f * size, -.02f);
        Tri(tip, r, head, .5f, 0, 0);
        Tri(tip, head, l, .5f, 0, 0);
    }

    /// <summary>A tuft of blades; each is one bent cut.</summary>
    public void Tuft(Vector3 at, float h, Paint p, int blades = 4)
    {
        if (Detail > 1) return;
        using var _ = At(at, Any(0, 360));
        Dip(Vary(p, .12f), 0, h);
        // The angle still divides by the full number of blades, so those that remain at Detail 1
        // keep their spacing.
        for (int i = 0; i < blades - Detail; i++)
        {
            float a = (i + Any(-.2f, .2f)) * 2 * PI / blades, l = h * Any(.7f, 1.2f), far = l * .42f;
            Vector3 d = new(Sin(a), 0, Cos(a)), side = new Vector3(d.Z, 0, -d.X) * (h * .13f), foot = d * (h * .08f);
            Tri(foot - side, foot + side, d * far + new Vector3(0, l, 0), 0, 0, .6f);
            Tri(foot + side, foot - side, d * far + new Vector3(0, l, 0), 0, 0, .6f);
        }
    }

    /// <summary>A flower: a stalk and a star of petals that looks at the sky.</summary>
    public void Flower(Vector3 at, float h, Paint petal)
    {
        if (Detail > 1) return;
        using var _ = At(at, Any(0, 360), Any(-14, 14));
        Dip("#5E8A42", 0, h);
        Tri(new(-.012f, 0, 0), new(.012f, 0, 0), new(0, h, 0));
        Tri(new(.012f, 0, 0), new(-.012f, 0, 0), new(0, h, 0));
        // The stalk has to be cut before this, because the new paint applies to what follows.
        Dip(Vary(petal, .08f), h - .1f, h + .02f);
        for (int i = 0; i < 5; i++)
        {
            // A petal spans 1.05 of the 1.26 radians between two petals, which leaves a narrow
            // gap.
            float a = i * 2 * PI / 5, b = a + 1.05f, r = h * .34f;
            Tri(new(0, h, 0), new(Sin(a) * r, h + .02f, Cos(a) * r), new(Sin(b) * r, h + .02f, Cos(b) * r), 0, .5f, .5f);
        }
    }

    /// <summary>A clipped hedge along a line; it has grown a little since.</summary>
    public void Hedge(Paint leaf, float wide, float h, params Vector3[] line)
    {
        for (int i = 0; i + 1 < line.Length; i++)
        {
            Vector3 along = line[i + 1] - line[i];
            // Blocks are about 1.5 times as long as the hedge is high: 6 metres at h = 1 give 4
            // blocks, or 2 at Detail 1. A short stretch still gets one.
            int n = Math.Max(1, (int)(along.Length() / (h * (1.5f + Detail * .7f))));
            float yaw = Atan2(along.X, along.Z) * 180 / PI, half = along.Length() / n / 2;
            for (int j = 0; j < n; j++)
            {
                Vector3 mid = line[i] + along * ((j + .5f) / n);
                float tall = h * Any(.94f, 1.08f);
                // The block is a little longer than its share, which closes the joints, and
                // reaches .04 of its height into the ground.
                Hewn(mid + new Vector3(0, tall * .48f, 0), new(wide / 2, tall * .52f, half * 1.04f), Vary(leaf, .07f), .34f, yaw + Any(-3, 3));
                if (Detail > 0) continue;
                for (int q = 0; q < 3; q++) // shoots that the shears missed
                    using (At(mid + Vector3.Normalize(along) * Any(-half, half)
                        + new Vector3(Any(-.3f, .3f) * wide, tall * .98f, 0)))
                        Lump(default, new Vector3(.12f, .09f, .12f) * h, Vary(leaf, .12f), 8);
            }
        }
    }

    /// <summary>Reeds: tall blades and brown heads.</summary>
    public void Reeds(Vector3 at, float spread, int count, float h, Paint p)
    {
        // Multiplying before dividing keeps the whole-number result right: 10 reeds become 6 at
        // Detail 1 and 3 at Detail 2.
        count = count * (3 - Detail) / 3;
        for (int i = 0; i < count; i++)
        {
            Vector3 c = at + new Vector3(Any(-spread, spread), 0, Any(-spread, spread));
            float l = h * Any(.75f, 1.15f);
            // This using ends with each turn of the loop, so one reed's tilt does not carry over
            // to the next.
            using var _ = At(c, Any(0, 360), Any(-9, 9));
            Dip(Vary(p, .1f), 0, l);
            // Changing the sign swaps the two foot corners, so the blade is cut once for either
            // side.
            foreach (int s in Sides) Tri(new(-.035f * s, 0, 0), new(.035f * s, 0, 0), new(.02f, l, .08f), 0, 0, .5f);
            if (i % 3 == 0) Turned(new(.02f, l * .82f, .05f), "#7A4A2E", 5, (.022f, 0), (.034f, .05f), (.030f, .2f), (0, .24f));
        }
    }
}
