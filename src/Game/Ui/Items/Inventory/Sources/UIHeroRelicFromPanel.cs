/*
 * Builds one row per source of an item and follows the held count while the panel is up.
 * SetContent draws the detail and then subscribes to its onItemUpdate; Release ends that
 * subscription before the next detail and when the panel is disabled. A row's click climbs to
 * OnFromItemLinkClicked, which passes the link to the detail in m_detail and closes the panel
 * unless it is refused. GameScreenHero is told of both ways out, with true for a followed link and
 * false for a plain close.
 */
namespace Quarnel;

/// <summary>Lists where an item can be had, and keeps count of how many the player holds meanwhile.</summary>
public class UIHeroRelicFromPanel : Component
{
    public Template? fromTemplate;
    public Label? labelName, labelOwned, labelEmpty;
    public UIInventoryItem? headerItemNormal, headerItemStone, headerItemShard, headerItemScroll;
    public Node? fromTable;
    public ScrollView? scrollView;
    public Button? buttonClose;
    public UIGameResourcePanel? resPanel;
    public UIHeroAbilityPanel? abilityPanel;

    UIInventoryItemDetail? m_detail;

    public virtual void CloseDialog() => Node.Active = false;

    /// <summary>
    /// A null detail refreshes the resource panel and stops there, so the former item stays drawn
    /// and subscribed.
    /// </summary>
    public virtual void SetContent(UIInventoryItemDetail? detail)
    {
        SetResource(true);
        if (detail is null || fromTable is null) return;
        labelName.Write(UIUtility.GetLocal(detail.name));
        labelOwned.Write(detail.quantity.ToString());
        ShowHeader(detail);
        CreateFroms(detail.froms);
        labelEmpty.Show(detail.froms.Count == 0);
        LayOut();

        // Release unsubscribes from whatever m_detail holds, so it must run before the new detail
        // is stored. Showing the same detail twice therefore leaves one subscription.
        Release();
        m_detail = detail;
        detail.onItemUpdate += HandleOnItemUpdate;
    }

    public void SetResource(bool isInit) => resPanel?.SetResource(isInit);

    protected override void OnCreated() => buttonClose?.OnClick.Add(HandleClose);

    protected override void OnDisabled() => Release();

    protected void LayOut()
    {
        fromTable?.Get<Arrangement>()?.Reposition();
        scrollView?.ResetPosition();
    }

    /// <summary>The way back stays marked, so that the hero screen shows the sources again on the player's return.</summary>
    public void OnFromItemLinkClicked(string linkStr)
    {
        var screen = Node.GetUp<GameScreenHero>();
        screen?.OnHeroRelicFromViewClose(true);
        // Just a plain false takes the mark back and keeps the panel open. Without a detail the
        // test reads null == false, which doesn't hold, so the panel closes.
        if (m_detail?.NotifyLinkSelected(linkStr) == false) screen?.OnHeroRelicFromViewClose(false);
        else CloseDialog();
    }

    void ShowHeader(UIInventoryItemDetail detail)
    {
        var header = detail switch
        {
            UIInventoryItemDetailStone => headerItemStone,
            UIInventoryItemDetailShard => headerItemShard,
            UIInventoryItemDetailScroll => headerItemScroll,
            _ => headerItemNormal,
        };
        // All four headers are visited, so the one left from an earlier item is hidden.
        foreach (var other in (UIInventoryItem?[])[headerItemNormal, headerItemStone, headerItemShard, headerItemScroll])
            other.Show(other == header);
        header?.SetInfo(detail, showQuantity: false);
    }

    void CreateFroms(List<UIInventoryItemDetailFrom> froms)
    {
        QUtility.ClearChildren(fromTable);
        foreach (var from in froms) fromTemplate?.Make<UIInventoryInfoFrom>(fromTable).SetInfo(from);
    }

    void HandleOnItemUpdate()
    {
        if (m_detail is null || !Node.ActiveInScene) return;
        // The new count is written into the detail itself, which its other holders see too. A
        // missing player or item counts as 0.
        m_detail.quantity = PlayerMgr.GetLocalPlayer()?.GetItem(m_detail.id)?.number ?? 0;
        labelOwned.Write(m_detail.quantity.ToString());
        abilityPanel?.SetStoneLabel();
    }

    void HandleClose()
    {
        // Dropped here and not in CloseDialog, so a followed link leaves this state in place.
        PlayerSnapshot.Instance.States.Remove("AddHeroStoneLink");
        Node.GetUp<GameScreenHero>()?.OnHeroRelicFromViewClose(false);
        CloseDialog();
    }

    void Release()
    {
        m_detail?.onItemUpdate -= HandleOnItemUpdate;
        m_detail = null;
    }
}
