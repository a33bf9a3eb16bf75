namespace Quarnel.Realm;

/// <summary>All alliances, and who belongs to which.</summary>
static class Houses
{
    const int MOST_IN_BOOK = 50;

    /// <summary>What is known of all houses together.</summary>
    sealed class Street
    {
        public long LastNumber;

        /// <summary>The houses of the townsfolk, by their ids. Real players know their own.</summary>
        public Dictionary<string, long> Robots = [];
    }

    /// <summary>A player's one application.</summary>
    sealed class Request
    {
        public long House;
    }

    public static int MostMembers => Design.Setting("Alliance Max Member");

    /// <summary>In the order in which they were founded, each with what the clock has brought it.</summary>
    public static List<House> All(Turn turn)
    {
        OpenStreet(turn);
        var houses = turn.Shared.All<House>().OrderBy(static house => house.Id).ToList();
        foreach (var house in houses) HouseLife.CatchUp(turn, house);
        return houses;
    }

    /// <summary>All, for a look at their names or numbers.</summary>
    public static List<House> Glances(Turn turn) => turn.Shared.All<House>();

    /// <summary>For a look at its name or crest. Null for one that is no more.</summary>
    public static House? Glance(Turn turn, long id) => id > 0 ? turn.Shared.Find<House>(KeyOf(id)) : null;

    /// <summary>With what the clock has brought it. Null for one that is no more.</summary>
    public static House? Find(Turn turn, long id)
    {
        var house = Glance(turn, id);
        if (house is not null) HouseLife.CatchUp(turn, house);
        return house;
    }

    /// <summary>Where somebody lives, which costs little; 0 for nowhere.</summary>
    public static long NumberOf(Turn turn, string player) =>
        Robots.Is(player) ? turn.Shared.Thing<Street>().Robots.GetValueOrDefault(player) : turn.Look(long.Parse(player)).allianceId;

    /// <summary>For a look at it. Null for one who lives nowhere.</summary>
    public static House? OfTownsman(Turn turn, string robot)
    {
        OpenStreet(turn);
        return Glance(turn, NumberOf(turn, robot));
    }

    public static House? Of(Player player) => Find(player.Turn, NumberOf(player.Turn, player.Id));

    /// <exception cref="Refusal">He belongs to none.</exception>
    public static House Demand(Player player) => Of(player) ?? throw new Refusal(ErrorCode.ALLIANCE_NOT_MEMBER);

    /// <exception cref="Refusal">He belongs to none, or has no say there.</exception>
    public static House Demand(Player player, AlliancePosition least)
    {
        var house = Demand(player);
        return house.Find(player.Id)!.Position >= least ? house : throw new Refusal(ErrorCode.ALLIANCE_NOT_ENOUGH_PERMISSION);
    }

    /// <summary>A new house without anybody in it.</summary>
    public static House Found(Turn turn, string name)
    {
        var street = turn.Shared.Thing<Street>();
        var house = new House { Id = ++street.LastNumber, Name = name, Minute = turn.Second / 60, NextGuest = turn.Second / 60 + 1 };
        turn.Shared.Keep(house, KeyOf(house.Id));
        return house;
    }

    /// <summary>Takes somebody in, whatever its rules say.</summary>
    public static Resident Admit(Turn turn, House house, string player, AlliancePosition position = AlliancePosition.AlliancePosMember)
    {
        var resident = new Resident { Id = player, Position = position, Since = house.Minute };
        house.Residents.Add(resident);
        house.Applicants.RemoveAll(applicant => applicant.Id == player);
        if (Robots.Is(resident.Number))
        {
            turn.Shared.Thing<Street>().Robots[player] = house.Id;
            return resident;
        }
        var member = turn.Other(player);
        Withdraw(member);
        member.Data.allianceId = house.Id;
        ShowOn(member, house);
        HouseLife.Greet(turn, house, member);
        return resident;
    }

    /// <summary>Takes in somebody who has applied, and tells him.</summary>
    public static void Accept(Turn turn, House house, string who, string applicant)
    {
        Admit(turn, house, applicant);
        WriteDown(turn, house, AllianceMemberOperation.AMO_ACCEPT, who, applicant);
        if (Robots.Is(applicant)) return;
        var member = turn.Other(applicant);
        PushChange(member, AllianceEvent.AE_JOIN);
        member.News.House = true;
    }

    /// <summary>For one whom others have let in or sent away: he has not asked at this moment.</summary>
    public static void PushChange(Player player, AllianceEvent what)
    {
        var change = new MsgPlayerPushEventNty();
        change.pushEvents.Add(new() { type = PushEventType.PET_ALLIANCE_CHANGED, allianceId = player.Data.allianceId, allianceEvent = what });
        player.Push(MSG_PLAYER_PUSH_EVENT_NTY, change);
    }

