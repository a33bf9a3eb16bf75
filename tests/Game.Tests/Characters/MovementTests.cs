/*
 * Checks that the kinds of soldier model answer the same words with matching states, and that
 * blows, footsteps and ends of clips are told the right number of times. An AnimatorProxy takes
 * the words as triggers, bools and floats, and the player behind it runs the clips that Puppets
 * makes. Listened joins a model to an Ear, which notes the events of these clips in the order they
 * come. The later tests go without the proxy and drive GIAnimationUnified, QMeshAnimator and the
 * tables of movements directly.
 */
namespace Quarnel.Tests;

public sealed class MovementTests : FigureTest
{
    /// <summary>
    /// Notes only events whose order or number the tests compare; the empty methods are there
    /// because the interface asks for them. Event names in the clips of Puppets.Body, such as
    /// DEF_ExecuteEvent, are the names of these methods.
    /// </summary>
    sealed class Ear : Component, ISoldierAnimationEvent
    {
        public readonly List<string> Heard = [];

        public void DEF_CastEvent(string? arg) => Heard.Add("cast");
        public void DEF_SwipeStartEvent() { }
        public void DEF_SwipeEndEvent() { }
        public void DEF_ExecuteEvent() => Heard.Add("blow");
        public void ACT_CastEvent() { }
        public void ACT_SwipeStartEvent() { }
        public void ACT_SwipeEndEvent() { }
        public void ACT_ExecuteEvent() { }
        public void SND_Footstep() => Heard.Add("step");
        public void ANM_LocomotionEnter() => Heard.Add("goes");
        public void ANM_DefaultAbilityExit() => Heard.Add("is done");
        public void ANM_ActiveAbilityExit() { }
    }

    /// <summary>Words are set, after "-" cleared, two frames pass after each; "," waits for a clip's end; "+" joins words of one frame.</summary>
    [Theory]
    [InlineData("AttackDefault", "DefaultAttack", null)]
    [InlineData("AttackDefault ,", "CombatReady", null)]
    [InlineData("Die+AttackDefault", "Die", null)]
    [InlineData("Die+AttackDefault , Reset", "DefaultAttack", null)]        // the order has waited
    [InlineData("Die , ,", "Dead", "Die")]
    [InlineData("Move+MoveStart ,", "Locomotion", null)]
    [InlineData("Move+MoveStart -Move", "CombatReady", null)]
    [InlineData("Turtle ,", "Stun", null)]
    [InlineData("Stun -Stun", "StunToIdle", "CombatReady")]
    [InlineData("Stun -Stun ,", "CombatReady", null)]
    [InlineData("Throw Die+ThrowDown", "ThrowDown", null)]
    [InlineData("Throw ThrowDown , AttackDefault", "Down", null)]
    [InlineData("Throw ThrowDown , StandUp ,", "CombatReady", null)]
    [InlineData("AttackDefault Victory", "DefaultAttack", null)]
    [InlineData("AttackDefault Victory ,", "Victory", null)]
    [InlineData("EmoteSummoned Reset", "Idle", null)]
    public void Soldiers_without_bones_go_through_the_same_states(string words, string baked, string? swapped)
    {
        AnimatorProxy[] figures = [new(Load(BAKED)), new(Load(SWAPPED))];
        foreach (var step in words.Split(' '))
        {
            // Words joined by "+" are set on both figures before a frame passes, so the states
            // have to choose between them: Die+AttackDefault leads to Die. A leading "-" is cut
            // off and makes the value false, so "-Stun" becomes SetBool("Stun", false).
            foreach (var word in step.Split('+')) foreach (var figure in figures) figure.SetBool(word.TrimStart('-'), word[0] != '-');
            Step(step == "," ? 13 : 2);
        }
        // Null for the swapped figure means that both reach the same state. They differ where the
        // table of Puppets.Swapped holds less: it sets no stunToIdle, so Stun goes straight to
        // CombatReady, and its dies hold Die alone, so the figure stays there instead of going on
        // to Dead.
        Assert.Equal((true, true), (figures[0].IsState(baked, 0), figures[1].IsState(swapped ?? baked, 0)));
    }

