/*
 * Loads the behaviour sheet into a table by name and works out a behaviour's values for a given
 * level and army. Init reads each row, attaches its stat and growth modifiers and then stores it,
 * and the first look-up runs Init if nothing has. The properties hold the sheet's numbers, and the
 * Get methods add to them what the level and, for some values, the army's stats bring. Payloads
 * refer to behaviours while they load, so the way back, from a behaviour to its proc payload, is
 * resolved only on demand.
 */
using static net.quarnel.proto.AbilityGrowthStat;
using static net.quarnel.proto.AbilityPayloadBehaviorType;
using static net.quarnel.proto.AbilityStatModType;

namespace Quarnel;

/// <summary>The design of what a payload does to each army that it reaches: hurt, heal, buff, cleanse or purge.</summary>
public sealed class AbilityDataBehavior
{
    public const int BUFF_STACK_LIMIT_NONE = -1;
    /// <summary>
    /// A duration in the sheet with this value means that the buff does not run out. It is a marker
    /// and not a length of time.
    /// </summary>
    const float FOR_GOOD = -1;

    sealed class Shared { public Dictionary<string, AbilityDataBehavior>? m_abilityBehaviors; }
    static Shared S => World.State<Shared>();

    /// <summary>
    /// Kept as a name because payloads look up behaviours while their own table is being filled. A
    /// look-up from here at that moment would meet a table that is still incomplete.
    /// </summary>
    string m_procPayloadName = "";
    AbilityDataPayload? m_procPayload;

    public string Name { get; init; } = "Invalid Behavior";
    public bool ForceIncludeInPresentation { get; init; }
    public bool AllowCrit { get; init; }
    public bool TransitDamageMitigation { get; init; }
    public AbilityPayloadBehaviorType Type { get; init; }
    public bool AllowCleanseOrPurge { get; init; } = true;
    public AbilityDamageType DamageType { get; init; }
    public AbilityBuffStat BuffStat { get; init; }
    public bool IsStackable { get; init; } = true;
    /// <summary>
    /// BUFF_STACK_LIMIT_NONE stands for no limit, so compare with it before using the number as a
    /// count.
    /// </summary>
    public int StackLimit { get; init; } = BUFF_STACK_LIMIT_NONE;
    /// <summary>Switches the buff on or off.</summary>
    public AbilityBuffTriggerType BuffTrigger { get; init; } = AbilityBuffTriggerType.ABTT_None;
    public AbilityBuffTriggerAction BuffTriggerAction { get; init; }
    public string BuffTriggerParamString { get; init; } = "";
    public AbilityPayloadAction PayloadAction { get; init; }
    /// <summary>Fires the proc payload.</summary>
    public AbilityBuffTriggerType ProcTrigger { get; init; } = AbilityBuffTriggerType.ABTT_None;
    public AbilityAffectedType Affected { get; init; } = AbilityAffectedType.ABAT_Level;
    public bool ProcRetriggerable { get; init; }
    public string? Icon { get; init; }
    /// <summary>
    /// The key for AbilityDataBehaviorFXPack.GetBuffFxData, which supplies the icon behind the
    /// stat's name in descriptions.
    /// </summary>
    public string BuffFxName { get; init; } = "";

    // As the sheet has them, before growth and stat modifiers.
    public float AddValue { get; init; }
    public float PercentAddValue { get; init; }
    public float BuffDuration { get; init; }
    public float ProcTriggerParam { get; init; }
    public float BuffTriggerParamFloat { get; init; }

    /// <summary>
    /// Filled by LoadMods after the row is read, since the modifiers are found by the behaviour's
    /// name. A blank record never gets there and keeps empty sets.
    /// </summary>
    public AbilityStatModSet StatMods { get; } = new();
    public AbilityGrowthModSet GrowthMods { get; } = new();

