/*
 * Fills the grid and keeps the selected entry, its highlight and the info panel in step.
 * GetThingsInfo rebuilds the entries of the current category, and UpdateWrapItem draws one of them
 * into a cell. A click moves the highlight, opens the panel that fits the entry and passes it on
 * to the multi-select. Cells change their entries, so selection is kept in fields and never read
 * back from a cell.
 */
namespace Quarnel;

/// <summary>The grid has only the cells that fit; each is called like the entry that it shows at the moment.</summary>
public sealed partial class GameScreenInventory
{
    /// <summary>The panel's heart was tapped.</summary>
    public void SelectRuneStateChanged(bool favorite)
    {
        // A cell out of sight can be skipped: the tile looks the favourite up again when it next
        // draws a rune or tactic.
        if (CellOf(m_selectedItem) is not { } cell) return;
        cell.SetFavorite(favorite);
        if (favorite) UIUtility.SetImage(cell.favorite, FavoriteUnitMgr.GetFavoriteFrame(true), "missing_texture");
    }

    void GetThingsInfo(bool resetPosition)
    {
        gamethings.Clear();
        m_itemCache.Clear();
        IEnumerable<UIGameThingInfo> entries = m_infoProvider?.GetInventoryUIGameThingItems(curCategory) ?? [];
        // Sorting applies only while its bar is active; otherwise the provider's order stands.
        if (runeSort is { Node.Active: true }) entries = runeSort.Order(entries);
        foreach (var entry in entries)
        {
            gamethings.Add(entry);
            // On a repeated id both entries stay in the grid, but the cache keeps the first.
            // Entries without an id share one key.
            if (!m_itemCache.TryAdd(entry.id ?? "", entry)) Log.Error($"GetThingsInfo() Has repeate id = {entry.id}");
        }
        labelEmpty.Show(gamethings.Count == 0);
        // An equal count can hide different content, such as 40 other items after a change of
        // category, so the page is refreshed below in either case.
        if (resetPosition || gamethings.Count != warpHelper.ContentCount) warpHelper.RefreshCount(gamethings.Count, resetPosition);
        warpHelper.RefreshCurrentPage();
    }

    void UpdateWrapItem(Node cell, int index)
    {
        // There can be more cells than entries: with 10 entries, index 10 is already past the end.
        if (index >= gamethings.Count || cell.Get<UIInventoryItemAll>() is not { } tile) return;
        var entry = gamethings[index];
        tile.SetClickable(true);
        tile.SetInfo(entry);
        // CellOf finds the cell by this name, so it must change together with the entry.
        cell.Name = entry.id ?? "";
        // Comes after SetInfo, which hides the background and the tick when the kind changes.
        tile.SetInventroyBgActive(true);
        tile.Selected = MutiSelectId(entry) is { } id && m_mutiSelectSelected.Contains(id);
        tile.HightInventoryBackground(entry.id == m_selectedItem?.id ? 1 : alphaValue);
    }

    public void OnItemClicked(UIRewardItemBase tile, UIGameThingInfo thing) => OnItemGameThingInfoClicked(thing);

    void OnItemGameThingInfoClicked(UIGameThingInfo? info)
    {
        // Has to run before m_selectedItem changes, as it dims the cell of the old selection.
        CellOf(m_selectedItem)?.HightInventoryBackground(alphaValue);
        m_selectedItem = info;
        // Runs before the null check, so clearing the selection also closes the open panel.
        HideInfoPanel();
        if (info is null || m_infoProvider is not { } provider) return;
        CellOf(info)?.HightInventoryBackground(1);

        if (info.runeInfo is { } rune && runePanel is not null)
        {
            runePanel.Show(true);
            // The last argument offers multi-select only in the rune category, not in a mixed
            // list.
            runePanel.SetContent(rune, provider.runeInfoProvider, curCategory == UIInventoryItemCategory.Rune);
        }
        else if (info.tacticInfo is { } tactic && tacticPanel is not null)
        {
            tacticPanel.Show(true);
            tacticPanel.SetContent(provider.tacticsInfoProvider, tactic, curCategory == UIInventoryItemCategory.Tactics);
        }
        else infoPanel?.SetInfo(provider.GetInventoryItemDetail(info.id ?? "", false));
        // Has no effect unless a mode is on and the entry is of its kind.
        MutiSelectItem(info);
    }

    void HideInfoPanel()
    {
        infoPanel.Show(false);
        runePanel.Show(false);
        tacticPanel.Show(false);
    }

    /// <summary>Null while the entry is out of sight. A spare cell may still bear the name of what it showed last.</summary>
    UIInventoryItemAll? CellOf(UIGameThingInfo? entry) => entry is null
        ? null
        : warpHelper.wrapContentRoot?.Children.FirstOrDefault(cell => cell.Active && cell.Name == entry.id)?.Get<UIInventoryItemAll>();
}
