/*
 * Fills the tip with a unit's name, its ability and level, the description of its special skill
 * and its quality icon; a null info changes nothing.
 */
namespace Quarnel;

/// <summary>The tip of a kind of unit, whoever owns it.</summary>
public sealed class UIPopUnitGlobalInfoPanel : UIPopBasePanel
{
    public UIUnitDeployItem? unitItem;
    public Label? labelName, labelDesc, labelAbilityDesc;
    public Node? rightIcon, cornerIcon;

    public void SetContent(UIUnitGlobalItemDetailInfo? info)
    {
        if (info is null) return;
        unitItem?.SetContent(info);
        UIUtility.SetLocal(labelName, info.name);
        // Becomes the second line of the ability text: the level caption, the number, a space and
        // a closing phrase.
        var level = $"{UIUtility.GetLocal("LEVEL_WITH_COLON")}{info.level} {UIUtility.GetLocal("SPELL/TOOLTIP_DESC")}";
        labelAbilityDesc.Write($"{info.abilityDesc}\n{level}");
        UIUtility.SetLocal(labelDesc, info.specialSkill?.description ?? "");
        ShowIcon(rightIcon, info.qualityIcon);
        cornerIcon.Show(false);
    }
}
