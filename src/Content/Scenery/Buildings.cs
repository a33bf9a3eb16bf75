using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

/// <summary>Walls, roofs, windows: what houses are put together from.</summary>
public sealed partial class Carver
{
    /// <summary>Runs a job on each of the four walls of a box; its plane is z = 0, its foot y = 0.</summary>
    public void Walls(float w, float d, Action<float> job)
    {
        for (int side = 0; side < 4; side++)
            using (At(Vector3.Transform(new(0, 0, (side % 2 == 0 ? d : w) / 2), Rotation(0, side * 90, 0)), side * 90))
                job(side % 2 == 0 ? w : d);
    }

    /// <summary>Uneven cut stones on the wall, in courses; wide and tall are the wall's size.</summary>
    public void Stones(float wide, float tall, Paint p, float size = .34f, float deep = .07f)
    {
        size *= 1 + Detail * .8f;
        int rows = Math.Max(1, (int)Round(tall / (size * .8f)));
        float h = tall / rows;
        for (int r = 0; r < rows; r++)
            for (float x = -wide / 2, l; x < wide / 2 - .01f; x += l)
            {
                l = Any(size * .7f, size * 1.35f);
                if (wide / 2 - x - l < size * .5f) l = wide / 2 - x;
                Board(x + l / 2, h * (r + .5f), l, h, deep + Any(0, .025f), Vary(p, .12f));
            }
    }

    /// <summary>A ground floor of stone.</summary>
    public void Stonework(float w, float d, float h, Paint p, float size = .34f)
    {
        Walls(w, d, wide => Stones(wide + .06f, h, p, size));
        Lid(w + .1f, d + .1f, h, p);
    }

    /// <summary>A level top, such as a floor or a table.</summary>
    public void Lid(float w, float d, float y, Paint p)
    {
        Dip(p, y - 1, y);
        Quad(new(-w / 2, y, d / 2), new(w / 2, y, d / 2), new(w / 2, y, -d / 2), new(-w / 2, y, -d / 2));
    }

    /// <summary>A plastered storey in a timber frame, so many bays on the long side.</summary>
    public void Storey(float w, float d, float h, Paint plaster, Paint wood, int bays = 3)
    {
        Walls(w, d, wide =>
        {
            Dip(plaster, 0, h);
            Quad(new(-wide / 2, 0, 0), new(wide / 2, 0, 0), new(wide / 2, h, 0), new(-wide / 2, h, 0));
            Timbers(wide, h, wood, Math.Max(1, (int)Round(bays * wide / Max(w, d))));
        });
        foreach (int x in Sides)
            foreach (int z in Sides)
                Block(new(x * w / 2, h / 2, z * d / 2), new(.075f, h / 2 + .03f, .075f), Vary(wood));
    }

    /// <summary>The beams of one wall: sill, head, posts, and braces in the outer bays.</summary>
    void Timbers(float wide, float h, Paint wood, int bays)
    {
        Board(0, .05f, wide, .11f, .06f, Vary(wood));
        Board(0, h - .05f, wide, .11f, .06f, Vary(wood));
        float bay = wide / bays;
        for (int i = 1; i < bays; i++) Board(-wide / 2 + bay * i, h / 2, .09f, h - .16f, .05f, Vary(wood));
        if (Detail > 1) return;
        float lean = Atan2(bay - .16f, h - .2f) * 180 / PI, l = Sqrt(bay * bay + h * h) - .34f;
        Board(-wide / 2 + bay / 2, h / 2, .075f, l, .04f, Vary(wood), lean);
        if (bays > 1) Board(wide / 2 - bay / 2, h / 2, .075f, l, .04f, Vary(wood), -lean);
    }

    // ---- roofs

    /// <summary>A line down a roof: half the width there, how far out, how high.</summary>
    public record struct Eave(float Half, float Out, float Up);

    /// <summary>A gable roof along x: sagging slopes of hand-cut slates and carved boards at the ends.</summary>
    public void Gable(float w, float d, float h, Paint slate, Paint wood, Paint plaster, float over = .2f)
    {
        Eave[] line = Sag(w / 2 + over, w / 2 + over, d / 2, h, over);
        foreach (int side in Sides)
            using (At(0, 0, 0, side > 0 ? 0 : 180))
            {
                Slates(line, slate);
                foreach (int end in Sides) Verge(line, end, wood);
            }
        foreach (int end in Sides)
            using (At(end * w / 2, 0, 0, end * 90)) Pediment(d, h, plaster, wood);
        Block(new(0, h + .05f, 0), new(w / 2 + over + .04f, .055f, .06f), wood);
    }

