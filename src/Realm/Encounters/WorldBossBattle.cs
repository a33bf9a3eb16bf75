using System.Globalization;

namespace Quarnel.Realm;

/// <summary>One company's try at the giant. He keeps his wounds, and each hero fights him once.</summary>
sealed class WorldBossBattle : BattleRules
{
    const int DAMAGE_FOR_A_COIN = 20, MOST_COINS = 6000;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var field = battle.Field;
        var fight = WorldBoss.Demand(turn);
        var row = WorldBoss.RowOf(fight);
        if (battle.Request.campaignName != row["Name"]) throw new Refusal(ErrorCode.WORLDBOSS_NOT_EXIST);
        var prices = row.List("Food Cost");
        var tries = fight.Ledger.Find(turn.Player.Id)?.tryCount ?? 0;
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, int.Parse(prices[Math.Min(tries, prices.Length - 1)], CultureInfo.InvariantCulture)));

        field.campaignName = row["Name"];
        field.encounterName = "WorldBoss_" + row["Name"];
        field.scene = row["Scene Name"];
        field.playerHeroes.AddRange(Lineup.Team(turn.Player, field.mode, BattleTeamType.BattleTeam_WorldBoss, row["Name"]));
        fight.DemandFresh(turn.Player, field.playerHeroes);
        field.configuredHeros.AddRange(Lineup.Encounter(field.encounterName));
        field.state.Add(fight.State(WorldBoss.UnitOf(row)));
    }

    public override void Start(Turn turn, OpenBattle battle)
    {
        var fight = WorldBoss.Demand(turn);
        fight.DemandFresh(turn.Player, battle.Field.playerHeroes);      // another program of his may have led them against him meanwhile
        fight.Begin(turn.Player, battle.Field.playerHeroes.Where(Spoils.MustRest));
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var carried = battle.Field.state[0];
        var wound = outcome.heroStatus.Find(status => status.ownedBy == Team.TEAM_ENEMY && status.heroId == carried.heroId);
        var fight = WorldBoss.Now(turn);
        var isSameVisit = fight is not null && battle.StartTime >= fight.Ledger.Start;
        var dealt = isSameVisit ? fight!.Strike(turn.Player, battle.Id, (wound?.causalty ?? 0L) - carried.casualty) : 0;
        var result = new MsgWorldBossCampaignResultRsp
        {
            progress = isSameVisit ? fight!.Progress : BossFight.WHOLE,
            progressInc = (int)((long)dealt * BossFight.WHOLE / carried.maxHp),
            damageDealt = dealt,
            rank = isSameVisit ? fight!.RankOf(turn.Player.Id, total: false) : 0,
        };
        report.worldBossCampaignResult = result;
        if (dealt == 0) return;
        result.damageReward = Loot.Thing(GameThing.GameGoldCurrency, Math.Clamp(dealt / DAMAGE_FOR_A_COIN, 1, MOST_COINS));
        turn.Player.Give([result.damageReward]);
        result.lootDrops.AddRange(BossDrops.Offer(turn.Player, WorldBoss.DROPS, Design.Row("WorldBossCampaign", battle.Field.campaignName, "Name")["Loot Table"]));
        WorldBoss.Now(turn);        // a last blow is told at once
    }
}
