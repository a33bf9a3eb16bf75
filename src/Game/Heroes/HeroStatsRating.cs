/*
 * Turns the id of a unit or artifact into the icon for one of its ratings. Each public getter
 * gives Icon a selector for its rating; Icon finds the stats and passes the rating id to
 * HeroStatsRatingConfig, which searches a list that it reads from a sheet on first use and keeps
 * in World state.
 */
namespace Quarnel;

/// <summary>The icons that say how good a unit's or artifact's main stats are.</summary>
public static class HeroStatsRating
{
    public static string? GetHeroBasicAttackDamageIcon(string heroId, bool isArtifact) => Icon(heroId, isArtifact, stats => stats.basicAttackDamageRating);
    public static string? GetHeroBasicAttackCycleTimeIcon(string heroId, bool isArtifact) => Icon(heroId, isArtifact, stats => stats.basicAttackCycleTimeRating);
    public static string? GetHeroHealthIcon(string heroId, bool isArtifact) => Icon(heroId, isArtifact, stats => stats.healthRating);
    public static string? GetHeroDefenseIcon(string heroId, bool isArtifact) => Icon(heroId, isArtifact, stats => stats.defenseRating);
    public static string? GetHeroCommandIcon(string heroId, bool isArtifact) => Icon(heroId, isArtifact, stats => stats.commandRating);

    static string? Icon(string heroId, bool isArtifact, Func<HeroStatsDef, string> rating)
    {
        // An artifact's id is already the stats id, while a unit's leads there through its
        // definition. An unknown unit ends up with an empty id.
        var statsId = isArtifact ? heroId : HeroMgr.GetDef(heroId)?.heroStatID ?? "";
        // Missing stats give an empty string, but a rating that the sheet does not list gives
        // null.
        return HeroMgr.GetStatsDef(statsId) is { } stats ? HeroStatsRatingConfig.GetHeroStatsRatingIcon(rating(stats)) : "";
    }
}

public sealed class ResHeroStatsRatingConfig
{
    public string ratingId = "", m_icon = "";

    public string icon => m_icon;

    public bool Equal(string id) => ratingId == id;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        ratingId = sheet.GetString(tab, "Rating Id", row, "");
        m_icon = sheet.GetString(tab, "Icon", row, "");
    }
}

/// <summary>The ratings' icons, read when first asked for.</summary>
public static class HeroStatsRatingConfig
{
    sealed class Shared { public List<ResHeroStatsRatingConfig>? m_heroStatsRatingConfig; }

    static Shared S => World.State<Shared>();

    public static void LoadSheet()
    {
        if (S.m_heroStatsRatingConfig is not null) return;
        // Stored before it is filled, so a sheet without rows is not read again either.
        var rows = S.m_heroStatsRatingConfig = [];
        var sheet = new Spreadsheet("HeroStatsRateConfig");
        foreach (var (tab, row) in sheet.Rows)
        {
            var made = new ResHeroStatsRatingConfig();
            made.LoadFrom(sheet, tab, row);
            rows.Add(made);
        }
    }

    public static string? GetHeroStatsRatingIcon(string ratingId)
    {
        LoadSheet();
        // LoadSheet has set the list by now. If a rating id comes twice, the first row wins.
        return S.m_heroStatsRatingConfig!.Find(row => row.Equal(ratingId))?.icon;
    }
}
