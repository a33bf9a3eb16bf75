/*
 * Shares built objects by a text key. GetFlyWeight asks the request for its key and calls
 * BuildFlyWeight only when the table has none; after that the rest of the request is ignored. The
 * two material tables copy the shared material and set the alpha on the copy, so the source stays
 * as it is. What they hand out is shared, so a change to it shows for everyone who has that key.
 */
namespace Quarnel;

/// <summary>A request to a <see cref="HashFlyWeight{T}"/>.</summary>
public interface IHashFlyWeightDiff
{
    string GetKey();
}

/// <summary>Builds an object once for each key, and hands the same one to everybody who asks for that key.</summary>
public abstract class HashFlyWeight<T>
{
    readonly Dictionary<string, T> m_hashTables = [];

    public int FlyWeightCount => m_hashTables.Count;

    public T GetFlyWeight(IHashFlyWeightDiff diff)
    {
        var key = diff.GetKey();
        if (!m_hashTables.TryGetValue(key, out var built)) m_hashTables[key] = built = BuildFlyWeight(diff);
        return built;
    }

    public List<T> GetAll() => [.. m_hashTables.Values];

    public virtual void Clear(Action<T>? destroy = null)
    {
        // Without destroy the objects are only forgotten. A destroy function must not ask this
        // table for a new key, since the loop is still reading it.
        foreach (var built in m_hashTables.Values) destroy?.Invoke(built);
        m_hashTables.Clear();
    }

    protected abstract T BuildFlyWeight(IHashFlyWeightDiff diff);
}

public sealed record ShadowMatFlyWeightDiff(Material shared, float alpha, string typeId = "null") : IHashFlyWeightDiff
{
    /// <summary>
    /// The material isn't in the key: the first one asked for under a typeId and alpha serves later
    /// requests too, so different materials need different typeIds.
    /// </summary>
    public string GetKey() => $"{typeId}_{alpha}";
}

/// <summary>Faded copies of a shadow's material.</summary>
public sealed class ShadowMatFlyWeight : HashFlyWeight<Material>
{
    public Material this[Material shared, string typeId, float alpha] => GetFlyWeight(new ShadowMatFlyWeightDiff(shared, alpha, typeId));

    protected override Material BuildFlyWeight(IHashFlyWeightDiff diff)
    {
        var (shared, alpha, _) = (ShadowMatFlyWeightDiff)diff;
        // The alpha replaces that of the colour and isn't multiplied with it; a material without
        // the colour starts from white.
        var colour = shared.Has(Property.COLOUR) ? shared.Colour(Property.COLOUR) : Vector4.One;
        var faded = new Material(shared) { Name = diff.GetKey() };
        faded.Set(Property.COLOUR, colour with { W = alpha });
        return faded;
    }
}

public sealed record TerrainDecoratorMatFlyWeightDiff(string objsName, float alpha, Material shared) : IHashFlyWeightDiff
{
    public string GetKey() => $"{objsName}_{alpha}";
}

/// <summary>Faded copies of the materials of what stands about on a field.</summary>
public sealed class TerrainDecoratorMatFlyWeight : HashFlyWeight<Material>
{
    public Material this[string objsName, float alpha, Material shared] =>
        GetFlyWeight(new TerrainDecoratorMatFlyWeightDiff(objsName, alpha, shared));

    protected override Material BuildFlyWeight(IHashFlyWeightDiff diff)
    {
        var (_, alpha, shared) = (TerrainDecoratorMatFlyWeightDiff)diff;
        var faded = new Material(shared) { Name = diff.GetKey() };
        faded.Set(Material.IdOf("_Alpha"), alpha);
        if (shared.Has(Property.COLOUR)) faded.Set(Property.COLOUR, shared.Colour(Property.COLOUR) with { W = alpha });
        return faded;
    }
}
