/*
 * Keeps one arrow item for each entrance type that has had something to show, and seats it in a
 * slot at the hub's edge. SetContent subscribes to the provider and asks it for a full report;
 * HandleEntranceUpdate then makes or refreshes the item of the reported type and hands it to
 * Place. UpdateChapter seats the existing items again when the page changes. The claims in
 * entranceSlotList, written by Place and read by CheckSlot, keep two items out of one slot.
 */
namespace Quarnel;

/// <summary>The hub's edges: an arrow for each entrance that lies on another page, about as high as it lies there.</summary>
public sealed class UIRegionEntranceHelper : Component
{
    const int NO_CHAPTER = -1, NO_SLOT = -1;

    public Template entranceItemTemplate = null!;
    public Node[] slots = [];       // left and right in turn

    readonly Dictionary<UIEntranceType, UIRegionEntranceItem> entranceList = [];
    readonly Dictionary<UIEntranceType, int> entranceSlotList = [];     // an item keeps its slot while it is hidden
    int m_curChapter = NO_CHAPTER;
    IRegionEntranceInfoProvider? m_infoProvider;

    /// <summary>With the chapter that the arrow points to.</summary>
    public event Action<int>? onEntranceClicked;

    /// <summary>
    /// The old provider is dropped first, so passing the same one twice leaves a single
    /// subscription. Null only unsubscribes, and the arrows stay as they last were.
    /// </summary>
    public void SetContent(IRegionEntranceInfoProvider? entranceInfoProvider)
    {
        DropProvider();
        m_infoProvider = entranceInfoProvider;
        if (m_infoProvider is null) return;
        m_infoProvider.onEntranceUpdate += HandleEntranceUpdate;
        foreach (var type in entranceList.Keys.ToArray()) HandleEntranceUpdate(type);       // what has ended meanwhile may never report
        m_infoProvider.SendEntranceUpdateReq(UIEntranceType.All);
    }

    public void UpdateChapter(int chapter)
    {
        m_curChapter = chapter;
        foreach (var item in entranceList.Values)
        {
            item.UpdateArrow(chapter);
            Place(item);
        }
    }

    public UIRegionEntranceItem? GetEntranceItem(UIEntranceType entranceType) => entranceList.GetValueOrDefault(entranceType);

    /// <summary>
    /// The provider is forgotten as well, so after a disable SetContent must be called again before
    /// updates arrive.
    /// </summary>
    protected override void OnDisabled() => DropProvider();

    void DropProvider()
    {
        if (m_infoProvider is not null) m_infoProvider.onEntranceUpdate -= HandleEntranceUpdate;
        m_infoProvider = null;
    }

    /// <summary>
    /// An entrance that has ended comes back as null: an item already made is then emptied and
    /// hidden, and none is made for it.
    /// </summary>
    void HandleEntranceUpdate(UIEntranceType entranceType)
    {
        var entrance = m_infoProvider?.GetRegionEntranceItemInfo(entranceType, NO_CHAPTER);
        var item = GetEntranceItem(entranceType) ?? (entrance is null ? null : AddRegionEntranceItem(entranceType));
        if (item is null) return;
        // Content goes in before the placing, because Place reads item.Info.
        item.SetContent(entrance, m_curChapter);
        Place(item);
    }

    UIRegionEntranceItem AddRegionEntranceItem(UIEntranceType type)
    {
        var item = entranceList[type] = entranceItemTemplate.Make(Node).Get<UIRegionEntranceItem>()!;
        item.timeEndFunc = HandleTimeEndFunc;
        // Being set before the first SetContent, this turns the item into an arrow and keeps it
        // from registering as a scripted button.
        item.TargetClickFunc = HandleTargetClickFunc;
        return item;
    }

    void Place(UIRegionEntranceItem item)
    {
        // NO_SLOT stands for both cases, an entrance not to be shown here and a side with no free
        // slot; either way the item is hidden.
        var slot = item.Info is { } entrance && entrance.ShowOnMenu(m_curChapter) ? FindSlot(entrance) : NO_SLOT;
        item.Show(slot != NO_SLOT);
        if (slot == NO_SLOT) return;
        // Overwriting the claim also frees the slot that the item held before.
        entranceSlotList[item.Info!.type] = slot;
        item.Node.SetParent(slots[slot], keepWorld: false);
        item.Node.LocalPosition = default;
    }

    /// <summary>The free one on its side that is nearest to its height.</summary>
    int FindSlot(UIRegionEntranceItemInfo entrance)
    {
        var best = NO_SLOT;
        var least = float.MaxValue;
        // Even slots are left and odd ones right, so with six slots a left entrance tries 0, 2 and
        // 4, and a right one 1, 3 and 5.
        for (var i = entrance.ShowOnLeft(m_curChapter) ? 0 : 1; i < slots.Length; i += 2)
        {
            var distance = Math.Abs(slots[i].LocalPosition.Y - entrance.targetHeight);
            // At equal distance the earlier slot wins.
            if (distance >= least || !CheckSlot(entrance.type, i)) continue;
            best = i;
            least = distance;
        }
        return best;
    }

    /// <summary>
    /// An item's own claim does not count against it, so it may stay where it is.
    /// </summary>
    bool CheckSlot(UIEntranceType type, int slotId) => !entranceSlotList.Any(claim => claim.Value == slotId && claim.Key != type);

    /// <summary>It goes at once, even where its source has nothing new to report.</summary>
    void HandleTimeEndFunc(UIEntranceType entranceType)
    {
        HandleEntranceUpdate(entranceType);
        m_infoProvider?.SendEntranceUpdateReq(entranceType);
    }

    void HandleTargetClickFunc(UIEntranceType entranceType)
    {
        if (GetEntranceItem(entranceType)?.Info is { } entrance) onEntranceClicked?.Invoke(entrance.targetChapter);
        else Log.Error($"UIRegionEntranceHelper.HandleTargetClickFunc() not exist item which entranceType = {entranceType}");
    }
}
