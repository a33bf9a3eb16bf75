/*
 * Serves the cast and execute sounds of an ability by pack name. Init reads the sheet into a
 * dictionary in the Shared state object, and a lookup runs it first if the dictionary is still
 * null. Callers get a pack in either case, so they need no null check.
 */
namespace Quarnel;

/// <summary>What is heard when an ability is cast and when it strikes.</summary>
public sealed class AbilityDataSounds
{
    /// <summary>The least sideways offset of a hero's close-up.</summary>
    public const float k_minOffset = 4;
    const string SHEET = "AbilitySoundPacks";

    sealed class Shared { public Dictionary<string, AbilityDataSounds>? m_abilitySounds; }
    static Shared S => World.State<Shared>();

    public string Name { get; init; } = "Invalid FXPack";
    public string CastSound { get; init; } = "";
    public string ExecuteSound { get; init; } = "";

    public static void Init()
    {
        // The new table is assigned before it is filled, which is why a lookup may rely on it
        // being non-null after Init, even when the sheet has no rows.
        var packs = S.m_abilitySounds = [];
        foreach (var row in AbilityRow.AllOf(SHEET))
        {
            var pack = new AbilityDataSounds
            {
                Name = row.Text("Name"),
                CastSound = row.Text("Cast Sound"),
                ExecuteSound = row.Text("Execute Sound"),
            };
            if (!packs.TryAdd(pack.Name, pack))
                Log.Error($"AbilityDataSound - {SHEET} contains duplicate entry: {pack.Name}");
        }
    }

    public static AbilityDataSounds GetAbilityDataSounds(string name)
    {
        if (S.m_abilitySounds is null) Init();
        if (S.m_abilitySounds!.TryGetValue(name, out var pack)) return pack;
        Log.Warn($"AbilityDataSounds: Unable to find Sound Pack for ability '{name}'.");
        // Carries the default name and empty sounds, and is not added to the table.
        return new();
    }
}
