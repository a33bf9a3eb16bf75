/*
 * Sends the arena's requests, takes in the replies and tells the screens about them. Each handler
 * first stores what the reply brought, in the shared state S or in the player's chapter records,
 * and then raises its event, so listeners can read the new values at once. New opponents also pass
 * through Settle, which assigns them their place on the road. Init has to load the tables before
 * leagues, tiers and prices are asked for. Creating the Instance also starts the watch for a new
 * day.
 */
namespace Quarnel;

/// <summary>
/// The arena on the road: each chapter has a ground of its own, with a rating, an opponent to attack and room for the player's defence.
/// What lasts is in the player's <see cref="PvpChapterInfo"/>s.
/// </summary>
public sealed partial class PvpMgr : Component
{
    /// <summary>
    /// Keys next to those of the chapters, which are plain numbers; they must not be readable as
    /// numbers, since StringToType tests for that first.
    /// </summary>
    public const string RANK_BEST = "best", RANK_TOTAL = "total";
    /// <summary>
    /// How many places a chapter has; their indexes run from 0 to 2.
    /// </summary>
    public const int MAX_PVP_NODE_VALUE = 3;

    const int FIRST_CHAPTER = 1, LAST_CHAPTER = 5;

    /// <summary>
    /// Holds what the static members and events work on, reached through S. The nullable tables
    /// stay null until they are loaded or the first opponents arrive.
    /// </summary>
    sealed class Shared
    {
        public PvpMgr? s_instance;
        /// <summary>
        /// By chapter; each reply replaces the whole list of its chapter.
        /// </summary>
        public Dictionary<int, List<CombatOpponentInfo>>? s_opponentInfos;
        public Dictionary<string, int> s_myRank = [];
        public Dictionary<string, List<PvpLeaderBoardEntry>> s_rankings = [];
        public Dictionary<PvpTierType, List<PvpTiresInfo>>? s_tires;
        public Dictionary<PvpTierType, PvpLeagueInfo>? s_leagues;
        public int[]? s_refillChangePrice;
        public int RefillCount;
        public Action? OnUpdate, OnSearchResponse, OnNodeRetreat, OnRefill;
        public Action<string>? OnLeaderBoard;
    }

    static Shared S => World.State<Shared>();

    /// <summary>
    /// Made on first use and then kept in the shared state, so the day's handler in OnCreated is
    /// attached once for each component made.
    /// </summary>
    public static PvpMgr Instance => S.s_instance.OrNone() ?? (S.s_instance = Node.Kept("PvpMgr").Add<PvpMgr>());

    /// <summary>The server has told of other arena records.</summary>
    public static event Action? onUpdate { add => S.OnUpdate += value; remove => S.OnUpdate -= value; }

    /// <summary>
    /// Raised after each reply to a search, even an empty one that changed nothing.
    /// </summary>
    public static event Action? onSearchResponse { add => S.OnSearchResponse += value; remove => S.OnSearchResponse -= value; }

    /// <summary>With the board's key, which is empty for an empty reply.</summary>
    public static event Action<string>? onPvpLeaderBoardResponse { add => S.OnLeaderBoard += value; remove => S.OnLeaderBoard -= value; }

    public static event Action? onPvpRefillResponse { add => S.OnRefill += value; remove => S.OnRefill -= value; }

    public static event Action? onPvpNodeRetreatResponse { add => S.OnNodeRetreat += value; remove => S.OnNodeRetreat -= value; }

    /// <summary>How often the player has bought tickets today, by the server's last word.</summary>
    public static int RefillCount => S.RefillCount;

    public static bool CanPVP => PlayerMgr.GetLocalPlayer() is { CanPvP: true };

    /// <summary>Units that defend one ground cannot serve on another.</summary>
    public bool ReusedUnitsEnable => GameCore.Configuration.GetBool("PvpReusedUnitsEnable", true);

    public bool RetreatEnaable => GameCore.Configuration.GetBool("PvpRetreatEnaable", true);

    /// <summary>
    /// The three tables don't depend on each other, so their order is free.
    /// </summary>
    public static void Init()
    {
        LoadTires();
        LoadLeagues();
        LoadRefillPrices();
    }

    /// <summary>Tickets grow dearer within a day.</summary>
    protected override void OnCreated() => DailyTimerMgr.Instance.onLocalDayChanged += static () =>
    {
        // A count of 0 already means the lowest price, so a new day changes nothing and no
        // question is sent.
        if (S.RefillCount > 0) PlayerMessage.SendPvpRefillReq(query: true);
    };

    /// <summary>
    /// The 0 that stands for all chapters in RequestSearch is not valid here.
    /// </summary>
    public static bool IsValidChapter(int realm) => realm is >= FIRST_CHAPTER and <= LAST_CHAPTER;

    /// <summary>The answer comes as a pushed change.</summary>
    public static void RequestUpdate()
    {
        if (CanPVP) PlayerMessage.SendPvpUpdateReq();
    }

