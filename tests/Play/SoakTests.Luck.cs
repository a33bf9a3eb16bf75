/*
 * Changes a player's stored state so that the next evening starts from an unusual position.
 * PlayAnotherEvening draws two entries of TURNS, possibly the same one twice, and runs them on the
 * realm's player after his company is gathered and before his teams are made up. So a turn may
 * remove units or empty his purse.
 */
using Quarnel.Realm;
using RealmPlayer = Quarnel.Realm.Player;

namespace Quarnel.Tests;

/// <summary>Rare turns in a player's life. Each evening brings two, so that he also comes to where few have been.</summary>
public sealed partial class SoakTests
{
    const int TEAM = 6;

    static readonly Action<RealmPlayer>[] TURNS =
    [
        static player => player.With(GameThing.GameTournamentToken, 0),
        static player => Road.FireTriggers(player, "C2_E2_Tier1"),
        static player => Road.FireTriggers(player, "C3_E8_Tier1"),
        static player => Offers.NoteStar(player, player.Heroes.First()),
        LoseAllWhoCanBeCarved,
        static player => TradeScrolls(player, shards: 5),
        static player => TradeScrolls(player, shards: 20),
        FindThingsByTheRoad,
        ClimbTheStair,
    ];

    static void LoseAllWhoCanBeCarved(RealmPlayer player)
    {
        var carved = player.Company.Where(static unit => Design.Find("ItemDef", "Stone_" + unit.id, "Identifier") is not null);
        // Of nine such units the first six stay and three go. ToList ends the lazy query before
        // RemoveUnit changes the company it reads.
        foreach (var unit in carved.Skip(TEAM).ToList()) player.RemoveUnit(unit);
    }

    /// <summary>A few shards have to be bought before they make a scroll.</summary>
    static void TradeScrolls(RealmPlayer player, int shards)
    {
        foreach (var row in Design.Rows("Awakening"))
        {
            // Both are emptied first, so he ends with no scrolls and exactly the given number of
            // shards, whatever he had.
            player.TakeItem(row["AwakeningScroll"], player.CountOf(row["AwakeningScroll"]));
            player.TakeItem(row["AwakeningScrollShard"], player.CountOf(row["AwakeningScrollShard"]));
            player.AddItem(row["AwakeningScrollShard"], shards);
        }
    }

    static void FindThingsByTheRoad(RealmPlayer player)
    {
        Treasure.Seek(player, 1);
        SpilledCart.MayAppear(player, 2);
    }

    static void ClimbTheStair(RealmPlayer player)
    {
        if (Stair.Of(player) is not { } climb) return;
        // Wins at least once, even where MustSweep holds already.
        do Stair.Win(climb); while (!climb.MustSweep);
    }
}
