using System.Text;

namespace Quarnel.Engine;

/// <summary>A packed set of assets. Each is unpacked when first asked for, and is the same object from then on.</summary>
public sealed partial class Bundle
{
    readonly ILookup<string, Entry> m_entries;
    Stream? m_file;

    public Bundle(string name, byte[] file) : this(name, new MemoryStream(file)) { }

    /// <summary>Reads from the file whenever an asset is asked for, and closes it. Throws <see cref="InvalidDataException"/> for what is no bundle.</summary>
    public Bundle(string name, Stream file)
    {
        Name = name;
        m_file = file;
        m_entries = ReadIndex(file).ToLookup(entry => entry.Name);
    }

    /// <summary>The file's name without its ending.</summary>
    public string Name { get; }
    public IReadOnlyList<string> Names => [.. m_entries.Select(same => same.Key)];

    /// <summary>Null when the bundle has no asset of that name and class, or is closed. One that can't be read is logged and counts as missing.</summary>
    public EngineObject? Load(string name, Type type)
    {
        foreach (var entry in m_entries[name])
            if (entry.Format.Makes(type) && LoadWhole(entry) is { } asset && type.IsInstanceOfType(asset)) return asset;
        return null;
    }

    public T? Load<T>(string name) where T : EngineObject => (T?)Load(name, typeof(T));

    public EngineObject[] LoadAll() => [.. m_entries.SelectMany(same => same).Select(LoadWhole).OfType<EngineObject>()];

    /// <summary>Lets the file go. What was loaded from it lives on.</summary>
    public void Close()
    {
        m_file?.Dispose();
        m_file = null;
        Assets.Forget(this);
    }

    /// <summary>Holds what it has loaded only as long as somebody else does, or firmly again.</summary>
    internal void Hold(bool firmly)
    {
        foreach (var entry in m_entries.SelectMany(same => same)) lock (entry) entry.Hold(firmly);
    }

    /// <summary>A thread without a World can't tell, and may have failed only for want of one.</summary>
    EngineObject? LoadWhole(Entry entry)
    {
        try { return Load(entry); }
        catch (Exception e) when (e is not OutOfMemoryException && World.IsOnThisThread)
        {
            Log.Error($"The {entry.Format.Name} \"{entry.Name}\" in bundle \"{Name}\" can't be read and counts as missing: {e.Message}");
            return null;
        }
    }

    EngineObject? Load(Entry entry)
    {
        lock (entry)
        {
            entry.Hold(firmly: true);       // another thread may come while the main one drops what is unused
            if (entry.Asset.OrNone() is { } known) return known;
            if (m_file is { } file) entry.Asset = entry.Format.Read(entry.Name, new PackedAsset(file, entry.Start), this);
            return entry.Asset.OrNone();
        }
    }

    static List<Entry> ReadIndex(Stream file)
    {
        try
        {
            file.Position = 0;
            using var reader = new BinaryReader(file, Encoding.UTF8, leaveOpen: true);
            if (reader.ReadUInt32() != BundleWriter.MARK) throw new InvalidDataException("This is no asset bundle.");
            var index = new List<(string Name, string Format, int Length)>();
            for (var count = reader.ReadInt32(); count > 0; count--)
                index.Add((reader.ReadString(), reader.ReadString(), reader.ReadInt32()));
            return Place(index, (int)file.Position, (int)file.Length);
        }
        catch (Exception e) when (e is IOException or FormatException) { throw new InvalidDataException("The asset bundle is cut short or damaged.", e); }
    }

    static List<Entry> Place(List<(string Name, string Format, int Length)> index, int start, int end)
    {
        var entries = new List<Entry>();
        foreach (var (name, format, length) in index)
        {
            if (length < 0 || length > end - start) throw new InvalidDataException("The asset bundle is cut short.");
            entries.Add(new(name, AssetFormat.Of(format), start));
            start += length;
        }
        return entries;
    }

    sealed class Entry(string name, AssetFormat format, int start)
    {
        WeakReference<EngineObject>? m_loose;

        public string Name => name;
        public AssetFormat Format => format;
        public int Start => start;
        public EngineObject? Asset { get; set; }
        public bool WasRead => Asset.OrNone() is not null || m_loose is not null;

        public void Hold(bool firmly)
        {
            if (firmly)
            {
                if (Asset is null && m_loose is not null && m_loose.TryGetTarget(out var kept)) Asset = kept;
                m_loose = null;
                return;
            }
            if (Asset is not null) m_loose = new(Asset);
            Asset = null;
        }
    }
}
