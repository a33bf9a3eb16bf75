/*
 * Runs a fortnightly event in which a victory on the road can bring up a boss, to be fought in
 * three difficulties. Seek picks the boss and fills the player's Search with opponents fitted to
 * his power; StrayBattle reads them at SetUp and in End writes back points, wins and the units
 * that must rest. Search is kept per fortnight, so all of it begins anew with the next. KeyOf
 * tells one visit from another, which lets End notice that a new boss has come meanwhile. Tell
 * pushes the whole state to the client after either step.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Stray Week, the second of each fortnight: its phases, the points that players bring, and what strays about on the road.</summary>
static class Strays
{
    public const int DIFFICULTIES = 3, FIRST_DAY = 7;
    const int DAYS_IN_PHASE = 2, PHASES = 4, LOWEST_LEVEL = 12;
    /// <summary>
    /// Both count from Found. A stray met at 12:00 is gone at 13:00, and the next can't come before
    /// 14:00.
    /// </summary>
    static readonly TimeSpan STAY = TimeSpan.FromHours(1), PAUSE = TimeSpan.FromHours(2);

    public sealed class Search
    {
        public int Fortnight = -1;
        public int Points;

        /// <summary>The last stray, empty before the first.</summary>
        public string Boss = "";
        public int Chapter;
        public DateTimeOffset Found;
        /// <summary>
        /// Powers, Heroes and Won run in step: difficulty 1 stands at index 0. Seek fills all three
        /// before the stray can be fought.
        /// </summary>
        public List<int> Powers = [];
        public List<MiniBossHeroesData> Heroes = [];
        public List<bool> Won = [];
        /// <summary>
        /// One list for all difficulties of a stray: a unit noted after one victory can't go into
        /// another.
        /// </summary>
        public List<string> UsedUnits = [];
    }

    /// <summary>From 1; 0 while there is none.</summary>
    public static int Phase(Player player)
    {
        var day = Calendar.DayInFortnight(player.Today);
        // Days 7 and 8 are phase 1, days 9 and 10 phase 2, and day 13 is (13 - 7) / 2 + 1 = 4. Min
        // holds the phase at 4.
        return day < FIRST_DAY ? 0 : Math.Min(PHASES, (day - FIRST_DAY) / DAYS_IN_PHASE + 1);
    }

    /// <summary>Points begin anew with each Stray Week.</summary>
    public static Search Of(Player player)
    {
        var fortnight = Calendar.FortnightOf(player.Today);
        return player.Current<Search>(fortnight, static search => search.Fortnight, () => new() { Fortnight = fortnight });
    }

    public static bool IsThere(Player player, Search search) => search.Boss != "" && Phase(player) > 0 && player.Turn.Since(search.Found) < STAY;

    public static string KeyOf(Search search, int difficulty) => $"stray {search.Boss} {search.Found.ToUnixTimeSeconds()} {difficulty}";

    public static SheetRow RowOf(string boss, int difficulty) =>
        Design.Rows("MiniBossInfo").FirstOrDefault(row => row["ID"] == boss && row.Int("Difficulty") == difficulty) ?? throw new Refusal(ErrorCode.MINI_BOSS_NOT_EXIST);

    /// <summary>After a victory on the road.</summary>
    public static void Seek(Player player, int chapter)
    {
        if (Phase(player) == 0 || player.Data.level < LOWEST_LEVEL) return;
        var search = Of(player);
        // Beating the stray doesn't shorten the pause. The first of a fortnight finds Boss empty
        // and has no pause to wait for.
        if (search.Boss != "" && player.Turn.Since(search.Found) < PAUSE) return;
        // A boss has a row for each difficulty; Distinct lets it count once in the draw.
        var bosses = Design.Rows("MiniBossInfo").Select(static row => row["ID"]).Distinct().ToList();
        search.Boss = bosses[player.Turn.Dice.Next(bosses.Count)];
        search.Chapter = chapter;
        search.Found = player.Turn.Now;
        search.Won = [.. Enumerable.Repeat(false, DIFFICULTIES)];
        search.UsedUnits.Clear();
        search.Heroes.Clear();
        search.Powers.Clear();
        // Measured once, so the opponents stay as they are for the whole visit even if the player
        // grows.
        var own = Matching.BestPower(player);
        for (var difficulty = 1; difficulty <= DIFFICULTIES; difficulty++)
        {
            // A best power of 10000 and a PowerScale of 0.8 ask for 8000. Fit works in whole
            // levels, so the power it returns, which is the one kept, may differ from that.
            var (heroes, power) = Matching.Fit("MiniBoss_" + search.Boss, own * RowOf(search.Boss, difficulty).Float("PowerScale"));
            search.Heroes.Add(new() { difficutlyTier = difficulty });
            search.Heroes[^1].heroes.AddRange(heroes);
            search.Powers.Add(power);
        }
        Tell(player, isNew: true);
    }

    /// <summary>Also when there is no Stray Week: the client asks for nothing itself.</summary>
    public static void Tell(Player player, bool isNew = false) => player.Push(MSG_MINI_EVENT_RSP, Describe(player, isNew));

    [Answers(MSG_MINI_EVENT_REQ, MSG_MINI_EVENT_RSP)]
    static MsgMiniEventRsp Show(Turn turn) => Describe(turn.Player, isNew: false);

    [Answers(MSG_MINI_EVENT_UPDATE_REQ, MSG_MINI_EVENT_UPDATE_RSP)]
    static MsgMiniEventDataRsp ShowPoints(Turn turn) => new() { point = Of(turn.Player).Points, phase = Phase(turn.Player) };

    [Answers(MSG_MINI_EVENT_POINT_REQ, MSG_MINI_EVENT_POINT_RSP)]
    static MsgMiniEventPointRsp ShowMembers(Turn turn)
    {
        if (Houses.Of(turn.Player) is not { } house) throw new Refusal(ErrorCode.MINI_NO_ALLIANCE_NO_POINT);
        var reply = new MsgMiniEventPointRsp();
        foreach (var resident in house.Residents)
            reply.memInfo.Add(new() { memberInfo = Names.Of(turn, resident.Id), point = PointsOf(turn, resident) });
        return reply;
    }

    /// <summary>A townsman meets a stray on some days, and beats it in one difficulty or in several.</summary>
    static int PointsOf(Turn turn, Resident resident)
    {
        if (!Robots.Is(resident.Number)) return Of(turn.Other(resident.Id)).Points;
        var today = turn.Player.Today;
        ReadOnlySpan<int> deeds = [0, 10, 10, 35, 35, 95];
        var points = 0;
        // One draw for each day of Stray Week up to today: on day 9 that is three. The dice are
        // made from the resident's number and the day, so no points need storing. Before day 7 the
        // loop doesn't run and the points are 0.
        for (var day = Calendar.DayInFortnight(today) - FIRST_DAY; day >= 0; day--)
            points += deeds[FixedDice.For("strays", resident.Number, today.DayNumber - day).Next(deeds.Length)];
        return points;
    }

    static MsgMiniEventRsp Describe(Player player, bool isNew)
    {
        var search = Of(player);
        var phase = Phase(player);
        var data = new MiniBossData { currentPhase = phase, enableMiniEvent = phase > 0, contribution = search.Points, startTime = search.Fortnight };
        if (phase > 0) data.currentPhaseEndTime = (long)(EndOfPhase(player, phase) - player.Turn.Now).TotalMilliseconds;
        if (IsThere(player, search))
        {
            data.currentMiniBoss = new()
            {
                miniBossId = search.Boss, secondMiniBossId = search.Boss, thirdMiniBossId = search.Boss, chapter = search.Chapter,
                endTime = (search.Found + STAY).ToUnixTimeMilliseconds(), remainingTime = (long)(search.Found + STAY - player.Turn.Now).TotalMilliseconds,
            };
            data.currentMiniBoss.tierPower.AddRange(search.Powers);
            data.currentMiniBoss.usedUnits.AddRange(search.UsedUnits);
            data.allTierHeroes.AddRange(search.Heroes.Select(Packing.Copy));
            data.miniBossState.AddRange(search.Won);
        }
        return new() { data = data, enableCenterMessage = isNew };
    }

    static DateTimeOffset EndOfPhase(Player player, int phase)
    {
        // Phase 2 ends as day 7 + 2 * 2 = 11 begins. The last ends with the fortnight, as the same
        // sum would give 15.
        var end = phase == PHASES ? Calendar.FORTNIGHT : FIRST_DAY + phase * DAYS_IN_PHASE;
        return player.StartOf(player.Today.AddDays(end - Calendar.DayInFortnight(player.Today)));
    }
}

/// <summary>Against a stray in one of its difficulties. Each is won once, and whoever has won rests.</summary>
sealed class StrayBattle : BattleRules
{
    const int UNIT_EXP = 60;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (request, field) = (battle.Request, battle.Field);
        // Demand comes first, since it holds the difficulty to 1 to 3 and the lists below are read
        // at difficulty - 1.
        var search = Demand(turn.Player, request.miniBossId, request.campaignTier);
        var row = Strays.RowOf(search.Boss, request.campaignTier);
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, row.Int("FoodCost")));
        battle.Visit = Strays.KeyOf(search, request.campaignTier);
        battle.Spoils.AddRange(SpoilsOf(row, search.Powers[request.campaignTier - 1], turn.Dice));
        field.campaignName = search.Boss;
        field.encounterName = "MiniBoss_" + search.Boss;
        field.campaignTier = request.campaignTier;
        field.scene = row["SceneName"];
        field.playerHeroes.AddRange(Lineup.Team(turn.Player, field.mode, BattleTeamType.BattleTeam_MiniBoss));
        // UsedUnits takes in heroes alone, through MustRest, so troops that have won pass here
        // again.
        if (field.playerHeroes.Exists(fighter => search.UsedUnits.Contains(fighter.memHero!.id))) throw new Refusal(ErrorCode.UNIT_USED_ALREADY);
        field.configuredHeros.AddRange(Lineup.Grown(field.encounterName, search.Heroes[request.campaignTier - 1].heroes));
    }

    public override string ShareKey(Turn turn, OpenBattle battle) => Road.NameOf(battle.Field.campaignName, battle.Field.campaignTier);

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        if (report.result != CombatResult.CombatResult_Victory) return;
        var player = turn.Player;
        if (battle.IsOutrun)
        {
            GiveBack(player, battle, report);
            return;
        }
        BattleAnswers.Close(player, battle.Visit);
        var difficulty = battle.Field.campaignTier;
        Spoils.Pay(player, report, battle.Spoils, UNIT_EXP);

        var search = Strays.Of(player);
        // Points need only an open Stray Week, not the same stray: a battle that outlasts the
        // stray's hour still brings them.
        if (Strays.Phase(player) > 0) search.Points += Strays.RowOf(battle.Field.campaignName, difficulty).Int("Contribution");
        // If another stray has been found meanwhile, its wins and used units must stay untouched.
        if (Strays.KeyOf(search, difficulty) == battle.Visit)
        {
            search.Won[difficulty - 1] = true;
            search.UsedUnits.AddRange(battle.Field.playerHeroes.Where(Spoils.MustRest).Select(static fighter => fighter.memHero!.id));
        }
        Strays.Tell(player);
    }

    static List<GameThingInfo> SpoilsOf(SheetRow row, int power, Random dice)
    {
        var sure = Loot.All(row["GuarteedLootTable"]).ToList();
        // A scale of 0 leaves the count as it is. The list is made first so that the things
        // changed here are the ones returned.
        foreach (var thing in sure) thing.count *= Math.Max(1, row.Int("GuarteedRollScale"));
        var gold = Loot.Thing(GameThing.GameGoldCurrency, Spoils.GoldFor("MiniBoss", power));
        return [.. sure, gold, .. Loot.Roll(row["LootTable"], row.Int("LootRollScale"), dice)];
    }

    static Strays.Search Demand(Player player, string? boss, int difficulty)
    {
        if (Strays.Phase(player) == 0) throw new Refusal(ErrorCode.MINI_EVENT_NO_START);
        var search = Strays.Of(player);
        if (!Strays.IsThere(player, search) || search.Boss != boss) throw new Refusal(ErrorCode.MINI_BOSS_NOT_SPAWN);
        if (difficulty is < 1 or > Strays.DIFFICULTIES) throw new Refusal(ErrorCode.MINI_BOSS_NOT_EXIST);
        // Won is read after the range check, which keeps the index within 0 to 2. It is filled by
        // then, as IsThere needs a Boss that Seek has set.
        return search.Won[difficulty - 1] ? throw new Refusal(ErrorCode.MINI_BOSS_NOT_CHALLENGE) : search;
    }
}
