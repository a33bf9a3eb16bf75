/*
 * Carves the hill town's terraces and what stands on and around them, apart from the buildings,
 * and also the sea and the far lands. Hill passes one Carver through its helpers from the ground
 * up, while Sea and Lands make Carvers of their own. The layout comes from shared tables: Steps
 * for the terraces, counted from 0 at the bottom, then FLIGHTS, Lots, Stands and TREES. Paths
 * turns Stands and Lots into line segments, and Top, Meadow and Faults measure against those same
 * segments, so ground colour, planting and checks agree. Faults carves nothing and reports table
 * entries that collide.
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
        // Starts at 1 because a retaining wall reads the step below it; the edge of step 0 is
        // walled by Quay instead.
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

    // ---- ground

    /// <summary>The paths on one step: between stand points, and from each door to the nearest of them.</summary>
    static List<(Vector2 A, Vector2 B)> Paths(int step)
    {
        // Ids must be unique within a step, or ToDictionary throws. A Next name that belongs to
        // another step is not found here and is skipped, and two points that name each other give
        // the same segment twice, once each way.
        var here = Stands.Where(s => s.Step == step).ToDictionary(s => s.Id);
        var paths = new List<(Vector2, Vector2)>();
        foreach (var s in here.Values)
            foreach (string next in s.Next.Split(' '))
                if (here.TryGetValue(next, out var to)) paths.Add((new(s.X, s.Z), new(to.X, to.Z)));
        foreach (var lot in Lots.Where(l => l.Step == step))
        {
            // Yaw is in degrees with 0 facing +Z, so a lot with Yaw 90 has its door 1.1 along +X
            // from its centre.
            Vector2 door = new Vector2(lot.X, lot.Z) + new Vector2(Sin(lot.Yaw * PI / 180),
                Cos(lot.Yaw * PI / 180)) * 1.1f;
            // A step that has a lot needs at least one stand point, or there is no nearest one and
            // this fails.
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
        // Negative within .46 of a path's middle line. Min throws on an empty list, so a step
        // without paths gets 9, which counts as far from any path.
        float Path(Vector2 p) => paths.Count == 0 ? 9 : paths.Min(q => Far(p, q.A, q.B)) - .46f;
        Vector3? Colour(Vector2 p)
        {
            // Gives no colour from .1 inside the rim outwards, nor deeper than .5 under the next
            // step. On the last step next is null, and the comparison with null is false, so that
            // half drops out.
            if (step.Outside(p) > -.1f || next?.Outside(p) < -.5f) return null;
            if (i == 3) return Paint.Hex("#C9C0CE");
            if (Path(p) < 0) return Vector3.Lerp(Paint.Hex("#C9A77C"), Paint.Hex("#B8936A"), Noise(p, 1.6f));
            // The clamp matters because Lerp would run past its end colours. Noise of .5 gives an
            // even mix, below about .17 it is the first green alone, and above about .83 the
            // second alone.
            return Vector3.Lerp(Paint.Hex("#86A552"), Paint.Hex("#5F8A4C"), Math.Clamp(Noise(p, 2.2f, i) * 1.5f - .25f, 0, 1));
        }
        Vector2 mid = new(step.X, step.Z), half = new(step.Rx * 1.12f, step.Rz * 1.12f);
        // The last two functions cross zero exactly where Colour changes its answer, at the rim
        // and at the path's edge. Move a limit in Colour and the matching one here must move too.
        k.Ground(mid - half, mid + half, new Soil(.62f, _ => step.Y, Colour, p => step.Outside(p) + .1f, Path));
    }

    // ---- walls and stairs

    /// <summary>Runs a job on each stretch of an edge, facing outwards: its degrees and its width.</summary>
    static void Round(Carver k, Terrace step, float length, float y, Action<float, float> job)
    {
        // Cutting down to a whole number makes the stretches a little longer than asked: a radius
        // of 10 and a length of 1.6 give 39.27, so 39 stretches. A length longer than the whole
        // way round would give none.
        int n = (int)(2 * PI * Max(step.Rx, step.Rz) / length);
        for (int s = 0; s < n; s++)
        {
            float deg = -180 + (s + .5f) * 360f / n;
            // Both ends lie half a stretch from deg, so one stretch ends where the next begins and
            // the wall closes. The width handed on is the straight chord between them, not the
            // arc.
            Vector2 a = step.Edge(deg - 180f / n), b = step.Edge(deg + 180f / n), mid = (a + b) / 2, along = b - a;
            // The angle lays local x along the chord, with the origin at its middle, so jobs draw
            // from -wide/2 to wide/2. Leaving the using restores the frame before the next
            // stretch.
            using (k.At(mid.X, y, mid.Y, Atan2(-along.Y, along.X) * 180 / PI)) job(deg, along.Length());
        }
    }

    /// <summary>The wall that holds a step up: cut stone in front, plain behind where nobody looks.</summary>
    static void RetainingWall(Carver k, int i)
    {
        // The foot sits .05 under the lower ground to leave no gap, and h grows by the same .05 so
        // that the top still meets the upper step.
        float foot = Steps[i - 1].Y - .05f, h = Steps[i].Y - foot;
        Round(k, Steps[i], 1.6f, foot, (deg, wide) =>
        {
            if (Abs(deg) > 118) { Plain(k, wide, h, WALL_STONE); return; }
            // The stones lean back 4 degrees and are .08 wider than the stretch, which covers the
            // joints where two chords meet at an angle.
            using (k.At(0, 0, .08f, 0, -4)) k.Stones(wide + .08f, h, WALL_STONE, .62f, .09f);
            if (k.Any() < .4f) Ivy(k, wide, h);
            // The coping is left out where a flight arrives, as it would otherwise lie across the
            // top stair.
            if (!Stairway(i, deg)) k.Block(new(0, h + .09f, -.16f), new(wide / 2 + .02f, .13f, .2f),
                k.Vary(COPING, .06f));
        });
    }

    /// <summary>Leaves that hang over a wall, thinner towards the end.</summary>
    static void Ivy(Carver k, float wide, float h)
    {
        Paint leaf = k.Of<Paint>("#6E9440", "#7E9A4E", "#5F8F45");
        float left = k.Any(-.5f, -.1f) * wide, l = k.Any(.45f, .85f) * h;
        // A higher Detail means coarser work: 0 gives 6 rows and 21 leaves, 1 gives 4 rows and 10
        // leaves. Spacing and leaf size grow with it, so the patch still looks covered.
        int rows = 6 - k.Detail * 2;
        // Row r has r fewer leaves than the first and starts half a leaf further in, which narrows
        // the ivy to a point as it hangs down.
        for (int r = 0; r < rows; r++)
            for (int i = 0; i < rows - r; i++)
                k.Leaf(new(left + (i + r * .5f + k.Any(-.2f, .2f)) * .17f * (1 + k.Detail),
                    h + .16f - l * r / rows, .2f - r * .012f), .17f * (1 + k.Detail * .6f), leaf);
    }

    /// <summary>
    /// One flat panel centred on the stretch, for the sides and back that RetainingWall and Quay do
    /// not face with stones.
    /// </summary>
    static void Plain(Carver k, float wide, float h, Paint p)
    {
        k.Dip(p, 0, h);
        k.Quad(new(-wide / 2, 0, 0), new(wide / 2, 0, 0), new(wide / 2, h, 0), new(-wide / 2, h, 0));
    }

    /// <summary>
    /// Compares distance along the ground, not degrees, so the margin is the same on large and
    /// small steps. A flight 2 wide clears stretches whose middle is within 1.55 of it.
    /// </summary>
    static bool Stairway(int upper, float deg) =>
        FLIGHTS.Any(f => f.Upper == upper
            && (Steps[upper].Edge(f.Deg) - Steps[upper].Edge(deg)).Length() < f.Wide * .5f + .55f);

    /// <summary>A flight of stairs with cheeks and a lantern on each.</summary>
    static void Stairs(Carver k, int upper, float deg, float wide)
    {
        // Needs upper to be 1 or more, since the flight comes down to the step below. The second
        // Edge point gives the outward direction, which is then cut to length 1.
        Vector2 top = Steps[upper].Edge(deg), ahead = Vector2.Normalize(Steps[upper].Edge(deg, 1) - top);
        float low = Steps[upper - 1].Y, rise = Steps[upper].Y - low;
        // MathF is spelled out because this class has a Round of its own. A rise of 1.25 gives 6
        // stairs, and dividing the rise by that count makes them .208 high, so the flight ends
        // level with the upper ground. The rise must be more than .1, or the count is 0.
        int count = (int)MathF.Round(rise / .2f);
        const float Run = .19f;
        // The frame stands at the bottom of the flight, so the whole length is stepped outwards
        // from the edge first: 6 stairs put it 1.24 out.
        Vector2 foot = top + ahead * (count * Run + .1f);
        // Turns local +z away from the hill, so the stairs climb towards -z. The frame holds to
        // the end of the method, and cheeks and lanterns are placed in it.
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
        // Starts at -.5, below the water, so h adds that .5 back to reach the ground of step 0.
        Round(k, Steps[0], 1.9f, -.5f, (deg, wide) =>
        {
            float h = Steps[0].Y + .5f;
            // Degrees run both ways from the front. Under 62 gets cut stone and coping, 62 to 140
            // a plain wall with a rock before it, and beyond 140 the plain wall alone.
            if (Abs(deg) < 62)
            {
                using (k.At(0, 0, .06f, 0, -5)) k.Stones(wide + .1f, h, "#938CA0", .7f, .09f);
                k.Block(new(0, h + .02f, -.14f), new(wide / 2 + .02f, .09f, .24f), k.Vary(COPING, .06f));
                return;
            }
            Plain(k, wide + .2f, h, "#8E8A9A");
            if (Abs(deg) < 140) k.Lump(new(0, .5f, .15f), new(wide * .62f, k.Any(.8f, 1.25f), .62f),
                k.Vary("#8E8A9A", .08f), 13, .2f, .3f);
        });
    }

    // ---- what stands in the water

    /// <summary>The road from home: a bridge of five arches with lanterns.</summary>
    static void Bridge(Carver k)
    {
        const float Deck = .95f, Half = 1.05f, Span = 2.9f;
        // Six spans of 2.9 run from z 12.1 to 29.5, each carved in a frame at its near end.
        for (int i = 0; i < 6; i++)
            using (k.At(.2f, 0, 12.1f + i * Span))
            {
                // Sizes are half extents. The extra .01 makes neighbouring slabs overlap instead
                // of showing a crack.
                k.Block(new(0, Deck - .1f, Span / 2), new(Half, .1f, Span / 2 + .01f), "#C4B49A");
                foreach (int s in Sides)
                {
                    k.Block(new(s * Half, Deck + .14f, Span / 2), new(.13f, .2f, Span / 2 + .01f),
                        k.Vary(COPING, .06f));
                    // The quarter turn lays the arch's local x along the bridge and points its
                    // face outwards on both sides.
                    using (k.At(s * Half, 0, Span / 2, s * 90)) ArchSide(k, Span, Deck);
                    if (i % 2 == 0)
                    {
                        k.Block(new(s * Half, Deck + .3f, .1f), new(.2f, .36f, .2f), k.Vary(WALL_STONE));
                        k.Lantern(new(s * Half, Deck + .62f, .1f), .62f);
                    }
                }
                // Centred on the water line, so it reaches as far below as above; its top ends at
                // .85, inside the deck slab.
                k.Block(new(0, 0, 0), new(Half * .96f, Deck - .1f, .36f), k.Vary(WALL_STONE));
            }
    }

    /// <summary>One side of an arch.</summary>
    static void ArchSide(Carver k, float wide, float deck)
    {
        k.Dip(WALL_STONE, -.3f, deck);
        const int n = 7;
        // The .36 left free at both ends is the half depth of the piers in Bridge. With a span of
        // 2.9 the curve runs from x -1.09 to 1.09, starting just under the water, and the quads
        // fill from it up to the deck.
        Vector3 P(int i) => new(-wide / 2 + .36f + (wide - .72f) * i / n, Sin(i * PI / n) * .62f - .05f, .12f);
        for (int i = 0; i < n; i++)
            k.Quad(P(i), P(i + 1), P(i + 1) with { Y = deck }, P(i) with { Y = deck }, .8f, 0);
    }

    /// <summary>A pier, boats, barrels, and a light at the end.</summary>
    static void Harbour(Carver k)
    {
        using (k.At(-9.4f, 0, 9.2f, -12))
        {
            // Planks .38 deep lie .42 apart, which leaves a gap of .04. Their tops are near .845,
            // and what stands on the pier is set at .84 to meet them.
            for (int i = 0; i < 11; i++)
                k.Block(new(k.Any(-.03f, .03f), .80f, .3f + i * .42f), new(.72f, .045f, .19f),
                k.Vary("#A8784E", .12f), k.Any(-2, 2));
            for (int i = 0; i < 4; i++) foreach (int s in Sides)
                k.Beam(new(s * .64f, -.6f, .5f + i * 1.35f), new(s * .64f, 1.05f, .5f + i * 1.35f), .14f, Wood);
            k.Barrel(new(.4f, .84f, 3.6f), .14f, Wood);
            k.Crate(new(-.35f, .84f, 2.7f), .26f, "#DB5A33", 20);
            using (k.At(0, .84f, 4.45f)) Beacon(k);
        }
        // The pier's frame is closed by now, so the boats are placed in the hill's own
        // coordinates.
        k.Boat(new(-7.4f, .02f, 11.7f), 160, 1.5f, "#B5413F", true);
        k.Boat(new(-11.9f, .02f, 10.6f), 20, 1.25f, "#3E93C4", true, "#F0C24B");
        k.Boat(new(-4.2f, .02f, 12.9f), 100, .95f, "#6FA043");
        k.Boat(new(6.6f, .02f, 12.2f), -120, .95f, "#8A5CC2");
    }

    /// <summary>The small light that boats come home by.</summary>
    static void Beacon(Carver k)
    {
        // Pairs are radius and height. The pieces are stacked by hand: the second starts at .62,
        // where this one ends, and the third at .96, so a change of height here moves all above
        // it.
        k.Turned(default, "#E9DCC0", 8, (.3f, 0), (.22f, .3f), (.2f, .62f));
        k.Turned(new(0, .62f, 0), "#C4472E", 8, (.2f, 0), (.18f, .34f));
        k.Turned(new(0, .96f, 0), "#E9DCC0", 8, (.18f, 0), (.17f, .26f), (.26f, .3f), (.26f, .35f));
        using (k.At(0, 1.46f, 0)) k.LampHead(default, .13f);
    }

    // ---- the Spark

    /// <summary>Where the Spark hangs.</summary>
    public static readonly Vector3 SparkAt = new(0, 11.3f, -5.9f);

    /// <summary>The Old Hand: all that is known of him, and it still holds the light up.</summary>
    static void Hand(Carver k)
    {
        using var _ = k.At(0, Steps[3].Y, -6.6f);
        k.Turned(default, "#BDB5C4", 12, (1.5f, 0), (1.5f, .22f), (1.25f, .22f), (1.25f, .44f), (1.0f, .44f),
            (1.0f, .62f));
        k.Turned(new(0, .6f, 0), Brass, 10, (.66f, 0), (.7f, .08f), (.66f, .2f));
        // The carving size grows with Detail, .022 at 0 and .044 at 1, to keep the coarser
        // versions cheap.
        var clay = new Clay(Rig.Still, LIME, .055f, .16f).Carve(.022f * (1 + k.Detail), 10).Edge(0);
        clay.Cone("root", new(0, .5f, 0), new(0, 1.3f, 0), .5f, .42f, .8f)
            .Box("root", new(0, 1.72f, 0), new(.66f, .55f, .26f), .2f);
        foreach (var (x, l, lean) in new[] { (-.52f, .95f, -.26f), (-.17f, 1.18f, -.08f), (.18f, 1.12f, .10f),
            (.51f, .86f, .28f) }) Finger(clay, x, l, lean);
        clay.Lock("root", 1, new(.5f, 1.35f, .05f, .24f), new(1.02f, 1.72f, .2f, .19f),
            new(1.16f, 2.2f, .42f, .15f));
        k.Add(clay.Build(), LIME.Worn, 10);
        // SparkAt is in the hill's coordinates, so the origin of this frame is taken off again. If
        // the At at the top of the method moves, this must move with it.
        k.Shine(SparkAt - new Vector3(0, Steps[3].Y, -6.6f) + new Vector3(0, 0, .5f), 3.4f);
    }

    /// <summary>
    /// Four points with shrinking radius, leaning sideways and bending forward at the tip. For x
    /// -.52, l .95 and lean -.26 the tip lies at x -.806, y 3.164.
    /// </summary>
    static void Finger(Clay clay, float x, float l, float lean) =>
        clay.Lock("root", 1, new(x, 2.1f, 0, .19f), new(x + lean * .5f, 2.1f + l * .5f, -.04f, .17f),
            new(x + lean, 2.1f + l * .92f, .16f, .155f), new(x + lean * 1.1f, 2.1f + l * 1.12f, .44f, .13f));

    // ---- green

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
            // A tree must stand .5 inside its own rim and .3 clear of the next step. The step < 3
            // test comes first so that Steps[step + 1] is not read past the last step.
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
            // These two ids are let off the wall test, but their links are still checked below.
            if (s.Id is not ("bridge" or "head")
                && (Steps[s.Step].Outside(p) > -.5f || s.Step < 3 && Steps[s.Step + 1].Outside(p) < .3f))
                yield return $"stand {s.Id} lies in a wall";
            // Looks through the stands of all steps, unlike Paths, so links that climb a stairway
            // are checked too. A name that does not exist is reported the same way as a missing
            // link back.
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
            // The count moves on for every kind, though only round trees use leaf. A row put into
            // the middle of TREES therefore changes the colours of trees after it.
            Paint leaf = LEAVES[n++ % LEAVES.Length];
            if (kind == 'o') k.Tree(at, size, leaf);
            if (kind == 'p') k.Poplar(at, size, n % 2 == 0 ? "#7C9E48" : "#5F8F52");
            if (kind == 'f') k.Fir(at, size, "#4F7048");
        }
        // Tries 150, 105 and 60 plants on steps 0 to 2. The last step is left out, as Meadow reads
        // the step above.
        for (int i = 0; i < 3; i++) Meadow(k, i, 150 - i * 45);
    }

    static void Meadow(Carver k, int i, int count)
    {
        var paths = Paths(i);
        for (int j = 0; j < count; j++)
        {
            float deg = k.Any(-112, 112), far = k.Any(.62f, .97f);
            Vector2 mid = new(Steps[i].X, Steps[i].Z), p = mid + (Steps[i].Edge(deg) - mid) * far;
            // A spot that fails is not tried again, so count is an upper limit. Min needs at least
            // one path on the step, or it throws.
            if (Steps[i + 1].Outside(p) < .35f || paths.Min(q => Far(p, q.A, q.B)) < .62f
                || Lots.Any(l => l.Step == i && (new Vector2(l.X, l.Z) - p).Length() < l.Wide * .5f)) continue;
            Vector3 at = new(p.X, Steps[i].Y, p.Y);
            // In six tries, 0 is a bush, 1 and 4 are flowers, and 2, 3 and 5 are grass.
            if (j % 6 == 0) k.Bush(at, k.Any(.4f, .65f), k.Of<Paint>("#6E9440", "#8AA944", "#5F8F45"));
            else if (j % 3 == 1) k.Flower(at, k.Any(.16f, .24f),
                k.Of<Paint>("#F4EEE2", "#F0C24B", "#DB5A33", "#B68AE0"));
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
            // A quarter turn from where the stand faces: Yaw 0 puts the lantern at +X. At .62 it
            // stands beside the path, whose half width is .46.
            float a = (s.Yaw + 90) * PI / 180;
            k.Lantern(s.At + new Vector3(Sin(a), 0, Cos(a)) * .62f);
        }
    }

    // ---- water and far lands

    /// <summary>The sea, lighter where it breaks.</summary>
    public static Carver Sea(int detail)
    {
        var k = new Carver(4, detail);
        // Distance from the quay, shifted by noise so that the foam does not follow the wall
        // evenly.
        float Shore(Vector2 p) => Steps[0].Outside(p) + (Noise(p, 1.5f) - .5f) * .7f;
        Vector3? Near(Vector2 p)
        {
            float far = Shore(p);
            if (far < -1.6f) return null;
            var water = Vector3.Lerp(Paint.Hex("#3F8FA8"), Paint.Hex("#2C6C92"),
                Math.Clamp(far / 7 + Noise(p, 3) * .5f - .2f, 0, 1));
            return far < .45f ? Paint.Hex("#CFE6E2") : far < 1.2f ? Vector3.Lerp(water, Paint.Hex("#8CC8CC"), .5f) : water;
        }
        // Leaves a hole where the near water lies. The hole is smaller than the near sheet, so the
        // two overlap and no gap shows between them.
        Vector3? Wide(Vector2 p) => Abs(p.X) < 22 && p.Y > -12 && p.Y < 22 ? null
            : Vector3.Lerp(Paint.Hex("#2C6C92"), Paint.Hex("#3A7F9E"), Noise(p, 9));
        float Swell(Vector2 p) => (Noise(p, 2.1f, 3) - .5f) * .12f;
        // The two edges lie at .45 and 1.2, the same limits at which Near changes from foam to
        // shallows to open water.
        k.Ground(new(-30, -20), new(30, 30),
            new Soil(1.0f, Swell, Near, p => Shore(p) - .45f, p => Shore(p) - 1.2f), .7f);
        k.Ground(new(-150, -170), new(150, 40), new Soil(10, _ => -.1f, Wide), .7f);
        return k;
    }

    /// <summary>The lands on the horizon, in the order of the road: green, red, dark, white.</summary>
    public static Carver Lands(int detail)
    {
        var k = new Carver(12, detail);
        void Hills(float x, float z, float wide, float high, int count, Paint p, Paint cap)
        {
            for (int i = 0; i < count; i++)
            {
                // t runs from -1 to 1 across the range, and the test for count > 1 avoids dividing
                // by zero for a single hill. The height falls off to .3 of the middle at both
                // ends, before the random factor.
                float t = count > 1 ? i / (count - 1f) * 2 - 1 : 0,
                    h = high * (1 - t * t * .7f) * k.Any(.7f, 1.1f);
                k.Lump(new(x + t * wide, -.5f, z + k.Any(-6, 6)), new(wide / count * 1.9f, h, 7),
                    k.Vary(i % 3 == 1 ? cap : p, .05f), 14, .16f, .15f);
            }
        }
        Hills(-84, -122, 30, 6, 8, "#5F8F66", "#7DA25E");
        Hills(-24, -146, 34, 6.5f, 9, "#A0584C", "#8A4A58");
        Hills(36, -148, 26, 6, 8, "#4A5680", "#4A6E78");
        Hills(88, -124, 30, 8.5f, 8, "#A9BCCE", "#C6D4E0");
        foreach (var (x, y, z, size) in new[] { (-62f, 19.5f, -110f, 4.2f), (-43f, 15f, -130f, 2.8f),
            (50f, 20f, -120f, 4.4f), (72f, 15f, -110f, 3.2f), (34f, 14f, -140f, 2.4f) })
            Cloud(k, new(x, y, z), size);
        return k;
    }

    /// <summary>A cloud, cut like everything else.</summary>
    static void Cloud(Carver k, Vector3 at, float size)
    {
        for (int i = 0; i < 5; i++)
        {
            // Five lumps with t at -1, -.5, 0, .5 and 1; the outer ones shrink to .55 of the size,
            // so the cloud tapers.
            float t = i / 2f - 1, r = size * (1 - Abs(t) * .45f);
            k.Lump(at + new Vector3(t * size * 1.7f, k.Any(-.1f, .15f) * size, k.Any(-1, 1)), new(r, r * .55f, r * .6f),
                "#F4EEE6", 15, .08f);
        }
    }
}
