namespace Quarnel.Content;

/// <summary>What the arena's leagues give, another thing each day of the week; the best ten get twice as much.</summary>
static class LeagueRewards
{
    /// <summary>Who holds all grounds has some four times a ground's rating in all.</summary>
    const int GROUNDS = 4;

    const int ANY_PLACE = 0;

    static readonly string[] THING_OF_DAY =
        ["GameGemCurrency", "GameGoldCurrency", "GameFireCurrency", "GameWaterCurrency", "GameEarthCurrency", "GameAirCurrency", "GameVoidCurrency"];

    /// <summary>Whose places count: those on one ground, on everybody's best, or over all.</summary>
    static readonly string[] BOARD_OF_DAY = ["total", "element", "best", "element", "best", "element", "best"];

    static readonly string[] COLOUR_OF_LEAGUE =
        ["#B9A58C", "#D08A52", "#D08A52", "#C6CFDB", "#C6CFDB", "#F0C24B", "#F0C24B", "#B48AE0", "#B48AE0", "#F0806A", "#FFE08A"];

    public static Sheet Make()
    {
        var sheet = new Sheet("PvpTires", "Tier", "Rank Max", "Rank Min", "Rating Min", "Day of Week", "TitleColor", "Filter",
            "Reward1", "Reward ID1", "Reward Count1", "Reward2", "Reward ID2", "Reward Count2", "Reward3", "Reward ID3", "Reward Count3", "Reward4", "Reward ID4", "Reward Count4",
            "LocTagTitle", "LocDayOfWeek", "LocDayOfWeekDesc");
        foreach (var (number, league) in DesignSheets.Get("PvpLeague").Rows.Index())
            foreach (var (day, thing) in THING_OF_DAY.Index())
                foreach (var (best, worst, share) in new[] { (1, 10, 2), (11, ANY_PLACE, 1) })
                    sheet.Add("Main", league["Tier"], best, worst, league.Int("Require Rating") * (BOARD_OF_DAY[day] == "total" ? GROUNDS : 1), day,
                        COLOUR_OF_LEAGUE[number], BOARD_OF_DAY[day],
                        thing, "", share * Amount(thing, number), "", "", "", "", "", "", "", "", "",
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
