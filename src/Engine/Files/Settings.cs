using System.Globalization;

namespace Quarnel.Engine;

/// <summary>Small values that outlive the program. They are written by <see cref="Save"/> and when the program ends.</summary>
public static class Settings
{
    const string FILE = "settings.json", BROKEN_FILE = "settings.broken.json";

    sealed class Shared
    {
        public readonly Dictionary<string, object> Values = Load();

        /// <summary>Nothing else is written: another program may keep its own in the same file.</summary>
        public readonly HashSet<string> Changed = [];

        public readonly HashSet<string> Agreed = [];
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

    /// <summary>For what all programs with this file have in common: the first one to save it decides, and the others take it over when they save.</summary>
    public static void Agree(string key, string value)
    {
        Put(key, value);
        S.Agreed.Add(key);
    }

    public static void Delete(string key)
    {
        var s = S;
        if (s.Values.Remove(key)) s.Changed.Add(key);
    }

    /// <param name="keeps">Answers which ones stay.</param>
    public static void Clear(Func<string, bool>? keeps = null)
    {
        foreach (var key in S.Values.Keys.Where(key => keeps?.Invoke(key) != true).ToList()) Delete(key);
    }

    /// <summary>Writes what has changed. A full disk is logged; the values stay and are tried again next time.</summary>
    public static void Save()
    {
        var s = S;
        if (s.Changed.Count == 0) return;
        try
        {
            using var turn = Files.TakeTurn(FILE);
            Files.WriteText(FILE, Json.Write(WithOthers(s)));
            s.Changed.Clear();
            s.Agreed.Clear();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error($"The settings can't be written: {e.Message}"); }
    }

    static object? Get(string key) => S.Values.GetValueOrDefault(key);

    static void Put(string key, object value)
    {
        if (value.Equals(Get(key))) return;
        S.Values[key] = value;
        S.Changed.Add(key);
    }

    /// <summary>What stands in the file by now, with this program's changes. If it is gone or damaged, all that this program knows.</summary>
    static Dictionary<string, object> WithOthers(Shared s)
    {
        if (Files.ReadText(FILE) is not { } text) return s.Values;
        Dictionary<string, object> all;
        try { all = Read(text); }
        catch (FormatException)
        {
            Files.WriteText(BROKEN_FILE, text);
            return s.Values;
        }
        foreach (var key in s.Changed)
        {
            if (s.Agreed.Contains(key) && all.TryGetValue(key, out var others)) s.Values[key] = others;
            else if (s.Values.TryGetValue(key, out var value)) all[key] = value;
            else all.Remove(key);
        }
        return all;
    }

    static Dictionary<string, object> Load()
    {
        if (Files.ReadText(FILE) is not { } text) return [];
        try { return Read(text); }
        catch (FormatException e)
        {
            Files.WriteText(BROKEN_FILE, text);
            Log.Error($"The settings can't be read and begin anew; the old ones are kept in {BROKEN_FILE}: {e.Message}");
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
