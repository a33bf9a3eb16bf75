using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>How the board is carved.</summary>
public static partial class Road
{
    // ---- shape of the lands

    static readonly Vector2[][] WAYS =
        [.. Enumerable.Range(1, 5).Select(c => Stops.Where(s => s.Chapter == c).Select(s => s.Spot).ToArray())];

    /// <summary>How far a point is from the road of a chapter.</summary>
    static float Off(Vector2 p, int chapter) => Far(p, WAYS[chapter - 1]);

    /// <summary>The chapter a point belongs to.</summary>
    static int Owner(Vector2 p)
    {
        int best = 1;
        for (int c = 2; c <= 5; c++) if (Off(p, c) < Off(p, best)) best = c;
        return best;
    }

    /// <summary>Capes and broad places that the road does not visit: x, z, size.</summary>
    static readonly (float X, float Z, float R)[] CAPES =
    [
        (-12.2f, 9.2f, 2.2f), (-16.8f, 7.6f, 2.0f), (-7.0f, 9.4f, 1.7f), (-17.4f, .6f, 1.7f),
        (-16.6f, -7.6f, 2.2f), (-12.4f, -8.6f, 2.0f), (-6.6f, -9.4f, 2.2f), (1.2f, -9.4f, 2.1f),
        (8.2f, -9.2f, 2.0f), (14.4f, -8.8f, 2.3f), (17.2f, -5.2f, 1.9f), (17.2f, 5.2f, 2.0f),
        (15.9f, 8.8f, 2.2f), (9.8f, 9.6f, 1.9f), (3.9f, 9.3f, 1.0f)
    ];

    /// <summary>How far a point is out at sea; negative on land. Land lies along the road.</summary>
    public static float Sea(Vector2 p)
    {
        float ragged = (Noise(p, 2.3f) - .5f) * 1.5f + (Noise(p, .9f, 3) - .5f) * .5f, land = 9;
        for (int c = 1; c <= 5; c++) land = Min(land, Off(p, c) - 2.15f);
        foreach (var (x, z, r) in CAPES) land = Min(land, (p - new Vector2(x, z)).Length() - r);
        bool strait = p.X > 9 && p.Y is > -3 and < 4; // Paleholt lies across the ice
        if (strait) land = Max(land, 1.75f - Abs(Off(p, 5) - Off(p, 4)) * .9f);
        return Min(land + ragged, (p - Home).Length() - 2.75f + ragged * .3f);
    }

    /// <summary>Hills, but never under the road.</summary>
    public static float Height(Vector2 p)
    {
        float sea = Sea(p);
        if (sea > 0) return -Min(sea * .5f, .5f);
        if ((p - Home).Length() < 3.2f) return .22f;
        float road = Far(p, LINE), free = Math.Clamp((road - .95f) / 1.1f, 0, 1), inland = Math.Clamp(-sea / 1.1f, 0, 1);
        float[] steep = [.5f, .35f, .75f, .45f, 1.15f];
        return .22f * Math.Clamp(-sea / .25f, .2f, 1) + free * inland * steep[Owner(p) - 1] * (.25f + 1.25f * Noise(p, 1.3f, 7));
    }

    static readonly (string One, string Two, string Rock)[] COATS =
    [
        ("#7FA24C", "#5F8C46", "#8E8A7A"), ("#93A65A", "#7A9A5C", "#98929E"),
        ("#A0604E", "#8A4A58", "#5E5060"), ("#4A6E6C", "#4C5680", "#4A4662"),
        ("#D3DDE6", "#B4C4D8", "#8C98B0")
    ];

    /// <summary>The dry bed of the river runs through the second chapter.</summary>
    static float Bed(Vector2 p) => Owner(p) == 2 ? Abs(p.X + 14.75f + Sin(p.Y * 1.1f) * .35f) - .95f : 9;

    static Vector2 Along(float t)
    {
        int i = Math.Min((int)t, Stops.Length - 2);
        Vector2 P(int n) => Stops[Math.Clamp(n, 0, Stops.Length - 1)].Spot;
        return Bend(P(i - 1), P(i), P(i + 1), P(i + 2), t - i);
    }

    static Vector3? Colour(Vector2 p)
    {
        float sea = Sea(p);
        if (sea > .8f) return null;
        if (sea > -.16f) return Owner(p) == 5 ? Paint.Hex("#B9D4E2") : Paint.Hex("#DCC592");
        if ((p - Home).Length() < 3) return Paint.Hex("#7C9E4E");
        var (one, two, rock) = COATS[Owner(p) - 1];
        if (Bed(p) < 0) return Vector3.Lerp(Paint.Hex("#B5A282"), Paint.Hex("#A8957A"), Noise(p, .9f));
        float high = Height(p);
        var coat = Vector3.Lerp(Paint.Hex(one), Paint.Hex(two), Math.Clamp(Noise(p, 1.5f, 4) * 1.7f - .35f, 0, 1));
        return high > .95f ? Vector3.Lerp(coat, Paint.Hex(rock), Math.Clamp((high - .95f) * 3, 0, .8f)) : coat;
    }

    static float Border(Vector2 p, int a, int b) => Off(p, a) - Off(p, b);
}
