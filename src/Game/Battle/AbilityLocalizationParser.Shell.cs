namespace Quarnel;

public static partial class AbilityLocalizationParser
{
    public static string LocalizeAbilityData(string locTag, int level, ArmyStats? stats) => locTag == "" ? "" : UIUtility.GetLocal(locTag);
}
