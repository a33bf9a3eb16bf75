/*
 * Builds the finished description of an ability from a localised text with markers.
 * LocalizeAbilityData fetches the text, ExtractArgs splits it into a numbered format string and a
 * list of markers, ConvertArgs turns each marker into a value at the same index, and
 * UIUtility.Format joins the two. ConvertArgs picks the design record by the marker's kind and
 * passes it to the matching Get...Value method. A marker that cannot be understood costs only its
 * own place, filled with k_invalidArg, whereas an exception costs the whole text.
 */
using System.Text;

namespace Quarnel;

/// <summary>
/// Fills the markers of a description with the design's own numbers, so that the text follows the sheets.
/// A marker is {Kind!Name!Variable}; "!Next Level" or "!Multiply!3" behind it holds for the rest of the text.
/// </summary>
public static partial class AbilityLocalizationParser
{
    const string k_invalidArg = "InvalidArgument";

    /// <summary>
    /// Holds the default ArmyStats used when the caller has no army, so that values depending on
    /// stats can still be worked out.
    /// </summary>
    sealed class Shared { public readonly ArmyStats m_statsStub = new(); }

    public static string LocalizeAbilityData(string? locTag, int abilityLevel, ArmyStats? stats)
    {
        // No text is an ordinary case and is not logged. The result is still the bare colour tag
        // and not an empty string, so callers cannot test for emptiness.
        if (string.IsNullOrEmpty(locTag)) return PLAIN;
        try
        {
            var format = new StringBuilder();
            var args = new List<string>();
            ExtractArgs(UIUtility.GetLocal(locTag), format, args);
            var values = ConvertArgs(args, abilityLevel, stats ?? World.State<Shared>().m_statsStub);
            return PLAIN + UIUtility.Format(format.ToString(), values);
        }
        catch (Exception fault)
        {
            // A description must not bring down the screen that shows it, so any failure, from the
            // look-ups to the final format, ends in the log and a text with no words.
            Log.Info("LocalizeAbilityData exception: " + fault);
            return PLAIN;
        }
    }

    /// <summary>"Deals {A} and {B}." becomes "Deals {0} and {1}." with the arguments A and B.</summary>
    public static void ExtractArgs(string input, StringBuilder extractedString, List<string> args)
    {
        // textStart is where the plain text not yet copied begins, argStart where the current
        // marker's content begins. Both rely on braces that come in pairs and are not nested.
        var textStart = 0;
        var argStart = 0;
        for (var i = 0; i < input.Length; i++)
        {
            if (input[i] == '{')
            {
                extractedString.Append(input, textStart, i - textStart);
                argStart = i + 1;
            }
            if (input[i] != '}') continue;
            textStart = i + 1;
            // "{}" gets neither a placeholder nor an entry in args. Adding just one of the two
            // would shift the numbers of the markers after it.
            if (i == argStart)
            {
                Log.Error("AbilityParser: Parse error, empty argument ignored:   " + input);
                continue;
            }
            // The number is args.Count before the Add below, which makes it the index that the
            // marker is about to get. Swapping the two statements would number from 1. A marker
            // that occurs twice gets two numbers, since a modifier between them can change its
            // value.
            extractedString.Append('{').Append(args.Count).Append('}');
            args.Add(input[argStart..i]);
        }
        // Copies what follows the last marker, or the whole input if there was none.
        extractedString.Append(input, textStart, input.Length - textStart);
    }

    /// <summary>
    /// Markers must be handled from left to right, because abilityLevel and multiplier carry over
    /// from one to the next.
    /// </summary>
    public static object[] ConvertArgs(IList<string> args, int abilityLevel, ArmyStats stats)
    {
        var values = new object[args.Count];
        var multiplier = 1;
        for (var i = 0; i < args.Count; i++)
        {
            var fields = args[i].Split('!');
            // Modifiers are read before the value, so they already apply to their own marker. Next
            // Level adds up: from level 3, a first one shows level 4 and a second one level 5.
            // Only the fourth field is checked, so a marker can carry one modifier.
            if (fields is [_, _, _, "Next Level", ..]) abilityLevel++;
            // A multiplier replaces the earlier one and does not build on it: 3 followed by 2
            // gives 2, not 6. It affects only the "Add Value" of a behaviour.
            if (fields is [_, _, _, "Multiply", ..]) multiplier = ParseMultiplier(args[i], fields) ?? multiplier;
            // The trailing ".." lets a marker carry modifier fields. The last two cases tell an
            // unknown kind with enough fields from a marker with fewer than three. Kinds and
            // variables must match exactly, including case and spaces.
            values[i] = fields switch
            {
                ["Ability", var name, var id, ..] => GetAbilityValue(AbilityNamed(name), id),
                ["Payload", var name, var id, ..] =>
                    GetPayloadValue(AbilityDataPayload.GetAbilityDataPayload(name), stats, id, abilityLevel),
                ["Behavior", var name, var id, ..] =>
                    GetBehaviorValue(AbilityDataBehavior.GetAbilityDataBehavior(name), stats, id, abilityLevel, multiplier),
                ["StatMod", var name, var id, ..] =>
                    GetStatModValue(AbilityDataStatMod.GetStatModByName(name), id, stats, abilityLevel),
                [_, _, _, ..] => Invalid("Invalid Argument " + args[i]),
                _ => Invalid("Parse error in ability description argument " + args[i]),
            };
        }
        return values;
    }

