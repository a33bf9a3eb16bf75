namespace Quarnel.Engine;

/// <summary>The checksum by which bundles are known.</summary>
public static class Crc32
{
    public static uint Of(ReadOnlySpan<byte> bytes) => System.IO.Hashing.Crc32.HashToUInt32(bytes);
}
