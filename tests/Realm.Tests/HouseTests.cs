using net.quarnel.proto;
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class HouseTests : RealmTest
{
    const int LEVEL = 12, GEMS = 1000;

    /// <summary>Old enough for the Guest House, and rich.</summary>
    GameClient Grown(string name, int level = LEVEL)
    {
        var client = Player(name);
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(level - 1));
            player.Earn(GameThing.GameGemCurrency, GEMS - player[GameThing.GameGemCurrency]);
        });
        return client;
    }

    static MsgAllianceCreateReq Plan(string name, AllianceType type = AllianceType.AT_OPEN) =>
        new() { name = name, logo = 1, country = "WENDLE", type = type, declaration = "Come in!", requireLevel = 0 };

    static AllianceDetail Found(GameClient client, string name = "Ada's Own", AllianceType type = AllianceType.AT_OPEN) =>
        client.Ask<MsgAllianceCreateRsp>(MSG_ALLIANCE_CREATE_REQ, Plan(name, type)).alliance;

    static long NumberOf(GameClient client, string name) =>
        client.Ask<MsgAllianceFindRsp>(MSG_ALLIANCE_FIND_REQ, new MsgAllianceFindReq { name = name }).alliances.Single().allianceId;

    [Fact]
    public void Six_houses_of_townsfolk_are_listed_and_each_has_its_way_to_refuse()
    {
        var ada = Grown("ada");
        var houses = ada.Ask<MsgAllianceListRsp>(MSG_ALLIANCE_LIST_REQ).alliances;
        Assert.Equal([("Hedge Wardens", 8), ("Weir Folk", 12), ("Kiln Watch", 10), ("Lamp Bearers", 6), ("Birch Court", 6), ("Long Table", 30)],
            houses.Select(house => (house.name, house.memberCount)));
        ErrorCode Join(string name) => ada.AskInVain(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = NumberOf(ada, name) });
        Assert.Equal(ALLIANCE_CLOSED, Join("birch"));
        Assert.Equal(ALLIANCE_FULLED, Join("LONG TABLE"));
        Assert.Equal(ALLIANCE_PLAYER_LEVEL_TOO_LOW, Join("Lamp"));
    }

    [Fact]
    public void An_application_is_accepted_after_a_minute_and_he_hears_it_with_his_next_reply()
    {
        var ada = Grown("ada");
        var kiln = NumberOf(ada, "Kiln Watch");
        Assert.Null(ada.Ask<MsgAllianceJoinRsp>(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = kiln }).alliance);
        Assert.Equal(ALLIANCE_APPLICATION_ALREADY_IN, ada.AskInVain(MSG_ALLIANCE_JOIN_REQ, new MsgAllianceJoinReq { allianceId = NumberOf(ada, "Weir") }));
        Wait(TimeSpan.FromMinutes(2));
        var told = ada.Send(MsgProto.Of(MSG_UPDATE_REAL_TIME_REQ, new MsgUpdateRealTimeReq()));
        Assert.Equal([MSG_PLAYER_PUSH_EVENT_NTY, MSG_ALLIANCE_INFO_RSP], told.Skip(1).Select(message => message.header.id));
        Assert.Equal(AllianceEvent.AE_JOIN, told[1].body!.playerPushEventNty!.pushEvents.Single().allianceEvent);
        Assert.Equal((kiln, "Kiln Watch"), (ada.Load().allianceId, ada.Load().allianceName));
    }
}