    [Theory]
    [InlineData(BAKED, "GI Animation Controller - ok")]
    [InlineData(SWAPPED, "Mesh Animator Controller - ok")]
    [InlineData(BONED, "Animator - ok")]
    public void Every_kind_of_model_obeys_the_same_words_and_comes_back_from_the_cache_at_rest(string rig, string kind)
    {
        var (model, root) = (Load(rig), new Node("Soldier"));
        model.SetParent(root, keepWorld: false);
        // The proxy is given the root and not the model, so it has to find the player in a child.
        var figure = new AnimatorProxy(root);
        Step();
        figure.SetTrigger("Victory");
        Step(2);
        figure.speed = 2;
        Assert.Equal((kind, true, 2f), (figure.DebugAnimatorState, figure.IsState("Victory", 0), figure.speed));

        // No frame passes between this word and Unload, so it is still waiting when the model goes
        // into the cache. Idle two frames later shows that neither the waiting Die nor the Victory
        // before it came back with the same node.
        figure.SetTrigger("Die");
        CharacterDef.Unload(model);
        Assert.Same(model, Load(rig));
        Step(2);
        Assert.True(figure.IsState("Idle", 0));
    }

    [Theory]
    [InlineData(BAKED, 0.1f, "cast blow is done")]
    [InlineData(BAKED, 0.33f, "cast blow is done")]
    [InlineData(SWAPPED, 0.1f, "cast blow")]
    [InlineData(SWAPPED, 0.33f, "cast blow")]
    public void A_blow_lands_once_however_long_the_frames_are(string rig, float frame, string heard)
    {
        var (figure, ear) = Listened(rig);
        figure.SetTrigger("AttackDefault");
        // The time is cut to whole frames: 25 of 0.1, or 7 of 0.33, which make 2.31 seconds. Both
        // outlast the attack of one second. Its events at 0.3 and 0.6 do not fall on multiples of
        // 0.33, so a player that looked only for the exact moment would miss them.
        Step((int)(2.5f / frame), frame);
        Assert.Equal(heard, string.Join(' ', ear.Heard));
    }

    [Theory]
    [InlineData(BAKED)]
    [InlineData(SWAPPED)]
    public void A_leap_over_a_whole_clip_keeps_its_blow(string rig)
    {
        var (figure, ear) = Listened(rig);
        figure.SetTrigger("AttackDefault");
        Step();
        // The attack begins at normal speed in the frame before. The next frame covers twelve
        // times as much and passes the end of the clip, so the blow at 0.6 has to be told although
        // the clip is over.
        figure.speed = 12;
        Step();
        Assert.Single(ear.Heard, "blow");
    }

    [Fact]
    public void A_soldier_tells_once_that_he_sets_out_and_takes_the_gait_of_his_speed()
    {
        var (figure, ear) = Listened(BAKED);
        figure.SetBool("Move", true);
        figure.SetTrigger("MoveStart");
        Step(2);
        figure.SetFloat("SpeedRatio", 0.5f);
        Step();
        Assert.Equal("LocomotionFast", ear.Node.Get<GIAnimation>()!.Current!.name);
        // He is already on his way, so a second MoveStart must not bring another "goes". A single
        // "step" is right because Puppets.Body gives Locomotion a footstep at 0 and LocomotionFast
        // none.
        figure.SetTrigger("MoveStart");
        Step(2);
        Assert.Equal(["goes", "step"], ear.Heard);
    }

    [Theory]
    [InlineData(BAKED)]
    [InlineData(SWAPPED)]
    public void In_town_a_figure_walks_until_it_is_told_to_stand(string rig)
    {
        var figure = new AnimatorProxy(Load(rig, CharacterDef.LoadType.City));
        Step(2);
        Assert.True(figure.IsState("Walk", 0));
        figure.SetTrigger("OneTimeIdle");
        Step(15);
        Assert.True(figure.IsState("Idle", 0));
    }

    [Fact]
    public void A_change_of_speed_keeps_the_pose_and_moves_the_end()
    {
        var soldier = Load(BAKED);
        var (player, body, ends) = (soldier.Get<GIAnimationUnified>()!, soldier.Get<Renderer>()!, 0);
        player.OnAnimationFinished += () => ends++;
        // The pose follows from the offset and speed on the renderer and the time of the level, so
        // a new speed needs a new offset. With time 0.5, offset 0 and speed 1 the pose is 0.5; at
        // speed 2 the offset has to become 0.5 as well, since 0.5 + 0.5 * 2 = 1.5 wraps to 0.5.
        float Pose() => GIAnimation.WrapOffset(body.Block!.Number(Property.CLIP_OFFSET) + World.Time.SinceLevel * body.Block.Number(Property.CLIP_SPEED), 1);

        Step(5);
        var before = Pose();
        player.ChangeSpeed(2);
        Assert.Equal(before, Pose(), 0.001f);
        Step(2);
        Assert.Equal(0, ends);
        Step(2);
        Assert.Equal(1, ends);
        player.ChangeSpeed(QUtility.ANIMATION_PAUSED_SPEED);
        before = Pose();
        Step(20);
        Assert.Equal((before, 1), (Pose(), ends));
    }

