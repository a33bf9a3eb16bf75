/*
 * Rules for an attack on a place of the Heath. SetUp checks the place, sets the price and lines up
 * both companies; Start checks again and enters the attack on the place; End strikes it off and
 * either captures the place or lets it hold. Battle.Visit carries the place's state, its count of
 * captures and its holder, from SetUp through to End, so a place that has changed hands meanwhile
 * is noticed. The class also tells others which units are bound to a place, and every holder's
 * company comes from DefendersOf.
 */
namespace Quarnel.Realm;

/// <summary>An attack on a place of the Heath. Whoever wins stays there with his company.</summary>
sealed class WarBattle : BattleRules
{
    public const int FOOD_A_TIER = 2;
    /// <summary>
    /// An attack older than LONGEST no longer counts as running.
    /// </summary>
    const int UNIT_EXP = 60, LONGEST = 10 * Wars.MINUTE;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (player, field) = (turn.Player, battle.Field);
        var (war, _, place) = Demand(player, battle.Request.warNode ?? "");
        var tier = Wars.TierOf(place);
        battle.Price.Add(Loot.Thing(GameThing.GameWarToken, tier.Int("Token Cost")));
        // A place of tier 3 costs 2 * 3 = 6 food beside its tokens.
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, FOOD_A_TIER * tier.Int("Tier")));
        // Taken before the defenders are lined up, so that they belong to the state that Start
        // compares.
        battle.Visit = StateOf(place);

        field.scene = Wars.RowOf(place)["SceneName"];
        field.playerHeroes.AddRange(Lineup.Team(player, field.mode, BattleTeamType.BattleTeam_AllianceWar));
        // A unit that defends one place can't attack another.
        DemandFree(war, player, field.playerHeroes.Select(static fighter => fighter.memHero!.id));
        field.configuredHeros.AddRange(DefendersOf(turn, place));
    }

    public override string ShareKey(Turn turn, OpenBattle battle) => battle.Request.warNode!;

    /// <summary>Whoever has taken his time to place his company may find somebody else there.</summary>
    public override void Start(Turn turn, OpenBattle battle)
    {
        // Everything is asked again, as the war may have ended or a shield gone up since SetUp.
        var (_, side, place) = Demand(turn.Player, battle.Request.warNode!);
        if (StateOf(place) != battle.Visit) throw new Refusal(ErrorCode.ALLIANCE_WAR_NODE_CAPTURED);
        place.Attacks[battle.Id] = turn.Millisecond;
        // Set at the start, so a lost or abandoned attack counts as having fought too.
        side.Find(turn.Player.Id)!.HasFought = true;
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var player = turn.Player;
        var isWon = report.result == CombatResult.CombatResult_Victory;
        var war = Wars.Of(turn, player.Data.allianceId);
        // The slot ends in the war's id, so a place of an earlier war isn't found in a later one.
        var place = war?.Find(battle.Request.warNode!);
        // Struck off before anything can return, or the place would still seem under attack.
        place?.Attacks.Remove(battle.Id);
        // The war is over, he has left it, or the place is no longer in the state he attacked. A
        // victory then takes no place and is handed to GiveBack; a defeat changes nothing.
        if (war is not { IsOn: true } || place is null || StateOf(place) != battle.Visit || war.SideOf(player.Data.allianceId) is not { } side)
        {
            if (isWon) GiveBack(player, battle, report);
            return;
        }
        if (!isWon)
        {
            WarCourse.Hold(turn, war, place, turn.Millisecond);
            return;
        }
        BattleAnswers.Train(player, report, UNIT_EXP);
        var company = battle.Field.playerHeroes;
        // The winners become the new defence at once, without their spells, while the power counts
        // the whole company.
        var points = WarCourse.Capture(turn, war, place, side, side.Find(player.Id)!, company.Sum(static fighter => fighter.memHero!.power), DefenceOf(company), turn.Millisecond);
        report.firstTimeVictory = true;
        report.allianceWarResult = new() { victoryPoint = points, victoryPointGeneration = WarCourse.YieldOf(place) };
    }

    /// <summary>
    /// The limit is for attacks whose end was never reported: they stay in the list, but drop out
    /// of the count.
    /// </summary>
    public static int AttacksOn(WarPlace place, long time) => place.Attacks.Values.Count(begin => time - begin < LONGEST);

    /// <summary>With what the place itself gives them.</summary>
    public static List<BattleHero> DefendersOf(Turn turn, WarPlace place)
    {
        var tier = Wars.TierOf(place);
        // A holder without a saved defence fights with the team from RobotsDefence. A place
        // without a holder, or one whose defence yields nobody, falls back on the tier's
        // encounter.
        var defenders = place.Defender == "" ? [] : Lineup.Defence(turn.Other(place.Defender), BattleMode.BATTLE_MODE_ALLIANCE_WAR, place.Defence ?? RobotsDefence(turn, place));
        if (defenders.Count == 0) defenders = Lineup.Encounter(tier["Encounter ID"]);
        // The buff needs both an owner and a fort. It goes to army units only, at the fort's
        // level: a fort of 3 gives level 3.
        if (place.Owner == 0 || place.Fort == 0) return defenders;
        foreach (var fighter in defenders.Where(static fighter => Growth.IsArmy(fighter.memHero!.id)))
            fighter.abilities.Add(new() { ability = tier["Buff"], level = place.Fort, slot = (int)AbilitySlot.AS_Guard1 });
        return defenders;
    }

    /// <exception cref="Refusal">One of them holds another place.</exception>
    public static void DemandFree(War war, Player player, IEnumerable<string> units, WarPlace? except = null)
    {
        var busy = HoldersIn(war, player, except).ToHashSet();
        if (units.Any(busy.Contains)) throw new Refusal(ErrorCode.ALLIANCE_WAR_HERO_USED_ALREADY);
    }

    /// <summary>Those of his company who stand on the Heath.</summary>
    public static IEnumerable<string> HoldersOf(Player player) =>
        player.Data.allianceId > 0 && Wars.Of(player.Turn, player.Data.allianceId) is { IsOn: true } war ? HoldersIn(war, player) : [];

    /// <summary>
    /// Places without a saved defence add nobody. The place passed as except is skipped, so its own
    /// units don't count as busy.
    /// </summary>
    static IEnumerable<string> HoldersIn(War war, Player player, WarPlace? except = null) =>
        war.Places.Where(place => place != except && place.Defender == player.Id).SelectMany(static place => place.Defence?.units ?? []).Select(static unit => unit.id);

    /// <summary>Changes with its holder.</summary>
    static string StateOf(WarPlace place) => $"{place.Captures} {place.Defender}";

    static (War War, WarSide Side, WarPlace Place) Demand(Player player, string slot)
    {
        var (war, side) = WarAnswers.DemandFighting(player);
        var place = war.Find(slot) ?? throw new Refusal(ErrorCode.ALLIANCE_WAR_NODE_NOT_EXIST);
        // Refused when his own house has it or while its shield lasts; at the very millisecond of
        // ShieldedUntil it is open again.
        if (place.Owner == side.House || place.ShieldedUntil > player.Turn.Millisecond) throw new Refusal(ErrorCode.ALLIANCE_WAR_NODE_CAPTURED);
        return (war, side, place);
    }

    static DefenderInfo RobotsDefence(Turn turn, WarPlace place)
    {
        var chapters = turn.Other(place.Defender).Data.pvpChapters;
        // The node must be a number and the holder must have at least one chapter. Node 12 with 5
        // chapters takes index 2, so neighbouring places get different teams where there are
        // several.
        return chapters[int.Parse(place.Node) % chapters.Count].defendTeam!;
    }

    static DefenderInfo DefenceOf(List<BattleHero> company)
    {
        var defence = new DefenderInfo { power = company.Sum(static fighter => fighter.memHero!.power) };
        // Spells don't stay behind. As HoldersIn reads this list, they remain free for his other
        // places.
        foreach (var fighter in company.Where(static fighter => Growth.ClassOf(fighter.memHero!.id) != UnitClass.SPELL))
            defence.units.Add(new() { id = fighter.memHero!.id, row = -1, column = -1 });
        return defence;
    }
}
