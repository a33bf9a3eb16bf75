/*
 * Draws the fair's ground in four states: closed, open, arriving and gone. Fairground chooses
 * between the first two by its flag, while FairComing and FairGone are called for themselves. All
 * three set the posts first, and the strings of flags take their ends from the same POSTS table,
 * so posts and strings move together. Tent and Wagon draw round their own origin and are placed by
 * the caller's k.At.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>
    /// Keep these from left to right: Bunting hangs a string from each post to the next, so four
    /// posts carry three strings.
    /// </summary>
    static readonly Vector3[] POSTS = [new(-2.1f, 0, .9f), new(-1.1f, 0, 1.75f), new(1.1f, 0, 1.75f), new(2.1f, 0, .9f)];

    static Paint Cream => "#F1E5CA";
    static Paint Rose => "#C8446A";

    /// <summary>With the tent, the wagons and the bunting of a fair.</summary>
    public static void Fairground(Carver k, bool open)
    {
        Posts(k);
        if (!open)
        {
            // Ten stakes make a ring, as .628 is about a tenth of a full turn; they lean out from
            // radius 1.3 to 1.36.
            for (int i = 0; i < 10; i++)
                k.Beam(new(Sin(i * .628f) * 1.3f, 0, Cos(i * .628f) * 1.3f - .3f),
                new(Sin(i * .628f) * 1.36f, .22f, Cos(i * .628f) * 1.36f - .3f), .06f, Wood);
            k.Beam(new(0, 0, -.3f), new(0, 2.2f, -.3f), .1f, Wood);
            return;
        }
        using (k.At(0, 0, -.35f)) Tent(k, Rose, Cream);
        using (k.At(1.85f, 0, .35f, -35)) Wagon(k, "#3E93C4");
        using (k.At(-1.85f, 0, .35f, 35)) Wagon(k, "#E0A93F");
        Bunting(k);
    }

    /// <summary>The wagons have come, and the tent's pole stands among its rolled cloth.</summary>
    public static void FairComing(Carver k)
    {
        Posts(k);
        Bunting(k);
        using (k.At(1.5f, 0, .1f, -62)) Wagon(k, "#3E93C4");
        using (k.At(-1.5f, 0, .1f, 55)) Wagon(k, "#E0A93F");
        k.Beam(new(0, 0, -.5f), new(0, 2.9f, -.5f), .1f, Wood);
        for (int i = 0; i < 6; i++)
            k.Beam(new(0, 2.5f, -.5f), new(Sin(i * PI / 3) * 1.3f, .1f, Cos(i * PI / 3) * 1.3f - .5f), .025f, Cream);
        k.Cloth(Rose, new Vector3(0, 2.88f, -.5f), new Vector3(0, 2.6f, -.5f), new Vector3(.5f, 2.7f, -.42f));
        for (int i = 0; i < 3; i++) k.Beam(new(-.55f, .13f + i * .2f, .75f - i * .06f), new(.55f, .13f + i * .2f, .75f - i * .06f), .13f, i % 2 == 0 ? Rose : Cream);
    }

    /// <summary>A swept ring, and a bench for whoever waits for the next one.</summary>
    public static void FairGone(Carver k)
    {
        Posts(k);
        for (int i = 0; i < 14; i++)
        {
            float a = i * PI / 7;
            // The steps are PI / 7, about .449, and a stroke covers .4, so the ring is fourteen
            // strokes with small gaps.
            k.Beam(new(Sin(a) * 1.3f, .02f, Cos(a) * 1.3f - .3f), new(Sin(a + .4f) * 1.3f, .02f, Cos(a + .4f) * 1.3f - .3f), .05f, Cream);
        }
        k.Block(new(0, .34f, -.3f), new(.6f, .04f, .18f), Wood);
        foreach (float x in new[] { -.45f, .45f }) k.Beam(new(x, 0, -.3f), new(x, .32f, -.3f), .05f, Wood);
    }

    static void Posts(Carver k)
    {
        foreach (var p in POSTS) k.Beam(p, p + new Vector3(0, 1.35f, 0), .06f, Wood);
    }

    static void Bunting(Carver k)
    {
        for (int i = 0; i < 3; i++)
            k.Bunting(POSTS[i] + new Vector3(0, 1.32f, 0), POSTS[i + 1] + new Vector3(0, 1.32f, 0), .2f, Rose, Cream, "#3E93C4",
            "#F0C24B");
    }

    /// <summary>A striped tent with a crown of pennants.</summary>
    static void Tent(Carver k, Paint one, Paint two)
    {
        // Must be even, or two stripes of one colour meet where the ring closes. Point 12 falls on
        // point 0, so the last panel needs no special case.
        int n = 12;
        Vector3 P(int i, float r, float y) => new(Sin(i * 2 * PI / n) * r, y, Cos(i * 2 * PI / n) * r);
        for (int i = 0; i < n; i++)
        {
            var stripe = i % 2 == 0 ? one : two;
            // Quad and Tri are given no paint, so Dip has to come before them. The second Dip
            // serves the roof, its tip and the scallop alike.
            k.Dip(stripe, -.3f, 1.2f);
            k.Quad(P(i, 1.32f, 0), P(i + 1, 1.32f, 0), P(i + 1, 1.22f, 1.1f), P(i, 1.22f, 1.1f));
            k.Dip(stripe, 0, 2.4f);
            // The eaves, at radius 1.4 and y 1.05, lie outside and a little below the wall's top
            // at 1.22 and 1.1, which hides the edge.
            k.Quad(P(i, 1.4f, 1.05f), P(i + 1, 1.4f, 1.05f), P(i + 1, .62f, 1.85f), P(i, .62f, 1.85f), .5f, 0);
            k.Tri(P(i, .62f, 1.85f), P(i + 1, .62f, 1.85f), new(0, 2.9f, 0));
            var mid = (P(i, 1.4f, 1.05f) + P(i + 1, 1.4f, 1.05f)) / 2;
            k.Tri(P(i, 1.4f, 1.05f), mid - new Vector3(0, .26f, 0), P(i + 1, 1.4f, 1.05f));
        }
        k.Beam(new(0, 2.8f, 0), new(0, 3.4f, 0), .05f, Brass);
        k.Cloth("#F0C24B", new Vector3(0, 3.38f, 0), new Vector3(0, 3.12f, 0), new Vector3(.5f, 3.2f, .08f));
        using (k.At(0, 0, 1.24f))
        {
            k.Arch(.62f, .9f, .06f, two);
            k.Arch(.46f, .78f, .08f, "#5A2440");
        }
    }

    static void Wagon(Carver k, Paint p)
    {
        k.Block(new(0, .52f, 0), new(.52f, .3f, .3f), p);
        // The cover is lofted along z and needs a quarter turn to lie along the wagon. Its half
        // length of .62 overhangs the body's .52 by .1 at each end.
        k.Add(Loft(8, "0 0 -.62 .38 .26 | 0 0 .62 .38 .26").Moved(Matrix4x4.CreateRotationY(PI / 2) * Matrix4x4.CreateTranslation(0, .84f, 0)), "#E9DCC0", 40);
        foreach (float x in new[] { -.34f, .34f })
            foreach (int z in Sides)
                k.Wheel(new(x, .2f, z * .33f), .2f, "#D9A441", 4);
        using (k.At(0, 0, .3f)) k.Window(0, .58f, .26f, .24f, Dark, "#E9DCC0");
    }
}
