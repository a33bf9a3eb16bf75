using System.Numerics;

namespace Quarnel.Tests;

public sealed class FigureTests : WorldTest
{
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

    int m_loads;

    public FigureTests()
    {
        var design = new DesignBundle();
        design.Add("Character", "Tab,RIG Name,Combat Scale,Viewer Scale,Hud Height", "t,RIG_spear,2,3,2.5");
        design.Add("AwakeningInfo", "Tab");
        ResourceMgr.ExternalLoaderAll = Bundle;
        CharacterDef.Init();
    }

    /// <summary>A soldier whose movements take a second each, and a hero with bones.</summary>
    bool Bundle(string bundle, Type[] types, out EngineObject[]? assets)
    {
        m_loads++;
        string[] moves = ["Idle", "CombatReady", "Locomotion", "DefaultAttack", "Stun", "Die", "Dead", "Victory"];
        var soldier = Node.Template("RIG_spear");
        soldier.LocalScale = new(0.5f);
        var body = soldier.Add<MeshRenderer>();
        body.Mesh = new([], []) { Motion = new(1, 1, 20, new(default, Vector3.One)) { Clips = [.. moves.Select((name, i) => new BakedClip(name, i, i + 1, true,
            name == "DefaultAttack" ? [new(0.3f, "DEF_CastEvent"), new(0.6f, "DEF_ExecuteEvent")] : name == "Locomotion" ? [new(0, "SND_Footstep")] : []))] } };
        body.Shared = [new Material(new Shader(Shader.BAKED))];
        Node.Template("HUD", soldier);
        var hero = Node.Template("RIG_spear_S2");
        hero.Add<Animator>().Controller = new AnimatorAsset { Layers = [new(new AnimatorState("Idle", "", new AnimatorWay("Victory", "Victory")), new AnimatorState("Victory", ""))] };
        assets = bundle == "add_char_spear" ? [soldier, hero] : null;
        return true;
    }

    static Node Load(string rig, CharacterDef.LoadType type) => CharacterDef.Load(rig, type, null, false, false)!;

    [Fact]
    public void A_figure_is_made_for_its_purpose_and_used_again()
    {
        var fighter = Load("RIG_spear", CharacterDef.LoadType.Combat);
        var shown = Load("RIG_spear", CharacterDef.LoadType.Viewer);
        Assert.Equal((1f, 1.5f), (fighter.LocalScale.X, shown.LocalScale.X));
        Assert.Equal((true, false), (fighter.Child("HUD") is not null, shown.Child("HUD") is not null));
        Assert.Equal(2.5f, CharacterDef.GetInfo("RIG_spear_S2").hudHeight);

        CharacterDef.Unload(fighter);
        Assert.False(fighter.ActiveInScene);
        Assert.Same(fighter, Load("RIG_spear", CharacterDef.LoadType.Combat));
        Assert.Equal((1f, 1), (fighter.LocalScale.X, m_loads));
    }

    [Fact]
    public void What_can_not_be_loaded_is_said_and_asked_for_again()
    {
        for (var i = 1; i <= 2; i++)
        {
            Assert.Null(CharacterDef.Load("RIG_nobody", CharacterDef.LoadType.City, null, false, false));
            Expect("Failed to load all assets");
            Assert.Equal(i, m_loads);
        }
        Assert.Null(CharacterDef.Load("nobody", CharacterDef.LoadType.City, null, false, false));
        Expect("Bad rig name");
    }

    [Fact]
    public void A_soldier_strikes_hears_his_blow_and_stands_ready()
    {
        var soldier = Load("RIG_spear", CharacterDef.LoadType.Combat);
        var ear = soldier.Add<Ear>();
        soldier.Get<GIAnimation>()!.eventReciever = soldier;
        var figure = new AnimatorProxy(soldier);
        Assert.True(figure.IsState("Idle", 0));

        figure.SetTrigger("AttackDefault");
        Step(2);
        Assert.True(figure.IsState("DefaultAttack", 0));
        Step(12);
        Assert.True(figure.IsState("CombatReady", 0));
        Assert.Equal(["cast", "blow", "is done"], ear.Heard);

        ear.Heard.Clear();
        figure.SetBool("Move", true);
        figure.SetTrigger("MoveStart");
        Step(2);
        figure.SetTrigger("Die");
        figure.SetTrigger("AttackDefault");
        Step(2);
        Assert.Equal(["goes", "step"], ear.Heard);
        Assert.True(figure.IsState("Die", 0));
        Step(12);
        Assert.True(figure.IsState("Dead", 0));
    }

    [Fact]
    public void A_change_of_speed_keeps_the_pose_and_moves_the_end()
    {
        var soldier = Load("RIG_spear", CharacterDef.LoadType.Combat);
        var (player, body, ends) = (soldier.Get<GIAnimationUnified>()!, soldier.Get<Renderer>()!, 0);
        player.OnAnimationFinished += () => ends++;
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

    [Fact]
    public void Heroes_and_soldiers_obey_the_same_words()
    {
        foreach (var rig in new[] { "RIG_spear", "RIG_spear_S2" })
        {
            var figure = new AnimatorProxy(Load(rig, CharacterDef.LoadType.Combat));
            Step();
            figure.SetTrigger("Victory");
            Step(2);
            Assert.True(figure.IsState("Victory", 0), rig);
            figure.speed = 2;
            Assert.Equal(2, figure.speed);
        }
    }

    [Fact]
    public void The_newest_tint_shows_and_the_last_one_to_go_leaves_none()
    {
        var soldier = Load("RIG_spear", CharacterDef.LoadType.Combat);
        var (red, blue, body) = (new Vector4(1, 0, 0, 1), new Vector4(0, 0, 1, 1), soldier.Get<Renderer>()!);
        ColorModifier.Modify(soldier, red, "fire", true, "");
        ColorModifier.Modify(soldier, blue, "water", true, "");
        ColorModifier.Revert(soldier, "fire");
        Assert.Equal(blue, body.Block!.Colour(Property.COLOUR));
        ColorModifier.Revert(soldier, "water");
        Assert.Equal(Vector4.One, body.Block.Colour(Property.COLOUR));
    }
}
