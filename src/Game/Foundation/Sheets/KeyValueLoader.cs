/*
 * Loads a sheet's Key and Value columns into one dictionary and reads the values as text or as
 * numbers and flags. LoadData must come first; until then the lookups find nothing. The typed
 * getters share Get, which goes through GetValue, so a missing or empty value is logged as an
 * error even when a default is given.
 */
namespace Quarnel;

/// <summary>A sheet of keys and values, unique across its tabs.</summary>
public sealed class KeyValueLoader
{
    readonly Dictionary<string, string> m_datas = [];

    public string FileName { get; private set; } = "";

    public void LoadData(string fileName)
    {
        FileName = fileName;
        // Loading again replaces the former sheet's pairs instead of adding to them.
        m_datas.Clear();
        var sheet = new Spreadsheet(fileName);
        foreach (var (tab, row) in sheet.Rows)
        {
            var key = sheet.GetString(tab, "Key", row, "");
            var value = sheet.GetString(tab, "Value", row, "");
            // The first value of a repeated key stays; later ones are only reported.
            if (key != "" && !m_datas.TryAdd(key, value)) Complain($"Contains duplicate key: {key} ==> {value}");
        }
    }

    public string GetValue(string key)
    {
        if (!m_datas.TryGetValue(key, out var value)) Complain($"{key} is not found");
        else if (value == "") Complain($"{key} : value is empty");
        return value ?? "";
    }

    /// <summary>The default stands for a missing value; an unreadable one is 0.</summary>
    public int GetInt(string key, int defaultVal) => Get(key, defaultVal, Numbers.Int, "int");
    public float GetFloat(string key, float defaultVal) => Get(key, defaultVal, Numbers.Float, "float");
    public bool GetBool(string key, bool defaultVal) => Get(key, defaultVal, Numbers.Bool, "bool");

    T Get<T>(string key, T defaultVal, Func<string, T?> read, string kind) where T : struct
    {
        var value = GetValue(key);
        if (value == "") return defaultVal;
        // Only a missing or empty value yields the default: with a default of 5, "abc" gives 0,
        // not 5.
        if (read(value) is { } found) return found;
        Complain($"{key} : {value} is not {(kind == "int" ? "an" : "a")} {kind}");
        return default;
    }

    void Complain(string what) => Log.Error($"KeyValueLoader ({FileName}) {what}");
}
