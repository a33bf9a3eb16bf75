namespace Quarnel;

/// <summary>The two boards of the world boss.</summary>
public sealed class WorldBossTiersSnapshot : IWorldBossRankInfoProvider
{
    const long NONE = -1;

    sealed class Shared { public long s_battleId = NONE; }

    public event Action? OnRankUpdate;

    public void ReqRanking() => WorldBossMgr.Instance.ReqRanking();

    /// <summary>The battle that was last watched from a board; -1 when there is none.</summary>
    public static long WorldBossReplayBattleId => World.State<Shared>().s_battleId;

    public List<UIWorldBossRankListItemInfo> GetRankList(bool totalDamage) => WorldBossMgr.Instance.GetWorldBossRankList(totalDamage);

    public UIWorldBossRankListItemInfo GetOwnInfo(bool totalDamage)
    {
        var ownId = PlayerMgr.GetLocalPlayer()?.m_userId;
        return GetRankList(totalDamage).Find(row => row.playerId == ownId) ?? WorldBossMgr.Instance.GetOwnerRankItemInfo(totalDamage);
    }

    public void OnUpdate() => OnRankUpdate?.Invoke();

    public void ClearRankList() { }

    public bool TurnBack()
    {
        World.State<Shared>().s_battleId = NONE;
        var boss = WorldBossMgr.Instance;
        ClientContext.Instance.SwitchOutParam(new() { Snapshot = boss, DoTrans = false, BI = "screen_worldboss_ranking_btn_back" });
        boss.DataUpdate();
        return true;
    }

    public void ReplayBattle(long battleId)
    {
        World.State<Shared>().s_battleId = battleId;
        CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, battleId);
    }
}
