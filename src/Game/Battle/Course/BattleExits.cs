/*
 * Leads the player to the right place after a defence, a deploy, a finished battle or a failure.
 * Defences are sorted here by their flags, while for battles the mode's Kind knows the way.
 * Failures go through WithMessage, which opens a box and switches place behind it. Leaving a
 * deploy or a finished battle also tells the tutorial, after the switch has been asked for.
 */
namespace Quarnel;

/// <summary>Where the player goes when he leaves a field: each kind of battle has its own ways.</summary>
static class BattleExits
{
    static ClientContext Context => ClientContext.Instance;

    public static void FromDefence(DefenderPlacement defence)
    {
        if (defence.IsAllianceWarDefend) Context.SwitchOut(ContextNodeType.AllianceWarMap);
        else if (defence.IsTournamentDefend) Context.SwitchOut(ContextNodeType.Tournament);
        else
        {
            // The condition is added before the switch, so it already holds when the regions are
            // asked for.
            TutorialMgr.Instance.AddEventCondition(TutorialEventCondition.In_PvpBuilding);
            ToRegions();
        }
    }

    /// <summary>Before a blow was struck.</summary>
    public static void FromDeploy(CombatMgr battle)
    {
        Log.Info($"abort deploy when battle mode = {battle.BattleMode}");
        // The kind of battle picks the destination, so a new kind brings its own way and needs no
        // case here.
        battle.Kind.LeaveDeploy();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.DeployExit);
    }

    public static void FromFinished(CombatMgr battle)
    {
        // A replay opened from the town has the Manor on top of the context stack and returns
        // there. A replay opened elsewhere leaves like a fought battle.
        var isWatchedFromTown = CombatMgr.IsPlayback && Context.GetStackTopType() == ContextNodeType.Manor;
        if (isWatchedFromTown) Context.SwitchTo(ContextNodeType.Manor);
        else battle.Kind.LeaveField();
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatResultConfirm);
    }

    public static void FromRefusedResult(ErrorCode code)
    {
        // These three codes concern the opponent and not a failure: each has its own text, and the
        // player returns to the region choice to pick another. Other codes show a general text
        // with their number and lead to the town.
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
