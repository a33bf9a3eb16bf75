using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>The ways out of the report.</summary>
public partial class CombatReportNormalSnapshot
{
    const int NO_CELL = -1;

    public override void Retry()
    {
        if (!IsCampaign) Log.Error($"Normal Battle Snapshot Not allow retry in this BattleMode {battleMode}");
        else if (CampaignMgr.CheckFoodEnoughToBattleOrBan())
        {
            ClientContext.Instance.SwitchOutParam(
                new() { Trigger = ContextNodeType.CampaignEditTeam, BI = "screen_pvereport_btn_retry", Snapshot = null });
        }
    }

    public override void Repeat()
    {
        if (!IsCampaign)
        {
            Log.Error("should not allow other types tap repeat function");
            return;
        }
        if (!CampaignMgr.CheckFoodEnoughToBattleOrBan()) return;
        if (QNetworkClient.IsAwaited(MessageId.MSG_COMBAT_INIT_REQ)) return;
        DismissGuardians(CampaignMgr.TeamType);
        CombatMessage.SendCampaignCombatInitReq(CampaignMgr.CampaignId, CampaignMgr.Instance.EncounterTier);
    }

    public override void TurnForward()
    {
        if (!TakeTurnForwardLock()) return;
        switch (battleMode)
        {
            case BATTLE_MODE_CAMPAIGN or BATTLE_MODE_RANDOM_DUNGEON:
                CampaignMgr.Instance.SetBackFromReport();
                ClientContext.Instance.SwitchOutToRegions("");
                break;
            case BATTLE_MODE_PVP:
                Log.Error("should not support pvp report use normal report UI.");
                break;
            case BATTLE_MODE_TUTORIAL:
                Log.Info("Tutorial Result Confirm.");
                break;
            case BATTLE_MODE_EVENT when SpecialEventMgr.Instance.CurrentEventState != SpecialEventState.NO_EVENT
                && ClientContext.Instance.HasNodeInStack(ContextNodeType.EventArea):
                Leave(new() { Trigger = ContextNodeType.EventArea, UseCache = true });
                break;
            case BATTLE_MODE_EVENT or BATTLE_MODE_DAILY_CHALLENGE or BATTLE_MODE_SPECIAL_CHALLENGE:
                Leave(new() { Trigger = ContextNodeType.Manor });
                break;
            case BATTLE_MODE_MINIBOSS:
                Leave(new() { Trigger = ContextNodeType.RegionSelect });
                break;
            case BATTLE_MODE_ALLIANCE_WAR when rsp.firstTimeVictory:
                DefendCapturedNode();
                break;
            case BATTLE_MODE_ALLIANCE_WAR:
                Leave(new() { Trigger = ContextNodeType.AllianceWarMap });
                break;
            case BATTLE_MODE_TOURNAMENT:
                Leave(new() { Trigger = ContextNodeType.Tournament });
                break;
            case BATTLE_MODE_DUNGEON or BATTLE_MODE_AWAKENING or BATTLE_MODE_WORLDBOSS
                or BATTLE_MODE_ALLIANCE_MINIBOSS or BATTLE_MODE_ALLIANCE_CAMPAIGN:
                CampaignMgr.Instance.SetBackFromReport();
                ClientContext.Instance.SwitchOut(ContextNodeType.None);
                break;
            default:
                Log.Error("Not fixed context switch to.");
                break;
        }
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatResultConfirm);
    }

    public static void AllianceWarReportCallBack(bool doDeploy)
    {
        var war = AllianceWarMgr.Instance;
        if (doDeploy) war.Deploy(war.AttackingNode, war.GetPhase());
    }

    /// <summary>Those who have taken a node stay to hold it, where they stood. A defence has no spells.</summary>
    public static DefenderInfo DefenceOf(HeroMgr.BattleTeamSettings? team)
    {
        var defence = new DefenderInfo();
        if (team is null) return defence;
        defence.units.AddRange(Defenders(team.heroes));
        defence.units.AddRange(Defenders(team.troops));
        defence.units.AddRange(Defenders(team.spellUnits)
            .Where(static unit => HeroMgr.GetDef(unit.id) is { unitClass: not UnitClass.SPELL }));
        return defence;
    }

    static void Leave(ContextParams way)
    {
        CampaignMgr.Instance.SetBackFromReport();
        ClientContext.Instance.SwitchOutParam(way);
    }

    /// <summary>A guardian is hired for one battle.</summary>
    static void DismissGuardians(BattleTeamType type)
    {
        if (PlayerMgr.GetLocalPlayer()?.HeroMgr is not { } heroes || heroes.GetTeam(type, null) is not { } team) return;
        team.ClearGuardians();
        heroes.UpdateBattleTeams(type, team, save: false, null);
    }

    static void DefendCapturedNode()
    {
        var team = PlayerMgr.GetLocalPlayer()?.HeroMgr.GetTeamSettings(BattleTeamType.BattleTeam_AllianceWar, null);
        var war = AllianceWarMgr.Instance;
        ClientContext.Instance.SwitchIn(ContextNodeType.DefendDeploy,
            new() { Override = DefenceOf(team), AllianceWarNodeSlot = war.AttackingNode, AllianceWarPhase = war.GetPhase() });
    }

    static List<DefenderUnit> Defenders(List<HeroMgr.BattleTeamUnitSettings> units)
    {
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
    static bool CheckUnits(List<HeroMgr.BattleTeamUnitSettings> units) =>
        units.DistinctBy(static unit => (unit.deployPos.x, unit.deployPos.y)).Count() == units.Count;
}
