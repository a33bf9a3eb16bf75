/*
 * Holds a list of unit records and shows them as portraits through a wrap list, with one of them
 * current. SetHeroFlowList loads a list and gives the wrap list SetWrapItem as its render
 * callback; HeroItemSelected moves the current place and reports it through ItemSelectCallBack.
 * The current unit is kept twice, as an index and as an id: MakeCurrent sets both from the list,
 * and FollowCurrentUnit finds the index again by the id when another list has moved the unit. New
 * selections and freshly rendered tiles raise m_isDirty.
 */
namespace Quarnel;

/// <summary>The strip of portraits on the hero screen. One is current; a tap or a drag chooses another.</summary>
public sealed partial class UIUnitSelectViewer : Component, IUnitStrip
{
    const float SMALL_ITEM_SCALE = 0.75f, BOUNDS_SCALE = 0.5f;
    const int DEPTH_ABOVE_LIST = 10;

    public UIWrapListHelper itemWrapHelper = null!;
    public Node? unitPanelRoot;
    public float curItemScale = 1;
    public string curMaskName = "";
    /// <summary>A unit has become current; with whether the viewer is to show it.</summary>
    public Action<string, bool> ItemSelectCallBack = static (_, _) => { };

    readonly List<UIHeroSelectItem> m_items = [];
    List<UISelectItemBaseInfo> m_itemInfoList = [];
    int m_curIndex;
    string m_curUnitId = "";
    bool m_isDirty;

    public int CurIndex => m_curIndex;

    UISelectItemBaseInfo? Current => EntryAt(m_curIndex);

    public void SetHeroFlowList(List<UISelectItemBaseInfo> heroList, bool resetCurIndex, bool setViewer)
    {
        // An empty list, a missing panel root or an unknown first unit leaves the strip as it was.
        // The first record decides the look for the whole list, and that must be settled before
        // tiles are rendered, because SetWrapItem gives them curItemScale.
        if (heroList.Count == 0 || unitPanelRoot == null || HeroMgr.GetDef(heroList[0].id) is not { } first) return;
        ChooseLook(first.unitClass);
        m_itemInfoList = heroList;
        itemWrapHelper.OnRenderEvent = SetWrapItem;
        itemWrapHelper.scrollView!.OnWheel = HandleWheel;
        itemWrapHelper.RefreshCount(heroList.Count, resetPosition: true);
        m_starOffset = CalStarOffSet(heroList.Count);
        m_isPicked = false;

        if (resetCurIndex)
        {
            HeroItemSelected(0, move: true, setViewer);
            return;
        }
        // On this path the current unit is kept by its id and ItemSelectCallBack is not called. If
        // the id is not in the new list, the index stays, and Current is null once it lies past
        // the end.
        FollowCurrentUnit();
        PositionToCurIndex();
    }

    public void OnHeroSummon(List<UISelectItemBaseInfo> heroList, string id)
    {
        m_curUnitId = id;
        // The place is looked up in the new list before that list is loaded, so tiles rendered
        // meanwhile already compare with the right index. An id that is not found falls back to
        // the first place.
        m_curIndex = Math.Max(0, heroList.FindIndex(entry => entry.id == id));
        SetHeroFlowList(heroList, resetCurIndex: false, setViewer: true);
        HeroItemSelected(m_curIndex, move: true, setViewer: false);
    }

    /// <summary>
    /// Order does not matter: [a, b] matches [b, a]. The equal counts stand in for a check in the
    /// other direction, which relies on ids being unique in each list.
    /// </summary>
    public bool ListsThese(List<UISelectItemBaseInfo> units) =>
        units.Count == m_itemInfoList.Count && m_itemInfoList.TrueForAll(shown => units.Exists(unit => unit.id == shown.id));

    /// <summary>Takes over what the records say; the strip keeps its order and its length.</summary>
    public void UpdateHeroFlowList(List<UISelectItemBaseInfo> unitList)
    {
        FollowCurrentUnit();
        // A unit that unitList lacks keeps its old record, and one that only unitList has is not
        // added. No place changes, so the index found above stays right.
        m_itemInfoList = m_itemInfoList.ConvertAll(shown => unitList.Find(unit => unit.id == shown.id) ?? shown);
        Redraw();
    }

    public void UpdateHeroFlowList(UISelectItemBaseInfo heroInfo)
    {
        if (IndexOf(heroInfo.id) is not (>= 0 and var index)) return;
        // Writes into the list held here, which is the very list that SetHeroFlowList was given
        // until a merge replaces it with a new one.
        m_itemInfoList[index] = heroInfo;
        Redraw();
    }

