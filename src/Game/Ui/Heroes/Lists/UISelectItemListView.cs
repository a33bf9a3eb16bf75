/*
 * Shows heroes as a row of portraits and tells the host which one is chosen. SetHeroFlowList has
 * to come first: it fills m_heroList in the order of the list it is given, reusing the nodes under
 * the root. Steps, focus and selection by id end in Report, which finds the portrait, asks
 * ButtonMgr and calls ItemSelectCallBack; taps go the same way to ItemClickCallBack. m_curIndex is
 * a place in m_heroList, and UpdateHeroFlowListPos turns it into the strip's position.
 */
namespace Quarnel;

/// <summary>A short strip of heroes with a portrait for each, through which the host's buttons step.</summary>
public sealed class UISelectItemListView : Component, IUnitStrip
{
    public Table? heroFlowListRoot;
    public Template? heroSelectItemTemplate;
    public float dragSelectCD = 0.2f;
    public int heroSelectItemOffest = 140, startOffset = -60;
    /// <summary>A hero has become current; with whether the viewer is to show him.</summary>
    public Action<string, bool> ItemSelectCallBack = static (_, _) => { };
    public Action<string> ItemClickCallBack = static _ => { };
    public bool UseClickCallBack;

    readonly List<UIHeroSelectItem> m_heroList = [];
    /// <summary>
    /// MakeCurrent sets both alike, while HandleHeroDragSelect moves m_curIndex alone.
    /// HeroSelectItemMove takes a difference on release as a change to report, and then levels the
    /// two.
    /// </summary>
    int m_curIndex, m_lastIndex;
    float m_dragSelectTime;
    bool m_isInited;

    public void SetHeroFlowList(IReadOnlyList<UISelectItemBaseInfo> heroList, bool isPeek, bool useClickCallBack)
    {
        UseClickCallBack = useClickCallBack;
        if (heroFlowListRoot?.Node is not { } root) return;
        m_heroList.Clear();
        // Only before the first list: what lies under the root until then was not made by
        // CreateHeroItem. Later the children are kept for reuse.
        if (!m_isInited) QUtility.ClearChildren(root);
        m_isInited = true;

        foreach (var (index, hero) in heroList.Index())
        {
            if (CreateHeroItem(hero, index) is not { } item)
            {
                Log.Error("SelecteItemListView can not create FlowList hero item!");
                return;
            }
            item.useClickCallBack = useClickCallBack;
            item.index = index;
            m_heroList.Add(item);
        }

        // Nodes left from a longer list are switched off, not destroyed: after five heroes, a list
        // of three turns off nodes 3 and 4.
        foreach (var spare in root.Children.Skip(heroList.Count).ToArray()) spare.Active = false;
        // Sets the indices only; no callback runs and no portrait is marked.
        if (isPeek) MakeCurrent(0);
    }

    public UIHeroSelectItem? CreateHeroItem(UISelectItemBaseInfo hero, int index)
    {
        if (heroSelectItemTemplate is null || heroFlowListRoot?.Node is not { } root) return null;
        // Child and hero share an index. A missing child is added at the end, so heroes have to be
        // created in rising order for the two to stay in step.
        var node = root.Children.ElementAtOrDefault(index) ?? UIUtility.AddChild(root, heroSelectItemTemplate)!;
        GameButton.ScriptSetup(node, UIHeroSelectItem.BUTTON + hero.id);
        node.Active = true;
        node.Name = "hero_item" + hero.id;
        if (node.Get<UIHeroSelectItem>() is not { } item) return null;

        item.SetContent(hero);
        item.SetItemSelected(false);
        item.dragView = root;
        return item;
    }

    public void UpdateHeroFlowList(IReadOnlyList<UISelectItemBaseInfo> heroList)
    {
        // Matched by id and not by place. A hero missing from the new list gives null, which
        // SetContent ignores; if an id occurs twice, the last one counts.
        foreach (var item in m_heroList) item.SetContent(heroList.LastOrDefault(hero => hero.id == item.heroId));
    }

    /// <summary>
    /// For an unknown id IndexOf gives -1 and At(-1) gives null, so nothing is updated.
    /// </summary>
    public void UpdateHeroFlowList(UISelectItemBaseInfo heroInfo) => At(IndexOf(heroInfo.id))?.SetContent(heroInfo);

