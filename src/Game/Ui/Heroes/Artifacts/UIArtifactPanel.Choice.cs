/*
 * Separates looking at an artifact from wearing it: curArtifact is the one on the page, Worn the
 * one the hero has. LookAt draws another artifact without equipping it, and OfferSwitch shows the
 * buttons to take it or go back. Confirming sends the request and applies the change locally at
 * once; Refresh later brings the page into line with the stored units and artifacts. While the
 * inventory is open the hero's own list is hidden, and closing it returns to the worn artifact.
 */
namespace Quarnel;

/// <summary>Other artifacts: those that the hero can take instead, and all that the player has.</summary>
public sealed partial class UIArtifactPanel
{
    public Button buttonConfirm = null!, btnCloseList = null!;
    public Button? btnInventory;
    public ScrollView? scrollViewArtifactList;
    public Grid gridArtifactList = null!;
    public Template artifactListItem = null!;
    public PanelInventoryArtifact? inventoryPanel;

    /// <summary>
    /// Mirrors the rows of the grid. SetArtifactList empties it and SetArtifactListItem fills it
    /// again, row by row.
    /// </summary>
    readonly List<UIArtifactPanelListItem> itemList = [];

    Artifact? Worn => HeroMgr.GetMemHero(curHero?.info.id ?? "")?.artifact;
    List<Artifact> Candidates => ArtifactMgr.GetArtifactListByHero(curHero?.info.id ?? "");

    public void HandleOnArtifactChange(int id, string heroId)
    {
        // The change is applied before the two checks. They decide only whether this page redraws,
        // so a change that concerns another hero or artifact is still stored.
        ArtifactMgr.ChangeArtifactOnHero(heroId, id);
        if (id != curArtifact?.id)
        {
            Log.Error("wrong artifact id");
            return;
        }
        if (heroId != curHero?.info.id)
        {
            Log.Error("wrong hero id");
            return;
        }

        // Fetched again, as the earlier object may describe the hero before the change.
        curHero = HeroMgr.GetUnit(heroId, false);
        if (Worn is { } taken) OnOpen(taken, curHero);
        Node.GetUp<GameScreenHero>()?.OnArtifactChangeRsp();
    }

    public void HandleArtifactItemSelected(UIArtifactPanelListItem item)
    {
        if (!ButtonMgr.CheckGameButton(item.btnSelect?.Node) || item.curInfo is not { } artifact) return;
        LookAt(artifact);
        // Coming back to the worn artifact withdraws the offer.
        OfferSwitch(artifact.id != Worn?.id);
    }

    /// <summary>An artifact of the long list is only looked at, with the hero for whom it was made.</summary>
    public void HandleOnArtifactInventoryItemClick(Artifact info)
    {
        LookAt(info);
        OfferSwitch(false);
    }

    /// <summary>Units or artifacts have changed. Whoever looks round goes on with the one that he has come to.</summary>
    /// <returns>Whether the page had fallen behind, as it does when the realm takes a change back.</returns>
    public bool Refresh()
    {
        if (curArtifact is null || curHero is null || HeroMgr.GetUnit(curHero.info.id, false) is not { } hero) return false;
        curHero = hero;
        // Either sign means the page may show something other than the worn artifact: the confirm
        // button is up or the inventory is open.
        var looksRound = buttonConfirm.Node.Active || inventoryPanel is { Node.Active: true };
        // While looking round, the artifact shown is fetched again by id; if it is gone, or nobody
        // looks round, the worn one is taken. If that one matches the page in every compared
        // field, nothing is redrawn.
        if (((looksRound ? ArtifactMgr.GetArtifact(curArtifact.id) : null) ?? Worn) is not { } now || StateOf(now) == StateOf(curArtifact)) return false;
        SetBaseInfo(now, isUpdate: true);
        return true;
    }

    /// <summary>
    /// These are the fields whose change makes the page redraw, compared by value. A new field that
    /// the page shows must be added here, or Refresh will not notice it.
    /// </summary>
    static (int, int, int, int, int, bool) StateOf(Artifact artifact) =>
        (artifact.id, artifact.star, artifact.level, artifact.exp, artifact.abilityLevel, artifact.like);

    void WireChoice()
    {
        buttonConfirm.OnClick.Add(HandleOnButtonCofirmClick);
        btnCloseList.OnClick.Add(HandleOnButtonCloseList);
        btnInventory?.OnClick.Add(HandleOnBtnInventoryClick);
        inventoryPanel?.HandleOnInventoryShow += HandleOnInventoryShow;
        inventoryPanel?.HandleOnInventoryClose += HandleOnInventoryClose;
    }

