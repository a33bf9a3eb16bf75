namespace Quarnel.Realm;

/// <summary>Heroes whom members lend to each other. Their owners still use them; a borrower's own level holds them back.</summary>
static class Guardians
{
    public const int SLOTS = 6;
    const char OWNER = '@';

    /// <summary>What a house keeps of them. How strong each is, his owner says.</summary>
    sealed class GuestRooms
    {
        public List<Guest> Guests = [];
    }

    public sealed class Guest
    {
        public string Owner = "", Hero = "";
        public int Slot;
        public long Time;
        public int TotalHired;

        public string Id => $"{Hero}{OWNER}{Owner}";
    }

    public static bool IsLent(string unitId) => unitId.Contains(OWNER);

    /// <summary>The townsfolk each lend their best hero.</summary>
    public static List<Guest> In(Turn turn, House house)
    {
        var guests = turn.Shared.Thing<GuestRooms>(house.Id.ToString()).Guests;
        foreach (var resident in house.Residents)
        {
            if (Robots.Card(turn, resident.Id) is not { } card || guests.Exists(guest => guest.Owner == resident.Id)) continue;
            var best = RobotCompany.Of(card.Index, card.Level).Where(static unit => Growth.ClassOf(unit.id) == UnitClass.HERO).MaxBy(Growth.Power)!;
            guests.Add(new() { Owner = resident.Id, Hero = best.id, Time = resident.Since * 60_000 });
        }
        return guests;
    }

    public static IEnumerable<string> LentBy(Player player) => Houses.Of(player) is { } house
        ? In(player.Turn, house).Where(guest => guest.Owner == player.Id).Select(static guest => guest.Hero)
        : [];

    /// <summary>All whom somebody has lent, when he leaves.</summary>
    public static void SendHome(Turn turn, House house, string owner) => In(turn, house).RemoveAll(guest => guest.Owner == owner);

    /// <summary>The hero of a guest, under the name that tells whose he is. Null when his owner has parted with him.</summary>
    public static MemHero? Find(Turn turn, Guest guest)
    {
        var own = Robots.Card(turn, guest.Owner) is { } card
            ? RobotCompany.Of(card.Index, card.Level).Find(unit => unit.id == guest.Hero)
            : turn.Look(long.Parse(guest.Owner)).unitLists.SelectMany(static list => list.units).FirstOrDefault(unit => unit.id == guest.Hero);
        if (own is null) return null;
        var lent = Packing.Copy(own);
        lent.id = guest.Id;
        return lent;
    }

    public static AllianceGuardianInfo? Describe(Turn turn, Guest guest)
    {
        if (Find(turn, guest) is not { } unit) return null;
        var hero = new HeroInfo { id = unit.id, level = unit.level, star = unit.star, power = Growth.Power(unit), mainAbilityLv = Growth.MainSkill(unit) };
        if (unit.skinSlotSpecified) hero.skinSlot = unit.skinSlot;
        hero.awakening = unit.awakening;
        return new() { hero = hero, time = guest.Time, totalHired = guest.TotalHired };
    }

    public static bool HasHelpedToday(Player player, string id) => player.TimesToday(KeyOf(id)) > 0;

    /// <summary>For a team: no stronger than the player.</summary>
    /// <exception cref="Refusal">Not in such a battle, not today, or not any more.</exception>
    public static MemHero Demand(Player player, BattleMode mode, string id)
    {
        if (!BattleRules.Of(mode).TakesGuests) throw new Refusal(ErrorCode.BATTLE_MODE_DONT_SUPPORT_GUARDIAN);
        if (HasHelpedToday(player, id)) throw new Refusal(ErrorCode.ALLIANCE_GURADIAN_CANT_HIRE);
        var unit = GuestOf(player, id) is { } guest && guest.Owner != player.Id ? Find(player.Turn, guest) : null;
        if (unit is null) throw new Refusal(ErrorCode.ALLIANCE_GUARDIAN_NOT_FOUND);
        unit.level = Math.Min(unit.level, player.Data.level);
        foreach (var ability in unit.abilities) ability.level = Math.Min(ability.level, player.Data.level);
        return unit;
    }

    /// <summary>When the battle begins.</summary>
    public static void Borrow(Player player, List<BattleHero> team)
    {
        foreach (var id in team.Select(static fighter => fighter.memHero!.id).Where(IsLent))
        {
            if (HasHelpedToday(player, id)) throw new Refusal(ErrorCode.ALLIANCE_GURADIAN_CANT_HIRE);
            player.CountToday(KeyOf(id));
            if (GuestOf(player, id) is { } guest) guest.TotalHired++;
        }
    }

    static Guest? GuestOf(Player player, string id) => Houses.Of(player) is { } house ? In(player.Turn, house).Find(guest => guest.Id == id) : null;

    static string KeyOf(string id) => $"guest {id}";
}
