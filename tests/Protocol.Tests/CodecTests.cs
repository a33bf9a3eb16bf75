using net.quarnel.proto;

namespace Quarnel.Tests;

public sealed class CodecTests
{
    static string Hex(Action<Writer> write) { var to = new Writer(); write(to); return Convert.ToHexStringLower(to.Written); }

    [Fact]
    public void The_known_examples_come_out_exactly()
    {
        Assert.Equal("08011203aabbcc180a", Hex(to => Codec.Write(new MsgSetPackage { type = 1, data = [0xaa, 0xbb, 0xcc], dataSize = 10 }, to)));
        Assert.Equal("0d0000803f15000000001d000020c0", Hex(to => Codec.Write(new MsgVector3 { x = 1, y = 0, z = -2.5f }, to)));
        Assert.Equal("0800", Hex(to => Codec.Write(new MsgSetPackage(), to)));
        Assert.Equal("1000", Hex(to => Codec.Write(new MsgSet { messageIndexSpecified = true }, to)));
        Assert.Equal("", Hex(to => Codec.Write(new MsgSet(), to)));
        Assert.Equal("0801", Hex(to => Codec.Write(new TVChannelInfo { channelId = -1 }, to))[..4]);
    }

    [Fact]
    public void Mutated_bytes_end_in_a_record_or_in_one_clear_exception()
    {
        var set = new MsgSet { messageIndex = 3 };
        for (var i = 0; i < 5; i++) set.messages.Add(new MsgProto { header = new() { id = MessageId.MSG_PLAYER_DATA_REQ, userid = "u" + i }, body = new() });
        var to = new Writer();
        Codec.Write(set, to);
        var good = to.Written.ToArray();
        var random = new Random(1);
        for (var i = 0; i < 200_000; i++)
        {
            var bytes = good[..random.Next(good.Length + 1)];
            for (var k = 0; k < 3 && bytes.Length > 0; k++) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            try { var from = new Reader(bytes); Codec.Read((MsgSet?)null, ref from); }
            catch (InvalidDataException) { }
        }
    }
}
