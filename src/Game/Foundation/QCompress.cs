/*
 * Puts Lz4Block behind calls that log an exception and answer null instead of throwing.
 * CompressString writes a header of two little-endian integers, the kind and the unpacked length,
 * before the block; DecompressString reads them and passes the length on to Decompress. The kind
 * is only carried along and logged: it selects no other method.
 */
using System.Buffers.Binary;
using System.Text;

namespace Quarnel;

/// <summary>Packs bytes as LZ4 blocks, and texts with their kind and length before the block. What fails answers null.</summary>
public static class QCompress
{
    public const int COMPRESSION_LZ4 = 1;
    const int HEADER = 2 * sizeof(int);

    sealed class Shared { public int LZ4CompressLevel = 5; }

    public static int LZ4CompressLevel
    {
        get => World.State<Shared>().LZ4CompressLevel;
        set => World.State<Shared>().LZ4CompressLevel = value;
    }

    public static byte[]? Compress(int type, byte[]? inBuffer)
    {
        // Empty input answers null without a log entry, so an empty text cannot be packed either.
        if (inBuffer is null or []) return null;
        try { return Lz4Block.Pack(inBuffer, LZ4CompressLevel); }
        catch (Exception e)
        {
            Log.Error($"Exception during compressing, type={type} size={inBuffer.Length} : {e.Message}");
            return null;
        }
    }

    /// <summary>Without a length, the last four bytes tell it.</summary>
    /// <param name="most">What announces more bytes is not unpacked.</param>
    public static byte[]? Decompress(int type, byte[]? inBuffer, int customLength, int most = int.MaxValue)
    {
        if (inBuffer is null or []) return null;
        try { return Lz4Block.Unpack(inBuffer, customLength, most); }
        catch (Exception e)
        {
            Log.Error($"Exception during decompressing, type={type} size={inBuffer.Length} customLength={customLength} : {e.Message}");
            return null;
        }
    }

    public static byte[]? CompressString(int type, string str)
    {
        var plain = Encoding.UTF8.GetBytes(str);
        if (Compress(type, plain) is not { } block) return null;
        var packed = new byte[HEADER + block.Length];
        BinaryPrimitives.WriteInt32LittleEndian(packed, type);
        // The length counts UTF-8 bytes, not characters. Five bytes of kind 1 give the header 01
        // 00 00 00 05 00 00 00, and the block starts at offset 8.
        BinaryPrimitives.WriteInt32LittleEndian(packed.AsSpan(sizeof(int)), plain.Length);
        block.CopyTo(packed, HEADER);
        return packed;
    }

    public static string? DecompressString(byte[] inBuffer)
    {
        if (inBuffer.Length < HEADER)
        {
            Log.Error($"Exception during decompressing string, type=0 size={inBuffer.Length} originalSize=0: it is too short");
            return null;
        }
        var type = BinaryPrimitives.ReadInt32LittleEndian(inBuffer);
        var length = BinaryPrimitives.ReadInt32LittleEndian(inBuffer.AsSpan(sizeof(int)));
        // CompressString writes only lengths above zero, so any other is refused before unpacking.
        return length > 0 && Decompress(type, inBuffer[HEADER..], length) is { } plain ? Encoding.UTF8.GetString(plain) : null;
    }
}
