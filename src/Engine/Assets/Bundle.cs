using System.Buffers;
using K4os.Compression.LZ4;

namespace Quarnel.Engine;

/// <summary>A packed set of assets. Each is unpacked when first asked for, and is the same object from then on.</summary>
public sealed partial class Bundle
{
    readonly ILookup<string, Entry> m_entries;
    byte[]? m_file;

    /// <summary>Throws <see cref="InvalidDataException"/> for what is no bundle.</summary>
    public Bundle(string name, byte[] file)
    {
        Name = name;
        m_file = file;
        m_entries = ReadIndex(file).ToLookup(entry => entry.Name);
    }

    /// <summary>The file's name without its ending.</summary>
    public string Name { get; }
    public IReadOnlyList<string> Names => [.. m_entries.Select(same => same.Key)];

    /// <summary>Null when the bundle has no asset of that name and class, or is closed.</summary>
    public EngineObject? Load(string name, Type type)
    {
        foreach (var entry in m_entries[name])
            if (entry.Format.Makes(type) && Load(entry) is { } asset && type.IsInstanceOfType(asset)) return asset;
        return null;
    }

    public T? Load<T>(string name) where T : EngineObject => (T?)Load(name, typeof(T));

    public EngineObject[] LoadAll() => [.. m_entries.SelectMany(same => same).Select(Load).OfType<EngineObject>()];

    /// <summary>Lets the file go. What was loaded from it lives on.</summary>
    public void Close()
    {
        m_file = null;
        Assets.Forget(this);
    }

    /// <summary>Holds what it has loaded only as long as somebody else does, or firmly again.</summary>
    internal void Hold(bool firmly)
    {
        foreach (var entry in m_entries.SelectMany(same => same)) lock (entry) entry.Hold(firmly);
    }

    EngineObject? Load(Entry entry)
    {
        lock (entry)
        {
            entry.Hold(firmly: true);       // another thread may come while the main one drops what is unused
            if (entry.Asset.OrNone() is null && m_file is { } file) entry.Asset = Read(entry, file.AsSpan(entry.Start, entry.Length));
            return entry.Asset.OrNone();
        }
    }

    /// <summary>Through a borrowed buffer: fresh memory costs more than the unpacking.</summary>
    EngineObject Read(Entry entry, ReadOnlySpan<byte> packed)
    {
        var length = packed.IsEmpty ? 0 : LZ4Pickler.UnpickledSize(packed);
        var buffer = ArrayPool<byte>.Shared.Rent(length);
        try
        {
            LZ4Pickler.Unpickle(packed, buffer.AsSpan(0, length));
            return entry.Format.Read(entry.Name, new(buffer, 0, length), this);
        }
        finally { ArrayPool<byte>.Shared.Return(buffer); }
    }

    static List<Entry> ReadIndex(byte[] file)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(file));
            if (reader.ReadUInt32() != BundleWriter.MARK) throw new InvalidDataException("This is no asset bundle.");
            var index = new List<(string Name, string Format, int Length)>();
            for (var count = reader.ReadInt32(); count > 0; count--) index.Add((reader.ReadString(), reader.ReadString(), reader.ReadInt32()));
            return Place(index, (int)reader.BaseStream.Position, file.Length);
        }
        catch (EndOfStreamException e) { throw new InvalidDataException("The asset bundle is cut short.", e); }
    }

    static List<Entry> Place(List<(string Name, string Format, int Length)> index, int start, int end)
    {
        var entries = new List<Entry>();
        foreach (var (name, format, length) in index)
        {
            if (length < 0 || length > end - start) throw new InvalidDataException("The asset bundle is cut short.");
            entries.Add(new(name, AssetFormat.Of(format), start, length));
            start += length;
        }
        return entries;
    }

    sealed class Entry(string name, AssetFormat format, int start, int length)
    {
        WeakReference<EngineObject>? m_loose;

        public string Name => name;
        public AssetFormat Format => format;
        public int Start => start;
        public int Length => length;
        public EngineObject? Asset { get; set; }
        public bool WasRead => Asset.OrNone() is not null || m_loose is not null;

        public void Hold(bool firmly)
        {
            if (!firmly && Asset is not null) m_loose = new(Asset);
            Asset = !firmly ? null : Asset ?? (m_loose is not null && m_loose.TryGetTarget(out var kept) ? kept : null);
            if (firmly) m_loose = null;
        }
    }
}
