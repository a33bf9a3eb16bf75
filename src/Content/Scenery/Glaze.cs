using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>The last coat: contact shade and lamplight go into the corners, hidden faces come off.</summary>
public static class Glaze
{
    /// <summary>For what lies on nothing.</summary>
    public const float NO_FLOOR = -9;

    /// <summary>Finishes a mesh; floor is the height of the ground it will stand on.</summary>
    public static Model Finish(Carver k, float reach = 1.6f, float floor = 0, float fine = .9f) =>
        Finish(k.Model, k.Lamps, reach, floor, fine, k.Detail);

    /// <summary>The same with neighbours, which throw shade on the mesh but are finished by themselves.</summary>
    public static Model Finish(Model raw, List<(Vector3 At, float Reach)> lamps, float reach, float floor, float fine,
        int detail = 0, params Model[] near)
    {
        var bare = Visible(raw, new RayTree(raw), floor);
        var m = detail > 0 ? bare : bare.Divided(fine);
        var all = new Model();
        all.Add(m);
        foreach (var other in near) all.Add(other);
        var rays = new RayTree(all);
        var middle = Middles(m);
        Parallel.For(0, m.Vertices.Count, i =>
        {
            var q = m.Vertices[i];
            var at = Vector3.Lerp(q.Place, middle[i], .15f); // the very corner often sticks in a neighbour
            var inner = Vector3.Lerp(q.Place, middle[i], .6f);
            q.Shade = Max(Open(rays, all, at, q.Normal, i, reach, floor, 24), .9f * Open(rays, all, inner, q.Normal, i, reach, floor, 16));
            q.Lamplight = Lamplight(rays, at, q.Normal, lamps);
            m.Vertices[i] = q;
        });
        Borrow(m);
        return m;
    }

    /// <summary>Corners that stick in something take their shade from the rest of their face.</summary>
    static void Borrow(Model m)
    {
        for (int pass = 0; pass < 4; pass++)
        {
            var sum = new float[m.Vertices.Count];
            var n = new int[m.Vertices.Count];
            for (int t = 0; t < m.Indices.Count; t += 3)
                for (int j = 0; j < 3; j++)
                    for (int o = 1; o < 3; o++)
                        if (m.Vertices[m.Indices[t + j]].Shade < 0 && m.Vertices[m.Indices[t + (j + o) % 3]].Shade >= 0)
                        {
                            sum[m.Indices[t + j]] += m.Vertices[m.Indices[t + (j + o) % 3]].Shade;
                            n[m.Indices[t + j]]++;
                        }
            for (int i = 0; i < n.Length; i++) if (n[i] > 0) m.Vertices[i] = m.Vertices[i] with { Shade = sum[i] / n[i] };
        }
        for (int i = 0; i < m.Vertices.Count; i++) if (m.Vertices[i].Shade < 0) m.Vertices[i] = m.Vertices[i] with { Shade = .55f };
    }

    /// <summary>For each corner, the middle of the faces that share it.</summary>
    static Vector3[] Middles(Model m)
    {
        var sum = new Vector3[m.Vertices.Count];
        var n = new int[m.Vertices.Count];
        for (int t = 0; t < m.Indices.Count; t += 3)
        {
            var mid = (m.Vertices[m.Indices[t]].Place + m.Vertices[m.Indices[t + 1]].Place + m.Vertices[m.Indices[t + 2]].Place) / 3;
            for (int j = 0; j < 3; j++) { sum[m.Indices[t + j]] += mid; n[m.Indices[t + j]]++; }
        }
        for (int i = 0; i < sum.Length; i++) sum[i] = n[i] > 0 ? sum[i] / n[i] : m.Vertices[i].Place;
        return sum;
    }

    /// <summary>How much of the sky a point sees: 0 none, 1 all, -1 when it lies inside of something.</summary>
    static float Open(RayTree rays, Model m, Vector3 p, Vector3 n, int salt, float reach, float floor, int count)
    {
        var from = p + n * .006f;
        float seen = 0;
        int buried = 0;
        for (int k = 0; k < count; k++)
        {
            var d = Shading.Spread(n, (k + .5f) / count, (k * .6180340f + salt * .7548777f) % 1);
            float t = reach;
            int face = rays.Hit(from, d, ref t);
            bool hit = face >= 0;
            if (hit && Behind(m, face, d)) buried++;
            float ground = d.Y < 0 ? (floor - from.Y) / d.Y : -1;
            if (ground > 0 && ground < t) { t = ground; hit = true; }
            seen += hit ? t / reach * .85f : 1;
        }
        return buried > count * .45f ? -1 : seen / count;
    }

    /// <summary>Whether a ray meets a face from its back.</summary>
    static bool Behind(Model m, int face, Vector3 d) => Vector3.Dot(m.Cross(face), d) > 0;

    /// <summary>Light of the lamps near a point that nothing stands in the way of.</summary>
    static float Lamplight(RayTree rays, Vector3 p, Vector3 n, List<(Vector3 At, float Reach)> lamps)
    {
        float sum = 0;
        foreach (var (at, reach) in lamps)
        {
            var d = at - p;
            float far = d.Length();
            if (far > reach * 2.2f) continue;
            d /= far;
            float face = Vector3.Dot(n, d) * .65f + .35f, fade = 1 - far / (reach * 2.2f);
            if (face <= 0) continue;
            if (far > .22f && rays.Meets(p + n * .01f, d, far - .22f)) continue;
            sum += face * fade * fade / (.25f + far * far / (reach * reach) * 1.6f) * .5f;
        }
        return Min(sum, 1.6f);
    }

    /// <summary>Leaves out the faces from which every ray ends on the inside of something.</summary>
    static Model Visible(Model m, RayTree rays, float floor)
    {
        var keep = new bool[m.Triangles];
        Parallel.For(0, m.Triangles, t =>
        {
            Vertex a = m.Vertices[m.Indices[t * 3]], b = m.Vertices[m.Indices[t * 3 + 1]], c = m.Vertices[m.Indices[t * 3 + 2]];
            int spots = a.Stays ? 0 : (int)Math.Clamp(Vector3.Cross(b.Place - a.Place, c.Place - a.Place).Length() * 60, 4, 40);
            keep[t] = spots == 0;
            for (int i = 0; i < spots && !keep[t]; i++)
            {
                float u = Sqrt((i + .5f) / spots), w = (i * .6180340f + .3f) % 1; // evenly over the triangle
                keep[t] = Seen(m, rays, a.Place * (1 - u) + b.Place * (u * (1 - w)) + c.Place * (u * w), a.Normal, t + i, floor);
            }
        });
        var left = new Model();
        left.Vertices.AddRange(m.Vertices);
        for (int t = 0; t < keep.Length; t++)
            if (keep[t]) for (int j = 0; j < 3; j++) left.Indices.Add(m.Indices[t * 3 + j]);
        return left.Packed();
    }

    static bool Seen(Model m, RayTree rays, Vector3 p, Vector3 n, int salt, float floor)
    {
        const int Count = 12;
        var from = p + n * .004f;
        if (from.Y < floor - .01f) return false;
        int free = 0;
        for (int k = 0; k < Count; k++)
        {
            var d = Shading.Spread(n, (k + .5f) / Count, (k * .6180340f + salt * .7548777f) % 1);
            if (d.Y < 0 && (floor - from.Y) / d.Y < .02f) continue;
            float t = 60;
            int hit = rays.Hit(from, d, ref t);
            if (hit < 0) { free++; continue; }
            if (!Behind(m, hit, d)) free++;
        }
        return free > 1;
    }
}
