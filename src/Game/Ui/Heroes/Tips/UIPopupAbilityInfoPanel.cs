/*
 * Shows an ability in one of two forms, chosen by isEnergyCost: with a row of energy marks, or
 * with the name of its owner. Texts and icon are filled alike for both.
 */
namespace Quarnel;

/// <summary>An army's ability, with its price in energy or else with whose it is.</summary>
public sealed class UIPopupAbilityInfoPanel : Component
{
    public Grid? grid;
    public Label? heroName, skillName, description;
    public Node[] energys = [];
    public Picture? icon;

    public void SetContent(UIArmyAbilityInfo? info)
    {
        if (info is null) return;
        grid.Show(info.isEnergyCost);
        // A cost of 3 turns on marks 0, 1 and 2. Without an ability the comparison with null is
        // false, and all marks go off.
        if (info.isEnergyCost)
            foreach (var (index, mark) in energys.Index()) mark.Active = index < info.ability?.abilityEnergyCost;
        grid?.Reposition();

        UIUtility.SetLocal(heroName, info.name);
        heroName.Show(!info.isEnergyCost);
        UIUtility.SetLocal(description, info.detail);
        if (info.ability is not { } ability) return;
        UIUtility.SetLocal(skillName, ability.abilityName);
        if (icon != null) UIUtility.SetImage(icon, ability.abilityIcon);
    }
}
