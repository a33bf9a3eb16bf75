/*
 * Plants the hill, sets lanterns beside its paths, and checks the tables for things that stand in
 * each other's way. Green places the listed trees, then has Meadow scatter small plants on the
 * three lower steps. Faults builds nothing and yields messages as it is read. Faults and Meadow
 * both measure against Steps, Lots and Paths, so moving a building or stand point changes their
 * results.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class City
{
    /// <summary>Trees: kind, step, x, z, size.</summary>
    static readonly (char Kind, int Step, float X, float Z, float Size)[] TREES =
    [
        ('o', 0, -12.4f, 7.0f, .9f), ('p', 0, -17.0f, .6f, 1.1f), ('o', 0, -7.9f, 6.4f, .8f),
        ('p', 0, -2.2f, 7.6f, .95f), ('o', 0, 8.6f, 10.0f, .85f), ('p', 0, 7.9f, 6.5f, 1.0f),
        ('o', 0, 13.9f, 3.0f, .9f), ('f', 0, 15.8f, -2.7f, 1.2f), ('f', 0, 15.6f, -4.2f, 1.35f),
        ('f', 0, -16.0f, -2.2f, 1.25f), ('f', 0, -14.6f, -4.0f, 1.4f), ('o', 0, -12.6f, -3.6f, 1.0f),
        ('p', 1, -10.9f, -4.0f, 1.15f), ('p', 1, -7.3f, 3.0f, .9f), ('o', 1, -6.5f, -1.7f, .7f),
        ('o', 1, 7.8f, 1.3f, .7f), ('p', 1, 11.4f, -3.2f, 1.2f), ('o', 1, 2.9f, .9f, .6f),
        ('f', 1, -9.6f, -5.0f, 1.3f), ('f', 1, -8.0f, -6.0f, 1.4f), ('f', 1, 9.4f, -5.2f, 1.35f),
        ('f', 1, 8.0f, -6.3f, 1.4f), ('o', 1, -2.9f, 1.2f, .6f),
        ('p', 2, -6.4f, -5.0f, 1.1f), ('p', 2, 4.1f, -6.1f, 1.0f), ('f', 2, -4.4f, -7.0f, 1.25f),
        ('f', 2, 4.2f, -7.4f, 1.3f), ('f', 2, -2.9f, -8.0f, 1.4f), ('f', 2, 2.9f, -8.2f, 1.35f),
        ('o', 2, 2.3f, -4.6f, .6f), ('o', 2, -2.3f, -4.2f, .6f)
    ];

    /// <summary>Trees and stand points that are in the way of something.</summary>
    public static IEnumerable<string> Faults()
    {
        foreach (var (kind, step, x, z, size) in TREES)
        {
            Vector2 p = new(x, z);
            // A tree needs half a unit of ground inside its own edge and .3 outside the next
            // step's wall; step 3 has no next one, hence the guard.
            if (Steps[step].Outside(p) > -.5f || step < 3 && Steps[step + 1].Outside(p) < .3f)
                yield return $"tree {kind} at {x} {z} stands in a wall";
            if (Lots.FirstOrDefault(l => l.Step == step
                && (new Vector2(l.X, l.Z) - p).Length() < l.Wide * .42f) is { } lot)
                yield return $"tree {kind} at {x} {z} stands in {lot.Name}";
            if (Paths(step).Any(q => Far(p, q.A, q.B) < .5f))
                yield return $"tree {kind} at {x} {z} stands on a path";
        }
        foreach (var s in Stands)
        {
            Vector2 p = new(s.X, s.Z);
            // These two would fail the edge test: the bridge point lies almost on the edge of step
            // 0, the head point about .41 inside that of step 1.
            if (s.Id is not ("bridge" or "head")
                && (Steps[s.Step].Outside(p) > -.5f || s.Step < 3 && Steps[s.Step + 1].Outside(p) < .3f))
                yield return $"stand {s.Id} lies in a wall";
            // Links are written at both ends, so each neighbour must name this point back; an id
            // that no stand has is reported the same way.
            foreach (string next in s.Next.Split(' '))
                if (!Stands.Any(o => o.Id == next && o.Next.Split(' ').Contains(s.Id)))
                yield return $"stand {s.Id} has a one-way path to {next}";
        }
    }

    static readonly string[] LEAVES = ["#6E9440", "#8AA944", "#C77F38", "#5F8F45"];

    /// <summary>Trees by the table, then grass, bushes and flowers by chance beside the paths.</summary>
    static void Green(Carver k)
    {
        int n = 0;
        foreach (var (kind, step, x, z, size) in TREES)
        {
            Vector3 at = new(x, Steps[step].Y, z);
            // n moves on for firs and poplars too, so a row put into the table can recolour later
            // trees. The poplar line sees n already raised: the second row has n = 2.
            Paint leaf = LEAVES[n++ % LEAVES.Length];
            if (kind == 'o') k.Tree(at, size, leaf);
            if (kind == 'p') k.Poplar(at, size, n % 2 == 0 ? "#7C9E48" : "#5F8F52");
            if (kind == 'f') k.Fir(at, size, "#4F7048");
        }
        for (int i = 0; i < 3; i++) Meadow(k, i, 150 - i * 45);
    }

    static void Meadow(Carver k, int i, int count)
    {
        var paths = Paths(i);
        for (int j = 0; j < count; j++)
        {
            float deg = k.Any(-112, 112), far = k.Any(.62f, .97f);
            Vector2 mid = new(Steps[i].X, Steps[i].Z), p = mid + (Steps[i].Edge(deg) - mid) * far;
            // A try that fails is dropped, not repeated, so count is an upper limit. Min throws on
            // an empty list: a step planted here needs at least one path.
            if (Steps[i + 1].Outside(p) < .35f || paths.Min(q => Far(p, q.A, q.B)) < .62f
                || Lots.Any(l => l.Step == i && (new Vector2(l.X, l.Z) - p).Length() < l.Wide * .5f)) continue;
            Vector3 at = new(p.X, Steps[i].Y, p.Y);
            // Of six tries in a row, one is for a bush, two for flowers and three for tufts;
            // dropped tries use up their turn.
            if (j % 6 == 0) k.Bush(at, k.Any(.4f, .65f), k.Of<Paint>("#6E9440", "#8AA944", "#5F8F45"));
            else if (j % 3 == 1) k.Flower(at, k.Any(.16f, .24f), k.Of<Paint>("#F4EEE2", "#F0C24B", "#DB5A33", "#B68AE0"));
            else k.Tuft(at, k.Any(.13f, .22f), "#7FA04C");
        }
    }

    /// <summary>Lanterns along the paths.</summary>
    static void Lights(Carver k)
    {
        foreach (var s in Stands)
        {
            if (s.Id is "bridge" or "foot" or "table" or "head" or "rest" or "foot3" or "luck" or "up1")
                continue;
            // A quarter turn from the stand's facing sets the lantern to its side: yaw 0 gives
            // +.62 in x.
            float a = (s.Yaw + 90) * PI / 180;
            k.Lantern(s.At + new Vector3(Sin(a), 0, Cos(a)) * .62f);
        }
    }
}
