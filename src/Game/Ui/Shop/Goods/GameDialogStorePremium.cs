/*
 * Lists one category of premium goods at a time from the provider it was opened with. Opening
 * shows the waiting sign until PremiumDataReady comes, which picks the provider's tab and fills
 * the list. Later tab changes fill it anew, and single updates go to the row named after the
 * item's id.
 */
namespace Quarnel;

/// <summary>The premium shop's lists as a dialog.</summary>
public sealed class GameDialogStorePremium : Component, IGameDialog<IStorePremiumInforProvider>, ITabListener, IPremiumShelf
{
    public Button? btnClose;
    public Grid? itemRoot;
    public ScrollView? itemScrollView;
    public Template? itemPrefab;
    public Node? updatingRoot, panelRoot;
    public TabManager? tabMgr;

    string m_type = "";
    IStorePremiumInforProvider? m_infoProvider;

    public void OnOpen(IStorePremiumInforProvider provider)
    {
        DropProvider();
        m_infoProvider = provider;
        updatingRoot.Show(true);
        panelRoot.Show(false);
        provider.UpdateItem += HandleUpdateItem;
        provider.PremiumDataReady += HandleDataReady;
    }

    public void OnTabFilterChanged(string filter)
    {
        if (m_infoProvider is null) return;
        m_type = filter;
        RowList.Fill(itemRoot, itemPrefab, m_infoProvider.GetStorePremiumItems(m_type),
            static (UIStoreItemPremium widget, UIStoreItemPremiumInfo item) =>
            {
                // HandleUpdateItem finds a row by template name plus id, "Row" and "a1" giving
                // "Rowa1", so the row's name must start out as the template's.
                widget.Node.Name += item.id;
                widget.SetInfo(item, showBuyResIcon: false);
            }, itemScrollView);
    }

    public void PremiumItemClick(string itemId) => m_infoProvider?.ShowDetail(itemId);

    protected override void OnCreated() => btnClose?.OnClick.Add(static () => GameUI.CloseDialog("StorePremium"));

    protected override void OnDisabled()
    {
        // While the whole UI is hidden the provider stays subscribed.
        if (GameUI.IsVisible) DropProvider();
    }

    void DropProvider()
    {
        m_infoProvider?.UpdateItem -= HandleUpdateItem;
        m_infoProvider?.PremiumDataReady -= HandleDataReady;
        m_infoProvider = null;
    }

    void HandleDataReady(bool ready)
    {
        if (!ready || m_infoProvider is null) return;
        updatingRoot.Show(false);
        // The switch sends no message, so OnTabFilterChanged is called by hand below.
        tabMgr?.SwitchToTab(m_infoProvider.shopTypeStr, sendMessage: false);
        panelRoot.Show(true);
        OnTabFilterChanged(m_infoProvider.shopTypeStr);
    }

    /// <summary>
    /// An item without a row in the shown list is passed over.
    /// </summary>
    void HandleUpdateItem(UIStoreItemPremiumInfo item) =>
        itemRoot?.Node.Child(itemPrefab?.Name + item.id)?.Get<UIStoreItemPremium>()?.SetInfo(item, showBuyResIcon: false);
}
