/*
 * Tests the stages on which models stand for portraits, previews, line-ups and the chest.
 * HeroPreviewerMgr lends stages from a limited pool: one is occupied, given a model with SetHero
 * and freed, after which the model stays on it until it is unloaded or replaced. Icons and
 * previewers must empty their stage when they are hidden, while HeroGroupViewer places several
 * stages side by side. Loading runs over frames, so a test waits with UntilLoaded or Game.Until
 * before it looks at a model.
 */
using System.Numerics;

namespace Quarnel.Tests;

public sealed class StageTests : ViewerTest
{
    [Fact]
    public void The_pool_lends_the_stage_that_still_shows_the_model_and_no_more_than_it_may()
    {
        var pool = HeroPreviewerMgr.Instance!;
        var branns = pool.OccupyStage(BRANN)!;
        branns.SetHero(BRANN, "", out _);
        UntilLoaded();
        // The freed stage keeps its model. So a request for SORREL must get another stage, and the
        // next one for BRANN gets this one back with alreadyLoaded true.
        pool.FreeStage(branns);

        Assert.NotSame(branns, pool.OccupyStage(SORREL));
        Assert.Same(branns, pool.OccupyStage(BRANN));
        branns.SetHero(BRANN, "", out var alreadyLoaded);
        Assert.True(alreadyLoaded);
        // Two are lent by now; lent = 2, 3 and 4 takes three more, and with five out the sixth
        // request gets null.
        for (var lent = 2; lent < 5; lent++) Assert.NotNull(pool.OccupyStage(""));
        Assert.Null(pool.OccupyStage(""));

        // TryUnload spares a model on a lent stage; once the stage is free, the same call takes
        // the model off it.
        CharacterDef.TryUnload();
        Assert.NotNull(branns.Model);
        var model = branns.Model;
        pool.FreeStage(branns);
        CharacterDef.TryUnload();
        Assert.Null(branns.Model);
        // The model is back on the default layer, hidden parts included; a part left on the
        // stage's layer would be drawn by other cameras than the rest.
        Assert.All(model.GetAllDown<Renderer>(inactiveToo: true), part => Assert.Equal(CharacterDef.DefaultLayer, part.Node.Layer));
    }

    [Fact]
    public void Each_stage_dyes_by_its_own_wish()
    {
        var troop = HeroPreviewerMgr.Instance!.OccupyStage("")!;
        var hero = HeroPreviewerMgr.Instance.OccupyStage("")!;
        troop.SetHero(SPEARMAN, "", out _, isTroop: true);
        hero.SetHero(BRANN, "", out _, isTroop: false);
        UntilLoaded();
        // The dye sits in the renderer's property block. The hero has no block at all, so the
        // troop's wish has not reached the other stage.
        Assert.Equal(ViewerKit.TroopColor, troop.Model!.GetDown<SkinRenderer>()!.Block!.Colour(Property.DYE));
        Assert.Null(hero.Model!.GetDown<SkinRenderer>()!.Block);
    }

    [Fact]
    public void A_portrait_comes_alive_dims_and_gives_its_stage_back()
    {
        var pictures = Open("ViewerStagesSample").portraits;
        var (flat, living) = (pictures[0], pictures[1]);
        var icon = new Node("Portrait", Top).Add<UI3DIcon>();
        icon.Init(flat, living, autoChangeTo3D: true);
        icon.SetModel(BRANN, "", true);
        Assert.Equal((true, false), (flat.IsLive, living.IsLive));
        UntilLoaded();
        Hand.Run(.2f);
        Assert.Equal((false, true, 1f), (flat.IsLive, living.IsLive, living.Alpha));
        // 220 interface units in pixels, times 1.5, with one pixel of play for rounding.
        Assert.Equal(220 * Root.PixelsPerUnit * 1.5f, living.MainTexture!.Width, tolerance: 1);

        icon.CrossfadeTo2D(.25f);
        Hand.Run(.2f);
        Assert.Equal((.25f, false), (flat.Alpha, living.IsLive));
        Assert.DoesNotContain(HeroIconPortraitViewer.Instance!.Node.GetAllDown<Camera>(), camera => camera.IsLive);

        // Hiding must empty the stage, and showing again must bring the living picture back
        // without another Init or SetModel.
        icon.Show(false);
        Assert.Empty(FiguresOn(HeroIconPortraitViewer.Instance));
        icon.Show(true);
        Assert.True(living.IsLive);
    }

