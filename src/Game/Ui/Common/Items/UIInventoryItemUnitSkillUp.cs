/*
 * Shows what can be spent on an ability. SetInfo tries the id as a unit, then as an artifact, then
 * as an item, and the first match decides the look. Units and artifacts show stars and levels
 * through ShowLevels, while items hide those parts. An id that matches nothing keeps what the base
 * class drew.
 */
namespace Quarnel;

/// <summary>What can be given for an ability's next level: a unit, an artifact or an item.</summary>
public sealed class UIInventoryItemUnitSkillUp : UIInventoryItem
{
    public Sprite? unitFrame;
    public Label? lvLabel, labelAbilityLevel;

    public override void SetInfo(UIInventoryItemInfo? info, bool showQuantity)
    {
        base.SetInfo(info, showQuantity);
        if (info is null) return;
        if (HeroMgr.GetUnit(info.id, create: false) is { } unit) ShowUnit(unit);
        else if (ArtifactMgr.GetArtifact(ArtifactMgr.GetIdByNameId(info.id)) is { } artifact) ShowArtifact(info.id, artifact);
        else if (ItemMgr.GetInfo(info.id) is not null) ShowItem();
    }

    public override void HandleOnButtonClick()
    {
        if (CanClick && Id is { } id) Node.GetUp<IItemPicker>()?.OnItemClicked(id);
    }

    void ShowUnit(Hero unit)
    {
        if (unit.info is not { } own || HeroMgr.GetDef(own.id) is not { } def) return;
        // A unit without a main ability counts as ability level 0 and shows "+0".
        ShowLevels(own.star, own.level, HeroMgr.GetUnitMainAbility(own)?.level ?? 0);
        if (unitFrame != null) UIUtility.SetRarityFrame(unitFrame.Node, def.rarity, def.unitClass);
        UIUtility.SetUnitIconGray(icon, 0, def.unitClass);
    }

    void ShowArtifact(string id, Artifact artifact)
    {
        // The definition is found by another way than the artifact, so their names must agree
        // before anything is drawn.
        if (ArtifactMgr.GetArtifactDef(ArtifactMgr.GetNameByNameId(id)) is not { } def || def.name != artifact.name) return;
        ShowLevels(artifact.star, artifact.level, artifact.abilityLevel);
        if (unitFrame != null) UIUtility.SetRarityFrame(unitFrame.Node, def.rarity, HeroRarityDef.FrameType.Square);
        UIUtility.SetArtifactIconGray(icon.OrNone()?.Get<Picture>(), 0);
    }

    void ShowItem()
    {
        // The tile may have shown a unit before, so its parts are hidden here, and ShowLevels
        // shows them again.
        foreach (var part in (Component?[])[stars, labelAbilityLevel, lvLabel, unitFrame]) part.Show(false);
        UIUtility.SetIconGray(icon.OrNone()?.Get<Picture>(), 0);
    }

    void ShowLevels(int star, int level, int abilityLevel)
    {
        foreach (var part in (Component?[])[stars, labelAbilityLevel, lvLabel, unitFrame]) part.Show(true);
        stars.OrNone()?.SetStars(star);
        if (labelAbilityLevel != null) labelAbilityLevel.Text = $"+{abilityLevel}";
        if (lvLabel == null) return;
        lvLabel.Text = level.ToString();
        // The level replaces the quantity, which the base class may just have shown. Without
        // lvLabel the method has ended above, and the quantity stays as it was.
        labelQuantity.Show(false);
    }
}
