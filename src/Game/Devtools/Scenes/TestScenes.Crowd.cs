/*
 * Fills a scene with ten figures whose idling is steered by random numbers. TestCrowd loads them
 * into two rows of five, gives each a CrowdMember, and then replaces its controller with the one
 * that Restless builds around the figure's own clips. The Strike and Cheer states of that
 * controller report their beginning and end by method name to CrowdMember, which shows and hides
 * the mark.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

static partial class TestScenes
{
    /// <summary>Nobody moves in step: each waits at a pace of his own, and then strikes, cheers or goes on waiting. Whoever does something has a mark above him.</summary>
    [Sample(Figures = true)]
    internal static void TestCrowd(Node root)
    {
        Clear(root);
        AddCamera(new(0, 3.4f, 10), new(0, 1.2f, 0));
        AddGround();
        for (var i = 0; i < 10; i++)
        {
            // The division is a whole one: figure 7 stands in column 2 of row 1, so x is 2 * 1.7 -
            // 3.4 = 0 and z is -2.
            var place = At("Watcher", i % 5 * 1.7f - 3.4f, i / 5 * -2);
            CharacterLoader.BeginLoad(i % 2 == 0 ? HERO : "RIG_maren", CharacterDef.LoadType.Combat, (figure, _, _) =>
            {
                figure?.SetParent(place, keepWorld: false);
                if (figure?.Get<Animator>() is not { Controller: { } own } animator) return;
                // Added before the new controller, so that the methods named in its hooks are
                // there when a deed begins.
                figure.Add<CrowdMember>();
                animator.Controller = Restless(own);
            });
        }
    }

    static AnimatorOverride Restless(AnimatorAsset figure)
    {
        const string CHOICE = "Choice", PACE = "Pace";

        static AnimatorState Deed(string name, string clip) => new(name, clip, new AnimatorWay("Idle") { After = 1, Fade = 0.3f })
        {
            Hooks = [() => new CallbackAnimBehavior { m_enterMessage = nameof(CrowdMember.OnDeedBegins), m_exitMessage = nameof(CrowdMember.OnDeedEnds) }],
        };

        // A Choice of 80 leads to Strike and one of 20 to Cheer. One of 50 meets neither
        // condition, which leaves the way without a condition, back into Idle itself.
        var idle = new AnimatorState("Idle", "Idle",
            new AnimatorWay("Strike", new AnimatorCondition(CHOICE, AnimatorTest.Above, 70)) { After = 1 },
            new AnimatorWay("Cheer", new AnimatorCondition(CHOICE, AnimatorTest.Below, 30)) { After = 1 },
            new AnimatorWay("Idle") { After = 1, ToItself = true })
        {
            SpeedBy = PACE,
            Hooks =
            [
                () => new RandomAnimStartBehavior(), () => new RandomAnimSpeedBehavior { m_speedMin = 0.8f, m_speedMax = 1.3f },
                () => new RandomFloatAnimBehavior { nameString = PACE, randomMin = 0.8f, randomMax = 1.2f }, () => new RandomNumAnimBehavior { nameString = CHOICE },
            ],
        };
        var restless = new AnimatorOverride(new() { Layers = [new(idle, Deed("Strike", "DefaultAttack"), Deed("Cheer", "Victory"))] });
        // A clip that the figure lacks gets no entry.
        foreach (var clip in (ReadOnlySpan<string>)["Idle", "DefaultAttack", "Victory"])
            if (figure.Clip(clip) is { } own) restless.Clips[clip] = own;
        return restless;
    }
}

/// <summary>Wears a mark while he does something.</summary>
public sealed class CrowdMember : Component
{
    Node m_mark = null!;

    /// <summary>
    /// Reached by name from the hooks in Restless, not by a direct call.
    /// </summary>
    public void OnDeedBegins() => m_mark.Active = true;

    public void OnDeedEnds() => m_mark.Active = false;

    protected override void OnCreated()
    {
        m_mark = new("Mark", Node) { LocalPosition = new(0, 2.5f, 0), LocalScale = new(0.08f, 0.3f, 0.08f), Active = false };
        BoardProps.Draw(m_mark, "board_base", BoardProps.Dye("#D9A441"));
    }
}
