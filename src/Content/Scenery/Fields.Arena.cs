/*
 * Sets out the arena field: its floor pattern, its weather and soil, and the stands, flags and
 * spectators round it. The floor functions are negative inside their shape, and Arena hands the
 * same ones to ArenaColour and to the Soil, so colours and edges coincide. DressArena then places
 * everything on the floor; Tier, Lodge and FrontRow all seat people through Guest. Negative x
 * belongs to BLUE and positive x to RED throughout, for flags, racks and most likely coats.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>The Ring: fair fights with neighbours who want to win.</summary>
public static partial class Fields
{
    /// <summary>The great Spark let into the floor.</summary>
    static float Inlay(Vector2 p)
    {
        // Abs folds the four quarters into one. The power of .62 pulls the sides in to make a
        // four-pointed star with tips 3.3 and 2.6 from the centre: halfway along both axes the
        // result is about .52, outside, where an ellipse would still be inside.
        Vector2 q = Vector2.Abs(p - new Vector2(0, .1f));
        return Pow(Pow(q.X / 3.3f, .62f) + Pow(q.Y / 2.6f, .62f), 1.6f) - 1;
    }

    static float Circle(Vector2 p) => (p - new Vector2(0, .1f)).Length() - 4.1f;
    static float Rim(Vector2 p) => Outside(p) - .55f;

    static Vector3? ArenaColour(Vector2 p)
    {
        // The order decides: beyond the rim comes first, then the star, then the circle round it.
        // The star lies inside the circle, so testing the circle first would hide it.
        if (Rim(p) > 0) return Vector3.Lerp(Paint.Hex("#8A6A4C"), Paint.Hex("#7C5E46"), Noise(p, 2));
        var sand = Vector3.Lerp(Paint.Hex("#AD9A78"), Paint.Hex("#A39070"), Noise(p, 3));
        return Inlay(p) < 0 ? Vector3.Lerp(sand, Paint.Hex("#B88F4E"), .55f) : Circle(p) < 0 ? sand * 1.04f : sand * .93f;
    }

    /// <summary>
    /// DressArena is handed over as a method, so this initializer does not itself read the team
    /// paints, which are set after it.
    /// </summary>
    public static readonly Field Arena = new("field_arena", "field_arena", "The Ring",
        new Weather("#6FA3CF", "#D6D4C0", 26, 110),
        new Soil(.58f, _ => 0, ArenaColour, Rim, Inlay, Circle), ["#6E9450", "#4F7D50", "#5F8A44", "#4C7A52"], DressArena);

    static readonly Paint BLUE = "#3F6FB5", RED = "#B5413F", GOLD = "#E0A93F";

    static void DressArena(Carver k)
    {
        for (int tier = 0; tier < 4; tier++) Tier(k, tier);
        using (k.At(0, 0, -6.6f)) Lodge(k);
        foreach (int s in Sides)
        {
            for (int i = 0; i < 3; i++)
                using (k.At(s * (3.9f + i * 2.7f), 0, -5.95f))
                {
                    k.Beam(default, new(0, 3.35f, 0), .1f, Dark);
                    k.Banner(0, 2.4f, .72f, 1.35f, s < 0 ? BLUE : RED, Brass, .08f);
                }
            // Strings run from pole to pole at 3.9, 6.6 and 9.3; the last one has no next pole and
            // ends at 12.2.
            for (int i = 0; i < 3; i++)
                k.Bunting(new(s * (3.9f + i * 2.7f), 2.4f, -5.95f),
                new(s * (i == 2 ? 12.2f : 6.6f + i * 2.7f), 2.4f, -5.95f + i * .2f), .3f, s < 0 ? BLUE : RED,
                "#F1E5CA", GOLD);
            foreach (float z in new[] { -3.2f, 0, 3.2f }) k.Lantern(new(s * 9.95f, .05f, z), 1.1f);
            using (k.At(s * 10.9f, 0, -4.6f, -s * 40)) Rack(k, s < 0 ? BLUE : RED);
        }
        FrontRow(k);
    }

    /// <summary>A row of benches round the back and the sides, with everybody on it.</summary>
    static void Tier(Carver k, int tier)
    {
        float h = .42f + tier * .42f;
        // Five stretches: side, corner, back, corner, side, with the front left open. They must
        // run from left to right, because the bench frame takes its facing from that direction;
        // reversed, everybody would look outwards.
        List<Vector2> line = [new(-11.4f - tier * .62f, 3.6f), new(-11.4f - tier * .62f, -2.6f),
            new(-9.4f - tier * .5f, -6.5f - tier * .62f), new(9.4f + tier * .5f, -6.5f - tier * .62f),
            new(11.4f + tier * .62f, -2.6f), new(11.4f + tier * .62f, 3.6f)];
        for (int i = 0; i + 1 < line.Count; i++)
        {
            Vector2 along = line[i + 1] - line[i];
            // The left side is 6.2 long and gives 2 benches of 3.1. Max keeps a short stretch from
            // giving 0 and dividing by it.
            int n = Math.Max(1, (int)(along.Length() / 2.1f));
            for (int j = 0; j < n; j++)
            {
                Vector2 mid = line[i] + along * ((j + .5f) / n);
                using var _ = k.At(mid.X, 0, mid.Y, Atan2(-along.Y, along.X) * 180 / PI);
                float half = along.Length() / n / 2;
                // Reaches from the ground to the seat, so higher tiers hide the gap beneath them.
                // Guests are then set at h, its top.
                k.Block(new(0, h / 2, -.05f), new(half + .01f, h / 2, .31f), k.Vary(tier % 2 == 0 ? Wood : "#9C6B42", .07f));
                for (float x = -half + .2f; x < half - .1f; x += .44f * (1 + k.Detail * .6f))
                    if (k.Any() < .82f) Guest(k, new(x + k.Any(-.06f, .06f), h, k.Any(-.08f, .04f)), mid.X);
            }
        }
    }

    /// <summary>Somebody who has come to watch; where they sit says whom they like.</summary>
    static void Guest(Carver k, Vector3 at, float side, bool near = false)
    {
        // Just over half wear the colour of their side, and the rest pick freely. Only the sign of
        // side counts, and 0 goes to RED.
        Paint coat = k.Any() < .55f ? (side < 0 ? BLUE : RED) : k.Of<Paint>("#D9A84E", "#6FA043", "#E9DCC0", "#8A5CC2", "#C4835A");
        float size = k.Any(.42f, .54f);
        // Near guests sit in front of the ring and are turned round to face it, so their backs are
        // seen.
        using var _ = k.At(at, near ? 180 + k.Any(-25, 25) : k.Any(-15, 15));
        k.Turned(default, k.Vary(coat), near ? 7 : 5, (size * .24f, 0), (size * .25f, size * .3f), (size * .13f, size * .62f));
        k.Lump(new(0, size * .78f, 0), new(size * .18f, size * .2f, size * .18f), k.Of<Paint>("#E8B98E", "#C98F66", "#8A5A42"), near ? 20 : 14, .03f);
        // Far guests end here as body and head, which keeps the crowded tiers light; arms and hats
        // go to the front row.
        if (!near) return;
        foreach (int s in Sides)
            k.Limb(coat, 5, (new Vector3(s * size * .18f, size * .5f, 0), size * .07f),
            (new Vector3(s * size * .32f, size * .3f, size * .05f), size * .06f));
        Hat(k, new(0, size * .86f, 0), size);
    }

    /// <summary>Nobody goes to the Ring without a hat.</summary>
    static void Hat(Carver k, Vector3 at, float s)
    {
        var felt = k.Of<Paint>("#7A4A2E", "#4F7048", "#6A548F", "#B5633A", "#3E6A8A", "#D9A84E");
        // Cutting off the fraction gives 0, 1 or 2. The upper bound stays under 3 because 3
        // matches no case and would leave the head bare.
        int kind = (int)k.Any(0, 2.99f);
        if (kind == 0) k.Turned(at, felt, 8, (s * .3f, 0), (s * .3f, s * .03f), (s * .16f, s * .06f), (s * .13f, s * .22f));
        if (kind == 1) k.Turned(at, felt, 7, (s * .2f, -s * .03f), (s * .15f, s * .16f), (0, s * .42f));
        if (kind == 2) k.Lump(at, new(s * .2f, s * .13f, s * .2f), k.Of<Paint>("#5A3A2A", "#C4763A", "#2E2430", "#D9C7A0"), 14, .05f);
    }

    /// <summary>The box in the middle, under the big shield.</summary>
    static void Lodge(Carver k)
    {
        k.Hewn(new(0, .65f, 0), new(1.75f, .65f, .55f), "#8A5A36", .12f);
        for (int i = 0; i < 4; i++)
            k.Cloth(i % 2 == 0 ? "#7A4E9A" : "#8E62AE", new Vector3(-1.6f + i * .8f, 1.32f, .58f),
            new Vector3(-1.6f + i * .8f, .68f, .62f), new Vector3(-1.2f + i * .8f, .46f, .62f), new Vector3(-.8f + i * .8f, .68f, .62f),
            new Vector3(-.8f + i * .8f, 1.32f, .58f));
        foreach (int s in Sides) k.Beam(new(s * 1.6f, 1.3f, -.3f), new(s * 1.6f, 2.5f, -.3f), .1f, Dark);
        // The guests sit just under the box's top at 1.3. The middle one has no side, so 1 stands
        // in for 0.
        for (int i = -1; i <= 1; i++) Guest(k, new(i * .8f, 1.28f, .1f), i == 0 ? 1 : i);
        using var _ = k.At(0, 1.82f, -.35f);
        foreach (int s in Sides)
            using (k.At(0, 0, -.06f, 0, 0, s * 48))
            {
                k.Block(new(0, .1f, 0), new(.12f, 1.5f, .04f), "#E9DCC0");
                k.Block(new(0, -1.0f, 0), new(.34f, .08f, .07f), Brass);
            }
        // The tilt of 90 turns the shield's axis from up to forwards. Its front ends at .29, and
        // the spark at .36 sits before it.
        using (k.At(0, 0, .05f, 0, 90)) k.Turned(default, "#7A4E9A", 14, (.92f, 0), (.84f, .14f), (.3f, .24f));
        k.Spark(new(0, 0, .36f), .5f, Brass, 0, .08f);
    }

    /// <summary>Wooden swords and shields for those who forgot theirs.</summary>
    static void Rack(Carver k, Paint team)
    {
        k.Beam(new(-.8f, .75f, 0), new(.8f, .75f, 0), .07f, Wood);
        foreach (int s in Sides) k.Beam(new(s * .75f, 0, 0), new(s * .75f, .85f, 0), .09f, Wood);
        for (int i = 0; i < 3; i++)
            using (k.At(-.45f + i * .45f, .42f, .12f, 0, 76)) k.Turned(default, i == 1 ? "#E9DCC0" : team, 8, (.22f, 0), (.18f, .05f), (.06f, .08f));
    }

    /// <summary>The backs of those who came early.</summary>
    static void FrontRow(Carver k)
    {
        // Each row is .5 further back and shifted by .2, so heads do not line up. x doubles as the
        // side that decides the coat.
        for (int row = 0; row < 3; row++)
            for (float x = -8.5f; x < 8.5f; x += .5f * (1 + k.Detail * .6f))
                if (k.Any() < .86f) Guest(k, new(x + k.Any(-.08f, .08f) + row * .2f, 0, 6.4f + row * .5f + k.Any(-.05f, .05f)), x, true);
        for (int i = 0; i < 9; i++)
            k.Block(new(-8 + i * 2, .13f, 5.95f), new(1.0f, .13f, .06f), k.Vary("#9C6B42", .07f));
    }
}
