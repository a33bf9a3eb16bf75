using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>A hero whose artifact or awakening changes during the deploy must enter the field anew: the battle is asked for again.</summary>
public static class DeployReload
{
    /// <summary>Changes nothing where nobody could ask for the battle again.</summary>
    public static void Run()
    {
        if (TeamOfBattle(CombatMgr.Instance) is { } team) Run(team);
    }

    public static void Run(BattleEditTeamBasicSnapshot team)
    {
        var combat = CombatMgr.Instance;
        if (!combat.IsInDeploy) return;
        combat.setNewAbility = true;
        DeployMgr.Instance.FinishDeploy();
        CombatObjMgr.Instance.Clear();
        DeployMgr.Instance.Clear();
        if (!team.TurnForward()) combat.AbortDeploy();
    }

    /// <summary>A set-up was refused. If it was a reload's, the field has been cleared already, and there is only the way back.</summary>
    public static void HandleRefusal()
    {
        if (CombatMgr.Instance.State == CombatMgr.k_startBattleState) CombatMgr.Instance.AbortDeploy();
    }

    static BattleEditTeamBasicSnapshot? TeamOfBattle(CombatMgr combat)
    {
        if (DeployMgr.Instance.isDefendDeploy) return null;     // its mode says "campaign", but there is no battle to ask for
        switch (combat.CurrentBattleMode)
        {
            case BATTLE_MODE_CAMPAIGN: return CampaignEditTeamSnapshot.s_campaignEditTeamSnapshot;
            case BATTLE_MODE_PVP when combat.IsRevenge: return PvpRevengeEditTeamSnapshot.s_pvpRevengeEditTeamSnapshot;
            case BATTLE_MODE_PVP: return PvpEditTeamSnapshot.s_pvpEditTeamSnapshot;
            case BATTLE_MODE_DUNGEON: return DungeonEditTeamSnapshot.s_dungeonEditTeamSnapshot;
            case BATTLE_MODE_RANDOM_DUNGEON: return RandomDungeonEditTeamSnapshot.s_randomDungeonEditTeamSnapshot;
            case BATTLE_MODE_EVENT: return SpecialEventBossSnapshot.s_specialEventBossSnapshot;
            case BATTLE_MODE_DAILY_CHALLENGE: return DailyChallengeEditTeamSnapshot.s_dailyChallengeEditTeamSnapshot;
            case BATTLE_MODE_SPECIAL_CHALLENGE: return SpecialChallengeEditTeamSnapshot.s_specialChallengeEditTeamSnapshot;
            case BATTLE_MODE_AWAKENING: return AwakeningTrialEditTeamSnapshot.s_awakeningTrialEditTeamSnapshot;
            case BATTLE_MODE_WORLDBOSS: return WorldBossCampaignEditTeamSnapshot.s_worldBossCampaignEditTeamSnapshot;
            case BATTLE_MODE_MINIBOSS: return MiniBossEditTeamSnapshot.s_miniBossEditTeamSnapshot;
            case BATTLE_MODE_ALLIANCE_MINIBOSS: return AllianceMiniBossEditTeamSnapshot.s_editTeamSnapshot;
            case BATTLE_MODE_ALLIANCE_CAMPAIGN: return AllianceCampaignEditTeamSnapshot.s_allianceCampaignEditTeamSnapshot;
            case BATTLE_MODE_ALLIANCE_WAR: return AllianceWarEditTeamSnapshot.s_allianceWarEditSnapshot;
            case BATTLE_MODE_TOURNAMENT: return TournamentCampaignEditTeamSnapshot.s_campaignEditTeamSnapshot;
            default:
                Log.Warn("Unkown battle mode.");
                return null;
        }
    }
}
