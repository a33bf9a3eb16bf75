/*
 * Answers who holds a place, what its actions cost and what the player has in stock, and passes
 * the managers' events on to the dialog. The constructor takes the listeners off the former
 * snapshot, makes itself the shared Instance and then listens itself. The holder is looked up anew
 * at each read, so the view follows PvpMgr without being told. An answer to a challenge is kept
 * here, for the challenge's view and for the attack that follows it.
 */
namespace Quarnel;

/// <summary>
/// One place of a chapter's ground, as its dialog shows it: an opponent to attack, or the player's own defence.
/// The latest stays after its dialog has closed, for the battle's report buys tickets through it.
/// </summary>
public sealed partial class PVPNodeSnapShot : IPVPNodeInfoProvider
{
    /// <summary>
    /// The refresh price when the chapter has no row; it is then asked in gold.
    /// </summary>
    const int PRICE_WITHOUT_CHAPTER = 9999;
    const string DIALOG = "PVPNode";

    sealed class Shared { public PVPNodeSnapShot? Instance; }

    readonly int m_index, m_chapter;
    readonly bool m_isAttack;       // as long as nothing is known of who stands there
    /// <summary>
    /// Set once a retreat was answered, so that HandleUpdate doesn't close the dialog on its
    /// account.
    /// </summary>
    bool m_isGivenUp;
    CombatOpponentInfo? m_challengeOpponent;

    public PVPNodeSnapShot(int chapter, int index, bool isAttack)
    {
        m_index = index;
        m_chapter = chapter;
        m_isAttack = isAttack;
        var s = World.State<Shared>();
        // Must come before the replacement: afterwards the former snapshot can't be reached here,
        // and the managers' events would go on calling it.
        s.Instance?.RemoveListener();
        s.Instance = this;
        InitListener();
    }

    public event Action? OnPlayerDataChanged, OnOpponentChanged, OnRefillChanged, OnHistoryChanged, OnChallengeChanged, OnNodeRetreatRsp;
    public event Action<string>? OnRankingsChanged;

    public static PVPNodeSnapShot? Instance => World.State<Shared>().Instance;

    public CombatOpponentInfo? ChallengedOpponent => m_challengeOpponent;
    public int Index => m_index;
    public int Chapter => m_chapter;
    /// <summary>
    /// A known holder overrules the flag from the constructor.
    /// </summary>
    public bool IsAttack => Holder is { } holder ? IsOther(holder) : m_isAttack;
    /// <summary>
    /// One ticket if the place is the player's own or its holder is unknown.
    /// </summary>
    public int ticketCost => Holder is { } holder && IsOther(holder) ? holder.cost : 1;
    public int ticket => LocalPlayer.GetResource(ResourceType.ResPvpTicket);
    public int maxTicket => PlayerMgr.GetResourceLimit(ResourceType.ResPvpTicket);
    public int gold => LocalPlayer.GetResource(ResourceType.ResGoldCurrency);
    public int gem => LocalPlayer.gemCurrency;
    public Element element => CampaignMgr.GetElementByChapter(m_chapter);
    public GameThing refreshCostThing => Row is null ? GameThing.GameGoldCurrency : GlobalConfig.TransGameThing(element);
    /// <summary>
    /// Has to choose the same case as refreshCostThing, for one is displayed and the other is
    /// charged.
    /// </summary>
    public ResourceType refreshCostResuorceType => Row is null ? ResourceType.ResGoldCurrency : GlobalConfig.TransResourceType(element);
    public int elementCurrrency => LocalPlayer.GetResource(refreshCostResuorceType);
    public int refreshCost => Row?.refreshCost ?? PRICE_WITHOUT_CHAPTER;
    public int refillCost => PvpMgr.GetRefillCost(PvpMgr.RefillCount);
    public int rating => LocalPlayer.GetRating(m_chapter);

    /// <summary>
    /// The exact place is asked first; the chapter's opponent only steps in if nobody is known
    /// there.
    /// </summary>
    CombatOpponentInfo? Holder => PvpMgr.Instance.GetNodeOpponentInfo(m_chapter, m_index) ?? PvpMgr.Instance.TryGetNodeOpponentInfo(m_chapter, isOwn: false);

