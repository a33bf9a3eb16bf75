/*
 * Prepares a player at a given stop, with a company trained to a given level, all listed
 * currencies at 0 and no items, and lets Live play on from there. Game.Given comes before
 * Game.Start, so the game opens on this state.
 */
using Quarnel.Realm;
using RealmPlayer = Quarnel.Realm.Player;

namespace Quarnel.Tests;

/// <summary>He has just spent everything. His company is as old as its battles have made it.</summary>
public sealed class PoorTemperTests : Temper
{
    const int WITH_FRIENDS = 10;        // by then others have joined him

    static readonly GameThing[] CURRENCIES =
    [
        GameThing.GameGoldCurrency, GameThing.GameGemCurrency, GameThing.GameFoodCurrency, GameThing.GameFireCurrency, GameThing.GameWaterCurrency,
        GameThing.GameAirCurrency, GameThing.GameEarthCurrency, GameThing.GameVoidCurrency, GameThing.GameTalentPoint, GameThing.GamePvpTicket,
    ];

    [Theory(Explicit = true)]
    [InlineData("C1_E3", 4)]
    [InlineData("C2_E1", 10)]
    [InlineData("C2_E8", 17)]
    [InlineData("C3_E4", 20)]
    public void Whoever_has_nothing_left(string stop, int level)
    {
        Game.Given(player =>
        {
            player.AtStop(stop);
            // Only the missing experience is given: the total for the level less what the unit
            // has. The friends join after this loop, so they are not trained with the rest.
            foreach (var unit in player.Company.ToList()) player.Train(unit, Growth.ExpOf(level) - unit.exp);
            if (level >= WITH_FRIENDS) player.With("Hero_Orrin").With("Hero_Tibb").With("Troop_Blank").With("Troop_BlankSlinger");
            foreach (var currency in CURRENCIES) player.With(currency, 0);
            LoseItems(player);
        });
        Game.Start();
        Live();
    }

    static void LoseItems(RealmPlayer player)
    {
        // Takes the whole count of each item, and passes over those he does not own.
        foreach (var item in Design.Rows("ItemDef").Select(static row => row["Identifier"]))
            if (player.CountOf(item) is > 0 and var count) player.TakeItem(item, count);
    }
}
