/*
 * Makes the cloth and plates that hang or stand off the body. Skirt and Collar loft an outer and
 * an inner side and let Lined sew them into one cloth; Cape lays out its own double grid, and
 * Pauldron carves clay. Loose pieces pass Put a follow function that names two bones for a place
 * and the share of the first, the rest going to the second. Those functions measure places in the
 * whole figure, so their heights belong to its resting stance.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

// What hangs and stands off the body.
public sealed partial class Figure
{
    /// <summary>Skirt, robe or coat tails: hangs from the belt and follows both legs.</summary>
    /// <param name="open">Degrees left free on both sides of the front.</param>
    public Figure Skirt(Paint cloth, float length, float flare, float fold = .05f, float open = 0, float top = .155f)
    {
        const int Rings = 9, Sides = 56;
        const float Thick = .014f;
        // Both sides need the same rings and columns, since Lined pairs them by index; inset alone
        // differs and gives the cloth its thickness.
        Model Side(float inset) => Loft(Sides, [.. Enumerable.Range(0, Rings).Select(i =>
        {
            // t runs from 0 at the belt to 1 at the hem. The power under 1 opens the flare early:
            // halfway down, about .55 of it is already there.
            float t = i / (Rings - 1f), radius = top * Bulk + flare * Pow(t, .85f) - inset;
            return new Ring(new(0, .045f - length * t, 0), radius, radius * (.78f + .14f * t));
        })], new(false, fold, 9, open, 360 - open));
        // With open at 0 the loft runs the full circle and Lined must join last column to first;
        // above 0 it must close two free edges instead.
        return Put("hips", Lined(Side(0), Side(Thick), Rings, open > 0), cloth, crisp: 60, follow: BothLegs);
    }

    /// <summary>
    /// Left is +X. Heights of .72 and above follow the hips alone, and the thigh's share grows to
    /// .62 at .22. Near the middle it is cut to a quarter, so that the cloth does not tear between
    /// the legs: at x .04 and y .47 it is .5 * .62 * .5 = .155.
    /// </summary>
    static (string, string, float) BothLegs(Vector3 place)
    {
        float low = Math.Clamp((.72f - place.Y) / .50f, 0, 1);
        return (place.X > 0 ? "thighL" : "thighR", "hips", low * .62f * Math.Clamp(Abs(place.X) / .08f, .25f, 1));
    }

    /// <summary>Closes an outer and an inner loft of equal rings to one cloth.</summary>
    static Model Lined(Model outer, Model inner, int rings, bool open)
    {
        // Vertices lie ring by ring, and the inner side is added after the outer, so the inner
        // twin of vertex v is v + face. Unequal models would break that pairing.
        int face = outer.Vertices.Count, columns = face / rings, lastRing = (rings - 1) * columns;
        var cloth = new Model();
        cloth.Add(outer);
        // Turned before it is added, so that the lining faces inward. This changes the model
        // handed in, so the caller must not use it again as an outer side.
        inner.TurnFaces();
        cloth.Add(inner);
        // Joins the two sides along the last ring. A closed cloth wraps from its last column to 0
        // through the remainder; an open one stops a column short, or a strip would span the gap.
        for (int s = 0; s < (open ? columns - 1 : columns); s++)
            Quad(lastRing + s, lastRing + s + face, lastRing + (s + 1) % columns + face, lastRing + (s + 1) % columns);
        for (int k = 0; open && k < rings - 1; k++)
        {
            int a = k * columns, b = a + columns - 1;
            Quad(a, a + columns, a + columns + face, a + face);
            // The far edge looks the other way from the near one, so its two triangles are wound
            // in reverse.
            cloth.Indices.AddRange([b, b + columns + face, b + columns, b, b + face, b + columns + face]);
        }
        return cloth;

        void Quad(int a, int b, int c, int d) => cloth.Indices.AddRange([a, b, c, a, c, d]);
    }

    /// <summary>Hangs from the shoulders in two bones.</summary>
    public Figure Cape(Paint cloth, float length = .92f, float width = .27f, float flare = .13f, float fold = .018f)
    {
        const int Across = 26, Down = 16;
        var cape = new Model();
        // Side 0 is the lining towards the body and side 1 lies .012 behind it. Their vertices
        // come in the same order, which the index sums below rely on.
        foreach (int side in (int[])[0, 1])
            for (int j = 0; j <= Down; j++)
                for (int i = 0; i <= Across; i++)
                {
                    float u = i / (float)Across * 2 - 1, t = j / (float)Down;
                    // Folds deepen from .3 of fold at the shoulders to 1.9 at the hem. With the
                    // usual sizes half the width grows from about .21 to .40.
                    float x = u * (width * (.78f + .22f * Sqrt(t)) + flare * t), wave = Cos(u * 3.1f * PI) * fold * (.3f + 1.6f * t);
                    float y = .055f - length * t - .04f * u * u * (1 - t) + .03f * t * Cos(u * 3.1f * PI) * .5f;
                    // The term in u draws the outer edges forward round the shoulders; at the hem
                    // .28 of it is left, so the cape hangs flatter there.
                    float z = -.035f - .10f * t + .17f * Pow(Abs(u), 2.6f) * (1 - t * .72f) + wave - side * .012f;
                    // A fold that bulges out on one side is a hollow on the other, so the sign
                    // changes with the side.
                    cape.Vertices.Add(new Vertex { Place = new(x, y, z), Worn = -wave * 12 * (side == 0 ? -1 : 1) - (side == 0 ? .35f : 0) });
                }
        // c is the number of vertices in a row, 27, and n that of one whole side, 459; adding n
        // steps from the lining to the outside.
        int c = Across + 1, n = c * (Down + 1);
        for (int j = 0; j < Down; j++)
            for (int i = 0; i < Across; i++)
            {
                int a = j * c + i;
                Quad(a, a + c, a + c + 1, a + 1);
                // Wound against the line above, so that the two sides face away from each other.
                Quad(n + a, n + a + 1, n + a + c + 1, n + a + c);
            }
        for (int a = Down * c; a < Down * c + Across; a++) Quad(a, a + n, a + n + 1, a + 1);
        for (int j = 0; j < Down; j++)
        {
            int a = j * c, b = a + Across;
            Quad(a, a + n, a + n + c, a + c);
            Quad(b, b + c, b + c + n, b + n);
        }
        return Put("cape", cape, cloth, crisp: 70, follow: InTwoBones);

        void Quad(int a, int b, int d, int e) => cape.Indices.AddRange([a, b, d, a, d, e]);
    }

    /// <summary>
    /// t is 0 at height 1.16 and 1 at .46. Down to .35 the cape bone's share climbs from .1 to 1
    /// against the chest; there cape2 takes over from 0, so the cloth has no jump where the pair
    /// changes. At y .74 cape2 holds half.
    /// </summary>
    static (string, string, float) InTwoBones(Vector3 place)
    {
        float t = Math.Clamp((1.16f - place.Y) / .7f, 0, 1);
        return t < .35f ? ("cape", "chest", t / .35f * .9f + .1f) : ("cape2", "cape", (t - .35f) / .5f);
    }

    /// <summary>Stands up round the neck, open in front.</summary>
    public Figure Collar(Paint cloth, Paint rim, float high = .11f, float flare = .05f, float gap = 42)
    {
        const int Rings = 5, Sides = 26;
        Model Side(float inset, float from, float to) => Loft(Sides, [.. Enumerable.Range(0, Rings).Select(k =>
        {
            // The square keeps the collar steep at the neck and opens it near the top: at half
            // height it has gained a quarter of flare.
            float up = float.Lerp(from, to, k / (Rings - 1f)), radius = .088f * Bulk + flare * up * up - inset;
            return new Ring(new(0, up * high, -.012f * up), radius * 1.06f, radius);
        })], new(false, From: gap, To: 360 - gap));
        // Within Collar this hides the Both that mirrors models: it makes one lined band. Lined is
        // told it is open, so the edges at the throat are closed. The rim starts at .86, under the
        // cloth's end at .9, and is .004 wider to cover it.
        Model Both(float from, float to, float thick) => Lined(Side(-thick, from, to), Side(.010f, from, to), Rings, true);
        Vector3 at = new(0, .185f, -.012f), lean = new(-6, 0, 0);
        return Put("chest", Both(0, .9f, 0), cloth, at, lean, 40).Put("chest", Both(.86f, 1.02f, .004f), rim, at, lean, 40);
    }

    /// <summary>Lames over a shoulder, each with a rim.</summary>
    public Figure Pauldron(string bone, Paint plate, Paint rim, float size = 1, int lames = 2)
    {
        for (int i = lames - 1; i >= 0; i--)
        {
            // Each lame further down is smaller, lower and more tilted: at size 1 the second has
            // .87 of the size, sits at -.043 and leans 20 degrees.
            float own = size * (1 - i * .13f), y = .012f - i * .055f * size, tilt = 16 + i * 4;
            Put(Clay(plate, .011f, .02f).Carve(.0020f, 14).Ball(bone, new(.020f, y, 0), new Vector3(.124f, .108f, .118f) * own)
                .Box(bone, new(0, y - .145f * own, 0), new(.3f, .1f, .3f), .01f, new(0, 0, tilt), Op.Cut, .006f));
            // At full size the ring lies .044 under the lame's centre and the cut .045 under it,
            // with the same tilt, so the rim follows the cut edge.
            Put(Clay(rim, .008f, .01f).Carve(.0012f, 25).Torus(bone, new(.024f, y - .044f * own, 0), .118f * own, .0095f, new(0, 0, tilt), 1.05f));
        }
        return this;
    }

    /// <summary>A pointed hood with a shoulder cape; the face looks out of a tilted opening.</summary>
    public Figure Hood(Paint cloth, float point = .10f) => Put(Clay(cloth, .010f, .03f).Carve(.0022f, 14)
        .Ball("head", new(0, .185f, -.020f), new(.160f, .172f, .170f))
        .Lock("head", 1, new(0, .27f, -.09f, .10f), new(0, .29f, -.19f, .06f), new(0, .27f - point * .3f, -.24f - point, .012f))
        .Cone("neck", new(0, .04f, -.01f), new(0, -.05f, -.005f), .115f, .150f, .9f, blend: .05f)
        .Ball("head", new(0, .140f, .115f), new(.112f, .150f, .150f), new(-12, 0, 0), Op.Cut, .012f)
        .Ball("head", new(0, .15f, 0), new(.135f, .150f, .145f), op: Op.Cut, blend: .01f)
        .Ball("neck", new(0, -.06f, 0), new(.12f, .07f, .10f), op: Op.Cut, blend: .01f));

    /// <summary>A shoulder cape of leaves in two layers.</summary>
    public Figure Mantle(Paint cloth, int leaves = 9, float drop = .17f, float wide = .26f, float at = .19f)
    {
        // Capped at one so that a bright cloth does not push its colour channels past full.
        Paint light = new(Vector3.Min(cloth.Top * 1.12f, Vector3.One), cloth.Low * 1.15f);
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < leaves; i++)
            {
                // Half a step of shift sets the second row over the gaps of the first: nine leaves
                // stand 40 degrees apart and the upper row starts at 20. That row is also shorter
                // and closer in.
                float angle = (i + row * .5f) * 360f / leaves, d = drop * (1 - row * .22f), r = wide * (1 - row * .12f);
                var leaf = Sawn(Outline.Mirrored(0, -d, .030f, -d * .78f, .052f, -d * .4f, .040f, .03f, 0, .035f), .014f, .006f, .012f);
                // Angle 0 is the front. The ring is squeezed from front to back, .50 against .62,
                // to sit on shoulders that are wider than deep.
                Vector3 place = new(Sin(angle * PI / 180) * r * .62f, at - .005f + row * .016f - .02f, Cos(angle * PI / 180) * r * .50f - .005f);
                Put("chest", leaf, row == 0 ? cloth : light, place, new(-52 + row * 6, angle, 0), 25, OverShoulders);
            }
        return this;
    }

    /// <summary>
    /// Up to .10 from the middle a leaf stays with the chest. The arm's share then grows, .5 at
    /// .18, and stops at .6, so a lifted arm does not carry the mantle off whole.
    /// </summary>
    static (string, string, float) OverShoulders(Vector3 place) =>
        (place.X > 0 ? "armL" : "armR", "chest", Math.Clamp((Abs(place.X) - .10f) / .16f, 0, .6f));
}
