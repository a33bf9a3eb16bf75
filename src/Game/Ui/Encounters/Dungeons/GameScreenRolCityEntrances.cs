/*
 * Lists the doors a player can enter and passes his choices on to a provider. OnOpen shows the
 * waiting node until the provider raises OnRolDataReady, and then the grid is filled from
 * GetRolList. A row sends its id up through OnPlayRoL, from where it goes to the provider. The
 * provider and the subscription to it are taken and dropped together.
 */
namespace Quarnel;

/// <summary>The doors under the Root Cellar.</summary>
public sealed class GameScreenRolCityEntrances : Component, IGameScreen<IRolCityEntrancesInfoProvider>
{
    public Node updatingRoot = null!, panelRoot = null!;
    public Button btnBack = null!, btnRanking = null!;
    public ScrollView? scrollView;
    public Grid itemRoot = null!;
    public Template itemPrefab = null!;

    IRolCityEntrancesInfoProvider? m_infoProvider;

    public string Context { get; set; } = "";

    public void OnOpen(IRolCityEntrancesInfoProvider provider)
    {
        // Comes before the new provider is stored, or a second OnOpen would leave the handler
        // attached to the earlier one.
        DropProvider();
        m_infoProvider = provider;
        provider.OnRolDataReady += HandleRolDataReady;
        SetWaiting(true);
    }

    /// <summary>Called by an entry.</summary>
    public void OnPlayRoL(string rolId) => m_infoProvider?.Play(rolId);

    protected override void OnCreated()
    {
        btnBack.OnClick.Add(() => m_infoProvider?.TurnBack());
        btnRanking.OnClick.Add(static () => GameUI.OpenDialog("PvpRankingRol"));
    }

    protected override void OnDisabled()
    {
        // While the UI is hidden the subscription stays, so data that arrives then still fills the
        // list.
        if (GameUI.IsVisible) DropProvider();
    }

    void HandleRolDataReady()
    {
        if (m_infoProvider is null) return;
        SetWaiting(false);
        CreatItems(m_infoProvider.GetRolList());
    }

    void CreatItems(List<UIRolListItemInfo> list) => RowList.Fill(itemRoot, itemPrefab, list,
        static (UIRolListItem row, UIRolListItemInfo info) =>
        {
            row.Node.Name = "rol_" + info.rolId;
            row.SetContent(info);
        }, scrollView);

    void SetWaiting(bool isWaiting)
    {
        updatingRoot.Active = isWaiting;
        panelRoot.Active = !isWaiting;
    }

    void DropProvider()
    {
        m_infoProvider?.OnRolDataReady -= HandleRolDataReady;
        m_infoProvider = null;
    }
}
