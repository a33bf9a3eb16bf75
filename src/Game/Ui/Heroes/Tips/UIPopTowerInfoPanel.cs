/*
 * Fills the tower's item, the part common to all unit tips through ShowUnit, and then the main
 * stats and a fixed gear icon.
 */
namespace Quarnel;

/// <summary>The tip of a tower.</summary>
public class UIPopTowerInfoPanel : UIUnitTip
{
    public UITowerDeployItem? towerItem;
    public Label? mainStats;
    public Node? cornerIcon;

    public virtual void SetInfo(UIHeroItemDetailInfo? towerInfo)
    {
        // Comes before the null check, so the item is handed a null too.
        towerItem?.SetContent(towerInfo);
        if (towerInfo is null)
        {
            Log.Error("pop hero opponent UI when give empty hero info.");
            return;
        }

        ShowUnit(towerInfo, UIUtility.GetLocal(towerInfo.descTag));
        mainStats.Write(towerInfo.mainStats);
        ShowIcon(cornerIcon, "icon_gear");
    }
}
