/*
 * Stores the entries a job has made in one LZ4-packed file, named by the job's key. Since
 * BundlePlan derives the key from the job's name, inputs and code, a changed job looks for another
 * file and never meets its old result; KeepOnly clears out what is left over.
 */
using K4os.Compression.LZ4;
using Quarnel.Engine;

namespace Quarnel.Content;

/// <summary>What jobs have made, one file each by key: with it a stopped build goes on.</summary>
sealed class AssetCache(string folder)
{
    public bool Has(string key) => File.Exists(PathOf(key));

    /// <summary>There, and not damaged beyond reading.</summary>
    public bool IsWhole(string key)
    {
        if (!Has(key)) return false;
        try
        {
            Read(key);
            return true;
        }
        catch (Exception) { return false; }     // damage can make the reader fail in any way
    }

    public void Write(string key, BundleEntry[] entries)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(entries.Length);
        foreach (var entry in entries)
        {
            writer.Write(entry.Name);
            writer.Write(entry.Format);
            writer.Write(entry.Bytes.Length);
            writer.Write(entry.Bytes);
        }
        Directory.CreateDirectory(folder);
        // The stream's buffer is usually longer than what was written, so it is cut to Length
        // before packing.
        WholeFile.Write(PathOf(key), LZ4Pickler.Pickle(bytes.GetBuffer().AsSpan(0, (int)bytes.Length)));
    }

    public BundleEntry[] Read(string key)
    {
        using var reader = new BinaryReader(new MemoryStream(LZ4Pickler.Unpickle(File.ReadAllBytes(PathOf(key)))));
        var entries = new BundleEntry[reader.ReadInt32()];
        // Arguments are evaluated from left to right, which matches the order in Write: name,
        // format, length, bytes. Change both together.
        for (var i = 0; i < entries.Length; i++) entries[i] = new(reader.ReadString(), reader.ReadString(), reader.ReadBytes(reader.ReadInt32()));
        return entries;
    }

    public void KeepOnly(IReadOnlySet<string> keys)
    {
        // The folder is only made by the first Write, and listing a missing one would throw.
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder))
            if (!keys.Contains(Path.GetFileName(file))) File.Delete(file);
    }

    string PathOf(string key) => Path.Combine(folder, key);
}
