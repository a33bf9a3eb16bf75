using System.Text.Json;
using System.Text.Json.Serialization;
using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>Records as the file holds them: those of the protocol as they travel, the realm's own classes as JSON of their public members.</summary>
static class Packing
{
    [ProcessWide("the same rules for every realm")]
    static readonly JsonSerializerOptions s_json =
        new() { IncludeFields = true, IgnoreReadOnlyProperties = true, Converters = { new Travelling() } };

    public static byte[] Write(object thing) =>
        thing is ProtoRecord record ? QuarnelSerializer.ToBytes(record) : JsonSerializer.SerializeToUtf8Bytes(thing, thing.GetType(), s_json);

    public static T Read<T>(byte[] bytes) where T : class, new() =>
        typeof(T).IsSubclassOf(typeof(ProtoRecord)) ? (T)(object)ReadRecord(typeof(T), bytes) : JsonSerializer.Deserialize<T>(bytes, s_json)!;

    /// <summary>One that shares nothing with the first.</summary>
    public static T Copy<T>(T thing) where T : class, new() => Read<T>(Write(thing));

    static ProtoRecord ReadRecord(Type type, byte[] bytes) => QuarnelSerializer.ReadInto((ProtoRecord)Activator.CreateInstance(type)!, bytes);

    /// <summary>A record of the protocol within one of the realm's own.</summary>
    sealed class Travelling : JsonConverter<ProtoRecord>
    {
        public override bool CanConvert(Type type) => type.IsSubclassOf(typeof(ProtoRecord));

        public override ProtoRecord Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            ReadRecord(type, reader.GetBytesFromBase64());

        public override void Write(Utf8JsonWriter writer, ProtoRecord record, JsonSerializerOptions options) =>
            writer.WriteBase64StringValue(QuarnelSerializer.ToBytes(record));
    }
}
