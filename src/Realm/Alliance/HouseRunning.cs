/*
 * Carries out what officers and leaders decide about members, applications, settings and letters,
 * and what members give and see. Nearly every method begins with Houses.Demand, which yields the
 * player's house and, where a position is given, asks for that rank; only then is the request
 * itself checked and the house changed. Changes of rank go through Place, which also writes them
 * into the house's book. Donate completes a level that the members' battles have prepared, and
 * Rise then starts the next one from nothing.
 */
using static net.quarnel.proto.AllianceMemberOperation;
using static net.quarnel.proto.AlliancePosition;

namespace Quarnel.Realm;

/// <summary>What those who lead a house decide, and what its members do for it.</summary>
static class HouseRunning
{
    [Answers(MSG_ALLIANCE_KICK_REQ, MSG_ALLIANCE_KICK_RSP)]
    static MsgAllianceKickRsp Kick(Turn turn, MsgAllianceKickReq request)
    {
        var house = Houses.Demand(turn.Player, AlliancePosOfficer);
        var member = house.Find(request.userId) ?? throw new Refusal(ErrorCode.ALLIANCE_KICK_FAILED);
        // Nobody can send away someone of his own rank or above, and so not himself either.
        if (member.Position >= house.Find(turn.Player.Id)!.Position) throw new Refusal(ErrorCode.ALLIANCE_NOT_ENOUGH_PERMISSION);
        HouseRules.DemandPeace(turn, house);
        Houses.WriteDown(turn, house, AMO_KICK, turn.Player.Id, member.Id);
        Houses.Release(turn, house, member.Id);
        // Only a player is told; townsfolk have no program that listens.
        if (!Robots.Is(member.Number)) Houses.PushChange(turn.Other(member.Id), AllianceEvent.AE_KICK);
        return new() { userId = member.Id };
    }

    /// <summary>One step up or down, or the lead itself; who hands that over stays as an officer.</summary>
    [Answers(MSG_ALLIANCE_REPOSITION_REQ, MSG_ALLIANCE_REPOSITION_RSP)]
    static MsgAllianceRepositionRsp Move(Turn turn, MsgAllianceRepositionReq request)
    {
        var house = Houses.Demand(turn.Player, AlliancePosLeader);
        var member = house.Find(request.userId) ?? throw new Refusal(ErrorCode.ALLIANCE_KICK_FAILED);      // "He is gone already."
        // From here on the member is somebody other than the leader, so no step below can leave
        // the house without one.
        if (member.Id == turn.Player.Id) throw new Refusal(ErrorCode.ALLIANCE_REPOSITION_FAILED);
        if (request.promote && request.positionSpecified && request.position == AlliancePosLeader)
        {
            // The old leader steps down before the new one rises, so that there is one leader
            // afterwards. The new one may be a plain member; he need not be an officer first.
            house.Find(turn.Player.Id)!.Position = AlliancePosOfficer;
            return Place(turn, house, member, AlliancePosLeader, AMO_PROMOTE_LEADER);
        }
        // Without a named lead, only member to officer and back are possible. With three officers
        // a fourth may rise, with four nobody can. Promoting an officer further without naming the
        // lead, or demoting a member, is refused.
        return (request.promote, member.Position) switch
        {
            (true, AlliancePosMember) when Houses.OfficersIn(house) < HouseLife.MOST_OFFICERS => Place(turn, house, member, AlliancePosOfficer, AMO_PROMOTE_OFFICER),
            (false, AlliancePosOfficer) => Place(turn, house, member, AlliancePosMember, AMO_DEMOTE_MEMBER),
            _ => throw new Refusal(ErrorCode.ALLIANCE_REPOSITION_FAILED),
        };
    }

    [Answers(MSG_ALLIANCE_APPLICATIONS_REQ, MSG_ALLIANCE_APPLICATIONS_RSP)]
    static MsgAllianceApplicationsRsp ListApplications(Turn turn)
    {
        var reply = new MsgAllianceApplicationsRsp();
        reply.applications.AddRange(Houses.Demand(turn.Player, AlliancePosOfficer).Applicants.Select(applicant => HouseViews.Application(turn, applicant)));
        return reply;
    }

