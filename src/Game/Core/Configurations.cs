/*
 * Holds the game's configuration as one entry per key, filled from property texts and from the
 * columns of a spreadsheet. Each source writes through Set, so the order of the loading calls
 * decides which value stands. Readers use the typed getters, which fall back to the caller's
 * default. The loaders log a failure and answer false instead of throwing.
 */
namespace Quarnel;

/// <summary>Every tunable value of the game, in layers: what is loaded later replaces the same key of what was loaded earlier.</summary>
public sealed class Configurations : ConfigStore
{
    const string SHEET = "GameConfig", SHEET_TAG = "gameconfig";

    static readonly Vector4 BLACK = new(0, 0, 0, 1);

    public string this[string key] => Get(key, "");

    public uint GetUInt(string key, uint defaultVal) => Numbers.UInt(Get(key, "")) ?? defaultVal;

    public Vector4 GetColor(string key) => GetColor(key, BLACK);

    public Vector4 GetColor(string key, Vector4 defaultColor)
    {
        // A missing key and an empty value are alike here, and both give the default without an
        // error.
        var value = Get(key, "");
        if (value == "") return defaultColor;
        try { return QUtility.ToColor(value); }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Log.Error($"Failed to parse color \"{value}\" for key=\"{key}\", exception: {e.Message}");
            return defaultColor;
        }
    }

    /// <summary>Takes a whole property text over, or nothing of one that can't be read.</summary>
    public bool Load(string content, string tag)
    {
        try
        {
            // The text is parsed to its end before the first Set, so a text that fails to parse
            // changes nothing.
            foreach (var (key, value) in PropertyFile.ReadString(content)) Set(key, value, tag);
            return true;
        }
        catch (Exception e)
        {
            Log.Warn($"Exception when loading configurations. \"{e.Message}\".");
            return false;
        }
    }

    public bool LoadGameConfig()
    {
        try
        {
            // Rows are set as they are read, so if a later row throws, the earlier ones stay
            // although the answer is false.
            ReadSheet("Value", isOptional: false);
            return true;
        }
        catch (Exception e)
        {
            Log.Warn($"Exception when loading game configurations. \"{e.Message}\".");
            return false;
        }
    }

    /// <summary>Lays the values for developers over all others; a key without one keeps what it has.</summary>
    public bool LoadDevGameConfig()
    {
        try
        {
            ReadSheet("Dev Value", isOptional: true);
            return true;
        }
        catch (Exception e)
        {
            Log.Warn($"Exception when loading game dev configurations. \"{e.Message}\".");
            return false;
        }
    }

    /// <summary>
    /// An entry bears only the tag of the source that set it last. If a property text and then the
    /// sheet set the same key, excluding "gameconfig" drops the key altogether, and the earlier
    /// value doesn't come back.
    /// </summary>
    public Dictionary<string, string> GetEntries(params ReadOnlySpan<string> excludeTags)
    {
        var entries = new Dictionary<string, string>();
        foreach (var entry in m_dict.Values)
            if (!excludeTags.Contains(entry.tag)) entries.Add(entry.key, entry.val);
        return entries;
    }

    public void Clear() => m_dict.Clear();

    void ReadSheet(string column, bool isOptional)
    {
        var sheet = new Spreadsheet(SHEET);
        foreach (var (tab, row) in sheet.Rows)
        {
            var key = sheet.GetString(tab, "Key", row, "");
            var value = sheet.GetString(tab, column, row, "");
            // A row needs both key and value. A key without a value is an error in "Value" but is
            // passed over in "Dev Value"; a row without a key is an error in both.
            if (key != "" && value != "") Set(key, value, SHEET_TAG);
            else if (key == "" || !isOptional) Log.Error($"Wrong game config, key:{key} value:{value}");
        }
    }

    /// <summary>
    /// Replaces the whole entry, so that the tag changes along with the value.
    /// </summary>
    void Set(string key, string value, string tag) => m_dict[key] = new() { key = key, val = value, tag = tag };
}