    /// <summary>A roof with four slopes up to a point or a short ridge.</summary>
    public void Hip(float w, float d, float h, Paint slate, float over = .2f, float ridge = 0)
    {
        for (int side = 0; side < 4; side++)
            using (At(0, 0, 0, side * 90))
            {
                bool front = side % 2 == 0;
                float half = (front ? w : d) / 2 + over, deep = (front ? d : w) / 2,
                    top = front ? ridge / 2 : 0;
                float shift = front ? 0 : ridge / 2;
                var line = Sag(top + .02f, half, deep - shift, h, over);
                Slates([.. line.Select(e => e with { Out = e.Out + shift })], slate);
            }
    }

    /// <summary>The line of a slope: steep at the ridge, hollow, kicked out at the eaves.</summary>
    Eave[] Sag(float top, float foot, float deep, float h, float over)
    {
        int rows = Math.Max(2, (int)Round(Sqrt(deep * deep + h * h) / (.22f * (1 + Detail * .7f))));
        var line = new Eave[rows + 1];
        for (int i = 0; i <= rows; i++)
        {
            float t = i / (float)rows, q = t * (1 + over / Sqrt(deep * deep + h * h));
            float up = h * (1 - q) - .13f * h * Sin(Min(q, 1) * PI) + .07f + (q > 1 ? (q - 1) * h * .5f : 0);
            line[i] = new(float.Lerp(top, foot, t), deep * q, up);
        }
        return line;
    }

    /// <summary>Rows of slates down a line; each hangs a little differently.</summary>
    public void Slates(Eave[] line, Paint p, float size = .25f)
    {
        size *= 1 + Detail;
        for (int r = 0; r + 1 < line.Length; r++)
        {
            int n = Math.Max(1, (int)Round(line[r + 1].Half * 2 / size));
            float shift = r % 2 * .5f;
            for (int i = 0; i < n + r % 2; i++)
            {
                float from = Math.Clamp((i - shift + (i > 0 ? Any(-.1f, .1f) : 0)) / n, 0, 1);
                float to = Math.Clamp((i + 1 - shift) / n, 0, 1), gap = .012f / n;
                if (to - from > .02f) Slate(line[r], line[r + 1], from + gap, to - gap, Vary(p, .11f));
            }
        }
        Underlay(line, p);
    }

    /// <summary>One slate between two lines of a roof: its face and its lower edge.</summary>
    void Slate(Eave a, Eave b, float from, float to, Paint p)
    {
        float drop = Any(-.01f, .02f), lift = .05f + Any(-.012f, .012f);
        Vector3 Low(float t, float up) => new((t * 2 - 1) * b.Half, b.Up + up - drop, b.Out + drop * .6f);
        Vector3 High(float t) => new((t * 2 - 1) * a.Half, a.Up + .012f, a.Out);
        Dip(p, b.Up - .05f, a.Up);
        Quad(Low(from, lift), Low(to, lift), High(to), High(from), .55f, 0);
        Quad(Low(from, -.02f), Low(to, -.02f), Low(to, lift), Low(from, lift), 0, .7f);
    }

    /// <summary>The slope from below, and what shows between the slates.</summary>
    void Underlay(Eave[] line, Paint p)
    {
        Dip(p, line[^1].Up, line[0].Up);
        Vector3 At(Eave e, int side, float down) => new(e.Half * side, e.Up - down, e.Out);
        int step = Math.Max(1, line.Length / 3);
        for (int r = 0; r + 1 < line.Length; r += step)
        {
            Eave a = line[r], b = line[Math.Min(r + step, line.Length - 1)];
            Quad(At(a, 1, .07f), At(b, 1, .07f), At(b, -1, .07f), At(a, -1, .07f));
        }
        Stay = true;
        for (int r = 0; r + 1 < line.Length; r++)
        {
            Eave a = line[r], b = line[r + 1];
            Quad(At(b, -1, .035f), At(b, 1, .035f), At(a, 1, .035f), At(a, -1, .035f));
        }
        Stay = false;
    }

    /// <summary>The carved board that follows the end of a slope.</summary>
    void Verge(Eave[] line, int end, Paint wood)
    {
        int step = Math.Max(1, line.Length / (4 - Detail));
        for (int i = 0; i + 1 < line.Length; i += step)
        {
            Eave a = line[i], b = line[Math.Min(i + step, line.Length - 1)];
            float x = end * (a.Half + .02f);
            Beam(new(x, a.Up - .01f, a.Out), new(x, b.Up - .01f, b.Out), .07f, Vary(wood, .05f), .15f);
        }
    }

