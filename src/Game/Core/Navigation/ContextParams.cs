namespace Quarnel;

/// <summary>What a place is entered with, by name. The table stays on the back stack, so a key that is removed is gone for the way back too.</summary>
public sealed class ContextParams : Dictionary<string, object?>
{
    public T Get<T>(string key, T otherwise) => TryGetValue(key, out var value) && value is T fitting ? fitting : otherwise;

    public bool IsSet(string key) => Get(key, false);

    /// <summary>Answers whether it was set, and forgets it.</summary>
    public bool TakeOnce(string key) => IsSet(key) && Remove(key);
}
