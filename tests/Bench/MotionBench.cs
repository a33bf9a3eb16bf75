/*
 * Times one World step of 1/60 s for scenes of animators, tweens, particle effects and behaviour
 * trees, and for rays cast at colliders. Frame builds each scene in a World of its own and returns
 * the closure that steps it, so a subject pays for its own scene only. The scenes are built while
 * the arguments of Measure.Print are evaluated, before any timing begins. The helpers below create
 * nodes in whichever World is current, and so belong inside a build or a then callback.
 */
using System.Numerics;

namespace Quarnel.Bench;

/// <summary>A frame's work for what moves by itself.</summary>
static class MotionBench
{
    const int BONES = 25;

    public static void Run()
    {
        Measure.Print(
            Frame("an empty World", () => { }),
            Frame("300 animators, states and events alone", () => Animate(300, bones: 0)),
            Frame($"300 animators with {BONES} bones", () => Animate(300, BONES)),
            Frame("5,000 tweens", () => Repeat(5000, i => Tween.Value(new Node("Tweened"), 0, 1, 2, static _ => { }).Repeated(TweenRepeat.Again))),
            Frame("300 effects, 60 pieces each, that nobody draws", () => Repeat(300, _ => Sparkle())),
            Frame("300 effects, 60 pieces each, drawn", () => Repeat(300, _ => Sparkle()), () => World.State<Effects>().Draw()),
            Frame("100 behaviour trees", () => Repeat(100, _ => Think())));
        Measure.Print(
            Frame("100 rays at 200 spheres", () => Repeat(200, Ball), () => Shoot(100)),
            Frame("100 rays at a ground of 20,000 triangles", Ground, () => Shoot(100)));
    }

    /// <summary>
    /// Kept as state of a World: Sparkle adds to it while the scene is built, and Draw finds the
    /// same list after the step. Reading Billboards is all that sets the drawn subject apart from
    /// the one nobody draws.
    /// </summary>
    sealed class Effects
    {
        public readonly List<ParticleSystem> All = [];
        public int Drawn;
        public void Draw() { foreach (var effect in All) Drawn += effect.Billboards.Length; }
    }

    /// <summary>
    /// Runs build once, now, and then in each timed call only the step and the optional further
    /// work. The World entered before is put back both after building and after each call, since
    /// the subjects take turns.
    /// </summary>
    static (string, Action) Frame(string name, Action build, Action? then = null)
    {
        var world = Faults.WatchedWorld();
        var before = World.Enter(world);
        build();
        World.Enter(before);
        return (name, () =>
        {
            var outer = World.Enter(world);
            world.Step(1 / 60f);
            then?.Invoke();
            World.Enter(outer);
        });
    }

    static void Repeat(int times, Action<int> what)
    {
        for (var i = 0; i < times; i++) what(i);
    }

    /// <summary>One model and its states, for all figures.</summary>
    sealed record Cast(Skeleton Skeleton, Mesh Mesh, AnimatorAsset States)
    {
        public static Cast Make(int bones)
        {
            // The parents are -1, 0, 1 and so on, which makes one long chain: bone 0 has no parent
            // and bone 5 hangs on bone 4. With no bones all three lists are empty.
            var skeleton = new Skeleton([.. Enumerable.Range(0, bones).Select(i => $"bone{i}")], [.. Enumerable.Range(-1, bones)],
                [.. Enumerable.Repeat(new BonePose(Quaternion.Identity, Vector3.UnitY), bones)]);
            var poses = Enumerable.Range(0, bones * AnimationClip.RATE).Select(i => new BonePose(Turn.By(i % 40, i % 7, 0), Vector3.UnitY));
            var states = new AnimatorAsset
            {
                Layers = [new(new("Idle", "walk", new AnimatorWay("Walk", "Move"), new AnimatorWay("Attack", "Strike")), new("Walk", "walk"), new("Attack", "walk"))
                {
                    FromAny = [new("Attack", "Die"), new("Walk", "Throw")],
                }],
            };
            // Idle, Walk and Attack share this clip, so its two footstep events come round
            // whichever of them plays.
            states.Clips["walk"] = new(0.8f, loops: true) { Poses = [.. poses], Events = [new(0.2f, "SND_Footstep"), new(0.6f, "SND_Footstep")] };
            return new(skeleton, new([], []) { Bones = skeleton.Bones }, states);
        }
    }

    static void Animate(int figures, int bones)
    {
        var (skeleton, mesh, states) = Cast.Make(bones);
        for (var i = 0; i < figures; i++)
        {
            var figure = new Node("Figure");
            figure.Add<SkinRenderer>().Mesh = mesh;
            var animator = figure.Add<Animator>();
            // Without bones the animator gets no skeleton, which leaves states and events as the
            // work to be timed.
            if (bones > 0) animator.Skeleton = skeleton;
            animator.Controller = states;
            // Spreads the figures over the clip, so that their events don't all fall into one
            // frame. The cast matters: figure 150 of 300 starts at 0.5, where whole numbers would
            // give 0 for all.
            animator.Play("Idle", at: (float)i / figures);
        }
    }

    static void Sparkle()
    {
        var effect = new Node("Effect").Add<ParticleSystem>();
        effect.Effect = new(1, true, new ParticleBurst { Count = 60, Born = (0, 1), Life = 1, Speed = 2, Fall = 1 });
        World.State<Effects>().All.Add(effect);
    }

    static void Think()
    {
        static TreeCondition Is(string variable) => TreeWords.Is(variable);
        // The first four branches have nothing to do; only the last, for a missing Target, holds
        // an action, a wait.
        new Node("Army").Add<TreeRunner>().Asset = new(() => TreeWords.Watch(
            TreeWords.When(Is("Pause")).Do(), TreeWords.When(Is("Death")).Do(), TreeWords.When(Is("Stun")).Do(), TreeWords.When(Is("Retreat")).Do(),
            TreeWords.When(TreeWords.Not(Is("Target"))).Do(TreeWords.Wait(1000, 2000))));
    }

    static void Ball(int number) => new Node("Ball") { Position = new(number % 20 * 5, 0, number / 20 * 5) }.Add<SphereCollider>();

    static void Ground()
    {
        const int SIDE = 100;
        var corners = new Corner[(SIDE + 1) * (SIDE + 1)];
        // The corners form a grid of 101 by 101, one more each way than the cells. That makes
        // 10,201, few enough for the ushort indices below.
        for (var i = 0; i < corners.Length; i++) corners[i].Place = new(i % (SIDE + 1), MathF.Sin(i), i / (SIDE + 1));
        // Turns a cell's number into that of its first corner, stepping over the last corner of
        // each row. Cell 100 begins the second row and gives corner 101, whose triangles are 101,
        // 102, 202 and 102, 203, 202.
        var indices = Enumerable.Range(0, SIDE * SIDE).Select(i => i / SIDE * (SIDE + 1) + i % SIDE)
            .SelectMany(a => new[] { a, a + 1, a + SIDE + 1, a + 1, a + SIDE + 2, a + SIDE + 1 }).Select(i => (ushort)i);
        new Node("Ground").Add<MeshCollider>().Mesh = new(corners, [.. indices]);
    }

    static void Shoot(int rays)
    {
        for (var i = 0; i < rays; i++) Physics.Cast(new(new(i * 0.9f, 20, 50.5f), new(0.1f, -1, 0.3f)), 100, Layers.ALL, out _);
    }
}
