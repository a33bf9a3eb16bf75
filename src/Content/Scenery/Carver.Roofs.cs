/*
 * Builds roofs out of single slates. For gables and hips, Sag works out one slope as a line of
 * Eaves from ridge to foot, and Slates, Underlay and Verge all read it in that order. A slope is
 * made facing +z, and At turns the frame to set it on its side of the house. Cone instead works in
 * rings from the eaves up to the tip. Under the slates lies a plain layer carved with Stay on,
 * which closes the gaps between them.
 */
using System.Numerics;
using static System.MathF;
using static Quarnel.Content.Craft;

namespace Quarnel.Content;

public sealed partial class Carver
{
    /// <summary>A line down a roof: half the width there, how far out, how high.</summary>
    public record struct Eave(float Half, float Out, float Up);

    /// <summary>A gable roof along x: sagging slopes of hand-cut slates and carved boards at the ends.</summary>
    public void Gable(float w, float d, float h, Paint slate, Paint wood, Paint plaster, float over = .2f)
    {
        // Top and foot are equally wide, so the slope is a rectangle; both sides use the same line
        // and meet at the ridge.
        Eave[] line = Sag(w / 2 + over, w / 2 + over, d / 2, h, over);
        foreach (int side in Sides)
            using (At(0, 0, 0, side > 0 ? 0 : 180))
            {
                Slates(line, slate);
                foreach (int end in Sides) Verge(line, end, wood);
            }
        // Turned by 90 degrees either way, the wall's local x runs along the depth of the house
        // and its face looks outwards.
        foreach (int end in Sides)
            using (At(end * w / 2, 0, 0, end * 90)) Pediment(d, h, plaster, wood);
        // The ridge beam spans h - .005 to h + .105 and so covers the slates' upper edges, near h
        // + .08.
        Block(new(0, h + .05f, 0), new(w / 2 + over + .04f, .055f, .06f), wood);
    }

    /// <summary>A roof with four slopes up to a point or a short ridge.</summary>
    public void Hip(float w, float d, float h, Paint slate, float over = .2f, float ridge = 0)
    {
        for (int side = 0; side < 4; side++)
            using (At(0, 0, 0, side * 90))
            {
                bool front = side % 2 == 0;
                float half = (front ? w : d) / 2 + over, deep = (front ? d : w) / 2, top = front ? ridge / 2 : 0;
                // The end slopes start where the ridge ends and run that much less, so they still
                // reach the wall. With w 4 and ridge 2 they start 1 out and run 1 more.
                float shift = front ? 0 : ridge / 2;
                var line = Sag(top + .02f, half, deep - shift, h, over);
                Slates([.. line.Select(e => e with { Out = e.Out + shift })], slate);
            }
    }

    /// <summary>The line of a slope: steep at the ridge, hollow, kicked out at the eaves.</summary>
    Eave[] Sag(float top, float foot, float deep, float h, float over)
    {
        // A run of 1 and a height of 1 make a slope of 1.41, which gives 6 rows at full detail and
        // 3 at detail 2.
        int rows = Math.Max(2, (int)Round(Sqrt(deep * deep + h * h) / (.22f * (1 + Detail * .7f))));
        var line = new Eave[rows + 1];
        for (int i = 0; i <= rows; i++)
        {
            // q is 1 above the wall and goes beyond it for the overhang: with over .2 on that
            // slope it ends at 1.14.
            float t = i / (float)rows, q = t * (1 + over / Sqrt(deep * deep + h * h));
            // A straight fall, less a hollow of .13 h at the middle, plus a lift of .07. Past the
            // wall half the fall is given back, which makes the kick. For h = 1 and q = .5 this is
            // .5 - .13 + .07 = .44.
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
                // Odd rows are shifted by half a slate and get one more, and the clamp cuts both
                // ends to halves. With n = 4 the first runs from 0 to .125 and the last from about
                // .875 to 1.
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
        // The lower edge is lifted by about .05 while the upper lies at .012, so a slate overlaps
        // the top of the row below it.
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
        // The side seen from below needs only about three broad strips; the Min further down
        // shortens the last when the rows don't divide evenly.
        int step = Math.Max(1, line.Length / 3);
        for (int r = 0; r + 1 < line.Length; r += step)
        {
            Eave a = line[r], b = line[Math.Min(r + step, line.Length - 1)];
            Quad(At(a, 1, .07f), At(b, 1, .07f), At(b, -1, .07f), At(a, -1, .07f));
        }
        // This second layer faces up and follows every row, just under the slates. Stay is false
        // afterwards, whatever it was before.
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
            // Takes the width at the upper end for both ends of the board, which suits slopes of
            // constant width.
            float x = end * (a.Half + .02f);
            Beam(new(x, a.Up - .01f, a.Out), new(x, b.Up - .01f, b.Out), .07f, Vary(wood, .05f), .15f);
        }
    }

