using System.Globalization;

namespace Quarnel;

/// <summary>A boss whom the members of a house wear down together.</summary>
public sealed class ResAllianceCampaignInfo : ResBossInfo
{
    public int[] foodCost = [];         // of each try; the last price holds for all that follow

    /// <exception cref="FormatException">A price is no number.</exception>
    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        LoadFrom(sheet, tab, row, "Alliance_");
        foodCost = Array.ConvertAll(sheet.GetString(tab, "Food Cost", row, "").Split(';'), static price => int.Parse(price, CultureInfo.InvariantCulture));
    }
}
