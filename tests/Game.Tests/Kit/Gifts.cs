using Quarnel.Realm;
using RealmPlayer = Quarnel.Realm.Player;

namespace Quarnel.Tests;

/// <summary>What a test does to a player in the realm, in place of hours of play.</summary>
static class Gifts
{
    const int FULL_SCORE = 100;

    /// <summary>Has won all stops before this one with all stars, and has the level that its chapter asks for.</summary>
    public static RealmPlayer AtStop(this RealmPlayer player, string stop)
    {
        Win(player, Road.Stops.Select(row => row["Name"]).TakeWhile(name => name != stop));
        return player.AtLevel(Design.Row("CampaignChapterInfo", Road.Stop(stop)["Chapter"]).Int("Min Player Lv"));
    }

    /// <summary>Has won the whole road, and has the level that opens every building.</summary>
    public static RealmPlayer AtRoadsEnd(this RealmPlayer player)
    {
        Win(player, Road.Stops.Select(row => row["Name"]));
        return player.AtLevel(Design.Rows("BuildingInfo").Max(building => building.Int("PlayerLevel")));
    }

    /// <summary>Rises to this level, with the rewards on the way.</summary>
    public static RealmPlayer AtLevel(this RealmPlayer player, int level)
    {
        var needed = Design.Rows("LevelInfo").Take(level - 1).Sum(row => row.Int("Xp To Next Level"));
        if (needed > player.Data.exp) player.Earn(GameThing.GameExp, needed - player.Data.exp);
        return player;
    }

    /// <summary>Has exactly so much of a currency.</summary>
    public static RealmPlayer With(this RealmPlayer player, GameThing currency, int amount)
    {
        if (amount < player[currency]) player.Pay(currency, player[currency] - amount);
        else player.Earn(currency, amount - player[currency]);
        return player;
    }

    /// <summary>Gets items, units, runes or tactics, by the name under which loot tables know them.</summary>
    public static RealmPlayer With(this RealmPlayer player, string thing, int count = 1)
    {
        player.Give([Loot.ThingOf(thing, count) ?? throw new ArgumentException($"No sheet knows \"{thing}\".")]);
        return player;
    }

    /// <summary>Gets a rune such as "Rune_Edge5" for that slot, raised to that rank.</summary>
    public static Rune GiveRune(this RealmPlayer player, string template, int slot = 1, int rank = 1)
    {
        var rune = player.AddRune(Charms.NewRune(template, player.Turn.Dice));
        rune.slot = (RuneSlot)slot;
        while (rune.colorRank < rank) Charms.Raise(rune, player.Turn.Dice);
        return rune;
    }

    /// <summary>Lives in this house: one of the townsfolk's, or a new one that he founds.</summary>
    public static RealmPlayer InHouse(this RealmPlayer player, string name = "Weir Folk", AlliancePosition position = AlliancePosition.AlliancePosMember)
    {
        var turn = player.Turn;
        var house = Houses.All(turn).Find(house => house.Name == name);
        if (house is null)
        {
            house = Houses.Found(turn, name);
            house.Country = "WENDLE";
            house.Logo = 1;
            position = AlliancePosition.AlliancePosLeader;
        }
        else if (position == AlliancePosition.AlliancePosLeader)
        {
            house.Leader.Position = AlliancePosition.AlliancePosOfficer;
        }
        Houses.Admit(turn, house, player.Id, position);
        return player;
    }

    static void Win(RealmPlayer player, IEnumerable<string> stops)
    {
        foreach (var name in stops.Select(stop => Road.NameOf(stop, 1)).Where(name => Road.Record(player, name) is null))
            player.Data.campaignHistory.Add(new() { name = name, score = FULL_SCORE });
    }
}
