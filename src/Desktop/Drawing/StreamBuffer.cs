using Silk.NET.OpenGL;

namespace Quarnel.Desktop;

/// <summary>Numbers that are gathered anew for each picture and sent in one go.</summary>
sealed unsafe class StreamBuffer<T>(GL gl, BufferTargetARB target) where T : unmanaged
{
    readonly uint m_id = gl.GenBuffer();
    T[] m_items = new T[256];

    public uint Id => m_id;
    public int Count { get; private set; }

    public void Clear() => Count = 0;

    public Span<T> Take(int count)
    {
        var first = Count;
        Count += count;
        if (Count > m_items.Length) Array.Resize(ref m_items, Math.Max(Count, m_items.Length * 2));
        return m_items.AsSpan(first, count);
    }

    /// <summary>A fresh block each time, so that nothing waits for the picture before.</summary>
    public void Upload()
    {
        gl.BindBuffer(target, m_id);
        gl.BufferData(target, (nuint)(m_items.Length * sizeof(T)), null, BufferUsageARB.StreamDraw);
        fixed (T* items = m_items) gl.BufferSubData(target, 0, (nuint)(Count * sizeof(T)), items);
    }
}
