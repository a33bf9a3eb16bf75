namespace Quarnel;

/// <summary>What one value of a payload, a behaviour or a stat modifier gains with each level of its ability.</summary>
public sealed class AbilityDataGrowthMod
{
    sealed class Shared { public Dictionary<string, List<AbilityDataGrowthMod>>? m_growthMods; }
    static Shared S => World.State<Shared>();

    // By level, so the first one belongs to level 0.
    List<float> m_growthValues = [0];

    public string BaseObjectName { get; private init; } = "";
    public AbilityGrowthStat OutputStat { get; private init; }

    public static void Init()
    {
        S.m_growthMods = AbilityRow.AllOf("AbilityGrowth").Select(Read)
            .Where(mod => mod.BaseObjectName != "")
            .GroupBy(mod => mod.BaseObjectName)
            .ToDictionary(mods => mods.Key, mods => mods.ToList());
    }

    public static List<AbilityDataGrowthMod> GetGrowthMods(string objectName)
    {
        if (S.m_growthMods is null) Init();
        return S.m_growthMods!.GetValueOrDefault(objectName) ?? [];
    }

    /// <summary>The sum of the gains up to that level.</summary>
    public float GetGrowthAtLevel(int level)
    {
        var growth = 0f;
        for (var i = 1; i <= level && i < m_growthValues.Count; i++) growth += m_growthValues[i];
        return growth;
    }

    static AbilityDataGrowthMod Read(AbilityRow row) => new()
    {
        BaseObjectName = row.Text("Connect To Object"),
        OutputStat = row.Member<AbilityGrowthStat>("Output Stat"),
        m_growthValues = [0, .. row.NumberedHeadings("Growth Value ").Select(row.Float)],
    };
}
