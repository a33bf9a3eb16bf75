/*
 * Dresses a man's figure with the archery wardrobe and grows a hedge over it. Thicket lays a dense
 * sheet open at the front, Leaves covers it with rings on the head, chest and cape bones, and
 * Twigs adds the antlers before the bow is given. Ring heights count from the bone they name.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The hedge archer: a walking bush with a face in it and a short bow.</summary>
    public static Figure HedgeArcher()
    {
        Paint skin = "#C08A64", leaf = GROVE_CLOTH, light = "#8DB04E", dark = "#3F5A36", coat = "#7A6A3C";
        var f = Figure.Man(.94f, Wardrobe.ARCHERY);
        f.Head(skin, "#4F7A34", "#4A3626", browTilt: .002f).Hands("#7A5638", 1.0f);
        f.Shirt("#8A6A48").Legs("#5B4636").Boots("#5E4430", dark, .16f).Coat(coat).Gown(coat, .24f);
        f.Sash().Hood(dark, 0).Thicket(dark);
        f.Leaves("head", 8, .02f, .160f, .25f, .18f, 62, leaf);
        f.Leaves("head", 8, .16f, .160f, .21f, .18f, 66, light);
        f.Leaves("head", 7, .29f, .105f, .19f, .17f, 48, leaf);
        f.Leaves("chest", 9, .17f, .215f, .29f, .25f, 38, light);
        f.Leaves("chest", 9, .03f, .275f, .30f, .26f, 60, leaf);
        f.Leaves("cape", 8, -.28f, .310f, .32f, .27f, 80, light);
        return f.Twigs(light).Bow("#8F5B2F", DARK_LEATHER, .46f);
    }

    /// <summary>The dense part of the hedge, open in front. Leaves go on top.</summary>
    static Figure Thicket(this Figure f, Paint p)
    {
        Vector3 At(float u, float t)
        {
            // The sheet is centred on 180 degrees, the back. It reaches 140 degrees either way at
            // the top and 118 at the hem, so the front opening widens from 80 to 124 degrees as
            // the radius grows from .135 to .345.
            float a = (180 + (u * 2 - 1) * (140 - 22 * t)) * PI / 180, r = .135f + .21f * Pow(t, .7f);
            return new(-Sin(a) * r * 1.12f, .20f - .62f * t, Cos(a) * r * .9f);
        }
        (string, string, float) Follow(Vector3 q)
        {
            // Above height 1 the chest carries everything. Below it the first bone's share grows
            // from 0, so there is no jump at the border: at y = .8 behind, the cape takes .2 * 1.6
            // = .32.
            if (q.Y > 1) return ("chest", "chest", 1);
            return q.Z < .1f ? ("cape", "chest", (1 - q.Y) * 1.6f) : ("hips", "chest", (1 - q.Y) * 1.5f);
        }
        return f.Put("chest", Sheet(9, 3, .03f, At), p, crisp: 25, follow: Follow);
    }

    /// <summary>A ring of leaves that hang outward; free: degrees left open on both sides of the front.</summary>
    static Figure Leaves(this Figure f, string bone, int n, float y, float ring, float length, float width, float free, Paint p)
    {
        Model One(int i)
        {
            int odd = i % 2;
            Model leaf = Leaf(length, width, .022f).To(0, 0, 0, -26 - odd * 8).To(0, y + odd * .02f, ring);
            // Leaves run from free to 360 - free with one at either end, hence n - 1, so n must be
            // at least 2. Eight leaves with free 62 stand about 34 degrees apart.
            return leaf.To(0, 0, 0, 0, free + (360 - 2 * free) * i / (n - 1));
        }
        return f.Put(bone, Join(Count(n, One)), p, crisp: 20);
    }

    /// <summary>Two twigs that everybody takes for antlers.</summary>
    static Figure Twigs(this Figure f, Paint leaf)
    {
        Model twig = Join(Bent(4, 1, ".07 .26 -.03 .024 | .13 .42 -.05 .020 | .12 .54 -.03 .012"),
            Bent(4, 1, ".125 .41 -.05 .018 | .22 .48 -.05 .010"));
        // Both leaves sit near the ends of the two twigs above, so they have to move whenever
        // those points do.
        Model high = Leaf(.12f, .08f).To(.12f, .52f, -.03f, 180, 0, 10);
        Model low = Leaf(.11f, .08f).To(.21f, .47f, -.05f, 180, 0, -60);
        return f.Put("head", Both(twig), WOOD).Tag("keep").Put("head", Both(Join(high, low)), leaf).Tag("keep");
    }

}
