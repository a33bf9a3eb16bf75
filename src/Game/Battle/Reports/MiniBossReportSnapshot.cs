/*
 * Shows a mini boss battle with a count of beaten foes, and chooses the way on from MiniBossMgr at
 * the moment of leaving.
 */
namespace Quarnel;

/// <summary>Leads back to the boss for as long as one of its difficulties is unbeaten.</summary>
public sealed class MiniBossReportSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo,
    BattleMode mode) : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode), ICombatReportTournamentInfo
{
    public int TotalKill => rsp.enemyDeadHeros.Count;

    public override UICombatType GetCombatType() => UICombatType.None;

    public override void TurnForward()
    {
        var bosses = MiniBossMgr.Instance;
        // A false entry is a difficulty not yet beaten. States of true, false, true lead to the
        // setup for the current boss; all true, or an empty list, leads to the region map.
        if (bosses.MiniBossStates.Contains(false))
        {
            ClientContext.Instance.SwitchIn(ContextNodeType.DailyChallengeSetup, new()
            {
                Snapshot = new MiniBossProvider(bosses.currentMiniBoss),
            });
        }
        else ClientContext.Instance.SwitchIn(ContextNodeType.RegionSelect);
    }
}
