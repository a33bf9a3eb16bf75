/*
 * Serves a payload's launch, hit and tick sounds by pack name from a table read out of a design
 * sheet. The table sits in the Shared state object and is filled by Init, either called directly
 * or by the first lookup that finds it null. Calling Init again replaces the table.
 */
namespace Quarnel;

/// <summary>What is heard of a payload's projectile and of its ticks.</summary>
public sealed class AbilityDataPayloadSoundPack
{
    sealed class Shared { public Dictionary<string, AbilityDataPayloadSoundPack>? m_abilityPayloadSoundPacks; }
    static Shared S => World.State<Shared>();

    public string Name { get; init; } = "Invalid FX Pack";
    public string ProjLaunchSound { get; init; } = "";
    public string ProjHitSound { get; init; } = "";
    public string TickSound { get; init; } = "";

    public static void Init()
    {
        var packs = S.m_abilityPayloadSoundPacks = [];
        foreach (var row in AbilityRow.AllOf("AbilityPayloadSoundPacks"))
        {
            var pack = new AbilityDataPayloadSoundPack
            {
                Name = row.Text("Name"),
                ProjLaunchSound = row.Text("Proj Launch Sound"),
                ProjHitSound = row.Text("Proj Hit Sound"),
                TickSound = row.Text("Tick Sound"),
            };
            // The first row of a name wins; a later one is logged and dropped.
            if (!packs.TryAdd(pack.Name, pack))
                Log.Error($"AbilityDataPayloadSoundPack.Init() duplicate entry: {pack.Name}");
        }
    }

    public static AbilityDataPayloadSoundPack GetAbilityDataPayloadSoundPack(string name)
    {
        if (S.m_abilityPayloadSoundPacks is null) Init();
        if (S.m_abilityPayloadSoundPacks!.TryGetValue(name, out var pack)) return pack;
        Log.Warn($"AbilityPayloadSoundPackData: Unable to find Sound Pack for ability '{name}'.");
        return new();
    }
}
