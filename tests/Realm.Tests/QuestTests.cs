/*
 * Plays quests, errands and the season through a client's requests and checks the error codes and
 * data that come back. A test makes its player first, then brings about what it needs, either by
 * moving the clock with Wait or by reaching past the rules with Change, which edits the realm's
 * own data or notes a game event. It then claims, starts or abandons by message and reads the
 * outcome from the reply, from Board or Season, or by Look. In the longer tests the order matters,
 * since later claims rest on what earlier ones have used up.
 */
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;
using static net.quarnel.proto.MissionOperationType;

namespace Quarnel.Tests;

/// <summary>Quests, errands and the season, by the protocol alone. The clock begins on a Monday at noon in Greenwich.</summary>
public sealed class QuestTests : RealmTest
{
    /// <summary>
    /// Without heroes the request carries an empty list, which is how the claims and abandonments
    /// below are sent.
    /// </summary>
    static MsgMissionOperationReq Order(string mission, MissionOperationType operation, params string[] heroes)
    {
        var request = new MsgMissionOperationReq { missionId = mission, op = operation };
        request.heroIds.AddRange(heroes);
        return request;
    }

    static List<MissionNode> Board(GameClient client) => client.Ask<MsgQuestUpdateRsp>(MSG_QUEST_UPDATE_REQ).missions;

    static SeasonEventData Season(GameClient client) => client.Ask<MsgUpdateSeasonRsp>(MSG_UPDATE_SEASON_REQ, new MsgUpdateSeasonReq()).info;

    /// <summary>
    /// The verdict is the error in the header of the MSG_PRE_CALC_RSP reply, where default means
    /// success. Single throws unless exactly one such reply came, so a missing or doubled answer
    /// fails the test as well.
    /// </summary>
    static ErrorCode Claim(GameClient client, string quest) =>
        client.Send(MsgProto.Of(MSG_QUEST_COMMIT_REQ, new MsgQuestCommitReq { questId = quest })).Single(reply => reply.header.id == MSG_PRE_CALC_RSP).header.err;

    GameClient Traveller(string mission = "Ember_Walk")
    {
        var client = Player();
        Change(client, player =>
        {
            // A hero he already has is left alone, so none of the three is doubled.
            foreach (var hero in (string[])["Hero_Orrin", "Hero_Vesper", "Hero_Pell"])
                if (player.FindUnit(hero) is null) player.AddUnit(hero);
            // Overwriting the first errand on the board gives the test a known id in the open
            // state, whatever the realm had put there.
            player.Data.missions[0] = new() { id = mission, state = MissionStateType.MISSION_STATE_TYPE_OPEN };
        });
        return client;
    }

    [Theory]
    [InlineData(-1, false)]
    [InlineData(0, true)]
    [InlineData(119, true)]
    [InlineData(121, false)]
    public void The_noon_bell_is_answered_in_its_hours(int minutes, bool isItsHour)
    {
        var client = Player();
        // The player is made at 12:00 and the clock moves afterwards, so -1 claims at 11:59, 0 at
        // 12:00, 119 at 13:59 and 121 at 14:01.
        Wait(TimeSpan.FromMinutes(minutes));
        Assert.Equal(isItsHour ? default : ErrorCode.QUEST_NOT_COMPLETE, Claim(client, "D_NoonBell"));
        // A second claim fails in all four cases: within the hours because the first has used the
        // quest up, outside them because nothing has changed.
        Assert.Equal(ErrorCode.QUEST_NOT_COMPLETE, Claim(client, "D_NoonBell"));
    }

    [Fact]
    public void Whoever_joins_brings_the_count_of_heroes_up_to_date()
    {
        var client = Player();
        int Counted() => Look(client, player => player.Data.quests.Single(quest => quest.id == "A_Heroes12").progress);
        Change(client, player => player.AddUnit("Hero_Lampling1"));
        var before = Counted();
        Change(client, player => player.RemoveUnit(player.Unit("Hero_Lampling1")));
        Change(client, player => player.AddUnit("Troop_KilnHand"));
        // The lampling was part of the earlier count, and his leaving takes one off. The kiln hand
        // adds nothing, since a troop is no hero; if he counted, the number would be back where it
        // was.
        Assert.Equal(before - 1, Counted());
    }

