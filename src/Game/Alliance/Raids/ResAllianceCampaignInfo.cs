using System.Globalization;

namespace Quarnel;

/// <summary>A boss whom the members of a house wear down together.</summary>
public sealed class ResAllianceCampaignInfo
{
    public string name = "", encounterId = "";
    public string preCampaign = "";     // has to be done before this one
    public int chapter;
    public bool isFinal;
    public string sceneName = "", icon = "", displayName = "", description = "", lootTable = "";
    public int[] foodCost = [];         // of each try; the last price holds for all that follow

    /// <exception cref="FormatException">A price is no number.</exception>
    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        name = sheet.GetString(tab, "Name", row, "");
        encounterId = "Alliance_" + name;
        preCampaign = sheet.GetString(tab, "Pre Campaign", row, "");
        chapter = sheet.GetInt(tab, "Chapter", row, 0);
        isFinal = sheet.GetBool(tab, "Is Final", row, false);
        sceneName = sheet.GetString(tab, "Scene Name", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        displayName = sheet.GetString(tab, "LocTagName", row, "");
        description = sheet.GetString(tab, "LocTagDesc", row, "");
        lootTable = sheet.GetString(tab, "Loot Table", row, "");
        foodCost = Array.ConvertAll(sheet.GetString(tab, "Food Cost", row, "").Split(';'), static price => int.Parse(price, CultureInfo.InvariantCulture));
    }
}
