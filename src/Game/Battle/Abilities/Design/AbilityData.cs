/*
 * Loads the ability sheet into a table by name and hands out the records. The table is filled by
 * Init or by the first look-up of a name, and reading a row looks up its payloads, which in turn
 * loads the payload and behaviour tables if needed. Records are shared between callers, and their
 * FX pack is fetched only when first asked for. The deploy members answer from the payloads and
 * keep no state of their own.
 */
namespace Quarnel;

/// <summary>The design of one ability: its texts, its costs and the payloads that it fires.</summary>
public sealed class AbilityData
{
    /// <summary>
    /// Null means not loaded yet, which is what GetAbilityData tests. An empty table counts as
    /// loaded.
    /// </summary>
    sealed class Shared { public Dictionary<string, AbilityData>? m_abilities; }
    static Shared S => World.State<Shared>();

    string m_fxPackName = "";
    AbilityFXPack? m_cachedFXPack;

    /// <summary>
    /// The default marks the blank record that GetAbilityData returns for an unknown name.
    /// </summary>
    public string Name { get; init; } = "Invalid Ability";
    public string DisplayName { get; init; } = "";
    public string Detail { get; init; } = "";
    /// <summary>What each level brings, from level 2 on.</summary>
    public List<string> GrowthLvDesc { get; init; } = [];
    public string Note { get; init; } = "";
    public string DeployActivateText { get; init; } = "";
    public string DeployDeactivateText { get; init; } = "";
    public string Icon { get; init; } = "";
    public string SimpleIcon { get; init; } = "";
    /// <summary>The template of the marker that a placeable ability sets on the field.</summary>
    public string TacticPoint { get; init; } = "";
    public bool HasPresentation { get; init; }
    public bool EnablePresentationSpeedup { get; init; }
    public AbilityDataSounds SoundPackData { get; init; } = new();
    public bool IsUpgradeable { get; init; }
    public bool RequiresTarget { get; init; }
    public int EnergyCost { get; init; }
    /// <summary>Of the hit points that the army has left.</summary>
    public float HealthCostPercent { get; init; }
    public float Cooldown { get; init; }
    public AbilityBehaviorType BehaviorType { get; init; }
    public int MaxLevel { get; init; } = 1;
    /// <summary>
    /// These are the records of the payload table itself, so two abilities that name the same
    /// payload share one object.
    /// </summary>
    public List<AbilityDataPayload> Payloads { get; init; } = [];

    public AbilityFXPack? FXPack => GetFXPack();

    public static void Init()
    {
        // Starts a new table, so a second Init drops the old one, while records already handed out
        // stay with their holders.
        var abilities = S.m_abilities = [];
        foreach (var ability in AbilityRow.AllOf("Abilities").Select(Read))
        {
            // The first row with a name wins, and later ones are logged and dropped.
            if (!abilities.TryAdd(ability.Name, ability)) Log.Error($"AbilityData.Init() duplicate entry: {ability.Name}");
        }
    }

    /// <summary>Null for no name; a blank record for one that the sheet lacks.</summary>
    public static AbilityData? GetAbilityData(string? abilityName)
    {
        // An empty name means that no ability was asked for, so it is neither logged nor a reason
        // to load the sheet.
        if (string.IsNullOrEmpty(abilityName)) return null;
        if (S.m_abilities is null) Init();
        if (S.m_abilities!.TryGetValue(abilityName, out var ability)) return ability;
        Log.Warn($"AbilityData: Unable to find ability '{abilityName}'.");
        // The blank record is not stored, so each further look-up of the same name warns again and
        // gets another object.
        return new();
    }

    /// <summary>
    /// Only the word itself counts, in any case: "true" is true, while "1", "yes" or " TRUE" with a
    /// space are false.
    /// </summary>
    public static bool FormatBool(string value) => value.Equals("TRUE", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// A shallow copy: the lists, the payloads and the sound pack are shared with the source, so
    /// changing one of them through the clone changes both.
    /// </summary>
    public AbilityData Clone() => (AbilityData)MemberwiseClone();

    /// <summary>
    /// Only a pack that was found is kept. After a null result the next call tries to load again.
    /// </summary>
    public AbilityFXPack? GetFXPack() =>
        m_cachedFXPack ??= FXPacks.Load<AbilityFXPack>(m_fxPackName, "Ability FX Pack not found for ability ", Name);

    public bool IsBasicAttack => Payloads.Exists(static payload => payload.Type == AbilityPayloadType.APT_BasicAttack);

    public bool IsDeployAbility => DeployPayload is not null;

    /// <summary>
    /// Hands out the payload's own list, so a caller that changes it changes the design. Without a
    /// deploy payload it is a new empty list.
    /// </summary>
    public List<AbilityDeployTargetLoc> GetDeployLocations() => DeployPayload?.DeployTargetLocations ?? [];

    /// <summary>
    /// Only the first deploy payload counts, and the locations of a second one would go unseen.
    /// </summary>
    AbilityDataPayload? DeployPayload => Payloads.Find(static payload => payload.IsDeployPayload());

    static AbilityData Read(AbilityRow row)
    {
        var maxLevel = row.Int("MaxLevel", 1);
        // A MaxLevel of 5 gives the levels 2, 3, 4 and 5, and a MaxLevel of 1 gives none. Math.Max
        // is there for a MaxLevel of 0, since Enumerable.Range throws on a negative count. In
        // GrowthLvDesc the text for level n therefore stands at index n - 2.
        var laterLevels = Enumerable.Range(2, Math.Max(0, maxLevel - 1));
        // An empty cell is a normal "no sounds" and gets an empty pack without a look-up.
        var soundPack = row.Text("SoundPack");
        return new()
        {
            Name = row.Text("Name"),
            DisplayName = row.TextKey("LocTagName"),
            Detail = row.TextKey("LocTagDetail"),
            Note = row.TextKey("LocTagNote"),
            DeployActivateText = row.TextKey("LocTagDeployActivate"),
            DeployDeactivateText = row.TextKey("LocTagDeployDeactivate"),
            Icon = row.Text("Icon"),
            SimpleIcon = row.Text("Simple Icon"),
            TacticPoint = row.Text("Tactic Point"),
            HasPresentation = row.Flag("Has Presentation?"),
            EnablePresentationSpeedup = row.Flag("Enable Fast Presentation"),
            m_fxPackName = row.Text("FXPack"),
            SoundPackData = soundPack == "" ? new() : AbilityDataSounds.GetAbilityDataSounds(soundPack),
            IsUpgradeable = row.Flag("Upgradeable?"),
            RequiresTarget = row.Flag("Requires Target?", withoutColumn: true),
            EnergyCost = row.Int("Energy Cost", 0),
            HealthCostPercent = row.Float("Health Cost (%)"),
            Cooldown = row.Float("Cooldown"),
            MaxLevel = maxLevel,
            GrowthLvDesc = [.. laterLevels.Select(level => row.TextKey("LocTagGrowLvl" + level))],
            BehaviorType = row.Member<AbilityBehaviorType>("Behavior Type"),
            Payloads = [.. row.Names("Payload").Select(AbilityDataPayload.GetAbilityDataPayload)],
        };
    }
}
