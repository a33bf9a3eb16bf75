/*
 * Builds the third lampling from eight-sided turned pieces, and holds the two helpers that all
 * three lamplings use. Limbs runs first and shapes arms, legs, mittens and boots in clay. Grin
 * runs last and sets eyes and mouth in front of the light, so each caller passes a z that suits
 * its own lantern.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The third lampling: round and golden, crowned, with a Spark for a finial and a cape.</summary>
    public static Figure Lampling3()
    {
        Paint gold = Metal("#E3AC42", .75f);
        var f = new Figure(SMALL.Rig(), .6f).Limbs(DUSK_CLOTH, "#EADFC6", "#5A3D6E");
        // Half of one side's 45 degrees, so that a flat side faces front.
        void Add(string bone, Model m, Paint p) => f.Put(bone, m, p, default, new(0, 22.5f, 0), 20);
        Add("chest", Turned(8, ".01 .10 | .02 .170 | .06 .190 | .08 .165"), gold);
        Add("chest", Turned(8, ".07 .150 | .15 .188 | .28 .188 | .37 .140"), Glow("#FFE09A", .8f));
        Add("chest", Turned(8, ".024 .182 | .060 .197 | .078 .178"), Team);
        const string bar = "0 .06 .160 .011 | 0 .15 .196 .011 | 0 .28 .196 .011 | 0 .37 .148 .011";
        Add("chest", Round(8, i => Bent(4, 1, bar)), gold);
        const string dome = "-.05 .150 | -.03 .195 | 0 .195 | .03 .150 | .09 .145 | .15 .085 | .21 .030 | .24 .034 | .26 .01";
        f.Put("head", Turned(8, dome), gold, crisp: 20);
        f.Put("head", Round(8, i => Leaf(.11f, .075f, .012f).To(0, 0, .188f, -162)), gold);
        f.Put("head", Spark(.125f, .035f), Glow("#FFE9A8", .7f), new(0, .345f, 0)).Cape(Team, .36f, .17f, .07f, .012f);
        // The light's flat front is at about .188 * cos 22.5, or .174, and the face stands before
        // it at .180.
        return f.Grin(.180f, .056f, .225f, 1.1f);
    }

    /// <summary>Thin limbs, mittens and boots, the same for all three.</summary>
    static Figure Limbs(this Figure f, Paint cloth, Paint mitt, Paint boot)
    {
        f.Carved(cloth, c => c
            .Cone("arm*", new(-.02f, 0, 0), new(0, -.11f, 0), .026f, .024f)
            .Cone("fore*", new(0, 0, 0), new(0, -.10f, 0), .024f, .022f)
            .Cone("thigh*", new(0, .04f, 0), new(0, -.09f, 0), .042f, .038f)
            .Cone("shin*", new(0, 0, 0), new(0, -.07f, 0), .038f, .036f));
        f.Carved(mitt, c => c
            .Ball("hand*", new(0, -.035f, .004f), new(.034f, .044f, .040f))
            .Ball("hand*", new(0, -.02f, .040f), new(.015f, .022f, .018f)));
        // Soles ends the chain, since it has to cut the finished boot.
        return f.Carved(boot, c => c
            .Cone("shin*", new(0, -.045f, 0), new(0, -.08f, 0), .056f, .050f)
            .Ball("foot*", new(0, -.045f, 0), new(.046f, .040f, .050f))
            .Ball("foot*", new(0, -.052f, .055f), new(.050f, .036f, .056f)).Soles());
    }

    /// <summary>Two eyes and a smile, cut out of the light.</summary>
    static Figure Grin(this Figure f, float z, float wide = .052f, float up = .235f, float size = 1)
    {
        // Ten points, 36 degrees apart, close the oval once round. size scales the shape about its
        // own centre, not its place on the lantern.
        Vector2[] oval = Count(10, i => new Vector2(Cos(i * PI / 5) * .019f, Sin(i * PI / 5) * .032f) * size).ToArray();
        foreach (int side in new[] { 1, -1 })
            f.Put("chest", Sawn(oval, .012f, .003f), SOOT, new(side * wide, up, z)).Tag("keep");
        Vector4 Lip(int i)
        {
            // a goes from -.9 to .9 over the five points. At size 1 and up .235 the middle lies at
            // y .160 and the ends at about .171, and these higher ends make the smile.
            float a = (i / 4f * 2 - 1) * .9f;
            return new(Sin(a) * .044f * size, up - (.045f + Cos(a) * .030f) * size, z, .0065f * size);
        }
        return f.Put("chest", Bent(4, 1, Count(5, Lip).ToArray()), SOOT).Tag("keep");
    }
}
