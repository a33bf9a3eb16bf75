using System.Collections.Immutable;

namespace Quarnel.Engine;

/// <summary>Fetches a bundle. One with a version other than 0 goes through the cache on the disk.</summary>
public sealed class BundleCall : HttpCall
{
    readonly BundleKeeper m_keeper;
    bool m_isKnown;

    /// <param name="crc">The file's checksum; another file is an error. 0 takes any.</param>
    public BundleCall(string url, int version, uint crc) : this(url, new BundleKeeper(url, version, crc)) { }

    BundleCall(string url, BundleKeeper keeper) : base(new("GET", url, ImmutableDictionary<string, string>.Empty, []), keeper) => m_keeper = keeper;

    /// <summary>Null while it is on its way and when it failed.</summary>
    public Bundle? Bundle
    {
        get
        {
            if (!Done || Error != "" || m_keeper.Bundle is not { } bundle) return null;
            if (!m_isKnown) Assets.Know(bundle);
            m_isKnown = true;
            return bundle;
        }
    }
}

/// <summary>Takes a bundle from the cache, or checks a fetched one and puts it there. What lies on this disk already needs no second copy.</summary>
sealed class BundleKeeper(string url, int version, uint crc) : IHttpKeeper
{
    readonly World m_world = World.Current;
    readonly string m_name = BundleCache.NameIn(url);

    public Bundle? Bundle { get; private set; }

    string CachePath => BundleCache.PathOf(m_name, version, crc);

    public bool Recall()
    {
        if (LocalFiles.Holds(url))
        {
            Open(LocalFiles.Open(url, m_world));
            return true;
        }
        if (version == 0 || m_world.Files.Open(CachePath) is not { } file) return false;
        try { Open(file); }
        catch (InvalidDataException) { return false; }      // damaged on the disk: fetched again
        return true;
    }

    public bool Accept(byte[] file)
    {
        Open(new MemoryStream(file));
        if (version != 0) BundleCache.Store(m_world.Files, m_name, CachePath, file);
        return version != 0;
    }

    void Check(Stream file)
    {
        var found = Crc32.Of(file);
        if (found != crc) throw new InvalidDataException($"CRC mismatch in \"{m_name}\": {found} instead of {crc}.");
    }

    void Open(Stream file)
    {
        try
        {
            if (crc != 0) Check(file);
            Bundle = new(Path.GetFileNameWithoutExtension(m_name), file);
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }
}
