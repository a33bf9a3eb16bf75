/*
 * Pins the wire format of single records with bytes written out by hand, so that the expected
 * values don't depend on the serializer under test. Hex turns a record into lower-case hex and
 * Read does the reverse; the tests combine the two to check defaults, repeated and unknown fields,
 * groups, packed lists and malformed input. In the hex, a field opens with a tag that is its
 * number times 8 plus its wire type: 0a is field 1 with a length, 10 is field 2 with a varint.
 */
using net.quarnel.proto;

namespace Quarnel.Tests;

public sealed class RecordTests
{
    static string Hex(ProtoRecord record) => Convert.ToHexStringLower(QuarnelSerializer.ToBytes(record));
    static T Read<T>(string hex) where T : ProtoRecord, new() => QuarnelSerializer.Read<T>(Convert.FromHexString(hex));

    /// <summary>
    /// Builds a new record at each access, so no two examples share one.
    /// </summary>
    static MsgProto PlayerDataRequest => new() { header = new() { id = MessageId.MSG_PLAYER_DATA_REQ, messageIndex = 0 } };

    /// <summary>
    /// A value counts as present once it is assigned or its Specified flag is set, even if it
    /// equals the default: "1000" is field 2 with the value 0. An empty MsgSetPackage still writes
    /// its type as "0800", while an empty MsgSet writes nothing. The tag a806 is 0x28 + 6 * 128 =
    /// 808, which is field 101 as a varint. Minus one takes ten bytes, since it is extended to 64
    /// bits.
    /// </summary>
    public static TheoryData<string, ProtoRecord> Examples => new()
    {
        { "", new MsgSet() },
        { "1000", new MsgSet { messageIndexSpecified = true } },
        { "10ffffffffffffffffff01", new MsgSet { messageIndex = -1 } },
        { "0a070a0508a10620001003", new MsgSet { messages = { PlayerDataRequest }, messageIndex = 3 } },
        { "0800", new MsgSetPackage() },
        { "08011203aabbcc180a", new MsgSetPackage { type = 1, data = [0xaa, 0xbb, 0xcc], dataSize = 10 } },
        { "0803a80608", new MessageHeader { id = MessageId.MSG_COMBAT_INIT_REQ, err = ErrorCode.RETRY_REQUIRED } },
        { "0d0000803f15000000001d000020c0", new MsgVector3 { x = 1, y = 0, z = -2.5f } },
        { "0801", new CombatCommandHeader { commandIdSpecified = true } },
        { "1200", new MsgProto { body = new() } },
        { "1a020800" + "924b00", new MessageBody { mailListRsp = new(), combatInitReq = new() } },
        { "0a0a0a0249640a044e616d65120c0a044d61696e120131120141", new DataSpreadsheet
            { header = new() { headings = { "Id", "Name" } }, rows = { new DataRow { category = "Main", rowEntries = { "1", "A" } } } } },
    };

    [Theory]
    [MemberData(nameof(Examples), DisableDiscoveryEnumeration = true)]
    public void Known_records_have_known_bytes(string hex, ProtoRecord record) => Assert.Equal(hex, Hex(record));

    [Fact]
    public void An_unset_field_reads_as_its_default_and_is_not_written()
    {
        var header = new CombatCommandHeader();
        Assert.Equal(CombatCommandId.COMBAT_COMMAND_INVALID, header.commandId);

        header.commandId = CombatCommandId.COMBAT_COMMAND_ARMY_DIE;
        // Clearing the flag drops the value as well, so the getter falls back to the default.
        header.commandIdSpecified = false;
        Assert.Equal(CombatCommandId.COMBAT_COMMAND_INVALID, header.commandId);
        Assert.Equal("", Hex(header));

        // Assigning null to a text unsets it, whereas setting the flag alone writes an empty text:
        // 1a00 is field 3 with length 0.
        var message = new MessageHeader { id = MessageId.MSG_BI_LOG, userid = null, sessionidSpecified = true };
        Assert.Equal(("", false), (message.userid, message.useridSpecified));
        Assert.Equal("08631a00", Hex(message));
    }

    [Fact]
    public void A_repeated_field_replaces_a_number_joins_bytes_and_merges_records()
    {
        // The type comes twice and the last one, 2, wins; the data comes as 01 02 and then 03, and
        // is joined.
        var package = Read<MsgSetPackage>("0801" + "12020102" + "0802" + "120103");
        Assert.Equal(2, package.type);
        Assert.Equal([1, 2, 3], package.data);

        // Two headers with one heading each become a single header with both, in the order read.
        var sheet = Read<DataSpreadsheet>("0a030a0141" + "0a030a0142");
        Assert.Equal(["A", "B"], sheet.header!.headings);
    }

