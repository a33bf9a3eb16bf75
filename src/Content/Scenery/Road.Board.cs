/*
 * Models the map as a board: land with road, mountains, woods and a mark at each stop, and water
 * as separate pieces. Build carves the land first and sets everything else on it through Height,
 * Sea and Owner, which answer for a point of the ground. Sea grows from land to water, so the road
 * turns to stones, trees stop and the water sheet begins at thresholds of that one function. Page
 * and Whole are the cameras for the board, and PlaceTables measures its picture points through
 * them.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Carver;

namespace Quarnel.Content;

public static partial class Road
{
    public static readonly Weather Weather = new("#6FA3CF", "#A9CCD2", 60, 220);

    /// <summary>The whole world, from above.</summary>
    public static readonly Lens Whole = new(new(0, 31.5f, 22.5f), new(0, 0, .75f), 32);

    /// <summary>One chapter on its page.</summary>
    public static Lens Page(int chapter)
    {
        var stops = Stops.Where(s => s.Chapter == chapter).ToList();
        // Min and Max throw on an empty list, so a chapter needs at least one stop.
        Vector2 low = new(stops.Min(s => s.X), stops.Min(s => s.Z)),
            high = new(stops.Max(s => s.X), stops.Max(s => s.Z)), mid = (low + high) / 2, size = high - low;
        // The tighter of width and depth sets the distance, plus a margin of 4.4. Stops spread
        // over 6.7 by 3 give 5 against 3.18, so far is 9.4; the eye then stands about 14.6 away,
        // as the direction below is nearly of length 1.
        float far = Max(size.X / 1.34f, size.Y * 1.06f) + 4.4f;
        var at = new Vector3(mid.X, .2f, mid.Y + .1f);
        return new(at + new Vector3(0, .84f, .54f) * far * 1.55f, at, 32);
    }

    public static Place Build(int detail)
    {
        var place = new Place("Map") { Weather = Weather };
        var k = new Carver(8, detail);
        k.Ground(new(-20.5f, -12), new(20.5f, 12.5f),
            new Soil(.5f, Height, Colour, Sea, p => Sea(p) + .16f, Bed, p => Border(p, 1, 2), p =>
            Border(p, 2, 3), p => Border(p, 3, 4)));
        Pave(k);
        Quarnel(k);
        Peaks(k);
        Woods(k);
        // The marks are carved one step plainer than the land, but no plainer than 2. Their model
        // and their lamps both have to join k before Finish, which takes the two together.
        var marks = new Carver(9, Math.Min(2, detail + 1));
        foreach (var stop in Stops) Mark(marks, stop);
        k.Model.Add(marks.Model);
        k.Lamps.AddRange(marks.Lamps);
        place.Cut("Land", Glaze.Finish(k.Model, k.Lamps, .8f, -9, 1.2f, 1), 10);
        place.Cut("Water", Water(detail).Model, 40);
        return place;
    }

    /// <summary>
    /// A Catmull-Rom curve: it runs from b at t = 0 to c at t = 1, while a and d only shape the
    /// slopes. At b the slope is half of c - a, so stretches laid end to end join without a kink.
    /// </summary>
    static Vector2 Bend(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) * .5f;

    /// <summary>The road: a pale ribbon on land, stepping stones over water, a round place at each stop.</summary>
    static void Pave(Carver k)
    {
        const float Half = .17f;
        Vector3 Edge(int i, float side)
        {
            // The direction is taken from the point before to the point after, held at the ends of
            // the line, so neighbouring quads share their edges. Height is read at the middle for
            // both sides, which keeps the ribbon level across.
            Vector2 along = Vector2.Normalize(LINE[Math.Min(i + 1, LINE.Length - 1)] - LINE[Math.Max(i - 1, 0)]),
                p = LINE[i] + new Vector2(-along.Y, along.X) * side * Half;
            return new(p.X, Height(LINE[i]) + .028f, p.Y);
        }
        k.Dip("#EBD9B0", 0, .3f);
        for (int i = 0; i + 1 < LINE.Length; i++)
        {
            // A stretch with either end near or over water gets no ribbon, only a stone at its
            // start.
            if (Sea(LINE[i]) > -.2f || Sea(LINE[i + 1]) > -.2f) { Stone(k, LINE[i]); continue; }
            k.Dip("#EBD9B0", 0, .3f);
            k.Quad(Edge(i, 1), Edge(i + 1, 1), Edge(i + 1, -1), Edge(i, -1), .3f, .3f);
        }
        Vector2 bridge = Home + new Vector2(0, 4.7f), gate = Stops[0].Spot - new Vector2(-.5f, .6f);
        // Dividing by 7 puts the first stone at the bridge and the last at the gate. Stone leaves
        // out those that would fall on dry land.
        for (int i = 0; i < 8; i++) Stone(k, Vector2.Lerp(bridge, gate, i / 7f));
        foreach (var s in Stops)
            k.Turned(s.At - new Vector3(0, .05f, 0), "#DDD0B6", 12, (s.Boss ? .66f : .48f, 0),
            (s.Boss ? .62f : .45f, .035f));
    }

    static void Stone(Carver k, Vector2 p)
    {
        if (Sea(p) > -.2f) k.Turned(new(p.X, -.06f, p.Y), k.Vary("#D9D2C8"), 7, (.19f, 0), (.16f, .16f));
    }

    /// <summary>Mountains at the rim: x, z, size.</summary>
    static readonly (float X, float Z, float Size)[] RIM =
    [
        (-17.6f, -8.2f, 1.1f), (-12.6f, -9.4f, 1.2f), (-7.4f, -10.1f, 1.3f), (-5.9f, -9.7f, .9f),
        (.6f, -10.1f, 1.2f), (2.2f, -9.8f, .9f), (8.8f, -9.9f, 1.1f), (15.2f, -9.8f, 1.4f),
        (13.5f, -9.9f, 1.0f), (18.3f, -5.6f, 1.1f),
        (18.4f, 4.7f, 1.3f), (18.0f, 6.2f, 1.0f), (16.9f, 9.0f, 1.4f), (15.5f, 9.9f, 1.0f),
        (-18.2f, 7.9f, .9f), (-18.6f, .4f, .8f)
    ];

    static void Peaks(Carver k)
    {
        foreach (var (x, z, size) in RIM)
        {
            // Owner counts lands from 1, hence the - 1 for the table.
            var (_, two, rock) = COATS[Owner(new(x, z)) - 1];
            for (int i = 0; i < 3; i++)
            {
                // The first peak stands in the middle at full size; the other two are .62 of it,
                // at -.75 and +.75 sizes to the side.
                float s = size * (i == 0 ? 1 : .62f), dx = i == 0 ? 0 : (i * 2 - 3) * size * .75f;
                k.Turned(new(x + dx, -.1f, z + i * .14f), k.Vary(rock, .05f), 6, (s * .95f, 0), (s * .55f, s * .75f), (s * .24f, s * 1.25f));
                // The cap starts at 1.2 s, below the rock's top at 1.25 s, and is wider there, so
                // no gap shows between them.
                k.Turned(new(x + dx, -.1f, z + i * .14f), Owner(new(x, z)) is 5 or 2 ? "#F1F4F6" : k.Vary(two),
                    6, (s * .28f, s * 1.2f), (0, s * 1.62f));
            }
        }
    }

    static void Mark(Carver k, Stop stop)
    {
        Vector2 at = stop.MarkAt;
        // Ending both scopes before the next stop keeps one mark's place, turn and size from
        // carrying over to another.
        using (k.At(at.X, Height(at) - .01f, at.Y, stop.Turn))
        using (k.Sized(stop.Size)) stop.Mark(k);
    }

    /// <summary>Home: the hill, a few roofs, the Spark.</summary>
    static void Quarnel(Carver k)
    {
        using var _ = k.At(Home.X, .2f, Home.Y);
        // Heights are relative to Home and build on each other: grass laid at .3 and .72 is .03
        // thick, which is where the houses' .33 and .75 come from. Changing a terrace means moving
        // all that stands on it.
        k.Turned(default, "#A99B98", 16, (2.35f, 0), (2.3f, .3f));
        k.Turned(new(0, .3f, 0), "#7C9E4E", 16, (2.28f, 0), (2.2f, .03f));
        k.Turned(new(0, .3f, -.3f), "#A99B98", 14, (1.55f, 0), (1.5f, .42f));
        k.Turned(new(0, .72f, -.3f), "#7C9E4E", 14, (1.48f, 0), (1.42f, .03f));
        k.Turned(new(0, .72f, -.55f), "#A99B98", 12, (.8f, 0), (.76f, .45f));
        k.Turned(new(0, 1.17f, -.55f), "#C9C0CE", 12, (.74f, 0), (.7f, .04f));
        (float X, float Y, float Z, string Roof)[] houses =
        [
            (-1.6f, .33f, .9f, "#5F9C4A"), (-.85f, .33f, 1.5f, "#3FA79A"), (.8f, .33f, 1.55f, "#4A57A8"),
            (1.6f, .33f, .95f, "#C8446A"), (0, .75f, .62f, "#D07A2E"),
            (-.9f, .75f, .35f, "#D2A648"), (.95f, .75f, .3f, "#6A5C86"), (-1.1f, .75f, -.5f, "#A33B3C"),
            (1.1f, .75f, -.6f, "#E8B23E")
        ];
        foreach (var (x, y, z, roof) in houses) House(k, new(x, y, z), roof);
        foreach (int s in Sides)
            k.Turned(new(s * .22f, .3f, 2.12f), "#3F6FB5", 7, (.12f, 0), (.12f, .42f), (.2f, .42f), (0, .78f));
        // The planks run from z 2.5 to 4.6, and the stepping stones in Pave take over at 4.7.
        for (int i = 0; i < 6; i++)
            k.Block(new(0, .12f, 2.5f + i * .42f), new(.17f, .05f, .19f), k.Vary("#C4B49A"));
        foreach (float yaw in new[] { 0f, 90f })
            k.Spark(new(0, 2.35f, -.55f), .72f, Paint.Of("#FFD366", 0, .5f, .9f), yaw, .14f);
        k.Limb("#DDBB88", 6, (new Vector3(0, 1.2f, -.55f), .2f), (new Vector3(0, 1.75f, -.55f), .26f), (new Vector3(0, 1.95f, -.55f), .12f));
    }

    static void House(Carver k, Vector3 at, Paint roof)
    {
        using var _ = k.At(at, k.Any(-14, 14));
        k.Block(new(0, .13f, 0), new(.2f, .13f, .15f), "#E9DABA");
        k.Dip(roof, .2f, .55f);
        foreach (int s in Sides)
        {
            Vector3[] slope = [new Vector3(-.25f, .23f, s * .21f), new Vector3(.25f, .23f, s * .21f), new Vector3(.25f, .52f, 0),
                new Vector3(-.25f, .52f, 0)];
            // Mirroring a face by s turns its corners the other way round; reversing them makes it
            // face outwards again.
            if (s < 0) Array.Reverse(slope);
            k.Fan(slope);
            Vector3[] end = [new Vector3(s * .22f, .24f, .17f), new Vector3(s * .22f, .24f, -.17f), new Vector3(s * .22f, .5f, 0)];
            if (s < 0) Array.Reverse(end);
            k.Fan(end);
        }
    }

    /// <summary>Woods fill what is free: dense, in clumps, each land with its own trees.</summary>
    static void Woods(Carver k)
    {
        // The noise a tree needs in each land, so a lower number means denser woods: the fourth
        // land is the thickest.
        float[] thick = [.44f, .44f, .50f, .26f, .50f];
        // Plainer detail tries fewer trees: 5200 at 0, 3466 at 1 and 1733 at 2.
        for (int i = 0; i < 5200 * (3 - k.Detail) / 3; i++)
        {
            Vector2 p = new(k.Any(-20, 20), k.Any(-11.5f, 12));
            int land = Owner(p);
            if (Noise(p, 1.6f, 30) < thick[land - 1] || !Free(p)) continue;
            Sapling(k, new(p.X, Height(p) - .02f, p.Y), land, k.Any(.32f, .50f));
        }
    }

    /// <summary>Whether a tree may stand here: not on the road, and not where something is written.</summary>
    static bool Free(Vector2 p)
    {
        // The sizes are half widths: a title clears a box of 3.8 by .84, a stop's name one of 1.9
        // by .52.
        bool Over(float x, float z, float wide, float deep) => Abs(x - p.X) < wide && Abs(z - p.Y) < deep;
        if (Sea(p) > -.3f || (p - Home).Length() < 3.2f || Far(p, LINE) < .42f || Bed(p) < .1f) return false;
        if (Titles.Any(t => Over(t.X, t.Z, 1.9f, .42f))) return false;
        return !Stops.Any(s => (s.Spot - p).Length() < (s.Boss ? .95f : .74f)
            || (s.MarkAt - p).Length() < (s.Boss ? 1.05f : .68f) || Over(s.X, s.NameAt.Z, .95f, .26f));
    }

    /// <summary>A tree of the board: a few cuts, no more.</summary>
    static void Sapling(Carver k, Vector3 at, int land, float s)
    {
        string[][] leaves = [["#5F8F3E", "#79A044", "#C77F38"], ["#6E9A50", "#8AA652", "#5F8F5A"],
            ["#C4572E", "#D08A3E", "#8E3F48"], ["#3F5A6E", "#4A4A78", "#35605E"],
            ["#E6D9BE", "#F1EBDD", "#7F9AA8"]];
        // The cast drops the fraction, so 2.6 can give 0, 1 or 2 and the third colour has the
        // smallest share of the range.
        var leaf = k.Vary(leaves[land - 1][(int)k.Any(0, 2.6f)], .08f);
        if (land is 4 or 5 || k.Any() < .25f)
        {
            k.Turned(at, leaf, 5, (s * .34f, s * .16f), (s * .16f, s * .75f), (s * .26f, s * .75f), (0, s * 1.6f));
            return;
        }
        k.Turned(at, "#6B4B38", 4, (s * .10f, 0), (s * .07f, s * .7f));
        k.Lump(at + new Vector3(0, s * 1.05f, 0), new(s * .38f, s * .5f, s * .38f), leaf, 11, .05f);
    }

    static Vector3 Deep(Vector2 p, float sea) =>
        Vector3.Lerp(Paint.Hex("#3F8FA8"), Paint.Hex("#2F7898"), Math.Clamp(sea * .16f + Noise(p, 3) * .5f - .1f, 0, 1));

    static Carver Water(int detail)
    {
        var k = new Carver(5, detail);
        Vector3? Near(Vector2 p)
        {
            float sea = Sea(p);
            // The sheet reaches a little way under the land, so no gap opens along the coast.
            if (sea < -.3f) return null;
            return sea < .28f ? Paint.Hex("#D3E8E4") : sea < .75f ? Paint.Hex("#7CBCC4") : Deep(p, sea);
        }
        // The last two functions are zero where Near changes colour, at .28 and .75; change the
        // numbers in both places together.
        k.Ground(new(-26, -19), new(26, 16), new Soil(.85f, _ => 0, Near, p => Sea(p) - .28f, p => Sea(p) - .75f), .7f);
        // The coarse outer sheet leaves out the middle but runs 2.5 under the fine sheet on each
        // side. It lies .03 lower, so the fine one covers it there.
        Vector3? Wide(Vector2 p) => Abs(p.X) < 23.5f && p.Y is > -16.5f and < 13.5f ? null : Deep(p, 9);
        k.Ground(new(-52, -44), new(52, 26), new Soil(2.6f, _ => -.03f, Wide), .7f);
        k.Swell(.03f);
        return k;
    }
}
