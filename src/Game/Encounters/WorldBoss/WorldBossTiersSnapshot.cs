/*
 * Passes the ranking screen's requests on to WorldBossMgr and keeps no rows of its own, so each
 * read asks the manager again. OnUpdate is the signal for listeners to fetch the lists anew.
 */
namespace Quarnel;

/// <summary>The two boards of the world boss.</summary>
public sealed class WorldBossTiersSnapshot : IWorldBossRankInfoProvider
{
    public event Action? OnRankUpdate;

    public void ReqRanking() => WorldBossMgr.Instance.ReqRanking();

    public List<UIWorldBossRankListItemInfo> GetRankList(bool totalDamage) => WorldBossMgr.Instance.GetRankList(totalDamage);

    public UIWorldBossRankListItemInfo GetOwnInfo(bool totalDamage)
    {
        var ownId = PlayerMgr.GetLocalPlayer()?.m_userId;
        // A player who is not on the board still gets a row, the one that the manager makes for
        // its owner.
        return GetRankList(totalDamage).Find(row => row.playerId == ownId) ?? WorldBossMgr.Instance.GetOwnerRankItemInfo(totalDamage);
    }

    public void OnUpdate() => OnRankUpdate?.Invoke();

    public void ClearRankList() { }

    public bool TurnBack()
    {
        var boss = WorldBossMgr.Instance;
        ClientContext.Instance.SwitchOutParam(new() { Snapshot = boss, DoTrans = false, BI = "screen_worldboss_ranking_btn_back" });
        // Has the manager's listeners read the current data again on the way back.
        boss.DataUpdate();
        return true;
    }

    public void ReplayBattle(long battleId) => CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, battleId);
}
