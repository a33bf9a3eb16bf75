/*
 * Gives the rules for a fight against another player's defence as overrides of BattleMgrLastSide,
 * which supplies whatever is not overridden here. The enemy and the report are built from the
 * battle's opening data and its verdict.
 */
namespace Quarnel;

/// <summary>An attack on one of the opponent's two defences.</summary>
public sealed class BattleMgrTournament : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_TOURNAMENT;
    public override string Title => UIUtility.GetLocal("COMBAT/PVP");
    protected override GameThingInfo? PriceNow => null;
    public override string? EnemyId => Opening.campaignName;
    public override bool IsAgainstPlayer => true;
    /// <summary>
    /// Soldiers stay out by default: they load only where the configuration sets
    /// DisableTournamentLoadTroop to false.
    /// </summary>
    public override bool HasSoldiers => !GameCore.Configuration.GetBool("DisableTournamentLoadTroop", true);

    public override string? NameOf(string key) => key;

    public override string? LinkKey(string? key, string playerName) => UIUtility.Format(UIUtility.GetLocal("TOURNAMENT_HISTORY_VS"), playerName, key);

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportTournamentSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode);

    public override void LeaveField()
    {
        // The tournament may have ended during the fight, so its screen is opened only while it is
        // active; otherwise the base class picks the way out.
        if (TournamentMgr.Instance.GetTournamentActive()) Context.SwitchTo(ContextNodeType.Tournament);
        else base.LeaveField();
    }
}
