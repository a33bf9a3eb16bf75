/*
 * Tells whether an army stands in a line of sight, by casting rays at trigger spheres on their own
 * layer. Register gives an army a sphere, KeepSpheres moves it along and removes it once the army
 * is dead, and ResetSpheres clears them and reads the size ratio anew. The sight questions come
 * down to CastThreeRays, and GetArmyForCollider turns a hit back into an army through
 * m_colliderList.
 */
namespace Quarnel;

// Each army on the field has a sphere that only rays meet.
public sealed partial class TargetMgr
{
    sealed record LosColliderInfo(Army m_army, SphereCollider m_collider);

    readonly List<LosColliderInfo> m_colliderList = [];
    float m_colliderRatio = 1;

    public int CollisionLayer { get; } = Layers.Find("LOS Targeting");
    public int CollisionLayerMask => 1 << CollisionLayer;

    public void Register(Army army)
    {
        if (IndexOfSphere(army) >= 0) return;
        var node = new Node("LosTargetCollider", CombatMgr.Root) { Layer = CollisionLayer, Position = army.Position };
        var sphere = node.Add<SphereCollider>();
        sphere.IsTrigger = true;
        // Half the scaled width: a width of 4 at a ratio of 1.5 gives a radius of 3. Spheres that
        // exist already keep their size when the ratio changes.
        sphere.Radius = army.Width * m_colliderRatio / 2;
        m_colliderList.Add(new(army, sphere));
    }

    public void UnRegister(Army army)
    {
        var index = IndexOfSphere(army);
        if (index >= 0) RemoveSphere(index);
    }

    public Army? GetArmyForCollider(Collider? collider)
    {
        if (collider == null) return null;
        foreach (var entry in m_colliderList)
            if (entry.m_collider == collider) return entry.m_army;
        return null;
    }

    public bool IsClearLOS(Vector3 position, Vector3 direction, float distance, float width) =>
        !IsLosBlocked(position, direction, distance, width, out _);

    public bool IsLosBlocked(Vector3 position, Vector3 direction, float distance, float width, out Node? hitObject)
    {
        // The outer rays start one unit inside the edges of the width: 6 gives 6 / 2 - 1 = 2 to
        // either side. At a width of 2 the three rays coincide.
        var hit = CastThreeRays(position, direction, distance, spread: width / 2 - 1);
        hitObject = hit?.Node;
        return hit is not null;
    }

    /// <summary>
    /// True can come with a null blocker, when the collider found on the hit node belongs to no
    /// registered army.
    /// </summary>
    public bool IsBlockedLOS(Vector3 position, Vector3 direction, float distance, float width, out Army? blocker)
    {
        var isBlocked = IsLosBlocked(position, direction, distance, width, out var hitObject);
        blocker = GetArmyForCollider(hitObject?.Get<Collider>());
        return isBlocked;
    }

    /// <summary>What the middle ray meets, or else the one to its right, or else the one to its left.</summary>
    internal Collider? CastThreeRays(Vector3 position, Vector3 direction, float distance, float spread)
    {
        // A zero direction points nowhere, so it counts as a clear line.
        if (direction == default) return null;
        var side = direction.Yawed(90) * spread;
        foreach (var start in (ReadOnlySpan<Vector3>)[position, position + side, position - side])
            if (Physics.Cast(new(start, direction), distance, CollisionLayerMask, out var hit)) return hit.Collider;
        return null;
    }

    void ResetSpheres()
    {
        for (var i = m_colliderList.Count - 1; i >= 0; i--) RemoveSphere(i);
        m_colliderRatio = CombatMgr.Instance.CombatInfo.GetFloat("CombatArmyColliderRatio", 1);
    }

    void KeepSpheres()
    {
        // From the end, since a removal shifts the later entries down and a forward walk would
        // skip one.
        for (var i = m_colliderList.Count - 1; i >= 0; i--)
        {
            var (army, sphere) = m_colliderList[i];
            if (army == null || !army.IsAlive || sphere == null) RemoveSphere(i);
            else sphere.Node.Position = army.Position;
        }
    }

    int IndexOfSphere(Army army)
    {
        for (var i = 0; i < m_colliderList.Count; i++)
            if (ReferenceEquals(m_colliderList[i].m_army, army)) return i;
        return -1;
    }

    void RemoveSphere(int index)
    {
        var sphere = m_colliderList[index].m_collider;
        // The sphere may be gone already; its entry has to leave the list even so.
        if (sphere != null)
        {
            sphere.Node.Active = false;
            Node.Destroy(sphere.Node);
        }
        m_colliderList.RemoveAt(index);
    }
}
