/*
 * Fills in price, spoils and field when a fight on the road is set up, and settles them when it
 * ends. SetUp stores the stop's name and tier in the field, and End finds the same rows again by
 * them. End first reads how the player stood before, then rewards him or gives back, records the
 * score, and lets quests, triggers and finds follow. The old standing must be read before Note
 * changes the record, and the chapter's stars must be summed after it.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>Battles on the road: what they cost, whom they are fought against, what they bring.</summary>
sealed class CampaignBattle : BattleRules
{
    /// <summary>By then the player knows what he thinks of the game.</summary>
    const string RATED_AFTER = "C2_E8_Tier1";

    public override bool TakesGuests => true;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (request, field) = (battle.Request, battle.Field);
        var name = request.encounterNameSpecified ? request.encounterName : request.campaignName;
        var stop = Road.Stop(name);
        // A request without a tier, or with 0, means the first one.
        var tier = Road.Tier(name, Math.Max(1, request.campaignTier));
        Road.DemandOpen(turn.Player, stop, tier);
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, tier.Int("Food Cost")));
        // Rolled now and kept with the battle, so the outcome of the fight decides only whether
        // they are given, not what they are.
        battle.Spoils.AddRange(Road.SpoilsFor(turn.Player, tier));

        field.campaignName = name;
        field.encounterName = name;
        field.campaignTier = tier.Int("Tier");
        field.scene = stop["Scene"];
        // The tier may bring other enemies, while the field keeps the stop's own name, by which
        // End looks it up.
        var encounter = tier["Replace Encounter Id"] is { Length: > 0 } other ? other : name;
        field.playerHeroes.AddRange(Lineup.Team(turn.Player, field.mode, TeamFor(stop)));
        field.configuredHeros.AddRange(Lineup.Encounter(encounter, AdditionFor(stop, tier)));
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var (player, field) = (turn.Player, battle.Field);
        var tier = Road.Tier(field.campaignName, field.campaignTier);
        var name = Road.NameOf(field.campaignName, field.campaignTier);
        var isWon = report.result == CombatResult.CombatResult_Victory;
        // Both are read before Note below raises the score; afterwards a first victory would look
        // like a repeated one.
        report.oldStar = Road.Stars(player, name);
        report.firstTimeVictory = isWon && !Road.IsWon(player, name);
        if (isWon) Reward(player, battle, tier, report, Road.Stop(field.campaignName).Bool("Is Boss Node"));
        else GiveBack(player, battle, report);

        // The report shows the experience under the first star that is new.
        var stars = Road.Stars(report.score);
        // With one star before and a score of 85, which is worth three, the list is 0, Player Xp,
        // 0. Without a new star it is all zeros.
        for (var star = 0; star < Road.ALL_STARS; star++)
            report.playerXp.Add(star == report.oldStar && star < stars ? tier.Int("Player Xp") : 0);
        // A defeat is recorded too, with a score of 0, which IsWon doesn't take for a victory.
        report.record = Note(player, name, report.score);
        report.starNum = Road.StarsInChapter(player, Road.Stop(field.campaignName)["Chapter"], field.campaignTier);
        Quests.Note(player, GAME_EVENT_TYPE_CAMPAIGN, name, stars);
        report.merchantNotice = stars > 0 && Stalls.LureFinder(player);
        if (report.firstTimeVictory) Road.FireTriggers(player, name);
        if (report.firstTimeVictory) Lessons.NoteFirstVictory(player, name);
        if (report.firstTimeVictory && name == RATED_AFTER) player.Push(MSG_RATE_APP_RSP, new MsgRateAppRsp { id = "RateGame1" });
        // Quests hear of defeats as well, with no stars; what follows is for victories alone.
        if (!isWon) return;
        var chapter = Road.Stop(field.campaignName).Int("Chapter");
        if (Road.Stop(field.campaignName).Bool("Is Final")) ShowTheTown(player, battle, chapter, outcome.duration);
        Dungeons.OpenCellar(player);
        SpilledCart.MayAppear(player, chapter);
        Treasure.Seek(player, chapter);
        Strays.Seek(player, chapter);
    }

    /// <summary>The end of a chapter is worth a place in the ranking, and a look.</summary>
    static void ShowTheTown(Player player, OpenBattle battle, int chapter, int seconds)
    {
        var field = battle.Field;
        Rankings.Note(player, Rankings.Road(chapter), field.campaignTier, seconds);
        var keeper = field.configuredHeros.MaxBy(static enemy => enemy.memHero!.power)!.memHero!;
        // Offer does nothing if the fight took over 400 seconds or he was asked today. The
        // campaign name is what puts the match on the road's channel.
        Broadcasts.Offer(player, battle.Id, seconds, new()
        {
            playerInfo = ArenaMoves.Side(player, field.playerHeroes.Sum(static fighter => fighter.memHero!.power), new() { orgRating = Arenas.BestRating(player) }),
            campaignName = Road.Stop(field.campaignName)["LocTagName"], campaignTier = field.campaignTier,
            pveIcon = Growth.Definition(keeper.id)["Portrait"], pveFrame = Robots.FRAME,
        });
    }

    /// <summary>The client takes units from the ordinary rewards alone, so those of a first victory go there.</summary>
    static void Reward(Player player, OpenBattle battle, SheetRow tier, MsgCombatEndRsp report, bool isBoss)
    {
        BattleAnswers.Train(player, report, tier.Int("Unit Xp"));
        report.rewards.AddRange(player.Give(battle.Spoils, unitsInReply: true));
        if (isBoss) report.rewards.AddRange(player.Give(GiftCodes.FromBoss(player)));
        // Relies on End having set firstTimeVictory before the call.
        if (!report.firstTimeVictory) return;
        foreach (var thing in player.Give(Loot.All(tier["First Conquering Loot"]), unitsInReply: true))
            (thing.thing == GameThing.GameHero ? report.rewards : report.rewardsFirstConquering).Add(thing);
    }

    /// <summary>The best score stays; battles are counted by the day.</summary>
    static CampaignRecord Note(Player player, string name, int score)
    {
        if (Road.Record(player, name) is not { } record) player.Data.campaignHistory.Add(record = new() { name = name });
        player.CountToday(name);
        // After a best of 60, a new 45 leaves the score at 60, but the play count and the time
        // still change.
        record.score = Math.Max(record.score, score);
        record.playCount = player.TimesToday(name);
        record.time = player.Turn.Millisecond;
        return record;
    }

    /// <summary>
    /// Each chapter's boss has a team of its own, counted on from the first: chapter 3 gives
    /// BattleTeam_CampaignBoss_1 + 2. This needs the enum's boss teams to stay consecutive and in
    /// chapter order.
    /// </summary>
    static BattleTeamType TeamFor(SheetRow stop) =>
        stop.Bool("Is Boss Node") ? BattleTeamType.BattleTeam_CampaignBoss_1 + stop.Int("Chapter") - 1 : BattleTeamType.BattleTeam_Campaign;

    /// <summary>
    /// Null if the sheet has no row for this chapter and tier; the encounter is then made without
    /// an addition.
    /// </summary>
    static SheetRow? AdditionFor(SheetRow stop, SheetRow tier) =>
        Design.Rows("EncounterTierAddition").FirstOrDefault(row => row["Chapter"] == stop["Chapter"] && row["Tier"] == tier["Tier"]);
}
