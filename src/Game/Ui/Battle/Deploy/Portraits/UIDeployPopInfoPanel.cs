/*
 * Fills a popup from one army's info: portrait, name, level and profession, then the deploy
 * ability with its energy cost out of five. SetContent can be called again for another army, and
 * hides the skill part when there is no ability.
 */
namespace Quarnel;

/// <summary>A few words on the army whose portrait is held, and on its deploy ability.</summary>
public sealed class UIDeployPopInfoPanel : Component
{
    const int ENERGY_TOTAL = 5;

    public UIBattlePlayerHeroItem? heroItem;
    public Label? labelName, labelLevel, labelUnit, labelSkill, labelSkillDesc, labelSkillLevel;
    public UIEnergyGrid? energyGrid;
    public Node? skillInfo;

    public void SetContent(UIArmyAbilityInfo info)
    {
        heroItem?.SetInfo(info);
        UIUtility.SetLocal(labelName, info.name);
        labelLevel.Write(info.level.ToString());
        labelUnit.Write(info.heroProfession);

        var ability = info.ability;
        skillInfo.Show(ability is not null);
        UIUtility.SetLocal(labelSkill, ability?.abilityName);
        // Blanked without an ability, so that the last army's words do not linger.
        labelSkillDesc.Write(ability is null ? "" : AbilityLocalizationParser.LocalizeAbilityData(ability.desc, ability.abilityLevel, null));
        labelSkillLevel.Write(ability is null ? "" : UIUtility.GetLocal("LEVEL_WITH_COLON") + ability.abilityLevel);
        // Without an ability there is no cost to show, so the grid is left alone.
        if (ability is null || energyGrid is null) return;
        energyGrid.Total = ENERGY_TOTAL;
        energyGrid.Current = ability.abilityEnergyCost;
    }
}
