namespace Quarnel.Realm;

/// <summary>One message on its way through the realm: whose it is, when it came, and what is told in return.</summary>
sealed class Turn(Player player, DateTimeOffset now, Random dice, Func<string, Player?> find)
{
    public Player Player => player;
    public DateTimeOffset Now => now;
    public int Second => (int)now.ToUnixTimeSeconds();
    public Random Dice => dice;

    /// <summary>The replies as they are sent: written at once, for later messages change the same records.</summary>
    public MemoryStream Told { get; } = new();

    /// <summary>Another player, to look at.</summary>
    public Player? Find(string id) => find(id);

    public void Tell(MessageId id, ProtoRecord? record = null) => Tell(MsgProto.Of(id, record));

    public void Tell(MsgProto message)
    {
        var set = new MsgSet();
        set.messages.Add(message);
        Told.Write(QuarnelSerializer.ToBytes(set));
    }
}
