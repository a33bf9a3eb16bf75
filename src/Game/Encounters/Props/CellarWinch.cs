/*
 * Builds the winch's animator states and turns the drum from code whenever the animator is out of
 * Rest. Step falls back to Rest by itself, while Turn lasts until Continuous is cleared.
 */
namespace Quarnel;

/// <summary>Turns the winch's drum while its states say so.</summary>
public sealed class CellarWinch : Component
{
    const string REST = "Rest", STEP = "Step", TURN = "Turn", CONTINUOUS = "Continuous";
    const float SPEED = 120;

    float m_angle;

    public static AnimatorAsset States() => new()
    {
        Name = "CTL_WINCH",
        Layers =
        [
            new(new AnimatorState(REST, REST, new AnimatorWay(TURN, CONTINUOUS), new AnimatorWay(STEP, "Advance")),
                new AnimatorState(STEP, STEP, new AnimatorWay(REST, "Reset"), new AnimatorWay(REST) { After = 1 }),
                new AnimatorState(TURN, TURN, new AnimatorWay(REST, new AnimatorCondition(CONTINUOUS, AnimatorTest.NotSet)))),
        ],
        Clips = { [REST] = new(1, loops: true), [STEP] = new(1), [TURN] = new(1, loops: true) },
    };

    protected override void OnFrame()
    {
        if (Node.Get<Animator>() is not { } animator || animator.IsState(REST, 0)) return;
        // The angle is kept through a rest, so the drum goes on from where it stopped.
        m_angle += SPEED * Clock.Delta;
        Node.LocalRotation = Turn.By(m_angle, 0, 0);
    }
}
