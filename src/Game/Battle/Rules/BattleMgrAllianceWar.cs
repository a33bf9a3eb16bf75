/*
 * Serves an attack on a node of the alliance war map, with the price taken from the node that
 * AllianceWarMgr holds as AttackingNode. The result is inherited: the last side standing wins, and
 * when time is up the player needs more living armies than the enemy, so 3 against 3 is a defeat.
 */
namespace Quarnel;

/// <summary>An attack on a place of the Heath.</summary>
public sealed class BattleMgrAllianceWar : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_ALLIANCE_WAR;
    public override string Title => UIUtility.GetLocal("COMBAT/ALLIANCE_WAR");

    /// <summary>It takes a token besides.</summary>
    protected override GameThingInfo? PriceNow => Food(AllianceWarMgr.Instance.GetFoodCost(AllianceWarMgr.Instance.AttackingNode));

    public override string? EnemyId => OpponentId;
    public override bool IsAgainstPlayer => true;

    /// <summary>
    /// The key is ignored: all places share one name here, and LinkKey is what tells them apart by
    /// tier.
    /// </summary>
    public override string? NameOf(string key) => UIUtility.GetLocal("ALLIANCE/ALLIANCE_WAR");

    /// <summary>The place. Others read it as it stands there.</summary>
    public override string? LinkKey(string? key, string playerName) =>
        AllianceWarMgr.GetAllianceWarNode(AllianceWarHeath.MAP, key ?? "") is { } place ? UIUtility.GetLocal($"ALLIANCE/WAR_NODE_{place.tier}") : "node";

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportAllianceWarSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode);

    public override void LeaveField()
    {
        // The map is named as trigger if the team editor is still in the stack.
        if (Context.HasNodeInStack(ContextNodeType.CampaignEditTeam)) Context.SwitchOutParam(new() { Trigger = ContextNodeType.AllianceWarMap });
        else Context.SwitchOut(ContextNodeType.None);
    }
}
