/*
 * Reads single cells of a loaded sheet as text, numbers, flags, enum members or rewards. The typed
 * getters go through GetValue, which finds the column by heading and the row within a tab, and
 * they choose between default, parsed value and warning. The last used tab is remembered in two
 * fields that loading also uses, so runs of reads from one tab skip the lookup.
 */
namespace Quarnel;

public sealed partial class Spreadsheet
{
    /// <summary>
    /// Name and list must change together. The list is the very one in datas, so edits made in
    /// place show through it.
    /// </summary>
    string m_cachedTabName = "";
    List<List<string>>? m_cachedTab;

    /// <summary>The cell's text, empty or not; the default only where there is no such cell.</summary>
    public string GetValue(string category, string name, int row, string defaultVal)
    {
        if (!headings.TryGetValue(name, out var column))
        {
            Log.Warn($"Spreadsheet: {fileName} Does not contain heading ({name})");
            return defaultVal;
        }
        if (m_cachedTab is null || m_cachedTabName != category)
        {
            // The fields are set only once the tab is known to exist, so a failed lookup leaves
            // the former tab remembered.
            if (!HasCategory(category)) return defaultVal;
            (m_cachedTabName, m_cachedTab) = (category, datas[category]);
        }
        // As unsigned, a negative row becomes a huge number, so one comparison covers both ends.
        // Rows may be shorter than the headings, hence the check of the column.
        if ((uint)row < (uint)m_cachedTab.Count && column < m_cachedTab[row].Count) return m_cachedTab[row][column];
        Log.Warn($"Spreadsheet: {fileName}({category} + {name}) does not contain row {row}");
        return defaultVal;
    }

    public string GetString(string category, string name, int row, string defaultVal) => GetValue(category, name, row, defaultVal);

    public int GetInt(string category, string name, int row, int defaultVal)
    {
        // Asking with an empty default makes a missing cell and an empty one look alike, and both
        // give the caller's default.
        var text = GetValue(category, name, row, "");
        if (text == "") return defaultVal;
        if (Numbers.Int(text) is { } number) return number;
        Log.Warn($"Spreadsheet: {fileName}({category} + {name} + {row}) is not an Intger");
        return defaultVal;
    }

    public float GetFloat(string category, string name, int row, float defaultVal)
    {
        var text = GetValue(category, name, row, "");
        if (text == "") return defaultVal;
        if (Numbers.Float(text) is { } number) return number;
        Log.Warn($"Spreadsheet: {fileName}({category} + {name} + {row}) is not a Float");
        return defaultVal;
    }

    /// <summary>Anything but the word true, in any letter case, is false.</summary>
    public bool GetBool(string category, string name, int row, bool defaultVal)
    {
        var text = GetValue(category, name, row, "");
        return text == "" ? defaultVal : text.Equals("true", StringComparison.OrdinalIgnoreCase);
    }

    /// <summary>A member by its exact name or its number. An unknown one is the zero value, not the default.</summary>
    public T GetEnum<T>(string category, string name, int row, T defaultVal) where T : struct, Enum
    {
        var text = GetValue(category, name, row, "");
        if (text == "") return defaultVal;
        // A number is taken even when no member has that value.
        if (Enum.TryParse<T>(text, out var value)) return value;
        Log.Warn($"Spreadsheet: {fileName}({category} + {name} + {row}) could not resolve enum ({text}) in type: {typeof(T).FullName}");
        return default;
    }

    /// <summary>The first member whose name contains the cell's text, in any letter case.</summary>
    public T GetContainEnum<T>(string category, string name, int row, T defaultVal) where T : struct, Enum =>
        ParseContainEnum(GetValue(category, name, row, ""), defaultVal);

    public static T ParseContainEnum<T>(string? stringVal, T defaultVal) where T : struct, Enum =>
        string.IsNullOrEmpty(stringVal) ? defaultVal : GlobalConfig.ParseContainEnum<T>(stringVal);

    /// <summary>The filled ones among a row's numbered columns, such as "Reward1", "Reward ID1" and "Reward Count1".</summary>
    public List<GameThingInfo> GetThings(string category, int row, string things, string keys, string counts)
    {
        List<GameThingInfo> found = [];
        // Slots count from 1 and end at the first missing heading: with "Reward1", "Reward2" and
        // "Reward4", only the first two are read. An empty slot between filled ones is skipped and
        // does not end the search.
        for (var slot = 1; ContainsHeading($"{things}{slot}"); slot++)
            if (GetThing(category, row, slot, things, keys, counts) is { } thing) found.Add(thing);
        return found;
    }

    public GameThingInfo? GetThing(string category, int row, int slot, string things, string keys, string counts)
    {
        // An empty or missing cell reads as GameNone, which marks the slot as unfilled. Key and
        // count are read only for a filled slot, and a missing count is 0.
        var thing = GetEnum(category, $"{things}{slot}", row, GameThing.GameNone);
        if (thing == GameThing.GameNone) return null;
        return new() { thing = thing, key = GetString(category, $"{keys}{slot}", row, ""), count = GetInt(category, $"{counts}{slot}", row, 0) };
    }
}
