using K4os.Compression.LZ4;

namespace Quarnel.Engine;

/// <param name="Format">The name of an <see cref="AssetFormat"/>.</param>
/// <param name="Bytes">The asset as that format holds it.</param>
public readonly record struct BundleEntry(string Name, string Format, byte[] Bytes);

/// <summary>Packs assets into a bundle: an index, then each asset by itself. The same assets give the same file, in whatever order they come.</summary>
public static class BundleWriter
{
    internal const uint MARK = 0x32424E51;      // "QNB2"

    public static byte[] Pack(IEnumerable<BundleEntry> entries)
    {
        var all = entries.OrderBy(entry => entry.Name, StringComparer.Ordinal).ThenBy(entry => entry.Format, StringComparer.Ordinal)
            .Select(entry => (entry, packed: LZ4Pickler.Pickle(entry.Bytes, LZ4Level.L09_HC))).ToList();
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        writer.Write(MARK);
        writer.Write(all.Count);
        foreach (var (entry, packed) in all)
        {
            writer.Write(entry.Name);
            writer.Write(entry.Format);
            writer.Write(packed.Length);
        }
        foreach (var (_, packed) in all) writer.Write(packed);
        writer.Flush();
        return file.ToArray();
    }
}
