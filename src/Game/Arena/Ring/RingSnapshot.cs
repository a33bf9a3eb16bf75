/*
 * Feeds the town's arena screen for one chapter, chosen when the object is made. A PVPNodeSnapShot
 * does the asking and paying, and RingRankings shares it for the board. The constructor sends the
 * first search and the price question; answers come back through events, after which the screen
 * reads the match list again. The screen names an opponent by his position in that list, which
 * OpponentAt turns back into a team.
 */
namespace Quarnel;

/// <summary>
/// The Ring in the town: three opponents on the ground that the player has reached last.
/// What it opens is a thread of its own, so that every way back ends here and not on the road.
/// </summary>
public sealed class RingSnapshot : IBattlePvpInfoProvider
{
    /// <summary>
    /// The place index -1 belongs to none of a chapter's places, since the Ring has opponents but
    /// no spot on the road.
    /// </summary>
    const int FIRST_CHAPTER = 1, LAST_CHAPTER = 5, NO_PLACE = -1;

    readonly PVPNodeSnapShot m_place;
    readonly RingRankings m_rankings;
    /// <summary>
    /// Set by an initializer, thus before the constructor's body, which needs it for the place. It
    /// stays the same for the object's life, even if the player gains another ground.
    /// </summary>
    readonly int m_chapter = LastChapterHeld();

    /// <summary>Asks for the opponents and for the price of tickets.</summary>
    public RingSnapshot()
    {
        m_place = new(m_chapter, NO_PLACE, isAttack: true);
        m_rankings = new(m_place);
        // Attached before the search is sent, so that no answer can come before somebody listens.
        m_place.OnOpponentChanged += () => OnPvpMatchRefresh?.Invoke();
        // With getCur true this asks for the present opponents and doesn't pay for others.
        m_place.SendSearchOpponent(getCur: true, HandleSearchAnswer);
        m_place.SendRefill(query: true);
    }

    public event Action? OnPvpMatchRefresh, OnPvpMatchSelectViewRefresh;

    public int ticketCost => m_place.ticketCost;
    public int ticket => m_place.ticket;
    public int maxTicket => m_place.maxTicket;
    public int gold => m_place.elementCurrrency;
    public int refreshCost => m_place.refreshCost;
    public int refillCost => m_place.refillCost;
    public int rating => m_place.rating;
    public Element element => m_place.element;
    public bool towerNotice => false;
    /// <summary>
    /// With the fallback of 0 the tower is open to each level from 0 up.
    /// </summary>
    public bool towerLock => PlayerMgr.LocalPlayerLevel < GameCore.Configuration.GetInt("TowerUnlockLv", 0);

    /// <summary>The defence; without one, those who attack.</summary>
    public UIPVPPlayerTeamInfo GetOwnTeam()
    {
        var isDefended = PvpMgr.Instance.HasDefense(m_chapter);
        var team = isDefended && PvpMgr.Instance.GetOwnInfo(m_chapter) is { } defence ? Describe(defence) : new();
        // Leaves with the described defence, or with an empty team if there is no player to take
        // the heroes from.
        if (isDefended || PlayerMgr.GetLocalPlayer() is not { } player) return team;
        team.name = player.name;
        team.level = player.level;
        // A team snapshot made just for this supplies the heroes selected for an attack.
        team.heroes = new PvpEditTeamSnapshot(m_chapter, "", "").GetSelectedUnits(UnitClass.HERO);
        // These heroes are listed without a formation, so their positions are set to 0.
        foreach (var hero in team.heroes) hero.column = hero.row = 0;
        return team;
    }

    /// <summary>
    /// GetOpponentInfos joins the lists of all chapters, so the others are filtered out. The order
    /// matters, as positions in this list serve as keys.
    /// </summary>
    public List<UIPVPPlayerTeamInfo> GetMatchList() =>
        PvpMgr.GetOpponentInfos().FindAll(opponent => opponent.pvpChapter == m_chapter).ConvertAll(Describe);

    /// <summary>
    /// The key is a position as text: "0" is the first opponent. False if nobody stands there.
    /// </summary>
    public bool Fight(string key)
    {
        if (OpponentAt(key) is not { } opponent) return false;
        // The id goes in as retryId with an empty challengeId, so AskForOpponent sends the retry
        // request for this opponent.
        ClientContext.Instance.SwitchIn(ContextNodeType.CampaignEditTeam, new()
        {
            Snapshot = new PvpEditTeamSnapshot(m_chapter, "", opponent.playerID), IsThread = true, BI = "pvp_battle_attack",
        });
        return true;
    }

