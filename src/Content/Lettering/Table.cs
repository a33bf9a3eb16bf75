/*
 * Collects bytes in the big-endian order that font files need. The appending methods and Pad
 * return the table itself, so a whole record can be written as one chain. Set overwrites four
 * bytes already there, and Sum needs a length divisible by four, so Pad comes first.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using System.Text;

namespace Quarnel.Content.Lettering;

/// <summary>Bytes of a font file, highest first.</summary>
sealed class Table
{
    readonly List<byte> m_bytes = [];

    public int Length => m_bytes.Count;
    public byte[] Bytes => [.. m_bytes];

    public Table Byte(int value) { m_bytes.Add((byte)value); return this; }
    public Table Text(string ascii) { m_bytes.AddRange(Encoding.ASCII.GetBytes(ascii)); return this; }
    public Table Add(Table other) { m_bytes.AddRange(other.m_bytes); return this; }

    public Table Short(params ReadOnlySpan<int> values)
    {
        // The byte casts keep only the low 16 bits, which serves signed and unsigned alike: -100
        // becomes FF 9C.
        foreach (var value in values) Byte(value >> 8).Byte(value);
        return this;
    }

    public Table Long(params ReadOnlySpan<long> values)
    {
        foreach (var value in values) Short((int)(value >> 16), (int)value);
        return this;
    }

    public Table Pad()
    {
        while (m_bytes.Count % 4 != 0) Byte(0);
        return this;
    }

    public void Set(int at, long value) =>
        BinaryPrimitives.WriteUInt32BigEndian(CollectionsMarshal.AsSpan(m_bytes)[at..], (uint)value);

    public long Sum()
    {
        uint sum = 0;
        for (var i = 0; i < m_bytes.Count; i += 4)
            sum += BinaryPrimitives.ReadUInt32BigEndian(CollectionsMarshal.AsSpan(m_bytes)[i..]);
        return sum;
    }
}
