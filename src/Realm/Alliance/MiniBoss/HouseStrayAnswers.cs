/*
 * Answers what a player asks about the boss at his house. The questions about the boss himself go
 * through FightOf, which looks up the house and then calls HouseStray.Now, so that merely asking
 * can bring a new boss or settle one whose time is over. A player without a house and a house
 * without a boss get the same bare reply, not a refusal.
 */
namespace Quarnel.Realm;

/// <summary>Who has come to the player's house, how he stands, and who has hit him hardest.</summary>
static class HouseStrayAnswers
{
    [Answers(MSG_ALLIANCE_MINI_UPDATE_REQ, MSG_ALLIANCE_MINI_UPDATE_RSP)]
    static MsgAllianceMiniBossUpdateRsp Update(Turn turn)
    {
        if (FightOf(turn.Player) is not { } fight) return new() { campaignId = "" };
        var row = HouseStray.RowOf(fight);
        return new()
        {
            campaignId = row["Name"],
            usedTime = (long)fight.Age.TotalSeconds,
            tryCount = fight.Ledger.Find(turn.Player.Id)?.tryCount ?? 0,
            startTime = fight.Ledger.Start.ToUnixTimeSeconds(),
            allianceId = turn.Player.Data.allianceId,
            chapter = row.Int("Chapter"),
        };
    }

    /// <summary>Without a boss the list is empty, by which the client knows that he is gone.</summary>
    [Answers(MSG_ALLIANCE_MINI_BOSS_SETUP_REQ, MSG_ALLIANCE_MINI_BOSS_SETUP_RSP)]
    static MsgWorldBossRecordRsp ShowRecord(Turn turn, MsgWorldBossRecordReq request) =>
        FightOf(turn.Player) is { } fight ? fight.Record(turn.Player, HouseStray.UnitOf(HouseStray.RowOf(fight))) : new();

    /// <summary>
    /// The client may ask for fewer places than the setting allows, but not for more.
    /// </summary>
    [Answers(MSG_ALLIANCE_MINI_RECORD_REQ, MSG_ALLIANCE_MINI_RECORD_RSP)]
    static MsgWorldBossHistoryRsp ShowBoards(Turn turn, MsgWorldBossHistoryReq request) =>
        FightOf(turn.Player)?.Boards(Math.Min(request.maxCount, Design.Setting("WorldBossRankingMaxCount"))) ?? new();

    /// <summary>
    /// Does not ask for a boss, so a drop can still be chosen after he has gone.
    /// </summary>
    [Answers(MSG_ALLIANCE_MINI_LOOT_REQUEST_REQ, MSG_ALLIANCE_MINI_LOOT_REQUEST_RSP)]
    static void TakeDrop(Turn turn, MsgWorldBossLootRequestReq request) => BossDrops.Choose(turn.Player, HouseStray.DROPS, request.loot);

    static BossFight? FightOf(Player player) => Houses.Of(player) is { } house ? HouseStray.Now(player.Turn, house) : null;
}
