/*
 * Rules for a fight against a raid boss, run in three steps: SetUp prices and fills the field,
 * Start admits the try, End books the damage. SetUp notes the boss's visit in battle.Visit, a key
 * that holds the second of the chapter's opening, and Start and End go by it to know which boss
 * was meant. Between the steps other members may strike or the chapter may close, so Start checks
 * again and End looks the boss up afresh. Wounds live in the boss's ledger, reached through
 * Raids.FightOf.
 */
using System.Collections.Frozen;

namespace Quarnel.Realm;

/// <summary>A member's try at the boss whose turn it is. He keeps his wounds; two may fight him at once, and only one ends him.</summary>
sealed class RaidBattle : BattleRules
{
    const int GOLD_A_CHAPTER = 2000;

    /// <summary>They heal their owner by a share of his health, and of so much health that undoes what any company can do.</summary>
    static readonly FrozenSet<string> LEFT_AT_HOME = ["Boss_Lend", "Boss_Masks"];

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (player, field) = (turn.Player, battle.Field);
        var (chapter, boss) = Demand(player, battle.Request.campaignName);
        var row = Raids.RowOf(boss);
        // The try is counted only in Start, so the day's first one is priced with 0 tries behind
        // it.
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, Spoils.FoodFor(row, RaidDay.Tries(player, row["Name"]))));
        battle.Visit = boss.Visit;

        field.campaignName = row["Name"];
        field.encounterName = "Alliance_" + row["Name"];
        field.campaignTier = chapter.Number;
        field.scene = row["Scene Name"];
        field.playerHeroes.AddRange(Lineup.Team(player, field.mode, BattleTeamType.BattleTeam_AllianceCampaign, row["Name"]));
        RaidDay.DemandRested(player, row["Name"], field.playerHeroes);
        field.configuredHeros.AddRange(Lineup.Encounter(field.encounterName));
        foreach (var enemy in field.configuredHeros) enemy.abilities.RemoveAll(ability => LEFT_AT_HOME.Contains(ability.ability));
        field.state.Add(Raids.FightOf(turn, boss).State(Raids.UnitOf(row)));
    }

    public override void Start(Turn turn, OpenBattle battle)
    {
        var name = battle.Field.campaignName;
        // Demand lets the same boss of a later opening pass; only the visit tells the two apart.
        if (Demand(turn.Player, name).Boss.Visit != battle.Visit) throw new Refusal(ErrorCode.ALLIANCE_RAIDS_CAMPAIGN_HAS_BEEN_DONE);
        // This must stand before Count, which marks these very heroes as resting.
        RaidDay.DemandRested(turn.Player, name, battle.Field.playerHeroes);
        RaidDay.Count(turn.Player, name, battle.Field.playerHeroes);
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var player = turn.Player;
        // Null when he has no house now, or when the chapter was opened again and its ledgers
        // replaced; the fight is then recalled from the battle itself.
        var chapter = Houses.Of(player) is { } house ? Raids.Of(turn, house).Chapters.Find(chapter => chapter.Bosses.Exists(boss => boss.Visit == battle.Visit)) : null;
        var fight = chapter is null ? BossFight.Recall(turn, battle) : Raids.FightOf(turn, chapter.Bosses.First(boss => boss.Visit == battle.Visit));
        var health = fight.Ledger.Health;
        var dealt = fight.Strike(player, battle, outcome);
        // Worked out before Settle, which closes the chapter when its last boss falls and would
        // make IsOpen false.
        var isEnd = dealt > 0 && fight.Left == 0 && chapter is { IsOpen: true };
        if (isEnd) report.result = CombatResult.CombatResult_Victory;

        // In long, as the product may outgrow an int. In chapter 3, 500 damage to a boss of 10000
        // health gives 2000 * 3 * 500 / 10000 = 300.
        var gold = Math.Max(1, (int)((long)GOLD_A_CHAPTER * battle.Field.campaignTier * dealt / health));
        // Progress stays one short of WHOLE unless this very fight ended him.
        report.allianceCampaignResult = new()
        {
            progress = isEnd ? BossFight.WHOLE : Math.Min(fight.Progress, BossFight.WHOLE - 1),
            progressInc = (int)((long)dealt * BossFight.WHOLE / health),
            damageDealt = dealt,
            damageReward = BossFight.Reward(player, battle, outcome, dealt, gold),
        };
        if (dealt == 0) return;
        report.allianceCampaignResult.lootDrops.AddRange(BossDrops.Offer(player, Raids.DROPS, Raids.RowOf(fight.Ledger)["Loot Table"]));
        if (chapter is not null) Raids.Settle(turn, chapter);
    }

    static (RaidChapter Chapter, BossLedger Boss) Demand(Player player, string? name)
    {
        var row = Design.Find("AllianceCampaign", name ?? "", "Name") ?? throw new Refusal(ErrorCode.ALLIANCE_RAIDS_RECORD_NOT_FOUND);
        var chapter = RaidAnswers.DemandEntered(player, row.Int("Chapter"));
        var current = Raids.Current(player.Turn, chapter);
        // Bosses fall in the order of the sheet, so only the first one still standing may be
        // fought.
        if (current is not null && Raids.RowOf(current)["Name"] == name) return (chapter, current);
        var isDone = chapter.Bosses.Exists(boss => Raids.RowOf(boss)["Name"] == name && Raids.FightOf(player.Turn, boss).Left == 0);
        throw new Refusal(isDone ? ErrorCode.ALLIANCE_RAIDS_CAMPAIGN_HAS_BEEN_DONE : ErrorCode.ALLIANCE_RAIDS_WARONG_CAMPAIGN);
    }
}
