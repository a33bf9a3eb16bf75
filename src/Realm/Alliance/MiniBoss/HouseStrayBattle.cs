using System.Globalization;

namespace Quarnel.Realm;

/// <summary>One company's try at the house's boss. He keeps his wounds, and each unit fights him once.</summary>
sealed class HouseStrayBattle : BattleRules
{
    const int DAMAGE_FOR_A_COIN = 20, MOST_COINS = 3000;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (player, field) = (turn.Player, battle.Field);
        var fight = HouseStray.Demand(player);
        var row = HouseStray.RowOf(fight);
        if (battle.Request.allianceMiniBossId != HouseStray.KeyOf(player, fight)) throw new Refusal(ErrorCode.MINI_BOSS_NOT_SPAWN);
        var prices = row.List("Food Cost");
        var price = prices[Math.Min(fight.Ledger.Find(player.Id)?.tryCount ?? 0, prices.Length - 1)];
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, int.Parse(price, CultureInfo.InvariantCulture)));
        battle.Visit = fight.Ledger.Visit;

        field.campaignName = row["Name"];
        field.encounterName = "AllianceMini_" + row["Name"];
        field.scene = row["Scene Name"];
        field.playerHeroes.AddRange(Lineup.Team(player, field.mode, BattleTeamType.BattleTeam_AllianceMiniBoss));
        fight.DemandFresh(player, field.playerHeroes);
        field.configuredHeros.AddRange(Lineup.Encounter(field.encounterName));
        field.state.Add(fight.State(HouseStray.UnitOf(row)));
    }

    public override void Start(Turn turn, OpenBattle battle)
    {
        var fight = HouseStray.Demand(turn.Player);
        if (fight.Ledger.Visit != battle.Visit) throw new Refusal(ErrorCode.MINI_BOSS_NOT_SPAWN);
        fight.DemandFresh(turn.Player, battle.Field.playerHeroes);
        fight.Begin(turn.Player, battle.Field.playerHeroes);
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var player = turn.Player;
        var carried = battle.Field.state[0];
        var result = report.allianceMiniBossResult = new() { progress = BossFight.WHOLE };
        if (Houses.Of(player) is not { } house || HouseStray.Now(turn, house) is not { } fight || fight.Ledger.Visit != battle.Visit) return;

        var wound = outcome.heroStatus.Find(status => status.ownedBy == Team.TEAM_ENEMY && status.heroId == carried.heroId);
        var dealt = fight.Strike(player, battle.Id, (wound?.causalty ?? 0L) - carried.casualty);
        result.progress = fight.Progress;
        result.rank = fight.RankOf(player.Id, total: false);
        if (dealt == 0) return;
        result.progressInc = (int)((long)dealt * BossFight.WHOLE / carried.maxHp);
        result.damageDealt = dealt;
        result.damageReward = Loot.Thing(GameThing.GameGoldCurrency, Math.Clamp(dealt / DAMAGE_FOR_A_COIN, 1, MOST_COINS));
        player.Give([result.damageReward]);
        result.lootDrops.AddRange(BossDrops.Offer(player, HouseStray.DROPS, HouseStray.RowOf(fight)["Loot Table"]));
        HouseStray.Now(turn, house);        // a last blow is told at once
    }
}
