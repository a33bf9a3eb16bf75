/*
 * Checks what CharacterDef makes of a rig for each use, what it keeps in its caches and how looks
 * are put on and taken off. Figures come from the bundles of FigureTest through Load and go back
 * through Unload, which hides them for the next Load. Tints and material modifiers then work on
 * the renderers of such a figure, and have to leave it as they found it.
 */
using System.Numerics;
using static Quarnel.CharacterDef;

namespace Quarnel.Tests;

public sealed class FigureTests : FigureTest
{
    /// <summary>
    /// Leaves a mark of 1 under its property, so a material shows which modifiers have worked on
    /// it.
    /// </summary>
    sealed class Paint : MaterialModifier
    {
        public int Property;

        public override void ApplyMaterial(IReadOnlyList<Renderer> renderers) => renderers[0].OwnMaterial!.Set(Property, 1f);
    }

    [Fact]
    public void A_figure_is_made_for_its_purpose_and_used_again()
    {
        var (fighter, shown, statue) = (Load(BAKED), Load(BAKED, LoadType.Viewer), Load(BAKED, LoadType.Statue));
        // The soldier's own 0.5 times 2 for combat and times 3 for the viewer.
        Assert.Equal((1f, 1.5f), (fighter.LocalScale.X, shown.LocalScale.X));
        Assert.Equal((true, false), (fighter.Child("HUD") is not null, shown.Child("HUD") is not null));
        Assert.Equal((true, false), (shown.Child("Sparks")!.Active, statue.Child("Sparks")!.Active));
        Assert.Equal((false, true), (shown.Get<Renderer>()!.Block!.Has(Property.DETAIL), statue.Get<Renderer>()!.Block!.Has(Property.DETAIL)));
        // The table has a row for RIG_spear only, so the skin takes its height from there.
        Assert.Equal(2.5f, GetInfo(BONED).hudHeight);

        Unload(fighter);
        Assert.False(fighter.ActiveInScene);
        Assert.Same(fighter, Load(BAKED));
        // Scaling again on reuse would give 2 instead of 1. One load in all, as the three uses
        // share the bundle.
        Assert.Equal((1f, 1), (fighter.LocalScale.X, Loads));
    }

    /// <summary>
    /// The skin RIG_spear_S2 uses the controllers of RIG_spear. The city has its own, only combat
    /// moves without culling, and the viewer fires no events.
    /// </summary>
    [Theory]
    [InlineData(LoadType.Combat, "CTL_spear", Culling.None, true)]
    [InlineData(LoadType.City, "CTL_spear_CITY", Culling.Pose, true)]
    [InlineData(LoadType.Viewer, "CTL_spear", Culling.Pose, false)]
    public void A_skin_moves_as_its_rig_does_for_that_purpose(LoadType use, string controller, Culling culling, bool isHeard)
    {
        var animator = Load(BONED, use).Get<Animator>()!;
        Assert.Equal((controller, culling, isHeard), (animator.Controller!.Name, animator.Culling, animator.FireEvents));
    }

    [Fact]
    public void A_figure_that_stands_keeps_its_movements_when_the_caches_are_emptied()
    {
        var animator = Load(BONED).Get<Animator>()!;
        // The figure is still in use, so emptying the caches must not take its controller.
        ClearCache();
        Step(2);
        animator.SetTrigger("Victory");
        Step(2);
        Assert.NotNull(animator.Controller);
        Assert.True(animator.IsState("Victory", 0));
    }

    [Fact]
    public void An_awakened_look_is_there_again_when_the_figure_comes_out_of_the_cache()
    {
        var halo = new FXConfig { template = Node.Template("halo"), loop = true };
        halo.template.Add<ParticleSystem>().Effect = new(1, true, new ParticleBurst { Count = 1, Life = 0.5f });
        halo.template.Add<FXAnimCtrl>();
        var sheets = ResourceMgr.ExternalLoader!;
        ResourceMgr.ExternalLoader = (string bundle, string name, Type type, out EngineObject? asset) =>
            sheets(bundle, name, type, out asset) || (asset = halo) is not null;

        // The second "Dawn" has to light up again on a figure that was put away, and null must
        // show no halo left from it.
        foreach (var awakening in new[] { "Dawn", "Dawn", null })
        {
            var hero = CharacterDef.Load(BONED, LoadType.Viewer, awakening, false, false)!;
            Step(20);
            Assert.Equal(awakening is not null, hero.Child(AWAKENING_FX_NAME) is { ActiveInScene: true });
            Unload(hero);
            Step(2);
        }
    }

