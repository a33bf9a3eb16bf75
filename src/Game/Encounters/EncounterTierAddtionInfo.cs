/*
 * Holds what one chapter adds to its enemies on one tier, read from a single sheet row. Encounters
 * stores and finds it by UniqueId, and EncounterInfo.ToMemHero adds its numbers to the unit's own.
 */
namespace Quarnel;

/// <summary>How much stronger a chapter's enemies are on a higher tier.</summary>
public sealed class EncounterTierAddtionInfo
{
    public int Chapter, Tier, Level, StarRating, DefaultAbilityLevel, ActiveAbilityLevel, PassiveAbilityLevel;

    public string UniqueId => ConbineUniqueId(Chapter, Tier);

    /// <summary>
    /// Chapter 3 on tier 2 gives "3_Tier2".
    /// </summary>
    public static string ConbineUniqueId(int chapter, int tier) => $"{chapter}_Tier{tier}";

    public void LoadFrom(Spreadsheet ss, string tabName, int row)
    {
        Chapter = ss.GetInt(tabName, "Chapter", row, 0);
        Tier = ss.GetInt(tabName, "Tier", row, 0);
        Level = ss.GetInt(tabName, "Level", row, 0);
        StarRating = ss.GetInt(tabName, "Star Rating", row, 0);
        DefaultAbilityLevel = ss.GetInt(tabName, "Default Ability Level", row, 0);
        ActiveAbilityLevel = ss.GetInt(tabName, "Active Ability Level", row, 0);
        PassiveAbilityLevel = ss.GetInt(tabName, "Passive Ability Level", row, 0);
    }
}
