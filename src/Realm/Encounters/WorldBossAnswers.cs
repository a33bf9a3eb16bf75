/*
 * Answers the client's questions about the boss and takes its choice of a drop. The first three go
 * through WorldBoss.Now, so even a plain look may bring in the next boss or send out the rewards
 * of the last. They do not use Demand, so the level limit is not applied here and a missing boss
 * gives an empty reply, not a refusal.
 */
namespace Quarnel.Realm;

/// <summary>Who the giant is, how he stands, and who has hit him hardest.</summary>
static class WorldBossAnswers
{
    [Answers(MSG_WORLDBOSS_UPDATE_REQ, MSG_WORLDBOSS_UPDATE_RSP)]
    static MsgWorldBossUpdateRsp Update(Turn turn, MsgWorldBossUpdateReq request)
    {
        // An empty campaign id tells that no boss is there.
        if (WorldBoss.Now(turn) is not { } fight) return new() { campaignId = "" };
        var row = WorldBoss.RowOf(fight);
        return new()
        {
            campaignId = row["Name"],
            usedTime = (long)fight.Age.TotalSeconds,
            tryCount = fight.Ledger.Find(turn.Player.Id)?.tryCount ?? 0,
            startTime = fight.Ledger.Start.ToUnixTimeSeconds(),
            chapter = row.Int("Chapter"),
        };
    }

    [Answers(MSG_WORLDBOSS_HISTORY_REQ, MSG_WORLDBOSS_HISTORY_RSP)]
    static MsgWorldBossHistoryRsp ShowBoards(Turn turn, MsgWorldBossHistoryReq request) =>
        WorldBoss.Now(turn)?.Boards(Math.Min(request.maxCount, Design.Setting("WorldBossRankingMaxCount"))) ?? new();

    /// <summary>Without a boss the list is empty, by which the client knows that he is gone.</summary>
    [Answers(MSG_WORLDBOSS_RECORD_REQ, MSG_WORLDBOSS_RECORD_RSP)]
    static MsgWorldBossRecordRsp ShowRecord(Turn turn, MsgWorldBossRecordReq request) =>
        WorldBoss.Now(turn) is { } fight ? fight.Record(turn.Player, WorldBoss.UnitOf(WorldBoss.RowOf(fight))) : new();

    /// <summary>
    /// Does not ask whether the boss still stands, so his end does not close the choice.
    /// </summary>
    [Answers(MSG_WORLDBOSS_LOOT_REQUEST_REQ, MSG_WORLDBOSS_LOOT_REQUEST_RSP)]
    static void TakeDrop(Turn turn, MsgWorldBossLootRequestReq request) => BossDrops.Choose(turn.Player, WorldBoss.DROPS, request.loot);
}
