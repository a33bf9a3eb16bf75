/*
 * Turns the rows of the SalePromotion sheet into a list in the World's state and finds a sale in
 * it by id. The first Get or LoadFromDesignSheet reads the sheet; later calls use the list.
 */
namespace Quarnel;

public sealed class ResSalePromotion
{
    public int id { get; set; }
    public string icon { get; set; } = "";
    public string desc { get; set; } = "";
    public string endTime { get; set; } = "";
    public string theme { get; set; } = "";
    public string groupId { get; set; } = "";

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetInt(tab, "ID", row, 0);
        icon = sheet.GetString(tab, "Icon", row, "");
        desc = sheet.GetString(tab, "Desc", row, "");
        endTime = sheet.GetString(tab, "EndTime", row, "");
        theme = sheet.GetString(tab, "Theme", row, "");
        groupId = sheet.GetString(tab, "ServerGroup", row, "");
    }
}

/// <summary>The sales that there can be.</summary>
public static class MgrResSalePromotion
{
    /// <summary>
    /// Null means not loaded yet, while an empty list means that the sheet had no rows.
    /// LoadFromDesignSheet relies on the difference.
    /// </summary>
    sealed class Shared { public List<ResSalePromotion>? s_promotions; }
    static Shared S => World.State<Shared>();

    const string SHEET = "SalePromotion";

    public static void LoadFromDesignSheet()
    {
        if (S.s_promotions is not null) return;
        S.s_promotions = [];
        var sheet = new Spreadsheet(SHEET);
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var promotion = new ResSalePromotion();
            promotion.LoadFrom(sheet, SHEET, row);
            S.s_promotions.Add(promotion);
        }
    }

    /// <summary>
    /// Searches in the order of the sheet, so the first of two rows with the same id is returned;
    /// an unknown id gives null.
    /// </summary>
    public static ResSalePromotion? Get(int id)
    {
        LoadFromDesignSheet();
        foreach (var promotion in S.s_promotions!)
            if (promotion.id == id) return promotion;
        return null;
    }
}
