using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>A battlefield: its weather, its ground, and what stands round it.</summary>
/// <param name="Scene">The name by which the game's tables ask for it.</param>
/// <param name="Hills">Two colours of the far hills and two of the trees on them.</param>
public sealed record Field(string Name, string Scene, string Title, Weather Weather, Carver.Soil Soil, string[] Hills, Action<Carver> Dress);

/// <summary>The grounds to fight on. All share one level floor; only what lies round it differs.</summary>
/// <remarks>Armies stand on two grids of 4 columns by 7 rows, 4 metres a cell, 20 metres apart.</remarks>
public static partial class Fields
{
    /// <summary>Metres of the game: a cell, and the ground between the two front columns.</summary>
    public const float CELL = 4, GAP = 20;
    public const int ROWS = 7, COLUMNS = 4;

    /// <summary>Half the size of the level floor, on the bench.</summary>
    public static readonly Vector2 Floor = new(9.3f, 5.2f);

    /// <summary>Where an army of a side stands; our side is -1, on the left.</summary>
    public static Vector3 Place(int side, int column, int row) =>
        new Vector3(side * (GAP / 2 + CELL * column), 0, (row - ROWS / 2) * CELL) / SCALE;

    /// <summary>The battle camera over the middle of the field, from the defaults of CameraBattleInfo.</summary>
    public static readonly Lens Battle = Follow(Vector3.Zero);

    /// <summary>The same over another middle: distance 30, pitch 30, heading 185, pulled 10 metres nearer.</summary>
    public static Lens Follow(Vector3 middle)
    {
        const float Far = 30, Pitch = 30, Heading = 185, Nearer = 10;
        var ahead = new Vector3(-Sin(Heading * PI / 180), 0, Cos(Heading * PI / 180)); // the game's x runs to the left
        float flat = Cos(Pitch * PI / 180);
        var at = middle - ahead * (flat * Nearer / SCALE);
        return new(at - ahead * (flat * Far / SCALE) + new Vector3(0, Sin(Pitch * PI / 180) * Far / SCALE, 0), at, 45);
    }

    /// <summary>While armies are placed: higher and steeper than in the battle, so that both grids are seen whole.</summary>
    public static readonly Lens Deploy = new(new Vector3(-1, 25, 35.7f) / SCALE, new Vector3(-1, 0, -1.364f) / SCALE, 45);

    /// <summary>The flight before the battle: past the landmark, over the floor, up to where armies are placed.</summary>
    public static readonly Lens[] Flight =
    [
        new(new(4.6f, 1.5f, -2.6f), new(0, 1.1f, -7), 45), new(new(1.6f, 1.9f, .6f), new(0, 1.0f, -7), 45),
        new(new(-2.6f, 3.0f, 5.6f), new(-.2f, .6f, -5), 45), Deploy
    ];

    /// <summary>How far a point is outside the level floor.</summary>
    public static float Outside(Vector2 p)
    {
        Vector2 q = Vector2.Abs(p + new Vector2(0, .15f)) - Floor + new Vector2(1.5f);
        return Vector2.Max(q, Vector2.Zero).Length() + Min(Max(q.X, q.Y), 0) - 1.5f;
    }

    /// <summary>A shallow bowl: level in the middle, rising behind and at the sides.</summary>
    public static float Bowl(Vector2 p)
    {
        float far = Max(0, Outside(p) - .4f), up = p.Y > 3 ? .25f : 1;
        return up * (Min(far * far * .035f, 1.3f) + (Noise(p, 2.6f) - .4f) * Min(far * .22f, .7f));
    }

    /// <summary>Puts a field together.</summary>
    public static Place Build(Field f, int detail)
    {
        var place = new Place(f.Name) { Weather = f.Weather };
        var k = new Carver(f.Name.Length * 5 + 1, detail);
        k.Ground(new(-17, -15), new(17, 10.2f), f.Soil);
        f.Dress(k);
        place.Cut("Field", Glaze.Finish(k, 1.3f, -9, 1.4f), 8.5f);
        var far = new Carver(3, detail);
        Backdrop(far, f);
        place.Cut("Far", far.Model, 60);
        return place;
    }

    /// <summary>Rolling land as far as the flight can see, with woods on it.</summary>
    static void Backdrop(Carver k, Field f)
    {
        float Rise(Vector2 p) => -.4f + Max(0, -p.Y - 12) * .05f + Noise(p, 11) * Min(6, Max(0, -p.Y - 14) * .22f);
        Vector3? Colour(Vector2 p) => Abs(p.X) < 15.5f && p.Y > -14.2f ? null
            : Vector3.Lerp(Paint.Hex(f.Hills[0]), Paint.Hex(f.Hills[1]), Noise(p, 7));
        k.Ground(new(-75, -80), new(75, 10), new Soil(4.2f, Rise, Colour));
        for (int i = 0; i < 420; i++)
        {
            Vector2 p = new(k.Any(-46, 46), k.Any(-48, -21)); // nearer ones would hang into the battle's picture
            if (Noise(p, 5, 40) < .52f) continue;
            float size = k.Any(.9f, 1.5f);
            k.Turned(new(p.X, Rise(p) - .1f, p.Y), k.Vary(f.Hills[2 + i % 2]), 5, (size * .12f, 0),
                (size * .5f, size * .4f), (size * .42f, size * 1.0f), (0, size * 1.9f));
        }
    }

    /// <summary>Small things round the floor, never on it: in clumps of one kind, thickest in front.</summary>
    static void Scatter(Carver k, int count, Func<Vector2, float> height, Action<Vector3, int> put)
    {
        for (int clump = 0; clump < count / 7; clump++)
        {
            Vector2 heart = clump % 2 == 0 ? new(k.Any(-14, 14), k.Any(-9, 7)) : new(k.Any(-9.5f, 9.5f), 8.3f - 3 * Sq(k.Any()));
            float wide = k.Any(.15f, .75f);
            for (int i = 0; i < 7; i++)
            {
                Vector2 p = heart + new Vector2(k.Any(-1, 1) + k.Any(-1, 1), k.Any(-1, 1) + k.Any(-1, 1)) * wide;
                if (Outside(p) is > .05f and < 4) put(new(p.X, height(p) - .01f, p.Y), i == 0 ? clump + 1 : clump);
            }
        }
    }

    /// <summary>What stands where an army may have to stand.</summary>
    public static IEnumerable<string> Faults(Place place)
    {
        float wide = (GAP / 2 + CELL * (COLUMNS - .5f)) / SCALE, deep = CELL * ROWS / 2 / SCALE;
        foreach (var piece in place.Pieces)
            if (piece.Model.Vertices.Count(q => Abs(q.Place.X) < wide && Abs(q.Place.Z) < deep
                && q.Place.Y > .07f) is var n and > 0)
                yield return $"{place.Name}: {n} corners of {piece.Name} rise on the floor";
    }

    public static Field[] All => [Wendle, Weir, Kilnmoor, Lampless, Paleholt, Arena, Cellar];
}
