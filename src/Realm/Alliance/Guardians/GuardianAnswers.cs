/*
 * Answers what the client asks about heroes lent within a house. Each answer works on the list
 * that Guardians.In hands out, which is the house's own and no copy, so adding or removing a guest
 * there is all that lending and calling back need. The list holds no levels: Guardians.Describe
 * reads the hero from his owner each time, and gives null once he is gone.
 */
namespace Quarnel.Realm;

/// <summary>The rooms for guest heroes: lending one, calling him back, and who may be borrowed.</summary>
static class GuardianAnswers
{
    /// <summary>
    /// Longer stays earn no more: after 30 hours, 24 are paid.
    /// </summary>
    const int MOST_HOURS_PAID = 24;

    /// <summary>All slots are sent; the client knows by the house's level which of them are open.</summary>
    [Answers(MSG_ALLIANCE_GUARDIANS_REQ, MSG_ALLIANCE_GUARDIANS_RSP)]
    static MsgAllianceGuardiansRsp Show(Turn turn)
    {
        var guests = Guardians.In(turn, Houses.Demand(turn.Player));
        var detail = new AllianceGuardiansDetail();
        for (var slot = 0; slot < Guardians.SLOTS; slot++)
        {
            var own = guests.Find(guest => guest.Owner == turn.Player.Id && guest.Slot == slot);
            // An empty entry stands for a free room, or one whose hero is gone, so that the place
            // in the list is the slot.
            detail.ownGuardians.Add((own is null ? null : Guardians.Describe(turn, own)) ?? new());
        }
        detail.otherGuardians.AddRange(OfOthers(turn, guests));
        return new() { guardians = detail };
    }

    [Answers(MSG_ALLIANCE_GUARDIAN_DISPATCH_REQ, MSG_ALLIANCE_GUARDIAN_DISPATCH_RSP)]
    static MsgAllianceGuardianDispatchRsp Lend(Turn turn, MsgAllianceGuardianDispatchReq request)
    {
        var house = Houses.Demand(turn.Player);
        var guests = Guardians.In(turn, house);
        // Rooms whose hero the player has parted with are emptied first, or they would count as
        // taken below.
        guests.RemoveAll(guest => guest.Owner == turn.Player.Id && Guardians.Find(turn, guest) is null);
        var own = guests.FindAll(guest => guest.Owner == turn.Player.Id);
        // Slots count from 0: with a Guardian Num of 2, slots 0 and 1 are open.
        if (request.index >= HouseLife.LevelOf(house).Int("Guardian Num") || own.Exists(guest => guest.Slot == request.index))
            throw new Refusal(ErrorCode.ALLIANCE_GUARDIAN_NUM_LIMIT);
        var hero = turn.Player.Unit(request.heroId);
        if (Growth.ClassOf(hero.id) != UnitClass.HERO || own.Exists(guest => Growth.KindOf(guest.Hero) == Growth.KindOf(hero.id)))
            throw new Refusal(ErrorCode.ALLIANCE_GUARDIAN_NOT_FOUND);
        var lent = new Guardians.Guest { Owner = turn.Player.Id, Hero = hero.id, Slot = request.index, Time = turn.Millisecond };
        guests.Add(lent);
        return new() { index = request.index, guardian = Guardians.Describe(turn, lent)! };
    }

    /// <summary>Whole hours are paid.</summary>
    [Answers(MSG_ALLIANCE_GUARDIAN_RECALL_REQ, MSG_ALLIANCE_GUARDIAN_RECALL_RSP)]
    static MsgAllianceGuardianRecallRsp CallBack(Turn turn, MsgAllianceGuardianRecallReq request)
    {
        var guests = Guardians.In(turn, Houses.Demand(turn.Player));
        // The request names the guest's whole Id, hero and owner with '@' between them.
        var lent = guests.Find(guest => guest.Owner == turn.Player.Id && guest.Id == request.heroId) ?? throw new Refusal(ErrorCode.ALLIANCE_GUARDIAN_NOT_FOUND);
        guests.Remove(lent);
        // The cast drops a begun hour: 90 minutes pay for 1 hour, 59 for none.
        var hours = (int)Math.Min(MOST_HOURS_PAID, turn.Since(lent.Time).TotalHours);
        if (hours > 0) turn.Player.Give(GameThing.GameGoldCurrency, hours * Design.Setting("AllianceGuardianIncomePerHour"));
        return new() { heroId = request.heroId };
    }

    /// <summary>Each helps a player once a day.</summary>
    [Answers(MSG_ALLIANCE_GUARDIANS_HIREABLE_REQ, MSG_ALLIANCE_GUARDIANS_HIREABLE_RSP)]
    static MsgAllianceGuardiansHireableRsp ShowHireable(Turn turn, MsgAllianceGuardiansHireableReq request)
    {
        var reply = new MsgAllianceGuardiansHireableRsp();
        // Without a house the list is merely empty, where Show would refuse.
        if (Houses.Of(turn.Player) is { } house)
            reply.guardians.AddRange(OfOthers(turn, Guardians.In(turn, house).Where(guest => !Guardians.HasHelpedToday(turn.Player, guest.Id))));
        return reply;
    }

    /// <summary>
    /// OfType leaves out the nulls of heroes whose owners no longer have them.
    /// </summary>
    static IEnumerable<AllianceGuardianInfo> OfOthers(Turn turn, IEnumerable<Guardians.Guest> guests) =>
        guests.Where(guest => guest.Owner != turn.Player.Id).Select(guest => Guardians.Describe(turn, guest)).OfType<AllianceGuardianInfo>();
}
