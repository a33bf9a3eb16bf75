/*
 * Runs a behaviour tree on one figure, with tasks that only set animation parameters, play states
 * and wait. TestDrill hands the tree to a TreeRunner, and its button flips the boolean that the
 * first branch of Drill watches.
 */
using Quarnel.Ui.Testing;
using static Quarnel.CombatWords;
using static Quarnel.Engine.TreeWords;

namespace Quarnel;

static partial class TestScenes
{
    const string CALL = "Call";

    /// <summary>A tree that knows nothing but movements: it has a figure march on the spot and strike, cheers after each blow, and breaks off for the ability when it is called.</summary>
    [Sample(Figures = true)]
    internal static void TestDrill(Node root)
    {
        Clear(root);
        AddCamera(new(0, 2.2f, 7), new(0, 1, 0));
        AddGround();
        var tree = AddFigure(HERO).Add<TreeRunner>();
        // Takes the method itself and not a finished tree.
        tree.Asset = new(Drill);
        var isCalled = false;
        Layouts.Make<TestButtons>(root).Offer(("Call", () =>
        {
            // Pressed once it writes true, pressed again false.
            isCalled = !isCalled;
            tree.Set(CALL, isCalled);
        }));
    }

    /// <summary>
    /// The last branch has no condition, so it is the one that runs when neither the call nor the
    /// attack state claims the tree. Its own waits come to 2 + 0.5 + 3 = 5.5 seconds a round.
    /// </summary>
    static TreeTask Drill() => Watch(
        When(new ConditionBoolChanged { compareBool = new Var(CALL) }).Do(new ActionPlayAnimState { triggerName = TRIGGER_ABILITY, stateNames = [STATE_ABILITY] }),
        When(new ConditionWaitAnimState { stateName = STATE_ATTACK_1 }).Do(
            new SetAnimTrigger { triggerName = TRIGGER_VICTORY }, Wait(2, 3), new SetAnimTrigger { triggerName = TRIGGER_RESET }, Wait(1, 1)),
        When().Do(
            new SetAnimFloat { variableName = SPEED_RATIO, variableValue = 0.5f },
            new SetAnimBool { variableName = BOOL_MOVE, variableValue = true },
            new SetAnimTriggerIfNotState { triggerName = TRIGGER_MOVE, stateName = STATE_LOCOMOTION },
            Wait(2, 2),
            new SetAnimBool { variableName = BOOL_MOVE, variableValue = false },
            Wait(0.5f, 0.5f),
            new SetAnimTriggerIfNotState { triggerName = TRIGGER_ATTACKDEFAULT, stateName = STATE_ATTACK_1 },
            Wait(3, 3)));
}
