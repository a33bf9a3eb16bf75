/*
 * Keeps two tables on the looks of buffs: effect records by name, and pairs of battle icons by
 * stat. Init fills both and has to run before the look-ups, which do not load anything themselves.
 * A miss never gives null: GetBuffFxData falls back to one shared blank record and
 * GetBuffIndicatorIcon to an empty string.
 */
namespace Quarnel;

/// <summary>How buffs look: the effect on an army, and the icons in texts and above its head.</summary>
public static class AbilityDataBehaviorFXPack
{
    public sealed class BuffData
    {
        public string Name { get; init; } = "";
        public string BuffFxName { get; init; } = "";
        public string BuffIndicatorIcon { get; init; } = "";
        /// <summary>
        /// Null only where no row has set it, as in the blank record, so TextIcon can be null as
        /// well and callers test for null and empty alike.
        /// </summary>
        public string? BuffUIIndicatorIcon { get; init; }
        public string ReflectionFxName { get; init; } = "";

        /// <summary>The icon that stands behind the stat's name in a text.</summary>
        public string? TextIcon =>
            GameCore.Configuration.GetBool("EnableBuffUIIndicatorIcon", true) ? BuffUIIndicatorIcon : BuffIndicatorIcon;
    }

    /// <summary>
    /// One row per stat, with separate icons for the helpful and the harmful direction.
    /// </summary>
    public sealed class BuffIndicatorInBattle
    {
        public AbilityBuffStat BuffStat { get; init; }
        public string BuffIcon { get; init; } = "";
        public string DebuffIcon { get; init; } = "";
    }

    sealed class Shared
    {
        public Dictionary<string, BuffData> m_buffFxDatas = [];
        public Dictionary<AbilityBuffStat, BuffIndicatorInBattle> m_buffIndicatorInBattle = [];
        /// <summary>
        /// One object serves all misses. That works because its properties can be set only at
        /// creation, so no caller can alter it for the others.
        /// </summary>
        public BuffData m_nullBuffData = new();
    }

    static Shared S => World.State<Shared>();

    /// <summary>
    /// Builds both tables anew, so calling it again replaces the earlier contents and does not add
    /// to them.
    /// </summary>
    public static void Init()
    {
        LoadBuffFxData();
        LoadIndicators();
    }

    public static BuffData GetBuffFxData(string? name)
    {
        // Many behaviours have no effect, so an empty name is answered quietly and only a name
        // that the table lacks is worth a warning.
        if (string.IsNullOrEmpty(name)) return S.m_nullBuffData;
        if (S.m_buffFxDatas.TryGetValue(name, out var data)) return data;
        Log.Warn($"AbilityDataBehaviorFXPack.GetBuffFxData: Unable to find data for: '{name}'.");
        return S.m_nullBuffData;
    }

    public static string GetBuffIndicatorIcon(AbilityBuffStat stat, bool isNegative)
    {
        // A stat without icons is a normal case and is not logged.
        if (!S.m_buffIndicatorInBattle.TryGetValue(stat, out var icons)) return "";
        return isNegative ? icons.DebuffIcon : icons.BuffIcon;
    }

    static void LoadBuffFxData()
    {
        var all = S.m_buffFxDatas = [];
        foreach (var row in AbilityRow.AllOf("AbilityBehaviorFXPacks", "Buffs"))
        {
            var data = new BuffData
            {
                Name = row.Text("Name"),
                BuffFxName = row.Text("Buff FX"),
                BuffIndicatorIcon = row.Text("Buff Indicator Icon"),
                BuffUIIndicatorIcon = row.Text("Buff UI Indicator Icon"),
                ReflectionFxName = row.Text("Reflection FX"),
            };
            // The first row with a name stays and the later one is reported.
            if (!all.TryAdd(data.Name, data))
                Log.Error($"AbilityDataBehaviorFXPack.LoadBuffFxData() duplicate entry: {data.Name}");
        }
    }

    static void LoadIndicators()
    {
        var all = S.m_buffIndicatorInBattle = [];
        foreach (var row in AbilityRow.AllOf("BuffIndicatorInBattle", "BuffIndicatorInBattle"))
        {
            var icons = new BuffIndicatorInBattle
            {
                BuffStat = row.Member<AbilityBuffStat>("Buff Stat"),
                BuffIcon = row.Text("Buff Indicator Icon"),
                DebuffIcon = row.Text("DeBuff Indicator Icon"),
            };
            // Here too the first row for a stat wins, but a second one is passed over without a
            // message.
            all.TryAdd(icons.BuffStat, icons);
        }
    }
}
