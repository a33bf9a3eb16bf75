/*
 * Shapes the hill: level tops, the walls between them, stairs and the quay. Hill runs all the
 * builders on one Carver and returns it, and its callers read the finished Model and Lamps from
 * it. Round walks the edge of a step and gives RetainingWall and Quay a local frame for each
 * stretch. Paths supplies the same path lines to the ground, the planting and the checks, so they
 * agree on where people walk.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

/// <summary>How the hill is carved.</summary>
public static partial class City
{
    static readonly Paint LIME = "#DDBB88", WALL_STONE = "#A99B98", COPING = "#C6B9B4";

    /// <summary>The hill without its buildings.</summary>
    public static Carver Hill(int detail)
    {
        var k = new Carver(21, detail);
        for (int i = 0; i < Steps.Length; i++) Top(k, i);
        // Starts at 1 because a wall needs a step below it; the edge of step 0 belongs to Quay.
        for (int i = 1; i < Steps.Length; i++) RetainingWall(k, i);
        foreach (var (upper, deg, wide) in FLIGHTS) Stairs(k, upper, deg, wide);
        Quay(k);
        Bridge(k);
        Harbour(k);
        Hand(k);
        Green(k);
        Lights(k);
        return k;
    }

    /// <summary>The paths on one step: between stand points, and from each door to the nearest of them.</summary>
    static List<(Vector2 A, Vector2 B)> Paths(int step)
    {
        var here = Stands.Where(s => s.Step == step).ToDictionary(s => s.Id);
        var paths = new List<(Vector2, Vector2)>();
        // Links to another step find no entry in here and are left out, since stairs cover them. A
        // link named at both ends is added twice, which changes no nearest distance.
        foreach (var s in here.Values)
            foreach (string next in s.Next.Split(' '))
                if (here.TryGetValue(next, out var to)) paths.Add((new(s.X, s.Z), new(to.X, to.Z)));
        foreach (var lot in Lots.Where(l => l.Step == step))
        {
            Vector2 door = new Vector2(lot.X, lot.Z) + new Vector2(Sin(lot.Yaw * PI / 180), Cos(lot.Yaw * PI / 180)) * 1.1f;
            // A step with a lot must have a stand point, or near is null. Gate Road shows the
            // choice: its door at (.2, 11.7) is .9 from the bridge point and 3.1 from the gate, so
            // the path goes to the bridge.
            var near = here.Values.MinBy(s => (new Vector2(s.X, s.Z) - door).Length())!;
            paths.Add((door, new(near.X, near.Z)));
        }
        return paths;
    }

    /// <summary>The level ground of one step, with its paths let in.</summary>
    static void Top(Carver k, int i)
    {
        var step = Steps[i];
        var next = i + 1 < Steps.Length ? Steps[i + 1] : null;
        var paths = Paths(i);
        // Negative on a path, zero at its border .46 from the middle line; 9 stands for far away
        // on a step without paths.
        float Path(Vector2 p) => paths.Count == 0 ? 9 : paths.Min(q => Far(p, q.A, q.B)) - .46f;
        Vector3? Colour(Vector2 p)
        {
            // No colour beyond the edge or well under the next step. On the top step next is null,
            // so the second test is false.
            if (step.Outside(p) > -.1f || next?.Outside(p) < -.5f) return null;
            if (i == 3) return Paint.Hex("#C9C0CE");
            if (Path(p) < 0) return Vector3.Lerp(Paint.Hex("#C9A77C"), Paint.Hex("#B8936A"), Noise(p, 1.6f));
            return Vector3.Lerp(Paint.Hex("#86A552"), Paint.Hex("#5F8A4C"), Math.Clamp(Noise(p, 2.2f, i) * 1.5f - .25f, 0, 1));
        }
        // The edge bulges by at most the Wave share, .05 at the highest, so 1.12 times the radii
        // covers it.
        Vector2 mid = new(step.X, step.Z), half = new(step.Rx * 1.12f, step.Rz * 1.12f);
        // The .1 matches the limit in Colour, so the border line falls just where the colour ends.
        k.Ground(mid - half, mid + half, new Soil(.62f, _ => step.Y, Colour, p => step.Outside(p) + .1f, Path));
    }

    /// <summary>Runs a job on each stretch of an edge, facing outwards: its degrees and its width.</summary>
    static void Round(Carver k, Terrace step, float length, float y, Action<float, float> job)
    {
        // Stretches have equal angles, not equal lengths, so the job is told the real width. Step
        // 1 with length 1.6 gives 47 of them.
        int n = (int)(2 * PI * Max(step.Rx, step.Rz) / length);
        for (int s = 0; s < n; s++)
        {
            float deg = -180 + (s + .5f) * 360f / n;
            Vector2 a = step.Edge(deg - 180f / n), b = step.Edge(deg + 180f / n), mid = (a + b) / 2, along = b - a;
            // This angle lays local x along the stretch and points local z away from the hill.
            using (k.At(mid.X, y, mid.Y, Atan2(-along.Y, along.X) * 180 / PI)) job(deg, along.Length());
        }
    }

    /// <summary>The wall that holds a step up: cut stone in front, plain behind where nobody looks.</summary>
    static void RetainingWall(Carver k, int i)
    {
        // The wall starts .05 under the lower ground so that no gap shows: for step 1, foot is .90
        // and h is 2.20.
        float foot = Steps[i - 1].Y - .05f, h = Steps[i].Y - foot;
        Round(k, Steps[i], 1.6f, foot, (deg, wide) =>
        {
            if (Abs(deg) > 118) { Plain(k, wide, h, WALL_STONE); return; }
            using (k.At(0, 0, .08f, 0, -4)) k.Stones(wide + .08f, h, WALL_STONE, .62f, .09f);
            if (k.Any() < .4f) Ivy(k, wide, h);
            // No coping where a flight arrives, or it would lie across the top of the stairs.
            if (!Stairway(i, deg)) k.Block(new(0, h + .09f, -.16f), new(wide / 2 + .02f, .13f, .2f), k.Vary(COPING, .06f));
        });
    }

    /// <summary>Leaves that hang over a wall, thinner towards the end.</summary>
    static void Ivy(Carver k, float wide, float h)
    {
        Paint leaf = k.Of<Paint>("#6E9440", "#7E9A4E", "#5F8F45");
        float left = k.Any(-.5f, -.1f) * wide, l = k.Any(.45f, .85f) * h;
        // A higher Detail means coarser: 0, 1 and 2 give 21, 10 and 3 leaves, and larger ones to
        // make up for it.
        int rows = 6 - k.Detail * 2;
        for (int r = 0; r < rows; r++)
            for (int i = 0; i < rows - r; i++)
                k.Leaf(new(left + (i + r * .5f + k.Any(-.2f, .2f)) * .17f * (1 + k.Detail),
                    h + .16f - l * r / rows, .2f - r * .012f), .17f * (1 + k.Detail * .6f), leaf);
    }

    static void Plain(Carver k, float wide, float h, Paint p)
    {
        k.Dip(p, 0, h);
        k.Quad(new(-wide / 2, 0, 0), new(wide / 2, 0, 0), new(wide / 2, h, 0), new(-wide / 2, h, 0));
    }

    /// <summary>
    /// Compares points on the upper edge, not degrees: a flight 1.3 wide keeps 1.2 clear to either
    /// side.
    /// </summary>
    static bool Stairway(int upper, float deg) =>
        FLIGHTS.Any(f => f.Upper == upper && (Steps[upper].Edge(f.Deg) - Steps[upper].Edge(deg)).Length() < f.Wide * .5f + .55f);

    /// <summary>A flight of stairs with cheeks and a lantern on each.</summary>
    static void Stairs(Carver k, int upper, float deg, float wide)
    {
        Vector2 top = Steps[upper].Edge(deg), ahead = Vector2.Normalize(Steps[upper].Edge(deg, 1) - top);
        float low = Steps[upper - 1].Y, rise = Steps[upper].Y - low;
        // A whole number of steps near .2 high: a rise of 2.15 gives 11 of about .195. MathF is
        // spelled out because City has its own Round.
        int count = (int)MathF.Round(rise / .2f);
        const float Run = .19f;
        Vector2 foot = top + ahead * (count * Run + .1f);
        // The frame sits at the foot with z pointing downhill, so the flight climbs towards -z; it
        // stays open to the end of the method.
        using var _ = k.At(foot.X, low, foot.Y, Atan2(ahead.X, ahead.Y) * 180 / PI);
        k.Steps(count, wide, rise / count, Run, "#C9C0CE");
        foreach (int s in Sides)
        {
            float x = s * (wide / 2 + .13f), deep = count * Run;
            k.Beam(new(x, .22f, .05f), new(x, rise + .22f, -deep), .24f, COPING, .34f);
            k.Block(new(x, .3f, .1f), new(.17f, .3f, .17f), k.Vary(WALL_STONE));
            k.Lantern(new(x, .58f, .1f), .7f);
        }
    }

    /// <summary>The harbour wall in front, rocks at the sides and behind.</summary>
    static void Quay(Carver k)
    {
        Round(k, Steps[0], 1.9f, -.5f, (deg, wide) =>
        {
            float h = Steps[0].Y + .5f;
            if (Abs(deg) < 62)
            {
                using (k.At(0, 0, .06f, 0, -5)) k.Stones(wide + .1f, h, "#938CA0", .7f, .09f);
                k.Block(new(0, h + .02f, -.14f), new(wide / 2 + .02f, .09f, .24f), k.Vary(COPING, .06f));
                return;
            }
            Plain(k, wide + .2f, h, "#8E8A9A");
            // Rocks stand only between 62 and 140 degrees; behind that the plain wall is left
            // bare.
            if (Abs(deg) < 140) k.Lump(new(0, .5f, .15f), new(wide * .62f, k.Any(.8f, 1.25f), .62f), k.Vary("#8E8A9A", .08f), 13, .2f, .3f);
        });
    }
}
