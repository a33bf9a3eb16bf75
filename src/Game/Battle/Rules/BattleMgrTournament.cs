namespace Quarnel;

/// <summary>An attack on one of the opponent's two defences.</summary>
public sealed class BattleMgrTournament : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_TOURNAMENT;
    public override string Title => UIUtility.GetLocal("COMBAT/PVP");
    public override GameThingInfo? Price => null;
    public override BattleEditTeamBasicSnapshot? Editor => TournamentCampaignEditTeamSnapshot.s_campaignEditTeamSnapshot;

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportTournamentSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode);

    public override void LeaveField()
    {
        if (TournamentMgr.Instance.GetTournamentActive()) Context.SwitchTo(ContextNodeType.Tournament);
        else base.LeaveField();
    }
}
