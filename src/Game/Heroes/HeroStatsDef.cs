/*
 * Reads a row of design stats: all that HeroStatsEnum knows go into stats, the ratings and four
 * whole numbers into fields of their own. HeroStatsEnum must be filled beforehand, or stats stays
 * blank. HeroMgr copies stats and grows the copy to a unit's star and level.
 */
namespace Quarnel;

/// <summary>The stats of a unit or artifact at the highest star and level, with their ratings.</summary>
public sealed class HeroStatsDef
{
    public string id = "";
    /// <summary>
    /// Null until LoadFrom has run, which HeroMgr treats as stats not found.
    /// </summary>
    public HeroStatsState? stats;
    public string basicAttackDamageRating = "", basicAttackCycleTimeRating = "", healthRating = "", defenseRating = "", commandRating = "";
    public int basicAttackDamage, health, defense, command;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Identifier", row, "");
        stats = new();
        // Each stat's key is also the name of its column. A stat that is neither integer nor float
        // is not read.
        foreach (var flag in HeroStatsEnum.values)
        {
            if (flag.IsInteger) stats.Set(flag, sheet.GetInt(tab, flag.Key(), row, 0));
            else if (flag.IsFloat) stats.Set(flag, sheet.GetFloat(tab, flag.Key(), row, 0f));
        }
        basicAttackDamageRating = sheet.GetString(tab, "BasicAttackDamage Rating", row, "");
        basicAttackCycleTimeRating = sheet.GetString(tab, "BasicAttackCycleTime Rating", row, "");
        healthRating = sheet.GetString(tab, "Health Rating", row, "");
        defenseRating = sheet.GetString(tab, "Defense Rating", row, "");
        commandRating = sheet.GetString(tab, "Command Rating", row, "");
        basicAttackDamage = sheet.GetInt(tab, "BasicAttackDamage", row, 0);
        health = sheet.GetInt(tab, "Health", row, 0);
        defense = sheet.GetInt(tab, "Defense", row, 0);
        command = sheet.GetInt(tab, "Command", row, 0);
    }
}