    public bool SelectOpponent(string key)
    {
        // Only checks that the key is valid; the choice itself is not stored here.
        if (OpponentAt(key) is null) return false;
        OnPvpMatchSelectViewRefresh?.Invoke();
        return true;
    }

    /// <summary>
    /// A refusal ends in HandleSearchAnswer, like that of the first search.
    /// </summary>
    public bool Refresh() => m_place.Refresh(HandleSearchAnswer);

    public bool Refill()
    {
        m_place.SendRefill(query: false);
        return true;
    }

    public bool Rankings()
    {
        // Hands over the same rankings object each time, so the board works with this screen's
        // place.
        ClientContext.Instance.SwitchIn(ContextNodeType.PvpRanking, new() { Snapshot = m_rankings, IsThread = true });
        return true;
    }

    public bool History()
    {
        ClientContext.Instance.SwitchIn(ContextNodeType.PvpHistory, new() { IsThread = true });
        return true;
    }

    public bool Back()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    public bool Rule()
    {
        GameUI.OpenDialog("Rule", new UIRuleInfo { title = "PVP/PVP_SEIGE", content = "RULE/PVP_CONTENT" });
        return true;
    }

    public bool Redeem()
    {
        StoreMgr.Instance.OpenStore(StoreMgr.S_PVP_STORE_NAME, "screen_pvpsetup_btn_redeem");
        return true;
    }

    public bool EditTeam()
    {
        // A defence can be set only on a ground with points left; otherwise the player is warned
        // and nothing opens.
        if (PvpMgr.Instance.HasDefensePoint(m_chapter)) return m_place.OpenDefence(isThread: true);
        GameUI.Warn("PVP/NO_GROUND");
        return false;
    }

    /// <summary>A tower stands in the defence like everybody else.</summary>
    public bool EditTower() => EditTeam();

    public void OnScreenVisable() { }

    /// <summary>
    /// Searches from chapter 5 down to 2, so with points in 2 and 4 the answer is 4. Chapter 1
    /// needs no test, as it is the answer when nothing else is found.
    /// </summary>
    static int LastChapterHeld()
    {
        for (var chapter = LAST_CHAPTER; chapter > FIRST_CHAPTER; chapter--)
            if (PvpMgr.Instance.HasDefensePoint(chapter)) return chapter;
        return FIRST_CHAPTER;
    }

    /// <summary>With the details of the tower and the troop, which others don't ask for.</summary>
    internal static UIPVPPlayerTeamInfo Describe(CombatOpponentInfo opponent)
    {
        var team = PvpMgr.CreatePvpPlayerTeamInfo(opponent);
        // Both details must be taken before RemoveAll drops the troops from the list, or troopInfo
        // would stay null.
        team.towerInfo = DetailOf(team, UnitClass.STRUCTURE);
        team.troopInfo = DetailOf(team, UnitClass.TROOP);
        // Heroes and towers remain in the list; the troop is then known only through troopInfo.
        team.heroes.RemoveAll(static unit => unit.unitClass is not (UnitClass.HERO or UnitClass.STRUCTURE));
        return team;
    }

    /// <summary>
    /// Builds a passing Hero from the first unit of that kind, because the detail is made from a
    /// Hero and the team holds only rows. Null if the team has none.
    /// </summary>
    static UIHeroItemDetailInfo? DetailOf(UIPVPTeamBaseInfo team, UnitClass kind) =>
        team.heroes.Find(unit => unit.unitClass == kind) is { } found
            ? HeroMgr.GetAuxiliaryDetail(new Hero(new() { id = found.id, level = found.level, star = found.starRating, power = found.power }))
            : null;

    /// <summary>After a refusal the screen shows the opponents that it knew.</summary>
    void HandleSearchAnswer(ErrorCode error)
    {
        // A success raises nothing here, as that refresh is left to the place's OnOpponentChanged.
        if (error != ErrorCode.NONE) OnPvpMatchRefresh?.Invoke();
    }

    /// <summary>
    /// Null for a key that is no number or lies outside the list. The list is built anew on each
    /// call, so after a refresh the same key can mean somebody else.
    /// </summary>
    UIPVPPlayerTeamInfo? OpponentAt(string key) => Numbers.Int(key) is { } at ? GetMatchList().ElementAtOrDefault(at) : null;
}
