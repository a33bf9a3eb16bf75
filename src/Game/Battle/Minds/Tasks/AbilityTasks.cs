/*
 * Each task fires its ability in OnStart, polls it in OnTick and closes it with AiEnd in OnEnd.
 * OnStart returns no result, so a refusal is kept in a flag that OnTick turns into failure. The
 * error flag also keeps OnEnd from closing an ability that was never started.
 */
namespace Quarnel;

/// <summary>One blow of the default attack. It asks for no range: the approach comes before it.</summary>
public sealed class AiActionAbility : ArmyTask
{
    bool error, notReady;

    protected override void OnStart(ArmyAI ai)
    {
        error = false;
        notReady = false;
        ai.AmbushLock = false;
        TargetMgr.Instance.TargetHasBeenEngaged(ai.CurrentTarget);
        if (ai.CurrentTarget is null || ai.DefaultAbility is not { } ability)
        {
            Log.Warn("AiActionAbility - Trying to start default ability when ability or target is null");
            error = true;
            return;
        }
        notReady = ai.IsInterlude || !ability.IsReady() || CombatTimebase.Instance.CombatPaused;
        if (!notReady) ai.FireDefault(ability);
    }

    /// <summary>
    /// The flags are tested first, so DefaultAbility is read only after OnStart has found one. The
    /// ability being done is not enough: the army must be idle too.
    /// </summary>
    protected override TaskResult OnTick(ArmyAI ai) =>
        error || notReady ? TaskResult.Failure : RunningUntil(ai.DefaultAbility!.IsDone() && ai.MyArmy.IsIdle);

    protected override void OnEnd(ArmyAI ai)
    {
        if (!error) ai.DefaultAbility?.AiEnd();
    }
}

/// <summary>The active ability that was triggered, and the short rest after it.</summary>
public sealed class AiActionActiveAbilitySelect : ArmyTask
{
    bool error;

    protected override void OnStart(ArmyAI ai) =>
        error = ai.MyArmy.ActiveAbility is not { } ability || !ai.TryFireActive(ability);

    protected override TaskResult OnTick(ArmyAI ai)
    {
        if (error || ai.MyArmy.ActiveAbility is not { } ability) return TaskResult.Failure;
        if (!ai.HasFinishedActive(ability)) return TaskResult.Running;
        // Reached only after a finished ability; AiActionAbility checks IsInterlude before it
        // strikes.
        ai.StartInterlude();
        return TaskResult.Success;
    }

    protected override void OnEnd(ArmyAI ai)
    {
        if (!error) ai.MyArmy.ActiveAbility?.AiEnd();
    }
}