    /// <summary>The wall under a gable, hollow like the slopes above it.</summary>
    void Pediment(float d, float h, Paint plaster, Paint wood)
    {
        Dip(plaster, 0, h);
        // The outline stays under the hollow slope: at a quarter of d the wall is .34 h high,
        // while Sag gives .37 h + .07.
        Fan([new Vector3(-d / 2, 0, 0), new Vector3(d / 2, 0, 0), new Vector3(d * .25f, h * .34f, 0), new Vector3(d * .12f, h * .62f, 0),
            new Vector3(0, h * .96f, 0), new Vector3(-d * .12f, h * .62f, 0), new Vector3(-d * .25f, h * .34f, 0)]);
        Board(0, .05f, d, .11f, .06f, wood);
        Board(0, h * .42f, .09f, h * .76f, .05f, wood);
    }

    /// <summary>A round roof of slates, from the eaves' radius up to a point.</summary>
    public void Cone(Vector3 at, float r, float h, Paint slate, float bell = .25f)
    {
        using var _ = At(at);
        // Ring narrows towards the tip and bends inwards by bell: halfway up, with bell .25, the
        // radius is .375 r + .015. The .015 keeps the tip from shrinking to nothing.
        int rows = Math.Max(3, (int)Round(Sqrt(r * r + h * h) / (.24f * (1 + Detail * .7f))));
        (float R, float Y) Ring(float t) => (r * (1 - t) * (1 - bell * Sin(t * PI)) + .015f, h * t);
        for (int i = 0; i < rows; i++)
        {
            var (r0, y0) = Ring(i / (float)rows);
            var (r1, y1) = Ring((i + 1f) / rows);
            // Counted anew from the radius of each row, so slates keep about the same width until
            // the floor of six near the tip.
            int n = Math.Max(6, (int)(2 * PI * r0 / (.26f * (1 + Detail))));
            for (int s = 0; s < n; s++)
            {
                Dip(Vary(slate, .10f), y0 - .06f, y1);
                float drop = Any(-.012f, .02f), lift = .045f;
                Vector3 P(float q, float y, float t)
                {
                    // Odd rows turn by half a slate to break the joints; on a closed ring no ends
                    // need cutting.
                    float a = (s + t + i % 2 * .5f) * 2 * PI / n;
                    return new(Sin(a) * q, y, Cos(a) * q);
                }
                Vector3 a = P(r0 + lift, y0 - drop, .015f), b = P(r0 + lift, y0 - drop, .985f);
                // The upper edge ends .02 above the next ring and closer in than the next row's
                // lower edge, which therefore covers it.
                Quad(a, b, P(r1, y1 + .02f, .985f), P(r1, y1 + .02f, .015f), .5f, 0);
                Quad(P(r0 - .03f, y0 - drop - .03f, .015f), P(r0 - .03f, y0 - drop - .03f, .985f), b, a, 0, .7f);
            }
        }
        Stay = true;
        // The core takes every second ring and lies .04 further in. It shrinks by 9% more for each
        // step of Detail, since fewer flat slates cut deeper inside the circle.
        var core = Enumerable.Range(0, rows / 2 + 1).Select(i => Ring(Min(1, i * 2f / rows))).Select(q =>
            (Max(0, q.R * (1 - .09f * Detail) - .04f), q.Y));
        // The first two rings form the underside, from .3 r out to the eaves; the core then climbs
        // from there.
        Turned(default, slate, 10, [(r * .3f, 0), (r, -.04f), .. core]);
        Stay = false;
    }
}
