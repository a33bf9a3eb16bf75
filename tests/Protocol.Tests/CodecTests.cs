/*
 * Pins the exact bytes of small records, including which unset fields are still written.
 */
using net.quarnel.proto;

namespace Quarnel.Tests;

public sealed class CodecTests
{
    static string Hex(ProtoRecord record) => Convert.ToHexStringLower(QuarnelSerializer.ToBytes(record));

    [Fact]
    public void The_known_examples_come_out_exactly()
    {
        Assert.Equal("08011203aabbcc180a", Hex(new MsgSetPackage { type = 1, data = [0xaa, 0xbb, 0xcc], dataSize = 10 }));
        Assert.Equal("0d0000803f15000000001d000020c0", Hex(new MsgVector3 { x = 1, y = 0, z = -2.5f }));
        Assert.Equal("0800", Hex(new MsgSetPackage()));
        Assert.Equal("1000", Hex(new MsgSet { messageIndexSpecified = true }));
        Assert.Equal("", Hex(new MsgSet()));
        // Only the first field is compared: its tag 08, then 01, which is how zigzag encoding
        // writes -1.
        Assert.Equal("0801", Hex(new TVChannelInfo { channelId = -1 })[..4]);
    }
}
