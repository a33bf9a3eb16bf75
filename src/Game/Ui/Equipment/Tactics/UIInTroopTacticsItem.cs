/*
 * Shows the tactic in a troop's place, or the empty state, and passes taps to the
 * UITroopTacticsPanel above. SetContent sets id to -1 for an empty place, and HandleButtonClick
 * reports only ids from 0 up.
 */
namespace Quarnel;

/// <summary>One of a troop's places for a tactic.</summary>
public sealed class UIInTroopTacticsItem : Component
{
    public Button? btn;
    public Picture? icon;
    public StarRating? rating;
    public Node? unEquipTrans, equipTrans, selected;
    public int id = -1;

    public void SetContent(UITacticsItemInfo? t)
    {
        id = t?.id ?? -1;
        unEquipTrans.Show(t is null);
        equipTrans.Show(t is not null);
        btn.Show(t is not null);
        // An empty place is set to zero stars.
        rating?.SetStars(t?.rating ?? 0);
        if (t is null) GearLooks.HideIcon(icon);
        else GearLooks.ShowIcon(icon, t.iconStr, t.frameColor);
    }

    protected override void OnCreated() => btn?.OnClick.Add(HandleButtonClick);

    void HandleButtonClick()
    {
        if (id >= 0) Node.GetUp<UITroopTacticsPanel>()?.OnEquipTacticsSelect(id);
    }
}