    void SetArtifactList()
    {
        var candidates = Candidates;
        // A single candidate offers no choice, and an open inventory takes the list's place.
        scrollViewArtifactList.Show(candidates.Count > 1 && inventoryPanel is not { Node.Active: true });
        candidates.Sort(ArtifactMgr.SortByLike);
        // Must be emptied before the grid is updated, because the callback appends each row.
        itemList.Clear();
        UIUtility.UpdateGrid(gridArtifactList, artifactListItem, candidates, SetArtifactListItem);
        scrollViewArtifactList?.ResetPosition();
    }

    void SetArtifactListItem(Node node, Artifact artifact)
    {
        if (node.Get<UIArtifactPanelListItem>() is not { } item) return;
        item.SetInfo(artifact, artifact.id == curArtifact?.id);
        itemList.Add(item);
    }

    /// <summary>
    /// Updates the rows in place as long as the same artifacts are on offer, which keeps their
    /// order and the scroll position. Equal counts with each row's id still present mean the same
    /// set; going from 1, 2, 3 to 1, 2, 4 fails on 3 and rebuilds the list.
    /// </summary>
    void UpdateArtifactList()
    {
        var candidates = Candidates.ToDictionary(static artifact => artifact.id);
        if (candidates.Count != itemList.Count || !itemList.TrueForAll(item => candidates.ContainsKey(item.curInfo!.id)))
        {
            SetArtifactList();
            return;
        }
        foreach (var item in itemList) item.SetInfo(candidates[item.curInfo!.id], item.curInfo.id == curArtifact?.id);
    }

    void HandleOnButtonCloseList()
    {
        OfferSwitch(false);
        LookAt(Worn);
    }

    /// <summary>An open popup follows to the other artifact's ability.</summary>
    void LookAt(Artifact? artifact)
    {
        // Noted before the page is redrawn, so the redraw cannot affect the answer.
        var isPopupOpen = abilityItem.IsSelected;
        SetBaseInfo(artifact, isUpdate: true);
        HideExpItemList();
        // Acts as a fresh click on the ability, so the host is told about the new artifact's
        // ability and the popup can follow.
        if (isPopupOpen) abilityItem.HandleTargetClick();
    }

    void OfferSwitch(bool isOffered)
    {
        buttonConfirm.Show(isOffered);
        btnCloseList.Show(isOffered);
    }

    void HandleOnButtonCofirmClick()
    {
        if (!ButtonMgr.CheckGameButton(buttonConfirm.Node)) return;
        // What is on the page must be one of the hero's rows, so an artifact merely looked at in
        // the inventory cannot be sent.
        if (curArtifact is null || !itemList.Exists(item => item.curInfo?.id == curArtifact.id)) Log.Error("can not find select item");
        else if (curHero is null) Log.Error("cur hero =null");
        else
        {
            Node.GetUp<GameScreenHero>()?.HidePopInfo();
            // The page does not wait for an answer: the next line applies the same change locally.
            // Refresh shows the worn artifact again if the change is later taken back.
            HeroMessage.SendChangeHeroArtifact(curArtifact.id, curHero.info.id);
            HandleOnArtifactChange(curArtifact.id, curHero.info.id);
        }
    }

    void HandleOnBtnInventoryClick()
    {
        if (inventoryPanel is not { Node.Active: false }) return;
        // Shown before it is opened: activation raises the event that hides the hero's list, and
        // LocateMarked does nothing on an inactive panel.
        inventoryPanel.Show(true);
        inventoryPanel.OnOpen(curArtifact);
        Node.GetUp<GameScreenHero>()?.HidePopInfo();
    }

    void HandleOnInventoryShow()
    {
        // LookAt reopens the popup for a selected ability, so the mark is cleared to keep it
        // closed while browsing.
        abilityItem.SetSelected(false);
        OfferSwitch(false);
        ShowOwnersView(false);
    }

    void HandleOnInventoryClose()
    {
        ShowOwnersView(true);
        HandleOnButtonCloseList();
        // The inventory is still active while its close event runs, so a SetArtifactList on the
        // way would have hidden the list. This sets it once more.
        scrollViewArtifactList.Show(itemList.Count > 1);
    }

    void ShowOwnersView(bool isOwners)
    {
        // One row or none keeps the list hidden even in the owner's view.
        scrollViewArtifactList.Show(isOwners && itemList.Count > 1);
        btnInventory.Show(isOwners);
        iconOwner.Show(!isOwners);
    }
}
