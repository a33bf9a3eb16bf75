namespace Quarnel.Desktop;

/// <summary>Copies of one mesh in one material: one draw call.</summary>
sealed class MeshBatch(Mesh mesh, Material material)
{
    MeshCopy[] m_copies = new MeshCopy[4];

    public Mesh Mesh => mesh;
    public Material Material => material;
    public SurfaceLook Look;
    public float Nearest;       // the squared distance of its nearest copy from the eye
    public int Count, First, IdleFrames;
    public ReadOnlySpan<MeshCopy> Copies => m_copies.AsSpan(0, Count);

    public ref MeshCopy Add()
    {
        if (Count == m_copies.Length) Array.Resize(ref m_copies, Count * 2);
        return ref m_copies[Count++];
    }
}

/// <summary>Sorts what one pass shows by mesh and material. Batches live on, so that steady pictures allocate nothing.</summary>
sealed class MeshBatches
{
    const int FORGOTTEN_AFTER = 300;

    readonly Dictionary<(Mesh, Material), MeshBatch> m_known = [];
    readonly List<MeshBatch> m_used = [];

    public List<MeshBatch> Used => m_used;

    public void Clear()
    {
        foreach (var batch in m_used) batch.Count = 0;
        m_used.Clear();
    }

    public MeshBatch Of(Mesh mesh, Material material)
    {
        if (!m_known.TryGetValue((mesh, material), out var batch)) m_known[(mesh, material)] = batch = new(mesh, material);
        if (batch.Count > 0) return batch;
        m_used.Add(batch);
        batch.IdleFrames = 0;
        batch.Nearest = float.MaxValue;
        batch.Look = new();
        batch.Look.Take(material.Values);
        return batch;
    }

    /// <summary>What is drawn first spares the painting of what it hides.</summary>
    public void SortNearFirst() => m_used.Sort(static (one, other) => one.Nearest.CompareTo(other.Nearest));

    /// <summary>Once a picture: lets go of meshes that have not been seen for long.</summary>
    public void Forget()
    {
        foreach (var (key, batch) in m_known)
            if (++batch.IdleFrames > FORGOTTEN_AFTER) m_known.Remove(key);
    }
}
