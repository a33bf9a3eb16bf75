/*
 * Gives the combat one command, chosen by the constructor's type, and completes in the same call.
 */
namespace Quarnel;

public enum TA_CombatCtrlType { Pause, Unpause, Clear, SkipDeploy }

public sealed class TActionCombatCtrl(TA_CombatCtrlType type) : TutorialAction
{
    public override void Execute()
    {
        switch (type)
        {
            // Without a CombatTimebase the guard fails and no case runs, yet the step still
            // completes, so the lesson moves on.
            case TA_CombatCtrlType.Pause when CombatTimebase.InstanceValid: CombatTimebase.Instance.PauseCombat(); break;
            case TA_CombatCtrlType.Unpause when CombatTimebase.InstanceValid: CombatTimebase.Instance.UnpauseCombat(); break;
            case TA_CombatCtrlType.Clear:
                CombatMgr.Instance.AbortCombat();
                CombatObjMgr.Instance.Clear();
                break;
            case TA_CombatCtrlType.SkipDeploy: CombatMgr.Instance.GoCombat(); break;
        }
        ActionComplete();
    }
}
