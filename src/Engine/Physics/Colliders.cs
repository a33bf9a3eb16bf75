/*
 * Keeps the colliders that enter at OnCreated and leave at OnDestroyed, for the trigger tests of
 * Bodies and the rays of Physics. Both casts need a ray of unit direction, which Physics provides.
 */
namespace Quarnel.Engine;

/// <summary>All colliders of a World.</summary>
sealed class Colliders
{
    readonly List<Collider> m_all = [];

    public IReadOnlyList<Collider> All => m_all;

    public void Add(Collider collider) => m_all.Add(collider);

    public void Remove(Collider collider) => m_all.Remove(collider);

    public bool Cast(in Ray ray, float length, int mask, ref Hit hit)
    {
        foreach (var collider in m_all)
        {
            if (!Counts(collider, mask) || !collider.Cast(ray, length, out var distance)) continue;
            // Each hit shortens the ray, so a later collider counts only if it is met no farther
            // away.
            length = distance;
            hit = new() { Collider = collider, Point = ray.At(distance), Distance = distance };
        }
        return hit.Collider is not null;
    }

    public int CastAll(in Ray ray, float length, int mask, Span<Hit> into)
    {
        var count = 0;
        foreach (var collider in m_all)
        {
            if (!Counts(collider, mask) || !collider.Cast(ray, length, out var distance)) continue;
            // Sorts each hit into place. With room for three and distances 1, 4, 6, a new 3 goes
            // to index 1, 4 moves up and 6 drops out.
            var at = count;
            while (at > 0 && into[at - 1].Distance > distance) at--;
            if (at == into.Length) continue;
            if (count < into.Length) count++;
            into[at..(count - 1)].CopyTo(into[(at + 1)..]);
            into[at] = new() { Collider = collider, Point = ray.At(distance), Distance = distance };
        }
        return count;
    }

    /// <summary>
    /// Layer 3 needs the bit of value 8 in the mask.
    /// </summary>
    static bool Counts(Collider collider, int mask) => collider is { IsLive: true, IsLeaving: false } && (mask >> collider.Node.Layer & 1) != 0;
}
