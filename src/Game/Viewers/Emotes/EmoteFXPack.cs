/*
 * Reads the table of greeting effects from a spreadsheet into a dictionary by name, which lives in
 * the world's state. Init must have run before GetPack can find anything.
 */
namespace Quarnel;

/// <summary>The effects and the sound that go with a greeting.</summary>
public sealed record EmoteFXPack(string Name, string CoreCastFX, string HandCastFX, string TargetFX, string EmoteFX, string EmoteFX2,
    string WeaponTrail, string Sound)
{
    sealed class Shared { public readonly Dictionary<string, EmoteFXPack> m_emoteFXPacks = []; }

    static Dictionary<string, EmoteFXPack> Packs => World.State<Shared>().m_emoteFXPacks;

    public static void Init()
    {
        // Without this a second Init would find the names taken, keep the old rows and warn about
        // each.
        Reset();
        var sheet = new Spreadsheet("EmoteFXPacks");
        foreach (var (tab, row) in sheet.Rows)
        {
            string Cell(string column) => sheet.GetString(tab, column, row, "");

            var pack = new EmoteFXPack(Cell("Name"), Cell("Core Cast FX"), Cell("Hand Cast FX"), Cell("Target FX"), Cell("Emote FX"),
                Cell("Emote FX 2"), Cell("WeaponTrail"), Cell("Sound"));
            if (!Packs.TryAdd(pack.Name, pack)) Log.Warn($"The sheet EmoteFXPacks names \"{pack.Name}\" twice; the first row holds.");
        }
    }

    /// <summary>
    /// Null or empty means no greeting and gives null silently; an unknown name gives null with a
    /// warning.
    /// </summary>
    public static EmoteFXPack? GetPack(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (!Packs.TryGetValue(name, out var pack)) Log.Warn($"EmoteFXPack: Unable to find FX Pack for emote '{name}'.");
        return pack;
    }

    public static void Reset() => Packs.Clear();
}