    /// <summary>Frames of a quarter second and animations of four frames a second, so that no rounding decides.</summary>
    [Theory]
    [InlineData(WrapMode.Loop, 3, 30, "3 6 9 2 5", 1)]
    [InlineData(WrapMode.Loop, -3, 30, "7 4 1 8 5", 2)]
    [InlineData(WrapMode.Once, 3, 30, "3 6 9 9 9", 2)]
    [InlineData(WrapMode.PingPong, 4, 30, "4 8 6 2 2", 0)]
    [InlineData(WrapMode.Loop, 0.5f, 30, "0 1 1 2 2", 0)]
    [InlineData(WrapMode.Loop, 1, 2, "0 2 2 4 4", 0)]
    public void A_model_shows_the_mesh_of_its_frame(WrapMode wrap, float speed, int mostSwaps, string frames, int ends)
    {
        var body = new Node("Model").Add<MeshRenderer>();
        var player = body.Node.Add<QMeshAnimator>();
        (player.animations, player.FPS, player.playbackFPS) = ([new(Puppets.Body(), "Walk") { Wrap = wrap }], 4, mostSwaps);
        (player.speed, player.updateWhenOffscreen) = (speed, true);
        // Counts down from the expected number, so 0 at the end means exactly that many. Loop at
        // speed 3 runs through 3, 6, 9, 12 and 15 and passes 10 once; at -3 it passes 0 twice.
        // Once tells an end at 12 and again at 15, while the mesh stays at 9.
        player.OnAnimationFinished += () => ends--;
        player.Play("Walk");

        // The corner's X is the number of its frame, so it names the mesh shown. PingPong turns at
        // 9: 12 shows 18 - 12 = 6. With two swaps a second, every other quarter second keeps its
        // mesh, hence 0 2 2 4 4.
        var shown = Enumerable.Range(0, 5).Select(_ =>
        {
            Step(1, 0.25f);
            return MathF.Round(body.Mesh?.Corners[0].Place.X ?? 0);
        });
        Assert.Equal((frames, 0), (string.Join(' ', shown), ends));
    }

    [Fact]
    public void A_table_of_movements_comes_out_of_a_bundle()
    {
        var body = Puppets.Body();
        var bake = new MeshAnimationBakeConfig { fps = 10, animatorCfgCombat = new() { Name = "CFG_spear" } };
        AnimationClip Clip(string name) => new(1) { Name = name };
        (bake.combat.idle, bake.combat.stunToIdle, bake.combat.dies, bake.city.idle) = (Clip("Idle"), Clip("StunToIdle"), [Clip("Die"), Clip("Dead")], Clip("Idle"));
        // The Idle of battle and the Idle of town share one key. StunToIdle is missing here but
        // comes with the copy below, which in turn leaves out the second death.
        Assert.Equal(["Idle", "Die", "Dead"], bake.GetClips().Keys);
        Assert.Equal(["Idle", "StunToIdle", "Die"], bake.CopyToGIAnimationBakeConfig().GetClips().Keys);

        var baked = bake.GetClips().Keys.ToDictionary(name => name, name => new MeshAnimation(body, name));
        bake.SetupAnimatorConfigs(baked);
        // The table refers to the animations, these to the body and the body to its motion, so all
        // of them go into the bundle with it.
        EngineObject[] assets = [body, body.Motion!, .. baked.Values, bake.animatorCfgCombat];
        var config = new Bundle("char_spear", BundleWriter.Pack(assets.Select(AssetFormat.Pack))).Load<MeshAnimatorConfigCombat>("CFG_spear")!;
        // Die is one of the two clips for which Puppets.Body passes false, and it has its closing
        // frame as well: 0 to 10 make 11, where Dead has 10.
        Assert.Equal([("Die", 11), ("Dead", 10)], config.dies.Select(death => (death!.Name, death.Frames)));
        Assert.Equal(7, config.idle!.Frame(7).Corners[0].Place.X, 0.01f);
    }

    static (AnimatorProxy Figure, Ear Ear) Listened(string rig)
    {
        var model = Load(rig);
        // Only one of the two players is on a given model, and the line for the other does
        // nothing. Events are sent to the model's own node, so the Ear has to be added there.
        model.Get<GIAnimation>()?.eventReciever = model;
        model.Get<MeshAnimator>()?.eventReciever = model;
        return (new(model), model.Add<Ear>());
    }
}
