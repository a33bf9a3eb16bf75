/*
 * Builds the mole hole in three chained steps on one figure. MoleHole lays the mound, hole, grass
 * and flag on the root bone, Mole puts the tenant on the top bone, and Wages adds the bucket and
 * worms to the root. The mole can therefore move while everything round him stands still.
 */
using System.Numerics;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public static partial class Cast
{
    /// <summary>The mole hole: a mound, a tenant with a lamp on his helmet, and his wages.</summary>
    public static Figure MoleHole()
    {
        var f = Thing(.07f);
        // The two cuts shape the mound: the ball hollows out the opening, and the box, .5 either
        // way from y = -.5, takes off all below 0 so the mound sits flat.
        f.Carved("#7A5640", c => c
            .Ball("root", new(0, -.05f, 0), new(.62f, .30f, .56f)).Ball("root", new(.36f, -.02f, .24f), new(.30f, .20f, .26f))
            .Ball("root", new(-.38f, -.03f, .16f), new(.26f, .18f, .24f)).Ball("root", new(.1f, 0, -.3f), new(.36f, .24f, .26f))
            .Ball("root", new(0, .28f, .14f), new(.25f, .30f, .27f), op: Op.Cut, blend: .02f)
            .Box("root", new(0, -.5f, 0), new(2, .5f, 2), .01f, op: Op.Cut), .030f, .06f, 8);
        f.Put("root", Turned(10, "0 .21 | .02 .10"), "#2A1E26", new(0, .06f, .09f));
        // Blades stand at 60 to 316 degrees, which keeps the front clear. Lifting and moving out
        // by .46 comes before the last turn, so they ring the mound.
        Model Blade(int i) => Leaf(.14f, .05f, .01f).To(0, 0, 0, 160).To(0, .12f - i % 2 * .03f, .46f).To(0, 0, 0, 0, 60 + i * 32);
        f.Put("root", Join(Count(9, Blade)), GROVE_CLOTH, crisp: 20);
        f.Put("root", Rod(0, .62f, .014f, 5), WOOD, new(-.46f, .08f, .20f), new(0, 0, 6));
        // Tilted 6 degrees like its pole and shifted from -.46 to -.515, because the pole has
        // leaned about .05 by that height.
        f.Put("root", Sawn("0 0 | -.24 .075 | 0 .15", .016f, .004f), Team, new(-.515f, .54f, .20f), new(0, 0, 6));
        return f.Mole().Wages();
    }

    static Figure Mole(this Figure f)
    {
        f.Carved("#4E4450", c => c
            .Ball("top", new(0, .16f, .08f), new(.155f, .20f, .145f)).Ball("top", new(0, .33f, .10f), new(.125f, .115f, .125f))
            .Cone("top", new(0, .32f, .16f), new(0, .30f, .27f), .075f, .036f), .014f, .05f);
        Vector3 paw = new(.060f, .036f, .066f);
        // Paws are mirrored by hand: x and the y and z angles all change sign together.
        f.Carved("#D08A7E", c => c.Ball("top", new(0, .305f, .305f), new(.034f, .028f, .030f))
            .Ball("top", new(.185f, .17f, .20f), paw, new(0, 20, 20))
            .Ball("top", new(-.185f, .17f, .20f), paw, new(0, -20, -20)), .009f, .01f);
        // The claws sit at x .15, .185 and .22, centred on the paw at .185; move both together.
        Model claws = Join(Count(3, i => Leaf(.07f, .026f, .006f).To(0, 0, 0, -80).To(.15f + i * .035f, .165f, .245f - i * .01f)));
        f.Put("top", Both(claws), BONE, crisp: 20);
        f.Put("top", Both(Turned(6, "0 .017 | .01 .012").To(.052f, .375f, .195f, 70)), SOOT);
        Model helmet = Turned(10, ".385 .148 | .395 .155 | .41 .135 | .46 .105 | .485 .04");
        f.Put("top", helmet, Metal(BRASS, .7f), new(0, 0, .085f), new(-6, 0, 0), 20);
        Model lamp = Turned(7, "0 .040 | .03 .044 | .04 .03");
        // The 74 degree tilt lays the lamp's axis nearly level, so it points forward from the
        // helmet.
        return f.Put("top", lamp, Glow("#FFE09A", .9f), new(0, .435f, .185f), new(74, 0, 0), 20);
    }

    /// <summary>He is paid in worms.</summary>
    static Figure Wages(this Figure f)
    {
        // Bucket and worms share this spot, so changing it moves both.
        Vector3 at = new(.52f, .07f, .34f);
        f.Put("root", Turned(8, "0 .075 | .01 .085 | .15 .105 | .155 .085 | .12 .07"), WOOD, at, new(0, 0, -6), 20);
        Model Worm(int i) => Bent(5, 2, "-.03 .10 0 .012 | -.05 .20 .01 .013 | 0 .25 .02 .012 | .04 .19 .02 .008").To(0, 0, 0, 0, i * 110);
        return f.Put("root", Join(Count(3, Worm)), "#E0907E", at);
    }
}