    /// <summary>The wall under a gable, hollow like the slopes above it.</summary>
    void Pediment(float d, float h, Paint plaster, Paint wood)
    {
        Dip(plaster, 0, h);
        Fan([new Vector3(-d / 2, 0, 0), new Vector3(d / 2, 0, 0), new Vector3(d * .25f, h * .34f, 0), new Vector3(d * .12f, h * .62f, 0),
            new Vector3(0, h * .96f, 0), new Vector3(-d * .12f, h * .62f, 0), new Vector3(-d * .25f, h * .34f, 0)]);
        Board(0, .05f, d, .11f, .06f, wood);
        Board(0, h * .42f, .09f, h * .76f, .05f, wood);
    }

    /// <summary>A round roof of slates, from the eaves' radius up to a point.</summary>
    public void Cone(Vector3 at, float r, float h, Paint slate, float bell = .25f)
    {
        using var _ = At(at);
        int rows = Math.Max(3, (int)Round(Sqrt(r * r + h * h) / (.24f * (1 + Detail * .7f))));
        (float R, float Y) Ring(float t) => (r * (1 - t) * (1 - bell * Sin(t * PI)) + .015f, h * t);
        for (int i = 0; i < rows; i++)
        {
            var (r0, y0) = Ring(i / (float)rows);
            var (r1, y1) = Ring((i + 1f) / rows);
            int n = Math.Max(6, (int)(2 * PI * r0 / (.26f * (1 + Detail))));
            for (int s = 0; s < n; s++)
            {
                Dip(Vary(slate, .10f), y0 - .06f, y1);
                float drop = Any(-.012f, .02f), lift = .045f;
                Vector3 P(float q, float y, float t)
                {
                    float a = (s + t + i % 2 * .5f) * 2 * PI / n;
                    return new(Sin(a) * q, y, Cos(a) * q);
                }
                Vector3 a = P(r0 + lift, y0 - drop, .015f), b = P(r0 + lift, y0 - drop, .985f);
                Quad(a, b, P(r1, y1 + .02f, .985f), P(r1, y1 + .02f, .015f), .5f, 0);
                Quad(P(r0 - .03f, y0 - drop - .03f, .015f), P(r0 - .03f, y0 - drop - .03f, .985f), b, a, 0,
                    .7f);
            }
        }
        Stay = true;
        var core = Enumerable.Range(0, rows / 2 + 1).Select(i => Ring(Min(1, i * 2f / rows))).Select(q =>
            (Max(0, q.R * (1 - .09f * Detail) - .04f), q.Y));
        Turned(default, slate, 10, [(r * .3f, 0), (r, -.04f), .. core]);
        Stay = false;
    }

    // ---- openings and what hangs on walls (the wall is the plane z = 0)

    /// <summary>A window with its frame; it glows when somebody is home.</summary>
    public void Window(float x, float y, float w, float h, Paint wood, Paint? shutter = null, bool lit = true)
    {
        using var _ = At(x, y, 0);
        Paint glass = lit && !Bare ? Paint.Of("#FFC061", 0, .6f, .55f) : "#3A2C3C";
        if (Bare) glass = "#2A1A1E";
        Dip(glass, -h, h);
        Quad(new(-w / 2, -h / 2, .03f), new(w / 2, -h / 2, .03f), new(w / 2, h / 2, .03f), new(-w / 2, h / 2, .03f));
        foreach (int s in Sides)
        {
            Board(s * w / 2, 0, .055f, h + .1f, .075f, wood);
            Board(0, s * h / 2, w + .1f, .055f, .08f, wood);
            if (shutter is Paint p) Board(s * w * .80f, 0, w * .46f, h + .02f, .055f, Vary(p, .05f));
        }
        if (Detail > 1) return;
        Board(0, 0, .022f, h, .05f, wood);
        Board(0, 0, w, .022f, .05f, wood);
        if (lit) Shine(new(0, 0, .3f), 1.1f);
    }

    /// <summary>A round-headed door in a stone frame.</summary>
    public void Door(float x, float w, float h, Paint wood, Paint stone, Paint metal)
    {
        using var _ = At(x, 0, 0);
        Arch(w + .2f, h + .1f, .10f, stone);
        Arch(w, h, .125f, wood);
        if (Detail > 1) return;
        foreach (float y in new[] { .25f, .62f }) Board(0, h * y, w * .94f, .05f, .14f, metal);
        Board(w * .3f, h * .45f, .05f, .05f, .17f, metal);
    }

