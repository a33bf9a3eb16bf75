/*
 * Encodes records into a pooled buffer that fills towards its start, with m_at at the first byte
 * written. A value goes in before its header, and a nested record before its length, so nothing is
 * moved or measured beforehand. Every write reserves its room first, which may swap the buffer, so
 * a span from Written holds only until the next write or Dispose.
 */
using System.Buffers;
using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace net.quarnel.proto;

/// <summary>Fills its buffer from the end, last field first, so that every length is known when its header comes.</summary>
public sealed class ProtoWriter : IDisposable
{
    /// <summary>
    /// Five bytes for a 32-bit header and ten for a 64-bit number, at seven bits a byte.
    /// </summary>
    const int LONGEST = 15;    // a header and a number

    byte[] m_bytes = ArrayPool<byte>.Shared.Rent(4096);
    int m_at;

    public ProtoWriter() => m_at = m_bytes.Length;

    public ReadOnlySpan<byte> Written => m_bytes.AsSpan(m_at);

    public void Dispose()
    {
        ArrayPool<byte>.Shared.Return(m_bytes);
        m_bytes = [];
        m_at = 0;
    }

    internal void Int(uint tag, int value) => Long(tag, value);
    /// <summary>
    /// Keeps small negatives short: -3 becomes -6 ^ -1 = 5, one byte, where Int would take ten.
    /// </summary>
    internal void ZigZag(uint tag, int value) => Long(tag, (uint)(value << 1 ^ value >> 31));
    internal void Bool(uint tag, bool value) => Long(tag, value ? 1 : 0);

    internal void Long(uint tag, long value)
    {
        Reserve(LONGEST);
        Varint((ulong)value);
        Varint(tag);
    }

    internal void Float(uint tag, float value)
    {
        Reserve(LONGEST);
        BinaryPrimitives.WriteSingleLittleEndian(m_bytes.AsSpan(m_at -= sizeof(float)), value);
        Varint(tag);
    }

    internal void Text(uint tag, string value)
    {
        var length = Encoding.UTF8.GetByteCount(value);
        Reserve(length);
        Encoding.UTF8.GetBytes(value, m_bytes.AsSpan(m_at -= length));
        Long(tag, length);
    }

    internal void Bytes(uint tag, byte[] value)
    {
        Raw(value);
        Long(tag, value.Length);
    }

    internal void Record(uint tag, ProtoRecord value)
    {
        ArgumentNullException.ThrowIfNull(value);
        // Counted from the buffer's end, so it stays right when the record makes the buffer grow.
        var after = Written.Length;
        value.Write(this);
        Long(tag, Written.Length - after);
    }

    internal void Raw(ReadOnlySpan<byte> bytes)
    {
        Reserve(bytes.Length);
        bytes.CopyTo(m_bytes.AsSpan(m_at -= bytes.Length));
    }

    void Varint(ulong value)
    {
        if (value < 0x80)
        {
            m_bytes[--m_at] = (byte)value;
            return;
        }
        // One byte for every seven bits begun: 300 has its top bit at 8, so (8 + 7) / 7 = 2 bytes,
        // AC 02.
        var at = m_at -= (BitOperations.Log2(value) + 7) / 7;
        for (; value >= 0x80; value >>= 7) m_bytes[at++] = (byte)(value | 0x80);
        m_bytes[at] = (byte)value;
    }

    void Reserve(int length)
    {
        if (m_at < length) Grow(length);
    }

    void Grow(int length)
    {
        var written = Written;
        var larger = ArrayPool<byte>.Shared.Rent(Math.Max(m_bytes.Length * 2, written.Length + length));
        // The content stays at the end, and the new room opens before it.
        written.CopyTo(larger.AsSpan(larger.Length - written.Length));
        m_at = larger.Length - written.Length;
        ArrayPool<byte>.Shared.Return(m_bytes);
        m_bytes = larger;
    }
}
