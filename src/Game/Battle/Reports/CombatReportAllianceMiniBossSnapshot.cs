/*
 * Supplies what the common boss report leaves open for this boss: the result it reads, the request
 * that claims a drop, and the way back to a freshly made setup screen.
 */
namespace Quarnel;

/// <summary>Leads back to the house's boss, who may be gone by then.</summary>
public sealed class CombatReportAllianceMiniBossSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : BossReportSnapshot(rsp, rsp.allianceMiniBossResult, playAnimation, levelUpFrom, levelUpTo)
{
    protected override bool Claim(GameThingInfo drop, Action<ErrorCode> answered) => AllianceMiniBossMgr.Instance.ReqLoot(drop, answered);

    protected override void Leave() => ClientContext.Instance.SwitchOutParam(new()
    {
        Trigger = ContextNodeType.BattleSetupScreen, Snapshot = new AllianceMiniBossSetupSnapshot(), BI = "alliance_mini_report_forward", DoTrans = false,
    });
}
