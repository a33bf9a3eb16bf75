namespace Quarnel;

/// <summary>The defence of a node in an alliance war.</summary>
public sealed class AllianceWarDefendEditTeamSnapshot : FortressEditTeamSnapshot
{
    public AllianceWarDefendEditTeamSnapshot() : base(0) => battleModel = BattleMode.BATTLE_MODE_ALLIANCE_WAR;

    public override List<string> GetUsedIds() => AllianceWarMgr.Instance.GetUsedUnits(CombatMgr.Instance.Defence.AllianceWarNode);
}
