namespace Quarnel;

public sealed class ResCityThemeItem
{
    public string cityName = "", itemId = "", cityMusic = "";

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        cityName = sheet.GetString(tab, "City Name", row, "");
        itemId = sheet.GetString(tab, "Item Id", row, "");
        cityMusic = sheet.GetString(tab, "City Music", row, "");
    }
}

/// <summary>The looks that a city can have: which item gives each, and its music.</summary>
public static class MgrResCityTheme
{
    sealed class Shared { public OrderedDictionary<string, string> s_res = [], s_resMusic = []; }

    static Shared S => World.State<Shared>();

    /// <summary>City names by the item that unlocks them.</summary>
    public static IReadOnlyDictionary<string, string> s_res => S.s_res;

    public static void loadRes()
    {
        var s = S;
        (s.s_res, s.s_resMusic) = ([], []);
        var sheet = new Spreadsheet("CityTheme");
        foreach (var (tab, row) in sheet.Rows)
        {
            var theme = new ResCityThemeItem();
            theme.Load(sheet, tab, row);
            if (!s.s_res.TryAdd(theme.itemId, theme.cityName) | !s.s_resMusic.TryAdd(theme.cityName, theme.cityMusic))
                Log.Error($"CityTheme: \"{theme.itemId}\" or \"{theme.cityName}\" stands there twice.");
        }
    }

    /// <summary>Empty: the theme has none of its own. Null: there is no such theme.</summary>
    public static string? GetCityMusic(string? cityName) => cityName is null ? null : S.s_resMusic.GetValueOrDefault(cityName);

    public static string? GetItemNameByCityThemeName(string cityThemeName)
    {
        foreach (var (item, city) in S.s_res) if (city == cityThemeName) return item;
        return null;
    }
}
