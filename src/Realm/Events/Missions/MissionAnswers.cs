/*
 * Answers what a player does with a mission: start it, abandon it, claim it, or pay gems to claim
 * it early. Start takes an open mission, sets its end, notes its heroes and rolls its rewards, so
 * a claim only hands out what was already settled. An abandoned mission is open again with all of
 * that wiped. A claimed one is closed and removed before Missions.Fill is called.
 */
using static net.quarnel.proto.MissionOperationType;
using static net.quarnel.proto.MissionStateType;

namespace Quarnel.Realm;

static class MissionAnswers
{
    const int MILLISECONDS_EARLY = 2000;        // clocks are never quite the same

    [Answers(MSG_MISSION_OPERATION_REQ, MSG_MISSION_OPERATION_RSP)]
    static MsgMissionOperationRsp Operate(Turn turn, MsgMissionOperationReq request)
    {
        var player = turn.Player;
        var mission = player.Data.missions.Find(mission => mission.id == request.missionId) ?? throw new Refusal(ErrorCode.QUEST_NOT_INPROGRESS);
        // The reply holds the mission itself, so it shows the state that the steps below leave.
        var reply = new MsgMissionOperationRsp { op = request.op, mission = mission };
        if (request.op == Mission_Operation_Start)
        {
            Start(player, mission, request.heroIds);
            return reply;
        }

        if (mission.state != MISSION_STATE_TYPE_INPROGRESS) throw new Refusal(ErrorCode.QUEST_NOT_INPROGRESS);
        if (request.op == Mission_Operation_Abandon)
        {
            Reopen(mission);
            return reply;
        }
        // Every operation not handled above is a claim. Without gems it must be due, give or take
        // the allowance: an end at 10000 is accepted from 8000.
        if (request.op == Mission_Operation_Claim_By_Gem) player.Pay(GameThing.GameGemCurrency, PriceOf(mission, turn));
        else if (turn.Millisecond + MILLISECONDS_EARLY < mission.endTime) throw new Refusal(ErrorCode.MISSION_NOT_COMPLETE);
        Pay(player, mission);
        reply.curList.AddRange(player.Data.missions);
        return reply;
    }

    static void Start(Player player, MissionNode mission, List<string> heroIds)
    {
        var row = Design.Row("QuestMissionInfo", mission.id);
        if (mission.state != MISSION_STATE_TYPE_OPEN || heroIds.Count != row.Int("RequireHeroSlot")) throw new Refusal(ErrorCode.QUEST_NOT_INPROGRESS);
        // A hero named twice is caught by the count: two ids of one hero leave one unit, and 1
        // differs from 2. All tests precede the first change, so a refused start leaves the
        // mission open.
        var heroes = heroIds.Distinct().Select(player.Unit).ToList();
        if (heroes.Count != heroIds.Count || heroes.Exists(hero => !CanGo(player, hero))) throw new Refusal(ErrorCode.HERO_LOCKED);
        mission.state = MISSION_STATE_TYPE_INPROGRESS;
        mission.endTime = Missions.EndFromNow(player, row);
        mission.heroIds.AddRange(heroIds);
        mission.rewards.AddRange(Missions.Roll(player, row, heroes));
    }

    static bool CanGo(Player player, MemHero hero) =>
        Growth.ClassOf(hero.id) == UnitClass.HERO && Growth.Definition(hero.id)["In Citadel"] == "Yes" && !Missions.IsAway(player, hero.id);

    /// <summary>
    /// Start appends to both lists, so they must be emptied here or the next start would add to the
    /// old heroes and rewards.
    /// </summary>
    static void Reopen(MissionNode mission)
    {
        mission.state = MISSION_STATE_TYPE_OPEN;
        mission.endTime = 0;
        mission.heroIds.Clear();
        mission.rewards.Clear();
    }

    /// <summary>As the client shows it.</summary>
    static int PriceOf(MissionNode mission, Turn turn)
    {
        // Time already over counts as 0 and costs nothing. For 3600 seconds the price is 60 + 10 =
        // 70 gems.
        var seconds = (int)Math.Max(0, (mission.endTime - turn.Millisecond) / 1000);
        return (int)MathF.Ceiling(MathF.Sqrt(seconds) + seconds / 360f);
    }

    /// <summary>What the heroes learn the client counts itself, from the same list.</summary>
    static void Pay(Player player, MissionNode mission)
    {
        foreach (var reward in mission.rewards)
        {
            // Each hero gets the full amount of experience, not a share, and heroes that FindUnit
            // does not find are passed over.
            if (reward.thing != GameThing.GameHeroExp) player.Give([reward]);
            else foreach (var hero in mission.heroIds.Select(player.FindUnit).OfType<MemHero>()) player.Train(hero, reward.count);
        }
        mission.state = MISSION_STATE_TYPE_CLOSE;
        // Removed before Fill, so that Fill meets the list without the finished mission.
        player.Data.missions.Remove(mission);
        Missions.Fill(player);
    }
}
