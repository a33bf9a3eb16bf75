/*
 * Shows a boss's damage ranking and the player's own place in it, with one tab for the total and
 * one for the best battle. OnOpen draws what the provider already has, then requests fresh data,
 * and OnRankUpdate lifts the mask and draws again. Tabs change m_totalDamage, which selects both
 * the own entry and the list. Rows send replay requests up to this screen, which forwards them to
 * the provider.
 */
namespace Quarnel;

/// <summary>Who has hurt a boss the most, in one battle or in all. The world boss and that of an alliance share it.</summary>
public sealed class GameScreenWorldBossRanking : Component, IGameScreen<IWorldBossRankInfoProvider>, ITabListener
{
    const string TOTAL = "totalDamage", BEST = "maxDamage";

    public Label ownDamageLabel = null!, ownRankLabel = null!;
    public Node? updatingRoot;
    public Label? noBattleYet;
    public Grid? rankListRoot;
    public Template rankListItemPrefab = null!;
    public ScrollView? rankScroll;
    public Button btnBack = null!;
    public TabManager rankTierTab = null!;

    /// <summary>
    /// True is the total on tab 0, false the best battle on tab 1.
    /// </summary>
    bool m_totalDamage = true;
    IWorldBossRankInfoProvider? m_infoProvider;

    public string Context { get; set; } = "";

    public void OnOpen(IWorldBossRankInfoProvider provider)
    {
        m_infoProvider?.OnRankUpdate -= HandleRankUpdate;
        m_infoProvider = provider;
        ShowUpdateMask(true);
        SetContent();
        // Subscribed before the request, so that an answer raised at once is not missed.
        provider.OnRankUpdate += HandleRankUpdate;
        provider.ReqRanking();
    }

    public void SetContent()
    {
        if (m_infoProvider is null) return;
        if (m_infoProvider.GetOwnInfo(m_totalDamage) is { } own)
        {
            ownDamageLabel.Text = UIUtility.StatsFormat(own.damage);
            // A rank of 0 or less stands for no place and is shown as a dash.
            ownRankLabel.Text = own.rank > 0 ? UIUtility.NumFormat(own.rank) : "-";
        }
        // Sent without a message, because OnTabFilterChanged calls SetContent and would lead back
        // here.
        rankTierTab.SwitchToTab(m_totalDamage ? 0 : 1, sendMessage: false);
        UpdateRankListView();
    }

    public void HandleRankUpdate()
    {
        ShowUpdateMask(false);
        SetContent();
    }

    public void OnTabFilterChanged(string filter)
    {
        // An unknown filter keeps the current mode; the screen is merely drawn again.
        if (filter is TOTAL or BEST) m_totalDamage = filter == TOTAL;
        SetContent();
    }

    /// <summary>A row's button has been pressed.</summary>
    public void HandleSiegeRankReplay(long battleId) => m_infoProvider?.ReplayBattle(battleId);

    protected override void OnCreated() => btnBack.OnClick.Add(TurnBack);

    void TurnBack()
    {
        m_infoProvider?.ClearRankList();
        m_infoProvider?.TurnBack();
    }

    void UpdateRankListView()
    {
        if (m_infoProvider is null) return;
        var rows = m_infoProvider.GetRankList(m_totalDamage);
        noBattleYet.Show(rows.Count == 0);
        RowList.Fill(rankListRoot, rankListItemPrefab, rows,
            static (UIWorldBossRankListItem row, UIWorldBossRankListItemInfo player) => row.SetContent(player), rankScroll);
    }

    void ShowUpdateMask(bool isUpdating) => updatingRoot.Show(isUpdating);
}
