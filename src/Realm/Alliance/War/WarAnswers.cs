/*
 * Answers the client's requests about the war on the Heath: summary, declaration, details,
 * defence, retreat and leader board. Each handler first finds the player's house and war through
 * one of the Demand methods, which refuse with an error code, and then leaves the work to Wars,
 * WarCourse and WarViews. The checks grow stricter step by step: Demand asks for a war,
 * DemandFighting for one being fought with him among its fighters, DemandHeld also for a place he
 * holds. WarBattle uses DemandFighting too, so a change there touches attacks as well.
 */
namespace Quarnel.Realm;

static class WarAnswers
{
    /// <summary>The best houses have a frame round their crest.</summary>
    const int FIRST_FRAME = 201, FRAMES = 3;

    [Answers(MSG_ALLIANCE_WAR_INFO_REQ, MSG_ALLIANCE_WAR_INFO_RSP)]
    static MsgAllianceWarInfoRsp TellSummary(Turn turn)
    {
        var house = Houses.Demand(turn.Player);
        return new() { war = WarViews.Summary(turn, house), canWar = MayTakePart(turn, house) };
    }

    [Answers(MSG_ALLIANCE_WAR_START_REQ, MSG_ALLIANCE_WAR_START_RSP)]
    static MsgAllianceWarStartRsp Start(Turn turn, MsgAllianceWarStartReq request)
    {
        // Only the rank of officer is asked of the caller here; whether the two houses may fight
        // is left to Declare.
        var war = Wars.Declare(turn, Houses.Demand(turn.Player, AlliancePosition.AlliancePosOfficer), request.opponentId);
        return new() { warId = war.Id, startTime = war.Start };
    }

    [Answers(MSG_ALLIANCE_WAR_DETAIL_REQ, MSG_ALLIANCE_WAR_DETAIL_RSP)]
    static MsgAllianceWarDetailRsp TellDetail(Turn turn) => new() { war = WarViews.Detail(turn, Demand(turn.Player), turn.Player) };

    [Answers(MSG_ALLIANCE_WAR_NODE_DETAIL_REQ, MSG_ALLIANCE_WAR_NODE_DETAIL_RSP)]
    static MsgAllianceWarNodeDetailRsp TellPlace(Turn turn, MsgAllianceWarNodeDetailReq request)
    {
        var war = Demand(turn.Player);
        return Describe(turn, war, war.Find(request.node) ?? throw new Refusal(ErrorCode.ALLIANCE_WAR_NODE_NOT_EXIST));
    }

    [Answers(MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_REQ, MSG_ALLIANCE_WAR_SAVE_DEFENSE_TEAM_RSP)]
    static MsgAllianceWarSaveDefenseTeamRsp SaveDefence(Turn turn, MsgAllianceWarSaveDefenseTeamReq request)
    {
        var player = turn.Player;
        var (war, place) = DemandHeld(player, request.node);
        // A missing id becomes an empty one, so the checks below get no null.
        var units = request.defender.units.ConvertAll(static unit => unit.id ?? "");
        if (units.Count == 0) throw new Refusal(ErrorCode.BATTLE_TEAM_NOT_EXIST);
        TeamAnswers.DemandFit(player, units);
        if (units.Exists(unit => !Lineup.MayDefend(player.Unit(unit), BattleMode.BATTLE_MODE_ALLIANCE_WAR))) throw new Refusal(ErrorCode.UNIT_TYPE_LOCKED);
        // The place itself is left out, or he could not rearrange the units that already stand
        // there.
        WarBattle.DemandFree(war, player, units, except: place);
        // Neither Captures nor Defender changes, so an attack already set up against this place
        // stays valid.
        place.Defence = request.defender;
        // The power the client sent is overwritten with the server's own sum: units of 300 and 450
        // give 750, for the place and for the team alike.
        place.Power = place.Defence.power = units.Sum(unit => Growth.Power(player.Unit(unit)));
        return new() { node = request.node, defender = place.Defence };
    }

