namespace Quarnel;

/// <summary>The portrait under the finger while a hero is dragged.</summary>
public sealed class UIDragHeroTempView : Component
{
    public Picture? icon;
    public Node? frame;

    public void SetDragIcon(UIBattleHeroInfo? hero)
    {
        if (hero is null) return;
        UIUtility.SetTexture(icon, hero.Icon);
        UIUtility.SetUnitIconGray(icon, 0, hero.unitClass);
        UIUtility.SetRarityFrame(frame, hero.rarity, hero.unitClass);
    }
}
