namespace Quarnel;

/// <summary>The two boards of the house's boss.</summary>
public sealed class AllianceMiniBossRankSnapshot : IAllianceMiniBossRankInfoProvider
{
    const long NONE = -1;

    sealed class Shared { public long s_battleId = NONE; }

    public event Action? OnRankUpdate;

    /// <summary>The battle that was last watched from a board; -1 when there is none.</summary>
    public static long WorldBossReplayBattleId => World.State<Shared>().s_battleId;

    public UIWorldBossRankListItemInfo GetOwnInfo(bool totalDamage)
    {
        var boss = AllianceMiniBossMgr.Instance;
        return new() { damage = boss.GetOwnerDamage(totalDamage), rank = boss.GetOwnerRank(totalDamage) };
    }

    public List<UIWorldBossRankListItemInfo> GetRankList(bool totalDamage) => AllianceMiniBossMgr.Instance.GetRankList(totalDamage);

    public void OnUpdate() => OnRankUpdate?.Invoke();

    public void ClearRankList() { }

    public bool TurnBack()
    {
        World.State<Shared>().s_battleId = NONE;
        ClientContext.Instance.SwitchOutParam(new()
        {
            Snapshot = new AllianceMiniBossSetupSnapshot(), DoTrans = false, BI = "screen_alliance_miniboss_ranking_btn_back",
        });
        AllianceMiniBossMgr.Instance.DataUpdate();
        return true;
    }

    public void ReplayBattle(long battleId)
    {
        World.State<Shared>().s_battleId = battleId;
        CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, battleId);
    }
}
