/*
 * Shows the player's attack and defence battles with his rank, rating, level and name. OnOpen puts
 * up the updating mask and asks the provider for the history; Fill then shows the panel, either on
 * the provider's completion event or when the request comes back with an error. Fill begins with
 * the attacks, and later tab changes rebuild the list through BuildList.
 */
namespace Quarnel;

/// <summary>All of the player's arena battles.</summary>
public class GameScreenHistory : Component, IGameScreen<IPvpHistoryInfoProvider>, ITabListener
{
    public Grid? historyRoot;
    public ScrollView? historyScrollView;
    public Template? historyItemPrefab;
    public Button? btnReturn;
    public Node? updatingRoot, panelRoot, emptyMark;
    public Label? playerName, playerLevel, rankValue, ratingValue;
    public TabManager? tabMgr;

    IPvpHistoryInfoProvider? m_infoProvider;

    public string Context { get; set; } = "";

    public virtual void OnButtonCloseClick() => ClientContext.Instance.SwitchOut(ContextNodeType.None);

    public void OnOpen(IPvpHistoryInfoProvider provider)
    {
        Unbind();
        m_infoProvider = provider;
        updatingRoot.Show(true);
        panelRoot.Show(false);
        provider.onHistoryUpdateComplete += Fill;
        provider.RequestUpdateHistory(error =>
        {
            // Success is left to the completion event, so that the list is not filled twice. On an
            // error the mask still goes, and what the provider already holds is shown.
            if (error != ErrorCode.NONE) Fill();
        });
    }

    public void OnTabFilterChanged(string filter)
    {
        if (m_infoProvider is not { } provider) return;
        switch (filter)
        {
            case "attack": BuildList(provider.GetAttackHistoryList(), isDefender: false); break;
            case "defend": BuildList(provider.GetDefendHistoryList(), isDefender: true); break;
            default: BuildList([], isDefender: false); break;
        }
    }

    protected override void OnCreated() => btnReturn?.OnClick.Add(OnButtonCloseClick);

    /// <summary>
    /// Only destruction or a new opening unbinds, so an update that arrives while the screen is
    /// hidden still fills it.
    /// </summary>
    protected override void OnDestroyed() => Unbind();

    void Unbind()
    {
        m_infoProvider?.onHistoryUpdateComplete -= Fill;
        m_infoProvider = null;
    }

    void Fill()
    {
        if (m_infoProvider is not { } provider) return;
        updatingRoot.Show(false);
        panelRoot.Show(true);
        // Sends no message, since the attack list is built below and OnTabFilterChanged would
        // build it again.
        tabMgr?.SwitchToTab(0, sendMessage: false);
        rankValue.Write(provider.rank.ToString());
        ratingValue.Write(provider.rating.ToString());
        playerLevel.Write(provider.level.ToString());
        playerName.Write(provider.nameStr);
        BuildList(provider.GetAttackHistoryList(), isDefender: false);
    }

    void BuildList(IReadOnlyCollection<UIReplayInfo>? battles, bool isDefender)
    {
        RowList.Fill(historyRoot, historyItemPrefab, battles, (UIPvpHistroyItem row, UIReplayInfo battle) =>
        {
            // The row is handed only the battle, so the side must be written into it before
            // SetContent.
            battle.isDefender = isDefender;
            row.SetContent(battle);
        }, historyScrollView);
        emptyMark.Show(battles is not { Count: > 0 });
    }
}
