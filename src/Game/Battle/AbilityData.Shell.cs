/*
 * Looks up abilities by name in a table read from the "Abilities" spreadsheet. The first lookup
 * loads it into the world's state, and Reset drops it so that the next lookup reads the sheet
 * again.
 */
namespace Quarnel;

public sealed partial class AbilityData
{
    sealed class Shared { public Dictionary<string, AbilityData>? All; }

    public string SimpleIcon = "", Icon = "";

    public int MaxLevel = 1;

    public static void Init() => Unbuilt.Note("AbilityData.Init");

    public static void Reset() => World.State<Shared>().All = null;

    /// <summary>
    /// Null comes back only for an empty or null name. An unknown name gives a warning and a new
    /// blank entry, so a null check alone does not tell that the row is missing.
    /// </summary>
    public static AbilityData? GetAbilityData(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if ((World.State<Shared>().All ??= Load()).TryGetValue(name, out var found)) return found;
        Log.Warn($"AbilityData: Unable to find ability '{name}'.");
        return new();
    }

    static Dictionary<string, AbilityData> Load()
    {
        var all = new Dictionary<string, AbilityData>();
        var sheet = new Spreadsheet("Abilities");
        foreach (var (tab, row) in sheet.Rows)
            all[sheet.GetString(tab, "Name", row, "")] = new()
            {
                SimpleIcon = sheet.GetString(tab, "Simple Icon", row, ""), Icon = sheet.GetString(tab, "Icon", row, ""),
                MaxLevel = sheet.GetInt(tab, "MaxLevel", row, 1),
            };
        return all;
    }

    public string Name = "", DisplayName = "", Detail = "", Note = "";

    public List<string>? GrowthLvDesc;

    public int EnergyCost;

    public bool IsUpgradeable;
}
