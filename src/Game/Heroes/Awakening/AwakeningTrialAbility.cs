/*
 * Gathers the texts and icon of one awakening for display: Of joins the localised awakening and
 * ability names into the title and words the description for the given level and stats.
 */
namespace Quarnel;

/// <summary>One of a hero's awakenings, in the player's words.</summary>
public sealed class AwakeningTrialAbility
{
    public string awakeningType = "", abilityTitle = "", abilityIcon = "", abilityDesc = "";

    public static AwakeningTrialAbility Of(string type, AbilityData ability, int level, ArmyStats? stats) => new()
    {
        awakeningType = type,
        abilityTitle = MgrResAwakeningInfo.GetAwakeningNameLocalized(type) + UIUtility.GetLocal("DOT") + UIUtility.GetLocal(ability.DisplayName),
        abilityIcon = ability.Icon,
        abilityDesc = AbilityLocalizationParser.LocalizeAbilityData(ability.Detail, level, stats),
    };
}
