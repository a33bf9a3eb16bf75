/*
 * Holds the cost and the loot of one stop at one tier, as LoadFrom reads them from a sheet row.
 * From the two loot tables and their numbers of rolls it works out how likely an item is to drop,
 * with the ratios that LootMgr supplies. It sorts by chapter and then by tier.
 */
namespace Quarnel;

/// <summary>A stop at one of its difficulties: what it costs and what it brings.</summary>
public sealed class ResCampaignTierInfo : IComparable
{
    public string name = "";
    public int tier;
    public string baseLootTable = "";
    public int baseLootRolls;
    public string addLootTable = "";
    public int addLootRolls;
    /// <summary>
    /// LoadFrom does not fill this, so it has to be set elsewhere before CompareTo gives a useful
    /// order.
    /// </summary>
    public int chapter;
    public int foodCost;
    public int temp;                    // whoever sorts a list of tiers puts his own key here
    public bool rechallenge = true;     // false: three stars close it
    public string firstConqueringLoot = "";

    /// <summary>
    /// Empty when the tier keeps its usual encounter, which is what UseReplace tests.
    /// </summary>
    public string ReplaceEncounterId { get; private set; } = "";
    public string UniqueName => CampaignMgr.CorrectUnique(name, tier);
    public bool UseReplace => ReplaceEncounterId != "";

    /// <summary>The tables that every victory rolls.</summary>
    public IEnumerable<string> LootTables
    {
        get
        {
            // The additional table comes before the base table, and a base table with no rolls is
            // left out.
            if (addLootTable != "") yield return addLootTable;
            if (baseLootTable != "" && baseLootRolls > 0) yield return baseLootTable;
        }
    }

    /// <summary>How likely a victory brings it, in ten-thousandths.</summary>
    public int GetDropRate(string id) => (int)Math.Round(QUtility.PRECISION_PERCENTAGE * (1 - Miss(addLootTable, addLootRolls, id) * Miss(baseLootTable, baseLootRolls, id)));

    /// <summary>
    /// The chance that one roll misses, raised to the number of rolls. With 0 rolls this is 1, so
    /// the table has no effect on the product.
    /// </summary>
    static double Miss(string table, int rolls, string id) => Math.Pow(1 - LootMgr.Instance.GetLootDropRatio(table, id) / (double)QUtility.PRECISION_PERCENTAGE, rolls);

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        name = sheet.GetString(tab, "Name", row, "");
        tier = sheet.GetInt(tab, "Tier", row, 0);
        baseLootTable = sheet.GetString(tab, "Base Loot Table", row, "");
        baseLootRolls = sheet.GetInt(tab, "Base Loot Rolls", row, 0);
        addLootTable = sheet.GetString(tab, "Add Loot Table", row, "");
        addLootRolls = sheet.GetInt(tab, "Add Loot Rolls", row, 0);
        foodCost = sheet.GetInt(tab, "Food Cost", row, 0);
        rechallenge = sheet.GetBool(tab, "Rechallenge", row, true);
        firstConqueringLoot = sheet.GetString(tab, "First Conquering Loot", row, "");
        ReplaceEncounterId = sheet.GetString(tab, "Replace Encounter Id", row, "");
    }

    public int GetFoodCost(int playCount) => foodCost;

    public int CompareTo(object? o)
    {
        if (o is not ResCampaignTierInfo other) return 1;
        // The difference serves as the sign: chapter 1 at tier 3 comes before chapter 2 at tier 1,
        // since the tier counts only within the same chapter.
        return chapter != other.chapter ? chapter - other.chapter : tier - other.tier;
    }
}
