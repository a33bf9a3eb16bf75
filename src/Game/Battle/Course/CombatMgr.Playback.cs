/*
 * Leads a recorded battle from the TV hold through the fly-over and the replay back to idle. The
 * handlers ask for each next state with GoTo, and CommandRunner's stream decides when the fight is
 * done. Battle sounds enabled on entering the replay are disabled on leaving it.
 */
namespace Quarnel;

/// <summary>The states of a recorded battle, in which the stream alone moves the armies.</summary>
public sealed partial class CombatMgr
{
    void OnUpdateTvHold()
    {
        // Without TV there is nothing to wait for, so the hold passes at its first update.
        if (!TVMgr.Instance.TvEnabled || TVMgr.Instance.TvReadyForPlay) GoTo(k_startReplayState);
    }

    void OnEntryStartReplay(string previous)
    {
        var flies = FlyOver(k_normalFlyOver, CameraSettings.GetDeployInfo().FlyOverEnd);
        RunDeployTargetingSoon();
        foreach (var army in CombatObjMgr.Instance.GetAllArmies())
        {
            army.CreateMarchingArrow();
            army.OnReplayStart();
        }
        SetInDeploy(true);
        if (!flies) GoTo(k_replayState);
        m_sm.WaitTime = TVMgr.Instance.ReplayStartDelayTime;
    }

    static void OnExitStartReplay(string next)
    {
        RemoveDeployIndicators();
        BattleCamera?.EndDeploy();
        CombatObjMgr.Instance.HideArmiesRoleIcon();
    }

    void OnEntryReplay(string previous)
    {
        Energy.Reset();
        CommandRunner.Instance.InitializeTime(0);
        CommandRunner.Instance.StartReplay();
        // Coming from Start Replay State, the camera has been released by EndDeploy in that
        // state's exit. Any other way in sets it here.
        if (previous != k_startReplayState) BattleCamera?.SetNormalCamera();
        BattleCamera?.TouchControlEnabled = true;
        BattleSounds.EnableBattleSounds();
    }

    void OnUpdateReplay()
    {
        Energy.UpdateEnergyReplay(CombatTimebase.Instance.DeltaTime);
        if (Kind.HasObjective) RealmMgr.Instance.UpdateRealm();
        if (CommandRunner.Instance.IsReplayDone()) GoTo(k_replayEndState);
    }

    void OnExitReplay(string next)
    {
        foreach (var army in CombatObjMgr.Instance.GetAllArmies()) army.OrNone()?.OnReplayEnd();
        Sounds.DisableBattleSounds();
    }

    void OnUpdateReplayEnd()
    {
        GoTo(k_idleState);
        onCombatFinish?.Invoke();
    }
}
