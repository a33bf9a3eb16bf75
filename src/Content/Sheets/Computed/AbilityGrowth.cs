namespace Quarnel.Content;

/// <summary>An ability's values grow by the same share of the first level with each level, except for those that are a rule and no strength.</summary>
static class AbilityGrowth
{
    const float SHARE = 0.06f;
    const int LEVELS = 10;

    static readonly string[] STEADY_STATS = ["ABU_ImmuneToStun", "ABU_MortalWound", "ABU_AtkScale", "ABU_DefScale"];
    static readonly string[] STEADY = ["Kesh_LightFeet_3", "Troop_HeadDown_1", "Boss_Drum_2"];

    public static Sheet Make()
    {
        var sheet = new Sheet("AbilityGrowth", ["Connect To Object", "Output Stat", .. Enumerable.Range(1, LEVELS).Select(level => $"Growth Value {level}")]);
        foreach (var factor in DesignSheets.Get("AbilityStatMods").Rows)
            Add(sheet, factor["Name"], "AGS_StatMod", factor.Float("Multiplier"));
        foreach (var behaviour in DesignSheets.Get("AbilityBehaviors").Rows.Where(Grows))
        {
            Add(sheet, behaviour["Name"], "AGS_BuffPercentAddValue", behaviour.Float("Buff Percent Add Value"));
            Add(sheet, behaviour["Name"], "AGS_AddValue", behaviour.Float("Add Value"));
        }
        return sheet;
    }

    static bool Grows(SheetRow behaviour) => !STEADY.Contains(behaviour["Name"]) && !STEADY_STATS.Any(behaviour["Buff Stat"].StartsWith);

    static void Add(Sheet sheet, string of, string stat, float value)
    {
        if (value != 0) sheet.Add("Main", [of, stat, 0, .. Enumerable.Repeat<object>(value * SHARE, LEVELS - 1)]);
    }
}
