/*
 * Supplies the world boss's part of BossReportSnapshot: Claim asks WorldBossMgr for a drop and
 * passes on the callback for its answer, and Leave returns to the battle setup with the manager
 * itself as the snapshot.
 */
namespace Quarnel;

/// <summary>Leads back to the boss, who may be dead by then.</summary>
public sealed class CombatReportWorldBossSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
    : BossReportSnapshot(rsp, rsp.worldBossCampaignResult, playAnimation, levelUpFrom, levelUpTo)
{
    protected override bool Claim(GameThingInfo drop, Action<ErrorCode> answered) => WorldBossMgr.Instance.ReqLoot(drop, answered);

    protected override void Leave() => ClientContext.Instance.SwitchOutParam(new()
    {
        Trigger = ContextNodeType.BattleSetupScreen, Snapshot = WorldBossMgr.Instance, BI = "worldboss_report_forward", DoTrans = false,
    });
}