    [Answers(MSG_ALLIANCE_APPLICATION_OP_REQ, MSG_ALLIANCE_APPLICATION_OP_RSP)]
    static MsgAllianceApplicationOpRsp Decide(Turn turn, MsgAllianceApplicationOpReq request)
    {
        var house = Houses.Demand(turn.Player, AlliancePosOfficer);
        // He may have withdrawn, or another officer may have decided already.
        if (!house.Applicants.Exists(applicant => applicant.Id == request.userId)) throw new Refusal(ErrorCode.ALLIANCE_APPLICATION_NOT_EXIST);
        var reply = new MsgAllianceApplicationOpRsp { userId = request.userId, accepted = request.accepted };
        if (request.accepted)
        {
            // Only accepting needs room. The refusal leaves the application where it is, so it can
            // be accepted later or turned down now.
            if (house.IsFull) throw new Refusal(ErrorCode.ALLIANCE_FULLED);
            Houses.Accept(turn, house, turn.Player.Id, request.userId);
            // Only after Accept is he found among the residents.
            reply.member = HouseViews.Member(turn, house.Find(request.userId)!, turn.Player);
        }
        else
        {
            // Townsfolk who are turned down are remembered, and HouseLife.Visit passes them over
            // from then on. A player is not, and may ask again.
            Houses.DropApplication(turn, house, request.userId);
            if (Robots.Is(request.userId)) house.Refused.Add(request.userId);
        }
        return reply;
    }

    /// <summary>What the request does not name stays.</summary>
    [Answers(MSG_ALLIANCE_CHANGE_SETTING_REQ, MSG_ALLIANCE_CHANGE_SETTING_RSP)]
    static MsgAllianceChangeSettingRsp Change(Turn turn, MsgAllianceChangeSettingReq request)
    {
        var house = Houses.Demand(turn.Player, AlliancePosLeader);
        // Whatever the request leaves out is checked as the house has it. This comes before the
        // first change, so an unknown crest or country changes nothing at all.
        HouseRules.DemandKnown(request.logoSpecified ? request.logo : house.Logo, request.countrySpecified ? request.country : house.Country);
        // Each line below puts the value as it is kept into the reply, so the client sees a capped
        // level or a cleaned text and not what it sent.
        var reply = new MsgAllianceChangeSettingRsp();
        if (request.typeSpecified) reply.type = house.Type = request.type;
        if (request.countrySpecified) reply.country = house.Country = request.country;
        if (request.levelReqSpecified) reply.levelReq = house.LevelReq = Math.Min(request.levelReq, Player.LastLevel);
        if (request.ratingReqSpecified) reply.ratingReq = house.RatingReq = request.ratingReq;
        if (request.declarationSpecified) reply.declaration = house.Declaration = PlayersText.Clean(request.declaration, keepLines: true);
        if (request.noticeSpecified) reply.notice = house.Notice = PlayersText.Clean(request.notice, keepLines: true);
        if (request.logoSpecified)
        {
            reply.logo = house.Logo = request.logo;
            Houses.TellMembers(turn, house);
        }
        return reply;
    }

    /// <summary>The writer gets one too, and so sees what the others read.</summary>
    [Answers(MSG_ALLIANCE_GROUP_MAIL_REQ, MSG_ALLIANCE_GROUP_MAIL_RSP)]
    static void Write(Turn turn, MsgAllianceGroupMailReq request)
    {
        var house = Houses.Demand(turn.Player, AlliancePosOfficer);
        var title = PlayersText.Clean(request.title);
        var text = PlayersText.Clean(request.text, keepLines: true);
        // Checked after cleaning, so a text of which nothing remains is refused too. The title may
        // be empty.
        if (text == "") throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        // A reader whose post is full is passed over, and the others still get theirs.
        foreach (var reader in Houses.PlayersIn(turn, house))
            if (Post.HasRoom(reader)) Post.SendLetter(turn.Player, reader, title, text);
    }

    /// <summary>Gold counts only when the members' battles have done their part, and never more than is missing.</summary>
    [Answers(MSG_ALLIANCE_LEVEL_UP_REQ, MSG_ALLIANCE_LEVEL_UP_RSP)]
    static MsgAllianceLevelUpRsp Donate(Turn turn, MsgAllianceLevelUpReq request)
    {
        var house = Houses.Demand(turn.Player);
        var level = HouseLife.LevelOf(house);
        // If 1000 are required and the house has 900, 100 are missing. A gift of 250 is then cut
        // to 100, and the level rises.
        var missing = level.Int("Require Gold") - house.Gold;
        // HouseLife.PassHour stops the townsfolk's gifts one coin short of the requirement, so the
        // last coin comes from a player.
        if (house.Exp < level.Int("Require Exp") || missing <= 0) throw new Refusal(ErrorCode.ALLIANCE_POINT_NOT_ENOUGH);
        var gold = Math.Min(request.donateGold, missing);
        // A negative gift would take gold out of the house.
        if (gold <= 0) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        turn.Player.Pay(GameThing.GameGoldCurrency, gold);
        house.Find(turn.Player.Id)!.Gold += gold;
        house.Gold += gold;
        if (gold == missing) Rise(turn, house);
        // If the gift has raised the level, this tells the new level with gold and experience at
        // 0.
        return new() { donatedGold = gold, totalGold = house.Gold, curLevel = house.Level, exp = house.Exp };
    }

