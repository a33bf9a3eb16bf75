/*
 * Tests QuarnelSerializer through its two ways in: whole streams, where the type is given or taken
 * from the value, and integer keys used with ProtoWriter and ProtoReader. GetKeyImpl links the two
 * by mapping a type to its key, or to -1 if it has none. An enum value at the root is wrapped as
 * field 1 in a stream but stands bare when handled by key.
 */
using net.quarnel.proto;

namespace Quarnel.Tests;

public sealed class SerializerTests
{
    readonly QuarnelSerializer m_serializer = new();

    [Fact]
    public void Keys_follow_the_names_without_regard_to_case()
    {
        // ToDictionary throws if two types share a key, and the lookup below throws if a key is
        // missing, so keys must also run from 0 without gaps.
        var types = typeof(MsgSet).Assembly.GetTypes().Where(type => m_serializer.GetKeyImpl(type) >= 0).ToDictionary(m_serializer.GetKeyImpl);
        Assert.Equal(types.Values.Select(type => type.Name.ToLowerInvariant()).Order(StringComparer.Ordinal),
            Enumerable.Range(0, types.Count).Select(key => types[key].Name.ToLowerInvariant()));
        // Enumerations have keys as well as records; the abstract notion ProtoRecord, lists and
        // plain types have none.
        Assert.Contains(typeof(MemHero), types.Values);
        Assert.Contains(typeof(AbilityAffectedType), types.Values);
        Assert.All([typeof(string), typeof(ProtoRecord), typeof(List<MsgSet>)], type => Assert.Equal(-1, m_serializer.GetKeyImpl(type)));
    }

    [Fact]
    public void A_root_stands_bare_in_its_stream()
    {
        // The stream holds one byte of its own, and the position must not move when a value of an
        // unsupported type is refused.
        var stream = new MemoryStream([0x77], 0, 1) { Position = 0 };
        Assert.Throws<ArgumentException>(() => m_serializer.Serialize(stream, "text"));
        Assert.Equal(0, stream.Position);

        stream = new MemoryStream();
        m_serializer.Serialize(stream, new MsgSetPackage { type = 1 });
        Assert.Equal([8, 1], stream.ToArray());

        stream.Position = 0;
        // Reading into an existing record merges: type comes from the stream, while dataSize,
        // which the stream lacks, keeps its 5. Without a record to fill, even an empty stream
        // gives a new one.
        var package = new MsgSetPackage { dataSize = 5 };
        Assert.Same(package, m_serializer.Deserialize(stream, package, typeof(MsgSetPackage)));
        Assert.Equal((1, 5), (package.type, package.dataSize));
        Assert.IsType<MsgSet>(m_serializer.Deserialize(new MemoryStream(), null, typeof(MsgSet)));
    }

    /// <summary>
    /// After the tag 08 comes the number as a varint: CC 01 is 0x4C + 128 = 204, and BF 85 06 is 63
    /// + 5 * 128 + 6 * 16384 = 99007.
    /// </summary>
    public static TheoryData<byte[], Enum> Members => new()
    {
        { [0x08, 0x08], AbilityDamageType.ADT_Heal },
        { [0x08, 0xCC, 0x01], AbilityBuffStat.ABU_DefScaleFromVoid },
        { [0x08, 0xBF, 0x85, 0x06], MessageId.TEST_MSG_PVP_ROBOT_RSP },
    };

    [Theory]
    [MemberData(nameof(Members), DisableDiscoveryEnumeration = true)]
    public void A_member_by_itself_is_written_as_field_1(byte[] bytes, Enum member)
    {
        var stream = new MemoryStream();
        m_serializer.Serialize(stream, member);
        Assert.Equal(bytes, stream.ToArray());

        // Read by its key, the value stands alone.
        var reader = new ProtoReader(bytes.AsSpan(1));
        Assert.Equal(member, m_serializer.Deserialize(m_serializer.GetKeyImpl(member.GetType()), null, ref reader));
    }

    /// <summary>
    /// Enum.ToObject makes a value of the type without checking that such a member exists, so the
    /// refusal has to come from the serializer.
    /// </summary>
    [Theory]
    [InlineData(typeof(GameMode), 6)]
    [InlineData(typeof(AbilityBuffStat), 30)]
    [InlineData(typeof(MessageId), 0)]
    [InlineData(typeof(ErrorCode), -1)]
    public void A_number_between_the_members_is_refused(Type type, int number) =>
        Assert.Throws<InvalidDataException>(() => m_serializer.Serialize(new MemoryStream(), Enum.ToObject(type, number)));

    [Theory]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    public void A_key_without_a_type_does_nothing(int key)
    {
        // An unknown key is no error: nothing is written, and reading gives null even though bytes
        // are waiting.
        using var writer = new ProtoWriter();
        m_serializer.Serialize(key, new MsgSet { messageIndex = 1 }, writer);
        Assert.Equal(0, writer.Written.Length);

        var reader = new ProtoReader([0x10, 0x01]);
        Assert.Null(m_serializer.Deserialize(key, null, ref reader));
    }

    [Fact]
    public void A_value_of_another_type_than_the_keys_is_refused()
    {
        // The key decides which type is expected, so a record of another type fails in both
        // directions, also as the target of a read.
        var key = m_serializer.GetKeyImpl(typeof(MsgSet));
        using var writer = new ProtoWriter();
        Assert.Throws<InvalidCastException>(() => m_serializer.Serialize(key, new MsgProto(), writer));
        Assert.Throws<InvalidCastException>(() =>
        {
            var reader = new ProtoReader([0x10, 0x01]);
            m_serializer.Deserialize(key, new MsgProto(), ref reader);
        });
    }
}
