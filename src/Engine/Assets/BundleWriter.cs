namespace Quarnel.Engine;

/// <param name="Format">The name of an <see cref="AssetFormat"/>.</param>
/// <param name="Bytes">The asset as that format holds it.</param>
public readonly record struct BundleEntry(string Name, string Format, byte[] Bytes);

/// <summary>Packs assets into a bundle: an index, then each asset by itself. The same assets give the same file, in whatever order they come.</summary>
public static class BundleWriter
{
    /// <summary>Begins every bundle, and changes with the way in which they are packed.</summary>
    public const uint MARK = 0x33424E51;        // "QNB3"

    public static byte[] Pack(IEnumerable<BundleEntry> entries)
    {
        var all = entries.OrderBy(entry => entry.Name, StringComparer.Ordinal).ThenBy(entry => entry.Format, StringComparer.Ordinal)
            .Select(entry => (entry, packed: PackedAsset.Pack(entry.Bytes))).ToList();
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
