/*
 * Receives details for tower, troop, spell and unit panels and passes a panel name to
 * Unbuilt.Note.
 */
namespace Quarnel;

public partial class UIPopTowerInfoPanel : UIPopBasePanel
{
    /// <summary>
    /// GetType gives the runtime class, so a UITroopTipsPanel is noted under its own name.
    /// </summary>
    public virtual void SetInfo(UIHeroItemDetailInfo? info) => Unbuilt.Note(GetType().Name);
}

public partial class UITroopTipsPanel : UIPopTowerInfoPanel;

public partial class UISpellTipsPanel : UIPopTowerInfoPanel
{
    /// <summary>
    /// Overloads the inherited SetInfo and does not override it, so both can be called.
    /// </summary>
    public virtual void SetInfo(UISpellItemDetailInfo? info) => Unbuilt.Note(GetType().Name);
}

public partial class UISpellBookTipsPanel : UISpellTipsPanel;

public partial class UIPopUnitInfoPanel : UIPopBasePanel
{
    public void SetContent(UIHeroItemDetailInfo? info) => Unbuilt.Note(nameof(UIPopUnitInfoPanel));
}

public partial class UIPopUnitGlobalInfoPanel : UIPopBasePanel
{
    public void SetContent(UIUnitGlobalItemDetailInfo? info) => Unbuilt.Note(nameof(UIPopUnitGlobalInfoPanel));
}
