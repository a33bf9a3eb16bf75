/*
 * Reads the stat modifiers from their sheet and indexes them twice: by the object they modify,
 * where many may share a key, and by their own name, which must be unique. Both lookups run Init
 * first if it has not run yet. A modifier's multiplier is its sheet value plus the growth loaded
 * under its name, and AbilityStatModSet multiplies that by an army stat.
 */
namespace Quarnel;

/// <summary>Adds a multiple of one of the army's stats to one value of a payload or a behaviour.</summary>
public sealed class AbilityDataStatMod
{
    sealed class Shared
    {
        public Dictionary<string, List<AbilityDataStatMod>> m_statMods = [];
        public Dictionary<string, AbilityDataStatMod> m_statModsByName = [];
        public bool m_initialized;
    }

    static Shared S => World.State<Shared>();

    float m_multiplyer;

    public string Name { get; private init; } = "";
    public string BaseObjectName { get; private init; } = "";
    public AbilityStatModType OutputType { get; private init; }
    public AbilityBaseStat BaseStat { get; private init; }
    public AbilityGrowthModSet GrowthMods { get; } = new();

    public static void Init()
    {
        var s = S;
        // Fresh dictionaries mean that a second Init does not pile up duplicates, but a set loaded
        // earlier keeps the list it was given.
        s.m_statMods = [];
        s.m_statModsByName = [];
        s.m_initialized = true;
        foreach (var mod in AbilityRow.AllOf("AbilityStatMods").Select(Read))
        {
            mod.LoadGrowthMods();
            // The first modifier of an object creates the list and later ones join it, so two rows
            // connected to the same object give one list of two.
            if (mod.BaseObjectName != "" && !s.m_statMods.TryAdd(mod.BaseObjectName, [mod]))
                s.m_statMods[mod.BaseObjectName].Add(mod);
            // A repeated name only fails to enter this index; the modifier is already in its
            // object's list and still counts there.
            if (mod.Name != "" && !s.m_statModsByName.TryAdd(mod.Name, mod))
                Log.Error($"AbilityDataStatMod: Attempt to load StatMod {mod.Name} that is already loaded.  Duplicate stat mod ignored.");
        }
    }

    public static List<AbilityDataStatMod> GetStatModsByTarget(string objectName)
    {
        if (!S.m_initialized) Init();
        // Hands out the stored list itself, not a copy, so callers must not change it. An object
        // without modifiers gets a new empty list.
        return S.m_statMods.GetValueOrDefault(objectName) ?? [];
    }

    public static AbilityDataStatMod GetStatModByName(string name)
    {
        if (!S.m_initialized) Init();
        if (S.m_statModsByName.TryGetValue(name, out var mod)) return mod;
        Log.Warn("AbilityDataStatMod: Cound not find stat mod of name " + name);
        return new();
    }

    /// <summary>
    /// Growth is added, not multiplied: 0.5 from the sheet and 0.1 of growth at this level give
    /// 0.6.
    /// </summary>
    public float GetMultiplier(int level) =>
        m_multiplyer + GrowthMods.GetTotalGrowthValue(AbilityGrowthStat.AGS_StatMod, level);

    void LoadGrowthMods()
    {
        // Growth is found by name, so an unnamed modifier keeps an empty set and the same
        // multiplier at every level.
        if (Name == "") return;
        GrowthMods.Load(Name);
        if (!GrowthMods.VerifyModsForStatMod())
            Log.Error($"Ability StatMod {Name}: Attempt to load Growth Mods with invalid Output Type.");
    }

    static AbilityDataStatMod Read(AbilityRow row) => new()
    {
        Name = row.Text("Name"),
        BaseObjectName = row.Text("Connect To Object"),
        OutputType = row.Member<AbilityStatModType>("Output Type"),
        BaseStat = row.Member<AbilityBaseStat>("Input Stat"),
        m_multiplyer = row.Float("Multiplier"),
    };
}