    [Answers(MSG_ALLIANCE_TRANSACTION_RECORD_REQ, MSG_ALLIANCE_TRANSACTION_RECORD_RSP)]
    static MsgAllianceTransactionRecordRsp TellBook(Turn turn)
    {
        var reply = new MsgAllianceTransactionRecordRsp();
        // The book goes out in its own order, the latest entry first.
        reply.transactions.AddRange(Houses.Demand(turn.Player, AlliancePosOfficer).Book);
        return reply;
    }

    [Answers(MSG_ALLIANCE_LEADER_BOARD_REQ, MSG_ALLIANCE_LEADER_BOARD_RSP)]
    static MsgAllianceLeaderBoardRsp Rank(Turn turn)
    {
        var reply = new MsgAllianceLeaderBoardRsp();
        // Index counts from 0, ranks from 1.
        foreach (var (place, (house, power)) in HouseViews.Ranking(turn).Take(HouseViews.BEST).Index())
            reply.allianceLeaderBoard.Add(new() { name = house.Name, logo = house.Logo, rank = place + 1, conquerPower = power, id = (int)house.Id });
        // The player's own house is told apart from the list, so its power is known even when it
        // is not among the best. Without a house the field stays unset.
        if (Houses.Of(turn.Player) is { } own) reply.conquerPower = HouseViews.PowerOf(turn, own);
        return reply;
    }

    /// <summary>Whom a member would meet in a friendly fight.</summary>
    [Answers(MSG_COMBAT_PVP_TEST_REQ, MSG_COMBAT_PVP_TEST_RSP)]
    static MsgCombatPvpTestRsp Describe(Turn turn, MsgCombatPvpTestReq request)
    {
        // Only someone from the same house can be looked at.
        if (Houses.Demand(turn.Player).Find(request.userId) is null) throw new Refusal(ErrorCode.PVP_OPPONENT_NOT_EXIST);
        var member = turn.Other(request.userId);
        return new() { defender = Arenas.Describe(member, Arenas.FirstDefended(member)) };
    }

    /// <summary>It is only noted: this realm has no communities beside its houses.</summary>
    [Answers(MSG_ALLIANCE_COMMUNITY_REQ, MSG_ALLIANCE_COMMUNITY_RSP)]
    static MsgAlliaceCommunityRsp WishCommunity(Turn turn, MsgAlliaceCommunityReq request)
    {
        var house = Houses.Demand(turn.Player, AlliancePosOfficer);
        house.WantsCommunity = true;
        return new() { allienceId = house.Id, bRequested = true };
    }

    /// <summary>Houses have no blessings in this realm.</summary>
    [Answers(MSG_ALLIANCE_DONATE_REQ, MSG_ALLIANCE_DONATE_RSP)]
    static MsgAllianceDonateRsp Bless(Turn turn, MsgAllianceDonateReq request) => throw new Refusal(ErrorCode.ALLIANCE_BUFF_NOT_DEF);

    [Answers(MSG_ALLIANCE_GET_BUFF_REQ, MSG_ALLIANCE_GET_BUFF_RSP)]
    static MsgAllianceGetBuffRsp TakeBlessing(Turn turn, MsgAllianceGetBuffReq request) => throw new Refusal(ErrorCode.ALLIANCE_BUFF_NOT_DEF);

    /// <summary>
    /// Asking which blessings there are is answered with none, while asking for one is refused.
    /// </summary>
    [Answers(MSG_ALLIANCE_BUFF_NTY_REQ, MSG_ALLIANCE_BUFF_NTY)]
    static MsgAllianceBuffNty TellBlessings(Turn turn) => new();

    /// <summary>
    /// Checks nothing itself: Move has already decided that the step is allowed. The book names the
    /// leader who acted, and the member's News are marked so that he learns of it.
    /// </summary>
    static MsgAllianceRepositionRsp Place(Turn turn, House house, Resident member, AlliancePosition position, AllianceMemberOperation what)
    {
        member.Position = position;
        Houses.WriteDown(turn, house, what, turn.Player.Id, member.Id);
        turn.Other(member.Id).News.House = true;
        return new() { userId = member.Id, newPosition = position };
    }

    /// <summary>
    /// The residents' shares must go back to 0 together with the house's. HouseLife.PassHour
    /// subtracts what townsfolk have given from their half, so old gifts would make them give too
    /// little for the new level. Activity is not tied to a level and stays.
    /// </summary>
    static void Rise(Turn turn, House house)
    {
        house.Level++;
        house.Exp = house.Gold = 0;
        foreach (var resident in house.Residents) resident.Exp = resident.Gold = 0;
        Houses.TellMembers(turn, house);
    }
}
