namespace Quarnel;

/// <summary>Values that scene objects bring along, apart from the game's own configuration.</summary>
public sealed class ConfigCache : ConfigStore
{
    public ConfigCache() { }

    public ConfigCache(IEnumerable<ConfigEntry> entries)
    {
        foreach (var entry in entries) m_dict.Add(entry.key, entry);
    }

    public event Action<ConfigCache>? OnUpdated;

    public void Update(IEnumerable<ConfigEntry> configs)
    {
        foreach (var config in configs)
            if (m_dict.TryGetValue(config.key, out var present)) present.val = config.val;
            else m_dict.Add(config.key, config);
        OnUpdated?.Invoke(this);
    }
}

/// <summary>Hands its values to the cache and is gone.</summary>
public sealed class ConfigData : Component
{
    public List<ConfigEntry> configs = [];

    protected override void OnCreated()
    {
        if (GameCore.CachedConfig is { } cache) cache.Update(configs);
        else Log.Warn("GameCore not found when trying to apply ConfigData!");
        Node.Destroy(Node);
    }
}
