/*
 * Checks the animator from two sides: AnimatorTests moves a graph of four states by parameters,
 * triggers and time and reads what events and hooks logged, while PoseTests bends an arm of two
 * bones and looks where a corner lands. Time passes through Step, which runs frames of 0.1 s
 * unless told otherwise, or through Evaluate, which advances one animator directly. Both
 * constructors assign the controller last, when the components around it are in place.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class AnimatorTests : WorldTest
{
    /// <summary>Hears the events of the clips.</summary>
    sealed class Listener : Component
    {
        public readonly List<string> Heard = [];
        public Action? OnBlow;
        /// <summary>
        /// Clip events reach these private methods by name, so a rename must also be made in the
        /// Events of the graph. The entry is written before OnBlow runs, so it is there even if
        /// OnBlow destroys the node.
        /// </summary>
        void Blow() { Heard.Add("blow"); OnBlow?.Invoke(); }
        void Step() => Heard.Add("step");
        void Cast(string what) => Heard.Add("cast " + what);
        void Exit() => Heard.Add("exit");
    }

    sealed class Hook(List<string> log) : StateHook
    {
        public override void OnEnter(Animator on, StateInfo state) => log.Add("+" + state.Name);
        public override void OnLeave(Animator on, StateInfo state) => log.Add("-" + state.Name);
    }

    readonly Listener m_listener;
    readonly Animator m_animator;
    readonly List<string> m_hooks = [];

    public AnimatorTests()
    {
        // A factory, not a hook: each animator makes its own instance, though those made here
        // share one log.
        Func<StateHook>[] hooks = [() => new Hook(m_hooks)];
        // Idle comes first and is where the animator starts. Attack returns to Idle without a
        // condition once its clip has run through (After = 1), Walk returns when Move is not set,
        // and Die leads to Dead from any state.
        var graph = new AnimatorAsset
        {
            Layers =
            [
                new(new("Idle", "idle", new AnimatorWay("Attack", "Strike"), new AnimatorWay("Walk", "Move")),
                    new("Walk", "walk", new AnimatorWay("Idle", new AnimatorCondition("Move", AnimatorTest.NotSet))) { Hooks = hooks },
                    new("Attack", "attack", new AnimatorWay("Idle") { After = 1 }) { Hooks = hooks },
                    new("Dead", "dead"))
                { FromAny = [new("Dead", "Die")] },
            ],
        };
        graph.Clips["idle"] = new(2, loops: true);
        graph.Clips["walk"] = new(0.5f, loops: true) { Events = [new(0.1f, "Step"), new(0.4f, "Step")] };
        // The events are listed out of order on purpose of the check: they must come by time. Exit
        // lies on the very end of the clip, at the moment when the state is left.
        graph.Clips["attack"] = new(0.7f) { Events = [new(0.7f, "Exit"), new(0.3f, "Blow"), new(0, "Cast", "fire")] };
        m_animator = new Node("Figure").Add<Animator>();
        m_listener = m_animator.Node.Add<Listener>();
        m_animator.SetTrigger("Strike");            // before it has a controller: ignored
        m_animator.Controller = graph;
    }

    /// <summary>
    /// Reading empties the log, so each call returns only what came since the last one.
    /// </summary>
    string Heard()
    {
        var all = string.Join(' ', m_listener.Heard);
        m_listener.Heard.Clear();
        return all;
    }

    [Fact]
    public void A_trigger_waits_until_a_way_uses_it_and_is_used_once()
    {
        Assert.True(m_animator.IsState("Idle", 0));
        m_animator.Set("Move", true);
        Step();
        Assert.True(m_animator.IsState("Walk", 0));
        m_animator.SetTrigger("Strike");            // walking does not read it
        Step();
        Assert.True(m_animator.IsState("Walk", 0));
        m_animator.Set("Move", false);
        Step();                                     // to idle, and on within the frame
        Assert.True(m_animator.IsState("Attack", 0));
        Assert.False(m_animator.IsSet("Strike"));
        // 1.2 s outlast the attack of 0.7 s. The trigger is used up, so Idle does not lead back to
        // Attack.
        Step(12);
        Assert.True(m_animator.IsState("Idle", 0));
    }

    [Theory]
    [InlineData(0.02f, 60)]
    [InlineData(0.1f, 12)]
    [InlineData(1.2f, 1)]                           // one long frame crosses the whole attack and a part of idle
    public void Events_come_in_order_whatever_the_frames_and_the_next_state_starts_on_time(float delta, int frames)
    {
        m_animator.SetTrigger("Strike");
        // A frame without length takes the way to Attack, so that the time after it counts from
        // the start of the clip. Each row then adds up to 1.2 s, of which the attack uses 0.7 s.
        Step(1, 0);
        Step(frames, delta);
        Assert.Equal("cast fire blow exit", Heard());
        Assert.True(m_animator.IsState("Idle", 0));
        Assert.Equal(0.25f, m_animator.State(0).At, 2);      // 0.5 s into its two
    }

    [Fact]
    public void A_loop_sends_the_events_of_every_round()
    {
        m_animator.Set("Move", true);
        Step(1, 0);
        Step(1, 1.2f);
        // In 1.2 s the clip of 0.5 s passes its events at 0.1, 0.4, 0.6, 0.9 and 1.1 s. At counts
        // whole rounds too, hence 1.2 / 0.5 = 2.4.
        Assert.Equal("step step step step step", Heard());
        Assert.Equal(2.4f, m_animator.State(0).At, 3);
    }

    [Theory]
    [InlineData("speed")]
    [InlineData("events")]
    [InlineData("stop")]
    public void It_can_be_paused_silenced_and_stopped(string how)
    {
        m_animator.Set("Move", true);
        Step(1, 0);
        if (how == "speed") m_animator.Speed = 0.00001f;
        if (how == "events") m_animator.FireEvents = false;
        if (how == "stop") m_animator.Stop();
        Step(20);
        Assert.Equal("", Heard());
        // Twenty frames make 2 s, which is four rounds of the walk; only the sending of events is
        // off. At the tiny speed the clip moves 0.00002 s, which rounds to 0.
        Assert.Equal(how == "events" ? 4 : 0, m_animator.State(0).At, 2);
    }

    [Fact]
    public void An_event_that_leads_elsewhere_ends_the_old_clip_at_once()
    {
        m_listener.OnBlow = () => m_animator.Play("Dead");
        m_animator.SetTrigger("Strike");
        Step(1, 0);
        // One frame of 5 s would cross the whole attack. Blow at 0.3 s changes the state, so Exit
        // at 0.7 s must not follow.
        Step(1, 5);
        Assert.Equal("cast fire blow", Heard());
        Assert.True(m_animator.IsState("Dead", 0));

        // Now the event destroys the animator's own node in the middle of its update; the events
        // left in the clip must stay unsent.
        m_listener.OnBlow = () => Node.DestroyNow(m_animator.Node);
        m_animator.Play("Attack");
        Step(1, 5);
        Assert.Equal("cast fire blow", Heard());
    }

    [Fact]
    public void Play_without_a_moment_leaves_a_running_state_alone()
    {
        m_animator.Play("Walk", at: 0.5f);
        // A second Play without a moment must not restart the state, so it stays at one half.
        m_animator.Play("Walk");
        Assert.Equal(0.5f, m_animator.State(0).At);
        // No time passes, yet the ways are tried.
        m_animator.Evaluate(0);
        Assert.True(m_animator.IsState("Idle", 0));     // "Move" is not set
    }

    [Fact]
    public void Hooks_are_each_animators_own_and_a_switched_off_figure_leaves_its_state_and_begins_anew()
    {
        var other = new Node("Other").Add<Animator>();
        // The other animator stays in Idle, which has no hooks, so it adds nothing to the shared
        // log.
        other.Controller = m_animator.Controller;
        Assert.NotSame(other.Hooks<StateHook>()[0], m_animator.Hooks<StateHook>()[0]);
        m_animator.Set("Move", true);
        Step();
        m_animator.Node.Active = false;
        m_animator.Node.Active = true;
        Assert.Equal("+Walk -Walk", string.Join(' ', m_hooks));
        // Had Move survived the switching off, this frame would lead from Idle to Walk again.
        Step();
        Assert.True(m_animator.IsState("Idle", 0));
    }

    [Fact]
    public void An_override_brings_its_own_clips_and_takes_the_rest_from_its_source()
    {
        var slow = new AnimatorOverride(m_animator.Controller!);
        slow.Clips["attack"] = new(3) { Events = [new(2, "Blow")] };
        m_animator.Controller = slow;
        m_animator.SetTrigger("Strike");
        Step(1, 0);
        Assert.Equal(3, m_animator.State(0).Length);
        // 2.5 s pass the Blow at 2 s but not the end at 3 s. There is no "cast fire", because the
        // events come from the replacing clip alone.
        Step(25);
        Assert.Equal("blow", Heard());
        m_animator.Play("Walk");
        Assert.Equal(0.5f, m_animator.State(0).Length);
    }

    [Fact]
    public void Clips_fade_by_name()
    {
        var player = new Node("Prop").Add<ClipPlayer>();
        player.Clips = [new(1, loops: true) { Name = "sway" }, new(1) { Name = "nod" }];
        // Nothing asked it to play: the first clip starts by itself.
        Assert.True(player.IsPlaying("sway"));
        player.CrossFade("nod");
        Step();
        Assert.True(player.IsPlaying("nod"));
        Assert.Equal(["sway", "nod"], player.Names);
    }
}

public sealed class PoseTests : WorldTest
{
    /// <summary>
    /// The second list holds parents: -1 for none, 0 for "upper". Each bone rests 1 above its
    /// parent, which puts the elbow at y = 2.
    /// </summary>
    static readonly Skeleton s_arm = new(["upper", "lower"], [-1, 0], [new(Quaternion.Identity, new Vector3(0, 1, 0)), new(Quaternion.Identity, new Vector3(0, 1, 0))]);

    /// <summary>The elbow bends from straight to 90 degrees.</summary>
    static AnimationClip Bend(float from, float to) => new(1)
    {
        Poses = [s_arm.Rest[0], new(Turn.By(from, 0, 0), new Vector3(0, 1, 0)), s_arm.Rest[0], new(Turn.By(to, 0, 0), new Vector3(0, 1, 0))],
    };

    readonly Animator m_animator;
    readonly SkinRenderer m_skin;

    public PoseTests()
    {
        var figure = new Node("Figure");
        m_skin = new Node("Mesh", figure).Add<SkinRenderer>();
        // The skeleton has "upper" first, so the pose must be matched to the mesh by bone name,
        // not by index.
        m_skin.Mesh = new Mesh([], []) { Bones = ["lower", "upper"] };      // in its own order
        new Node("Hand", figure).Add<BoneAnchor>().bone = "lower";
        m_animator = figure.Add<Animator>();
        m_animator.Skeleton = s_arm;
        var graph = new AnimatorAsset { Layers = [new(new AnimatorState("Bend", "bend"), new AnimatorState("Straight", "straight"))] };
        graph.Clips["bend"] = Bend(0, 90);
        graph.Clips["straight"] = Bend(0, 0);
        m_animator.Controller = graph;
    }

    /// <summary>Where the pose puts a corner that was built at the fingertips and hangs on the lower arm.</summary>
    Vector3 Fingertips()
    {
        // Bone 0 is "lower" in the mesh's order and has the full weight. The corner lies 1 above
        // the elbow, at y = 3.
        var corner = new Corner { Place = new(0, 3, 0), Bones = new(0, 0, 1, 0) };
        return Skinning.Place(corner, m_skin.Pose);
    }

    static void Near(Vector3 expected, Vector3 actual) => Assert.InRange(Vector3.Distance(expected, actual), 0, 1e-3f);

    [Fact]
    public void Corners_follow_their_bones_round_the_joint()
    {
        m_animator.Evaluate(0);
        Near(new(0, 3, 0), Fingertips());
        m_animator.Evaluate(1);
        // A quarter turn about x swings the forearm from (0, 1, 0) to (0, 0, 1), which is added to
        // the elbow at (0, 2, 0).
        Near(new(0, 2, 1), Fingertips());
        m_animator.Play("Bend", at: 0.5f);
        m_animator.Evaluate(0);
        Near(new(0, 2 + MathF.Sqrt(0.5f), MathF.Sqrt(0.5f)), Fingertips());
        // The hand's BoneAnchor must follow the same bone: half of 90 degrees.
        Assert.Equal(45, m_animator.Node.Child("Hand")!.LocalAngles.X, 0.01f);
    }

    [Fact]
    public void A_new_state_takes_over_from_the_pose_of_that_moment()
    {
        m_animator.Evaluate(1);
        m_animator.Play("Straight", fade: 0.2f);
        // The fade starts from the bent arm. After 0.1 s of its 0.2 s the elbow is at 45 degrees,
        // and after the rest it is straight.
        m_animator.Evaluate(0);
        Near(new(0, 2, 1), Fingertips());
        m_animator.Evaluate(0.1f);
        Near(new(0, 2 + MathF.Sqrt(0.5f), MathF.Sqrt(0.5f)), Fingertips());
        m_animator.Evaluate(0.1f);
        Near(new(0, 3, 0), Fingertips());
    }

    [Fact]
    public void Bones_rest_while_nobody_looks()
    {
        m_animator.Culling = Culling.Pose;
        m_animator.Evaluate(0);
        m_animator.Evaluate(0.5f);
        Near(new(0, 3, 0), Fingertips());
        m_skin.MarkSeen();
        // Both halves count: the clip's time ran on while the arm was unseen, so it now stands at
        // 1 s, fully bent.
        m_animator.Evaluate(0.5f);
        Near(new(0, 2, 1), Fingertips());
    }
}
