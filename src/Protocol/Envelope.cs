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
            if (value != null && New(field)?.GetType() != value.GetType())
                throw new ArgumentException($"{id} doesn't carry a {value.GetType().Name}: MessageBody in envelope.proto needs a field of that type with the number {field}.");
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
    const uint FIRST_FIELD = 1 << 3 | WireType.LENGTH;
    const int LONGEST_HEADER = 4096;

    /// <summary>Reads a set that came plain or packed: a package begins with its type, a set with a message.</summary>
    public static MsgSet Open(ReadOnlySpan<byte> bytes) => QuarnelSerializer.Read<MsgSet>(PlainOf(bytes));

    /// <summary>The bytes of a set that came plain or packed.</summary>
    /// <param name="mostBytes">A package must say beforehand that it holds no more.</param>
    public static ReadOnlySpan<byte> PlainOf(ReadOnlySpan<byte> bytes, int? mostBytes = null)
    {
        if (bytes is not [PACKAGE_BEGINS, ..]) return bytes;
        var package = QuarnelSerializer.Read<MsgSetPackage>(bytes);
        if (mostBytes is { } most && (package.dataSize < 1 || package.dataSize > most))
            throw new InvalidDataException($"The package announces {package.dataSize} bytes.");
        return package.ToPlain();
    }

    /// <summary>The first message's header, which tells who sends the set; nothing else is read. Null if the set doesn't begin with one.</summary>
    public static MessageHeader? SenderOf(ReadOnlySpan<byte> plain)
    {
        if (!TryEnter(ref plain) || !TryEnter(ref plain) || plain.Length > LONGEST_HEADER) return null;
        return QuarnelSerializer.Read<MessageHeader>(plain);
    }

    static bool TryEnter(ref ReadOnlySpan<byte> record)
    {
        var reader = new ProtoReader(record);
        if (!reader.Next(out var tag) || tag != FIRST_FIELD) return false;
        record = record[reader.Piece(tag)];
        return true;
    }
}

public sealed partial class MsgSetPackage
{
    public const int LZ4 = 1;

    public static MsgSetPackage Of(MsgSet set) => Of(QuarnelSerializer.ToBytes(set));
    public static MsgSetPackage Of(byte[] plain) => new() { type = LZ4, data = Lz4Block.Pack(plain), dataSize = plain.Length };

    public MsgSet Unpack() => QuarnelSerializer.Read<MsgSet>(ToPlain());

    public byte[] ToPlain() => Lz4Block.Unpack(data, dataSize) ?? throw new InvalidDataException("The package doesn't hold the bytes it announces.");
}
