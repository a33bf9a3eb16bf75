/*
 * Shows a skin on a 3D model with its translated name, taken from a skin record or from a reward's
 * modelStr and name. A null record changes nothing.
 */
namespace Quarnel;

/// <summary>Shows a hero's other clothes as he would wear them.</summary>
public sealed class UIPopHeroSkinTips : UIPopBasePanel
{
    public UI3DPreviewer? heroView;
    public Label? heroName;

    public void SetInfo(UIHeroSkinTipsInfo? info)
    {
        if (info is not null) Show(info.model, info.namelocTag);
    }

    public void SetInfo(UICombatRewardDetail? detail)
    {
        if (detail is not null) Show(detail.modelStr, detail.name);
    }

    void Show(string model, string? nameKey)
    {
        // The viewer may be missing from the layout; the name is still written then.
        heroView.OrNone()?.SetModel(model, "", playAnimation: true, isTroop: false, disableEmote: false, UnitClass.UC_NONE, UnitType.UNIT_NONE, dye: false, Element.NULL);
        UIUtility.SetLocal(heroName, nameKey);
    }
}

public sealed class UIHeroSkinTipsInfo
{
    public string namelocTag = "", model = "";
}
