/*
 * Builds a terraced stone face with a doorway, a crane and two resting blocks. OldQuarry lays four
 * rows of blocks from front to back, then the arches, then calls Gem, Crane and Sleeper for the
 * props. Gems appear when open is true, and Sleeper adds its blanket and pillow then; Crane does
 * not take the flag. Each helper opens its own frame and holds it to its end, so its coordinates
 * are local.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>Cut steps of pale stone, a crane, and blocks that asked for a rest.</summary>
    public static void OldQuarry(Carver k, bool open)
    {
        Paint pale = "#C9C0CE";
        for (int row = 0; row < 4; row++)
            for (float x = -2.1f, w; x < 2.1f; x += w)
            {
                w = k.Any(.45f, 1.0f);
                // side is 0 on the axis and about 1 at the ends, so back rows sink outwards: row 3
                // is about 2.21 high in the middle and 1.19 at side 1, before the random part.
                float side = Abs(x + w / 2) / 2.1f, h = .35f + row * .62f * (1 - side * side * .55f) + k.Any(-.10f, .22f);
                if (row == 1 && side < .2f) continue; // the way in
                k.Block(new(x + w / 2, h / 2, -.25f - row * .52f - side * .25f), new(w / 2 + .01f, h / 2, .32f), k.Vary(pale, .08f), k.Any(-4, 4));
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
        for (int i = 0; i < 3; i++)
            using (k.At((i - 1) * .11f, 0, 0, 0, 0, (1 - i) * 24))
                k.Turned(default, Paint.Of("#45C8B4", .2f, .9f, .25f), 5, (.06f, -.05f), (.075f, .14f), (0, .27f - Abs(i - 1) * .08f));
        k.Shine(new(0, .2f, .25f), .8f);
    }

    static void Crane(Carver k, Paint pale)
    {
        using var _ = k.At(1.35f, 0, .75f, -25);
        foreach (int s in Sides) k.Beam(new(s * .42f, 0, 0), new(0, 2.5f, 0), .1f, Wood);
        k.Beam(new(0, 0, -.7f), new(0, 2.5f, 0), .09f, Wood);
        k.Beam(new(0, 2.2f, -.15f), new(0, 2.75f, 1.15f), .1f, Wood);
        // Loose gets an axis but no pivot, so the wheel is modelled round the origin and At
        // carries it to its place.
        using (k.At(0, 1.1f, .1f)) k.Loose("Wheel", new(Vector3.UnitZ, 6), () => k.Wheel(default, .3f, Wood));
        k.Beam(new(0, 2.7f, 1.08f), new(0, 1.35f, 1.08f), .03f, "#D9C7A0");
        k.Block(new(0, 1.15f, 1.08f), new(.22f, .2f, .2f), pale, 15);
    }

    /// <summary>A stone at rest; when the quarry is open, somebody has tucked it in.</summary>
    static void Sleeper(Carver k, Vector3 at, float s, bool open)
    {
        using var _ = k.At(at, k.Any(-30, 30));
        k.Block(new(0, s, 0), new(s, s, s), "#C9C0CE");
        if (!open) return;
        k.Block(new(0, s * 1.35f, -s * .2f), new(s * 1.08f, s * .72f, s * .9f), k.Of<Paint>("#DB5A33", "#3E93C4"));
        k.Lump(new(0, s * 2.1f, s * .7f), new(s * .4f, s * .2f, s * .2f), "#F4EEE2", 8);
    }
}
