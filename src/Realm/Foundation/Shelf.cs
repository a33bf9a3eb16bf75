namespace Quarnel.Realm;

/// <summary>
/// What the realm keeps for one player, or for all together: records by their type, or several of a type by name.
/// Each is read when it is first asked for, and written at the end of the turn if it has changed.
/// </summary>
class Shelf(Records records, long owner)
{
    /// <param name="Thing">Null for one that is dropped.</param>
    /// <param name="Stored">What the file holds, if anything.</param>
    /// <param name="Blank">How a new one looked: nobody keeps a record that was only looked at.</param>
    sealed record Place(object? Thing, byte[]? Stored, byte[]? Blank = null);

    readonly Dictionary<string, Place> m_open = [];

    /// <summary>One that was never kept is new.</summary>
    public T Thing<T>(string name = "") where T : class, new()
    {
        if (Find<T>(name) is { } known) return known;
        var made = new T();
        var key = KeyOf<T>(name);
        m_open[key] = m_open[key] with { Thing = made, Blank = Packing.Write(made) };
        return made;
    }

    /// <summary>Null for one that was never kept.</summary>
    public T? Find<T>(string name = "") where T : class, new()
    {
        var key = KeyOf<T>(name);
        if (m_open.TryGetValue(key, out var place)) return (T?)place.Thing;
        var stored = (byte[]?)records.Row("SELECT value FROM things WHERE player = $0 AND name = $1", owner, key)?[0];
        var thing = stored is null ? null : Packing.Read<T>(stored);
        m_open[key] = new(thing, stored);
        return thing;
    }

    /// <summary>All of a type that have a name, in the order of these.</summary>
    public List<T> All<T>() where T : class, new()
    {
        var first = typeof(T).Name + " ";
        var behind = typeof(T).Name + "!";
        foreach (var row in records.Rows("SELECT name, value FROM things WHERE player = $0 AND name > $1 AND name < $2", owner, first, behind))
            if (row is [string key, byte[] stored] && !m_open.ContainsKey(key)) m_open[key] = new(Packing.Read<T>(stored), stored);
        var keys = m_open.Keys.Where(key => key.StartsWith(first, StringComparison.Ordinal)).Order(StringComparer.Ordinal);
        return [.. keys.Select(key => m_open[key].Thing).OfType<T>()];
    }

    public void Keep<T>(T thing, string name = "") where T : class, new() => Replace(name, thing);

    public void Drop<T>(string name = "") where T : class, new() => Replace<T>(name, null);

    /// <summary>From now on nothing was ever kept here.</summary>
    public virtual void ForgetEverything()
    {
        records.Write("DELETE FROM things WHERE player = $0", owner);
        m_open.Clear();
    }

    public virtual void Save()
    {
        foreach (var (key, place) in m_open.ToArray())
        {
            var now = place.Thing is null ? null : Packing.Write(place.Thing);
            if (AreSame(now, place.Stored ?? place.Blank)) continue;
            if (now is null) records.Write("DELETE FROM things WHERE player = $0 AND name = $1", owner, key);
            else records.Write("INSERT OR REPLACE INTO things VALUES($0, $1, $2)", owner, key, now);
            m_open[key] = new(place.Thing, now);
        }
    }

    void Replace<T>(string name, T? thing) where T : class, new()
    {
        Find<T>(name);
        var key = KeyOf<T>(name);
        m_open[key] = new(thing, m_open[key].Stored);
    }

    static bool AreSame(byte[]? one, byte[]? other) => one is null || other is null ? one == other : one.AsSpan().SequenceEqual(other);

    static string KeyOf<T>(string name) => name == "" ? typeof(T).Name : $"{typeof(T).Name} {name}";
}
