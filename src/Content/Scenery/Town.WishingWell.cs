/*
 * Builds a round well with a roof, a winch and a bucket. WishingWell goes from the paving up to
 * the ornament at the top; open changes the water's paint and adds a light. Moon returns a
 * crescent outline as points, which WishingWell passes to Cutout.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Town
{
    /// <summary>It is deep, and it answers late.</summary>
    public static void WishingWell(Carver k, bool open)
    {
        Paint indigo = "#4A57A8";
        k.Turned(default, "#B5AEBB", 12, (1.45f, 0), (1.45f, .08f), (1.3f, .12f));
        for (int i = 0; i < 10; i++)
            using (k.At(0, .1f, 0, i * 36))
            {
                k.Block(new(0, .2f, .72f), new(.225f, .2f, .11f), k.Vary(Stone, .1f));
                k.Block(new(0, .44f, .72f), new(.245f, .05f, .14f), k.Vary(PALE, .05f));
            }
        k.Stay = true;
        // The disc's radius of .66 reaches past the stones' inner face at .61, so no gap shows at
        // the edge.
        k.Turned(new(0, .3f, 0), open ? Paint.Of("#5FE0E8", 0, .9f, .5f) : "#2A2440", 10, (.66f, 0), (.66f, .01f));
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
        // Walks back so the 16 points form one loop; 0 and 8 are skipped because the outer arc
        // already holds the horns.
        for (int i = 7; i > 0; i--)
        {
            float a = (-130 + i * 32.5f) * PI / 180;
            line.Add(new(Cos(a) * r * .72f - r * .28f, Sin(a) * r * .78f));
        }
        return [.. line];
    }
}
