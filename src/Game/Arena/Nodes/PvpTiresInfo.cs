/*
 * Describes one row of the reward sheet and the order in which such rows are ranked. Load fills a
 * PvpTiresInfo, and CheckWeek then decides whether it counts on a given day. Both comparers use
 * the same static Compare, so tiers and the rows of a rank list are sorted by one rule.
 */
namespace Quarnel;

/// <summary>What a league pays on some days of the week, to those up to a rank.</summary>
public sealed class PvpTiresInfo
{
    public PvpTierType league;
    public int rankMax, rankMin;
    public bool rankMinInf;
    public int ratingMin;
    public int[]? weeks;
    public Vector4 titleColor = Vector4.One;
    public string filter = "";
    public List<GameThingInfo>? rewards;
    public string locTitleKey = "", locDayOfWeek = "", locDayOfWeekDesc = "";

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        league = sheet.GetEnum(tab, "Tier", row, PvpTierType.TierNone);
        // "1;3;5" becomes 1, 3 and 5. A piece that is no number becomes 0, the number of Sunday.
        weeks = [.. sheet.GetString(tab, "Day of Week", row, "").Split(';').Select(static day => Numbers.Int(day) ?? 0)];
        rankMax = sheet.GetInt(tab, "Rank Max", row, 1);
        rankMin = sheet.GetInt(tab, "Rank Min", row, -1);
        // Derived from rankMin, so it has to be set again if rankMin changes; the fallback of -1
        // makes it true.
        rankMinInf = rankMin < 0;
        ratingMin = sheet.GetInt(tab, "Rating Min", row, 1);
        locTitleKey = sheet.GetString(tab, "LocTagTitle", row, "");
        rewards = sheet.GetThings(tab, row, "Reward", "Reward ID", "Reward Count");
        titleColor = QUtility.ToColor(sheet.GetString(tab, "TitleColor", row, "FFFFFFFF"));
        locDayOfWeek = sheet.GetString(tab, "LocDayOfWeek", row, "");
        locDayOfWeekDesc = sheet.GetString(tab, "LocDayOfWeekDesc", row, "");
        filter = sheet.GetString(tab, "Filter", row, "");
    }

    /// <summary>
    /// False for a row that has not been loaded.
    /// </summary>
    public bool CheckWeek(int week) => weeks?.Contains(week) == true;
}

/// <summary>The highest tier first: by rating, then by rank, where 0 stands for any.</summary>
public sealed class PvpTierCompare : IComparer<PvpTiresInfo>
{
    /// <summary>
    /// Null rows are not expected and would throw.
    /// </summary>
    public int Compare(PvpTiresInfo? x, PvpTiresInfo? y) => Compare(x!.ratingMin, x.rankMin, y!.ratingMin, y.rankMin);

    internal static int Compare(int rating, int rank, int otherRating, int otherRank)
    {
        // The operands are swapped on purpose, so that the higher rating comes first.
        var order = otherRating.CompareTo(rating);
        // At equal rating, rank 0 goes behind each other rank: 3 against 0 gives -1, so 3 comes
        // first. Without this step 0 would lead, as the smallest number.
        if (order == 0) order = (rank == 0).CompareTo(otherRank == 0);
        return order != 0 ? order : rank.CompareTo(otherRank);
    }
}

/// <summary>
/// Puts rows of the screen in the same order as the tiers, by their own rating and rank.
/// </summary>
public sealed class PvpRewardItemCompare : IComparer<UIRankListItemBaseInfo>
{
    public int Compare(UIRankListItemBaseInfo? x, UIRankListItemBaseInfo? y) => PvpTierCompare.Compare(x!.rating, x.rank, y!.rating, y.rank);
}
