/*
 * Carves the models for the named places of the Heath. Marks pairs each name with the top of its
 * flag pole and the method that carves it; Mark.Build runs that method on a new Carver, adds pole
 * and knob, and has Glaze finish the mesh. The carving methods work in the mark's own frame with
 * the ground at y 0, and leave the pole to Build.
 */
using System.Collections.Immutable;
using System.Numerics;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>What stands on the places of the Heath. Each has a pole, to which its holder's flag is tied.</summary>
public static partial class Heath
{
    /// <param name="Pole">Where the upper end of the flag is tied.</param>
    public sealed record Mark(string Name, Vector3 Pole, Action<Carver> Carve)
    {
        public Model Build()
        {
            var k = new Carver(Name.Length);
            Carve(k);
            // The profile is counted from the pole's foot, so Y is set to 0 and the height goes
            // into the second ring. The pole ends .12 above Pole, inside the knob, which spans
            // .095 to .245 above it.
            k.Turned(Pole with { Y = 0 }, Dark, 6, (.055f, 0), (.045f, Pole.Y + .12f));
            k.Lump(Pole + new Vector3(0, .17f, 0), new(.075f, .075f, .075f), Brass, 10, .02f);
            // Glaze takes its default floor of 0 here, so faces sunk more than .01 below the
            // ground come off, unless their corners are marked Stays.
            return Glaze.Finish(k, .9f);
        }
    }

    /// <summary>
    /// The watchtower's pole stands on the axis and so passes through its platform and roof; the
    /// others stand off to the side.
    /// </summary>
    public static readonly ImmutableArray<Mark> Marks =
    [
        new("heath_hayrick", new(.72f, 1.75f, .1f), Hayrick),
        new("heath_sheepfold", new(.8f, 1.8f, -.3f), Sheepfold),
        new("heath_mill", new(.95f, 2.0f, .3f), Mill),
        new("heath_watchtower", new(0, 3.05f, 0), Watchtower),
        new("heath_beacon", new(.95f, 2.5f, .2f), Beacon),
    ];

    static void Hayrick(Carver k)
    {
        k.Turned(default, "#D8B255", 11, (.5f, 0), (.66f, .22f), (.62f, .62f), (.4f, 1.0f), (.1f, 1.28f), (0, 1.32f));
        // The thatch starts at y .94 with a radius of .44, a hair over the rick's own .435 there,
        // and stays wider than it up to the tip at 1.4.
        k.Turned(new(0, 1.0f, 0), "#B98F3C", 9, (.44f, -.06f), (.3f, .16f), (.05f, .38f), (0, .4f));
        k.Ladder(new(.1f, 0, .86f), new(.05f, .92f, .46f), .2f);
        using (k.At(-.72f, 0, .35f, 20)) k.Block(new(0, .12f, 0), new(.2f, .12f, .14f), "#CFA54A");
        k.Limb(Wood, 5, (new Vector3(-.5f, 0, .75f), .03f), (new Vector3(-.28f, .95f, .35f), .025f));
    }

    static void Sheepfold(Carver k)
    {
        // Four points give three runs, so the side towards positive z stays open.
        k.Fence(Wood, .42f, new(-.85f, 0, .7f), new(-.9f, 0, -.6f), new(.75f, 0, -.75f), new(.9f, 0, .55f));
        using (k.At(-.25f, 0, -.35f, 8))
        {
            k.Block(new(0, .3f, 0), new(.5f, .3f, .3f), "#A8794C");
            using (k.At(0, .6f, 0)) k.Gable(1.0f, .62f, .4f, "#C79A4A", Dark, "#A8794C", .1f);
        }
        foreach (var (x, z) in ((float, float)[])[(.35f, .3f), (-.2f, .5f), (.5f, -.2f)]) Sheep(k, new(x, 0, z));
    }

    static void Sheep(Carver k, Vector3 at)
    {
        using var _ = k.At(at, k.Any(0, 360));
        k.Lump(new(0, .22f, 0), new(.2f, .15f, .14f), "#F0E8D8", 16, .1f);
        k.Lump(new(.2f, .26f, 0), new(.08f, .07f, .06f), "#4A3F48", 9);
        foreach (float x in (float[])[-.1f, .1f])
            foreach (float z in (float[])[-.06f, .06f]) k.Block(new(x, .06f, z), new(.02f, .06f, .02f), "#4A3F48");
    }

