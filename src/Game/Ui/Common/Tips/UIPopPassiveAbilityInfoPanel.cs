/*
 * Fills its labels by setting their keys, not finished text, so that they can be translated anew.
 * Null info changes nothing, and without an ability the hero's name and the description are still
 * set.
 */
namespace Quarnel;

/// <summary>Explains an ability that needs no order.</summary>
public sealed class UIPopPassiveAbilityInfoPanel : Component
{
    public Label? heroName, skillName, description;
    public Node? icon;

    public void SetContent(UIArmyAbilityInfo? info)
    {
        if (info is null) return;
        Translate(heroName, info.name);
        // The name is hidden for an ability that costs energy.
        if (heroName != null) heroName.Node.Active = !info.isEnergyCost;
        Translate(description, info.detail);
        if (info.ability is not { } ability) return;
        Translate(skillName, ability.abilityName);
        if (icon != null) UIUtility.SetImage(icon, ability.abilityIcon);
    }

    /// <summary>Follows the language.</summary>
    static void Translate(Label? label, string key)
    {
        if (label != null) label.Key = key;
    }
}
