/*
 * Holds one sheet row of costs, points and hero counts for a tier, filled by LoadFrom. The manager
 * uses tier as an array index, so it must lie between 1 and 5 for the row to be kept; the fallback
 * of 0 lies outside that range.
 */
namespace Quarnel;

/// <summary>What the places of one tier cost and are worth.</summary>
public sealed class ResAllianceWarTier
{
    public int tier, capturePoint, pointGeneration, tokenCost;
    public string encounterId = "";
    public int attackHeroes, defenseHeroes;
    public string buff = "";

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        tier = sheet.GetInt(tab, "Tier", row, 0);
        capturePoint = sheet.GetInt(tab, "Capture Point", row, 0);
        pointGeneration = sheet.GetInt(tab, "Point Generation", row, 0);
        tokenCost = sheet.GetInt(tab, "Token Cost", row, 0);
        encounterId = sheet.GetString(tab, "Encounter ID", row, "");
        attackHeroes = sheet.GetInt(tab, "Attack Heroes", row, 0);
        defenseHeroes = sheet.GetInt(tab, "Defense Heroes", row, 0);
        buff = sheet.GetString(tab, "Buff", row, "");
    }
}
