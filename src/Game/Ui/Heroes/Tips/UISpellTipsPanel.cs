/*
 * Fills the tip through an overload of its own that does not pass through the tower's; needLoc
 * tells whether name and description are keys to translate or ready text.
 */
namespace Quarnel;

/// <summary>The tip of a spell.</summary>
public class UISpellTipsPanel : UIPopTowerInfoPanel
{
    public Label? labelDesc;
    public Node? icon;

    public virtual void SetInfo(UISpellItemDetailInfo? spell)
    {
        if (spell is null) return;
        labelName.Write(spell.needLoc ? UIUtility.GetLocal(spell.name) : spell.name);
        labelLevel.Write(UIUtility.GetLocal("SPELL/LEVEL") + spell.level);
        labelDesc.Write(spell.needLoc ? AbilityLocalizationParser.LocalizeAbilityData(spell.abilityDesc, spell.level, null) : spell.abilityDesc);
        Picture(icon, spell.icon);
    }
}
