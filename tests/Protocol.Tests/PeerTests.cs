/*
 * Checks the project's own protobuf records and enumerations against the Google.Protobuf classes
 * for the same schema. Messages filled by RandomMessages are serialized by Google's code, read by
 * QuarnelSerializer, compared field by field and written again. The two Same overloads call each
 * other to descend through nested messages and lists, and TypeOf finds our counterpart of a Google
 * type by its simple name.
 */
using System.Collections;
using Google.Protobuf;
using Google.Protobuf.Reflection;
using net.quarnel.proto;

namespace Quarnel.Tests;

/// <summary>Every type against Google's classes, which another generator makes from the same schema.</summary>
public sealed class PeerTests
{
    static readonly QuarnelSerializer s_serializer = new();

    static Type TypeOf(string name) => typeof(MsgSet).Assembly.GetType("net.quarnel.proto." + name, throwOnError: true)!;

    [Fact]
    public void Random_records_of_every_type_go_both_ways_unchanged()
    {
        // With a fixed seed, a failing run can be repeated.
        var random = new RandomMessages(seed: 719);
        foreach (var type in Peer.Messages)
            for (var i = 0; i < 12; i++)
            {
                var theirs = random.Make(type);
                var bytes = theirs.ToByteArray();
                var ours = (ProtoRecord)s_serializer.Deserialize(new MemoryStream(bytes), null, TypeOf(type.Name));
                Same(theirs, ours);
                // Equal fields are not enough: the order of fields and the form of lists must
                // match byte for byte too.
                Assert.Equal(Convert.ToHexString(bytes), Convert.ToHexString(QuarnelSerializer.ToBytes(ours)));
            }
    }

    static void Same(IMessage theirs, ProtoRecord ours)
    {
        foreach (var field in theirs.Descriptor.Fields.InDeclarationOrder())
        {
            var property = ours.GetType().GetProperty(field.Name)!;
            // Where a Specified property exists, a field that is unset must be told from one set
            // to its default, as Google's accessor does.
            if (ours.GetType().GetProperty(field.Name + "Specified") is { } specified)
                Assert.Equal(field.Accessor.HasValue(theirs), specified.GetValue(ours));
            Same(field, field.Accessor.GetValue(theirs), property.GetValue(ours));
        }
    }

    static void Same(FieldDescriptor field, object? theirs, object? ours)
    {
        // A list comes back here element by element with the same descriptor. Enums are compared
        // by number because each side has its own enum type, and unset bytes may be null in ours
        // where Google's are empty.
        if (theirs is IList list)
            foreach (var (their, our) in list.Cast<object>().Zip(((IList)ours!).Cast<object>(), (their, our) => (their, our))) Same(field, their, our);
        else if (theirs is IMessage message) Same(message, Assert.IsType<ProtoRecord>(ours, exactMatch: false));
        else if (theirs is Enum) Assert.Equal(Convert.ToInt32(theirs), (int)ours!);
        else if (theirs is ByteString bytes) Assert.Equal(bytes.ToByteArray(), ours ?? Array.Empty<byte>());
        else Assert.Equal(theirs, ours);
    }

    [Fact]
    public void Members_have_the_names_and_numbers_of_the_schema()
    {
        Assert.Equal(119, Peer.Enumerations.Count);
        foreach (var type in Peer.Enumerations)
        {
            var ours = TypeOf(type.Name);
            // Both sides are sorted, since Enum.GetNames orders by value and the schema by
            // declaration.
            Assert.Equal(type.Values.Select(value => value.Name).Order(), Enum.GetNames(ours).Order());
            Assert.All(type.Values, value => Assert.Equal(value.Number, (int)Enum.Parse(ours, value.Name)));
        }
    }
}
