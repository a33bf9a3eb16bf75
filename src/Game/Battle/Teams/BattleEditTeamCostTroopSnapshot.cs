namespace Quarnel;

/// <summary>The team for an attack: what most battle modes derive theirs from, and what the attack's editor asks for.</summary>
public abstract class BattleEditTeamCostTroopSnapshot(TeamBaseInfo? team = null)
    : BattleEditTeamBasicSnapshot(team), IBattleEditTeamInfoProvider;
