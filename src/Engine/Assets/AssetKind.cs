namespace Quarnel.Engine;

/// <summary>How one class of assets lies in a bundle. A class derived from <see cref="AssetKind{T}"/> is found by itself.</summary>
public abstract class AssetKind(string name)
{
    /// <summary>As bundles call it.</summary>
    public string Name => name;

    protected abstract Type Class { get; }

    /// <summary>Packs an asset by itself, for <see cref="BundleWriter"/>. Assets that it uses are named and have to come along, in this bundle or another.</summary>
    public static BundleEntry Pack(EngineObject asset)
    {
        var kind = Builders.Kind(kind => kind.Class == asset.GetType()) ?? Builders.Kind(kind => kind.Class.IsInstanceOfType(asset))
            ?? throw new ArgumentException($"No kind of asset holds a {asset.GetType().Name}.", nameof(asset));
        return new(asset is Node node ? node.Name : ((Asset)asset).Name, kind.Name, kind.Write(asset));
    }

    internal static AssetKind Of(string name) =>
        Builders.Kind(kind => kind.Name == name) ?? throw new InvalidDataException($"There is no kind of asset called \"{name}\".");

    /// <summary>Whether an asset of this kind can be of that class.</summary>
    internal bool Makes(Type type) => type.IsAssignableFrom(Class) || Class.IsAssignableFrom(type);

    internal abstract EngineObject Read(string asset, byte[] bytes, Bundle from);

    protected abstract byte[] Write(EngineObject asset);
}

public abstract class AssetKind<T>(string name) : AssetKind(name) where T : EngineObject
{
    protected sealed override Type Class => typeof(T);

    protected abstract void Write(T asset, AssetWriter to);
    protected abstract T Read(AssetReader from);

    internal sealed override EngineObject Read(string asset, byte[] bytes, Bundle from)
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