    /// <param name="getCur">False pays for another opponent.</param>
    /// <param name="chapter">0 asks for all.</param>
    public static bool RequestSearch(bool getCur, int chapter, Action<ErrorCode>? answered = null)
    {
        // True here doesn't mean that something was sent: a player who may not enter the arena
        // gets no request, and answered is not called.
        if (!CanPVP) return true;
        // For chapter 0 the same callback goes along with five requests, so it must bear being
        // called more than once.
        if (chapter != 0) CombatMessage.SendCombatOpponentListReq(getCur, chapter, answered);
        else
            for (var each = FIRST_CHAPTER; each <= LAST_CHAPTER; each++) CombatMessage.SendCombatOpponentListReq(getCur, each, answered);
        return true;
    }

    public static void SendHistoryReq(int chapter, Action<ErrorCode>? answered = null) => CombatMessage.SendCombatBattleListReq(chapter, answered);

    /// <summary>
    /// A null reply stores nothing, yet the places and the listeners are still notified, so a
    /// waiting screen gets its signal.
    /// </summary>
    public static void HanldeCombatOpponentListRsp(MsgCombatOpponentListRsp? rsp)
    {
        if (rsp is not null) UpdateOpponents(rsp.opponents);
        NotifyPlaces();
        S.OnSearchResponse?.Invoke();
    }

    /// <summary>All belong to the chapter of the first.</summary>
    public static void UpdateOpponents(List<CombatOpponentInfo>? opponents)
    {
        // An empty reply keeps the opponents known so far.
        if (opponents is not { Count: > 0 }) return;
        var chapter = opponents[0].pvpChapter;
        if (PlayerMgr.GetLocalPlayer()?.GetPvpChapterInfo(chapter) is { } own)
        {
            // The record must have its new opponents before Settle runs, because Settle takes the
            // first of them for the place.
            own.opponents.Clear();
            own.opponents.AddRange(opponents.Where(other => other.pvpChapter == chapter).Select(other => other.userId));
            Instance.Settle(PlayerMgr.GetLocalPlayer()!, own);
        }
        (S.s_opponentInfos ??= [])[chapter] = opponents;
    }

    /// <summary>
    /// The second argument of Range is a count, not an end; it fits only because the first chapter
    /// is 1. Chapters not yet searched add nothing.
    /// </summary>
    public static List<CombatOpponentInfo> GetOpponentInfos() =>
        [.. Enumerable.Range(FIRST_CHAPTER, LAST_CHAPTER).SelectMany(chapter => S.s_opponentInfos?.GetValueOrDefault(chapter) ?? [])];

    public static void HandlePvpRefillResponse(MsgPvpRefillRsp? rsp)
    {
        // Stored before the event, so that listeners work out the price from the new count.
        if (rsp is not null) S.RefillCount = rsp.nowCount;
        S.OnRefill?.Invoke();
    }

    public static void HandlePvpNodeRetreatResponse(MsgPvpNodeRetreatRsp? rsp)
    {
        // The record is updated before the places are notified, as they read it to see who stands
        // there. Without a record in the reply the old one stays.
        if (rsp?.pvpChapterInfo is { } left) PlayerMgr.GetLocalPlayer()?.UpdatePvpChapterInfo(left);
        NotifyPlaces();
        S.OnNodeRetreat?.Invoke();
    }

    /// <summary>
    /// Stores nothing; it only passes the news on to the listeners.
    /// </summary>
    public static void HandleUpdate() => S.OnUpdate?.Invoke();

    /// <summary>
    /// Units for which CreateTeamRow returns null are dropped by OfType, so the list can be shorter
    /// than the opponent's.
    /// </summary>
    public static UIPVPPlayerTeamInfo CreatePvpPlayerTeamInfo(CombatOpponentInfo op) => new()
    {
        playerID = op.userId,
        name = op.name,
        level = op.level,
        playerIcon = op.portrait,
        power = op.power,
        rating = op.rating,
        playerFrameIcon = op.portraitFrame ?? "",
        guildShortName = op.allianceName ?? "",
        fightCost = op.cost,
        heroes = [.. op.heros.Select(CreateTeamRow).OfType<UIBattlePlayerHeroInfo>()],
    };

    /// <summary>None for a unit without a design.</summary>
    public static UIBattlePlayerHeroInfo? CreateTeamRow(HeroInfo unit)
    {
        // A selection that was never set is passed on as null, to keep it apart from a chosen
        // default value.
        var awakening = unit.awakening is { selectedSpecified: true } chosen ? chosen.selected : null;
        var made = SnapshotUtility.CreateUIBattlePvePlayerHeroInfo(HeroItemStatus.Common, unit.id, unit.level, unit.star, unit.skinSlot, 0,
            awakening, AwakeningMgr.GetBestAwakeningType(unit.awakening));
        if (made is null) return null;
        // Position, ability level and power are not among the arguments above, so they are filled
        // in afterwards.
        made.column = unit.col;
        made.row = unit.row;
        made.abilityLevel = unit.mainAbilityLv;
        made.power = unit.power;
        return made;
    }

    static void NotifyPlaces()
    {
        // Counts through the enum, so the three entrance values have to follow one another without
        // a gap.
        for (var place = UIEntranceType.PvpOpponent1; place <= UIEntranceType.PvpOpponent3; place++) CampaignMgr.Instance.NotifyEntranceUpdate(place);
    }

    /// <summary>
    /// Fills the chapter records from the player's data and raises no event itself.
    /// </summary>
    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        foreach (var chapter in data.pvpChapters) player.UpdatePvpChapterInfo(chapter);
    }
}
