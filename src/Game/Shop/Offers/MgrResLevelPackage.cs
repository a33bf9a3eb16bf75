/*
 * Reads the LevelPackage sheet into a dictionary in the World's state and names the item that
 * entitles its owner to the rewards. Nothing loads on demand: s_levelRes is empty until loadRes
 * has run.
 */
namespace Quarnel;

/// <summary>What the owner of the level package gets at one level.</summary>
public sealed class ResLevelPackage
{
    /// <summary>
    /// The id comes from the Package column and is the key of the dictionary; the level is only
    /// carried along.
    /// </summary>
    public int id, level;
    public string claimDesc = "";
    public List<GameThingInfo> rewards = [];

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetInt(tab, "Package", row, 0);
        level = sheet.GetInt(tab, "Level", row, 0);
        claimDesc = sheet.GetString(tab, "ClaimDesc", row, "");
        rewards = sheet.GetThings(tab, row, "Thing ", "Thing Id ", "Thing Count ");
    }
}

public static class MgrResLevelPackage
{
    sealed class Shared { public readonly Dictionary<int, ResLevelPackage> s_levelRes = []; }
    static Shared S => World.State<Shared>();

    public static IReadOnlyDictionary<int, ResLevelPackage> s_levelRes => S.s_levelRes;

    /// <summary>Whoever has this item gets the parcels.</summary>
    public static string Item => GameCore.Configuration.Get("LevelPackageItemName", "LevelPackage");

    public static void loadRes() => Spreadsheet.ReadRows("LevelPackage", static (sheet, tab, row) =>
    {
        var step = new ResLevelPackage();
        step.LoadFrom(sheet, tab, row);
        // The first row with an id holds and later ones are dropped silently, so loading again
        // leaves existing entries alone.
        S.s_levelRes.TryAdd(step.id, step);
    });
}