    [Fact]
    public void What_can_not_be_loaded_is_said_and_asked_for_again()
    {
        for (var i = 1; i <= 2; i++)
        {
            Assert.Null(Load("RIG_nobody"));
            Expect("Failed to load all assets");
            // A failure is not remembered: each try asks for the bundle again.
            Assert.Equal(i, Loads);
        }
        Assert.Null(Load("nobody"));
        Expect("Bad rig name");
    }

    [Fact]
    public void Where_crowds_can_not_be_drawn_a_baked_model_is_refused_and_holds_nothing()
    {
        Device.ShaderLevel = 30;
        Assert.Null(Load(BAKED));
        // The refused model came from the same bundle, yet the count is 1, for the skin alone.
        Assert.Equal(1, Load(BONED).Get<CharacterDef>()!.assets!.RefCount);
    }

    [Fact]
    public void The_caches_keep_to_their_sizes_and_spare_what_is_in_use_or_locked()
    {
        var memory = DeviceProbe.GetSystemMemoryClass();
        // One spare figure and two sets of assets, set for the memory class this machine reports.
        GameCore.Configuration.Load($"CharacterObjectCacheSize_{memory}=1\nCharacterAssetCacheSize_{memory}=2", "test");
        string Cached() => string.Concat(Enumerable.Range(0, 6).Where(i => IsPrefabCached($"RIG_crowd{i}")));
        void Visit(int i)
        {
            Unload(Load($"RIG_crowd{i}"));
            Step();
        }

        var held = Load("RIG_crowd0");
        LockCache();
        for (var i = 1; i <= 4; i++) Visit(i);
        // While locked, the caches grow past their sizes.
        Assert.Equal("01234", Cached());
        UnlockCache();
        // Unlocking trims at once: 0 stays because it is in use, 4 because it was used last.
        Assert.Equal("04", Cached());

        Node.Destroy(held);
        Step();
        Visit(5);
        // With its figure destroyed 0 has lost its protection, so the two newest remain.
        Assert.Equal("45", Cached());
    }

    [Fact]
    public void A_destroyed_model_spares_what_others_still_use()
    {
        var (kept, gone) = (Load(BAKED).Get<MeshRenderer>()!, Load(BAKED));
        var used = new HashSet<EngineObject>();
        // What the kept figure uses is gathered first, so that SafeDestroy can pass over it.
        GetRendererAssets(kept, used);
        SafeDestroy(gone, used);
        Step();
        Assert.Equal((true, true, false), (gone == null, kept.Mesh == null, kept.Shared[0] == null));
    }

    [Fact]
    public void The_newest_tint_shows_and_the_last_one_to_go_leaves_none()
    {
        var soldier = Load(BAKED);
        var (red, blue, body) = (new Vector4(1, 0, 0, 1), new Vector4(0, 0, 1, 1), soldier.Get<Renderer>()!);
        ColorModifier.Modify(soldier, red, "fire", true, "");
        ColorModifier.Modify(soldier, blue, "water", true, "");
        // The older tint goes while the newer one shows, so nothing may change; white returns only
        // with the last.
        ColorModifier.Revert(soldier, "fire");
        Assert.Equal(blue, body.Block!.Colour(Property.COLOUR));
        ColorModifier.Revert(soldier, "water");
        Assert.Equal(Vector4.One, body.Block.Colour(Property.COLOUR));
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void Materials_come_back_in_whatever_order_their_modifiers_go(int first, bool laterOneShows)
    {
        var body = Load(BAKED).Get<Renderer>()!;
        var original = body.Shared[0];
        Paint[] paints = [body.Node.Add<Paint>(), body.Node.Add<Paint>()];
        (paints[0].Property, paints[1].Property) = (Property.DECAY, Property.BRIGHTNESS);
        Step();
        Node.DestroyNow(paints[first]);
        // If the first modifier goes first, the later one's material still carries both marks, as
        // it was built on the first's. If the later goes first, only DECAY is left.
        Assert.Equal((true, laterOneShows), (body.Shared[0]!.Has(Property.DECAY), body.Shared[0]!.Has(Property.BRIGHTNESS)));
        Node.DestroyNow(paints[1 - first]);
        // With both gone the very same material is back, not a copy of it.
        Assert.Same(original, body.Shared[0]);
        Assert.Same(body.OwnMaterial, body.Shared[0]);
        Assert.False(body.OwnMaterial!.Has(Property.DECAY));
    }
}
