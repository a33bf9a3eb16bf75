/*
 * Keeps the player's ability tree nodes by id, together with the price of a reset and the time
 * until it is free. Init replaces the whole tree and Update a single node; each stores its data
 * before raising its event, so handlers read the new state. LoadPlayer fills the tree from the
 * player data without any event. UpgradeAbility and ResetHeroElement only send a request and
 * change nothing here. All state, the event subscriptions included, lives in the Shared object
 * from World.State.
 */
namespace Quarnel;

/// <summary>The talents that the player has planted. Nothing changes here before the server has said so.</summary>
public static class PlayerHeroElementMgr
{
    sealed class Shared
    {
        public Action? OnUpdatePlayerHeroElement;
        public Action<PlayerElementInfo, PlayerElementInfo?>? OnUpdatePlayerElementSkill;
        public Dictionary<string, PlayerElementInfo>? m_elementInfos;
        /// <summary>
        /// Milliseconds: the time that was left, and the local clock when that was received. Their
        /// sum is the moment from which a reset is free.
        /// </summary>
        public long m_remainingTime, m_initTime;
        public int m_cost;
    }

    static Shared S => World.State<Shared>();

    public static event Action? OnUpdatePlayerHeroElement
    {
        add => S.OnUpdatePlayerHeroElement += value;
        remove => S.OnUpdatePlayerHeroElement -= value;
    }

    /// <summary>The node that has changed, and the next one of its chain.</summary>
    public static event Action<PlayerElementInfo, PlayerElementInfo?>? OnUpdatePlayerElementSkill
    {
        add => S.OnUpdatePlayerElementSkill += value;
        remove => S.OnUpdatePlayerElementSkill -= value;
    }

    /// <summary>
    /// Already 0 while the reset is free, so callers need not check freeReset before showing it.
    /// </summary>
    public static int cost => freeReset ? 0 : S.m_cost;
    /// <summary>
    /// With 5000 left at clock 100000 the reset is free from 105000 on, that moment included.
    /// </summary>
    public static bool freeReset => S.m_remainingTime + S.m_initTime <= QUtility.NowMilliSec;

    static IEnumerable<PlayerElementInfo> Nodes => S.m_elementInfos?.Values ?? Enumerable.Empty<PlayerElementInfo>();

    public static void Init(PlayerArchetypeTreeData? data, bool update)
    {
        if (data is null)
        {
            Log.Warn("PlayerHeroElement init failed.");
            return;
        }
        var s = S;
        s.m_remainingTime = data.freeResetRemainingTime;
        // The data brings a span and not a point in time, so it has to be tied to the clock on
        // arrival.
        s.m_initTime = QUtility.NowMilliSec;
        s.m_cost = data.resetCost;
        // A new dictionary, so nodes missing from the data are gone afterwards.
        s.m_elementInfos = [];
        foreach (var node in data.info) s.m_elementInfos[node.id] = node;
        // A quiet load ends here, with neither message nor event.
        if (!update) return;

        if (data.showResetMessage)
            GameUI.Message(UIUtility.GetLocal("ELEMENT/RESET_ELEMENT_TREE_SUCCESS"), GameUI.MessageType.Normal);
        s.OnUpdatePlayerHeroElement?.Invoke();
    }

    public static void Update(PlayerElementInfo? info)
    {
        // Before the first Init there is no tree to put the node in, so the update is dropped.
        if (info is null || S.m_elementInfos is not { } nodes) return;
        // Puts a new object in place of the old one; a node fetched earlier keeps its old values.
        nodes[info.id] = info;
        // The second argument is null at the end of the chain, or when the player's data lacks the
        // next node.
        S.OnUpdatePlayerElementSkill?.Invoke(info, GetElementInfo(MgrResHeroElement.GetNext(info.id)));
    }

    public static PlayerElementInfo? GetElementInfo(string? elementId) =>
        string.IsNullOrEmpty(elementId) ? null : S.m_elementInfos?.GetValueOrDefault(elementId);

    public static PlayerElementInfo? GetPrevious(PlayerElementInfo node) => GetElementInfo(MgrResHeroElement.GetPrevious(node.id));

    /// <summary>
    /// Makes a new list; nodes of equal tier keep the order in which the dictionary yields them.
    /// </summary>
    public static List<PlayerElementInfo> GetPlayerHeroArchetypeInfo(Element element) =>
        [.. Nodes.Where(node => node.element == element).OrderBy(node => node.tier)];

    public static bool HasElementAbility() => Nodes.Any(node => node.level >= 1);

    /// <summary>Seconds until a reset is free; below zero once it is.</summary>
    public static long GetRemainingTime() => (S.m_remainingTime + S.m_initTime - QUtility.NowMilliSec) / 1000;

    public static void UpgradeAbility(Element element, string id) => QNetworkClient.Ask(MessageId.MSG_UPGRADE_PLAYER_ARCHETYPE_TREE_REQ,
        new MsgUpgradePlayerArchetypeTreeReq { element = element, id = id }, MessageId.MSG_UPGRADE_PLAYER_ARCHETYPE_TREE_RSP);

    /// <summary>
    /// The reply named here is the tree update message, not one of the reset's own.
    /// </summary>
    public static void ResetHeroElement() =>
        QNetworkClient.Ask(MessageId.MSG_RESET_PLAYER_ARCHETYPE_TREE_REQ, null, MessageId.MSG_UPDATE_PLAYER_ARCHETYPE_TREE_RSP);

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        // Player data without a tree leaves the present state as it is.
        if (data.heroArchetypeTree is { } tree) Init(tree, update: false);
    }
}