    public bool IsDamageType => Type == APBT_Damage;
    public bool IsBuffType => Type is APBT_Buff or APBT_DeBuff;
    public bool IsCleanseType => Type is APBT_Cleanse or APBT_CleanseOne;
    public bool IsPurgeType => Type is APBT_Purge or APBT_PurgeOne;
    public bool IsBuff => Type == APBT_Buff;
    public bool IsDeBuff => Type == APBT_DeBuff;
    /// <summary>
    /// Tests the sheet's own value, which growth does not touch. Check this before using
    /// GetBuffDuration, which adds to the -1 as to any other number: with a growth of 2 it returns
    /// 1 for a buff that never ends. The exact comparison works because -1 has an exact float form.
    /// </summary>
    public bool IsBuffPersistent => IsBuffType && BuffDuration == FOR_GOOD;

    public AbilityDataPayload? ProcPayload
    {
        get => GetProcPayload();
        // Setting the payload directly fills the cache, so the name is then not looked up.
        init => m_procPayload = value;
    }

    public static void Init()
    {
        var behaviors = S.m_abilityBehaviors = [];
        foreach (var behavior in AbilityRow.AllOf("AbilityBehaviors").Select(Read))
        {
            // The modifiers are in place before the record enters the table, so nobody who looks
            // it up sees it without them.
            behavior.LoadMods();
            // The first row with a name is kept and a later one is only logged.
            if (!behaviors.TryAdd(behavior.Name, behavior))
                Log.Error($"AbilityDataBehavior.Init() duplicate entry: {behavior.Name}");
        }
    }

    /// <summary>
    /// Does not return null: an unknown name is logged and answered with a new "Invalid Behavior"
    /// record, so callers can go on without a check. The name itself must not be null, which the
    /// dictionary would refuse.
    /// </summary>
    public static AbilityDataBehavior GetAbilityDataBehavior(string behaviorName)
    {
        if (S.m_abilityBehaviors is null) Init();
        if (S.m_abilityBehaviors!.TryGetValue(behaviorName, out var behavior)) return behavior;
        Log.Error($"AbilityDataBehavior: Unable to find ability behavior '{behaviorName}'.");
        return new();
    }

    /// <summary>
    /// Whatever yields no number counts as 0. That suits the buff trigger parameter, which may be a
    /// word, and whose text is kept in BuffTriggerParamString.
    /// </summary>
    public static float ParseFloat(string val) => Numbers.Float(val) ?? 0;

    /// <summary>Looked up late: payloads are loaded after behaviours.</summary>
    public AbilityDataPayload? GetProcPayload() =>
        m_procPayload ??= m_procPayloadName == "" ? null : AbilityDataPayload.GetAbilityDataPayload(m_procPayloadName);

    public float GetAddValue(int level, ArmyStats stats)
    {
        var value = 0f;
        // Buffs and damage draw on different kinds of modifier. The other types, such as cleanse
        // and purge, take nothing from the army's stats and keep only the sheet's value and
        // growth.
        if (IsBuffType) value = StatMods.GetTotalModValue(ASM_BuffStat, stats, level);
        else if (IsDamageType) value = StatMods.GetTotalModValue(ASM_BaseDamage, stats, level);
        // Must come before the growth, because percentage growth works on the sum. With an
        // AddValue of 100 and 50 from modifiers it is given 150. If that yields 15 and the flat
        // growth is 10, the result is 175, so the flat growth is not itself raised by the
        // percentage.
        value += AddValue;
        return value + (GrowthMods.GetTotalGrowthValue(AGS_PercentAddValue, level, value) + Growth(AGS_AddValue, level));
    }

    /// <summary>
    /// A plain sum of the sheet's value, growth and stat modifiers, in which none of the parts
    /// scales another.
    /// </summary>
    public float GetBuffPercentAddValue(int level, ArmyStats stats) =>
        PercentAddValue + Growth(AGS_BuffPercentAddValue, level)
        + StatMods.GetTotalModValue(ASM_BuffPercentAddValue, stats, level);

    public float GetBuffDuration(int level, ArmyStats stats) =>
        BuffDuration + Growth(AGS_BuffDuration, level) + StatMods.GetTotalModValue(ASM_BuffDuration, stats, level);

