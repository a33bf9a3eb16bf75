/*
 * Holds a fixed set of stats, one object for each, kept in World state and not in static fields. A
 * stat's id is its position in the array and is set when the array is built; serial, type and
 * display settings come later, through one LoadSetting call for each stat. LoadSetting also fills
 * the lookups by name and by serial, so FindFlag, GetFlag and GetFlagSerial find only stats that
 * it has loaded. GetAttributeValues goes through the serial lookup too, so the stats must be
 * loaded before it is called.
 */
namespace Quarnel;

/// <summary>The stats that units and artifacts have. How each is counted stands in the sheet HeroStatsInfo.</summary>
public sealed class HeroStatsEnum
{
    /// <summary>
    /// The fallback for the setting RuneMainAttribute: serials, not ids, parted by semicolons.
    /// </summary>
    const string MAIN_ATTRIBUTES = "1;2;3;4;5;6;9;11;12;13;14";

    sealed class Shared
    {
        /// <summary>
        /// The order matters twice: it gives the ids, and the properties below read by fixed index.
        /// A stat put in before Speed would move Speed to 7 while its property still read place 6.
        /// </summary>
        public readonly HeroStatsEnum[] values =
        [
            new("Health"), new("Defense"), new("BasicAttackDamage"), new("Command"), new("Penetration"), new("EnergyGenerationRate"), new("Speed"),
            new("AttackRange"), new("BasicAttackSpeed"), new("CooldownReduction"), new("CriticalResistance"), new("CriticalChance"), new("CriticalBonus"), new("LifeSteal"),
        ];
        public readonly Dictionary<string, HeroStatsEnum> s_enumHt = [];
        public readonly Dictionary<int, HeroStatsEnum> s_enumHtSer = [];
        public readonly List<int> attributeSerial = [];

        public Shared()
        {
            for (var i = 0; i < values.Length; i++) values[i].id = i;
        }
    }

    readonly string name;
    string typeOfValue = "Float";
    bool isUseGrowth, uiForcePercentage;
    float uiForceScale;

    HeroStatsEnum(string name) => (this.name, PercentKey) = (name, name + "_%");

    static Shared S => World.State<Shared>();

    public static HeroStatsEnum Health => S.values[0];
    public static HeroStatsEnum Defense => S.values[1];
    public static HeroStatsEnum BasicAttackDamage => S.values[2];
    public static HeroStatsEnum Command => S.values[3];
    public static HeroStatsEnum Penetration => S.values[4];
    public static HeroStatsEnum EnergyGenerationRate => S.values[5];
    public static HeroStatsEnum Speed => S.values[6];
    public static HeroStatsEnum AttackRange => S.values[7];
    public static HeroStatsEnum BasicAttackSpeed => S.values[8];
    public static HeroStatsEnum CooldownReduction => S.values[9];
    public static HeroStatsEnum CriticalResistance => S.values[10];
    public static HeroStatsEnum CriticalChance => S.values[11];
    public static HeroStatsEnum CriticalBonus => S.values[12];
    public static HeroStatsEnum LifeSteal => S.values[13];

    /// <summary>All stats by their ids, which is the order of every list of stats.</summary>
    public static ReadOnlySpan<HeroStatsEnum> values => S.values;

    /// <summary>Its place in <see cref="values"/> and in every <see cref="HeroStatsState"/>.</summary>
    public int id { get; private set; }

    /// <summary>By this number runes and tactics name the stat.</summary>
    public int serial { get; private set; }

    /// <summary>Names the stat in rune and tactics tables where it is raised by a share of itself.</summary>
    public string PercentKey { get; }

    /// <summary>
    /// Until LoadSetting runs, a stat counts as a float, in step with the first value of
    /// typeOfValue.
    /// </summary>
    public bool IsFloat { get; private set; } = true;
    public bool IsInteger { get; private set; }

    public string Key() => name;
    public string ValueType() => typeOfValue;
    public bool IsUseGrowth() => isUseGrowth;
    public bool UiForcePercentage() => uiForcePercentage;
    public float UiForceScale() => uiForceScale;

    public static void LoadSetting(string _name, string _type, bool growth, int serial, bool uifpc, float uifps)
    {
        // The search goes through the fixed array, because the lookup by name is filled only
        // further down. An unknown name is logged and changes nothing.
        if (Array.Find(S.values, stat => stat.name == _name) is not { } found)
        {
            Log.Error($"hero stats info load error :{_name}");
            return;
        }
        found.Set(_type, growth, serial, uifpc, uifps);
        S.s_enumHt[_name] = found;
        // The indexer overwrites, so loading a stat again does not throw, and of two stats with
        // one serial the later is found.
        S.s_enumHtSer[serial] = found;
    }

    /// <summary>Null for what the sheet does not name.</summary>
    public static HeroStatsEnum? FindFlag(string? name) => name is null ? null : S.s_enumHt.GetValueOrDefault(name);

    public static HeroStatsEnum GetFlag(string name) => FindFlag(name) ?? throw new KeyNotFoundException("flag not found.");

    public static HeroStatsEnum GetFlagSerial(int serial) =>
        S.s_enumHtSer.GetValueOrDefault(serial) ?? throw new KeyNotFoundException($"flag serial not found: {serial}");

    /// <summary>The stats that can be a rune's main attribute.</summary>
    public static List<string>? GetAttributeValues()
    {
        var serials = S.attributeSerial;
        // The shared list itself is filled, so the setting is read once; while the list stays
        // empty, each call tries again.
        if (serials.Count == 0) ReadMainAttributes(serials);
        if (serials.Count == 0)
        {
            Log.Error("can not get attributeSerial, something wrong here");
            return null;
        }
        // A serial that no loaded stat has makes GetFlagSerial throw here; one that is listed
        // twice gives its name once.
        return [.. serials.Select(serial => GetFlagSerial(serial).name).Distinct()];
    }

    public override string ToString() => name;

    static void ReadMainAttributes(List<int> into)
    {
        foreach (var part in GameCore.Configuration.Get("RuneMainAttribute", MAIN_ATTRIBUTES).Split(';'))
        {
            // A part that is no number costs only a warning, and zero is dropped silently:
            // "1;x;0;4" gives 1 and 4.
            if (Numbers.Int(part) is not { } serial) Log.Warn("failde to get attribute serial index");
            else if (serial != 0) into.Add(serial);
        }
    }

    void Set(string type, bool growth, int serial, bool forcePercentage, float scale)
    {
        typeOfValue = type;
        // With any other type both flags are false: HeroStatsState then reads the whole-number
        // slot, but Grow and Raise pass the stat by.
        IsFloat = type == "Float";
        IsInteger = type == "Integer";
        isUseGrowth = growth;
        this.serial = serial;
        uiForcePercentage = forcePercentage;
        uiForceScale = scale;
    }
}
