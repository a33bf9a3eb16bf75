/*
 * Reads one colour per difficulty from a sheet into the world's state and hands it out by tier.
 * Init has to run first: until then, and for a tier outside 1 to 5, GetBaseColor answers white.
 */
namespace Quarnel;

/// <summary>A colour for each difficulty.</summary>
public static class CampaignBaseMatMgr
{
    const string SHEET = "CampaignBaseInfo";
    const int DIFFICULTIES = 5;

    sealed class Shared { public Vector4[]? colorMap; }

    static Shared S => World.State<Shared>();

    public static void Init()
    {
        // A difficulty with no row keeps the zero vector, not white, and a later row for the same
        // difficulty wins.
        var colours = S.colorMap = new Vector4[DIFFICULTIES];
        var sheet = new Spreadsheet(SHEET);
        foreach (var (tab, row) in sheet.Rows)
        {
            var difficulty = sheet.GetInt(tab, "Difficulty", row, 0);
            if (difficulty is >= 0 and < DIFFICULTIES) colours[difficulty] = QUtility.ToColor(sheet.GetString(tab, "Color", row, ""));
            else Log.Error($"The sheet {SHEET} has a row for difficulty {difficulty}: it must be 0 to {DIFFICULTIES - 1}.");
        }
        Log.Info(" PVE Base Info Loaded");
    }

    /// <summary>
    /// Tiers count from 1 and the sheet's difficulties from 0, so tier 3 reads colours[2].
    /// </summary>
    public static Vector4 GetBaseColor(int tier) =>
        tier is >= 1 and <= DIFFICULTIES && S.colorMap is { } colours ? colours[tier - 1] : Colours.White;
}
