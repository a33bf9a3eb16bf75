using System.Collections.Immutable;

namespace Quarnel.Realm;

/// <summary>
/// What goes on at the fairground, by the day of the player's fortnight: on the first Monday the wagons come, then there is the fair,
/// a day for its leftovers, a day for the guest who would not leave, and a week of rest.
/// </summary>
static class Fair
{
    /// <param name="Page">Names its texts, and its page on the realm's own server.</param>
    sealed record Phase(int FirstDay, SpecialEventState State, SpecialEventType Type, string Page);

    const string RIBBON = "FairRibbon", RIBBONS = "Fair_Ribbons";
    const int OPENING = 1;

    static readonly ImmutableArray<Phase> PHASES =
    [
        new(0, SpecialEventState.PREPARE, SpecialEventType.FARMINGFESTIVAL, ""),
        new(OPENING, SpecialEventState.START, SpecialEventType.FARMINGFESTIVAL, "_FAIR"),
        new(5, SpecialEventState.START, SpecialEventType.FARMINGFESTIVAL, "Ending_Fair"),
        new(6, SpecialEventState.START, SpecialEventType.CHALLENGEBOSS, "_BOSS"),
        new(7, SpecialEventState.NO_EVENT, SpecialEventType.NOEVENT, ""),
    ];

    static readonly ImmutableArray<BattleMode> PLACES_OF_RIBBONS = [BattleMode.BATTLE_MODE_CAMPAIGN, BattleMode.BATTLE_MODE_DAILY_CHALLENGE];

    [Answers(MSG_SPECIAL_EVENT_REQ, MSG_SPECIAL_EVENT_RSP)]
    static MsgSpecialEventRsp Show(Turn turn) => new() { specialEvent = Now(turn.Player) };

    /// <summary>The client trusts a phase as long as its times agree with the clock, and then asks again.</summary>
    public static SpecialEvent Now(Player player)
    {
        var today = Calendar.DayInFortnight(player.Today);
        var phase = PhaseOf(today);
        var isToCome = phase.State == SpecialEventState.PREPARE;
        var start = StartOf(player, isToCome ? OPENING : phase.FirstDay);
        var known = new SpecialEvent
        {
            preTime = StartOf(player, 0), startTime = start, endTime = isToCome ? StartOf(player, PHASES[2].FirstDay) : EndOf(player, phase), eventType = phase.Type,
        };
        if (phase.Type == SpecialEventType.NOEVENT) return known;
        known.eventState = phase.State;
        known.url = phase.Page;
        known.eventCurrencyId = RIBBON;
        known.showNotice = today <= OPENING;
        if (phase.Type == SpecialEventType.CHALLENGEBOSS) FairBossBattle.Invite(player, known);
        if (!HasRibbons(player)) return known;
        known.lootTable = RIBBONS;
        known.lootConditions.AddRange(PLACES_OF_RIBBONS.Select(mode => new SpecialLootCondition { battleMode = mode }));
        return known;
    }

    /// <summary>Of the fair itself; 0 when there is none, or none for him.</summary>
    public static int SecondsLeft(Player player) => HasRibbons(player)
        ? (int)((EndOf(player, PhaseOf(OPENING)) - player.Turn.Millisecond) / 1000) : 0;

    /// <summary>What a victory brings besides, while there is a fair.</summary>
    public static IEnumerable<GameThingInfo> Ribbons(Player player) => HasRibbons(player) ? Loot.Roll(RIBBONS, 1, player.Turn.Dice) : [];

    static bool HasRibbons(Player player) =>
        PhaseOf(Calendar.DayInFortnight(player.Today)).FirstDay == OPENING && CityAnswers.IsOpen(player, BuildingType.BUILDING_EVENTAREA);

    static Phase PhaseOf(int day) => PHASES.Last(phase => phase.FirstDay <= day);

    static long EndOf(Player player, Phase phase) =>
        StartOf(player, phase == PHASES[^1] ? Calendar.FORTNIGHT : PHASES[PHASES.IndexOf(phase) + 1].FirstDay);

    static long StartOf(Player player, int dayInFortnight) =>
        player.StartOf(player.Today.AddDays(dayInFortnight - Calendar.DayInFortnight(player.Today))).ToUnixTimeMilliseconds();
}
