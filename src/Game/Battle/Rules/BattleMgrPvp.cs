namespace Quarnel;

/// <summary>An attack in the Ring, a friendly fight, or a trial of one's own defence.</summary>
public sealed class BattleMgrPvp : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_PVP;
    public override string Title => UIUtility.GetLocal("COMBAT/PVP");
    public override GameThingInfo? Price => IsTrial ? null : new() { thing = GameThing.GamePvpTicket, count = 1 };

    public override bool IsForNothing => IsTrial;
    public override string? EnemyId => Battle.OpponentId;
    public override bool IsAgainstPlayer => true;
    public override TutorialEventCondition LessonCondition => IsTrial ? TutorialEventCondition.In_Battle_TEST : TutorialEventCondition.In_Battle_PVP;
    public override string? ShareKey => Battle.Report.Reply?.pvpOpponent?.userName;
    public override bool IsReplayShared => false;
    public override string Merchant => StoreMgr.S_PVP_MERCHAN_NAME;

    /// <summary>Nothing is at stake.</summary>
    static bool IsTrial => Battle.IsTestBattle || Battle.IsPvpTestAll;

    public override string? NameOf(string key) => key;

    public override void Book(Player player, MsgCombatEndRsp verdict)
    {
        if (Battle.OpponentId == player.m_userId || verdict.pvpSelfMini is not { } rating) return;
        player.rating = rating.orgRating + rating.ratingOffset;
        Notify(GameEventType.GAME_EVENT_TYPE_PVPMATCH, new("attack", IsVictory(verdict) ? 1 : 0));
    }

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportPvpSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Battle.IsTestBattle);

    public override void LeaveDeploy()
    {
        if (Battle.IsTestBattle) DeployMgr.ExitTestDefendBattle();
        else if (Battle.IsPvpTestAll) Context.SwitchOut(ContextNodeType.AllianceMain);
        else Context.SwitchOutToRegions("");
    }

    /// <summary>While he watches another, the battle still tells of his last own one: only a place that lies on his way is meant.</summary>
    public override void LeaveField()
    {
        if (Battle.IsTestBattle && Context.IsNodeAbove(ContextNodeType.DefendDeploy)) Context.SwitchOut(ContextNodeType.DefendDeploy);
        else if (Battle.IsPvpTestAll && Context.IsNodeAbove(ContextNodeType.AllianceMain)) Context.SwitchOut(ContextNodeType.AllianceMain);
        else if (Context.IsNodeAbove(ContextNodeType.PvpSetup))
        {
            TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_PvpBuilding);
            Context.SwitchOut(ContextNodeType.PvpSetup);
        }
        else base.LeaveField();
    }
}
