/*
 * Builds a painted mesh from the solids by reading them as one distance field, negative inside the
 * clay. Far walks the solids in the order they were put; Outward, Bend and Tie sample it for
 * normals, wear and bone shares. Build casts a net over the field, whittles it if asked, then
 * ties, paints, tints and facets. Parallel workers read the solids meanwhile, so none may be added
 * until Build returns.
 */
using System.Numerics;
using static System.MathF;

namespace Quarnel.Content;

public sealed partial class Clay
{
    const float REACH = .05f;           // beyond this a solid does not matter to its neighbours
    const float JOINT = .014f;          // how softly two bones share a joint
    const float LONGEST = .22f;         // edges that the knife leaves

    /// <summary>How far outside of everything a point lies; nearest receives the same for each bone.</summary>
    float Far(Vector3 point, Span<float> nearest)
    {
        float far = 1e3f;
        nearest.Fill(1e3f);
        foreach (ref readonly var solid in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(m_solids))
        {
            // Lowering the distance moves the surface outward, and only for solids already walked,
            // since later ones meet the lowered value.
            if (solid.Op == Op.Grow) { far -= solid.Blend; continue; }
            float away = Vector3.Max(Vector3.Max(solid.Low - point, point - solid.High), Vector3.Zero).LengthSquared();
            float limit = solid.Blend + REACH;
            // Far from its box an Add needs only the gap to that box, and a Cut changes nothing. A
            // Clip is worked out at any distance, because it removes what lies outside of it.
            if (solid.Op != Op.Clip && away > limit * limit)
            {
                if (solid.Op == Op.Add) far = Min(far, Sqrt(away));
                continue;
            }
            var local = Vector3.Transform(point, solid.ToBone);
            if (solid.Mirrored) local.X = -local.X;
            float own = solid.Far(local) * solid.Size;
            if (solid.Op == Op.Cut) own = -own;
            // The seam is softest where both distances are equal: Blend .03 gives .03 * .25 =
            // .0075. It fades to 0 once they differ by Blend; 1e-5 prevents division by zero.
            float soft = Max(solid.Blend - Abs(far - own), 0) / Max(solid.Blend, 1e-5f);
            soft = soft * soft * solid.Blend * .25f;
            if (solid.Op != Op.Add) { far = Max(far, own) + soft; continue; }
            // Cuts and clips claim no bone, so they leave the shares in Tie alone.
            if (nearest.Length > 0) nearest[solid.Bone] = Min(nearest[solid.Bone], own);
            far = Min(far, own) - soft;
        }
        return far;
    }

    float Far(Vector3 point) => Far(point, default);

    Vector3 Outward(Vector3 point)
    {
        float step = m_cell * .4f;
        Vector3 x = new(step, 0, 0), y = new(0, step, 0), z = new(0, 0, step);
        var slope = new Vector3(Far(point + x) - Far(point - x), Far(point + y) - Far(point - y), Far(point + z) - Far(point - z));
        return slope.LengthSquared() > 1e-14f ? Vector3.Normalize(slope) : Vector3.UnitY;
    }

    /// <summary>Cuts the clay into planes, ties them to the bones and paints them.</summary>
    public Model Build()
    {
        var (places, indices) = new SurfaceNet(Far, Outward, m_cell, Room()).Cast();
        if (m_stray > 0) (places, indices) = Whittle.Cut(places, indices, m_stray, LONGEST);
        var vertices = new Vertex[places.Count];
        Parallel.For(0, places.Count, i => vertices[i] = Tie(places[i]));
        var model = new Model { Vertices = [.. vertices], Indices = indices };
        model.Colour(m_paint);
        // Tints mix into the colour already there, so they follow the paint.
        foreach (var (at, reach, colour, amount) in m_tints) Blush(model, at, reach, colour, amount);
        return m_crisp > 0 ? Hand(model.Facet(m_crisp)) : model;
    }

    (Vector3 Low, Vector3 High) Room()
    {
        Vector3 low = new(1e9f), high = new(-1e9f);
        foreach (var solid in m_solids)
            if (solid.Op == Op.Add) (low, high) = (Vector3.Min(low, solid.Low), Vector3.Max(high, solid.High));
        // Grow pushes the surface beyond the boxes, so its total widens the room too.
        var rim = new Vector3(m_cell * 2.5f + m_grown);
        return (low - rim, high + rim);
    }

    /// <summary>A vertex held by its two nearest bones, worn where the surface bends outward.</summary>
    Vertex Tie(Vector3 place)
    {
        Span<float> near = stackalloc float[m_rig.Count];
        var normal = Outward(place);
        Far(place, near);
        int first = 0;
        for (int b = 0; b < near.Length; b++) if (near[b] < near[first]) first = b;
        // In a rig of one bone, second equals first and Share becomes .5.
        int second = first == 0 ? 1 % near.Length : 0;
        for (int b = 0; b < near.Length; b++) if (b != first && near[b] < near[second]) second = b;
        float bend = Bend(place, normal);
        // Equal distances share .5, a gap of JOINT gives first about .73, and a second bone still
        // at 1e3 gets nothing. With m_edge 1, a bend of .2 wears .3, but -.2 wears -.6.
        return new Vertex
        {
            Place = place, Normal = normal, Bone = first, Other = second,
            Share = 1 / (1 + Exp(-(near[second] - near[first]) / JOINT)),
            Worn = m_edge * (bend > 0 ? Max(0, bend - .10f) * 3f : bend * 3f)
        };
    }

    /// <summary>How fast the surface falls away around a point.</summary>
    float Bend(Vector3 place, Vector3 normal)
    {
        const float Step = .016f;
        var a = Vector3.Normalize(Vector3.Cross(normal, Abs(normal.Y) < .9f ? Vector3.UnitY : Vector3.UnitX));
        var b = Vector3.Cross(normal, a);
        // The place is taken to lie on the surface, so a plane gives 0; a ball of radius .08 gives
        // about .1, where Tie begins to count wear.
        return (Far(place + a * Step) + Far(place - a * Step) + Far(place + b * Step) + Far(place - b * Step)) / (4 * Step);
    }

    static void Blush(Model model, Vector3 at, float reach, Vector3 colour, float amount)
    {
        for (int i = 0; i < model.Vertices.Count; i++)
        {
            var v = model.Vertices[i];
            float near = Max(0, 1 - (v.Place - at).Length() / reach);
            // Halfway out near is .5, which mixes in half of amount; beyond reach nothing changes.
            v.Colour = Vector3.Lerp(v.Colour, colour, amount * near * near * (3 - 2 * near));
            model.Vertices[i] = v;
        }
    }

    /// <summary>A painter's hand: each cut took the paint a little differently.</summary>
    static Model Hand(Model model)
    {
        for (int i = 0; i < model.Vertices.Count; i++)
        {
            var v = model.Vertices[i];
            // Adding 20 keeps the numbers positive, so the casts round one way. Normals in the
            // same step get the same factor, between .955 and 1.045.
            uint cut = (uint)((int)(v.Normal.X * 9 + 20) * 73856093 ^ (int)(v.Normal.Y * 9 + 20) * 19349663 ^ (int)(v.Normal.Z * 9 + 20) * 83492791);
            v.Colour *= 1 + ((cut >> 7 & 255) / 255f - .5f) * .09f;
            model.Vertices[i] = v;
        }
        return model;
    }
}
