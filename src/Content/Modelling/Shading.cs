using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

/// <summary>Bakes soft contact shade into vertices: how much of the sky each of them sees.</summary>
public sealed class Shading
{
    public const float NO_FLOOR = -99;
    const float INSIDE = -1;            // a vertex that sticks in something: its own value would smear over the face
    const float DARK = .05f;

    readonly Model m_model;
    readonly RayTree m_rays;
    readonly int m_count;
    readonly float m_reach, m_floor;
    readonly float[] m_open;

    Shading(Model model, int count, float reach, float floor)
    {
        m_model = model;
        m_count = count;
        m_reach = reach;
        m_floor = floor;
        m_rays = new(model);
        m_open = new float[model.Vertices.Count];
    }

    /// <param name="rays">From each vertex.</param>
    /// <param name="reach">Things farther away throw no shade.</param>
    /// <param name="prune">Takes off the triangles that no ray can leave: nobody will see them.</param>
    public static Model Bake(Model model, int rays = 48, float reach = .6f, float floor = 0, bool prune = false)
    {
        var shading = new Shading(model, rays, reach, floor);
        shading.Look();
        if (prune) shading.Prune();
        shading.Borrow();
        for (int i = 0; i < model.Vertices.Count; i++)
            model.Vertices[i] = model.Vertices[i] with { Shade = shading.m_open[i] < 0 ? .3f : shading.m_open[i] };
        return model;
    }

    void Look()
    {
        Parallel.For(0, m_open.Length, i => m_open[i] = Open(m_model.Vertices[i].Place, m_model.Vertices[i].Normal, i));
        // all corners dark, but the middle of the face may still show
        var middles = new float[m_model.Triangles];
        Parallel.For(0, middles.Length, t => middles[t] = Brightest(t) <= DARK ? OpenMiddle(t) : 0);
        for (int t = 0; t < middles.Length; t++)
            if (middles[t] > DARK && Brightest(t) <= DARK)
                for (int j = t * 3; j < t * 3 + 3; j++) m_open[m_model.Indices[j]] = middles[t];
    }

    float Brightest(int t) =>
        Max(m_open[m_model.Indices[t * 3]], Max(m_open[m_model.Indices[t * 3 + 1]], m_open[m_model.Indices[t * 3 + 2]]));

    float OpenMiddle(int t)
    {
        Vertex a = m_model.Vertices[m_model.Indices[t * 3]], b = m_model.Vertices[m_model.Indices[t * 3 + 1]], c = m_model.Vertices[m_model.Indices[t * 3 + 2]];
        return Open((a.Place + b.Place + c.Place) / 3, Vector3.Normalize(a.Normal + b.Normal + c.Normal + new Vector3(1e-5f)), t);
    }

    /// <summary>Share of open sky over a point; what is near closes more of it.</summary>
    float Open(Vector3 place, Vector3 normal, int salt)
    {
        var from = place + normal * .004f;
        float open = 0;
        int fromInside = 0;
        for (int k = 0; k < m_count; k++)
        {
            var way = Spread(normal, (k + .5f) / m_count, (k * .6180340f + salt * .7548777f) % 1);
            float length = m_reach;
            int hit = m_rays.Hit(from, way, ref length);
            if (hit >= 0 && Vector3.Dot(m_model.Cross(hit), way) > 0) fromInside++;
            if (way.Y < 0 && m_floor > -9 && (m_floor - from.Y) / way.Y is var down && down < length && down > 0) (length, hit) = (down, 0);
            open += hit < 0 ? 1 : length / m_reach * .85f;
        }
        return fromInside > m_count * .4f ? INSIDE : open / m_count;
    }

    void Prune()
    {
        var left = new List<int>();
        for (int t = 0; t < m_model.Triangles; t++)
            if (Brightest(t) > .02f) left.AddRange(m_model.Indices[(t * 3)..(t * 3 + 3)]);
        m_model.Indices.Clear();
        m_model.Indices.AddRange(left);
    }

    /// <summary>Vertices inside of things take a little less than their neighbours have.</summary>
    void Borrow()
    {
        for (int pass = 0; pass < 4; pass++)
        {
            var sums = new float[m_open.Length];
            var counts = new int[m_open.Length];
            for (int i = 0; i < m_model.Indices.Count; i++)
            {
                int a = m_model.Indices[i], b = m_model.Indices[i % 3 == 2 ? i - 2 : i + 1];
                if (m_open[a] >= 0) (a, b) = (b, a);
                if (m_open[a] >= 0 || m_open[b] < 0) continue;
                sums[a] += m_open[b];
                counts[a]++;
            }
            for (int i = 0; i < sums.Length; i++) if (m_open[i] < 0 && counts[i] > 0) m_open[i] = sums[i] / counts[i] * .8f;
        }
    }

    /// <summary>A direction over a face, towards its normal more often than to the sides; a and b run from 0 to 1.</summary>
    public static Vector3 Spread(Vector3 normal, float a, float b)
    {
        var side = Vector3.Normalize(Vector3.Cross(Abs(normal.Y) < .9f ? Vector3.UnitY : Vector3.UnitX, normal));
        var other = Vector3.Cross(normal, side);
        float radius = Sqrt(a), angle = 2 * PI * b;
        return Vector3.Normalize(side * (radius * Cos(angle)) + other * (radius * Sin(angle)) + normal * Sqrt(Max(0, 1 - a)));
    }
}
