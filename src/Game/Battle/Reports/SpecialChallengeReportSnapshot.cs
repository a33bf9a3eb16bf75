namespace Quarnel;

/// <summary>The special challenger waits in the town, so that is where the report leads.</summary>
public sealed class SpecialChallengeReportSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo,
    BattleMode mode) : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode), ICombatReportTournamentInfo
{
    public int TotalKill => rsp.enemyDeadHeros.Count;

    public override void TurnForward() => ClientContext.Instance.SwitchIn(ContextNodeType.Manor);
}
