/*
 * Picks the month's wood from HeroRaceInfo by the player's own date, raises its kinship level and
 * fills in the holiday data that the player is told.
 */
namespace Quarnel.Realm;

/// <summary>The first days of each month belong to one wood after the other, whose kinship is stronger then.</summary>
static class Holidays
{
    const int DAYS = 3, LEVEL = 3;

    public static int KinshipLevel(Player? owner, string wood, int usual) => owner is not null && WoodOf(owner) == wood ? LEVEL : usual;

    public static void FillIn(Player player)
    {
        var data = player.Data;
        data.holidayRace.Clear();
        if (WoodOf(player) is not { } wood) return;
        // Midnight after the last holiday, so the remaining time covers the whole of the 3rd.
        var end = player.StartOf(new(player.Today.Year, player.Today.Month, DAYS + 1));
        data.holidayRace.Add(wood);
        data.holidayAbility = Design.Row("HeroRaceInfo", wood)["Ability"];
        data.holidayAbilityLevel = LEVEL;
        data.holidayRemainingTime = (long)(end - player.Turn.Now).TotalSeconds;
    }

    static string? WoodOf(Player player)
    {
        var woods = Design.Rows("HeroRaceInfo");
        // January takes the first row and the list starts over when it runs out: with five woods,
        // June is back at the first.
        return player.Today.Day <= DAYS ? woods[(player.Today.Month - 1) % woods.Count]["Identifier"] : null;
    }
}
