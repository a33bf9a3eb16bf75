/*
 * Shows the chosen talent, with its texts and icon taken from the ability data and its level and
 * cost from the player's own info.
 */
namespace Quarnel;

/// <summary>The chosen talent.</summary>
public sealed class UISelectArchetypeAbilityInfo : Component
{
    public Label? abilityName, abilityDesc, abilityLevel, abilityCost;
    public Picture? abilityIcon;
    public Button? btnUpgrade;

    public void SetInfo(PlayerElementInfo? info)
    {
        if (info is null)
        {
            Log.Error("UISelectArchetypeAbilityInfo had a error. info is null!");
            return;
        }
        // Without ability data the widgets keep what they showed before.
        if (AbilityData.GetAbilityData(info.ability) is not { } ability) return;
        abilityName.Write(UIUtility.GetLocal(ability.DisplayName));
        // A talent at level 0 is described with the numbers of level 1.
        abilityDesc.Write(AbilityLocalizationParser.LocalizeAbilityData(ability.Detail, Math.Max(1, info.level), null));
        UIUtility.SetImage(abilityIcon, ability.Icon, "missing_texture");
        abilityLevel.Write($"{info.level}/{info.maxLevel}");
        abilityCost.Write(info.toNextLevelExp.ToString());
        btnUpgrade.Show(info.level < info.maxLevel);
    }
}
