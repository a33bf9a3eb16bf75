/*
 * Runs the battle for a spilled cart from price to pay. SetUp takes the open cart from SpilledCart
 * and copies its id, tier and realm into the battle's field. Start checks the cart once more and
 * removes it from the player, so End has only the field to work from. There the progress becomes
 * whole tenths, which set gold and marks, and a victory adds a time bonus and a loot roll.
 */
using System.Globalization;

namespace Quarnel.Realm;

/// <summary>The one battle for a spilled cart. Each tenth of the robbers pays, and each second that is left after the last of them.</summary>
sealed class CartBattle : BattleRules
{
    const int TENTHS = 10;

    public override bool TakesGuests => true;

    public override void SetUp(Turn turn, OpenBattle battle)
    {
        var (player, field) = (turn.Player, battle.Field);
        var cart = SpilledCart.Demand(player, battle.Request.dungeonId);
        battle.Price.Add(Loot.Thing(GameThing.GameFoodCurrency, cart.foodCost));
        var realm = Design.Row("RealmRandomGather", SpilledCart.TierOf(cart)["Realm ID"]);
        field.campaignName = cart.id;
        field.campaignTier = cart.randomTierIndex;
        field.realmId = realm["ID"];
        field.scene = Road.Stops.First(stop => stop.Int("Chapter") == cart.triggerChapter)["Scene"];
        field.playerHeroes.AddRange(Lineup.Team(player, field.mode, BattleTeamType.BattleTeam_Dungeon, cart.id));
        field.configuredHeros.AddRange(Lineup.Encounter(realm["Encounter ID"]));
        Scatter(field.configuredHeros, realm.List("Encounter Slots"), turn.Dice);
    }

    public override string ShareKey(Turn turn, OpenBattle battle) => $"{battle.Field.campaignName};{battle.Field.campaignTier}";

    /// <summary>From now on it is nobody's but his.</summary>
    public override void Start(Turn turn, OpenBattle battle)
    {
        // The cart may have lapsed since SetUp. Demand throws in that case, before Close has
        // changed anything.
        SpilledCart.Demand(turn.Player, battle.Field.campaignName);
        SpilledCart.Close(turn.Player);
    }

    public override void End(Turn turn, OpenBattle battle, MsgCombatEndReq outcome, MsgCombatEndRsp report)
    {
        var player = turn.Player;
        var tier = SpilledCart.TierOf(new() { id = battle.Field.campaignName, randomTierIndex = battle.Field.campaignTier });
        var isWon = report.result == CombatResult.CombatResult_Victory;
        // A lost battle stops at .99, which gives 9 tenths and a ranking score of 99; the last
        // tenth needs a victory.
        var progress = isWon ? 1 : Math.Min(outcome.progress, .99f);
        // The .001 lifts a product that float rounding left a hair under a whole number. Progress
        // .57 gives 5.
        var tenths = (int)(progress * TENTHS + .001f);
        // With a Duration of 90, a fight of 70 leaves 20 to pay for; one longer than 90 leaves 0.
        var left = Math.Max(0, Design.Row("RealmRandomGather", battle.Field.realmId).Int("Duration") - outcome.duration);
        var bonus = isWon ? left * tier.Int("Bonus Gold Per Sec") : 0;
        report.randomDungeonResult = new() { dungeonDefId = battle.Field.campaignName, campaignTier = battle.Field.campaignTier, progress = progress, timeBonusGold = bonus };

        List<GameThingInfo> things = [];
        if (tenths > 0)
        {
            things.Add(Loot.Thing(GameThing.GameGoldCurrency, tenths * tier.Int("Gold Per 10 Percent") + bonus));
            things.Add(Loot.Thing(MarksOf(tier["Triggering Element"]), tier.Int("Mark Count") + tenths * tier.Int("Mark Per 10 Percent")));
        }
        if (isWon) things.AddRange(Loot.Roll(tier["Loot Tier 1"], 1, turn.Dice));
        report.rewards.AddRange(player.Give(things, unitsInReply: true));
        if (tenths > 0) Rankings.Note(player, Rankings.CART, (int)(progress * 100), outcome.duration);
        SpilledCart.Tell(player);
    }

    /// <summary>Each on another of the cells, which are written "row_column_directions".</summary>
    static void Scatter(List<BattleHero> robbers, string[] cells, Random dice)
    {
        // Zip stops at the shorter list, so robbers beyond the last cell keep the places they came
        // with.
        dice.Shuffle(cells);
        foreach (var (robber, cell) in robbers.Zip(cells))
        {
            var numbers = cell.Split('_');
            robber.row = int.Parse(numbers[0], CultureInfo.InvariantCulture);
            robber.column = int.Parse(numbers[1], CultureInfo.InvariantCulture);
        }
    }

    /// <summary>
    /// EMBER gives GameEmberCurrency: the first letter stays as written. A name that the enum lacks
    /// makes Parse throw.
    /// </summary>
    static GameThing MarksOf(string element) => Enum.Parse<GameThing>($"Game{element[0]}{element[1..].ToLowerInvariant()}Currency");
}
