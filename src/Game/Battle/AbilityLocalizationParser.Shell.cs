/*
 * An empty tag gives empty text; any other goes to UIUtility.GetLocal.
 */
namespace Quarnel;

public static partial class AbilityLocalizationParser
{
    public static string LocalizeAbilityData(string locTag, int abilityLevel, ArmyStats? stats) => locTag == "" ? "" : UIUtility.GetLocal(locTag);
}
