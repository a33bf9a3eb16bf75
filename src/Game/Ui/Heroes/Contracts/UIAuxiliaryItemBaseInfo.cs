namespace Quarnel;

/// <summary>A troop, tower or spell in an auxiliary list.</summary>
public class UIAuxiliaryItemBaseInfo : UISelectItemBaseInfo
{
    public int level, starRating;
    public string icon = "", type = "";
    public bool dotNotice, deployed, invalid, unlock;
}
