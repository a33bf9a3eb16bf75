using System.Numerics;

namespace Quarnel.Content;

/// <summary>
/// Where soldiers stand: four grids of 19 x 19 places, half a metre apart. Places are given ahead of and beside the
/// middle of the army; every direction is the same picture turned. The enemy looks along +x, and the game calls a
/// target on that side "West"; our side is its mirror image.
/// </summary>
static class Formations
{
    const int EDGE = 9;
    const float TO_TARGET = 3.5f;   // from an army's middle to its target's

    static readonly (string Name, Vector2 Look)[] DIRECTIONS = [.. new (string, Vector2)[]
    {
        ("West", new(1, 0)), ("East", new(-1, 0)), ("South", new(0, 1)), ("North", new(0, -1)),
        ("NorthEast", new(-1, -1)), ("NorthWest", new(1, -1)), ("SouthEast", new(-1, 1)), ("SouthWest", new(1, 1)),
    }.Select(way => (way.Item1, Vector2.Normalize(way.Item2)))];

    // The commander's place, then soldiers from the best place on: (ahead, beside). The first eight fight in the front line.
    static readonly Vector2[] MELEE =
        [new(.5f, 0), new(1.5f, 0), new(1.5f, 1), new(1.5f, -1), new(1.5f, 2), new(1.5f, -2), new(.5f, 1), new(.5f, -1), new(.5f, 2), new(.5f, -2), new(-.5f, 0)];
    static readonly Vector2[] SHOOTERS =
        [new(1, 0), new(0, .5f), new(0, -.5f), new(0, 1.5f), new(0, -1.5f), new(-1, 0), new(-1, 1), new(-1, -1), new(-1, 2), new(-1, -2), new(-2, 0)];
    static readonly Vector2[] BIG_MELEE = [new(-1, 0), new(1, 1), new(1, -1), new(1, 2.5f), new(1, -2.5f), new(-1, 2), new(-1, -2)];
    static readonly Vector2[] BIG_SHOOTERS = [new(1, 0), new(-.5f, 1), new(-.5f, -1), new(-.5f, 2.5f), new(-.5f, -2.5f), new(-2, 0), new(-2, 2)];

    public static Sheet Make()
    {
        var sheet = new Sheet("AttackFormation", [.. Enumerable.Range(-EDGE, 2 * EDGE + 1).Select(column => column.ToString())]);
        AddGrid(sheet, "InfantryFormation", MELEE, [new(1, 0), .. Ring(1.4f, 34, 9)]);
        AddGrid(sheet, "ArcherFormation", SHOOTERS, SHOOTERS);
        AddGrid(sheet, "InfantryFormationWide", BIG_MELEE, [new(0, 0), .. Ring(1.9f, 55, 5)]);
        AddGrid(sheet, "ArcherFormationWide", BIG_SHOOTERS, BIG_SHOOTERS);
        return sheet;
    }

    /// <summary>Around a single target: the nearest place first, then left and right in turn.</summary>
    static IEnumerable<Vector2> Ring(float radius, float degrees, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 1) / 2 * (i % 2 == 1 ? degrees : -degrees) * MathF.PI / 180);
            yield return new(TO_TARGET - radius * cos, radius * sin);
        }
    }

    static void AddGrid(Sheet sheet, string tab, Vector2[] inner, Vector2[] exterior)
    {
        var grid = new Dictionary<(int X, int Z), string>();
        Fill(grid, "Init", inner, DIRECTIONS[0].Look);
        foreach (var (name, look) in DIRECTIONS)
        {
            Fill(grid, "Inner" + name, inner, look);
            Fill(grid, "Exterior" + name, exterior, look);
        }
        for (var z = -EDGE; z <= EDGE; z++)
            sheet.Add(tab, [.. Enumerable.Range(-EDGE, 2 * EDGE + 1).Select(x => grid.GetValueOrDefault((x, z), "~"))]);
    }

    /// <summary>Gives each place the nearest point of the grid that its arrangement has not taken yet.</summary>
    static void Fill(Dictionary<(int X, int Z), string> grid, string arrangement, Vector2[] places, Vector2 look)
    {
        var free = (from x in Enumerable.Range(-EDGE, 2 * EDGE + 1) from z in Enumerable.Range(-EDGE, 2 * EDGE + 1) select (X: x, Z: z)).ToHashSet();
        foreach (var (index, place) in places.Index())
        {
            var wanted = new Vector2(place.X * look.X - place.Y * look.Y, place.X * look.Y + place.Y * look.X);
            var node = free.MinBy(node => (MathF.Round(Vector2.Distance(new Vector2(node.X, node.Z) / 2, wanted), 4), node));
            free.Remove(node);
            var entry = $"{arrangement}:{index + 1}";
            grid[node] = grid.TryGetValue(node, out var others) ? $"{others};{entry}" : entry;
        }
    }
}
