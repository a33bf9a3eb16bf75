/*
 * Carries a boss's wounds from one try of an awakening trial to the next. SetUp works out the
 * price and puts the kept wounds into the field, Start counts the try, and End either closes the
 * trial and awakens the hero or stores the new wounds and progress. The trial is looked up anew at
 * each stage, because it can lapse while the battle runs. Progress is counted in parts of WHOLE,
 * and only a victory that Close accepts reaches it.
 */
using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>One try of a trial. Its boss keeps his wounds, and his fall awakens the hero.</summary>
sealed class AwakeningBattle : BattleRules
{
    const int WHOLE = 10_000;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var field = battle.Field;
        var trial = DemandTrial(turn.Player, battle);
        var row = Design.Row("Awakening", trial.awakeningId);
        var design = Design.Row("AwakeningTrial", row["CampaignId"]);
        var prices = design.List("FoodCost");
        // The last price holds for all later tries: with three prices, try counts 0, 1, 2 and 3
        // take entries 0, 1, 2 and 2. The count rises only in Start, so the first try pays entry
        // 0.
        var price = int.Parse(prices[Math.Min(trial.tryCount, prices.Length - 1)], CultureInfo.InvariantCulture);
        if (price > 0) battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, price));

        field.awakeningId = trial.awakeningId;
        field.campaignName = row["CampaignId"];
        field.encounterName = "Awakening_" + row["CampaignId"];
        field.scene = design["SceneName"];
        field.playerHeroes.AddRange(Lineup.Team(turn.Player, field.mode, BattleTeamType.BattleTeam_Awakening));
        field.configuredHeros.AddRange(Lineup.Encounter(field.encounterName));
        foreach (var boss in field.configuredHeros.Where(enemy => enemy.isBoss))
        {
            Awaken(boss.memHero!, row["AwakeningType"]);
            boss.abilities.Add(new() { ability = row["AwakeningAbility"], level = 1, slot = (int)AbilitySlot.AS_Awaken });
        }
        // End subtracts these casualties again to find what this battle alone has done.
        foreach (var wound in trial.casualities)
            field.state.Add(new() { heroId = wound.heroId, casualty = wound.casualty, defeat = wound.defeated, ownedBy = Team.TEAM_ENEMY });
    }

    /// <summary>
    /// A try counts from its start, however the battle ends, and so moves the next one on to its
    /// price.
    /// </summary>
    public override void Start(Turn turn, OpenBattle battle)
    {
        DemandTrial(turn.Player, battle).tryCount++;
        AwakeningTrials.Tell(turn.Player);
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var player = turn.Player;
        var row = Design.Row("Awakening", battle.Field.awakeningId);
        var running = AwakeningTrials.Find(player, battle.Field.awakeningId);
        var before = running?.Progress ?? 0;
        var progress = before;
        var earlierLoss = battle.Field.state.Sum(boss => (long)boss.casualty);
        var loss = outcome.heroStatus.Where(status => status.ownedBy == Team.TEAM_ENEMY).Sum(status => (long)status.causalty);
        // Close has effects, so it must run only after a victory. If it declines because the hero
        // is missing, a running trial still keeps its wounds below; with no trial left, GiveBack
        // is called instead.
        if (report.result == CombatResult.CombatResult_Victory && Close(player, row, running))
        {
            progress = WHOLE;
            Reward(player, row);
        }
        else if (running is not null)
        {
            // Progress never falls and stops one short of WHOLE without a win. From 3000, a result
            // of 4500 gives 4500, 2000 stays at 3000, and 10000 becomes 9999. That ceiling also
            // keeps the lower bound from passing the upper one, at which Clamp would throw.
            progress = Math.Clamp(KeepWounds(running.Trial, battle, outcome), before, WHOLE - 1);
            running.Progress = progress;
        }
        else GiveBack(player, battle, report);
        report.awakeningResult = new()
        {
            progress = progress,
            progressInc = progress - before,
            damageDealt = (int)Math.Clamp(loss - earlierLoss, 0, int.MaxValue),
        };
        AwakeningTrials.Tell(player);
    }

    static AwakeningTrial DemandTrial(Player player, OpenBattle battle) =>
        AwakeningTrials.Find(player, battle.Request.awakeningId)?.Trial ?? throw new Refusal(ErrorCode.AWAKENING_TRIAL_NOT_EXIST);

    /// <summary>A victory also counts if the trial has lapsed during the battle; it takes the scroll that came back.</summary>
    static bool Close(Player player, SheetRow row, AwakeningTrials.RunningTrial? running)
    {
        // Reward needs the hero, so this is checked before the trial is ended or a scroll taken.
        if (player.FindUnit(row["HeroId"]) is null) return false;
        if (running is not null) AwakeningTrials.End(player, running);
        else if (player.CountOf(row["AwakeningScroll"]) > 0) player.TakeItem(row["AwakeningScroll"], 1);
        else return false;
        return true;
    }

    static void Reward(Player player, SheetRow row)
    {
        var hero = player.Unit(row["HeroId"]);
        var type = row["AwakeningType"];
        // He is awakened before the push, so that the hero data sent along already shows it.
        Awaken(hero, type);
        Quests.Note(player, GAME_EVENT_TYPE_AWAKENINGHEROS, type);
        player.Push(MSG_HERO_AWAKENING_SUCCESS_RSP, new MsgHeroAwakeningSuccessRsp { heroId = hero.id, heroData = hero, awakeningType = type });
    }

    /// <summary>
    /// Serves the player's hero and the trial's boss alike. A type that is already there is not
    /// added twice, but it is selected again.
    /// </summary>
    static void Awaken(MemHero unit, string type)
    {
        unit.awakening ??= new();
        if (!unit.awakening.awakenings.Contains(type)) unit.awakening.awakenings.Add(type);
        unit.awakening.selected = type;
    }

    /// <summary>A report's loss includes that of earlier tries. Answers the share of the bosses' health that is gone.</summary>
    static int KeepWounds(AwakeningTrial trial, OpenBattle battle, MsgCombatEndReq outcome)
    {
        long lost = 0, left = 0;
        foreach (var boss in battle.Field.configuredHeros.Where(enemy => enemy.isBoss).Select(enemy => enemy.memHero!.id))
        {
            // A boss without a status in the report keeps his old wounds and counts in neither
            // sum.
            if (outcome.heroStatus.Find(status => status.ownedBy == Team.TEAM_ENEMY && status.heroId == boss) is not { } status) continue;
            // Max keeps a wound from shrinking if a report names less. A boss reported at 0 health
            // with a loss of 1000 is kept at 999.
            if (trial.casualities.Find(wound => wound.heroId == boss) is not { } wound) trial.casualities.Add(wound = new() { heroId = boss });
            // One who fell in a battle that was lost all the same keeps a last breath, or no try could ever be won.
            wound.casualty = Math.Max(wound.casualty, status.hp > 0 ? status.causalty : status.causalty - 1);
            lost += status.causalty;
            left += status.hp;
        }
        // With 4500 lost and 5500 left this gives 4500, rounded down where it doesn't divide
        // evenly. When no boss was reported both sums are 0, and the test avoids dividing by zero.
        return lost + left > 0 ? (int)(lost * WHOLE / (lost + left)) : 0;
    }
}
