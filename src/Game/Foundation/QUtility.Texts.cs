using System.Globalization;
using System.Text;

namespace Quarnel;

public static partial class QUtility
{
    static readonly FrozenSet<string> s_builtinCharacters = ["hc0012", "hc0014", "tc0001", "tc0201", "tc0007", "tc0104", "tc0204", "tc0035"];
    const int PREFIX_LENGTH = 4;

    public static string GetFriendlyBytes(int bytes, int percision = 1)
    {
        if (bytes < 1 << 10) return $"{bytes}B";
        var (size, unit) = bytes < 1 << 20 ? (bytes / 1024f, "KB") : (bytes / 1048576f, "MB");
        return size.ToString("F" + percision) + unit;
    }

    public static string? GetStarString(int star) => star > 0 ? new string('★', star) : null;

    /// <summary>Makes an address new to every cache on the way.</summary>
    public static string AntiCacheRandomize(string url) => $"{url}?p={Whim.Int(1000000, 8000000)}{Whim.Int(1000000, 8000000)}";

    /// <summary>Sheets write "|" where a text has a comma.</summary>
    public static string? UnescapeCSVString(string? csvString) => csvString?.Replace('|', ',');

    public static int GetEntityId(string unitId) => int.Parse(unitId.AsSpan(unitId.IndexOf(',') + 1), CultureInfo.InvariantCulture);

    /// <summary>Keeps the lower 32 bits.</summary>
    public static ulong ToUnsignedLong(string x) => (uint)long.Parse(x, CultureInfo.InvariantCulture);

    public static string? GetStringFromDict(IReadOnlyDictionary<string, object?> dict, string key) => dict.GetValueOrDefault(key) as string;

    public static void AddStringsNoDup(List<string> list, string? value)
    {
        if (!string.IsNullOrEmpty(value) && !list.Contains(value)) list.Add(value);
    }

    /// <summary>How long a name is for the server: its bytes in the configured encoding.</summary>
    public static int GetCharactersCount(string text) => ConfiguredEncoding().GetByteCount(text);

    public static bool IsBuiltinCharacter(string pureName) => s_builtinCharacters.Contains(pureName);

    /// <summary>The bundle of a character's model: "PFB_hc0012_01" lies in "char_hc0012". Null for what is no model's name.</summary>
    public static string? GetCharacterAssetBundleName(string? name)
    {
        if (name is null || name.Length < PREFIX_LENGTH || !CommonDef.CHARACTER_PREFAB_PREFIXES.Contains(name[..PREFIX_LENGTH])) return null;
        var stem = name[PREFIX_LENGTH..].Split('_')[0].ToLowerInvariant();
        return (IsBuiltinCharacter(stem) ? CommonDef.AB_PREFIX_CHARACTER : CommonDef.AB_PREFIX_ADD_CHARACTER) + stem;
    }

    /// <summary>A phone's packages; elsewhere only the wish for none is met.</summary>
    public static bool CheckGooglePlayGamesVersion(int versionCode) => versionCode < 1;
    public static bool CheckGooglePlayServiceVersion(int versionCode) => versionCode < 1;

    static Encoding ConfiguredEncoding()
    {
        var name = GameCore.Configuration.Get("DefaultTextEncode", "");
        try
        {
            if (Numbers.Int(name) is { } page) return page > 0 ? Encoding.GetEncoding(page) : Encoding.UTF8;
            return name == "" ? Encoding.UTF8 : Encoding.GetEncoding(name);
        }
        catch (Exception e) when (e is ArgumentException or NotSupportedException) { return Encoding.UTF8; }
    }
}
