/*
 * Draws both teams and lets the player mark the opponent's heroes until he is ready. A click goes
 * to the provider, which reports the new bans through onHeroBanChanged; only that event changes
 * the marks and the ready button. SetContent skips the redraw while its own team and the ready
 * state are unchanged.
 */
namespace Quarnel;

/// <summary>Both players' heroes, of whom each takes two away from the other.</summary>
public sealed class UITournamentBanItem : Component, IHeroPicker
{
    const int BANS = 2;

    public UITournamentPlayerInfoItem? oppItem, ownItem;
    public Button? readBtn, readyGreyBtn;
    public Grid? oppGrid, ownGrid;
    public Template? heroItemTemplate;

    ITournamentInfoProvider? m_infoProvider;
    bool m_banReady = true;
    List<UIBattlePlayerHeroInfo> m_banHero = [];

    public void SetContent(UITournamentBanInfo? info, ITournamentInfoProvider? infoProvider)
    {
        if (info is null || infoProvider is null) return;
        m_infoProvider = infoProvider;
        // An empty team is never taken as already drawn. Statuses count as well as ids, but the
        // opponent's list is not compared.
        if (info.ownHeroList.Count > 0 && info.banReady == m_banReady && TournamentHeroSlots.AreSame(info.ownHeroList, m_banHero, withStatus: true)) return;
        m_banHero = [.. info.ownHeroList];
        m_banReady = info.banReady;
        ownItem.OrNone()?.SetContent(info.ownInfo);
        oppItem.OrNone()?.SetContent(info.oppInfo);
        CreateSelected(info.ownHeroList, ownGrid, opp: false, clickable: false);
        CreateSelected(info.oppHeroList, oppGrid, opp: true, clickable: !m_banReady);
        // Removing before adding keeps a single subscription, however often the content is set.
        infoProvider.onHeroBanChanged -= HandleTroopSelectedChanged;
        infoProvider.onHeroBanChanged += HandleTroopSelectedChanged;
        // One ban of two shows the grey button, two show the real one. Hiding has to follow,
        // because SetReadyState turns one of them on.
        SetReadyState(TournamentMgr.Instance.GetOppBanHeroesId()?.Count == BANS);
        if (m_banReady) HideReadyButton();
    }

    /// <summary>
    /// No ban list is treated as nobody banned. The grid has as many slots as heroes may be
    /// entered, so a smaller team ends in empty ones.
    /// </summary>
    public void CreateSelected(List<UIBattlePlayerHeroInfo>? heros, Grid? grid, bool opp, bool clickable)
    {
        var tournament = TournamentMgr.Instance;
        var banned = (opp ? tournament.GetOppBanHeroesId() : tournament.GetOwnBanHeroesId()) ?? [];
        TournamentHeroSlots.Fill(grid, heroItemTemplate, heros, tournament.GetMaxApplyCount(), clickable, statusOf: hero => StatusOf(hero.id, banned));
    }

    public void SetReadyState(bool ready)
    {
        readBtn.Show(ready);
        readyGreyBtn.Show(!ready);
    }

    public void HideReadyButton()
    {
        readBtn.Show(false);
        readyGreyBtn.Show(false);
    }

    protected override void OnCreated()
    {
        readBtn?.OnClick.Add(() => m_infoProvider?.SendBanReady());
        readyGreyBtn?.OnClick.Add(static () => GameUI.Warn("TOURNAMENT/TIP_BAN_NOT_READY_OK"));
    }

    /// <summary>
    /// Forgetting the drawn team makes the next SetContent draw again.
    /// </summary>
    protected override void OnDisabled()
    {
        m_banReady = false;
        m_banHero = [];
    }

    static HeroItemStatus StatusOf(string id, List<string> banned) => banned.Contains(id) ? HeroItemStatus.Invalid : HeroItemStatus.Common;

    public void OnHeroSelectedClicked(string id) => m_infoProvider?.HeroBanSelected(id);

    void HandleTroopSelectedChanged(List<string>? banIds)
    {
        if (!IsLive || banIds is not { Count: > 0 }) return;
        SetReadyState(banIds.Count == BANS);
        if (m_banReady) HideReadyButton();
        foreach (var item in oppGrid.OrNone()?.Node.GetAllDown<UIBattlePlayerHeroItem>() ?? [])
        {
            // Slots without a hero are passed over, or they would become clickable and lose their
            // empty status.
            if (item.heroID == "") continue;
            item.SetClickable(true);
            item.SetStatus(StatusOf(item.heroID, banIds));
        }
    }
}
