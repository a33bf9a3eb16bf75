/*
 * One row of the logo sheet, filled by LoadFrom.
 */
namespace Quarnel;

/// <summary>A crest, banner or frame of alliances.</summary>
public sealed class AllianceLogoInfo
{
    public string icon = "", tag = "", bannerId = "", country = "";
    public int GDPRank, FifaWorldCup, index;

    /// <summary>
    /// Case counts, and the word may stand anywhere in the tag: "OLD_FLAG" is a flag, "flag" is
    /// not.
    /// </summary>
    public bool isFlag => tag.Contains("FLAG");

    /// <summary>
    /// Overwrites every stored field, so an object can be loaded again without leftovers.
    /// </summary>
    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        index = sheet.GetInt(tab, "LogoIndex", row, 0);
        icon = sheet.GetString(tab, "LogoIcon", row, "");
        tag = sheet.GetString(tab, "LogoTag", row, "");
        bannerId = sheet.GetString(tab, "BannerId", row, "");
        country = sheet.GetString(tab, "Country", row, "");
        GDPRank = sheet.GetInt(tab, "GDP Rank", row, 0);
        FifaWorldCup = sheet.GetInt(tab, "Fifa World Cup", row, 0);
    }
}