    /// <summary>The host is not told.</summary>
    public void UpdateCurrentIndex(string id)
    {
        if (IndexOf(id) is not (>= 0 and var index)) return;
        MakeCurrent(index);
        PositionToCurIndex();
    }

    /// <summary>
    /// An unknown id becomes -1, which HeroItemSelected ignores.
    /// </summary>
    public void SelectUnitById(string id, bool setViewer) => HeroItemSelected(IndexOf(id), move: true, setViewer);

    public void HandleOnHeroFocus(string id, List<UISelectItemBaseInfo> heroList)
    {
        UpdateHeroFlowList(heroList);
        if (IndexOf(id) is >= 0 and var index) HeroItemSelected(index, move: true, setViewer: true);
        else Log.Error($"HandleOnHeroFocus id ={id} Do not exist!");
    }

    public void RefreshHeroItemNotify(bool notice)
    {
        if (Current is not { } current) return;
        foreach (var item in Items())
            if (item.heroId == current.id) item.SetNotice(notice);
    }

    /// <summary>
    /// The index and the id change before the callback runs, so a listener that reads CurIndex sees
    /// the new place. Choosing the current unit again calls the listener again.
    /// </summary>
    public void HeroItemSelected(int index, bool move, bool setViewer)
    {
        if (EntryAt(index) is not { } entry) return;
        MakeCurrent(index);
        m_isMoving = move;
        ItemSelectCallBack(entry.id, setViewer);
    }

    /// <summary>The current portrait stands out, and lies over its neighbours.</summary>
    public void SetItemSelected()
    {
        if (Current is not { } current) return;
        // Depth falls by one for each place away from the current one. With a panel depth of 5,
        // the current portrait gets 15, both neighbours 14 and the next ones 13.
        var top = (itemWrapHelper.panel?.Depth ?? 0) + DEPTH_ABOVE_LIST;
        foreach (var item in Items())
        {
            item.SetMask(curMaskName);
            item.SetItemSelected(item.heroId == current.id);
            item.Node.Get<Panel>()?.Depth = top - Math.Abs(item.index - m_curIndex);
        }
    }

    public void SetWrapItem(Node obj, int index)
    {
        if (EntryAt(index) is not { } entry) return;
        obj.Name = entry.id;
        if (obj.Get<UIHeroSelectItem>() is { } item)
        {
            item.SetContent(entry);
            item.SetItemScale(curItemScale);
            item.dragView = unitPanelRoot;
            item.useClickCallBack = true;
            item.index = index;
            item.SetItemSelected(index == m_curIndex);
        }
        GameButton.ScriptSetup(obj, UIHeroSelectItem.BUTTON + entry.id, BOUNDS_SCALE);
        m_isDirty = true;
    }

    public void HandleOnHeroItemClick(int index)
    {
        HeroItemSelected(index, move: true, setViewer: true);
        SetItemSelected();
    }

    /// <summary>
    /// Any other class keeps the scale and the mask of the last list.
    /// </summary>
    void ChooseLook(UnitClass unitClass)
    {
        if (unitClass is UnitClass.STRUCTURE or UnitClass.SPELL)
        {
            curItemScale = SMALL_ITEM_SCALE;
            curMaskName = UIUtility.SQUARE_BLOCK_SPR;
        }
        else if (unitClass is UnitClass.HERO or UnitClass.TROOP)
        {
            curItemScale = 1;
            curMaskName = UIUtility.DIAMOND_BLOCK_SPR;
        }
    }

    void Redraw()
    {
        itemWrapHelper.RefreshCurrentPage();
        PositionToCurIndex();
    }

    void MakeCurrent(int index)
    {
        m_curIndex = index;
        m_curUnitId = m_itemInfoList[index].id;
        m_isDirty = true;
    }

    /// <summary>Answers whether the current unit was found at another place of the list.</summary>
    bool FollowCurrentUnit()
    {
        // With "b" current at index 1 of [a, b], a new list [b, a] has a at index 1, so the search
        // finds "b" at 0 and moves there. False means either that the unit has not moved or that
        // it is not in the list.
        if (Current?.id == m_curUnitId || IndexOf(m_curUnitId) is not (>= 0 and var index)) return false;
        MakeCurrent(index);
        return true;
    }

    int IndexOf(string id)
    {
        for (var i = 0; i < m_itemInfoList.Count; i++)
            if (m_itemInfoList[i].id == id) return i;
        return -1;
    }

    UISelectItemBaseInfo? EntryAt(int index) => index >= 0 && index < m_itemInfoList.Count ? m_itemInfoList[index] : null;

    List<UIHeroSelectItem> Items()
    {
        // One list is refilled at each call, so a result holds only until the next call; calling
        // this inside a loop over its result would break that loop.
        m_items.Clear();
        Node.GetAllDown(m_items);
        return m_items;
    }
}