    [Fact]
    public void Only_what_the_client_alone_can_see_is_complete_by_his_word()
    {
        var client = Player();
        // The client's word is refused for D_Road but makes D_Notice claimable two lines on.
        Assert.Equal(ErrorCode.QUEST_NOT_INPROGRESS, client.AskInVain(MSG_QUEST_COMPLETE_REQ, new MsgQuestCompleteReq { questId = "D_Road" }));
        client.Send(MsgProto.Of(MSG_QUEST_COMPLETE_REQ, new MsgQuestCompleteReq { questId = "D_Notice" }));
        Assert.Equal(default, Claim(client, "D_Notice"));
    }

    [Fact]
    public void A_chain_opens_link_by_link()
    {
        var client = Player();
        // All sixty uses are noted before anything is claimed. The second link is refused until
        // the first is claimed and then pays at once, with no further use between, so the same
        // sixty serve both.
        Change(client, player => Quests.Note(player, GameEventType.GAME_EVENT_TYPE_USEITEM, "Minor_XP_Hero", count: 60));
        Assert.Equal(ErrorCode.QUEST_NOT_COMPLETE, Claim(client, "A_Oil2"));
        Assert.Equal(default, Claim(client, "A_Oil1"));
        Assert.Equal(default, Claim(client, "A_Oil2"));
    }

    /// <summary>
    /// The cases are one hero named twice, a hero he does not have, one hero too few and one too
    /// many; the errand test below starts the same errand with two.
    /// </summary>
    [Theory]
    [InlineData("Hero_Orrin", "Hero_Orrin")]
    [InlineData("Hero_Orrin", "Hero_Nobody")]
    [InlineData("Hero_Orrin")]
    [InlineData("Hero_Orrin", "Hero_Vesper", "Hero_Pell")]
    public void Nobody_leaves_who_cannot(params string[] heroes)
    {
        var client = Traveller();
        // AskInVain hands back the error code and does not itself prove a refusal, so the proof is
        // the board, where every errand must still be open.
        client.AskInVain(MSG_MISSION_OPERATION_REQ, Order("Ember_Walk", Mission_Operation_Start, heroes));
        Assert.All(Board(client), mission => Assert.Equal(MissionStateType.MISSION_STATE_TYPE_OPEN, mission.state));
    }

    [Fact]
    public void An_errand_takes_its_time_and_pays_once()
    {
        var client = Traveller();
        var started = client.Ask<MsgMissionOperationRsp>(MSG_MISSION_OPERATION_REQ, Order("Ember_Walk", Mission_Operation_Start, "Hero_Orrin", "Hero_Vesper")).mission!;
        // Read after the start, so that only the claim can account for the difference checked
        // below.
        var marks = Look(client, player => player[GameThing.GameFireCurrency]);
        Assert.Equal(ErrorCode.MISSION_NOT_COMPLETE, client.AskInVain(MSG_MISSION_OPERATION_REQ, Order("Ember_Walk", Mission_Operation_Claim)));
        Wait(TimeSpan.FromHours(1));
        var paid = client.Ask<MsgMissionOperationRsp>(MSG_MISSION_OPERATION_REQ, Order("Ember_Walk", Mission_Operation_Claim));
        // The rewards are settled when the errand starts, and the claim must pay the same counts
        // in the same order. Rolling them again on claiming would break this.
        Assert.Equal(started.rewards.Select(reward => reward.count), paid.mission!.rewards.Select(reward => reward.count));
        Assert.Equal(marks + started.rewards.Single(reward => reward.thing == GameThing.GameFireCurrency).count, Look(client, player => player[GameThing.GameFireCurrency]));
        Assert.True(Look(client, player => player.Unit("Hero_Orrin").exp) > 0);
        // The claimed errand leaves a full board behind: four errands with four different ids.
        Assert.Equal(4, paid.curList.Select(mission => mission.id).Distinct().Count());
        Assert.NotEqual(default, client.AskInVain(MSG_MISSION_OPERATION_REQ, Order("Ember_Walk", Mission_Operation_Claim)));
    }

