/*
 * Generates the part of QuarnelSerializer that ties keys to types. Write numbers records and
 * enumerations in one sorted list and uses those numbers in each generated table, so that the
 * tables agree. Records get an arm in NewRecord, enumerations one in ReadMember and NumberOf. For
 * other keys NewRecord gives null, which the serializer takes as the sign of an enumeration, while
 * the other two throw.
 */
namespace Quarnel.Protocol.Generator;

/// <summary>Writes the serializer's tables: every type under its key, its place among the names sorted without regard to case.</summary>
static class SerializerWriter
{
    public static string Write(Schema schema)
    {
        // The names alpha, Beta, Gamma get the keys 0, 1, 2. Adding Apple gives it 1 and moves
        // Beta to 2 and Gamma to 3, so a new name shifts the keys behind it.
        var names = schema.Records.Select(r => r.Name).Concat(schema.Enumerations.Select(e => e.Name))
            .OrderBy(name => name.ToLowerInvariant(), System.StringComparer.Ordinal).ToList();
        var keys = names.Select((name, key) => (name, key)).ToDictionary(p => p.name, p => p.key);

        return $$"""
            partial class QuarnelSerializer
            {
                static Type[] TypesByKey() =>
                [
            {{Lines(names.Select(name => $"        typeof({name}),"))}}
                ];

                static ProtoRecord? NewRecord(int key) => key switch
                {
            {{Lines(schema.Records.Select(r => $"        {keys[r.Name]} => new {r.Name}(),"))}}
                    _ => null,
                };

                static object ReadMember(int key, int number) => key switch
                {
            {{Lines(schema.Enumerations.Select(e => $"        {keys[e.Name]} => {EnumerationWriter.Read(e, "number")},"))}}
                    _ => throw new ArgumentOutOfRangeException(nameof(key)),
                };

                static int NumberOf(int key, object member) => key switch
                {
            {{Lines(schema.Enumerations.Select(e => $"        {keys[e.Name]} => (int)(({e.Name})member).Checked(),"))}}
                    _ => throw new ArgumentOutOfRangeException(nameof(key)),
                };
            }

            """;
    }

    static string Lines(IEnumerable<string> lines) => string.Join("\n", lines);
}