    public static string GetAbilityValue(AbilityData data, string varId) => varId switch
    {
        "Energy Cost" => data.EnergyCost.ToString(),
        "Health Cost (%)" => UIUtility.StatsFormat(data.HealthCostPercent),
        "Cooldown" => UIUtility.StatsFormat(data.Cooldown),
        _ => Invalid($"Error: Ability Data variable {varId} not found."),
    };

    /// <summary>
    /// "Tick Time" turns an interval into a rate per 60, so an interval of 2 shows as 30, while
    /// "Tick Time Raw" shows the 2 itself.
    /// </summary>
    public static string GetPayloadValue(AbilityDataPayload data, ArmyStats stats, string varId,
        int abilityLevel) => varId switch
    {
        "Target Radius" => UIUtility.StatsFormat(data.GetTargetRadius(abilityLevel)),
        "Max Targets" => data.MaxTargets.ToString(),
        "Deploy Target Loc 1" => FormatDeployLoc1(data),
        "Payload Persist Time" => Marked(data.GetPersistTime(abilityLevel, stats)),
        "Tick Time" => UIUtility.StatsFormat(60 / data.GetTickTime(abilityLevel, stats)),
        "Tick Time Raw" => UIUtility.StatsFormat(data.GetTickTime(abilityLevel, stats)),
        _ => Invalid($"Error: Ability Payload variable {varId} not found."),
    };

    /// <summary>
    /// "Add Value" drops the sign and applies the multiplier: -25 with a multiplier of 3 shows as
    /// 75. "Basic Attack DPS" comes from the army's stats alone, and the behaviour only lends its
    /// damage type for the colour.
    /// </summary>
    public static string GetBehaviorValue(AbilityDataBehavior data, ArmyStats stats, string varId, int abilityLevel,
        int multiplier) => varId switch
    {
        "Damage Type" => FormatDamageType(data),
        "Basic Attack DPS" => FormatDamageNumber(DamagePerSecond(stats), data.DamageType),
        "Add Value" => FormatDamageNumber(multiplier * MathF.Abs(data.GetAddValue(abilityLevel, stats)), data.DamageType),
        "Buff Duration" => Marked(data.GetBuffDuration(abilityLevel, stats)),
        "Buff Percent Add Value" => Marked(data.GetBuffPercentAddValue(abilityLevel, stats)),
        "Buff Stat" => FormatBuffStat(data),
        "Buff Trigger Param" => Marked(data.GetBuffTriggerParamFloat(abilityLevel, stats)),
        "Proc Trigger Param" => Marked(data.GetProcTriggerParam(abilityLevel, stats)),
        _ => Invalid($"Error: Ability Behavior variable {varId} not found."),
    };

    /// <summary>
    /// The stats play no part in these results: a stat modifier is described by its share of a
    /// stat, not by the amount that it yields for one army.
    /// </summary>
    public static string GetStatModValue(AbilityDataStatMod data, string varId, ArmyStats stats,
        int abilityLevel) => varId switch
    {
        "Input Stat" => FormatBaseStat(data),
        "Output Type" => FormatStatModOutput(data),
        "Multiplier" => CalculateStatMod(data, abilityLevel),
        _ => Invalid($"Error: Ability StatMod variable {varId} not found."),
    };

    /// <summary>
    /// GetAbilityData returns null only for an empty name, as in "Ability!!Cooldown", and the
    /// exception then ends the whole description. An unknown name gives a blank record, whose costs
    /// show as zero.
    /// </summary>
    static AbilityData AbilityNamed(string name) =>
        AbilityData.GetAbilityData(name) ?? throw new FormatException("A marker names no ability.");

    /// <summary>Null if the marker gives none.</summary>
    static int? ParseMultiplier(string arg, string[] fields)
    {
        // "Behavior!X!Add Value!Multiply!3" splits into five fields, with the number at index 4. A
        // missing number returns null and so keeps the multiplier in force, but an unreadable one,
        // such as 2.5, which is no whole number, resets it to 1.
        var isGiven = fields.Length > 4;
        if (isGiven && int.TryParse(fields[4], out var multiplier)) return multiplier;
        Log.Info(isGiven ? "Unable to parse multiplier value." : "\"Multiply\" modifier missing value.  Format: !Multiply!<value>");
        Log.Info("Bad arg: " + arg);
        return isGiven ? 1 : null;
    }

    /// <summary>
    /// The check on the cycle time keeps a zero out of the division. The cast cuts and does not
    /// round, so 100 damage every 1.5 gives 66.
    /// </summary>
    static int DamagePerSecond(ArmyStats stats) =>
        stats.BasicAttackDamage > 0 && stats.BasicAttackCycleTime > 0 ? (int)(stats.BasicAttackDamage / stats.BasicAttackCycleTime) : 0;

    static string Invalid(string why)
    {
        Log.Info(why);
        return k_invalidArg;
    }
}
