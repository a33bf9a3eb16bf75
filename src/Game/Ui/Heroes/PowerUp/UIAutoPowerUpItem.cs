/*
 * Draws one entry of the automatic star-up list, with one face for a unit and one for a cost.
 * Either setter goes through ShowFace, which picks the visible root and records the unit or null,
 * and then fills in that face. The long press that asks for the tip comes from the base class.
 */
namespace Quarnel;

/// <summary>One thing that an automatic star-up takes: a unit, or an amount of something.</summary>
public sealed class UIAutoPowerUpItem : UIMaterialTile
{
    public Node? unitRoot, resourceRoot, abilityUpSpr;
    public Label? levelLabel, abilityUpValue, resourceCount;
    public Picture? resourceIcon;
    public DragScroll? dragView;
    /// <summary>Null for a cost.</summary>
    public UIHeroSelectInfo? unitInfo;

    public void SetUnitInfo(UIHeroSelectInfo info, ScrollView? scrollView, bool isAbilityUp)
    {
        ShowFace(info, scrollView);
        ShowUnit(info.icon, info.rarity, info.isArtifact ? UnitClass.ARTIFACT : info.unitClass, info.starRating);
        levelLabel.Write(info.level.ToString());
        abilityUpValue.Write($"+{InventoryInfoStruct.AbilityLevelOf(info.id)}");
        abilityUpSpr.Show(isAbilityUp);
    }

    public void SetResourceInfo(string iconStr, int value, ScrollView? scrollView)
    {
        ShowFace(null, scrollView);
        UIUtility.SetImage(resourceIcon, iconStr);
        resourceCount.Write(value.ToString());
    }

    protected override void ShowDetail(GameScreenHero screen) => screen.ShowAutoPowerUpItemDetail(this);

    /// <summary>
    /// Sets both roots on each call, because the grid may hand a tile that showed a unit to a cost,
    /// or the other way round.
    /// </summary>
    void ShowFace(UIHeroSelectInfo? unit, ScrollView? scrollView)
    {
        unitInfo = unit;
        unitRoot.Show(unit is not null);
        resourceRoot.Show(unit is null);
        dragView?.View = scrollView;
    }
}
