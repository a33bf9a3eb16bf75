/*
 * Adds race, rarity, synergy and profession to the tower's tip, after the base class has filled
 * the common part.
 */
namespace Quarnel;

/// <summary>The tip of a troop.</summary>
public sealed class UITroopTipsPanel : UIPopTowerInfoPanel
{
    public Label? subStats, subSynergyStats, labelProfession;
    public Node? race, rarity;

    public override void SetInfo(UIHeroItemDetailInfo? towerInfo)
    {
        base.SetInfo(towerInfo);
        if (towerInfo is null) return;
        if (towerInfo is UITroopItemDetailInfo troop)
        {
            subStats.Show(false);
            ShowIcon(race, troop.iconRace);
            ShowIcon(rarity, troop.iconRarity);
        }

        // Must follow the base call, which writes the power; at 0 the label is hidden instead of
        // showing a zero.
        labelPower.Show(towerInfo.power > 0);
        subSynergyStats.Write(towerInfo.synergyAbilityDesc);
        if (HeroMgr.GetDef(towerInfo.id) is not { } def) return;
        labelProfession.Write(def.Profession);
        labelProfession.Show(true);
    }
}
