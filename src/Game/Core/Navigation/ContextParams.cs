namespace Quarnel;

/// <summary>What a place is entered with, by name. The table stays on the back stack, so a key that is removed is gone for the way back too.</summary>
public sealed class ContextParams : Dictionary<string, object?>
{
    /// <exception cref="InvalidCastException">The key holds something of another type.</exception>
    public T Get<T>(string key, T otherwise) => this.GetValueOrDefault(key) switch
    {
        null => otherwise,
        T fitting => fitting,
        var other => throw new InvalidCastException($"The navigation value \"{key}\" is a {other.GetType().Name}, not a {typeof(T).Name}."),
    };

    public bool IsSet(string key) => Get(key, false);

    /// <summary>Answers whether it was set, and forgets it.</summary>
    public bool TakeOnce(string key) => IsSet(key) && Remove(key);
}
