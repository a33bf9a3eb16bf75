/*
 * Serves battles against another player's team and trials against one's own defence or in a test.
 * IsTrial sets them apart: a trial costs no ticket and counts as fought for nothing. The last side
 * standing wins, and a tie in living armies when time is up is a defeat. Book takes the new rating
 * from the verdict, and the two Leave methods find the way back to where the battle was started.
 */
namespace Quarnel;

/// <summary>An attack in the Ring, a friendly fight, or a trial of one's own defence.</summary>
public sealed class BattleMgrPvp : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_PVP;
    public override string Title => UIUtility.GetLocal("COMBAT/PVP");
    protected override GameThingInfo? PriceNow => IsTrial ? null : new() { thing = GameThing.GamePvpTicket, count = 1 };

    public override bool IsForNothing => IsTrial;
    public override string? EnemyId => OpponentId;
    public override bool IsAgainstPlayer => true;
    public override TutorialEventCondition LessonCondition => IsTrial ? TutorialEventCondition.In_Battle_TEST : TutorialEventCondition.In_Battle_PVP;
    public override string? ShareKey => Battle.Report.Reply?.pvpOpponent?.userName;
    public override bool IsReplayShared => false;
    public override string Merchant => StoreMgr.S_PVP_MERCHAN_NAME;

    /// <summary>
    /// False without an opponent, so that a missing opponent and a missing local player don't pass
    /// for the same person.
    /// </summary>
    public bool IsAgainstOwnDefence => OpponentId is { } opponent && opponent == PlayerMgr.GetLocalPlayer()?.m_userId;

    /// <summary>Nothing is at stake.</summary>
    bool IsTrial => IsAgainstOwnDefence || Opening.isPvpTest;

    /// <summary>
    /// The key is already the name to show.
    /// </summary>
    public override string? NameOf(string key) => key;

    public override void Book(Player player, MsgCombatEndRsp verdict)
    {
        // One's own defence changes no rating, nor does a verdict that brings none.
        if (OpponentId == player.m_userId || verdict.pvpSelfMini is not { } rating) return;
        // Worked out from the verdict's own starting value, not from the rating held here: 1200
        // with an offset of -15 gives 1185, and booking it twice would give the same.
        player.rating = rating.orgRating + rating.ratingOffset;
        Notify(GameEventType.GAME_EVENT_TYPE_PVPMATCH, new("attack", IsVictory(verdict) ? 1 : 0));
    }

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportPvpSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, IsAgainstOwnDefence);

    public override void LeaveDeploy()
    {
        // Asked before the test flag, since a trial of one's own defence has an exit of its own.
        if (IsAgainstOwnDefence) DeployMgr.ExitTestDefendBattle();
        else if (Opening.isPvpTest) Context.SwitchOut(ContextNodeType.AllianceMain);
        else Context.SwitchOutToRegions("");
    }

    public override void LeaveField()
    {
        // The first match wins, so the order matters: a trial of one's own defence goes back to
        // its deployment even if the PVP setup or the alliance screen also lies above.
        if (IsAgainstOwnDefence && Context.IsNodeAbove(ContextNodeType.DefendDeploy)) Context.SwitchOut(ContextNodeType.DefendDeploy);
        else if (Context.IsNodeAbove(ContextNodeType.PvpSetup))
        {
            TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_PvpBuilding);
            Context.SwitchOut(ContextNodeType.PvpSetup);
        }
        else if (Context.IsNodeAbove(ContextNodeType.AllianceMain)) Context.SwitchOut(ContextNodeType.AllianceMain);
        else base.LeaveField();
    }
}
