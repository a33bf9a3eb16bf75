namespace Quarnel.Engine;

public sealed partial class Bundle
{
    /// <summary>Has other threads unpack the meshes, clips, pictures and sounds of an asset, so that loading it afterwards holds no frame up.</summary>
    public IPending UnpackAhead(string name) => Ahead(() => m_entries[name].SelectMany(entry => entry.Format.IsBulk ? [entry] : NamedBy(entry)));

    /// <summary>The same for all that the bundle holds.</summary>
    public IPending UnpackAhead() => Ahead(() => m_entries.SelectMany(same => same));

    IEnumerable<Entry> NamedBy(Entry entry)
    {
        if (m_file is not { } file) return [];
        using var asset = new AssetReader(new PackedAsset(file, entry.Start), this);
        return entry.Format.NamesIn(asset.ReadRest()).SelectMany(name => m_entries[name]);
    }

    /// <summary>Where no clock runs, everything stays in step instead, and is unpacked when it is asked for.</summary>
    Unpacking Ahead(Func<IEnumerable<Entry>> entries) =>
        new(World.Current.Time.Source is null ? Task.CompletedTask : Task.Run(() =>
        {
            foreach (var entry in entries()) if (entry.Format.IsBulk) TryLoad(entry);
        }));

    /// <summary>What is damaged, or names something in another bundle, is left to the main thread, which can tell and find it.</summary>
    void TryLoad(Entry entry)
    {
        try
        {
            // A mesh is measured here only while no other thread can have it.
            lock (entry) if (!entry.WasRead) _ = (Load(entry) as Mesh)?.Bounds;
        }
        catch (Exception e) when (e is not OutOfMemoryException) { }
    }

    sealed class Unpacking(Task work) : IPending
    {
        public bool Done => work.IsCompleted;
    }
}
