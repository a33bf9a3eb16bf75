/*
 * Shows the player's artifacts in a wrapped list that can be narrowed by rarity. Opening, choosing
 * a tab and a changed count all go through Gather, which filters and sorts, and List, which hands
 * the count to the helper; the helper then calls SetItem for each tile it draws. SetItem reads
 * allArtifactList by index, so that list and the helper's count must change together. curArtifact
 * is the marked one, and a click passes it on to the UIArtifactPanel above.
 */
namespace Quarnel;

/// <summary>All of the player's artifacts, free and worn, to look at.</summary>
public sealed class PanelInventoryArtifact : Component
{
    public UIWrapListHelper wrapListHelper = null!;
    public TabManager rarityTabMgr = null!;
    public Button? btnClose;

    Rarity? currentRarityType;      // null for all
    List<Artifact>? allArtifactList;
    Artifact? curArtifact;

    public event Action? HandleOnInventoryClose, HandleOnInventoryShow;

    public void OnOpen(Artifact? artifact)
    {
        // Switched without a message, or ChooseRarity would first list everything around the
        // previous artifact. The filter is therefore reset by hand on the next line.
        rarityTabMgr.SwitchToTab(RarityFilter.ALL, sendMessage: false);
        currentRarityType = null;
        SetContent(artifact);
    }

    public void SetContent(Artifact? artifact)
    {
        curArtifact = artifact;
        List(Gather());
    }

    /// <summary>Lists anew if there are more or fewer artifacts than before.</summary>
    public bool CheckIsArtifactListChanged()
    {
        if (allArtifactList is null || !Node.Active) return false;
        var artifacts = Gather();
        // Both counts come after the rarity filter, so a new artifact of another rarity does not
        // cause a new listing.
        if (artifacts.Count == allArtifactList.Count) return false;
        List(artifacts);
        return true;
    }

    public void UpdateSingleItem(Artifact artifact)
    {
        if (allArtifactList is null || !Node.Active) return;
        // The replacement keeps its place and the count stays the same, so redrawing the visible
        // page is enough.
        allArtifactList = allArtifactList.ConvertAll(listed => listed.id == artifact.id ? artifact : listed);
        wrapListHelper.RefreshCurrentPage();
    }

    public void HandleOnItemClick(PanelInventoryArtifactItem item)
    {
        // Set before the refresh, since SetItem compares each tile with it to draw the mark.
        curArtifact = item.curInfo;
        wrapListHelper.RefreshCurrentPage();
        if (curArtifact is not null) Node.GetUp<UIArtifactPanel>()?.HandleOnArtifactInventoryItemClick(curArtifact);
    }

    protected override void OnCreated()
    {
        btnClose?.OnClick.Add(HandleOnBtnCloseClick);
        rarityTabMgr.OnTabFilterChanged = ChooseRarity;
    }

    protected override void OnEnabled() => HandleOnInventoryShow?.Invoke();

    List<Artifact> Gather()
    {
        var artifacts = ArtifactMgr.GetAllArtifact().FindAll(CheckRarity);
        artifacts.Sort(ArtifactMgr.SortByLike);
        return artifacts;
    }

    /// <summary>
    /// An artifact without a definition matches no chosen rarity and appears only when all are
    /// listed.
    /// </summary>
    bool CheckRarity(Artifact artifact) => currentRarityType is null || ArtifactMgr.GetArtifactDef(artifact.name)?.rarity == currentRarityType;

    void List(List<Artifact> artifacts)
    {
        allArtifactList = artifacts;
        // The list and its drawing callback are in place before the count is refreshed, because
        // that refresh may already ask for tiles.
        wrapListHelper.OnRenderEvent = SetItem;
        wrapListHelper.RefreshCount(artifacts.Count, resetPosition: true);
        // A helper that is not ready cannot be scrolled yet, so locating waits for its settling
        // time.
        if (wrapListHelper.IsWrapListInited) LocateMarked();
        else Call(nameof(LocateMarked), UIWrapListHelper.SETTLING_TIME);
    }

    void LocateMarked()
    {
        // The panel may have been closed during that wait.
        if (!Node.ActiveInScene) return;
        // If the filter has left the marked artifact out, FindIndex gives -1, which becomes 0, the
        // top of the list.
        wrapListHelper.LocateToTargetIndex(Math.Max(0, allArtifactList!.FindIndex(listed => listed.id == curArtifact?.id)));
    }

    void ChooseRarity(string filter)
    {
        // A filter that cannot be read leaves the list and the current rarity as they are.
        if (!RarityFilter.TryRead(filter, out var rarity)) return;
        currentRarityType = rarity;
        SetContent(curArtifact);
    }

    void SetItem(Node entry, int index)
    {
        if (entry == null || allArtifactList?.ElementAtOrDefault(index) is not { } artifact)
        {
            Log.Error("set item error");
            return;
        }

        entry.Name = "item_" + ArtifactMgr.GetNameId(artifact);
        var tile = entry.GetOrAdd<PanelInventoryArtifactItem>();
        tile.SetInfo(artifact);
        tile.SetSelected(artifact.id == curArtifact?.id);
    }

    void HandleOnBtnCloseClick()
    {
        // Listeners are called while the panel is still active, so a handler that tests its node
        // finds it open.
        HandleOnInventoryClose?.Invoke();
        Node.Active = false;
    }
}
