/*
 * Draws the small scenes that stand behind the stops, one method to a scene. Stops names each of
 * them as a delegate, so nothing is carved until a stop's Mark is called with a Carver. A scene is
 * built round its own origin, with y up from the ground and positive z to the front, and place,
 * turn and size are left to the caller. The methods share no state, and a frame opened by k.At
 * ends with its using, so the next shape is back in the scene's own frame.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>Small things that mark the stops, so that each is known by its shape.</summary>
public static partial class Road
{
    static void HazelGap(Carver k)
    {
        // The hedges begin .6 from the middle and end at 2.2, which leaves a gap 1.2 wide with the
        // tree behind it.
        foreach (int s in Sides) k.Hedge("#5C8A40", .8f, 1.2f, new Vector3(s * .6f, 0, 0), new Vector3(s * 2.2f, 0, 0));
        k.Tree(new(0, 0, -.8f), 1.0f, "#C77F38");
    }

    static void NettleSteps(Carver k)
    {
        using (k.At(0, 0, .6f)) k.Steps(5, 1.2f, .26f, .26f, "#B5AEBB");
        // The tufts stand on the ground beside the flight, at z .5, .1, -.3 and -.7; they do not
        // climb with it.
        foreach (int s in Sides) for (int i = 0; i < 4; i++)
            k.Tuft(new(s * .95f, 0, .5f - i * .4f), .62f, "#4F8A3C", 6);
    }

    static void TollBridge(Carver k)
    {
        // Seven stones make the arch: y falls from .75 in the middle to .33 at the ends, and the
        // tilt runs from 15 to -15 degrees to follow it. A half width of .28 against a step of .55
        // lets neighbours just touch.
        for (int i = -3; i <= 3; i++)
            k.Block(new(i * .55f, .75f - Abs(i) * .14f, 0), new(.28f, .09f, .5f), k.Vary("#C4B49A"), 0, 0, -i * 5);
        foreach (int s in Sides) k.Block(new(s * 1.3f, .3f, 0), new(.2f, .35f, .55f), "#A79FA8");
        k.Beam(new(.5f, .8f, .45f), new(.5f, 1.7f, .45f), .1f, Wood);
        k.Beam(new(.5f, 1.5f, .45f), new(-.9f, 1.5f, .45f), .09f, "#B5413F");
    }

    static void MudLane(Carver k)
    {
        for (int i = 0; i < 6; i++)
            k.Turned(new(-1.1f + i * .45f, -.05f, i % 2 * .4f - .2f), "#DDBB88", 6, (.14f, 0), (.17f, .3f),
            (.13f, .55f), (0, .66f)); // Blanks, up to the knees
    }

    static void LockGates(Carver k)
    {
        foreach (float x in new[] { -1.25f, 0, 1.25f }) using (k.At(x, 0, 0)) Fields.Gate(k);
    }

    /// <summary>A piece of the weir with the water behind it, sitting.</summary>
    static void SittingWater(Carver k)
    {
        // Sizes are half sizes: the wall's back is at z -.35 and the water's front at -.3, so they
        // overlap and show no slit. The water rises to 2.35, well over the wall's 1.4.
        k.Hewn(new(0, .7f, 0), new(3.0f, .7f, .35f), "#A79FA8", .2f);
        k.Hewn(new(0, 1.25f, -1.35f), new(3.0f, 1.1f, 1.05f), Paint.Of("#3FA0C0", 0, .9f), .55f);
        k.Hewn(new(0, 2.4f, -.8f), new(2.5f, .12f, .4f), "#DDF2F0", .5f);
        using (k.At(0, 1.5f, .65f)) Fields.GreatWheel(k);
    }

    static void HeatherPatch(Carver k)
    {
        for (int i = 0; i < 16; i++) Fields.Sprig(k, new(k.Any(-.62f, .62f), 0, k.Any(-.3f, .3f)));
    }

    static void GlassHouse(Carver k)
    {
        Town.Cottage(k, 2.0f, 1.4f, "#8E5A56", "#3E93C4");
        for (int i = 0; i < 5; i++)
            k.Cutout(new(1.5f + i % 2 * .4f, .2f, .3f + i * .2f),
            [new(-.14f, -.16f), new(.18f, -.1f), new(.06f, .2f)], .04f, Paint.Of("#8FD0D8", 0, .9f, .2f),
            i * 50);
    }

    static void Chimneys(Carver k)
    {
        // Five chimneys stand in front and four behind, shifted by .35, through i % 5 and the
        // whole-number i / 5. The term i * 7 % 4 gives 0, 3, 2, 1 and so on, hence heights of 1.5,
        // 2.4, 2.1 and 1.8; it must be the same in all three places, or the rim leaves its shaft.
        for (int i = 0; i < 9; i++)
            k.Turned(new((i % 5 - 2) * .75f + i / 5 * .35f, 0, -(i / 5) * .8f),
                i % 2 == 0 ? "#A8604A" : "#7C3F3C", 6, (.3f, 0), (.2f, 1.5f + i * 7 % 4 * .3f),
                (.27f, 1.6f + i * 7 % 4 * .3f), (.25f, 1.75f + i * 7 % 4 * .3f));
    }

    static void Footsteps(Carver k)
    {
        foreach (var (x, z) in new[] { (-1.3f, 0f), (0, -.7f), (1.3f, 0) }) using (k.At(x, 0, z))
            using (k.Sized(.62f)) Fields.DarkTree(k, false);
        for (int i = 0; i < 4; i++)
            k.Block(new(-.6f + i * .4f, .03f, .9f + i % 2 * .25f), new(.14f, .03f, .08f), "#2A1F38", 12);
    }

    static void MaskMarket(Carver k)
    {
        foreach (var (x, c) in new (float, Paint)[] { (-.75f, "#8A5CC2"), (.75f, "#5A4E80") })
        {
            k.Awning(new(x, 0, 0), 1.2f, .9f, 1.1f, c, "#E6D6F4");
            using (k.At(x, .55f, .4f)) Fields.Mask(k, .34f, "#F1E9DC");
        }
    }

    static void ShoeStairs(Carver k)
    {
        using (k.At(0, 0, .7f)) k.Steps(5, 1.5f, .25f, .3f, "#7C7288");
        // Each shoe goes up .25 and back .3, the same as the stairs, so change both together. The
        // first y is one step plus the shoe's half height, .25 + .08 = .33.
        for (int i = 0; i < 5; i++)
            k.Block(new(-.35f + i % 2 * .6f, .33f + i * .25f, .55f - i * .3f), new(.12f, .08f, .17f),
            k.Of<Paint>("#B5413F", "#E0A93F", "#3E93C4"));
    }

    static void VespersTower(Carver k)
    {
        k.Tower(default, .8f, 2.4f, "#7C7490");
        k.Cone(new(0, 2.4f, 0), 1.15f, 1.5f, "#5A4E80");
        using (k.At(0, 1.7f, .74f)) k.Window(0, 0, .5f, .6f, Dark);
    }

    static void FaceDrawer(Carver k)
    {
        k.Hewn(new(0, .75f, -.2f), new(1.0f, .75f, .55f), "#6A5472", .15f);
        for (int i = 0; i < 4; i++) using (k.At(i % 2 == 0 ? -.48f : .48f, .4f + i / 2 * .65f, .36f))
        {
            k.Board(0, 0, .84f, .52f, .1f, "#9A7A86");
            k.Board(0, 0, .12f, .12f, .18f, Brass);
        }
        using (k.At(.2f, 1.75f, 0, -10)) Fields.Mask(k, .36f, "#F1E9DC");
    }

    /// <summary>A tool that took it personally, and his drum.</summary>
    static void Mallet(Carver k)
    {
        k.Turned(default, Wood, 7, (.17f, 0), (.14f, 1.7f));
        k.Hewn(new(0, 2.0f, 0), new(.85f, .46f, .46f), "#D9A96A", .2f);
        k.Turned(new(1.4f, 0, .2f), "#B5413F", 9, (.5f, 0), (.5f, .7f));
        k.Turned(new(1.4f, .7f, .2f), "#F1E5CA", 9, (.52f, 0), (.5f, .07f));
    }

    static void FallenTower(Carver k)
    {
        k.Tower(new(-1.2f, 0, 0), .75f, 1.1f, "#A8B2C4");
        // The fallen piece is drawn upright in a frame tipped by 82 degrees, so its roof stays on
        // its end. The frame lies at y .62, the tower's radius, which rests its side on the
        // ground.
        using (k.At(-.3f, .62f, .1f, 12, 0, -82))
        {
            k.Tower(default, .62f, 1.7f, "#A8B2C4");
            k.Cone(new(0, 1.7f, 0), .95f, 1.2f, "#E8B23E");
        }
        k.Turned(new(.6f, 0, 1.1f), Brass, 9, (.42f, 0), (.34f, .12f), (.22f, .42f), (0, .62f));
    }

    /// <summary>The first figure ever begun: a face, one shoulder, and then the block.</summary>
    static void Firstcut(Carver k)
    {
        Paint lime = "#F1E3C4";
        k.Hewn(new(0, .75f, 0), new(.85f, .78f, .6f), lime, .3f);
        k.Lump(new(-.5f, 1.65f, 0), new(.5f, .36f, .44f), lime, 20, .05f);
        k.Hewn(new(.1f, 2.25f, 0), new(.46f, .52f, .44f), lime, .45f);
        // The head's front is at z .44, so eyes centred at .43 stand out by only .04.
        foreach (int s in Sides) k.Lump(new(.1f + s * .19f, 2.35f, .43f), new(.07f, .1f, .05f), "#4A3430", 8);
        k.Spark(new(0, 1.0f, .62f), .36f, "#B98F60", 0, .06f); // a place for it, and nothing in it
        for (int i = 0; i < 3; i++) using (k.At(1.2f - i * .2f, 0, .7f - i * .7f, i * 70))
            Fields.Shaving(k, .28f, lime);
    }
}
