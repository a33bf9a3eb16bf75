namespace Quarnel;

/// <summary>Decides for an army that has no behaviour tree: a tower, a trap, a thing in a dungeon.</summary>
public abstract class AISMBAse
{
    protected string SMName { get; set; } = "AI SM";
    protected ArmyAI MyAI { get; set; } = null!;
    /// <summary>Lives and ends with the controller's node.</summary>
    protected SimpleStateMachine SM { get; set; } = null!;

    /// <summary>Whoever overrides it calls this first, then adds his states.</summary>
    public virtual void Initialize(ArmyAI inAi)
    {
        MyAI = inAi;
        SM = SimpleStateMachine.CreateSSM(inAi.Node, SMName);
    }

    public abstract void BeginCombat();

    public abstract void EndCombat();

    /// <summary>Once a frame while the army fights and the battle's clock runs.</summary>
    public abstract void Update();

    /// <summary>Who can't use his active ability has to abort it, or the next ones wait for ever.</summary>
    public abstract void TriggerActive();

    public abstract void TriggerVictory();

    public abstract void TriggerDeath();
}
