namespace Quarnel.Realm;

/// <summary>One player as the realm keeps him: records of the protocol, each read when it is first asked for and written by <see cref="Save"/>.</summary>
sealed partial class Player(Records records, long number)
{
    readonly Dictionary<string, (ProtoRecord Thing, byte[] Stored)> m_open = [];

    public string Id { get; } = number.ToString();

    /// <summary>What the player may know of himself, as he is told at each start.</summary>
    public MsgPlayerDataRsp Data => Thing<MsgPlayerDataRsp>();

    /// <summary>A record by its type, or one of several by type and name. One that was never kept is new.</summary>
    public T Thing<T>(string name = "") where T : ProtoRecord, new()
    {
        var key = KeyOf<T>(name);
        if (m_open.TryGetValue(key, out var open)) return (T)open.Thing;
        var stored = (byte[]?)records.Row("SELECT value FROM things WHERE player = $0 AND name = $1", number, key)?[0] ?? [];
        var thing = QuarnelSerializer.Read<T>(stored);
        m_open[key] = (thing, stored);
        return thing;
    }

    /// <summary>Replaces what was kept; an empty record forgets it.</summary>
    public void Keep<T>(T thing, string name = "") where T : ProtoRecord, new()
    {
        var stored = m_open.GetValueOrDefault(KeyOf<T>(name)).Stored ?? [];
        m_open[KeyOf<T>(name)] = (thing, stored);
    }

    public void Save()
    {
        foreach (var (key, (thing, stored)) in m_open.ToArray())
        {
            var now = QuarnelSerializer.ToBytes(thing);
            if (now.AsSpan().SequenceEqual(stored)) continue;
            records.Write("INSERT OR REPLACE INTO things VALUES($0, $1, $2)", number, key, now);
            m_open[key] = (thing, now);
        }
    }

    static string KeyOf<T>(string name) => name == "" ? typeof(T).Name : $"{typeof(T).Name} {name}";
}
