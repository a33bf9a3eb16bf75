/*
 * Answers players who look for a house, found one, enter or leave. Each method first checks the
 * request, throwing a Refusal where a rule is broken, and then leaves the change itself to Houses,
 * which also keeps the applications. HouseRules holds the checks shared with the running of a
 * house, and HouseViews turns houses into what the client is sent. A player lives in one house at
 * most, and has to be free of it before he founds or joins another.
 */
using static net.quarnel.proto.AlliancePosition;

namespace Quarnel.Realm;

/// <summary>Finding, founding, joining and leaving a house.</summary>
static class HouseAnswers
{
    /// <summary>
    /// The first bounds both the full list and a search.
    /// </summary>
    const int MOST_LISTED = 30, MOST_APPLICANTS = 20;

    [Answers(MSG_ALLIANCE_LIST_REQ, MSG_ALLIANCE_LIST_RSP)]
    static MsgAllianceListRsp List(Turn turn)
    {
        if (Houses.Of(turn.Player) is not null) throw new Refusal(ErrorCode.ALLIANCE_ALREADY_IN);
        var reply = new MsgAllianceListRsp();
        reply.alliances.AddRange(Listed(turn, static _ => true));
        return reply;
    }

    [Answers(MSG_ALLIANCE_FIND_REQ, MSG_ALLIANCE_FIND_RSP)]
    static MsgAllianceFindRsp Find(Turn turn, MsgAllianceFindReq request)
    {
        // An empty word is part of every name, so a search that is not exact then lists houses as
        // List does.
        var word = request.name.Trim();
        var reply = new MsgAllianceFindRsp();
        reply.alliances.AddRange(Listed(turn, house => request.exact
            ? house.Name.Equals(word, StringComparison.OrdinalIgnoreCase)
            : house.Name.Contains(word, StringComparison.OrdinalIgnoreCase)));
        return reply;
    }

    [Answers(MSG_ALLIANCE_CREATE_REQ, MSG_ALLIANCE_CREATE_RSP)]
    static MsgAllianceCreateRsp Found(Turn turn, MsgAllianceCreateReq request)
    {
        var player = turn.Player;
        HouseRules.DemandFree(player);
        // Trimmed before the checks, so that they judge the name that will be kept.
        var name = request.name.Trim();
        HouseRules.DemandFitting(name);
        HouseRules.DemandKnown(request.logo, request.country);
        if (Houses.All(turn).Exists(house => HiddenLetters.LookAlike(house.Name, name))) throw new Refusal(ErrorCode.ALLIANCE_ALREADY_EXIST);
        // Paid only after every check, so that a refused name or crest costs nothing.
        player.Pay(GameThing.GameGemCurrency, Design.Setting("Alliance Create Cost"));

        var founded = Houses.Found(turn, name);
        founded.Logo = request.logo;
        founded.Country = request.country;
        founded.Type = request.type;
        // A higher demand than the last level would shut everybody out.
        founded.LevelReq = Math.Min(request.requireLevel, Player.LastLevel);
        founded.Declaration = PlayersText.Clean(request.declaration, keepLines: true);
        // The founder must come in before anybody asks for the house's Leader, which falls back on
        // the first resident and so needs one.
        Houses.Admit(turn, founded, player.Id, AlliancePosLeader);
        return new() { alliance = HouseViews.Detail(turn, founded, player) };
    }

