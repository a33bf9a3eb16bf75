using System.Buffers.Binary;
using K4os.Compression.LZ4;

namespace net.quarnel.proto;

/// <summary>LZ4 blocks without frame or checksum; their plain length travels beside them, or in four bytes after them.</summary>
public static class Lz4Block
{
    const int HIGHEST_RATIO = 255;

    public static byte[] Pack(ReadOnlySpan<byte> plain, int level = 5)
    {
        var isFast = level < (int)LZ4Level.L03_HC;
        var packed = new byte[LZ4Codec.MaximumOutputSize(plain.Length)];
        var length = LZ4Codec.Encode(plain, packed, isFast ? LZ4Level.L00_FAST : (LZ4Level)Math.Min(level, (int)LZ4Level.L12_MAX));
        return packed[..length];
    }

    /// <summary>The plain bytes, or null if the block doesn't hold exactly this many. Without a length, the last four bytes say it.</summary>
    /// <param name="most">A longer one is refused before it takes any memory.</param>
    public static byte[]? Unpack(ReadOnlySpan<byte> packed, int length = 0, int most = int.MaxValue)
    {
        if (length == 0 && packed.Length > sizeof(int))
        {
            length = BinaryPrimitives.ReadInt32LittleEndian(packed[^sizeof(int)..]);
            packed = packed[..^sizeof(int)];
        }
        if (length <= 0 || length > most || length > (long)packed.Length * HIGHEST_RATIO) return null;
        var plain = new byte[length];
        return LZ4Codec.Decode(packed, plain) == length ? plain : null;
    }
}
