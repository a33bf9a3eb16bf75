namespace Quarnel.Realm;

/// <summary>One player as the realm keeps him: records of the protocol, each read when it is first asked for and written by <see cref="Save"/>.</summary>
sealed partial class Player(Records records, long number)
{
    readonly Dictionary<string, (ProtoRecord? Thing, byte[] Stored)> m_open = [];

    public string Id { get; } = number.ToString();

    /// <summary>What the player may know of himself, as he is told at each start.</summary>
    public MsgPlayerDataRsp Data => Thing<MsgPlayerDataRsp>();

    /// <summary>A record by its type, or one of several by type and name. One that was never kept is new.</summary>
    public T Thing<T>(string name = "") where T : ProtoRecord, new()
    {
        var key = KeyOf<T>(name);
        if (m_open.TryGetValue(key, out var open) && open.Thing is T known) return known;
        var stored = open.Stored ?? (byte[]?)records.Row("SELECT value FROM things WHERE player = $0 AND name = $1", number, key)?[0] ?? [];
        var thing = open.Stored is null ? QuarnelSerializer.Read<T>(stored) : new();        // it was dropped
        m_open[key] = (thing, stored);
        return thing;
    }

    public void Keep<T>(T thing, string name = "") where T : ProtoRecord, new() => Replace<T>(name, thing);

    public void Drop<T>(string name = "") where T : ProtoRecord, new() => Replace<T>(name, null);

    public void Save()
    {
        foreach (var (key, (thing, stored)) in m_open.ToArray())
        {
            var now = thing is null ? [] : QuarnelSerializer.ToBytes(thing);
            if (now.AsSpan().SequenceEqual(stored)) continue;
            if (thing is null) records.Write("DELETE FROM things WHERE player = $0 AND name = $1", number, key);
            else records.Write("INSERT OR REPLACE INTO things VALUES($0, $1, $2)", number, key, now);
            m_open[key] = (thing, now);
        }
    }

    void Replace<T>(string name, ProtoRecord? thing) where T : ProtoRecord, new()
    {
        Thing<T>(name);
        m_open[KeyOf<T>(name)] = (thing, m_open[KeyOf<T>(name)].Stored);
    }

    static string KeyOf<T>(string name) => name == "" ? typeof(T).Name : $"{typeof(T).Name} {name}";
}