    public float GetProcTriggerParam(int level, ArmyStats? stats)
    {
        // The configuration can switch this growth off, and every level then has the sheet's
        // value. The army's stats do not count for this parameter.
        var grows = GameCore.Configuration.GetBool("EnableProcTriggerParamGrowth", true);
        return ProcTriggerParam + (grows ? Growth(AGS_ProcTriggerAddValue, level) : 0);
    }

    public float GetBuffTriggerParamFloat(int level, ArmyStats? stats)
    {
        var grows = GameCore.Configuration.GetBool("EnableBuffTriggerParamGrowth", false);
        // Uses AGS_AddValue, the same growth that raises GetAddValue. With the switch on, one
        // growth entry therefore moves both the buff's strength and its trigger threshold.
        return BuffTriggerParamFloat + (grows ? Growth(AGS_AddValue, level) : 0);
    }

    /// <summary>
    /// For growth in flat amounts, which needs no base value. Percentage growth calls
    /// GetTotalGrowthValue with one instead.
    /// </summary>
    float Growth(AbilityGrowthStat stat, int level) => GrowthMods.GetTotalGrowthValue(stat, level);

    void LoadMods()
    {
        // Modifiers are attached by name, so a row without a name can have none.
        if (Name == "") return;
        StatMods.Load(Name);
        // Checked after loading, since the check looks at the loaded set. A failure is logged and
        // the behaviour still goes into the table.
        if (!StatMods.VerifyModsForBehavior())
            Log.Error($"Ability Behavior {Name}: Attempt to load Stat Mods with invalid Output Type.");
        GrowthMods.Load(Name);
        if (!GrowthMods.VerifyModsForBehavior())
            Log.Error($"Ability Behavior {Name}: Attempt to load Growth Mods with invalid Stat type.");
    }

    static AbilityDataBehavior Read(AbilityRow row)
    {
        // One cell feeds two properties, the text as it stands and the number read from it,
        // because its meaning depends on the trigger.
        var triggerParam = row.Text("Buff Trigger Param");
        return new()
        {
            Name = row.Text("Name"),
            ForceIncludeInPresentation = row.Flag("Force Include in Presentation"),
            AllowCrit = row.Flag("Allow Crit"),
            TransitDamageMitigation = row.Flag("Transit Damage Mitigation"),
            Type = row.Member<AbilityPayloadBehaviorType>("Behavior Type"),
            AllowCleanseOrPurge = row.Flag("Allow Cleanse/Purge", withoutColumn: true),
            DamageType = row.Member<AbilityDamageType>("Damage Type"),
            AddValue = row.Float("Add Value"),
            PercentAddValue = row.Float("Buff Percent Add Value"),
            BuffStat = row.Member<AbilityBuffStat>("Buff Stat"),
            IsStackable = row.Flag("Buff Stackable?", withoutColumn: true),
            StackLimit = row.Int("Buff Stack Limit", BUFF_STACK_LIMIT_NONE),
            BuffDuration = row.Float("Buff Duration"),
            BuffTrigger = row.Member("Buff Trigger", AbilityBuffTriggerType.ABTT_None),
            BuffTriggerAction = row.Member<AbilityBuffTriggerAction>("Buff Trigger Action"),
            BuffTriggerParamString = triggerParam,
            BuffTriggerParamFloat = ParseFloat(triggerParam),
            PayloadAction = row.Member<AbilityPayloadAction>("Payload Action"),
            ProcTrigger = row.Member("Proc Trigger", AbilityBuffTriggerType.ABTT_None),
            ProcTriggerParam = row.Float("Proc Trigger Param"),
            ProcRetriggerable = row.Flag("Retriggerable?"),
            Affected = row.Member("Affected", AbilityAffectedType.ABAT_Level),
            m_procPayloadName = row.Text("Proc Payload"),
            Icon = row.Text("Icon"),
            BuffFxName = row.Text("Buff FX Name"),
        };
    }
}
