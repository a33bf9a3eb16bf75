/*
 * Reports a fight for a war node and decides where the player goes next. A first victory leads to
 * the defence screen, filled in advance with the team that fought; any other outcome leads back to
 * the war map. DefenceOf turns the saved team into defenders, group by group, and keeps their
 * cells where these are unique.
 */
namespace Quarnel;

/// <summary>Tells whether a node of the war was taken, and what it is worth.</summary>
public sealed class CombatReportAllianceWarSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo,
    BattleMode mode) : CombatReportNormalSnapshot(rsp, playAnimation, levelUpFrom, levelUpTo, mode), ICombatAllianceWarInfo
{
    /// <summary>
    /// Row and column of a defender who has no place yet.
    /// </summary>
    const int NO_CELL = -1;

    public bool HasCapturedBySelf => rsp.firstTimeVictory;
    public int VictoryPoint => rsp.allianceWarResult?.victoryPoint ?? 0;
    public int VictoryPointGeneration => rsp.allianceWarResult?.victoryPointGeneration ?? 0;

    public override bool ShowHeroList => false;
    public override string? RewardCustomisedText => IsRefunded ? UIUtility.GetLocal("DAILYCHALLENGE/REFUND_HINT") : null;

    /// <summary>
    /// Judged by the first reward alone; an empty list is no refund.
    /// </summary>
    bool IsRefunded =>
        rsp.rewards is [{ thing: GameThing.GameFoodCurrency or GameThing.GameWarToken or GameThing.GameTournamentToken }, ..];

    public override UICombatType GetCombatType() => UICombatType.None;

    public UIAllianceWarNodeDetailInfo? GetAllianceWarNode() => AllianceWarMgr.Instance.GetCurAllianceWarNode();

    /// <summary>Those who have taken a node stay to hold it, where they stood. A defence has no spells.</summary>
    public static DefenderInfo DefenceOf(BattleTeamSettings? team)
    {
        var defence = new DefenderInfo();
        if (team is null) return defence;
        defence.units.AddRange(Defenders(team.heroes));
        defence.units.AddRange(Defenders(team.troops));
        // Units in the spell slots are kept if their definition says they are not spells. Those
        // without a definition are dropped too.
        defence.units.AddRange(Defenders(team.spellUnits)
            .Where(static unit => HeroMgr.GetDef(unit.id) is { unitClass: not UnitClass.SPELL }));
        return defence;
    }

    protected override void LeadOn()
    {
        if (rsp.firstTimeVictory) DefendCapturedNode();
        else Leave(new() { Trigger = ContextNodeType.AllianceWarMap });
    }

    static void DefendCapturedNode()
    {
        // Without a player or a saved team this is null, and the defence screen starts with no
        // units.
        var team = PlayerMgr.GetLocalPlayer()?.Teams.GetTeamSettings(BattleTeamType.BattleTeam_AllianceWar, null);
        var war = AllianceWarMgr.Instance;
        ClientContext.Instance.SwitchIn(ContextNodeType.DefendDeploy,
            new() { Override = DefenceOf(team), AllianceWarNodeSlot = war.AttackingNode, AllianceWarPhase = war.GetPhase() });
    }

    static List<DefenderUnit> Defenders(List<BattleTeamUnitSettings> units)
    {
        // Decided for the whole group: with units at (1,2), (1,2) and (3,0) there are two cells
        // for three units, so all three get -1. Heroes, troops and spell units are checked apart,
        // so a cell shared between two groups goes unnoticed here.
        var keepCells = CheckUnits(units);
        return units.ConvertAll(unit => new DefenderUnit
        {
            id = unit.id,
            activeAbilityOff = false,
            row = keepCells && unit.hasValidPos ? unit.deployPos.y : NO_CELL,
            column = keepCells && unit.hasValidPos ? unit.deployPos.x : NO_CELL,
        });
    }

    /// <summary>No two share a cell.</summary>
    static bool CheckUnits(List<BattleTeamUnitSettings> units) =>
        units.DistinctBy(static unit => (unit.deployPos.x, unit.deployPos.y)).Count() == units.Count;
}
