/*
 * Builds a round sand floor with tiered benches behind it, marker posts, two banner poles and a
 * shield over crossed blades. Ring works out each bench in a frame turned about the centre, then
 * hands its size to Drape, which must run inside that frame because it uses the same local axes.
 * CrossedSwords likewise measures from the frame Ring opens for it. The open flag adds drapes and
 * banners and changes the shield's paint.
 */
using System.Numerics;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Fair fights with neighbours who want to win.</summary>
    public static void Ring(Carver k, bool open)
    {
        Paint blue = "#3F6FB5", red = "#B5413F", sand = "#D9BE8E";
        k.Turned(default, "#9A6A40", 16, (1.55f, 0), (1.55f, .24f), (1.46f, .28f));
        k.Turned(new(0, .24f, 0), sand, 16, (1.44f, 0), (1.42f, .045f));
        for (int tier = 0; tier < 3; tier++) // benches for those who know better
            for (int i = 0; i < 7; i++)
                using (k.At(0, 0, 0, 180 + (i - 3) * 25))
                {
                    // Tiers step back by .34, twice the half depth of .17, so they touch; half
                    // grows with the radius to keep neighbours closed up. Tier 2 is 1.56 high at
                    // 2.66.
                    float y = .48f + tier * .54f, z = 1.98f + tier * .34f, half = .46f + tier * .075f;
                    k.Block(new(0, y / 2, z), new(half, y / 2, .17f), k.Vary(tier % 2 == 0 ? Wood : "#A8713F", .08f));
                    if (open && (i + tier) % 2 == 0)
                        Drape(k, i < 3 ? red : i > 3 ? blue : "#F0C24B", half * .7f, y, z);
                }
        for (int i = 0; i < 6; i++)
            using (k.At(0, .26f, 0, 30 + i * 60))
                k.Turned(new(0, 0, 1.46f), i % 2 == 0 ? blue : red, 6, (.07f, 0), (.06f, .42f), (.1f, .46f),
                (.0f, .58f));
        foreach (int s in Sides)
            using (k.At(s * 2.0f, 0, -.35f))
            {
                k.Beam(default, new(0, 3.0f, 0), .09f, Dark);
                if (open) k.Banner(0, 2.9f, .55f, 1.5f, s < 0 ? blue : red, Brass, .07f);
            }
        using (k.At(0, 1.75f, -2.75f)) CrossedSwords(k, open);
    }

    /// <summary>A cloth laid over the edge of a bench.</summary>
    static void Drape(Carver k, Paint p, float half, float y, float z)
    {
        // The fold lies .02 beyond the seat's front face at z - .17, which keeps the hanging part
        // clear of the wood.
        Vector3 back = new(half, y + .012f, z), edge = new(half, y + .012f, z - .19f), low = new(half, y - .3f, z - .2f);
        Vector3 Other(Vector3 q) => q with { X = -q.X };
        k.Cloth(p, back, Other(back), Other(edge), edge);
        k.Cloth(p, edge, Other(edge), Other(low), new Vector3(0, y - .4f, z - .2f), low);
    }

    /// <summary>The big shield behind the ring.</summary>
    static void CrossedSwords(Carver k, bool open)
    {
        k.Beam(new(0, -1.7f, -.1f), new(0, 0, -.1f), .16f, Dark);
        foreach (int s in Sides)
            using (k.At(0, .25f, -.02f, 0, 0, s * 42))
            {
                k.Block(new(0, .25f, 0), new(.07f, .95f, .03f), "#E9DCC0");
                k.Block(new(0, -.62f, 0), new(.2f, .05f, .05f), Brass);
            }
        using (k.At(0, .25f, .08f, 0, 90)) k.Turned(default, open ? "#7A4E9A" : Wood, 12, (.62f, 0), (.55f, .10f), (.2f, .16f));
        k.Spark(new(0, .25f, .25f), .3f, Brass);
    }
}
