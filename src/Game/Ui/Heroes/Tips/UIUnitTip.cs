/*
 * Writes what unit tips share. Subclasses call ShowUnit and pass the description as ready text,
 * while the name and the skill's name are given as keys.
 */
namespace Quarnel;

/// <summary>What the tips of towers, troops and other units have in common.</summary>
public abstract class UIUnitTip : UIPopBasePanel
{
    public Label? labelName, labelLevel, labelInfo, labelSkill, labelPower;
    public Node? skillInfo;
    /// <summary>
    /// Limits handed to Describe for the description label.
    /// </summary>
    public int labelDescWidthSize = 750, limitLine = 3, limitFontSize = 40;

    protected void ShowUnit(UIHeroItemDetailInfo info, string description)
    {
        UIUtility.SetLocal(labelName, info.name);
        labelLevel.Write(UIUtility.GetLocal("LEVEL_WITH_COLON") + info.level);
        labelPower.Write(UIUtility.NumFormat(info.power));
        if (labelInfo != null) Describe(labelInfo, description, labelDescWidthSize, limitFontSize, limitLine);
        // The block is hidden without a special skill, and labelSkill is then not written.
        skillInfo.Show(info.specialSkill is not null);
        if (info.specialSkill is { } skill) UIUtility.SetLocal(labelSkill, skill.displayName);
    }
}
