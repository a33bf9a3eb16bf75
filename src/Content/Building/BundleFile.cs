/*
 * Packs assets into one byte array, each compressed on its own, and separately computes the CRC-32
 * of any bytes.
 */
using System.Text;
using K4os.Compression.LZ4;

namespace Quarnel.Content;

/// <summary>Writes a bundle: an index of its assets, then their packed bytes.</summary>
static class BundleFile
{
    public static byte[] Pack(IEnumerable<(string Name, AssetKind Kind, byte[] Bytes)> assets)
    {
        // ToList compresses once, though the entries are counted and walked twice.
        var entries = assets.Select(asset => (asset.Name, asset.Kind, asset.Bytes.Length, Packed: LZ4Pickler.Pickle(asset.Bytes))).ToList();
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream, Encoding.UTF8);
        writer.Write(entries.Count);
        foreach (var (name, kind, size, packed) in entries)
        {
            writer.Write(name);
            writer.Write((byte)kind);
            writer.Write(size);
            // The index holds no offsets: an asset starts after the packed lengths of those before
            // it, so both loops must keep the same order.
            writer.Write(packed.Length);
        }
        foreach (var entry in entries) writer.Write(entry.Packed);
        writer.Flush();
        return stream.ToArray();
    }

    public static uint Crc(byte[] bytes)
    {
        var crc = uint.MaxValue;
        foreach (var value in bytes)
        {
            crc ^= value;
            // Subtracting the lowest bit from 0 wraps to all ones or stays 0, which applies the
            // polynomial without a branch.
            for (var bit = 0; bit < 8; bit++) crc = (crc >> 1) ^ (0xEDB88320 & (0 - (crc & 1)));
        }
        return ~crc;
    }
}
