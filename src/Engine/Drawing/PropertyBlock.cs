/*
 * Keeps values by property id in three parallel arrays: one slot holds an id, its vector and its
 * picture, and only the first Count slots count. Setters get their slot from Place, getters search
 * with Find and fall back to zero or null. Materials hold their values in such a block too.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>Values that one renderer sets over its material. Read and written as copies; few enough to be searched in a row.</summary>
public sealed class PropertyBlock
{
    int[] m_ids = new int[8];
    Vector4[] m_values = new Vector4[8];
    Texture?[] m_pictures = new Texture?[8];

    public int Count { get; private set; }
    public ReadOnlySpan<int> Ids => m_ids.AsSpan(0, Count);
    public ReadOnlySpan<Vector4> Colours => m_values.AsSpan(0, Count);

    public bool Has(int id) => Find(id) >= 0;
    public float Number(int id) => Colour(id).X;
    public Vector4 Colour(int id) => Find(id) is var at and >= 0 ? m_values[at] : default;
    public Texture? Picture(int id) => Find(id) is var at and >= 0 ? m_pictures[at].OrNone() : null;

    public void Set(int id, float value) => Set(id, new Vector4(value, 0, 0, 0));
    public void Set(int id, Vector4 value) => m_values[Place(id)] = value;
    /// <summary>
    /// A null picture still takes a slot, so Has then says true while Picture gives null.
    /// </summary>
    public void Set(int id, Texture? value) => m_pictures[Place(id)] = value;

    public void Clear()
    {
        // Lets go of the textures, and leaves null pictures for the ids that take these slots
        // next.
        Array.Clear(m_pictures, 0, Count);
        Count = 0;
    }

    public void CopyFrom(PropertyBlock other)
    {
        Clear();
        if (other.Count > m_ids.Length) Grow(other.m_ids.Length);
        Array.Copy(other.m_ids, m_ids, other.Count);
        Array.Copy(other.m_values, m_values, other.Count);
        Array.Copy(other.m_pictures, m_pictures, other.Count);
        Count = other.Count;
    }

    int Find(int id) => m_ids.AsSpan(0, Count).IndexOf(id);

    int Place(int id)
    {
        if (Find(id) is var at and >= 0) return at;
        if (Count == m_ids.Length) Grow(Count * 2);
        m_ids[Count] = id;
        // Clear leaves old vectors behind, so a slot taken again must be zeroed here.
        m_values[Count] = default;
        return Count++;
    }

    void Grow(int size)
    {
        Array.Resize(ref m_ids, size);
        Array.Resize(ref m_values, size);
        Array.Resize(ref m_pictures, size);
    }
}
