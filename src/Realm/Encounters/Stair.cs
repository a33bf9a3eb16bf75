/*
 * Holds the state and rules of a stair of floors, and the battle for one floor. Of finds or makes
 * the player's Climb for the open stair; from its victories and base power follow the floor, its
 * keepers and its sure rewards, so none of these is stored there. StairBattle notes the climb's
 * KeyOf in the battle at SetUp, and End calls Win only if the key still fits. Each fifth victory
 * blocks SetUp until the client's refresh request reaches Sweep.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The Long Stair: floor after floor against ever stronger keepers. A new one opens every third day.</summary>
static class Stair
{
    const int LOWEST_LEVEL = 14, DAYS = 3, FOOD = 10, ROUND = 5, GOLD = 700;
    const double FIRST_FLOOR = 0.75, HIGHER = 1.08;

    public sealed class Climb
    {
        public int Number = -1;
        public int Victories;

        /// <summary>The player's power when the stair opened.</summary>
        public int BasePower;
        public bool MustSweep;
    }

    /// <summary>The number of the stair that is open; 0 for those who may not climb yet.</summary>
    public static int Phase(Player player) => player.Data.level < LOWEST_LEVEL ? 0 : player.Today.DayNumber / DAYS;

    /// <summary>Null for those who may not climb yet.</summary>
    public static Climb? Of(Player player)
    {
        if (Phase(player) is not (> 0 and var number)) return null;
        // BasePower is taken once, when the Climb for this number is made. What the player gains
        // later makes the floors easier and doesn't raise the keepers.
        return player.Current<Climb>(number, static climb => climb.Number, () => new() { Number = number, BasePower = Matching.BestPower(player) });
    }

    public static SheetRow FloorOf(Climb climb)
    {
        var floors = Design.Rows("SpecialChallenge")[0].List("Tiers");
        // After the last floor the list starts over: with 8 floors, 9 victories lead to index 1.
        return Design.Row("SpecialChallengeTier", floors[climb.Victories % floors.Length]);
    }

    public static string KeyOf(Climb climb) => $"stair {climb.Number} {climb.Victories}";

    /// <summary>
    /// A base of 10000 and 2 victories ask for 10000 * 0.75 * 1.08 * 1.08 = 8748.
    /// </summary>
    public static List<DailyChallengeHeroDifference> Keepers(Climb climb) =>
        Matching.Fit(FloorOf(climb)["CampaignId"], climb.BasePower * FIRST_FLOOR * Math.Pow(HIGHER, climb.Victories)).Heroes;

    /// <summary>
    /// Three victories make 700 + 70 * 3 = 910 gold. Major_XP_Hero falls to the 5th, 10th and 15th
    /// floor and so on, where 4, 9 or 14 victories came before.
    /// </summary>
    public static List<GameThingInfo> SureRewards(Climb climb) =>
    [
        Loot.Thing(GameThing.GameGoldCurrency, GOLD + GOLD / 10 * climb.Victories),
        Loot.Thing(GameThing.GameItem, 1, climb.Victories % ROUND == ROUND - 1 ? "Major_XP_Hero" : "Middle_XP_Hero"),
    ];

    public static GameThingInfo Price => Loot.Thing(GameThing.GameFoodCurrency, FOOD);

    public static void Win(Climb climb)
    {
        climb.Victories++;
        climb.MustSweep = climb.Victories % ROUND == 0;
    }

    public static void Tell(Player player)
    {
        if (Describe(player) is { } stair) player.Push(MSG_SPECIAL_CHALLENGE_RSP, stair);
    }

    [Answers(MSG_SPECIAL_CHALLENGE_REQ, MSG_SPECIAL_CHALLENGE_RSP)]
    static MsgSpecialChallengeRsp Show(Turn turn) => Describe(turn.Player) ?? throw new Refusal(ErrorCode.SPECIAL_CHALLENGE_NOT_EXIST);

    [Answers(MSG_SPECIAL_CHALLENGE_REFRESH_REQ, MSG_SPECIAL_CHALLENGE_REFRESH_RSP)]
    static MsgSpecialChallengeRsp Sweep(Turn turn)
    {
        if (Of(turn.Player) is not { } climb) throw new Refusal(ErrorCode.SPECIAL_CHALLENGE_NOT_EXIST);
        climb.MustSweep = false;
        return Describe(turn.Player)!;
    }

    static MsgSpecialChallengeRsp? Describe(Player player)
    {
        if (Of(player) is not { } climb) return null;
        // Stair 100 covers day numbers 300 to 302 and closes as 303 begins.
        var closes = player.StartOf(DateOnly.FromDayNumber((climb.Number + 1) * DAYS));
        var stair = new SpecialChallengeNetwork
        {
            id = Design.Rows("SpecialChallenge")[0]["ID"], leftTime = (int)(closes - player.Turn.Now).TotalSeconds,
            normalFightCount = climb.Victories, normalVictoryCount = climb.Victories, foodCostNormal = FOOD,
        };
        if (climb.MustSweep) stair.refreshLeftTime = stair.leftTime;
        stair.heros.AddRange(Keepers(climb));
        stair.normalReward.AddRange(SureRewards(climb));
        return new() { challenge = stair };
    }
}

/// <summary>One floor.</summary>
sealed class StairBattle : BattleRules
{
    const int UNIT_EXP = 60;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var field = battle.Field;
        // One refusal covers three cases: a player below the lowest level, a climb that waits for
        // Sweep, and a wrong id.
        if (Stair.Of(turn.Player) is not { MustSweep: false } climb || battle.Request.dailyChallengeId != Design.Rows("SpecialChallenge")[0]["ID"])
            throw new Refusal(ErrorCode.SPECIAL_CHALLENGE_NOT_EXIST);
        var floor = Stair.FloorOf(climb);
        battle.Price.Add(Stair.Price);
        battle.Visit = Stair.KeyOf(climb);
        // Rolled here and paid only in End, so the pay fits the floor as it stood at SetUp.
        battle.Spoils = [.. Stair.SureRewards(climb), .. Loot.Roll(floor["LootTable"], 1, turn.Dice)];
        field.challengeId = battle.Request.dailyChallengeId;
        field.campaignName = floor["CampaignId"];
        field.encounterName = floor["CampaignId"];
        field.campaignTier = climb.Victories;
        field.scene = floor["Scene"];
        field.playerHeroes.AddRange(Lineup.Team(turn.Player, field.mode, BattleTeamType.BattleTeam_SpecialChallenge));
        field.configuredHeros.AddRange(Lineup.Grown(floor["CampaignId"], Stair.Keepers(climb)));
    }

    public override string ShareKey(Turn turn, OpenBattle battle) => battle.Field.challengeId;

    /// <summary>A floor is paid once. It leads on while its stair is open.</summary>
    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        report.challengeId = battle.Field.challengeId;
        report.difficulty = ChallengeDifficulty.CHALLENGE_NORMAL;
        if (report.result != CombatResult.CombatResult_Victory) return;
        var player = turn.Player;
        // An outrun battle brings no pay, ranking or floor; it ends with GiveBack.
        if (battle.IsOutrun)
        {
            GiveBack(player, battle, report);
            return;
        }
        BattleAnswers.Close(player, battle.Visit);
        Spoils.Pay(player, report, battle.Spoils, UNIT_EXP);
        // campaignTier holds the victories before this battle, so the first floor is ranked as 1.
        Rankings.Note(player, Rankings.STAIR, battle.Field.campaignTier + 1, outcome.duration, battle.Id);
        // The pay above stands even when a newer stair has opened, but that one must not gain a
        // floor from it. The key holds the victories too, so one floor can't move the climb twice.
        if (Stair.Of(player) is { } climb && Stair.KeyOf(climb) == battle.Visit) Stair.Win(climb);
        Stair.Tell(player);
    }
}