    [Fact]
    public void A_previewer_shows_its_last_model_though_it_was_changed_and_hidden_while_loading()
    {
        var previewer = Open("ViewerStagesSample").previewers[0];
        previewer.SetModel(BRANN);
        // Single steps let the changes fall into the time in which BRANN is loading; only the last
        // wish, MAREN, may arrive.
        Game.Step();
        previewer.Show(false);
        previewer.Show(true);
        Game.Step();
        previewer.SetModel(MAREN);
        UntilLoaded();
        Assert.Equal([$"Preview {MAREN}"], FiguresOn(HeroPreviewerMgr.Instance!));
        Assert.True(previewer.icon3D is { IsVisible: true, MainTexture: RenderTexture });

        // An icon that is fully transparent counts as hidden, so its stage is emptied.
        previewer.icon3D!.Alpha = 0;
        Game.Step(2);
        Assert.Empty(FiguresOn(HeroPreviewerMgr.Instance!));
    }

    [Fact]
    public void A_line_up_stands_in_order_without_the_one_who_does_not_come()
    {
        Lack.Excuse("nobody");
        var group = Open("ViewerGroupSample").group!;
        // Indices run from 0 to 5: 1 is null, 2 has no model and 5 is not to be shown. BRANN in
        // row 0 gets the largest X. MAREN and SORREL share row 2 and column 0, so they follow by
        // index and must still get places of their own; hence 3, 0, 4.
        group.SetModel([Unit(MAREN, 2, 0), null, Unit("nobody", 4, 1), Unit(BRANN, 0, 0), Unit(SORREL, 2, 0), Unit(SPEARMAN, 1, 1) with { notShow = true }]);
        Game.Until(() => group.uiPreviewTexture is { IsLive: true, Alpha: 1 }, frames: 200);

        var stages = HeroGroupViewer.Instance!.Node.GetAllDown<HeroGroupViewerStage>().Where(stage => stage.Model is not null);
        Assert.Equal([3, 0, 4], stages.OrderByDescending(stage => stage.Node.LocalPosition.X).Select(stage => stage.Index));
        Assert.Equal(3, stages.DistinctBy(stage => stage.Node.LocalPosition.X).Count());
    }

    [Fact]
    public void A_line_up_comes_although_too_much_else_is_loading()
    {
        UntilLoaded();
        while (!CharacterLoader.IsFull) CharacterLoader.BeginLoad(SORREL, LIVING, null);
        // The loader is full when the line-up asks, so its wish must outlast the wait until both
        // figures stand.
        HeroGroupViewer.Instance!.SetHeroes([Unit(BRANN, 0, 0), Unit(MAREN, 1, 0)], isPlayer: false, out _);
        Game.Until(() => FiguresOn(HeroGroupViewer.Instance).Length == 2, frames: 300);
    }

    [Fact]
    public void A_touched_unit_is_outlined_and_loses_that_when_the_group_changes_under_the_finger()
    {
        var group = Open("ViewerGroupSample").group!;
        List<string> told = [];
        group.Init(group.uiPreviewTexture, (isSelected, stage) => told.Add($"{isSelected} {stage.Index}"), isPlayer: true);
        HeroGroupViewer.HeroInfo[] team = [Unit(BRANN, 0, 0), Unit(MAREN, 1, 0)];
        group.SetModel(team);
        Game.Until(() => group.uiPreviewTexture is { IsLive: true, Alpha: 1 });
        var stages = HeroGroupViewer.Instance!.Node.GetAllDown<HeroGroupViewerStage>().OrderBy(stage => stage.Index).ToList();
        foreach (var stage in stages) stage.Model!.GetDown<SkinRenderer>()!.Mesh = Board();
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        var aside = new Vector2(200 * Root.PixelsPerUnit, 0);

        Touch(InputKind.Down, middle - aside);
        Assert.Equal([Shader.OUTLINED, Shader.FIGURE], Shaders());
        // The finger slides from the first unit to the second; 0 is told as left before 1 is told
        // as selected.
        Touch(InputKind.Move, middle + aside);
        Assert.Equal([Shader.FIGURE, Shader.OUTLINED], Shaders());
        Assert.Equal(["True 0", "False 0", "True 1"], told);

        // The finger is still down when the team is set again. The outline must go with that
        // change, and lifting the finger must not bring it back.
        group.SetModel(team);
        Touch(InputKind.Up, middle + aside);
        Assert.Equal([Shader.FIGURE, Shader.FIGURE], Shaders());

        IEnumerable<string> Shaders() => stages.Select(stage => stage.MainMaterial!.Shader.Label);
    }

