using static net.quarnel.proto.BattleMode;

namespace Quarnel;

/// <summary>Where the player goes when he leaves a field.</summary>
static class BattleExits
{
    static ClientContext Context => ClientContext.Instance;

    /// <summary>He has fought the battle that he watched, and cannot go back into it.</summary>
    static bool IsFromReport => Context.HasNodeInStack(ContextNodeType.Battle);

    public static void FromDefence(DefenderPlacement defence)
    {
        if (defence.IsAllianceWarDefend) Context.SwitchOut(ContextNodeType.AllianceWarMap);
        else if (defence.IsTournamentDefend) Context.SwitchOut(ContextNodeType.Tournament);
        else
        {
            TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_PvpBuilding);
            ToRegions();
        }
    }

    /// <summary>Before a blow was struck.</summary>
    public static void FromDeploy(CombatMgr battle)
    {
        Log.Info($"abort deploy when battle mode = {battle.BattleMode}");
        switch (battle.BattleMode)
        {
            case BATTLE_MODE_CAMPAIGN: CampaignMgr.Instance.DeployAbort(); break;
            case BATTLE_MODE_PVP when battle.IsTestBattle: DeployMgr.Instance.ExitTestDefendBattle(); break;
            case BATTLE_MODE_PVP: ToRegions(); break;
            case >= BATTLE_MODE_DUNGEON and <= BATTLE_MODE_TOURNAMENT: Context.SwitchOutToEditor(); break;
            default: Context.SwitchOut(ContextNodeType.None); break;
        }
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.DeployExit);
    }

    public static void FromFinished(CombatMgr battle)
    {
        var isWatchedFromTown = CombatMgr.IsPlayback && Context.GetStackTopType() == ContextNodeType.Manor;
        switch (battle.BattleMode)
        {
            case not BATTLE_MODE_UNKNOWN when isWatchedFromTown:
                Context.SwitchTo(ContextNodeType.Manor);
                break;
            case BATTLE_MODE_CAMPAIGN or BATTLE_MODE_RANDOM_DUNGEON when Context.IsNodeAbove(ContextNodeType.RegionSelect):
                ToRegions();
                break;
            // Both still tell of his last own battle while he watches another.
            case BATTLE_MODE_PVP when battle.IsTestBattle && Context.IsNodeAbove(ContextNodeType.DefendDeploy):
                Context.SwitchOut(ContextNodeType.DefendDeploy);
                break;
            case BATTLE_MODE_PVP when battle.IsPvpTestAll && Context.IsNodeAbove(ContextNodeType.AllianceMain):
                Context.SwitchOut(ContextNodeType.AllianceMain);
                break;
            case BATTLE_MODE_PVP when Context.IsNodeAbove(ContextNodeType.PvpSetup):
                TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_PvpBuilding);
                Context.SwitchOut(ContextNodeType.PvpSetup);
                break;
            case BATTLE_MODE_TUTORIAL:
                Log.Info("Tutorial Result Confirm.");
                break;
            case BATTLE_MODE_DUNGEON when Context.IsNodeAbove(ContextNodeType.RolSetup):
                Context.SwitchOutParam(new() { Trigger = ContextNodeType.RolSetup });
                TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_RolSetup);
                break;
            case BATTLE_MODE_AWAKENING when !CombatMgr.IsPlayback || IsFromReport:
                Context.SwitchOut(ContextNodeType.HeroTempleSelect);
                break;
            case BATTLE_MODE_ALLIANCE_CAMPAIGN when IsFromReport:
                Context.SwitchOut(ContextNodeType.AllianceMain);
                break;
            case BATTLE_MODE_MINIBOSS:
                Context.SwitchTo(ContextNodeType.RegionSelect);
                break;
            case BATTLE_MODE_ALLIANCE_WAR when Context.HasNodeInStack(ContextNodeType.CampaignEditTeam):
                Context.SwitchOutParam(new() { Trigger = ContextNodeType.AllianceWarMap });
                break;
            case BATTLE_MODE_AWAKENING or BATTLE_MODE_ALLIANCE_WAR or BATTLE_MODE_ALLIANCE_CAMPAIGN:
                Context.SwitchOut(ContextNodeType.None);
                break;
            case BATTLE_MODE_TOURNAMENT when TournamentMgr.Instance.GetTournamentActive():
                Context.SwitchTo(ContextNodeType.Tournament);
                break;
            case BATTLE_MODE_UNKNOWN:
                Log.Error("Not fixed context switch to.");
                break;
            default:
                Context.SwitchTo(ContextNodeType.Manor);
                break;
        }
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatResultConfirm);
    }

    public static void FromRefusedResult(ErrorCode code)
    {
        if (code is ErrorCode.PVP_OPPONENT_RETREAT or ErrorCode.PVP_OPPONENT_OUT_TIME or ErrorCode.PVP_OPPONENT_NOT_DEFENSE)
            WithMessage(UIUtility.GetLocal($"PVP/{code}"), "PVP/PVP_SEIGE", ContextNodeType.RegionSelect);
        else
            WithMessage(UIUtility.Format(UIUtility.GetLocal("ERROR/EXCEPTION_TEXT"), (int)code), "ERROR/EXCEPTION_TITLE", ContextNodeType.Manor);
    }

    public static void FromMissingField() =>
        WithMessage(UIUtility.GetLocal("BATTLE/FIELD_MISSING"), "ERROR/EXCEPTION_TITLE", ContextNodeType.Manor);

    /// <summary>The opening box keeps the interface busy, which would otherwise swallow the switch.</summary>
    static void WithMessage(string text, string titleKey, ContextNodeType place)
    {
        GameUI.MessageBoxTop(text, UIUtility.GetLocal(titleKey), UIUtility.GetLocal("OKAY"));
        Context.SwitchTo(place, new() { IgnoreIdle = true });
    }

    static void ToRegions() => Context.SwitchOutToRegions("");
}
