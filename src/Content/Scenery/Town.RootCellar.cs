/*
 * Builds a huge tree stump with roots, moss and a young shoot, and sets a stone doorway in its
 * front. RootCellar first shapes the wood in plain coordinates, then opens a frame at z .62 that
 * lasts to the end of the method. CellarMouth is called inside that frame and measures from it, so
 * calling it elsewhere would move the doors and the light. When open is false, three tilted boards
 * cross the doorway instead.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Somebody nailed it shut from the inside.</summary>
    public static void RootCellar(Carver k, bool open)
    {
        Paint moss = "#6E8F45", bark = "#7B5A49";
        k.Limb(bark, 11, (new Vector3(0, -.1f, -.55f), 1.75f), (new Vector3(0, .3f, -.55f), 1.32f), (new Vector3(0, 1.1f, -.6f), 1.12f),
            (new Vector3(.05f, 2.0f, -.65f), 1.2f));
        k.Turned(new(.05f, 1.98f, -.65f), "#E2BE8A", 11, (1.12f, 0), (1.12f, .05f), (.86f, .05f), (.82f, .09f),
            (.5f, .09f), (.46f, .13f)); // rings of the first tree
        for (int i = 0; i < 8; i++)
        {
            // Angles run from 30 to 317 degrees in steps of 41, which leaves a gap of 73 across
            // the front where the doorway stands.
            float a = (i * 41 + 30) * PI / 180, far = 1.9f + i % 3 * .3f;
            Vector3 d = new(Sin(a), 0, Cos(a)), heart = new(0, 0, -.55f);
            k.Limb(bark, 6, (heart + d * .9f + new Vector3(0, .75f, 0), .3f), (heart + d * 1.45f + new Vector3(0, .28f, 0), .23f),
                (heart + d * far - new Vector3(0, .06f, 0), .07f));
        }
        foreach (var (x, y, z, s) in new[] { (-.75f, 2.1f, -.1f, .42f), (.8f, 2.05f, -1.0f, .5f),
            (-1.45f, .25f, .3f, .4f), (1.5f, .2f, .15f, .45f) })
            k.Lump(new(x, y, z), new(s, s * .42f, s * .8f), moss, 14);
        k.Limb(bark, 5, (new Vector3(.75f, 1.9f, -.9f), .16f), (new Vector3(1.0f, 2.45f, -.9f), .09f), (new Vector3(.95f, 2.8f, -.8f), .02f));
        k.Lump(new(1.0f, 2.75f, -.8f), new(.3f, .22f, .3f), "#8FB04E", 12);
        using var _ = k.At(0, 0, .62f);
        k.Arch(1.2f, 1.35f, .22f, Stone);
        k.Arch(.88f, 1.16f, .25f, open ? "#3A1F52" : Dark);
        if (open) CellarMouth(k);
        else
            foreach (var (y, roll) in new[] { (.3f, 9f), (.6f, -12f), (.9f, 6f) })
                using (k.At(0, 0, .25f)) k.Board(0, y, 1.15f, .15f, .06f, k.Vary(Wood), roll);
    }

    /// <summary>The open cellar: doors folded back, light from below.</summary>
    static void CellarMouth(Carver k)
    {
        // Stay is a flag that lasts until cleared, so it is dropped before the doors are built.
        k.Stay = true;
        using (k.At(0, 0, .26f)) k.Arch(.6f, .8f, .02f, Paint.Of("#A56BE8", 0, .3f, .7f));
        k.Stay = false;
        foreach (int s in Sides)
            using (k.At(s * .46f, 0, .24f, s * 62))
            {
                k.Block(new(s * .2f, .45f, 0), new(.2f, .45f, .035f), OAK);
                k.Block(new(s * .2f, .6f, .03f), new(.18f, .03f, .02f), Brass);
            }
        k.Shine(new(0, .5f, .7f), 1.6f);
        k.Lantern(new(.95f, 0, .5f), .8f);
    }
}
