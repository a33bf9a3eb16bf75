using System.Globalization;

namespace Quarnel.Engine;

/// <summary>Small values that outlive the program. They are written by <see cref="Save"/> and when the program ends.</summary>
public static class Settings
{
    const string FILE = "settings.json";

    sealed class Shared
    {
        public readonly Dictionary<string, object> Values = Load();
        public bool IsChanged;
    }

    static Shared S => World.State<Shared>();

    public static bool Has(string key) => S.Values.ContainsKey(key);

    /// <summary>The stored value; <paramref name="other"/> when there is none, or one of another kind.</summary>
    public static int Int(string key, int other = 0) => Get(key) is long value and >= int.MinValue and <= int.MaxValue ? (int)value : other;
    public static float Float(string key, float other = 0) => Get(key) switch { double value => (float)value, long value => value, _ => other };
    public static string Text(string key, string other = "") => Get(key) as string ?? other;

    public static void Set(string key, int value) => Put(key, (long)value);

    /// <summary>Kept as it is written, 0.1 and not 0.10000000149, so that it equals itself once it is read back.</summary>
    public static void Set(string key, float value)
    {
        var written = value.ToString(CultureInfo.InvariantCulture);
        Put(key, double.Parse(written, CultureInfo.InvariantCulture));
    }

    public static void Set(string key, string value) => Put(key, value);

    public static void Delete(string key) => S.IsChanged |= S.Values.Remove(key);

    /// <param name="keeps">Answers which ones stay.</param>
    public static void Clear(Func<string, bool>? keeps = null)
    {
        var s = S;
        foreach (var key in s.Values.Keys.Where(key => keeps?.Invoke(key) != true).ToList()) s.IsChanged |= s.Values.Remove(key);
    }

    /// <summary>Writes what has changed. A full disk is logged; the values stay and are tried again next time.</summary>
    public static void Save()
    {
        if (!S.IsChanged) return;
        try
        {
            Files.WriteText(FILE, Json.Write(S.Values));
            S.IsChanged = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error($"The settings can't be written: {e.Message}"); }
    }

    static object? Get(string key) => S.Values.GetValueOrDefault(key);

    static void Put(string key, object value)
    {
        if (value.Equals(Get(key))) return;
        S.Values[key] = value;
        S.IsChanged = true;
    }

    static Dictionary<string, object> Load()
    {
        if (Files.ReadText(FILE) is not { } text) return [];
        try { return Read(text); }
        catch (FormatException e)
        {
            Files.WriteText("settings.broken.json", text);
            Log.Error($"The settings can't be read and begin anew; the old ones are kept in settings.broken.json: {e.Message}");
            return [];
        }
    }

    static Dictionary<string, object> Read(string text)
    {
        if (Json.Read(text) is not Dictionary<string, object?> values) throw new FormatException("They are no map.");
        var settings = new Dictionary<string, object>();
        foreach (var (key, value) in values)
            if (value is not null) settings[key] = value;
        return settings;
    }
}
