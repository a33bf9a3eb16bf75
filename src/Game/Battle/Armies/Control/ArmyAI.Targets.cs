/*
 * Keeps the army's target in step with TargetMgr and posts each change to the battle. While the
 * army fights, OnFrame runs UpdateTarget first, so the guards after it judge by a fresh
 * CurrentTarget. The watchdog handles an army that has a target but does not strike, and runs only
 * without a state machine; the target watcher handles one that is ready but has no target.
 */
namespace Quarnel;

/// <summary>Its pairing with a target, and the two guards against an army that stands idle.</summary>
public sealed partial class ArmyAI
{
    public enum WatchdogLevel { Retarget, Reset }

    const float k_watchdogTime = 3, k_targetWatchTime = 5;

    TreeAsset? m_watchdogBehavior;
    WatchdogLevel m_watchdogLevel;
    bool m_watchdogEnabled;
    float m_watchdogTimer;
    bool m_targetWatcher;
    float m_targetWatcherTimer;

    /// <summary>Its own copy, by which it knows when to post another.</summary>
    public TargetInfo? CurrentTarget { get; set; }

    /// <summary>
    /// False without a default ability, so neither guard counts time for such an army.
    /// </summary>
    bool StandsReady => MyArmy.IsIdle && DefaultAbility?.IsReady() == true;

    /// <param name="tree">What it begins anew with, if a new target does not help.</param>
    public void EnableWatchdog(TreeAsset? tree)
    {
        // The call alone does not switch it on; the configuration decides.
        m_watchdogEnabled = GameCore.Configuration.GetBool("AiWatchDogEnabled", false);
        m_watchdogBehavior = tree;
    }

    public void DisableWatchdog()
    {
        m_watchdogEnabled = false;
        m_watchdogBehavior = null;
    }

    public void ManualSetTarget(Army target) => PostTarget(TargetMgr.Instance.SetManualTarget(this, target));

    public void ManualClearTarget()
    {
        TargetMgr.Instance.ClearManualTarget(this);
        PostTarget(null);
    }

    void PostTarget(TargetInfo? pairing)
    {
        // Every change goes through here, so that the copy and the posted order agree. No target
        // is posted as army 0, slot 0 and COMBAT_PAIR_NONE.
        CurrentTarget = pairing;
        if (pairing is null) CombatMgr.Instance.SetArmyTarget(MyArmy.ArmyId, 0, 0, CombatPairType.COMBAT_PAIR_NONE);
        else CombatMgr.Instance.SetArmyTarget(MyArmy.ArmyId, pairing.Target.MyArmy.ArmyId, pairing.SlotNum, pairing.BonusType);
    }

    void UpdateTarget()
    {
        var pairing = TargetMgr.Instance.GetTargetFor(this, !DisableSearch && !DisableSearchStun);
        if (pairing is null || !pairing.Target.MyArmy.IsAlive)
        {
            // Posted once only: after that CurrentTarget is null, and later frames stay silent.
            if (CurrentTarget is not null) PostTarget(null);
        }
        else if (!pairing.IsEqual(CurrentTarget)) PostTarget(new TargetInfo(TargetMgr.Instance.SafetyCheck(pairing) ?? pairing));
    }

    void UpdateActiveAbilityStatus()
    {
        if (MyArmy.ActiveAbility is not { } ability || !ability.IsReady()) return;
        var data = ability.AbilityData;
        // Stays false for an ability that requires no target. While the ability is not ready, the
        // last value is kept.
        ability.AiHasTarget = data.RequiresTarget && data.BehaviorType == AbilityBehaviorType.ABT_Active && this.HasTargetForActive();
    }

    /// <summary>Who could strike his target and doesn't has a stalled tree.</summary>
    void UpdateWatchdog()
    {
        if (!m_watchdogEnabled) return;
        var isIdle = StandsReady && !TargetMgr.Instance.MarchEnabled;
        if (!isIdle || CurrentTarget is null)
        {
            m_watchdogTimer = 0;
            // The first measure itself takes the target away for some frames; that is no recovery.
            if (!isIdle) m_watchdogLevel = WatchdogLevel.Retarget;
            return;
        }
        // Counts only unbroken idleness with a target. After 3 seconds the target is cancelled; if
        // the army then stalls for another 3 without having acted in between, the tree is
        // restarted.
        m_watchdogTimer += m_clock.DeltaTime;
        if (m_watchdogTimer < k_watchdogTime) return;
        m_watchdogTimer = 0;
        if (m_watchdogLevel == WatchdogLevel.Retarget) Retarget();
        else RestartTree();
    }

    void Retarget()
    {
        Log.Warn("ArmyAI - Retarget Watchdog fired for " + GetDebugDescription());
        TargetMgr.Instance.CancelTargetFor(this);
        m_watchdogLevel = WatchdogLevel.Reset;
    }

    void RestartTree()
    {
        Log.Error("ArmyAI - Reset Watchdog fired for " + GetDebugDescription());
        if (m_watchdogBehavior is null) return;
        // Initialize drops the old tree and its machines and returns the new one paused, so it has
        // to be released here, in mid-fight.
        Initialize(m_watchdogBehavior, MyArmy)?.Set(k_pause, false);
        TargetMgr.Instance.CancelTargetFor(this);
        m_watchdogLevel = WatchdogLevel.Retarget;
        DisableSearchStun = false;
        DefaultAbility?.AiEnd();
    }

    void UpdateTargetWatcher()
    {
        if (!m_targetWatcher || DefaultAbility is null) return;
        // One frame with a target, or not ready, starts the count again. Past 5 seconds it is not
        // reset, so a target is demanded each frame until the army has one or is no longer ready.
        m_targetWatcherTimer = StandsReady && CurrentTarget is null ? m_targetWatcherTimer + m_clock.DeltaTime : 0;
        if (m_targetWatcherTimer > k_targetWatchTime) TargetMgr.Instance.ForceTargetFor(this);
    }
}
