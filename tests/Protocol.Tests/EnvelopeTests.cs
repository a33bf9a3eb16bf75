/*
 * Checks the layers around a message: a set must open alike plain or packed, a compressed block
 * must match its announced length, and a body must keep each record in the field that belongs to
 * its message id.
 */
using net.quarnel.proto;

namespace Quarnel.Tests;

public sealed class EnvelopeTests
{
    [Fact]
    public void A_set_opens_the_same_plain_or_packed()
    {
        var set = new MsgSet { messageIndex = 4 };
        for (var i = 0; i < 100; i++) set.messages.Add(MsgProto.Of(MessageId.MSG_PLAYER_DATA_REQ));
        var plain = QuarnelSerializer.ToBytes(set);
        var package = MsgSetPackage.Of(set);
        // A hundred equal messages compress well, so a package that merely copied them would fail
        // here.
        Assert.InRange(package.data!.Length, 1, plain.Length / 4);

        foreach (var bytes in new[] { plain, QuarnelSerializer.ToBytes(package) })
            Assert.Equal(plain, QuarnelSerializer.ToBytes(MsgSet.Open(bytes)));

        package.data = [.. package.data, .. BitConverter.GetBytes(package.dataSize)];
        package.dataSizeSpecified = false;
        // Now the length stands in the last four bytes of the data instead of its own field, and
        // Unpack has to find it there. It was copied before its Specified flag was cleared.
        Assert.Equal(plain, QuarnelSerializer.ToBytes(package.Unpack()));
    }

    /// <summary>
    /// One too few, one too many, a negative length and the largest int.
    /// </summary>
    [Theory]
    [InlineData(99)]
    [InlineData(101)]
    [InlineData(-1)]
    [InlineData(int.MaxValue)]
    public void A_block_that_does_not_hold_the_length_it_announces_gives_nothing(int length)
    {
        var packed = Lz4Block.Pack(new byte[100]);
        // The right length works, so the null below comes from the wrong one.
        Assert.Equal(new byte[100], Lz4Block.Unpack(packed, 100));
        Assert.Null(Lz4Block.Unpack(packed, length));
        Assert.Null(Lz4Block.Unpack([], length));
    }

    /// <summary>
    /// In several rows the id's name differs from the field's, as with MSG_COST_RUNE_UPDATE and
    /// runeUpdateNty, so the field cannot be told from the name.
    /// </summary>
    public static TheoryData<MessageId, ProtoRecord, Func<MessageBody, ProtoRecord?>> Carried => new()
    {
        { MessageId.MSG_MANOR_ENTER_RSP, new MsgManorEnterRsp(), body => body.manorEnterRsp },
        { MessageId.MSG_AUTO_POWERUP_REQ, new MsgAutoPowerUpReq(), body => body.autoPowerUpReq },
        { MessageId.MSG_COST_RUNE_UPDATE, new MsgRuneUpdate(), body => body.runeUpdateNty },
        { MessageId.MSG_ALLIANCE_INFO_RSP, new MsgAllianceDetailRsp(), body => body.allianceDetailRsp },
        { MessageId.MSG_HERO_AWAKENING_START_RSP, new MsgHeroAwakeningUpdateRsp(), body => body.heroAwakeningUpdateRsp },
        { MessageId.MSG_HERO_AWAKENING_SELECT_RSP, new MsgHeroAwakeningSelectNty(), body => body.heroAwakeningSelectNty },
        { MessageId.MSG_SPECIAL_CHALLENGE_REFRESH_RSP, new MsgSpecialChallengeRsp(), body => body.specialChallengeRsp },
        { MessageId.MSG_MAP_TREASURE_REFRESH_RSP, new MsgMapTreasureRsp(), body => body.mapTreasureRsp },
    };

    [Theory]
    [MemberData(nameof(Carried), DisableDiscoveryEnumeration = true)]
    public void A_message_finds_its_record_in_the_right_field(MessageId id, ProtoRecord content, Func<MessageBody, ProtoRecord?> field)
    {
        var body = MsgProto.Of(id, content).body!;
        Assert.Same(content, field(body));
        Assert.Same(content, body[id]);
        // A record of the wrong type for the id is refused.
        Assert.Throws<ArgumentException>(() => MsgProto.Of(id, new MsgSet()));
    }

    [Fact]
    public void A_body_keeps_each_field_apart_whatever_is_set_and_cleared_before()
    {
        // Two fields hold the very same object, so a body that cleared by type or by reference
        // would lose both.
        var (shared, other) = (new MsgTroopTacticsReq(), new MsgMailListRsp());
        var body = new MessageBody { optimizeTacticsReq = shared, selectTacticsTypeReq = shared, mailListRsp = other };
        body.optimizeTacticsReq = null;
        body.mailListRsp = null;
        body.mailListRsp = other;
        Assert.Equal((null, shared, other), (body.optimizeTacticsReq, body.selectTacticsTypeReq, body.mailListRsp));

        // The same must hold after a round trip through bytes.
        var copy = QuarnelSerializer.Read<MessageBody>(QuarnelSerializer.ToBytes(body));
        Assert.Equal((true, false, false), (copy.optimizeTacticsReq is null, copy.selectTacticsTypeReq is null, copy.mailListRsp is null));
    }
}