    /// <summary>For one who has news of his house. He may have left it since.</summary>
    public static void PushOwn(Player player)
    {
        if (Of(player) is { } house) player.Push(MSG_ALLIANCE_INFO_RSP, new MsgAllianceDetailRsp { alliance = HouseViews.Detail(player.Turn, house, player) });
    }

    /// <summary>For a change that each member's program shows wherever he is: of its level or crest.</summary>
    public static void TellMembers(Turn turn, House house)
    {
        foreach (var member in PlayersIn(turn, house))
        {
            ShowOn(member, house);
            member.News.House = true;
        }
    }

    /// <summary>In the house's room, where no member's program says it.</summary>
    public static void TellOfMove(Turn turn, House house, string notice, string player)
    {
        var who = Names.Of(turn, player)!;
        Rooms.Announce(turn, Rooms.Alliance(house.Id), $"#LOC_{notice}#{who.userName}${who.level}");
    }

    /// <summary>Its members without the townsfolk.</summary>
    public static List<Player> PlayersIn(Turn turn, House house) =>
        house.Residents.Where(static resident => !Robots.Is(resident.Number)).Select(resident => turn.Other(resident.Id)).ToList();

    public static void Release(Turn turn, House house, string player)
    {
        HouseRoutine.BeforeLeaving(turn, house, player);
        house.Residents.RemoveAll(resident => resident.Id == player);
        if (Robots.Is(player))
        {
            turn.Shared.Thing<Street>().Robots.Remove(player);
            house.Refused.Add(player);
            return;
        }
        var data = turn.Other(player).Data;
        data.allianceId = 0;
        data.allianceName = "";
        data.allianceLogo = 0;
    }

    /// <summary>The last one has left.</summary>
    public static void Close(Turn turn, House house)
    {
        foreach (var applicant in house.Applicants.ToList()) DropApplication(turn, house, applicant.Id);
        foreach (var resident in house.Residents.ToList()) Release(turn, house, resident.Id);
        turn.Shared.Drop<House>(KeyOf(house.Id));
    }

    /// <summary>What a player shows to others of his house.</summary>
    public static void ShowOn(Player member, House house)
    {
        member.Data.allianceName = house.Name;
        member.Data.allianceLogo = house.Logo;
    }

    /// <summary>0 for one who has asked nowhere.</summary>
    public static long AppliedTo(Player player) => player.Find<Request>()?.House ?? 0;

    /// <summary>Whether those whom he has asked have decided by now.</summary>
    public static void Hear(Player player) => Find(player.Turn, AppliedTo(player));

    public static void Apply(Player player, House house)
    {
        house.Applicants.Add(new() { Id = player.Id, Since = house.Minute });
        player.Thing<Request>().House = house.Id;
    }

    public static void Withdraw(Player player)
    {
        if (Glance(player.Turn, AppliedTo(player)) is { } house) house.Applicants.RemoveAll(applicant => applicant.Id == player.Id);
        player.Drop<Request>();
    }

    /// <summary>Turns somebody down who would like to move in.</summary>
    public static void DropApplication(Turn turn, House house, string player)
    {
        if (Robots.Is(player))
        {
            house.Applicants.RemoveAll(applicant => applicant.Id == player);
            return;
        }
        var applicant = turn.Other(player);
        Withdraw(applicant);
        var message = new MsgSystemMessageRsp { main = "ALLIANCE/TURNED_DOWN" };
        message.parts.Add(house.Name);
        applicant.Push(MSG_SYSTEM_MSG_RSP, message);
    }

    public static void WriteDown(Turn turn, House house, AllianceMemberOperation what, string who, string whom)
    {
        house.Book.Insert(0, new()
        {
            executorId = who, executorName = NameOf(turn, who), targetId = whom, targetName = NameOf(turn, whom), operation = what.ToString(), time = Math.Min(turn.Millisecond, (house.Minute + 1) * 60_000 - 1),
        });
        if (house.Book.Count > MOST_IN_BOOK) house.Book.RemoveRange(MOST_IN_BOOK, house.Book.Count - MOST_IN_BOOK);
    }

    public static int OfficersIn(House house) => house.Residents.Count(static resident => resident.Position == AlliancePosition.AlliancePosOfficer);

    public static string NameOf(Turn turn, string player) => Robots.Card(turn, player)?.Name ?? turn.Look(long.Parse(player)).name;

    static string KeyOf(long id) => id.ToString();

    /// <summary>The townsfolk's own houses are there before any player looks.</summary>
    static void OpenStreet(Turn turn)
    {
        if (turn.Shared.Thing<Street>().LastNumber == 0) HouseLife.FoundFirst(turn);
    }
}
