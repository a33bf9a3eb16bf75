/*
 * Carves fittings for buildings and paths out of a few shared cuts such as Board, Block, Quad and
 * Turned. Most pieces shift the bench with At and hold that shift in a using, so their numbers
 * count from their own origin until the method ends. Dip sets the paint for the bare Quad and Fan
 * calls after it, so it has to come first. Bigger pieces build on smaller ones: a door is two
 * arches, and an arch is an outline handed to Slab. A higher Detail means coarser work with fewer
 * parts.
 */
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

public sealed partial class Carver
{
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
        // The stone is .1 wider on either side and .1 higher than the wood but .025 shallower, so
        // it shows as a rim and does not cover the door.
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
            // The head runs from right to left, which keeps the outline counter-clockwise for
            // Slab. With w = 1, h = 2 and n = 4 it goes from (.5, 1.5) over (0, 2) to (-.5, 1.5).
            // If h were less than w / 2, the curve would start below the foot.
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
        // Front corners are pulled towards the mean of the corners by a fixed length, which bevels
        // the sides; a corner lying right on that mean would have no direction to normalise.
        Vector3 Front(Vector2 q) => new(q - Vector2.Normalize(q - mid) * cut, deep);
        Fan([.. line.Select(Front)]);
        for (int i = 0; i < line.Count; i++)
        {
            // The remainder joins the last corner to the first. With counter-clockwise corners
            // these sides face outwards.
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
        if (Detail == 2) return;
        // Spark appends its vertices from this count on, so Swing can start here and leave the rod
        // and the cloth alone.
        int from = Model.Vertices.Count;
        Spark(new(0, -l * .42f, .015f), w * .3f, sign, 0, .02f);
        Swing(from, There(default).Y);
    }

    /// <summary>A tapering chimney; warm means that there is a fire under it.</summary>
    public void Chimney(Vector3 at, float w, float h, Paint stone, bool warm = true)
    {
        using var _ = At(at);
        for (int side = 0; side < 4; side++)
            using (At(0, 0, 0, side * 90))
            using (At(0, 0, w / 2, 0, -3)) Stones(w * .98f, h, stone, .26f, .04f);
        Stay = true;
        Block(new(0, h / 2, 0), new(w * .43f, h / 2, w * .43f), stone);
        Stay = false;
        Block(new(0, h + .05f, 0), new(w * .5f, .07f, w * .5f), stone);
        if (!warm) return;
        // The cap ends at h + .12 and this glowing block at h + .135, so .015 of it shows above
        // the stone.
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
                // Odd rows turn by half a stone, 22.5 degrees with eight sides, so that upright
                // joints do not run through.
                using (At(0, i * h / rows, 0, (s + i % 2 * .5f) * 360f / sides))
                using (At(0, 0, k * .93f)) Board(0, h / rows / 2, wide * 1.02f, h / rows + .01f, .07f + Any(0, .02f), Vary(stone, .10f));
            }
        Turned(default, stone, sides * 2, (r * .97f, 0), (r * .89f, h));
    }

    /// <summary>A lantern on a post: the light along every path.</summary>
    public void Lantern(Vector3 at, float h = 1.05f, bool lit = true)
    {
        using var _ = At(at, Any(-8, 8));
        Turned(default, "#4A3A44", 6, (.075f, 0), (.075f, .06f), (.028f, .12f), (.022f, h));
        // The glass begins 1.2 * .075 = .09 below the lamp's origin, so it rests exactly on the
        // post's top at h.
        LampHead(new(0, h + .09f, 0), .075f, lit);
    }

    /// <summary>The light itself under its little roof.</summary>
    public void LampHead(Vector3 at, float r, bool lit = true)
    {
        using var _ = At(at);
        Turned(default, lit ? Paint.Of("#FFC061", 0, .5f, .75f) : "#3B3248", 5, (r * .7f, -r * 1.2f), (r, r * .6f), (r * .5f, r * .8f));
        Turned(default, "#4A3A44", 5, (r * 1.5f, r * .6f), (r * .9f, r * 1.3f), (0, r * 2));
        if (lit) Shine(new(0, .05f, 0), 2.4f);
    }
}
