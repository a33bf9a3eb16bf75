/*
 * Holds one spreadsheet row that offers two packages, each with an id and a text. LoadFrom fills
 * the fields from the given tab and row and hands each read a fallback, 0 or an empty text.
 */
namespace Quarnel;

/// <summary>An offer of two packages that the first victory at a stop brings.</summary>
public sealed class ResCampaignTrigger
{
    public int id;
    public string activePackageId1 = "", activePackageId2 = "", text1 = "", text2 = "", icon = "", title = "";
    public float activeHour;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetInt(tab, "Id", row, 0);
        activePackageId1 = sheet.GetString(tab, "Active Package Id 1", row, "");
        activePackageId2 = sheet.GetString(tab, "Active Package Id 2", row, "");
        text1 = sheet.GetString(tab, "Active Package 1 Text", row, "");
        text2 = sheet.GetString(tab, "Active Package 2 Text", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        title = sheet.GetString(tab, "Title", row, "");
        // A duration in hours, as the column's name tells, and not an hour of the day.
        activeHour = sheet.GetFloat(tab, "Package Life Time Hour", row, 0);
    }
}
