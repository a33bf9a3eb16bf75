namespace Quarnel.Content;

/// <summary>
/// An ability's values grow by the same share of the first level with each level, except for those that are a rule and
/// no strength.
/// </summary>
static class AbilityGrowth
{
    const float SHARE = 0.06f;
    const int LEVELS = 10;

    static readonly string[] STEADY_STATS = ["ABU_ImmuneToStun", "ABU_MortalWound", "ABU_AtkScale", "ABU_DefScale"];
    static readonly string[] STEADY =
    [
        "Kesh_LightFeet_3", "Troop_HeadDown_1", "Boss_Drum_2",
        "Awake_BrannKindled_1", "Awake_BrannGilded_1", "Awake_MarenKindled_1", "Awake_VesperKindled_1",
    ];

    // Comes at level 5 in place of what has grown until then, and grows on.
    const string SUCCESSOR = "Sorrel_Patience_2";

    // What grows besides strength, and by how much with each level.
    static readonly (string Of, string Stat, float Step)[] STEPS =
    [
        ("Brann_Maul", "AGS_TargetRadius", 0.1f),
        ("Brann_Coals", "AGS_TargetRadius", 0.1f),
        ("Brann_Coals", "AGS_PayloadPersistTime", 0.2f),
        ("Wenna_HighWater", "AGS_TargetLength", 0.5f),
        ("Wenna_HighWater", "AGS_TargetWidth", 0.2f),
        ("Maren_StandingWater", "AGS_TickTime", -0.1f),
        ("Orrin_Wall_1", "AGS_BuffDuration", 0.2f),
        ("Ivo_ColdIron_1", "AGS_ProcTriggerAddValue", 0.5f),
    ];

    public static Sheet Make()
    {
        var sheet = new Sheet("AbilityGrowth", ["Connect To Object", "Output Stat",
            .. Enumerable.Range(1, LEVELS).Select(level => $"Growth Value {level}")]);
        var gifts = LateGifts();
        foreach (var factor in DesignSheets.Get("AbilityStatMods").Rows.Where(row => !gifts.Contains(row["Connect To Object"])))
            Add(sheet, factor["Name"], "AGS_StatMod", factor.Float("Multiplier") * SHARE);
        foreach (var behaviour in DesignSheets.Get("AbilityBehaviors").Rows.Where(row => !gifts.Contains(row["Name"])
            && !STEADY.Contains(row["Name"]) && !STEADY_STATS.Any(row["Buff Stat"].StartsWith)))
        {
            if (behaviour["Name"].StartsWith("Fortified"))
            {
                Add(sheet, behaviour["Name"], "AGS_AddValue", behaviour.Float("Add Value"));
                continue;
            }
            // What a defended ground gives, it gives as often as its league is high.
            var share = behaviour["Name"].StartsWith("Ground") ? 1 : SHARE;
            Add(sheet, behaviour["Name"], "AGS_BuffPercentAddValue", behaviour.Float("Buff Percent Add Value") * share);
            if (behaviour["Buff Stat"] == "ABU_Penetration")
                Add(sheet, behaviour["Name"], "AGS_PercentAddValue", 100 * SHARE);
            else Add(sheet, behaviour["Name"], "AGS_AddValue", behaviour.Float("Add Value") * SHARE);
        }
        foreach (var (of, stat, step) in STEPS) Add(sheet, of, stat, step);
        return sheet;
    }

    /// <summary>The behaviours that an ability gains at level 5, with all that they set off. They stay as its note tells them.</summary>
    static HashSet<string> LateGifts()
    {
        string[] parts = ["Behavior1", "Behavior2", "Behavior3"];
        var payloads = DesignSheets.Get("AbilityPayloads").Rows.ToDictionary(row => row["Name"]);
        var behaviours = DesignSheets.Get("AbilityBehaviors").Rows.ToDictionary(row => row["Name"]);
        var late = new HashSet<string>();
        foreach (var payload in payloads.Values.Where(row => row["Min Enable Level"] != "")) Follow(payload["Name"]);
        return [.. late.SelectMany(name => parts.Select(part => payloads[name][part])).Where(name => name is not ("" or SUCCESSOR))];

        void Follow(string name)
        {
            if (!payloads.TryGetValue(name, out var payload) || !late.Add(name)) return;
            Follow(payload["Chained Payload"]);
            foreach (var part in parts)
                if (behaviours.TryGetValue(payload[part], out var behaviour)) Follow(behaviour["Proc Payload"]);
        }
    }

    static void Add(Sheet sheet, string of, string stat, float step)
    {
        if (step != 0) sheet.Add("Main", [of, stat, 0, .. Enumerable.Repeat<object>(step, LEVELS - 1)]);
    }
}