    /// <param name="isLeft">The strip moves left: to the next hero.</param>
    public void HandleHeroDragSelect(bool isLeft)
    {
        var count = m_heroList.Count;
        // With fewer than two heroes there is nowhere to step, and a call within dragSelectCD of
        // the last step is ignored.
        if (count < 2 || Clock.Now < m_dragSelectTime) return;
        // Goes round at both ends. Adding count - 1 steps back without going below zero: with 5
        // heroes, back from 0 gives 4, and on from 4 gives 0.
        m_curIndex = (m_curIndex + (isLeft ? 1 : count - 1)) % count;
        Log.Info($"HandleHeroDragSelect isLeft:{isLeft} curIndex:{m_curIndex}");
        HeroItemSelected(m_curIndex);
        m_dragSelectTime = Clock.Now + dragSelectCD;
    }

    public void HeroItemSelected(int index) => Report(index, id => ItemSelectCallBack(id, true));
    public void HeroItemClicked(int index) => Report(index, ItemClickCallBack);

    public void HeroSelectItemMove(bool drag)
    {
        if (!drag && m_curIndex != m_lastIndex) HeroItemSelected(m_curIndex);
        m_lastIndex = m_curIndex;
    }

    public void HandleOnHeroFocus(string id, IReadOnlyList<UISelectItemBaseInfo> heroList)
    {
        if (!m_isInited)
        {
            Log.Error("HandleOnHeroFocus can not focus when heroList is null!");
            return;
        }

        // Rebuilt before the search, because IndexOf looks through the portraits and the hero may
        // be only in the new list.
        SetHeroFlowList(heroList, isPeek: false, useClickCallBack: false);
        if (IndexOf(id) is >= 0 and var index) HeroItemSelected(index);
        else Log.Error($"HandleOnHeroFocus id ={id} Do not exist!");
    }

    public void UpdateCurrentIndex(string id, bool notice)
    {
        if (IndexOf(id) is not (>= 0 and var index)) return;
        m_heroList[index].SetNotice(notice);
        MakeCurrent(index);
    }

    public void SelectHeroById(string id, bool setViewer)
    {
        UpdateCurrentIndex(id, notice: false);
        // Reports the current index and not the id, so for an unknown id the hero who was already
        // current is reported again.
        Report(m_curIndex, current => ItemSelectCallBack(current, setViewer));
    }

    public void UpdateHeroFlowMaskAlpha()
    {
        if (m_heroList.Count == 0) return;
        // This also changes each portrait's scale, which is why the table is laid out again
        // afterwards.
        foreach (var item in m_heroList) item.SetItemSelected(false);
        Call(nameof(FilterHeroFlowList));
    }

    public void FilterHeroFlowList()
    {
        heroFlowListRoot?.Reposition();
        heroFlowListRoot?.Enabled = true;
    }

    /// <summary>
    /// With the default numbers, index 0 puts the root at x = -60 and index 2 at -60 - 2 * 140 =
    /// -340, so the strip moves left as the index grows.
    /// </summary>
    public void UpdateHeroFlowListPos() =>
        heroFlowListRoot?.Node.LocalPosition = new(startOffset - m_curIndex * heroSelectItemOffest, 0, 0);

    public void MarketingHide(bool show) => heroFlowListRoot.Show(show);
    public List<string> GetCurHeroIdList() => m_heroList.ConvertAll(item => item.heroId);

    public void HandleOnHeroItemClick(int index) => HeroItemClicked(index);

    int IndexOf(string id) => m_heroList.FindIndex(item => item.heroId == id);
    UIHeroSelectItem? At(int index) => m_heroList.ElementAtOrDefault(index).OrNone();

    void MakeCurrent(int index)
    {
        m_curIndex = index;
        m_lastIndex = index;
    }

    /// <summary>
    /// An index outside the list, or a refusal by ButtonMgr, ends this without a callback. The
    /// button name has to be built as in CreateHeroItem, which registers the portrait under it.
    /// </summary>
    void Report(int index, Action<string> tell)
    {
        if (At(index) is not { } item || !ButtonMgr.Instance.NotifyButtonActivate(UIHeroSelectItem.BUTTON + item.heroId)) return;
        tell(item.heroId);
        UpdateHeroFlowMaskAlpha();
    }
}
