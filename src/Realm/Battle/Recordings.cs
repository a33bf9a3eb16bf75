using Quarnel.Engine;

namespace Quarnel.Realm;

/// <summary>The command streams of battles, which every player may watch. They are large, and never read with their owner.</summary>
static class Recordings
{
    const int KEPT = 30;

    /// <summary>A player's newest stay, and all that something holds.</summary>
    public static void Keep(Turn turn, OpenBattle battle, CombatResult result, MsgCombatCommandSet stream)
    {
        var plain = QuarnelSerializer.ToBytes(stream);
        if (plain.Length > Limits.LONGEST_RECORDING)
        {
            Log.Warn($"The recording of battle {battle.Id} has {plain.Length >> 20} MB and is not kept.");
            return;
        }
        var packed = QuarnelSerializer.ToBytes(MsgSetPackage.Of(plain));
        turn.Records.Write("INSERT INTO recordings VALUES($0, $1, 0, $2, $3, $4, $5, $6)",
            battle.Id, turn.Player.Number, turn.Millisecond, (int)result, battle.Field.shareDescId, battle.Field.realmId, packed);
        turn.Records.Write("""
            DELETE FROM recordings WHERE player = $0 AND holds = 0
                AND battle NOT IN (SELECT battle FROM recordings WHERE player = $0 ORDER BY battle DESC LIMIT $1)
            """, turn.Player.Number, KEPT);
    }

    /// <summary>For a history or a shared message that names the battle. False if there is no recording of it.</summary>
    public static bool Hold(Turn turn, long battle) =>
        turn.Records.Write("UPDATE recordings SET holds = holds + 1 WHERE battle = $0", battle) > 0;

    public static void Release(Turn turn, long battle) =>
        turn.Records.Write("UPDATE recordings SET holds = holds - 1 WHERE battle = $0 AND holds > 0", battle);

    public static MsgCombatReplayRsp? Find(Turn turn, long battle)
    {
        var row = turn.Records.Row("SELECT player, description, dungeon, stream FROM recordings WHERE battle = $0", battle);
        if (row is not [long player, string description, string dungeon, byte[] packed]) return null;
        var owner = turn.Other(player.ToString()).Data;
        var package = QuarnelSerializer.Read<MsgSetPackage>(packed);
        return new()
        {
            battleId = battle,
            replayData = QuarnelSerializer.Read<MsgCombatCommandSet>(Lz4Block.Unpack(package.data, package.dataSize)),
            ownerId = owner.userId,
            ownerName = owner.name,
            ownerPortrait = owner.portrait,
            ownerPortraitFrame = owner.portraitFrame,
            descId = description == "" ? null : description,
            realmId = dungeon == "" ? null : dungeon,
        };
    }
}
