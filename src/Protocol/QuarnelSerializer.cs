/*
 * Turns protocol values into bytes and back, records directly or any protocol type through its
 * key, the index in s_types. The stream overloads look up the key, throw on an unknown type and
 * call the keyed overloads, which do nothing for an unknown key. An enumeration is no record, so
 * it travels as field 1 with its number.
 */
namespace net.quarnel.proto;

/// <summary>Writes and reads every type of the protocol, by itself or by the key that stands for its type.</summary>
public sealed partial class QuarnelSerializer
{
    static readonly Type[] s_types = TypesByKey();
    /// <summary>
    /// Static fields are set in the order they stand, so s_types must stay above this one.
    /// </summary>
    static readonly Dictionary<Type, int> knownTypes = s_types.Index().ToDictionary(type => type.Item, type => type.Index);

    public static byte[] ToBytes(ProtoRecord record)
    {
        using var writer = new ProtoWriter();
        record.Write(writer);
        return writer.Written.ToArray();
    }

    public static T Read<T>(ReadOnlySpan<byte> bytes) where T : ProtoRecord, new() => ReadInto(new T(), bytes);

    public static T ReadInto<T>(T record, ReadOnlySpan<byte> bytes) where T : ProtoRecord
    {
        var reader = new ProtoReader(bytes);
        record.Read(ref reader);
        return record;
    }

    /// <summary>The key of exactly this type, -1 for one outside the protocol.</summary>
    public int GetKeyImpl(Type type) => knownTypes.GetValueOrDefault(type, -1);

    public void Serialize(Stream dest, object value)
    {
        ArgumentNullException.ThrowIfNull(value);
        using var writer = new ProtoWriter();
        Serialize(KeyOf(value.GetType()), value, writer);
        dest.Write(writer.Written);
    }

    /// <summary>Reads the rest of the stream as one value of the type, into the given one if there is one.</summary>
    public object Deserialize(Stream source, object? value, Type type)
    {
        var key = KeyOf(type);
        var bytes = new MemoryStream();
        source.CopyTo(bytes);
        // The buffer can be longer than what was copied into it, so it is cut to the stream's
        // length.
        var reader = new ProtoReader(bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
        // Takes the tag that Serialize wrote before the number; the keyed overload expects the
        // reader to stand behind it.
        if (type.IsEnum) reader.Next(out _);
        return Deserialize(key, value, ref reader)!;
    }

    int KeyOf(Type type)
    {
        var key = GetKeyImpl(type);
        return key >= 0 ? key : throw new ArgumentException($"{type} is no type of the protocol.");
    }

    public void Serialize(int key, object value, ProtoWriter writer)
    {
        if (!IsKey(key)) return;
        Demand(key, value);
        if (value is ProtoRecord record) record.Write(writer);
        else writer.Int(1 << 3, NumberOf(key, value));
    }

    public object? Deserialize(int key, object? value, ref ProtoReader reader)
    {
        if (!IsKey(key)) return null;
        if (value != null) Demand(key, value);
        // NewRecord gives null for an enumeration's key, and a given member is no record either,
        // so both lead to ReadMember, and the old value is not used.
        if ((value ?? NewRecord(key)) is not ProtoRecord record) return ReadMember(key, reader.Int(WireType.VARINT));
        record.Read(ref reader);
        return record;
    }

    /// <summary>
    /// As uint, -1 becomes 4294967295, so one comparison turns away negative keys too.
    /// </summary>
    static bool IsKey(int key) => (uint)key < (uint)s_types.Length;

    static void Demand(int key, object value)
    {
        if (value?.GetType() == s_types[key]) return;
        throw new InvalidCastException($"{value?.GetType().Name ?? "Nothing"} came where {s_types[key].Name} belongs.");
    }
}
