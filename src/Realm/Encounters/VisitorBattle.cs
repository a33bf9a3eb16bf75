namespace Quarnel.Realm;

/// <summary>Against the player's own visitor, or that of somebody who has called for help.</summary>
sealed class VisitorBattle : BattleRules
{
    const double HELPERS_SHARE = 0.5;
    const int UNIT_EXP = 60;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (request, field) = (battle.Request, battle.Field);
        Visitors.Visit visit;
        if (IsHelp(battle, turn))
        {
            visit = Visitors.DemandCaller(turn, request.dailyChallengePlayerId!, request.dailyChallengeId ?? "").Visit;
            visit.HelperSince = turn.Now;
            battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, Visitors.FOOD_FOR_HELP));
        }
        else visit = DemandOwn(turn.Player, request.dailyChallengeId);

        var row = Visitors.RowOf(visit);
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
        Visitors.DemandCaller(turn, battle.Request.dailyChallengePlayerId!, battle.Field.challengeId!);
        Visitors.CountHelp(turn.Player);
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        if (report.result != CombatResult.CombatResult_Victory) return;
        if (IsHelp(battle, turn)) Help(turn, battle, report);
        else if (Visitors.Of(turn.Player) is { IsDone: false } visit && visit.Id == battle.Field.challengeId)
        {
            visit.IsDone = true;
            report.challengeId = visit.Id;
            var finds = Loot.Roll(Visitors.RowOf(visit)["LootTable"], 1, turn.Dice);
            Spoils.Pay(turn.Player, report, [.. Visitors.SureRewards(visit, 1), .. finds, .. Fair.Ribbons(turn.Player)], UNIT_EXP);
            Quests.Note(turn.Player, GAME_EVENT_TYPE_DAILYCHALLENGE, visit.Id);
            Visitors.Tell(turn.Player);
        }
    }

    /// <summary>Whoever is beaten to it gets his food back.</summary>
    static void Help(Turn turn, OpenBattle battle, MsgCombatEndRsp report)
    {
        var owner = turn.Other(battle.Request.dailyChallengePlayerId!);
        if (Visitors.Of(owner) is not { IsDone: false } visit || visit.Id != battle.Field.challengeId)
        {
            report.rewards.AddRange(turn.Player.Give(battle.Price));
            return;
        }
        Visitors.Finish(owner, visit, turn.Player.Data.name, battle.Id);
        report.challengeId = visit.Id;
        report.challengeOwnerId = owner.Id;
        report.challengeOwnerName = owner.Data.name;
        report.challengeOwnerLevel = owner.Data.level;
        Spoils.Pay(turn.Player, report, Visitors.SureRewards(visit, HELPERS_SHARE), UNIT_EXP);
    }

    static bool IsHelp(OpenBattle battle, Turn turn) =>
        battle.Request.dailyChallengePlayerId is { Length: > 0 } owner && owner != turn.Player.Id;

    static Visitors.Visit DemandOwn(Player player, string? challenge)
    {
        if (Visitors.Of(player) is not { } visit) throw new Refusal(ErrorCode.DAILY_CHALLENGE_NOT_EXIST);
        if (visit.Id != challenge) throw new Refusal(ErrorCode.DAILY_CHALLENGE_OUT_OF_TIME);
        return visit.IsDone ? throw new Refusal(ErrorCode.DAILY_CHALLENGE_IS_DONE) : visit;
    }
}
