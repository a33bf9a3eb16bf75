/*
 * Handles the season's three kinds of claim. Finished tasks add points to playerActiveness;
 * packages and the hero ask for a number of points but do not spend them. Each claim is checked
 * first, then recorded, and only then paid, so a Refusal leaves the season as it was.
 */
namespace Quarnel.Realm;

static class SeasonAnswers
{
    [Answers(MSG_UPDATE_SEASON_REQ, MSG_UPDATE_SEASON_RSP)]
    static MsgUpdateSeasonRsp Tell(Turn turn) => new() { info = Season.Described(turn.Player) };

    /// <summary>A finished task gives its points once.</summary>
    [Answers(MSG_CLAIM_DAILY_ACTIVENESS_REWARD_REQ, MSG_CLAIM_DAILY_ACTIVENESS_REWARD_RSP)]
    static MsgClaimDailyActivenessRewardRsp TakePoints(Turn turn, MsgClaimDailyActivenessRewardReq request)
    {
        var player = turn.Player;
        // Open refuses an id that is unknown, of the wrong tab or already claimed; whether the
        // task is done is checked apart from it.
        var (node, row) = Season.Open(player, request.id, isTotal: false);
        if (node.state != QuestStateType.QUEST_STATE_TYPE_COMPLETE) throw new Refusal(ErrorCode.SEASON_EVENT_DIDNOT_GET_CONDITION);
        Season.Of(player).playerActiveness += row.Int("Activeness");
        // Finish both moves the node into the history and supplies the record with which the
        // client updates its own lists.
        var reply = new MsgClaimDailyActivenessRewardRsp { removeKey = node.baseId, addHistory = Season.Finish(player, node), info = Season.Described(player) };
        reply.rewards.AddRange(player.Give(Deed.RewardsOf(row), unitsInReply: true));
        return reply;
    }

    [Answers(MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_REQ, MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_RSP)]
    static MsgClaimTotalActivenessRewardRsp TakePackage(Turn turn, MsgClaimTotalActivenessRewardReq request)
    {
        var player = turn.Player;
        var (node, row) = Season.Open(player, request.id, isTotal: true);
        // A package is judged by the points alone, not by the state of its node.
        DemandPoints(player, row.Int("RequireCount"));
        Season.Finish(player, node);
        var reply = new MsgClaimTotalActivenessRewardRsp { info = Season.Described(player) };
        reply.rewards.AddRange(player.Give(Deed.RewardsOf(row), unitsInReply: true));
        return reply;
    }

    /// <summary>Whatever hero the client names, it is the season's.</summary>
    [Answers(MSG_CLAIM_FINAL_REWARD_REQ, MSG_CLAIM_FINAL_REWARD_RSP)]
    static MsgSendClaimFinalRewardRsp TakeHero(Turn turn)
    {
        var player = turn.Player;
        DemandPoints(player, Design.Setting("SeasonClaimFinalRewordPoint"));
        if (Season.Of(player).claimedReward) throw new Refusal(ErrorCode.SEASON_EVENT_HAS_CLAIMED_REWARDS);
        // The hero has no node to remove, so this flag is what stops a second claim.
        Season.Of(player).claimedReward = true;
        var hero = Design.Row("GameConfig", "SeasonEventHeroRewards")["Value"];
        var reply = new MsgSendClaimFinalRewardRsp { info = Season.Described(player) };
        reply.reward.AddRange(player.Give([Loot.Thing(GameThing.GameHero, 1, hero)], unitsInReply: true));
        return reply;
    }

    static void DemandPoints(Player player, int points)
    {
        // Having exactly the points asked for is enough.
        if (Season.Of(player).playerActiveness < points) throw new Refusal(ErrorCode.SEASON_EVENT_NOT_ENOUGH_ACTIVENESS);
    }
}