    /// <summary>
    /// The three inputs hold 1, 2 and 300 (ac02 is 0x2c + 2 * 128): one by one, packed into four
    /// bytes, and mixed with an empty packed run between. Writing gives the unpacked form for all
    /// three.
    /// </summary>
    [Theory]
    [InlineData("0801" + "0802" + "08ac02")]
    [InlineData("0a040102ac02")]
    [InlineData("0a020102" + "0a00" + "08ac02")]
    public void A_list_of_numbers_reads_the_same_packed_or_one_by_one(string hex)
    {
        var preset = Read<RunePreset>(hex);
        Assert.Equal([1, 2, 300], preset.runeId);
        Assert.Equal("0801" + "0802" + "08ac02", Hex(preset));
    }

    /// <summary>
    /// Field 9 is unknown to DataRow. It comes as a varint (48), a group (4b to 4c), four fixed
    /// bytes (4d) and a length with bytes (4a); unknown fields keep their order among themselves.
    /// </summary>
    [Theory]
    [InlineData("4801" + "0a0141", "0a0141" + "4801")]
    [InlineData("4b0a01414c" + "0a0141", "0a0141" + "4b0a01414c")]
    [InlineData("4d01020304" + "0a0141" + "4a0155", "0a0141" + "4d01020304" + "4a0155")]
    public void A_field_that_the_schema_lacks_is_kept_and_written_last(string read, string written) =>
        Assert.Equal(written, Hex(Read<DataRow>(read)));

    /// <summary>
    /// 0b and 0c begin and end a group for field 1, which is read like the same record with a
    /// length in front.
    /// </summary>
    [Fact]
    public void A_record_may_come_as_a_group() => Assert.Equal(["A"], Read<DataSpreadsheet>("0b0a01410c").header!.headings);

    /// <summary>
    /// Held as functions, so that the exception arises inside the test and not while the data is
    /// built. The number without end has eleven bytes, one more than a varint may have; 4f carries
    /// wire type 7.
    /// </summary>
    public static TheoryData<string, Func<ProtoRecord>> Broken => new()
    {
        { "no member of its enumeration", () => Read<HeroExpSource>("0807") },
        { "neither true nor false", () => Read<MsgTVStreamerPerspectiveReq>("1002") },
        { "a text that is a number", () => Read<DataRow>("0801") },
        { "a text longer than the rest", () => Read<DataRow>("0a0541") },
        { "a text longer than its record", () => Read<DataSpreadsheet>("0a020a0541424344") },
        { "an end inside a number", () => Read<MsgSet>("1080") },
        { "a number without end", () => Read<MsgSet>("10ffffffffffffffffffff01") },
        { "an end inside a fraction", () => Read<MsgVector3>("0d0000") },
        { "field 0", () => Read<MsgSet>("0001") },
        { "a group without beginning", () => Read<MsgSet>("0c") },
        { "a group without end", () => Read<DataSpreadsheet>("0b0a0141") },
        { "a wire type that doesn't exist", () => Read<MsgSet>("4f") },
    };

    [Theory]
    [MemberData(nameof(Broken), DisableDiscoveryEnumeration = true)]
    public void Broken_bytes_are_refused(string what, Func<ProtoRecord> read) =>
        Assert.True(Record.Exception(read) is InvalidDataException, what);

    [Fact]
    public void What_readers_would_refuse_is_not_written()
    {
        // An unset id is refused here, although an unset type in MsgSetPackage goes out as 0.
        // Undefined enum values count as invalid data, null list elements as null arguments.
        Assert.Throws<InvalidDataException>(() => Hex(new MessageHeader()));
        Assert.Throws<InvalidDataException>(() => Hex(new HeroExpSource { type = (HeroGetExpSourceType)7 }));
        Assert.Throws<ArgumentNullException>(() => Hex(new DataHeader { headings = { null! } }));
        Assert.Throws<ArgumentNullException>(() => Hex(new MsgSet { messages = { null! } }));
    }

    [Fact]
    public void The_end_of_a_season_is_understood_by_its_former_number_too()
    {
        // The tag 28 is field 5. The number 4 is an alias for reading only: it becomes SES_ENDED,
        // but a state that holds 4 itself can't be written.
        Assert.Equal(SeasonEventState.SES_ENDED, Read<SeasonEventData>("2804").state);
        Assert.Throws<InvalidDataException>(() => Read<SeasonEventData>("2805"));
        Assert.Throws<InvalidDataException>(() => Hex(new SeasonEventData { state = (SeasonEventState)4 }));
    }
}
