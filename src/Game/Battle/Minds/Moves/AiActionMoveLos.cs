namespace Quarnel;

/// <summary>How one kind of army closes in on its target.</summary>
interface IAiActionMoveLos
{
    void Start();
    TaskResult Update();
    void End();
}

/// <summary>Closes in on the current target in a straight line, and gives up when the army has stopped short of it.</summary>
public sealed class AiActionMoveLos : ArmyTask
{
    public float k_marchWatchdogTime = 3;
    /// <summary>Archers keep to ranks and files as long as they can, instead of walking straight.</summary>
    public bool inLine;

    IAiActionMoveLos? m_module;
    float m_marchWatchdogTimer;

    protected override void OnStart(ArmyAI ai)
    {
        m_module ??= !ai.IsRanged ? new AiActionMoveLosMelee(ai)
            : inLine ? new AiActionMoveLosRanged(ai) : new AiActionMoveLosRangedAvoid(ai);
        m_module.Start();
        m_marchWatchdogTimer = k_marchWatchdogTime;
    }

    protected override TaskResult OnTick(ArmyAI ai)
    {
        var result = m_module?.Update() ?? TaskResult.Failure;
        if (result != TaskResult.Running) return result;
        if (ai.MyArmy.IsMoving) m_marchWatchdogTimer = k_marchWatchdogTime;
        else m_marchWatchdogTimer -= CombatTimebase.Instance.DeltaTime;
        if (m_marchWatchdogTimer > 0) return TaskResult.Running;
        Log.Warn($"AiActionMoveLos - Watchdog has occured, Army is not moving: {ai.GetDebugDescription()}");
        return TaskResult.Failure;
    }

    protected override void OnEnd(ArmyAI ai) => m_module?.End();
}
