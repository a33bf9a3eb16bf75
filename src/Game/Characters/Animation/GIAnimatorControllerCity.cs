/*
 * Lets a baked model switch between walking and idling by three triggers. Initialize builds the
 * machine and enters idle with the walk trigger waiting, so the first Check sets the figure
 * walking. After that Check runs as the update of both states, and OnAnimationFinished looks for a
 * change when a clip ends.
 */
namespace Quarnel;

/// <summary>Walks, and waits now and then.</summary>
public sealed class GIAnimatorControllerCity : GIAnimatorController
{
    public const string TRIGGER_IDLE = "Idle", TRIGGER_WALK = "Walk", TRIGGER_ONETIMEIDLE = "OneTimeIdle";
    public const string STATE_IDLE = "Idle", STATE_WALK = "Walk";

    const int IDLE = 1, WALK = 2, ONETIMEIDLE = 3;

    SimpleStateMachine? m_sm;

    public override string? State => m_sm.OrNone()?.State;

    protected override void Initialize(GIAnimationUnified? animator)
    {
        base.Initialize(animator);
        SetTrigger(TRIGGER_WALK);
        m_sm = SimpleStateMachine.CreateSSM(Node, "AnimatorController");
        m_sm.AddState(new(STATE_IDLE, _ => Play(Config?.city.idle), Check));
        m_sm.AddState(new(STATE_WALK, _ => Play(Config?.city.walk), Check));
        m_sm.Transition(STATE_IDLE);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // The base has just cleared the walk trigger, so the state is entered directly. Before
        // Initialize there is no machine and nothing happens.
        m_sm.OrNone()?.Transition(STATE_WALK);
    }

    protected override int NameToIndex(string name) => name switch
    {
        TRIGGER_IDLE => IDLE,
        TRIGGER_WALK => WALK,
        TRIGGER_ONETIMEIDLE => ONETIMEIDLE,
        _ => 0,
    };

    protected override void OnAnimationFinished()
    {
        // The state is compared first, so a walk trigger is not used up here by a figure that
        // already walks.
        if (State == STATE_IDLE && CheckTrigger(WALK)) m_sm!.Transition(STATE_WALK);
        else if (State == STATE_WALK && (CheckTrigger(IDLE) || CheckTrigger(ONETIMEIDLE))) m_sm!.Transition(STATE_IDLE);
    }

    void Check()
    {
        if (CheckTrigger(WALK)) m_sm!.Transition(STATE_WALK);
        else if (CheckTrigger(IDLE) || CheckTrigger(ONETIMEIDLE)) m_sm!.Transition(STATE_IDLE);
    }
}