    [Answers(MSG_ALLIANCE_WAR_RETREAT_NODE_REQ, MSG_ALLIANCE_WAR_RETREAT_NODE_RSP)]
    static MsgAllianceWarNodeDetailRsp Retreat(Turn turn, MsgAllianceWarNodeDetailReq request)
    {
        var (war, place) = DemandHeld(turn.Player, request.node);
        // Taken to milliseconds like the war's other times, and multiplied as long so that it
        // can't overflow an int.
        var stay = (long)Design.Setting("AllianceWarRetreatTime") * Wars.MINUTE;
        // He must have held the place for the whole stay; when exactly that much has passed, he
        // may go.
        if (turn.Millisecond - place.Captured < stay) throw new Refusal(ErrorCode.ALLIANCE_WAR_NODE_CAPTURED);
        WarCourse.Retreat(turn, war, place, turn.Millisecond);
        // Described after the retreat, so the client sees the place as he left it.
        return Describe(turn, war, place);
    }

    [Answers(MSG_ALLIANCE_WAR_LEADER_BOARD_REQ, MSG_ALLIANCE_WAR_LEADER_BOARD_RSP)]
    static MsgAllianceWarLeaderBoardRsp TellBoard(Turn turn)
    {
        var own = Houses.Demand(turn.Player);
        var reply = new MsgAllianceWarLeaderBoardRsp { rating = Wars.StandingOf(turn, own.Id).Rating };
        // Every house is ranked, also those that have never fought. The sort is stable: houses of
        // equal rating keep the order of Houses.All and still get different ranks.
        var board = Houses.All(turn).Select(house => (House: house, Wars.StandingOf(turn, house.Id).Rating)).OrderByDescending(static row => row.Rating);
        // The first three get the frames 201, 202 and 203; from index 3 on it is 0.
        reply.allianceLeaderBoard.AddRange(board.Select(static (row, index) => new AllianceLeaderBoardEntry
        {
            name = row.House.Name, logo = row.House.Logo, id = (int)row.House.Id, rank = index + 1, conquerPower = row.Rating, frameLogo = index < FRAMES ? FIRST_FRAME + index : 0,
        }));
        return reply;
    }

    /// <exception cref="Refusal">Nobody fights now, or he has come too late for this war.</exception>
    public static (War War, WarSide Side) DemandFighting(Player player)
    {
        var house = Houses.Demand(player);
        var war = Wars.Of(player.Turn, house.Id);
        if (war is null || !WarCourse.IsFighting(war)) throw new Refusal(ErrorCode.ALLIANCE_WAR_NOT_START);
        // Never null, as the war was found by this very house.
        var side = war.SideOf(house.Id)!;
        // Fighters are those listed when the war was called, so whoever joined the house later is
        // refused.
        return side.Find(player.Id) is null ? throw new Refusal(ErrorCode.ALLIANCE_WAR_NOT_OPEN) : (war, side);
    }

    /// <summary>
    /// True also when no war is on; during one, only for those on the list of fighters.
    /// </summary>
    static bool MayTakePart(Turn turn, House house) =>
        Wars.Of(turn, house.Id) is not { IsOn: true } war || war.SideOf(house.Id)!.Find(turn.Player.Id) is not null;

    /// <summary>
    /// A war that is over passes as well, and so does a member who isn't among its fighters:
    /// looking is allowed where fighting isn't.
    /// </summary>
    static War Demand(Player player) => Wars.Of(player.Turn, Houses.Demand(player).Id) ?? throw new Refusal(ErrorCode.ALLIANCE_WAR_NOT_INPROCESS);

    static (War War, WarPlace Place) DemandHeld(Player player, string slot)
    {
        var (war, _) = DemandFighting(player);
        var place = war.Find(slot);
        // An unknown place and one that somebody else holds get the same refusal.
        return place is null || place.Defender != player.Id ? throw new Refusal(ErrorCode.ALLIANCE_WAR_NODE_NOT_EXIST) : (war, place);
    }

    static MsgAllianceWarNodeDetailRsp Describe(Turn turn, War war, WarPlace place)
    {
        var reply = new MsgAllianceWarNodeDetailRsp { node = WarViews.Node(turn, war, place, turn.Player, withTeam: true) };
        reply.alliances.AddRange(WarViews.Sides(turn, war));
        return reply;
    }
}
