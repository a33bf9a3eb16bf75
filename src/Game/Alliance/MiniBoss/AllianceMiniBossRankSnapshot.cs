/*
 * Stands between the ranking screen and the manager. A request goes to the manager, whose
 * OnRankUpdate comes back through OnUpdate and is passed on to the screen. This works only once
 * OnUpdate has been subscribed there, as OpenScreenRanking does.
 */
namespace Quarnel;

/// <summary>The two boards of the house's boss.</summary>
public sealed class AllianceMiniBossRankSnapshot : IAllianceMiniBossRankInfoProvider
{
    public event Action? OnRankUpdate;

    public void ReqRanking() => AllianceMiniBossMgr.Instance.ReqRecord();

    public UIWorldBossRankListItemInfo GetOwnInfo(bool totalDamage) => AllianceMiniBossMgr.Instance.GetOwnerRankItemInfo(totalDamage);

    public List<UIWorldBossRankListItemInfo> GetRankList(bool totalDamage) => AllianceMiniBossMgr.Instance.GetRankList(totalDamage);

    public void OnUpdate() => OnRankUpdate?.Invoke();

    /// <summary>
    /// Nothing is kept here to be cleared; both boards are read from the manager at each call.
    /// </summary>
    public void ClearRankList() { }

    public bool TurnBack()
    {
        ClientContext.Instance.SwitchOutParam(new()
        {
            Snapshot = new AllianceMiniBossSetupSnapshot(), DoTrans = false, BI = "screen_alliance_miniboss_ranking_btn_back",
        });
        AllianceMiniBossMgr.Instance.DataUpdate();
        return true;
    }

    public void ReplayBattle(long battleId) => CombatMessage.SendCombatReplayReq(ReplayMode.RM_InstantReplay, battleId);
}