    /// <summary>A slab with a round head.</summary>
    public void Arch(float w, float h, float deep, Paint p)
    {
        int n = Detail > 0 ? 4 : 7;
        List<Vector2> line = [new(w / 2, 0)];
        for (int i = 0; i <= n; i++)
        {
            float a = i * PI / n;
            line.Add(new(Cos(a) * w / 2, h - w / 2 + Sin(a) * w / 2));
        }
        line.Add(new(-w / 2, 0));
        Slab(line, deep, p);
    }

    /// <summary>An outline standing out from the wall, its edge worn.</summary>
    public void Slab(List<Vector2> line, float deep, Paint p, float cut = .02f)
    {
        Dip(p, line.Min(q => q.Y), line.Max(q => q.Y));
        Vector2 mid = new(line.Average(q => q.X), line.Average(q => q.Y));
        Vector3 Front(Vector2 q) => new(q - Vector2.Normalize(q - mid) * cut, deep);
        Fan([.. line.Select(Front)]);
        for (int i = 0; i < line.Count; i++)
        {
            Vector2 a = line[i], b = line[(i + 1) % line.Count];
            Quad(new(a, 0), new(b, 0), Front(b), Front(a), 0, 1);
        }
    }

    /// <summary>A cloth with the Spark on it, hanging from a rod.</summary>
    public void Banner(float x, float y, float w, float l, Paint cloth, Paint sign, float away = .12f)
    {
        using var _ = At(x, y, away);
        Beam(new(-w * .62f, .02f, 0), new(w * .62f, .02f, 0), .045f, "#5A3A28");
        Cloth(cloth, new Vector3(-w / 2, 0, 0), new Vector3(-w / 2, -l * .84f, 0), new Vector3(0, -l, 0), new Vector3(w / 2, -l * .84f, 0),
            new Vector3(w / 2, 0, 0));
        if (Detail < 2) Spark(new(0, -l * .42f, .015f), w * .3f, sign, 0, .02f);
    }

    /// <summary>A tapering chimney; warm means that there is a fire under it.</summary>
    public void Chimney(Vector3 at, float w, float h, Paint stone, bool warm = true)
    {
        using var _ = At(at);
        for (int side = 0; side < 4; side++)
            using (At(0, 0, 0, side * 90))
            using (At(0, 0, w / 2, 0, -3))
                Stones(w * .98f, h, stone, .26f, .04f);
        Stay = true;
        Block(new(0, h / 2, 0), new(w * .43f, h / 2, w * .43f), stone);
        Stay = false;
        Block(new(0, h + .05f, 0), new(w * .5f, .07f, w * .5f), stone);
        if (!warm) return;
        Block(new(0, h + .115f, 0), new(w * .28f, .02f, w * .28f), Paint.Of("#F0641E", 0, .5f, .55f));
        Shine(new(0, h + .4f, 0), 1);
    }

    /// <summary>A round tower of cut stones.</summary>
    public void Tower(Vector3 at, float r, float h, Paint stone, int sides = 8)
    {
        using var _ = At(at);
        int rows = Math.Max(2, (int)(h / (.30f * (1 + Detail * .6f))));
        for (int i = 0; i < rows; i++)
            for (int s = 0; s < sides; s++)
            {
                float k = r * (1.06f - .10f * i / rows), wide = 2 * k * Tan(PI / sides);
                using (At(0, i * h / rows, 0, (s + i % 2 * .5f) * 360f / sides))
                using (At(0, 0, k * .93f))
                    Board(0, h / rows / 2, wide * 1.02f, h / rows + .01f, .07f + Any(0, .02f),
                        Vary(stone, .10f));
            }
        Turned(default, stone, sides * 2, (r * .97f, 0), (r * .89f, h));
    }

    /// <summary>A lantern on a post: the light along every path.</summary>
    public void Lantern(Vector3 at, float h = 1.05f, bool lit = true)
    {
        using var _ = At(at, Any(-8, 8));
        Turned(default, "#4A3A44", 6, (.075f, 0), (.075f, .06f), (.028f, .12f), (.022f, h));
        LampHead(new(0, h + .09f, 0), .075f, lit);
    }

    /// <summary>The light itself under its little roof.</summary>
    public void LampHead(Vector3 at, float r, bool lit = true)
    {
        using var _ = At(at);
        Turned(default, lit ? Paint.Of("#FFC061", 0, .5f, .75f) : "#3B3248", 5, (r * .7f, -r * 1.2f),
            (r, r * .6f), (r * .5f, r * .8f));
        Turned(default, "#4A3A44", 5, (r * 1.5f, r * .6f), (r * .9f, r * 1.3f), (0, r * 2));
        if (lit) Shine(new(0, .05f, 0), 2.4f);
    }
}
