/*
 * Packs a corner's vectors into 4 or 8 bytes when they are set and unpacks them at each read, so
 * what comes back is rounded.
 */
using System.Numerics;

namespace Quarnel.Engine;

/// <summary>A direction in three times ten bits.</summary>
readonly struct PackedDirection(Vector3 direction)
{
    const int MOST = 511, BITS = 10;

    readonly uint m_bits = Pack(direction.X) | Pack(direction.Y) << BITS | Pack(direction.Z) << BITS * 2;

    public Vector3 Vector => new Vector3(Number(0), Number(BITS), Number(BITS * 2)) / MOST;

    /// <summary>
    /// The mask cuts the sign bits above the tenth, which would spill into the neighbouring
    /// numbers: -1 becomes -511, kept as 513.
    /// </summary>
    static uint Pack(float share) => (uint)(int)MathF.Round(Math.Clamp(share, -1, 1) * MOST) & 1023;

    /// <summary>
    /// Shifting up unsigned drops the higher neighbours; shifting down signed restores the sign, so
    /// 513 reads as -511.
    /// </summary>
    int Number(int from) => (int)(m_bits << 32 - BITS - from) >> 32 - BITS;
}

/// <summary>Four numbers from 0 to 1, in 16 bits each.</summary>
readonly struct PackedShares(Vector4 shares)
{
    readonly ushort m_x = Pack(shares.X), m_y = Pack(shares.Y), m_z = Pack(shares.Z), m_w = Pack(shares.W);

    public Vector4 Vector => new Vector4(m_x, m_y, m_z, m_w) / ushort.MaxValue;

    static ushort Pack(float share) => (ushort)MathF.Round(Math.Clamp(share, 0, 1) * ushort.MaxValue);
}

/// <summary>Four numbers with eleven good bits each.</summary>
readonly struct PackedNumbers(Vector4 numbers)
{
    readonly Half m_x = (Half)numbers.X, m_y = (Half)numbers.Y, m_z = (Half)numbers.Z, m_w = (Half)numbers.W;

    public Vector4 Vector => new((float)m_x, (float)m_y, (float)m_z, (float)m_w);
}
