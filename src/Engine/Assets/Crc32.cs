/*
 * Computes a CRC-32 over bytes in memory, or over a stream from its present position to its end.
 */
namespace Quarnel.Engine;

/// <summary>The checksum by which bundles are known.</summary>
public static class Crc32
{
    public static uint Of(ReadOnlySpan<byte> bytes) => System.IO.Hashing.Crc32.HashToUInt32(bytes);

    public static uint Of(Stream stream)
    {
        var sum = new System.IO.Hashing.Crc32();
        sum.Append(stream);
        return sum.GetCurrentHashAsUInt32();
    }
}
