/*
 * Builds a bell tower from the ground up at fixed heights, so a taller base means moving belfry,
 * beam and roof too, and ends with the bell when open or a bare rope when not.
 */
using System.Numerics;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>The bell is still on its way.</summary>
    public static void BellTower(Carver k, bool open)
    {
        Paint yellow = "#E8B23E";
        k.Stonework(1.5f, 1.5f, 1.5f, Stone, .36f);
        using (k.At(0, 0, .78f))
        {
            k.Door(0, .5f, .85f, OAK, PALE, Brass);
            k.Board(0, 1.25f, .5f, .22f, .1f, "#E9DCC0");
        }
        k.Block(new(0, 1.55f, 0), new(.92f, .07f, .92f), Dark);
        foreach (int x in Sides)
            foreach (int z in Sides)
                k.Beam(new(x * .72f, 1.6f, z * .72f), new(x * .56f, 3.75f, z * .56f), .14f, Dark);
        // One side is drawn four times, a quarter turn apart. Its rails sit at z .64 and .58
        // because the posts lean in from .72 to .56.
        for (int i = 0; i < 4; i++)
            using (k.At(0, 0, 0, i * 90))
            {
                k.Beam(new(-.70f, 1.65f, .70f), new(.62f, 2.7f, .62f), .07f, Wood);
                k.Beam(new(-.66f, 2.7f, .64f), new(.66f, 2.7f, .64f), .1f, Dark);
                k.Beam(new(-.60f, 3.7f, .58f), new(.60f, 3.7f, .58f), .12f, Dark);
            }
        using (k.At(0, 3.75f, 0)) k.Hip(1.3f, 1.3f, 1.5f, yellow, .22f);
        k.Spark(new(0, 5.4f, 0), .2f, Brass);
        k.Beam(new(-.6f, 3.45f, 0), new(.6f, 3.45f, 0), .1f, Wood);
        if (open) Bell(k);
        else k.Beam(new(0, 3.45f, 0), new(.08f, 2.1f, .05f), .03f, "#D9C7A0");
    }

    static void Bell(Carver k)
    {
        using var _ = k.At(0, 3.42f, 0);
        // The profile runs from y -.7 up to 0, so the crown is at the frame's origin, close under
        // the beam.
        k.Loose("Bell", new(Vector3.UnitZ, 3, 9), () => k.Turned(new(0, -.7f, 0), Brass, 10, (.42f, 0), (.36f, .1f), (.25f, .38f), (.19f, .58f), (0, .7f)));
    }
}
