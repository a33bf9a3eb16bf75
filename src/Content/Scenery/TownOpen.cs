/*
 * Builds eight outdoor places of the town, each through one public method that takes a carver and
 * a flag for whether the place is open. The public methods compute positions and leave repeated or
 * detailed parts to private helpers, which add to the same carver and return nothing, apart from
 * Moon, whose outline serves WishingWell and Element. Helpers measure from the frame that is
 * current when they are called, so the At scopes around those calls matter. Frames are released by
 * using, whereas the Stay flag has to be cleared by hand.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

/// <summary>Those that are mostly sky: the market, the ring, the gardens, the holes in the ground.</summary>
public static partial class Town
{
    /// <summary>Cut steps of pale stone, a crane, and blocks that asked for a rest.</summary>
    public static void OldQuarry(Carver k, bool open)
    {
        Paint pale = "#C9C0CE";
        // Row 0 stands in front. w is drawn inside the body before the loop step adds it to x, so
        // blocks follow one another without a gap, and the last one may run past 2.1 by almost its
        // whole width.
        for (int row = 0; row < 4; row++)
            for (float x = -2.1f, w; x < 2.1f; x += w)
            {
                w = k.Any(.45f, 1.0f);
                // side may pass 1 for that last block, up to about 1.24, but h stays positive: row
                // 3 still gets .35 + .29 - .10 = .54 at worst, and row 0 does not drop below .25.
                float side = Abs(x + w / 2) / 2.1f,
                    h = .35f + row * .62f * (1 - side * side * .55f) + k.Any(-.10f, .22f);
                // continue still runs x += w, so the row goes on after the gap. A block is dropped
                // by its centre, within .42 of the axis, not by its edges.
                if (row == 1 && side < .2f) continue; // the way in
                // Half the height is used both as centre and as half size, so the block stands on
                // y = 0; the extra .01 makes neighbours overlap.
                k.Block(new(x + w / 2, h / 2, -.25f - row * .52f - side * .25f), new(w / 2 + .01f, h / 2, .32f),
                    k.Vary(pale, .08f), k.Any(-4, 4));
            }
        using (k.At(0, 0, -.95f))
        {
            k.Arch(1.0f, 1.2f, .12f, Wood);
            k.Arch(.76f, 1.06f, .14f, open ? Paint.Of("#1F6F72", 0, .3f, .25f) : "#3A2C3C");
        }
        if (open)
            foreach (var (x, y, z) in new[] { (-1.3f, .62f, .0f), (-.95f, 1.25f, -.55f), (1.1f, .6f, .0f),
                (.6f, 1.95f, -1.1f), (1.4f, 1.2f, -.6f) })
                Gem(k, new(x, y, z));
        Crane(k, pale);
        foreach (var (x, z, s) in new[] { (-1.25f, .85f, .28f), (-.5f, 1.25f, .21f) })
            Sleeper(k, new(x, 0, z), s, open);
    }

    static void Gem(Carver k, Vector3 at)
    {
        using var _ = k.At(at, k.Any(0, 90), 20);
        // Three crystals fan out: the middle one stands straight and is .27 high, the outer two
        // lean by 24 either way and reach .19. Their feet start at -.05, a little below the
        // frame's origin.
        for (int i = 0; i < 3; i++)
            using (k.At((i - 1) * .11f, 0, 0, 0, 0, (1 - i) * 24))
                k.Turned(default, Paint.Of("#45C8B4", .2f, .9f, .25f), 5, (.06f, -.05f), (.075f, .14f),
                    (0, .27f - Abs(i - 1) * .08f));
        k.Shine(new(0, .2f, .25f), .8f);
    }

    /// <summary>
    /// Three legs meet at 2.5 beside a slanted jib. The rope hangs from the jib at z 1.08 and ends
    /// at 1.35, the top of the hung block (1.15 + .2), so these numbers move together.
    /// </summary>
    static void Crane(Carver k, Paint pale)
    {
        using var _ = k.At(1.35f, 0, .75f, -25);
        foreach (int s in Sides) k.Beam(new(s * .42f, 0, 0), new(0, 2.5f, 0), .1f, Wood);
        k.Beam(new(0, 0, -.7f), new(0, 2.5f, 0), .09f, Wood);
        k.Beam(new(0, 2.2f, -.15f), new(0, 2.75f, 1.15f), .1f, Wood);
        k.Wheel(new(0, 1.1f, .1f), .3f, Wood);
        k.Beam(new(0, 2.7f, 1.08f), new(0, 1.35f, 1.08f), .03f, "#D9C7A0");
        k.Block(new(0, 1.15f, 1.08f), new(.22f, .2f, .2f), pale, 15);
    }

    /// <summary>A stone at rest; when the quarry is open, somebody has tucked it in.</summary>
    static void Sleeper(Carver k, Vector3 at, float s, bool open)
    {
        using var _ = k.At(at, k.Any(-30, 30));
        k.Block(new(0, s, 0), new(s, s, s), "#C9C0CE");
        if (!open) return;
        // With s = .28 the stone is .56 high; the blanket covers about .18 to .58 and is a little
        // wider, so it wraps the sides. It stops at z .7 * s, leaving the stone's front edge bare.
        k.Block(new(0, s * 1.35f, -s * .2f), new(s * 1.08f, s * .72f, s * .9f), k.Of<Paint>("#DB5A33", "#3E93C4"));
        k.Lump(new(0, s * 2.1f, s * .7f), new(s * .4f, s * .2f, s * .2f), "#F4EEE2", 8);
    }

    /// <summary>Tie a wish to it. Now and then something falls down.</summary>
    public static void LuckTree(Carver k, bool open)
    {
        Paint bark = "#8C6B5A", pink = "#E9897C", gold = "#F0C24B";
        k.Limb(bark, 8, (new Vector3(0, -.1f, 0), .62f), (new Vector3(0, .22f, 0), .36f), (new Vector3(.08f, .95f, 0), .27f),
            (new Vector3(-.05f, 1.6f, 0), .26f));
        for (int i = 0; i < 6; i++)
        {
            // Branches are 60 degrees apart; .3 radians turns the whole set so that none points
            // straight at the viewer.
            float a = i * PI / 3 + .3f, far = i % 2 == 0 ? 1.25f : .95f;
            Vector3 root = new(Sin(a), 0, Cos(a)), tip = root * far + new Vector3(0, 2.35f + i % 3 * .32f, 0);
            k.Limb(bark, 5, (root * .2f, .16f), (root * .62f + new Vector3(0, .04f, 0), .07f),
                (root * .95f - new Vector3(0, .05f, 0), .02f));
            k.Limb(bark, 6, (new Vector3(0, 1.4f, 0), .17f), (root * .5f + new Vector3(0, 1.85f, 0), .12f), (tip, .04f));
            if (open) Blossom(k, tip, i, pink, gold);
            else k.Limb(bark, 4, (root * .7f + new Vector3(0, 2.0f, 0), .05f), (root * .9f + new Vector3(.2f, 2.5f, .1f), .015f));
        }
        if (open) k.Crown(new(0, 3.05f, 0), new(1.25f, .85f, 1.15f), pink, 6, gold);
        for (int i = 0; i < 8; i++) // a bench all round
            using (k.At(0, 0, 0, i * 45)) k.Bench(new(0, 0, .95f), .74f);
    }

    /// <summary>One cloud of flowers with ribbons and small brass bells under it.</summary>
    static void Blossom(Carver k, Vector3 tip, int i, Paint pink, Paint gold)
    {
        k.Crown(tip + new Vector3(0, .15f, 0), new(.72f, .5f, .68f), k.Vary(i % 3 == 1 ? gold : pink, .05f), 4);
        Paint[] wishes = ["#3E93C4", "#DB5A33", "#F4EEE2", "#8A5CC2", "#6FA043"];
        for (int j = 0; j < 3 - k.Detail; j++)
        {
            Vector3 at = tip + new Vector3(k.Any(-.5f, .5f), -.12f, k.Any(-.1f, .55f));
            float l = k.Any(.35f, .7f);
            // Branch 4, ribbon 2 wraps round to colour 1. The two lower corners differ by .06,
            // which gives the ribbon a slanted end.
            k.Cloth(wishes[(i + j) % 5], at + new Vector3(-.035f, 0, 0), at + new Vector3(-.035f, -l, .03f),
                at + new Vector3(.035f, -l + .06f, .03f), at + new Vector3(.035f, 0, 0));
        }
        if (i % 2 == 0) k.Turned(tip + new Vector3(.3f, -.42f, .3f), Brass, 6, (.085f, 0), (.05f, .10f), (0, .14f));
    }

    /// <summary>It is deep, and it answers late.</summary>
    public static void WishingWell(Carver k, bool open)
    {
        Paint indigo = "#4A57A8";
        k.Turned(default, "#B5AEBB", 12, (1.45f, 0), (1.45f, .08f), (1.3f, .12f));
        // Ten stones of width .45 at radius .72 nearly fill the circle of 4.52; the capstones are
        // wider and cover the joints. A change of count or radius needs a new width.
        for (int i = 0; i < 10; i++)
            using (k.At(0, .1f, 0, i * 36))
            {
                k.Block(new(0, .2f, .72f), new(.225f, .2f, .11f), k.Vary(Stone, .1f));
                k.Block(new(0, .44f, .72f), new(.245f, .05f, .14f), k.Vary(PALE, .05f));
            }
        // Stay is not tied to a scope; whatever is built before the reset is built under it, so
        // just the water belongs between these two lines.
        k.Stay = true;
        k.Turned(new(0, .3f, 0), open ? Paint.Of("#5FE0E8", 0, .9f, .5f) : "#2A2440", 10, (.66f, 0),
            (.66f, .01f));
        k.Stay = false;
        if (open) k.Shine(new(0, .8f, 0), 1.5f);
        foreach (int s in Sides) k.Beam(new(s * .82f, .1f, 0), new(s * .74f, 1.75f, 0), .11f, Dark);
        k.Beam(new(-.85f, 1.2f, 0), new(.95f, 1.2f, 0), .07f, Wood);
        k.Beam(new(.95f, 1.2f, 0), new(.95f, .98f, 0), .05f, Brass);
        k.Beam(new(0, 1.2f, 0), new(0, .82f, 0), .025f, "#D9C7A0");
        k.Turned(new(0, .6f, 0), Wood, 8, (.12f, 0), (.16f, .24f));
        k.Cone(new(0, 1.7f, 0), 1.12f, 1.35f, indigo, .3f);
        k.Cutout(new(0, 3.22f, 0), Moon(.2f), .05f, Brass);
    }

    /// <summary>A crescent.</summary>
    static Vector2[] Moon(float r)
    {
        var line = new List<Vector2>();
        for (int i = 0; i <= 8; i++)
        {
            float a = (-130 + i * 32.5f) * PI / 180;
            line.Add(new(Cos(a) * r, Sin(a) * r));
        }
        for (int i = 7; i > 0; i--)
        {
            float a = (-130 + i * 32.5f) * PI / 180;
            // The same arc is squeezed and moved left to make the hollow side. With r = .2 the
            // middle lies at x .088 against .2 outside, so the crescent is .112 thick there;
            // everything scales with r.
            line.Add(new(Cos(a) * r * .72f - r * .28f, Sin(a) * r * .78f));
        }
        return [.. line];
    }

    /// <summary>Somebody nailed it shut from the inside.</summary>
    public static void RootCellar(Carver k, bool open)
    {
        Paint moss = "#6E8F45", bark = "#7B5A49";
        k.Limb(bark, 11, (new Vector3(0, -.1f, -.55f), 1.75f), (new Vector3(0, .3f, -.55f), 1.32f), (new Vector3(0, 1.1f, -.6f), 1.12f),
            (new Vector3(.05f, 2.0f, -.65f), 1.2f));
        // Starts at 1.98, a little under the trunk's top at 2.0, and pairs of equal heights make
        // flat rings with short slopes between.
        k.Turned(new(.05f, 1.98f, -.65f), "#E2BE8A", 11, (1.12f, 0), (1.12f, .05f), (.86f, .05f), (.82f, .09f),
            (.5f, .09f), (.46f, .13f)); // rings of the first tree
        for (int i = 0; i < 8; i++)
        {
            // Root lengths cycle through 1.9, 2.2 and 2.5, and the last point of each lies .06
            // below ground.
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
        // This frame lasts to the end of the method, so the arches, CellarMouth and the boards are
        // placed from it; parts of the stump must stay above this line.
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
        k.Stay = true;
        using (k.At(0, 0, .26f)) k.Arch(.6f, .8f, .02f, Paint.Of("#A56BE8", 0, .3f, .7f));
        k.Stay = false;
        // s mirrors hinge, swing and leaf together: on the positive side the hinge is at .46, the
        // leaf runs .4 from it and is turned by 62, and on the other side all three change sign.
        foreach (int s in Sides)
            using (k.At(s * .46f, 0, .24f, s * 62))
            {
                k.Block(new(s * .2f, .45f, 0), new(.2f, .45f, .035f), OAK);
                k.Block(new(s * .2f, .6f, .03f), new(.18f, .03f, .02f), Brass);
            }
        k.Shine(new(0, .5f, .7f), 1.6f);
        k.Lantern(new(.95f, 0, .5f), .8f);
    }

    /// <summary>Empty until the wagons come.</summary>
    public static void Fairground(Carver k, bool open)
    {
        Paint cream = "#F1E5CA", rose = "#C8446A";
        // The posts stand in both states and are listed from left to right, because the bunting
        // joins each one to the next.
        Vector3[] posts = [new Vector3(-2.1f, 0, .9f), new Vector3(-1.1f, 0, 1.75f), new Vector3(1.1f, 0, 1.75f), new Vector3(2.1f, 0, .9f)];
        foreach (var p in posts) k.Beam(p, p + new Vector3(0, 1.35f, 0), .06f, Wood);
        if (!open)
        {
            // .628 is about a tenth of a full turn in radians, so ten pegs close the circle; each
            // leans out from 1.3 to 1.36.
            for (int i = 0; i < 10; i++)
                k.Beam(new(Sin(i * .628f) * 1.3f, 0, Cos(i * .628f) * 1.3f - .3f),
                new(Sin(i * .628f) * 1.36f, .22f, Cos(i * .628f) * 1.36f - .3f), .06f, Wood);
            k.Beam(new(0, 0, -.3f), new(0, 2.2f, -.3f), .1f, Wood);
            return;
        }
        using (k.At(0, 0, -.35f)) Tent(k, rose, cream);
        using (k.At(1.85f, 0, .35f, -35)) Wagon(k, "#3E93C4");
        using (k.At(-1.85f, 0, .35f, 35)) Wagon(k, "#E0A93F");
        for (int i = 0; i < 3; i++)
            k.Bunting(posts[i] + new Vector3(0, 1.32f, 0), posts[i + 1] + new Vector3(0, 1.32f, 0), .2f, rose, cream, "#3E93C4",
            "#F0C24B");
    }

    /// <summary>A striped tent with a crown of pennants.</summary>
    static void Tent(Carver k, Paint one, Paint two)
    {
        // n must be even, or two stripes of one colour would meet at the seam. P(n) falls on P(0),
        // so the last panel closes the tent.
        int n = 12;
        Vector3 P(int i, float r, float y) => new(Sin(i * 2 * PI / n) * r, y, Cos(i * 2 * PI / n) * r);
        for (int i = 0; i < n; i++)
        {
            var stripe = i % 2 == 0 ? one : two;
            k.Dip(stripe, -.3f, 1.2f);
            k.Quad(P(i, 1.32f, 0), P(i + 1, 1.32f, 0), P(i + 1, 1.22f, 1.1f), P(i, 1.22f, 1.1f));
            k.Dip(stripe, 0, 2.4f);
            // The roof starts lower and further out (1.05 at radius 1.4) than the wall ends (1.1
            // at 1.22), which hides the joint.
            k.Quad(P(i, 1.4f, 1.05f), P(i + 1, 1.4f, 1.05f), P(i + 1, .62f, 1.85f), P(i, .62f, 1.85f), .5f, 0);
            k.Tri(P(i, .62f, 1.85f), P(i + 1, .62f, 1.85f), new(0, 2.9f, 0));
            // Middle of the eave, from which one point of the jagged edge hangs down to .79.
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
        // System.Numerics applies the left matrix first: the cover is turned by a quarter to lie
        // along the wagon's longer x side, then lifted to .84, just above the body's top at .82.
        k.Add(Loft(8, "0 0 -.62 .38 .26 | 0 0 .62 .38 .26").Moved(Matrix4x4.CreateRotationY(PI / 2) * Matrix4x4.CreateTranslation(0, .84f, 0)), "#E9DCC0", 40);
        foreach (float x in new[] { -.34f, .34f })
            foreach (int z in Sides)
                k.Wheel(new(x, .2f, z * .33f), .2f, "#D9A441", 4);
        using (k.At(0, 0, .3f)) k.Window(0, .58f, .26f, .24f, Dark, "#E9DCC0");
    }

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
                    // y is the seat's height and also the block's full height, since the benches
                    // reach to the ground. Together with z and half it goes on to Drape, so the
                    // cloth follows a change here.
                    float y = .48f + tier * .54f, z = 1.98f + tier * .34f, half = .46f + tier * .075f;
                    k.Block(new(0, y / 2, z), new(half, y / 2, .17f),
                        k.Vary(tier % 2 == 0 ? Wood : "#A8713F", .08f));
                    // A chequered pattern: seats are draped where i + tier is even, so gold shows
                    // just once, on the middle seat of tier 1.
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
        Vector3 back = new(half, y + .012f, z), edge = new(half, y + .012f, z - .19f), low = new(half, y - .3f, z - .2f);
        Vector3 Other(Vector3 q) => q with { X = -q.X };
        k.Cloth(p, back, Other(back), Other(edge), edge);
        // The middle point hangs .1 below the corners, which gives the cloth a pointed end. Other
        // mirrors x, so the two sides stay equal.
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
        // The 90 turns the disc to face the viewer: its height of .16 then ends at z .24, and the
        // spark at .25 sits on it.
        using (k.At(0, .25f, .08f, 0, 90))
            k.Turned(default, open ? "#7A4E9A" : Wood, 12, (.62f, 0), (.55f, .10f), (.2f, .16f));
        k.Spark(new(0, .25f, .25f), .3f, Brass);
    }

    /// <summary>Oil, wax, keys and gossip.</summary>
    public static void Market(Carver k, bool open)
    {
        Paint teal = "#3FA79A", cream = "#F1E5CA";
        using (k.At(0, 0, -.7f))
        {
            foreach (float x in new[] { -1.25f, 0, 1.25f })
                foreach (int z in Sides)
                    k.Turned(new(x, 0, z * .62f), Dark, 6, (.11f, 0), (.11f, .14f), (.07f, .2f), (.065f, 1.3f),
                        (.13f, 1.42f));
            k.Block(new(0, 1.45f, 0), new(1.5f, .06f, .78f), Dark);
            using (k.At(0, 1.48f, 0)) k.Hip(2.9f, 1.5f, 1.0f, teal, .24f, 1.5f);
            k.Block(new(0, 2.75f, 0), new(.2f, .28f, .2f), PLASTER);
            using (k.At(0, 2.98f, 0)) k.Hip(.46f, .46f, .5f, teal, .09f);
            k.Spark(new(0, 3.62f, 0), .15f, Brass);
            for (int i = 0; i < 4; i++)
                k.Crate(new(-1.0f + i * .62f, 0, -.1f), .26f, k.Of<Paint>("#DB5A33", "#F0C24B", "#6FA043"),
                k.Any(-15, 15));
        }
        for (int i = 0; i < 3; i++)
            using (k.At(-1.45f + i * 1.45f, 0, .95f - i % 2 * -.25f, (1 - i) * 14))
                Stall(k, i, open, teal, cream);
        k.Turned(new(2.15f, 0, .35f), "#C4572E", 8, (.14f, 0), (.28f, .26f), (.24f, .5f), (.1f, .62f),
            (.15f, .72f));
        k.Barrel(new(-2.1f, 0, .2f), .17f, Wood);
    }

    /// <summary>One stall: a counter, goods, and an awning when it is open.</summary>
    static void Stall(Carver k, int i, bool open, Paint teal, Paint cream)
    {
        Paint[] roofs = [teal, "#DB5A33", "#E0A93F"];
        k.Block(new(0, .2f, .08f), new(.48f, .2f, .17f), k.Vary(Wood));
        // A closed stall stops here with two bare poles, so the awning, goods and lamp below need
        // no further test.
        if (!open)
        {
            foreach (int s in Sides) k.Beam(new(s * .44f, 0, -.2f), new(s * .44f, .95f, -.2f), .05f, Wood);
            return;
        }
        k.Awning(default, 1.12f, .82f, .95f, roofs[i], cream);
        for (int j = 0; j < 4; j++)
            k.Lump(new(-.33f + j * .22f, .45f, .1f), new(.085f, .065f, .1f),
                k.Of<Paint>("#F0C24B", "#DB5A33", "#6FA043", "#8A5CC2"), 8);
        k.LampHead(new(0, .72f, .38f), .045f);
    }

    /// <summary>Five small trees, one for each element.</summary>
    public static void StarGarden(Carver k, bool open)
    {
        k.Turned(default, "#B5AEBB", 15, (1.9f, 0), (1.9f, .12f), (1.8f, .17f));
        k.Turned(new(0, .17f, 0), "#7E9A4E", 15, (1.72f, 0), (1.7f, .03f));
        k.Turned(new(0, .17f, 0), "#C9C0CE", 10, (.62f, 0), (.62f, .1f), (.5f, .14f));
        // The lift of .2 is the top of the grass, .17 + .03; tree 0 stands at the back.
        for (int i = 0; i < 5; i++)
            using (k.At(0, .2f, 0, 180 + i * 72))
            using (k.At(0, 0, 1.2f, -180 - i * 72))
            {
                k.Turned(default, PALE, 7, (.2f, 0), (.3f, .28f), (.33f, .34f), (.26f, .34f));
                k.Limb("#7B5A49", 5, (new Vector3(0, .25f, 0), .06f), (new Vector3(.02f, .85f, 0), .04f));
                if (open) Element(k, i);
                else k.Limb("#7B5A49", 4, (new Vector3(0, .6f, 0), .03f), (new Vector3(.14f, .95f, .05f), .01f));
            }
        Armillary(k, new(0, .3f, 0), open);
    }

    /// <summary>The crown of one small tree: flame, drop, leaves, sun, moon.</summary>
    static void Element(Carver k, int i)
    {
        // The trunk ends at .85, which is .2 below this frame, so the crowns start below zero to
        // meet it.
        using var _ = k.At(0, 1.05f, 0);
        if (i == 0) for (int j = 0; j < 3; j++)
            k.Turned(new((j - 1) * .17f, -.1f, j % 2 * .1f), k.Vary("#DB5A33"), 6, (.05f, 0), (.2f, .2f),
            (.12f, .45f), (0, .8f - Abs(j - 1) * .22f));
        if (i == 1) k.Turned(new(0, -.2f, 0), Paint.Of("#3E93C4", 0, .7f), 8, (.12f, 0), (.34f, .22f),
            (.33f, .4f), (.14f, .75f), (0, 1.0f));
        if (i == 2) for (int j = 0; j < 3; j++)
            k.Lump(new((j - 1) * .2f, j % 2 * .24f, 0), new(.28f, .22f, .27f), k.Vary("#6FA043"), 14);
        if (i == 3)
        {
            k.Lump(new(0, .12f, 0), new(.3f, .3f, .3f), "#F0C24B", 14, .04f);
            // The star's inner radius of .33 is wider than the ball's .3, so the rays stay visible
            // round it.
            k.Cutout(new(0, .12f, 0), Outline.Star(16, .55f, .33f), .06f, "#F7D878");
        }
        if (i == 4)
        {
            k.Lump(new(0, .1f, -.05f), new(.32f, .27f, .28f), "#8A5CC2", 14);
            k.Cutout(new(0, .2f, .26f), Moon(.26f), .06f, "#E6D6F4");
        }
    }

    /// <summary>Brass rings round a small light: what the stars do, roughly.</summary>
    static void Armillary(Carver k, Vector3 at, bool open)
    {
        using var _ = k.At(at);
        k.Turned(default, Stone, 8, (.3f, 0), (.16f, .14f), (.13f, .6f), (.22f, .72f));
        // Three rings of n beams: 48 at Detail 0, 30 above it. The count also sets the angle step
        // in P, so the rings close for any n above 0.
        int n = k.Detail > 0 ? 10 : 16;
        foreach (var (pitch, roll) in new[] { (0f, 0f), (90f, 20f), (50f, -35f) })
            using (k.At(0, 1.32f, 0, 0, pitch, roll))
                for (int i = 0; i < n; i++) k.Beam(P(i), P(i + 1), .05f, Brass);
        k.Spark(new(0, 1.32f, 0), .3f, open ? Paint.Of("#FFE29A", 0, .5f, .9f) : Wood, 0, .1f);
        if (open) k.Shine(new(0, 1.5f, 0), 2);
        Vector3 P(int i) => new(Sin(i * 2 * PI / n) * .55f, Cos(i * 2 * PI / n) * .55f, 0);
    }
}
