using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Battles on the road: what they cost, whom they are fought against, what they bring.</summary>
static class CampaignAnswers
{
    public static void Begin(Turn turn, MsgCombatInitReq request, MsgCombatInitRsp battle)
    {
        var name = request.encounterNameSpecified ? request.encounterName : request.campaignName;
        var stop = Road.Stop(name);
        var tier = Road.Tier(name, Math.Max(1, request.campaignTier));
        Road.DemandOpen(turn.Player, stop, tier);
        turn.Player.Pay(GameThing.GameFoodCurrency, tier.Int("Food Cost"), turn.Now);

        (battle.campaignName, battle.encounterName, battle.campaignTier, battle.scene) = (name, name, tier.Int("Tier"), stop["Scene"]);
        var encounter = tier["Replace Encounter Id"] is { Length: > 0 } other ? other : name;
        Lineup.Enter(battle, Lineup.Own(turn.Player, TeamFor(stop)), Lineup.Enemies(encounter, AdditionFor(stop, tier)));
    }

    public static void End(Turn turn, MsgCombatInitRsp battle, MsgCombatEndRsp report)
    {
        var (player, tier) = (turn.Player, Road.Tier(battle.campaignName, battle.campaignTier));
        var name = Road.NameOf(battle.campaignName, battle.campaignTier);
        report.oldStar = Road.Stars(player, name);
        var isWon = report.result == CombatResult.CombatResult_Victory;
        report.firstTimeVictory = isWon && !Road.IsWon(player, name);
        if (isWon) Reward(turn, battle, tier, report);
        else report.rewards.AddRange(Loot.Give(player, [new() { thing = GameThing.GameFoodCurrency, count = tier.Int("Food Cost") }], turn.Dice));
        report.record = Note(turn, name, report.score);
        Quests.Note(turn, "CAMPAIGN", name, Road.Stars(report.score));
        report.starNum = Road.StarsInChapter(player, Road.Stop(battle.campaignName)["Chapter"], battle.campaignTier);
    }

    [Answers(MSG_CAMPAIGN_RAID_REQ, MSG_CAMPAIGN_RAID_RSP)]
    static MsgCampaignRaidRsp Raid(Turn turn, MsgCampaignRaidReq request)
    {
        var (player, tier) = (turn.Player, Road.Tier(request.raidCampaign, Math.Max(1, request.raidCampaignTier)));
        if (Road.Stars(player, Road.NameOf(request.raidCampaign, tier.Int("Tier"))) < 3) throw new Refusal(ErrorCode.CAMPAIGN_RECORD_NOT_SUPPORT_RAID);
        if (request.raidCount is < 1 or > 100) throw new Refusal(ErrorCode.INCOMPLETE_REQUEST);
        // Several raids at once cost tickets beside the food.
        if (request.challangeTicketsCount > 0) player.TakeItem(Design.Row("GameConfig", "Raid Ticket Item")["Value"], request.raidCount);
        player.TakeItem(Design.Row("GameConfig", "Challenge Ticket Item")["Value"], request.challangeTicketsCount);
        player.Pay(GameThing.GameFoodCurrency, tier.Int("Food Cost") * request.raidCount, turn.Now);

        var reply = new MsgCampaignRaidRsp { raidCount = request.raidCount, challangeTicketsCount = request.challangeTicketsCount };
        for (var i = 0; i < request.raidCount; i++) reply.rewards.AddRange(Loot.Give(player, Spoils(tier, turn.Dice), turn.Dice));
        Quests.Note(turn, "CAMPAIGN", Road.NameOf(request.raidCampaign, tier.Int("Tier")), level: 1);
        reply.campaignRaidRcord.AddRange(player.Data.campaignRaidRcord);
        return reply;
    }

    static void Reward(Turn turn, MsgCombatInitRsp battle, SheetRow tier, MsgCombatEndRsp report)
    {
        var player = turn.Player;
        foreach (var fighter in battle.playerHeroes)
            if (player.FindUnit(fighter.memHero!.id) is { } unit) Train(player, unit, tier.Int("Unit Xp"), report);
        report.rewards.AddRange(Loot.Give(player, Spoils(tier, turn.Dice), turn.Dice));
        if (report.firstTimeVictory) report.rewardsFirstConquering.AddRange(Loot.Give(player, Loot.All(tier["First Conquering Loot"]), turn.Dice));
    }

    static IEnumerable<GameThingInfo> Spoils(SheetRow tier, Random dice) =>
        Loot.Roll(tier["Base Loot Table"], tier.Int("Base Loot Rolls"), dice).Concat(Loot.Roll(tier["Add Loot Table"], tier.Int("Add Loot Rolls"), dice))
            .Prepend(new() { thing = GameThing.GameExp, count = tier.Int("Player Xp") });

    static void Train(Player player, MemHero unit, int exp, MsgCombatEndRsp report)
    {
        var before = unit.exp;
        var isRaised = Growth.GiveExp(unit, exp, player.LevelRow.Int("Unit Level Cap"));
        report.resultHeroes.Add(new() { hero = unit, leveledUp = isRaised, lastExp = before });
        if (Growth.ClassOf(unit.id) == UnitClass.HERO) report.playerXp.Add(unit.exp - before);
    }

    /// <summary>The best score stays; battles are counted by the day.</summary>
    static CampaignRecord Note(Turn turn, string name, int score)
    {
        var history = turn.Player.Data.campaignHistory;
        if (history.Find(record => record.name == name) is not { } record) history.Add(record = new() { name = name });
        var isToday = DateTimeOffset.FromUnixTimeMilliseconds(record.time).Date == turn.Now.UtcDateTime.Date;
        record.score = Math.Max(record.score, score);
        record.playCount = isToday ? record.playCount + 1 : 1;
        record.time = turn.Now.ToUnixTimeMilliseconds();
        return record;
    }

    static BattleTeamType TeamFor(SheetRow stop) =>
        stop.Bool("Is Boss Node") ? BattleTeamType.BattleTeam_CampaignBoss_1 + stop.Int("Chapter") - 1 : BattleTeamType.BattleTeam_Campaign;

    static SheetRow? AdditionFor(SheetRow stop, SheetRow tier) =>
        Design.Rows("EncounterTierAddition").FirstOrDefault(row => row["Chapter"] == stop["Chapter"] && row["Tier"] == tier["Tier"]);
}