    ResChapterInfo? Row => CampaignMgr.GetChapterInfo(m_chapter);

    /// <summary>
    /// Stocks and prices in the player's resources may only be read while there is a local player.
    /// </summary>
    static Player LocalPlayer => PlayerMgr.GetLocalPlayer()!;

    static bool IsOther(CombatOpponentInfo holder) => holder.userId != PlayerMgr.GetLocalPlayer()?.m_userId;

    /// <summary>
    /// Instance stays set, which lets the report go on using it for refills.
    /// </summary>
    public void Reset() => RemoveListener();

    public bool HasHitNotice() => !IsAttack && PvpMgr.Instance.HasHitNotice(m_chapter);

    public void ReleaseNotice()
    {
        if (!IsAttack) PvpMgr.Instance.ReleaseHitNotice(m_chapter);
    }

    /// <summary>
    /// Already called by the constructor. A further call would attach each handler twice and raise
    /// the events double.
    /// </summary>
    public void InitListener()
    {
        if (PlayerMgr.GetLocalPlayer() is { } player) player.OnPlayerDataChanged += HandlePlayerDataChanged;
        PvpMgr.onUpdate += HandleUpdate;
        PvpMgr.onSearchResponse += HandleSearchOpponentRsp;
        PvpMgr.onPvpRefillResponse += HandleRefillRsp;
        PvpMgr.onPvpLeaderBoardResponse += HandleLeaderBorardRsp;
        PvpMgr.onPvpNodeRetreatResponse += HandleNodeRetreatRsp;
        BattleHistoryMgr.Instance.onHistoryUpdateComplete += HandleBattleHistoryRsp;
        ManorMgr.Instance.onPvpChallengeResponse += HandleChallengeResponse;
    }

    /// <summary>
    /// Mirrors InitListener, so a handler added there has to be taken off here. Removing one that
    /// isn't attached does nothing, so Reset followed by a new snapshot is fine.
    /// </summary>
    public void RemoveListener()
    {
        if (PlayerMgr.GetLocalPlayer() is { } player) player.OnPlayerDataChanged -= HandlePlayerDataChanged;
        PvpMgr.onUpdate -= HandleUpdate;
        PvpMgr.onSearchResponse -= HandleSearchOpponentRsp;
        PvpMgr.onPvpRefillResponse -= HandleRefillRsp;
        PvpMgr.onPvpLeaderBoardResponse -= HandleLeaderBorardRsp;
        PvpMgr.onPvpNodeRetreatResponse -= HandleNodeRetreatRsp;
        BattleHistoryMgr.Instance.onHistoryUpdateComplete -= HandleBattleHistoryRsp;
        ManorMgr.Instance.onPvpChallengeResponse -= HandleChallengeResponse;
    }

    void HandlePlayerDataChanged(Player player) => OnPlayerDataChanged?.Invoke();

    void HandleSearchOpponentRsp() => OnOpponentChanged?.Invoke();

    void HandleRefillRsp() => OnRefillChanged?.Invoke();

    void HandleLeaderBorardRsp(string key) => OnRankingsChanged?.Invoke(key);

    void HandleNodeRetreatRsp()
    {
        m_isGivenUp = true;
        OnNodeRetreatRsp?.Invoke();
    }

    /// <summary>Somebody has taken the ground while the player looked at its defence.</summary>
    void HandleUpdate()
    {
        // Asks the constructor's flag and not IsAttack, which follows the holder and may have
        // changed with this very update. A missing name at the index then tells that the place is
        // no longer held as it was.
        if (!m_isAttack && !m_isGivenUp && GameUI.IsDialogOpened(DIALOG) && PvpMgr.Instance.GetNodeOpponentName(m_chapter, m_index) is null) GameUI.CloseDialog(DIALOG);
    }

    void HandleBattleHistoryRsp() => OnHistoryChanged?.Invoke();

    void HandleChallengeResponse(MsgCombatPvpChallengeOpponentRsp? rsp)
    {
        // Stored before the event, as listeners read it back through GetChallengeOpponentInfo. A
        // null answer clears the earlier opponent, and SendChallengeOpponent then returns false.
        m_challengeOpponent = rsp?.opponent;
        OnChallengeChanged?.Invoke();
    }
}
