/*
 * Runs a try at the tier a player has reached in one dungeon. SetUp asks Dungeons for his record
 * and the price, Start books the try as free or paid, and End turns the outcome into stages, pays
 * for them and moves the record on. Id and tier stand in the field from SetUp onward, so End
 * settles the tier that was fought, even if the record has since gone further.
 */
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>A try at a dungeon's tier. The client makes the enemies itself, and a lost battle pays for the stages that were reached.</summary>
sealed class DungeonBattle : BattleRules
{
    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (player, field) = (turn.Player, battle.Field);
        var record = Dungeons.Demand(player, battle.Request.dungeonId);
        var price = Dungeons.PriceOf(player, record);
        if (price > 0) battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, price));
        field.campaignName = record.defId;
        field.campaignTier = record.tier;
        field.realmId = Dungeons.TierOf(record.defId, record.tier)["Realm ID"];
        field.scene = Road.Stop(record.defId)["Scene"];
        field.playerHeroes.AddRange(Lineup.Team(player, field.mode, BattleTeamType.BattleTeam_Dungeon, record.defId));
    }

    public override string ShareKey(Turn turn, OpenBattle battle) => $"{battle.Field.campaignName};{battle.Field.campaignTier}";

    /// <summary>
    /// SetUp adds no price for a free try, so an empty list tells the two apart here. CountTry
    /// leaves tryTime alone for a free one, which therefore doesn't make the next try dearer.
    /// </summary>
    public override void Start(Turn turn, OpenBattle battle) =>
        Dungeons.CountTry(turn.Player, Dungeons.Demand(turn.Player, battle.Field.campaignName), isFree: battle.Price.Count == 0);

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var (player, id, tier) = (turn.Player, battle.Field.campaignName, battle.Field.campaignTier);
        var record = Dungeons.Demand(player, id);
        var design = Dungeons.TierOf(id, tier);
        var isWon = report.result == CombatResult.CombatResult_Victory;
        var progress = isWon ? 1 : outcome.progress;
        var stage = isWon ? design.Int("Stage Count") : StageOf(outcome, design);
        // previousStage has to be read here, before the record takes the new stage below.
        report.realmResult = new() { dungeonDefId = id, tier = tier, stage = stage, previousStage = record.stage, progress = progress, maxProgress = progress };
        report.rewards.AddRange(player.Give(Spoils(player, battle.Day, design, stage), unitsInReply: true));

        // He may have won the tier in another program meanwhile.
        if (record.tier == tier)
        {
            // Max keeps the best try: stage 2 after an earlier 3 leaves 3.
            record.stage = Math.Max(record.stage, stage);
            record.realmProgress = Math.Max(record.realmProgress, progress);
            report.realmResult.maxProgress = record.realmProgress;
            // Comes after maxProgress is copied, since OpenTier sets the record's progress to 0.
            // Without a row for the next tier the record stays at this one.
            if (isWon && Design.Rows("DungeonTierDef").Any(row => row["ID"] == id && row.Int("Tier") == tier + 1)) OpenTier(record, tier + 1);
        }
        report.dungeon = record;
        if (!isWon) return;
        Quests.Note(player, GAME_EVENT_TYPE_DUNGEON_END_BATTLE, id, tier);
        Rankings.Note(player, Rankings.Door(id), tier, outcome.duration);
    }

    static void OpenTier(Dungeon record, int tier)
    {
        record.tier = tier;
        record.stage = 0;
        record.realmProgress = 0;
    }

    /// <summary>Whoever has no score has the whole quarters of his progress.</summary>
    static int StageOf(MsgCombatEndReq outcome, SheetRow design)
    {
        var stages = design.Int("Stage Count");
        var isByShare = Design.Find("RealmRandomGather", design["Realm ID"]) is not null;
        // A realm listed in RealmRandomGather goes by progress, any other by score. With 4 stages,
        // progress .7 gives 2.8 and so 2; a score of 6 is cut to 4.
        return Math.Clamp(isByShare ? (int)(stages * outcome.progress) : outcome.score, 0, stages);
    }

    static List<GameThingInfo> Spoils(Player player, DateOnly day, SheetRow tier, int reached)
    {
        var bonus = Dungeons.IsBonusDay(day, tier) ? Design.Setting("ROLGemBonus") : 1;
        var things = new List<GameThingInfo>();
        // Stages paid in earlier tries are paid again, from the first up to the one reached. The
        // bonus multiplies the fixed reward and not the loot roll.
        for (var stage = 1; stage <= reached; stage++)
        {
            if (Dungeons.StageOf(tier["ID"], tier.Int("Tier"), stage) is not { } row) continue;
            if (Loot.ThingOf(row["Reward 1"], row.Int("Reward Qty 1") * bonus) is { } thing) things.Add(thing);
            things.AddRange(Loot.Roll(row["Loot Table"], 1, player.Turn.Dice));
        }
        return things;
    }
}
