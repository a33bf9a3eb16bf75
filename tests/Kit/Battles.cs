/*
 * Builds the messages of a battle and sends them through a GameClient. SetUp comes first, as its
 * reply holds the battleId that Start and Finish refer to; Finish sends the start message itself
 * and needs no Start before it.
 */
using net.quarnel.proto;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Fights in three messages.</summary>
public static class Battles
{
    public static MsgCombatInitReq Stop(string name, int tier = 1) =>
        new() { mode = BattleMode.BATTLE_MODE_CAMPAIGN, campaignName = name, encounterName = name, campaignTier = tier };

    public static MsgCombatInitRsp SetUp(this GameClient client, string stop) => client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Stop(stop));

    public static List<MsgProto> Start(this GameClient client, MsgCombatInitRsp battle) =>
        client.Send(MsgProto.Of(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = battle.battleId }));

    /// <summary>Starts the battle and reports its end.</summary>
    public static List<MsgProto> Finish(this GameClient client, MsgCombatInitRsp battle, CombatResult result, int score = 0) =>
        client.Finish(new MsgCombatEndReq { battleId = battle.battleId, result = result, score = score });

    public static List<MsgProto> Finish(this GameClient client, MsgCombatEndReq outcome)
    {
        // Ask fails the test if the start is refused, while the answer to the end goes back
        // unchecked, so a test can look at a refusal there.
        client.Ask<MsgCombatStartRsp>(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = outcome.battleId });
        return client.Send(MsgProto.Of(MSG_COMBAT_END_REQ, outcome));
    }
}
