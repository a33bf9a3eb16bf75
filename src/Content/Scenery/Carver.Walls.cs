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
            using (At(Vector3.Transform(new(0, 0, (side % 2 == 0 ? d : w) / 2), Rotation(0, side * 90, 0)), side * 90)) job(side % 2 == 0 ? w : d);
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
}
