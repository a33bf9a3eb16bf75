namespace Quarnel.Content;

/// <summary>What the arena's leagues give, another thing each day of the week; the best ten get twice as much.</summary>
static class LeagueRewards
{
    static readonly string[] THING_OF_DAY =
        ["GameGemCurrency", "GameGoldCurrency", "GameFireCurrency", "GameWaterCurrency", "GameEarthCurrency", "GameAirCurrency", "GameVoidCurrency"];

    public static Sheet Make()
    {
        var sheet = new Sheet("PvpTires", "Tier", "Rank Max", "Rank Min", "Rating Min", "Day of Week", "TitleColor", "Filter",
            "Reward1", "Reward ID1", "Reward Count1", "Reward2", "Reward ID2", "Reward Count2", "Reward3", "Reward ID3", "Reward Count3",
            "LocTagTitle", "LocDayOfWeek", "LocDayOfWeekDesc");
        foreach (var (number, league) in DesignSheets.Get("PvpLeague").Rows.Index())
            foreach (var (day, thing) in THING_OF_DAY.Index())
                foreach (var (best, worst, share) in new[] { (1, 10, 2), (11, -1, 1) })
                    sheet.Add("Main", league["Tier"], best, worst, league["Require Rating"], day, "#F6E3B8", "element",
                        thing, "", share * Amount(thing, number), "", "", "", "", "", "",
                        $"PVP/TITLE_{league["Tier"]["Tier".Length..].ToUpperInvariant()}", $"PVP/DAY_{day}", $"PVP/DAY_{day}_DESC");
        return sheet;
    }

    static int Amount(string thing, int league) => thing switch
    {
        "GameGemCurrency" => 5 + 3 * league,
        "GameGoldCurrency" => 500 + 350 * league,
        _ => 20 + 15 * league,
    };
}
