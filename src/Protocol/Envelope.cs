namespace net.quarnel.proto;

public sealed partial class MsgProto
{
    /// <summary>A message with its record in the body field that belongs to it.</summary>
    public static MsgProto Of(MessageId id, ProtoRecord? content = null) => new()
    {
        header = new() { id = id },
        body = content is null ? null : new() { [id] = content },
    };
}

public sealed partial class MessageBody
{
    /// <summary>The record that belongs to a message.</summary>
    public ProtoRecord? this[MessageId id]
    {
        get => Get(FieldOf(id));
        set
        {
            var field = FieldOf(id);
            if (value != null && New(field)?.GetType() != value.GetType()) throw new ArgumentException($"{id} doesn't carry a {value.GetType().Name}.");
            Set(field, value);
        }
    }

    /// <summary>Null for a message that carries no record.</summary>
    public static Type? TypeOf(MessageId id) => new MessageBody().New(FieldOf(id))?.GetType();

    // A message's record lies in the field of the message's number, but for these, which share another's.
    static int FieldOf(MessageId id) => id switch
    {
        MessageId.MSG_COST_RUNE_UPDATE => 879,
        MessageId.MSG_AUTO_POWERUP_REQ => 880,
        MessageId.MSG_ALLIANCE_INFO_RSP => 983,
        MessageId.MSG_HERO_AWAKENING_START_RSP => 1124,
        MessageId.MSG_HERO_AWAKENING_SELECT_RSP => 1127,
        MessageId.MSG_SPECIAL_CHALLENGE_REFRESH_RSP => 1818,
        MessageId.MSG_MAP_TREASURE_REFRESH_RSP => 1822,
        _ => (int)id,
    };
}

public sealed partial class MsgSet
{
    const byte PACKAGE_BEGINS = 0x08;

    /// <summary>Reads a set that came plain or packed: a package begins with its type, a set with a message.</summary>
    /// <param name="mostBytes">A package must say beforehand that it holds no more.</param>
    public static MsgSet Open(ReadOnlySpan<byte> bytes, int? mostBytes = null)
    {
        if (bytes is not [PACKAGE_BEGINS, ..]) return QuarnelSerializer.Read<MsgSet>(bytes);
        var package = QuarnelSerializer.Read<MsgSetPackage>(bytes);
        if (mostBytes is { } most && (package.dataSize < 1 || package.dataSize > most))
            throw new InvalidDataException($"The package announces {package.dataSize} bytes.");
        return package.Unpack();
    }
}

public sealed partial class MsgSetPackage
{
    public const int LZ4 = 1;

    public static MsgSetPackage Of(MsgSet set) => Of(QuarnelSerializer.ToBytes(set));
    public static MsgSetPackage Of(byte[] plain) => new() { type = LZ4, data = Lz4Block.Pack(plain), dataSize = plain.Length };

    public MsgSet Unpack() =>
        QuarnelSerializer.Read<MsgSet>(Lz4Block.Unpack(data, dataSize) ?? throw new InvalidDataException("The package doesn't hold the bytes it announces."));
}