    [Fact]
    public void Calling_an_errand_off_does_not_change_its_luck()
    {
        var client = Traveller("Ember_Road");
        // Starts the errand, notes its rewards and abandons it, so that it can be started again
        // with the same heroes. Plain tuples are returned because they compare by value, which
        // lets the two lists be set side by side.
        List<(GameThing, int, string)> Try()
        {
            var order = Order("Ember_Road", Mission_Operation_Start, "Hero_Orrin", "Hero_Vesper", "Hero_Pell");
            var rewards = client.Ask<MsgMissionOperationRsp>(MSG_MISSION_OPERATION_REQ, order).mission!.rewards;
            client.Ask<MsgMissionOperationRsp>(MSG_MISSION_OPERATION_REQ, Order("Ember_Road", Mission_Operation_Abandon));
            return [.. rewards.Select(reward => (reward.thing, reward.count, reward.key))];
        }
        Assert.Equal(Try(), Try());
    }

    [Fact]
    public void The_season_gives_each_thing_once_and_begins_anew_after_a_fortnight()
    {
        var client = Player();
        var final = new MsgSendClaimFinalRewardReq();
        // Five runes at level 2 are enough for Runes1, worth 40 activeness, but not for Runes2.
        Change(client, player => Quests.Note(player, GameEventType.GAME_EVENT_TYPE_UPGRADERUNE, level: 2, count: 5));
        var claim = new MsgClaimDailyActivenessRewardReq { id = "Runes1" };
        Assert.Equal(40, client.Ask<MsgClaimDailyActivenessRewardRsp>(MSG_CLAIM_DAILY_ACTIVENESS_REWARD_REQ, claim).info.playerActiveness);
        Assert.Equal(ErrorCode.SEASON_EVENT_HAS_CLAIMED_REWARDS, client.AskInVain(MSG_CLAIM_DAILY_ACTIVENESS_REWARD_REQ, claim));
        Assert.Equal(ErrorCode.SEASON_EVENT_DIDNOT_GET_CONDITION, client.AskInVain(MSG_CLAIM_DAILY_ACTIVENESS_REWARD_REQ, new MsgClaimDailyActivenessRewardReq { id = "Runes2" }));
        Assert.Equal(ErrorCode.SEASON_EVENT_NOT_ENOUGH_ACTIVENESS, client.AskInVain(MSG_CLAIM_FINAL_REWARD_REQ, final));

        // Set directly to 1000, which is enough for both the package Total850 and the final reward
        // that was refused at 40.
        Change(client, player => player.Data.seasonEvent!.playerActiveness = 1000);
        var package = new MsgClaimTotalActivenessRewardReq { id = "Total850" };
        Assert.NotNull(client.Ask<MsgClaimTotalActivenessRewardRsp>(MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_REQ, package).rewards.Single().unit);
        Assert.Equal(ErrorCode.SEASON_EVENT_HAS_CLAIMED_REWARDS, client.AskInVain(MSG_CLAIM_TOTAL_ACTIVENESS_REWARD_REQ, package));
        Assert.Equal("Hero_Kesh", client.Ask<MsgSendClaimFinalRewardRsp>(MSG_CLAIM_FINAL_REWARD_REQ, final).reward.Single().unit!.id);
        Assert.Equal(ErrorCode.SEASON_EVENT_HAS_CLAIMED_REWARDS, client.AskInVain(MSG_CLAIM_FINAL_REWARD_REQ, final));

        Wait(TimeSpan.FromDays(14));
        var next = Season(client);
        Assert.Equal((0, false, 0), (next.playerActiveness, next.claimedReward, next.historyEventNode.Count));
        // In seconds: 14 * 24 * 3600 is 1,209,600, a whole fortnight at most, and at least one
        // second must be left.
        Assert.InRange(next.remainingTime, 1, 14 * 24 * 3600);
        Wait(TimeSpan.FromDays(-14));
        // With the clock put back, the answer is that the reward was claimed, not that activeness
        // is lacking, as it was at 40. What was taken before the new season must therefore still
        // be known, or a moving clock would pay twice.
        Assert.Equal(ErrorCode.SEASON_EVENT_HAS_CLAIMED_REWARDS, client.AskInVain(MSG_CLAIM_FINAL_REWARD_REQ, final));
    }
}
