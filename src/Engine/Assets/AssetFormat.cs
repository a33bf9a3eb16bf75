using System.Collections.Immutable;

namespace Quarnel.Engine;

/// <summary>How one class of assets lies in a bundle. A class of this assembly that derives from <see cref="AssetFormat{T}"/> is found by itself.</summary>
public abstract class AssetFormat(string name)
{
    [ProcessWide("read from this assembly")] static readonly ImmutableArray<AssetFormat> s_all =
    [
        .. typeof(AssetFormat).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(AssetFormat)) && !type.IsAbstract)
            .Select(static type => (AssetFormat)Activator.CreateInstance(type)!),
    ];

    /// <summary>As bundles call it.</summary>
    public string Name => name;

    protected abstract Type Class { get; }

    /// <summary>Packs an asset by itself, for <see cref="BundleWriter"/>. Assets that it uses are named and have to come along, in this bundle or another.</summary>
    public static BundleEntry Pack(EngineObject asset)
    {
        var format = s_all.FirstOrDefault(format => format.Class == asset.GetType()) ?? s_all.FirstOrDefault(format => format.Class.IsInstanceOfType(asset))
            ?? throw new ArgumentException($"No format holds a {asset.GetType().Name}.", nameof(asset));
        return new(asset is Node node ? node.Name : ((Asset)asset).Name, format.Name, format.Write(asset));
    }

    internal static AssetFormat Of(string name) =>
        s_all.FirstOrDefault(format => format.Name == name) ?? throw new InvalidDataException($"There is no asset format \"{name}\".");

    /// <summary>Whether an asset in this format can be of that class.</summary>
    internal bool Makes(Type type) => type.IsAssignableFrom(Class) || Class.IsAssignableFrom(type);

    /// <summary>Its assets are long rows of numbers, which any thread can read: they need no World.</summary>
    internal virtual bool IsBulk => false;

    /// <summary>Names that may be those of other assets, found without making this one. Any thread may ask.</summary>
    internal virtual IEnumerable<string> NamesIn(byte[] bytes) => [];

    internal abstract EngineObject Read(string asset, Stream bytes, Bundle from);

    protected abstract byte[] Write(EngineObject asset);
}

public abstract class AssetFormat<T>(string name) : AssetFormat(name) where T : EngineObject
{
    protected sealed override Type Class => typeof(T);

    protected abstract void Write(T asset, AssetWriter to);
    protected abstract T Read(AssetReader from);

    internal sealed override EngineObject Read(string asset, Stream bytes, Bundle from)
    {
        using var reader = new AssetReader(bytes, from);
        var read = Read(reader);
        if (read is Asset named) named.Name = asset;
        return read;
    }

    protected sealed override byte[] Write(EngineObject asset)
    {
        using var bytes = new MemoryStream();
        using var writer = new AssetWriter(bytes);
        Write((T)asset, writer);
        writer.Flush();
        return bytes.ToArray();
    }
}
