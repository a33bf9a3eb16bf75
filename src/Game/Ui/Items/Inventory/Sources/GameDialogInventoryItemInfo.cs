namespace Quarnel;

/// <summary>An item's sources as a dialog, followed by the units that use it.</summary>
public sealed class GameDialogInventoryItemInfo : UIHeroRelicFromPanel, IGameDialog<UIInventoryItemDetail>, IGameResourceUpdate
{
    public Template? usedByTemplate;
    public Node? labelUsedBy;
    public Grid? usedByGrid;

    public void OnOpen(UIInventoryItemDetail detail) => SetContent(detail);

    public void HandleResourceUpdate() => SetResource(false);

    public override void CloseDialog() => GameUI.CloseDialog("InventoryInfo");

    public override void SetContent(UIInventoryItemDetail? detail)
    {
        // The table is emptied for the new sources; these two have to outlive that.
        MoveUsers(to: Node, isShown: false);
        base.SetContent(detail);
        if (detail is null || usedByGrid is null || fromTable is null) return;

        RowList.Fill(usedByGrid, usedByTemplate, detail.usedBys,
            static (UIInventoryInfoUsedBy row, UIInventoryItemDetailUsedBy user) => row.SetInfo(user));
        MoveUsers(to: fromTable, isShown: usedByTemplate is not null && detail.usedBys.Count > 0);
        usedByGrid.Reposition();
        LayOut();
    }

    void MoveUsers(Node to, bool isShown)
    {
        foreach (var part in (Node?[])[labelUsedBy, usedByGrid?.Node])
        {
            part?.SetParent(to, keepWorld: false);
            part.Show(isShown);
        }
    }
}
