namespace Quarnel;

/// <summary>What a loaded bundle of figures holds. It stays as long as a figure is made of it.</summary>
public sealed class CharacterAssets(IEnumerable<EngineObject> all) : Asset
{
    readonly Dictionary<string, EngineObject> m_assetsDict = all.GroupBy(NameOf).ToDictionary(same => same.Key, same => same.Last());
    readonly Dictionary<BakedMotion, GIAnimationConfig> m_movements = [];

    /// <summary>The figures made of it, those that wait for their next use too.</summary>
    public int RefCount { get; private set; }

    public EngineObject? Get(string name) => m_assetsDict.GetValueOrDefault(name).OrNone();

    public void AddRef() => RefCount++;

    public void DelRef() => RefCount--;

    /// <summary>Many soldiers share one table of their movements.</summary>
    public GIAnimationConfig MovementsOf(BakedMotion motion)
    {
        if (!m_movements.TryGetValue(motion, out var found)) m_movements.Add(motion, found = new(motion));
        return found;
    }

    /// <summary>Destroys at once: a figure made later in this frame must not be given what is about to go.</summary>
    public void Unload(bool withAll)
    {
        foreach (var asset in m_assetsDict.Values) if (withAll || asset is Node) Node.DestroyNow(asset);
        m_assetsDict.Clear();
    }

    static string NameOf(EngineObject asset) => asset is Node template ? template.Name : ((Asset)asset).Name;
}