    [Fact]
    public void Of_six_in_two_rows_each_can_be_touched_and_only_one_is_outlined()
    {
        var group = Open("ViewerGroupSample").group!;
        HashSet<int> touched = [];
        group.Init(group.uiPreviewTexture, (isSelected, stage) => { if (isSelected) touched.Add(stage.Index); }, isPlayer: true);
        group.SetModel([Unit(BRANN, 0, 0), Unit(MAREN, 1, 0), Unit(SORREL, 2, 0), Unit("RIG_ivo", 0, 1), Unit("RIG_liss", 1, 1), Unit("RIG_kesh", 2, 1)]);
        Game.Until(() => group.uiPreviewTexture is { IsLive: true, Alpha: 1 });
        var stages = HeroGroupViewer.Instance!.Node.GetAllDown<HeroGroupViewerStage>().FindAll(stage => stage.Model is not null);
        Assert.Equal(6, stages.Count);
        foreach (var stage in stages) stage.Model!.GetDown<SkinRenderer>()!.Mesh = Board();

        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Touch(InputKind.Down, middle);
        // The 33 points from -640 to 640 zigzag over both rows: offset 120 where x divides by 80,
        // else 0. At no point may two units be outlined, and in the end six different ones have
        // been told.
        for (var x = -640; x <= 640; x += 40)
        {
            Touch(InputKind.Move, middle + new Vector2(x, x % 80 == 0 ? 120 : 0) * Root.PixelsPerUnit);
            Assert.InRange(stages.Count(stage => stage.MainMaterial!.Shader.Label == Shader.OUTLINED), 0, 1);
        }
        Assert.Equal(6, touched.Count);
    }

    [Fact]
    public void A_chest_opens_before_its_end_is_told()
    {
        var viewer = ChestOpenViewer.Instance!;
        var ends = 0;
        viewer.ChestOpenEnd += () => ends++;
        viewer.PlayChest(null, default, "");
        // At 1.8 seconds the opening still plays and no end is told; by 2.3 it is, with the chest
        // hidden and the camera off.
        Hand.Run(1.8f);
        Assert.Equal((0, true), (ends, IsIn(viewer.chestObj!.Children[0], "ANM_CHS_Open01")));
        Hand.Run(.5f);
        Assert.Equal((1, false, false), (ends, viewer.chestObj.Active, viewer.camera!.Enabled));

        // A second play must begin with the idle pose again, not where the first one stopped.
        viewer.PlayChest(null, default, "");
        Hand.Run(.2f);
        Assert.True(IsIn(viewer.chestObj.Children[0], "ANM_CHS_Idle01"));
    }

    [Fact]
    public void Parts_replace_what_hung_there_and_are_sorted_into_steps()
    {
        var part = Node.Template("Helm_LOD01");
        part.Add<MeshRenderer>();
        BuiltIn.AddSource((name, _) => name == part.Name ? part : null);
        var model = new Node("Troop") { Layer = 6 };
        var steps = model.Add<DetailSteps>();
        var head = new Node("Head", model);
        new Node("Cap_LOD00", head).Add<MeshRenderer>();

        // The last entry is the one that works: null is skipped, the model has no Tail, and no
        // part is called Unknown. The helm replaces the cap and takes layer 6 from the model. Its
        // LOD01 puts it into step 1, and step 0 is empty because the cap is gone.
        TroopHelper.Assemble(model, [null, new("Tail", part.Name), new("Head", "Unknown"), new("Head", part.Name)]);
        Assert.Equal(6, Assert.Single(head.Children).Layer);
        Assert.Equal([0, 1, 0, 0], steps.Steps.Select(step => step.Renderers.Length));
    }

    static HeroGroupViewer.HeroInfo Unit(string model, int row, int col) => new(model, "", row, col);

    /// <summary>Figures are hollow here; a finger needs something to meet.</summary>
    static Mesh Board()
    {
        static Corner At(float x, float y) => new() { Place = new(x, y, 0), Bones = new(0, 0, 1, 0) };
        // A board 1.4 wide and 2.4 high. The last six indices repeat its two triangles in reverse
        // order, so it has a front on both sides.
        return new([At(-.7f, 0), At(.7f, 0), At(.7f, 2.4f), At(-.7f, 2.4f)], [0, 1, 2, 0, 2, 3, 2, 1, 0, 3, 2, 0]);
    }

    void Touch(InputKind kind, Vector2 place)
    {
        // The step lets the interface handle the touch before the caller checks or pushes the next
        // one.
        Input.Push(new(kind) { Place = place });
        Game.Step();
    }
}
