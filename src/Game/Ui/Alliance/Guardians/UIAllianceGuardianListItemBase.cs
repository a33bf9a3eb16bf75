/*
 * Shows a guest hero with his owner's name and keeps his id for the actions of derived rows.
 * SetContent tells by its result whether there was anything to show.
 */
namespace Quarnel;

/// <summary>A guest hero and whose he is.</summary>
public class UIAllianceGuardianListItemBase : Component
{
    public UIBattlePlayerHeroItem? heroItem;
    public string guardianHeroID = "";
    public Label? labelName;

    public virtual void ClearInfo()
    {
        heroItem?.SetInfo(null);
        guardianHeroID = "";
    }

    public virtual bool SetContent(UIAllianceGuardianItemBaseInfo? itemInfo)
    {
        if (itemInfo is null)
        {
            ClearInfo();
            return false;
        }
        guardianHeroID = itemInfo.id;
        labelName.Write(itemInfo.ownerName);
        // A guest without an owner's name hides the label.
        labelName.Show(itemInfo.ownerName != "");
        heroItem?.SetInfo(itemInfo);
        return true;
    }
}
