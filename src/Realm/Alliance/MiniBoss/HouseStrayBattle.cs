/*
 * Carries a battle against the house's boss from setting up through start to end. The visit noted
 * in SetUp ties the three together: Start refuses if another visit has begun since, while End
 * accepts the outcome even then. The boss is shared by the house, so his state is read afresh at
 * each step.
 */
namespace Quarnel.Realm;

/// <summary>One company's try at the house's boss. He keeps his wounds, and each hero fights him once.</summary>
sealed class HouseStrayBattle : BattleRules
{
    const int MOST_COINS = 3000;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (player, field) = (turn.Player, battle.Field);
        var fight = HouseStray.Demand(player);
        var row = HouseStray.RowOf(fight);
        // The key holds name, house and start of the visit, so a client that still shows an
        // earlier boss is turned away.
        if (battle.Request.allianceMiniBossId != HouseStray.KeyOf(player, fight)) throw new Refusal(ErrorCode.MINI_BOSS_NOT_SPAWN);
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, Spoils.FoodFor(row, fight.Ledger.Find(player.Id)?.tryCount ?? 0)));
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
        // Asked again because the heroes may have fought in another battle since SetUp. It must
        // come before Begin.
        fight.DemandFresh(turn.Player, battle.Field.playerHeroes);
        fight.Begin(turn.Player, battle.Field.playerHeroes);
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var player = turn.Player;
        // Unlike Demand this does not refuse when the boss or the house is gone, so a battle
        // already fought is still booked.
        var fight = HouseStray.In(turn, battle);
        report.allianceMiniBossResult = fight.Book(player, battle, outcome, MOST_COINS, HouseStray.DROPS, HouseStray.RowOf(fight)["Loot Table"]);
        HouseStray.CatchUp(player);        // a last blow is told at once
    }
}
