namespace Quarnel;

/// <summary>What the translation service calls the languages.</summary>
public static class GoogleLanguageMap
{
    sealed class Shared { public OrderedDictionary<string, string>? dic; }

    public static OrderedDictionary<string, string> LanguageMap => World.State<Shared>().dic ??= Load();

    /// <summary>The code of a language, also if its name is known a little differently.</summary>
    public static string? Get(string key)
    {
        if (LanguageMap.TryGetValue(key, out var code) && code != "") return code;
        foreach (var (name, other) in LanguageMap)
            if (name.Contains(key) || key.Contains(name) || name.Contains(' ') && name.Split(' ').Any(key.Contains)) return other;
        return null;
    }

    static OrderedDictionary<string, string> Load()
    {
        var map = new OrderedDictionary<string, string>();
        Spreadsheet.ReadRows("GoogleTransMap", (sheet, tab, row) => map[sheet.GetString(tab, "Country", row, "")] = sheet.GetString(tab, "Code", row, ""));
        return map;
    }
}
