/*
 * Checks that frames full of moving, feeling and sounding components allocate nothing once they
 * have run for a while. Template builds one node with all these components, and the test runs five
 * copies of it under a steady drag. Frame moves the finger, steps 1/60 s and reads the particles'
 * billboards. The checks at the end prove that the copies were at work, since idle ones would
 * leave no garbage either.
 */
using System.Numerics;
using static Quarnel.Engine.TreeWords;

namespace Quarnel.Tests;

public sealed class SteadyFrameTests : WorldTest
{
    /// <summary>
    /// One asset serves all five copies, so what a single runner remembers must not be kept in it.
    /// </summary>
    static readonly TreeAsset s_thoughts = new(() => Watch(When(Is("Death")).Do(), When(Not(Is("Target"))).Do(Wait(0.1f, 0.2f))));

    /// <summary>One of everything that moves, feels and sounds.</summary>
    static Node Template()
    {
        var skeleton = new Skeleton(["hips"], [-1], [new(Quaternion.Identity, Vector3.UnitY)]);
        // Idle and Walk lead to each other, so the animator has changes of state to work through.
        var states = new AnimatorAsset { Layers = [new(new("Idle", "idle", new AnimatorWay("Walk") { After = 1 }), new AnimatorState("Walk", "idle", new AnimatorWay("Idle") { After = 1 }))] };
        states.Clips["idle"] = new(0.3f, loops: true) { Events = [new(0.1f, "OnFootstep")], Poses = [.. skeleton.Rest, .. skeleton.Rest] };

        var top = Node.Template("Everything");
        top.Add<SkinRenderer>().Mesh = new Mesh([], []) { Bones = skeleton.Bones };
        var animator = top.Add<Animator>();
        (animator.Skeleton, animator.Controller) = (skeleton, states);
        top.Add<ParticleSystem>().Effect = new(1, true, new ParticleBurst { Count = 20, Born = (0, 1) });
        top.Add<Trail>();
        top.Add<TreeRunner>().Asset = s_thoughts;
        top.Add<SphereCollider>().IsTrigger = true;
        top.Add<Body>().AngularVelocity = Vector3.UnitY;
        top.Add<DragRecogniser>();
        var sound = top.Add<SoundSource>();
        (sound.Clip, sound.Loop, sound.PlaysOnEnable) = (new(0.5f), true, true);
        var path = top.Add<CameraPath>();
        path.Points.AddRange([new(), new() { Place = Vector3.One }]);
        // The path is about 1.73 long and the test lasts 5 s, so the flight covers some 0.0005
        // units: enough for a share above 0, far too little to finish.
        top.Add<PathPlayer>().Speed = 0.0001f;
        return top;
    }

    [Fact]
    public void Copies_of_a_template_run_by_themselves_and_leave_no_garbage()
    {
        var template = Template();
        var copies = Enumerable.Range(0, 5).Select(_ => template.Copy()).ToList();
        foreach (var copy in copies)
        {
            // Swings without end, and the static lambda captures nothing, so the tween is busy in
            // the measured frames too.
            Tween.Value(copy, 0, 1, 0.5f, static _ => { }).Repeated(TweenRepeat.BackAndForth);
            var player = copy.Get<PathPlayer>()!;
            player.Target = new Node("Flyer");
            player.Play();
        }
        // The finger goes down once and is not lifted, which keeps the drag going through all 300
        // frames.
        Input.Push(new(InputKind.Down));
        var drawn = 0;
        void Frame(int i)
        {
            Input.Push(new(InputKind.Move) { Place = new(i * 20, 0) });
            Step(1, 1 / 60f);
            foreach (var renderer in Renderer.All) if (renderer is ParticleSystem effect) drawn += effect.Billboards.Length;
        }
        // The first 200 frames take the one-off allocations, so that only the steady state is
        // measured.
        for (var i = 0; i < 200; i++) Frame(i);
        Assert.Equal(0, Garbage(() => { for (var i = 0; i < 100; i++) Frame(i); }));

        Assert.True(drawn > 0);
        Assert.All(copies, copy => Assert.True(
            copy.Get<Animator>()!.State(0).Length > 0 && copy.Get<SoundSource>()!.IsPlaying && copy.Position.Y < -1 && copy.Get<PathPlayer>()!.Share > 0));
    }
}
