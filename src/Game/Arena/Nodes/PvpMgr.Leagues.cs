/*
 * Loads the league, reward tier and ticket price tables and answers questions about them. Init in
 * another part of the class calls the three loaders, which fill the shared state S; until then the
 * lookups return null, an empty list or a default. Ratings are turned into a league by LeagueOf,
 * on which the level and retreat lookups rest. PvpLeagueInfo is one row of the league sheet.
 */
namespace Quarnel;

/// <summary>What a rating is worth, and what tickets cost.</summary>
public sealed partial class PvpMgr
{
    const int LOWEST_LEVEL = 1;

    public static PvpLeagueInfo? GetLeagueInfo(PvpTierType league) => S.s_leagues?.GetValueOrDefault(league);

    /// <param name="week">A day of the week, 0 for Sunday.</param>
    public static List<PvpTiresInfo> GetTires(PvpTierType league, int week) =>
        S.s_tires?.GetValueOrDefault(league)?.FindAll(tier => tier.CheckWeek(week)) ?? [];

    /// <summary>
    /// PvpTierCompare sorts the highest rating first, so the first row is the top one; null if the
    /// league pays nothing on that day.
    /// </summary>
    public static PvpTiresInfo? GetHighestTier(PvpTierType league, int week) => GetTires(league, week).Order(new PvpTierCompare()).FirstOrDefault();

    /// <summary>
    /// A rating below each league, or one in TierNone or TierEnd, counts as level 1, so callers can
    /// cast the result back to a PvpTierType.
    /// </summary>
    public static int GetTiersLevel(int rating) =>
        LeagueOf(rating)?.league is { } league and not (PvpTierType.TierNone or PvpTierType.TierEnd) ? (int)league : LOWEST_LEVEL;

    public static int GetTiersRetreatCost(int rating) => LeagueOf(rating)?.retreatCost ?? 0;

    public static int GetTiersRetreatSettingRating(int rating) => LeagueOf(rating)?.retreatSettingRating ?? 0;

    /// <param name="time">How often the player has bought tickets before. The last price stays.</param>
    public static int GetRefillCost(int time)
    {
        // With prices 10;20;40 a time of 1 costs 20 and a time of 5 costs 40. Without a price list
        // the cost is 0.
        if (S.s_refillChangePrice is not { Length: > 0 } prices) return 0;
        return time >= 0 && time < prices.Length ? prices[time] : prices[^1];
    }

    /// <summary>
    /// Finds the league with the highest requirement that the rating still meets, whatever the
    /// order of the rows. With requirements of 100 and 200, a rating of 150 gives the league of
    /// 100, and 50 gives null. A requirement has to be above 0 to be chosen.
    /// </summary>
    static PvpLeagueInfo? LeagueOf(int rating)
    {
        PvpLeagueInfo? best = null;
        foreach (var league in S.s_leagues?.Values ?? Enumerable.Empty<PvpLeagueInfo>())
            if (league.requireRating <= rating && league.requireRating > (best?.requireRating ?? 0)) best = league;
        return best;
    }

    static void LoadTires()
    {
        // Filled aside and put into S at the end, so an exception while reading leaves the former
        // table in place.
        var tires = new Dictionary<PvpTierType, List<PvpTiresInfo>>();
        Spreadsheet.ReadRows("PvpTires", (sheet, tab, row) =>
        {
            var tier = new PvpTiresInfo();
            tier.Load(sheet, tab, row);
            // A league has several rows, for different days and ranks, which are gathered in one
            // list in sheet order.
            if (!tires.TryGetValue(tier.league, out var rows)) tires[tier.league] = rows = [];
            rows.Add(tier);
        });
        S.s_tires = tires;
    }

    static void LoadLeagues()
    {
        var leagues = new Dictionary<PvpTierType, PvpLeagueInfo>();
        Spreadsheet.ReadRows("PvpLeague", (sheet, tab, row) =>
        {
            var league = new PvpLeagueInfo();
            league.LoadFrom(sheet, tab, row);
            // A league has one row here; a later row for the same league replaces the earlier one.
            leagues[league.league] = league;
        });
        S.s_leagues = leagues;
    }

    static void LoadRefillPrices()
    {
        var prices = GameCore.Configuration.Get("PvpRefillCost", "");
        if (prices == "") return;
        // An entry that is no number becomes 0 instead of being dropped, so that the following
        // prices keep their positions.
        S.s_refillChangePrice = [.. prices.Split(';').Select(static price => Numbers.Int(price) ?? 0)];
    }
}

/// <summary>From which rating a league begins, and what changes with it.</summary>
public sealed class PvpLeagueInfo
{
    public PvpTierType league;
    public int refreshCost, requireRating, retreatCost, retreatSettingRating;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        league = sheet.GetEnum(tab, "Tier", row, PvpTierType.TierNone);
        refreshCost = sheet.GetInt(tab, "Refresh Cost", row, 9999);
        requireRating = sheet.GetInt(tab, "Require Rating", row, 0);
        retreatCost = sheet.GetInt(tab, "Retreat Cost", row, 0);
        retreatSettingRating = sheet.GetInt(tab, "Retreat Setting Rating", row, 0);
    }
}
