/*
 * Rules for a battle against a daily visitor, whether the player's own or that of another who has
 * called. SetUp checks the right to fight, notes the visit's key in the battle and fixes the
 * spoils; Start checks a helper again and counts his help; End finds the visit by that key and
 * pays or gives back. IsHelp decides in each step which of the two cases holds, from the player id
 * in the request. The visit belongs to its owner and may be finished by somebody else while this
 * battle runs.
 */
namespace Quarnel.Realm;

/// <summary>Against the player's own visitor, or that of somebody who has called for help.</summary>
sealed class VisitorBattle : BattleRules
{
    /// <summary>
    /// Counts are cut to whole numbers: of 5 things a helper gets 2, and a single one is left out
    /// altogether.
    /// </summary>
    const double HELPERS_SHARE = 0.5;
    const int UNIT_EXP = 60;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (request, field) = (battle.Request, battle.Field);
        var (owner, visit) = IsHelp(battle, turn)
            ? Visitors.DemandCaller(turn, request.dailyChallengePlayerId!, request.dailyChallengeId ?? "")
            : (turn.Player, DemandOwn(turn.Player, request.dailyChallengeId));
        // The key names owner and day, so End still finds yesterday's visitor if midnight passes
        // during the battle.
        battle.Visit = Visitors.KeyOf(owner, visit);
        var row = Visitors.RowOf(visit);
        if (owner == turn.Player) battle.Spoils.AddRange([.. Visitors.SureRewards(visit, 1), .. Loot.Roll(row["LootTable"], 1, turn.Dice), .. Fair.Ribbons(owner)]);
        else
        {
            // This holds back the townsman, who would otherwise answer the call a minute after it
            // was made.
            visit.HelperSince = turn.Now;
            battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, Visitors.FOOD_FOR_HELP));
            battle.Spoils.AddRange(Visitors.SureRewards(visit, HELPERS_SHARE));
        }

        field.challengeId = visit.Id;
        field.campaignName = row["CampaignId"];
        field.encounterName = row["CampaignId"];
        field.scene = row["Scene"];
        field.playerHeroes.AddRange(Lineup.Team(turn.Player, field.mode, BattleTeamType.BattleTeam_DailyChallenge));
        field.configuredHeros.AddRange(Lineup.Grown(row["CampaignId"], visit.Heroes));
    }

    public override string ShareKey(Turn turn, OpenBattle battle) => battle.Field.challengeId;

    public override void Start(Turn turn, OpenBattle battle)
    {
        if (!IsHelp(battle, turn)) return;
        // Since the set-up the visitor may have been beaten or the day's helps used up. This check
        // throws before the help is counted, so a refused start costs none.
        Visitors.DemandCaller(turn, battle.Request.dailyChallengePlayerId!, battle.Field.challengeId!);
        Visitors.CountHelp(turn.Player);
    }

    /// <summary>Whoever is beaten to it gets his food back.</summary>
    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        if (report.result != CombatResult.CombatResult_Victory) return;
        var player = turn.Player;
        var owner = IsHelp(battle, turn) ? turn.Other(battle.Request.dailyChallengePlayerId!) : player;
        var visit = Visitors.Find(owner, battle.Visit);
        // The visit is null if it is neither today's nor the one before. Then the spoils are still
        // paid, but there is nothing to mark as done.
        if (battle.IsOutrun || visit is { IsDone: true })
        {
            GiveBack(player, battle, report);
            return;
        }
        report.challengeId = battle.Field.challengeId;
        Spoils.Pay(player, report, battle.Spoils, UNIT_EXP);
        if (owner == player)
        {
            if (visit is not null) visit.IsDone = true;
            BattleAnswers.Close(player, battle.Visit);
            Quests.Note(player, GAME_EVENT_TYPE_DAILYCHALLENGE, battle.Field.challengeId);
            Visitors.Tell(player);
            return;
        }
        // Finish marks the visit as done and sends the owner the full sure rewards by letter,
        // apart from the helper's share paid above.
        if (visit is not null) Visitors.Finish(owner, visit, player.Data.name, battle.Id);
        report.challengeOwnerId = owner.Id;
        report.challengeOwnerName = owner.Data.name;
        report.challengeOwnerLevel = owner.Data.level;
    }

    /// <summary>
    /// An empty id, or the player's own, counts as his own visitor.
    /// </summary>
    static bool IsHelp(OpenBattle battle, Turn turn) =>
        battle.Request.dailyChallengePlayerId is { Length: > 0 } owner && owner != turn.Player.Id;

    static Visitors.Visit DemandOwn(Player player, string? challenge)
    {
        if (Visitors.Of(player) is not { } visit) throw new Refusal(ErrorCode.DAILY_CHALLENGE_NOT_EXIST);
        // Another id means that the client still shows an earlier visitor; a missing id ends here
        // too.
        if (visit.Id != challenge) throw new Refusal(ErrorCode.DAILY_CHALLENGE_OUT_OF_TIME);
        return visit.IsDone ? throw new Refusal(ErrorCode.DAILY_CHALLENGE_IS_DONE) : visit;
    }
}