    /// <summary>
    /// An open house takes the player at once and the reply describes it. Otherwise the reply has
    /// only the number, and he waits for an officer in HouseRunning.Decide or, where townsfolk
    /// lead, for HouseLife.Decide.
    /// </summary>
    [Answers(MSG_ALLIANCE_JOIN_REQ, MSG_ALLIANCE_JOIN_RSP)]
    static MsgAllianceJoinRsp Join(Turn turn, MsgAllianceJoinReq request)
    {
        var player = turn.Player;
        HouseRules.DemandFree(player);
        var house = Houses.Find(turn, request.allianceId) ?? throw new Refusal(ErrorCode.ALLIANCE_CANT_FIND);
        if (house.Type == AllianceType.AT_CLOSE) throw new Refusal(ErrorCode.ALLIANCE_CLOSED);
        if (house.IsFull) throw new Refusal(ErrorCode.ALLIANCE_FULLED);
        if (player.Data.level < house.LevelReq) throw new Refusal(ErrorCode.ALLIANCE_PLAYER_LEVEL_TOO_LOW);
        // 0 means no application. One that is still waiting bars him from open houses too, until
        // he withdraws it.
        if (Houses.AppliedTo(player) != 0) throw new Refusal(ErrorCode.ALLIANCE_APPLICATION_ALREADY_IN);
        if (house.Type == AllianceType.AT_OPEN)
        {
            Houses.Admit(turn, house, player.Id);
            return new() { allianceId = house.Id, alliance = HouseViews.Detail(turn, house, player) };
        }
        if (house.Applicants.Count >= MOST_APPLICANTS) throw new Refusal(ErrorCode.ALLIANCE_APPLICATION_FULLED);
        Houses.Apply(player, house);
        return new() { allianceId = house.Id };
    }

    [Answers(MSG_ALLIANCE_WITHDRAW_REQ, MSG_ALLIANCE_WITHDRAW_RSP)]
    static MsgAllianceWithdrawRsp Withdraw(Turn turn, MsgAllianceWithdrawReq request)
    {
        // Without an application this compares with 0, so a house's number is refused.
        if (Houses.AppliedTo(turn.Player) != request.allianceId) throw new Refusal(ErrorCode.ALLIANCE_APPLICATION_NOT_EXIST);
        Houses.Withdraw(turn.Player);
        return new() { allianceId = request.allianceId };
    }

    [Answers(MSG_ALLIANCE_QUIT_REQ, MSG_ALLIANCE_QUIT_RSP)]
    static void Quit(Turn turn)
    {
        var house = Houses.Demand(turn.Player);
        // A leader first hands over the lead through HouseRunning.Move, or disbands the house once
        // he is alone.
        if (house.Find(turn.Player.Id)!.Position == AlliancePosLeader) throw new Refusal(ErrorCode.ALLIANCE_LEADER_CANT_QUIT);
        HouseRules.DemandPeace(turn, house);
        Houses.Release(turn, house, turn.Player.Id);
        // His own program says goodbye too, but by then he has no seat in the room.
        Houses.TellOfMove(turn, house, "ALLIANCE/MSG_LEAVE", turn.Player.Id);
    }

    [Answers(MSG_ALLIANCE_DISMISS_REQ, MSG_ALLIANCE_DISMISS_RSP)]
    static void Disband(Turn turn)
    {
        var house = Houses.Demand(turn.Player, AlliancePosLeader);
        // Townsfolk count as well: the leader must be the last resident.
        if (house.Residents.Count > 1) throw new Refusal(ErrorCode.ALLIANCE_DISMISS_FAILED);
        HouseRules.DemandPeace(turn, house);
        Houses.Close(turn, house);
    }

    /// <summary>
    /// Both questions get the same answer, and only about the player's own house.
    /// </summary>
    [Answers(MSG_ALLIANCE_DETAIL_REQ, MSG_ALLIANCE_DETAIL_RSP), Answers(MSG_ALLIANCE_INFO_REQ, MSG_ALLIANCE_INFO_RSP)]
    static MsgAllianceDetailRsp Tell(Turn turn) => new() { alliance = HouseViews.Detail(turn, Houses.Demand(turn.Player), turn.Player) };

    /// <summary>The one that the player has applied to comes first.</summary>
    static IEnumerable<AllianceBrief> Listed(Turn turn, Func<House, bool> isWanted) =>
        Houses.All(turn).Where(isWanted).Select(house => HouseViews.Brief(house, turn.Player)).OrderByDescending(static brief => brief.applied).Take(MOST_LISTED);
}
