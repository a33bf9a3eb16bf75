/*
 * Rules for a battle against the shared boss. SetUp prices the try and shows the boss as he
 * stands, Start checks again and enters the heroes, and End books the outcome. The name of the
 * visit, kept in the battle, ties the three steps to one boss, since his time may end between
 * them.
 */
namespace Quarnel.Realm;

/// <summary>One company's try at the giant. He keeps his wounds, and each hero fights him once.</summary>
sealed class WorldBossBattle : BattleRules
{
    const int MOST_COINS = 6000;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var field = battle.Field;
        var fight = WorldBoss.Demand(turn);
        var row = WorldBoss.RowOf(fight);
        if (battle.Request.campaignName != row["Name"]) throw new Refusal(ErrorCode.WORLDBOSS_NOT_EXIST);
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, Spoils.FoodFor(row, fight.Ledger.Find(turn.Player.Id)?.tryCount ?? 0)));
        battle.Visit = fight.Ledger.Visit;

        field.campaignName = row["Name"];
        field.encounterName = "WorldBoss_" + row["Name"];
        field.scene = row["Scene Name"];
        field.playerHeroes.AddRange(Lineup.Team(turn.Player, field.mode, BattleTeamType.BattleTeam_WorldBoss, row["Name"]));
        // Needs the team chosen above, and refuses before the battle is filled any further.
        fight.DemandFresh(turn.Player, field.playerHeroes);
        field.configuredHeros.AddRange(Lineup.Encounter(field.encounterName));
        field.state.Add(fight.State(WorldBoss.UnitOf(row)));
    }

    public override void Start(Turn turn, OpenBattle battle)
    {
        var fight = WorldBoss.Demand(turn);
        // The whole visit is compared, not just the name, because the same boss returns under
        // another number.
        if (fight.Ledger.Visit != battle.Visit) throw new Refusal(ErrorCode.WORLDBOSS_NOT_EXIST);
        fight.DemandFresh(turn.Player, battle.Field.playerHeroes);      // another program of his may have led them against him meanwhile
        fight.Begin(turn.Player, battle.Field.playerHeroes);
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        // Not Demand, which would refuse when the boss has gone and leave the finished battle
        // unbooked.
        var fight = WorldBoss.In(turn, battle);
        report.worldBossCampaignResult = fight.Book(turn.Player, battle, outcome, MOST_COINS, WorldBoss.DROPS, WorldBoss.RowOf(fight)["Loot Table"]);
        WorldBoss.Now(turn);        // a last blow is told at once
    }
}
