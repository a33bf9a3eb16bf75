/*
 * Shows one troop in a list of choices and reports its id when tapped. The owner sets troopId
 * first, since Selected and the tap both rely on it, then fills in stars, level and icon. Tips
 * while held need both a call to Init and a record kept by SetInfo.
 */
namespace Quarnel;

/// <summary>A troop to choose among several.</summary>
public sealed class UITroopSelectItem : Component
{
    public Button? btnSelect;
    public Node? checkMark, selected;
    public string troopId = "";
    public StarRating? starRating;
    public Label? level;
    public Picture? icon;
    public GameButton? gameButton;
    public Action<string>? HandleSelectTroopItem;

    UITroopItemDetailInfo? m_troopInfo;

    /// <param name="onPress">Keeps the record, to show it while the item is held.</param>
    public void SetInfo(UITroopItemDetailInfo troopInfo, bool onPress)
    {
        starRating?.SetStars(troopInfo.starRating);
        level.Write(troopInfo.level.ToString());
        // Passing false leaves an earlier record in place.
        if (onPress) m_troopInfo = troopInfo;
    }

    /// <param name="assign">It serves elsewhere, and is grey.</param>
    public void SetIcon(string iconName, bool assign)
    {
        UIUtility.SetImage(icon, iconName);
        UIUtility.SetUnitIconGray(icon, assign ? 2 : 0, UnitClass.TROOP);
    }

    /// <summary>
    /// Called on each item with the same id, this leaves the mark only where the ids match.
    /// </summary>
    public void Selected(string id) => selected.Show(troopId == id);

    public void SetCheckMark(bool show) => checkMark.Show(show);

    /// <summary>
    /// Also false while a parent of the mark is hidden.
    /// </summary>
    public bool IsActive() => selected is { ActiveInScene: true };

    public string GetId() => troopId;

    public void Init() => Node.GetOrAdd<Trigger>().WhileHeld(ShowTips, HideTips);

    protected override void OnCreated() => btnSelect?.OnClick.Add(HandleClick);

    static void HideTips() => GameUI.Common?.HideToolTips(null);

    void ShowTips()
    {
        if (m_troopInfo is not null) GameUI.Common?.ShowAuxiliaryTips(UIUtility.PlaceOnCanvas(Node), m_troopInfo);
    }

    void HandleClick()
    {
        // Without a gameButton the tap goes straight through; with one, ButtonMgr may refuse it.
        if (gameButton == null || ButtonMgr.Instance.NotifyButtonActivate(gameButton.button)) HandleSelectTroopItem?.Invoke(troopId);
    }
}