    static void Mill(Carver k)
    {
        k.Turned(default, "#E5D5B6", 9, (.62f, 0), (.5f, .7f), (.42f, 1.3f));
        k.Turned(default, Stone, 9, (.68f, 0), (.66f, .16f));
        k.Cone(new(0, 1.28f, 0), .54f, .62f, "#A8503A");
        using (k.At(0, 0, .56f)) k.Door(0, .3f, .5f, Wood, Stone, Brass);
        // The turn of 22 takes all four sails with it. The lowest arm, 1.05 long from a hub at
        // 1.36, still ends about .39 above the ground.
        using (k.At(0, 1.36f, .52f, 0, 0, 22))
        {
            k.Turned(new(0, -.03f, 0), Dark, 7, (.09f, 0), (.09f, .06f));
            for (int i = 0; i < 4; i++)
                using (k.At(0, 0, .02f, 0, 0, i * 90))
                {
                    k.Beam(default, new(0, 1.05f, 0), .035f, Dark);
                    k.Block(new(.1f, .66f, .01f), new(.1f, .38f, .008f), "#F1E5CA");
                }
        }
    }

    static void Watchtower(Carver k)
    {
        foreach (int x in Sides)
            foreach (int z in Sides) k.Beam(new(x * .52f, 0, z * .52f), new(x * .36f, 1.55f, z * .36f), .08f, Dark);
        foreach (int side in Sides)
        {
            k.Beam(new(side * .5f, .2f, .5f), new(side * .4f, 1.3f, -.4f), .045f, Wood);
            k.Beam(new(.5f, .2f, side * .5f), new(-.4f, 1.3f, side * .4f), .045f, Wood);
        }
        k.Block(new(0, 1.56f, 0), new(.58f, .05f, .58f), Wood);
        // The first point comes again at the end to close the ring.
        using (k.At(0, 1.6f, 0)) k.Fence("#A8794C", .34f, new(-.52f, 0, .52f), new(-.52f, 0, -.52f), new(.52f, 0, -.52f), new(.52f, 0, .52f), new(-.52f, 0, .52f));
        foreach (int x in Sides)
            foreach (int z in Sides) k.Beam(new(x * .46f, 1.6f, z * .46f), new(x * .46f, 2.15f, z * .46f), .05f, Dark);
        using (k.At(0, 2.12f, 0)) k.Hip(1.06f, 1.06f, .55f, "#6A5C86", .12f);
        k.Ladder(new(0, 0, .95f), new(0, 1.6f, .56f), .24f);
    }

    static void Beacon(Carver k)
    {
        k.Turned(default, Stone, 9, (1.0f, 0), (.94f, .3f), (.74f, .32f), (.68f, .72f), (.5f, .74f), (.46f, 1.1f));
        // The last ring goes back inward and down, which gives the bowl a lip.
        k.Turned(new(0, 1.1f, 0), "#5B5562", 8, (.3f, 0), (.5f, .28f), (.52f, .34f), (.44f, .3f));
        // Each log leans .1 past the axis, so that the seven, 51 degrees apart, cross over the
        // bowl.
        for (int i = 0; i < 7; i++)
        {
            using var _ = k.At(0, 1.36f, 0, i * 51);
            k.Limb(Wood, 5, (new Vector3(.3f, -.02f, 0), .05f), (new Vector3(-.1f, .34f, 0), .03f));
        }
        var fire = Paint.Of("#FFA040", 0, .5f, .9f);
        k.Turned(new(0, 1.42f, 0), fire, 7, (.26f, 0), (.3f, .14f), (.16f, .44f), (0, .82f));
        foreach (int side in Sides) k.Turned(new(side * .16f, 1.42f, .1f), fire, 5, (.12f, 0), (.13f, .08f), (0, .4f));
        k.Shine(new(0, 1.9f, .6f), 2.2f);
        using (k.At(0, 0, .98f)) k.Steps(3, .5f, .1f, .12f, "#B5AAB5");
    }
}
