namespace Quarnel;

/// <summary>What an alliance needs to rise from one level to the next, and what it has there.</summary>
public sealed class AllianceInfo
{
    public int level, requireExp, requireGold, guardianNum;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        level = sheet.GetInt(tab, "Level", row, 0);
        requireExp = sheet.GetInt(tab, "Require Exp", row, 0);
        requireGold = sheet.GetInt(tab, "Require Gold", row, 0);
        guardianNum = sheet.GetInt(tab, "Guardian Num", row, 0);
    }
}
