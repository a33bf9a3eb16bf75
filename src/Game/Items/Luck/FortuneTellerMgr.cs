/*
 * Runs one turn of the wheel from payment to prize. PlayLoot books a free play or gems and sends
 * the request; the answer reaches DoRewardRsp, which keeps the reward, enlists it and raises
 * OnResult with the card to stop at. The view ends with EndTurn, or with LeaveTurn if the player
 * goes away early. m_lastReward, m_heroInfo and m_isLeft carry the state between these calls.
 */
namespace Quarnel;

/// <summary>One player's Wheel of Wishes. The realm decides each draw; this knows which card that is.</summary>
public sealed partial class FortuneTellerMgr : IFortuneTellerInfoProvider
{
    public int fortuneTellerCount;
    public string fortuneTellerLootStr = "";
    List<UIFortuneTellerLootItemInfo> m_lootList = [];
    UIGameThingInfo? m_lastReward;
    UIHeroSummonedInfo? m_heroInfo;
    bool m_lastFree, m_isLeft;

    public event Action? OnFreeReady, OnStartLoot, OnLootFailed;
    public event Action<int>? OnResult;

    /// <summary>Draws since the wheel was last filled.</summary>
    public int FortuneTellerSpinTime { get; set; }

    /// <summary>Which entries of the loot table have been won.</summary>
    public List<bool> FortuneTellerSign { get; set; } = [];

    public int refreshRemainTime => QUtility.SecondsToMidnight;
    public bool isFreePlay => fortuneTellerCount > 0;
    /// <summary>
    /// An empty list means that no draws are known yet, not that the wheel is used up.
    /// </summary>
    public bool IsLootRunOut => FortuneTellerSign.Count > 0 && !FortuneTellerSign.Contains(false);
    public int gemCurrency => PlayerMgr.GetLocalPlayer()?.gemCurrency ?? 0;
    public int resetCost => GameCore.Configuration.GetInt("FortuneTellerResetGemCost", 0);

    public int cost
    {
        get
        {
            // The price rises with the draws up to a configured step. With a maximum of 3, the
            // first draw reads FortuneTellerGemCost, and the third and later ones read
            // FortuneTellerGemCost3.
            var step = Math.Min(FortuneTellerSpinTime + 1, GameCore.Configuration.GetInt("FortuneTellerSpinChangeMax", 0));
            return GameCore.Configuration.GetInt(step > 1 ? $"FortuneTellerGemCost{step}" : "FortuneTellerGemCost", 0);
        }
    }

    public static void SendDoRewardReq(bool costGem, Action<ErrorCode>? answered = null) => PreCalcClient.RequestServer(
        MessageId.MSG_FORTUNE_TELLER_DOREWARD_REQ, new() { fortuneTellerDoRewardReq = new() { costGem = costGem } }, MessageId.MSG_FORTUNE_TELLER_DOREWARD_RSP, answered);

    public List<UIFortuneTellerLootItemInfo> GetLootList() => m_lootList;

    /// <summary>
    /// Nothing is changed locally here; the realm is merely asked to refill the wheel.
    /// </summary>
    public void DoReset() =>
        QNetworkClient.Ask(MessageId.MSG_FORTUNE_TELLER_SPIN_REQ, new MsgFortunetellerSpinReq { reset = true }, MessageId.MSG_FORTUNE_TELLER_SPIN_RSP);

    public bool PlayLoot()
    {
        // One draw at a time, as the fields for the last draw hold a single result.
        if (QNetworkClient.IsAwaited(MessageId.MSG_FORTUNE_TELLER_DOREWARD_REQ)) return false;
        // Read once, before the count goes down: after the last free play isFreePlay would be
        // false, and the request would ask for gems.
        var isFree = isFreePlay;
        if (!isFree && gemCurrency < cost)
        {
            Shortage.Offer(GameThing.GameGemCurrency, "screen_fortuneteller_loot_check");
            return false;
        }
        if (isFree) fortuneTellerCount--;
        else PlayerMgr.GetLocalPlayer()!.gemCurrency -= cost;
        m_lastFree = isFree;
        SendDoRewardReq(costGem: !isFree, error =>
        {
            if (error != ErrorCode.NONE) OnLootFailed?.Invoke();
        });
        OnStartLoot?.Invoke();
        return true;
    }

    public void DoRewardRsp(GameThingInfo? reward)
    {
        if (reward is null)
        {
            OnLootFailed?.Invoke();
            return;
        }
        m_lastReward = SnapshotUtility.Shown(reward);
        var heroes = PlayerMgr.GetLocalPlayer()!.HeroMgr;
        // Removing the handler first keeps it attached once, even if the previous turn was not
        // ended. It must be in place before Enlist, so that a new hero announced there is noted.
        heroes.getNewHero -= NoteNewHero;
        heroes.getNewHero += NoteNewHero;
        HeroMgr.Enlist(reward);
        // Not when the wheel stands still: by then it may be another day.
        EventTriggerMgr.Instance.NotifyGameEventTrigger(GameEventType.GAME_EVENT_TYPE_FORTUNETELLER, new(IsWhole: m_lastFree));
        // The message replaces the wheel only if the player has left and no view listens; a view
        // that is open again gets the result as usual.
        if (m_isLeft && OnResult is null) TellPrize();
        else OnResult?.Invoke(GetRewardIndex(reward));
        m_isLeft = false;
    }

    public UIGameThingInfo? GetReward() => m_lastReward;

    /// <summary>The wheel stands still: a new hero is presented.</summary>
    public void EndTurn()
    {
        if (m_heroInfo is not null && m_lastReward?.itemType == UIItemType.Hero)
            GameUI.OpenHeroSummonedDialog(m_heroInfo, "screen_fortuneteller_reward");
        m_heroInfo = null;
        PlayerMgr.GetLocalPlayer()?.HeroMgr.getNewHero -= NoteNewHero;
    }

    /// <summary>Whoever leaves the wheel while it turns reads where he is what it has brought him.</summary>
    public void LeaveTurn()
    {
        // If the answer is still on its way, DoRewardRsp tells the prize when it comes; otherwise
        // it is told at once.
        m_isLeft = QNetworkClient.IsAwaited(MessageId.MSG_FORTUNE_TELLER_DOREWARD_REQ);
        if (!m_isLeft) TellPrize();
    }

    void TellPrize()
    {
        if (m_lastReward is not { } prize) return;
        GameUI.Message(UIUtility.Format(UIUtility.GetLocal("FORTUNETELLER/GRANTED_AWAY"), UIUtility.GetLocal(prize.name), prize.count));
        // Cleared first, so that EndTurn opens no hero dialog over the screen the player has moved
        // to.
        m_heroInfo = null;
        EndTurn();
    }

    void NoteNewHero(Hero hero, UIHeroSummonedInfo info) => m_heroInfo = info;
}
