/*
 * Holds the test scenes and the pieces they are built of. A scene marked as a sample first calls
 * Clear, then sets up a camera, mostly a ground and figures, and last the component it is there to
 * try. Figures are loaded through callbacks, so a scene works with the empty places that AddFigure
 * returns and the models join them when they come. TestButtons gives a scene its column of
 * buttons, while TiltByPointer and TilePicker turn the pointer into a camera tilt and a picked
 * tile.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

/// <summary>The developers' test scenes, opened by their menu or by "quarnel gallery".</summary>
static partial class TestScenes
{
    const string HERO = "RIG_hc0012";

    [Sample(Figures = true)]
    internal static void TestPaperDoll(Node root)
    {
        Clear(root);
        HeroMgr.Init();
        var camera = AddCamera(default, default);
        var zoom = camera.Add<PaperDollCamera>();
        zoom.zoomDefault = 6;
        var stage = new Node("Stage") { LocalPosition = new(0, 1, 0) };
        AddGround();
        var doll = new Node("PaperDoll").Add<HeroPaperDoll>();
        doll.m_modelStage = stage;
        // Target and default zoom are given before ResetCamera, so that the reset has both to work
        // from.
        zoom.SetTarget(stage);
        zoom.ResetCamera();
        new Node("Choice").Add<PaperDollDebugUI>();
        new Node("Start").Add<DebugPaperDollSceneInit>();
        doll.SpawnHero("Hero_Brann");
    }

    [Sample(Figures = true)]
    internal static void TestLoad(Node root)
    {
        Clear(root);
        AddCamera(new(6, 13, 36), new(7, 0, 10));
        AddGround();
        var grid = new Node("Grid");
        foreach (var figure in (string[])["RIG_hc0012", "RIG_hc0014", "RIG_maren", "RIG_ivo", "RIG_liss", "RIG_wenna", "RIG_orrin"]) AddFigure(figure, grid);
        // The sort gets the seven places, which are children of the grid at once, whether or not
        // their models have come.
        grid.Add<SortHero>().SortHeroStart();
        var test = new Node("Load") { LocalPosition = new(9, 0, 9) }.Add<PerformanceTestMgr>();
        test.area = new(new(-7, 0, -7), new(7, 0.1f, 7));
        test.cfgs.Add(new() { name = "Pillars", templates = [TestFigure("#B5413F")] });
        test.cfgs.Add(new() { name = "Stones", templates = [TestFigure("#3F6FB5"), TestFigure("#D9A441")], initialNum = 20 });
    }

    [Sample(Figures = true)]
    internal static void TestEnvironment(Node root)
    {
        Clear(root);
        AddCamera(new(1, 3, 7), new(1, 1.1f, 0));
        var tool = new Node("Tool").Add<EnvTestTool>();
        var wall = new Node("Wall") { LocalPosition = new(0, 1, -4), LocalScale = new(9, 5, 0.2f) };
        BoardProps.Draw(wall, "board_base", BoardProps.Paint("Wall", "#3F6FB5"));
        wall.Add<ButtonDebugHeroViewBackground>();
        // The order counts: the next line moves index 2, RIG_maren, aside so that she does not
        // stand inside the hero at the middle.
        tool.objects = [AddGround(), AddFigure(HERO), AddFigure("RIG_maren"), ButtonDebugHeroViewBackground.plane];
        tool.objects[2]!.Position = new(2.5f, 0, 0);
        new Node("Detail").Add<ShaderLodTestMgr>().top = 140;
    }

    [Sample(Figures = true)]
    internal static void TestTiles(Node root)
    {
        Clear(root);
        AddCamera(new(0, 13, -11), new(0, 0, -1));
        // Off until the template and the grid are set. TerrainMgr lays its tiles on its first
        // frame and needs both by then.
        var world = new Node("Tiles") { Active = false };
        var terrain = world.Add<TerrainMgr>();
        terrain.tileTemplate = TileSceneParts.TileTemplate();
        terrain.grid = new Node("Grid", world).Add<TerrainGrid>();
        world.Add<TilePicker>();
        world.Active = true;
        // The scene sets up a copy and leaves the pool's own city as it is. If none comes, the
        // whole chain is skipped.
        TerrainObjectPool.Instance.Create(TerrainObjectType.TOT_CITY, static city => city?.Node.Copy().Get<TOCity>()!.Init(new() { x = 0, y = 0 }));
    }

    [Sample(Figures = true)]
    internal static void TestDamage(Node root)
    {
        Clear(root);
        AddCamera(new(0, 7, -16), new(0, 3, 0));
        AddGround();
        var house = new Node("House");
        var renderer = BoardProps.Draw(house, "board_cellar", BoardProps.Paint("Whole"));
        house.LocalScale = new(4);
        var damage = house.Add<TestBuildingDamage>();
        damage.targetRenderer = renderer;
        // Read while the house is still whole, so this keeps the look from before the damage.
        damage.initialMaterials = renderer.Shared;
        damage.damagedMaterials = [BoardProps.Paint("Burnt", "#3A2420")];
        damage.damagedEffect = FXMgr.LoadFX("fx_crown_kindled")?.template;
        Layouts.Make<TestButtons>(root).Offer(("Break", damage.OnDamage), ("Mend", damage.OnRecover));
    }

    /// <summary>One for each way to go.</summary>
    [Sample(Figures = true)]
    internal static void TestDeaths(Node root)
    {
        Clear(root);
        AddCamera(new(0, 5, 13), new(0, 1, 0));
        AddGround();
        // Filled as the models arrive. The buttons go through it at the click, so they reach the
        // figures that have come by then and pass over one that failed to load.
        List<DeathFxTester> testers = [];
        foreach (var (i, figure) in ((string[])["RIG_tc0104", HERO, "RIG_beacon", "RIG_mallet"]).Index())
        {
            // Four places 3.5 apart, from -5.2 to 5.3, which is about even round the middle.
            var place = new Node(figure) { LocalPosition = new(i * 3.5f - 5.2f, 0, 0) };
            CharacterLoader.BeginLoad(figure, CharacterDef.LoadType.Combat, (model, _, _) =>
            {
                if (model is null) return;
                model.SetParent(place, keepWorld: false);
                testers.Add(model.GetOrAdd<DeathFxTester>());
            });
        }
        Layouts.Make<TestButtons>(root).Offer(("Fall", () => testers.ForEach(static tester => tester.BeginTest())),
            ("Rise", () => testers.ForEach(static tester => tester.EndTest())));
    }

    /// <summary>In the running game: its buttons wait for that.</summary>
    public static void OpenExploder()
    {
        AddCamera(new(0, 3, 8), new(0, 1.2f, 0));
        AddGround();
        var tester = new Node("Statue").Add<ExploderTest>();
        tester.m_modelName = HERO;
        tester.m_exploder = tester.Node.Add<Shatterer>();
    }

    [Sample(Figures = true)]
    internal static void TestWalker(Node root)
    {
        Clear(root);
        AddCamera(new(0, 9, -11), new(0, 0, 0));
        AddGround();
        var path = new Node("Path").Add<VisualPath>();
        // Eight stops make one full ring, as AddStop divides the circle by the same 8. Change both
        // together.
        path.points = [.. Enumerable.Range(0, 8).Select(i => AddStop(path.Node, i))];
        var walker = AddFigure(HERO);
        // A child of the walker, so the effect played on it goes along.
        var dust = new Node("Dust", walker);
        dust.Add<FXSnapToGround>();
        FXMgr.PlayFX("heal", dust, default, default);
        var tree = new Node("Walk").Add<TreeRunner>();
        // The asset is a recipe that makes the walker's node for the tree, so it must be set
        // before Start.
        tree.Asset = new(() => new VisualPathWalker { target = walker, path = new() { Value = path }, speed = 0.04f, maxDegreeDelta = 3f });
        tree.Start();
    }

    /// <summary>A machine without a sensor of its own is tilted with the pointer.</summary>
    [Sample(Figures = true)]
    internal static void TestTilt(Node root)
    {
        Clear(root);
        var tilt = AddCamera(new(0, 2, 6), new(0, 1.1f, 0)).Add<TiltByPointer>();
        AddGround();
        // The component sits on the figure's place and not on the model, so it can be added before
        // the model has come.
        tilt.Backdrop = AddFigure(HERO).Add<AccelerometerMovement>();
        tilt.Backdrop.xMaxMovement = tilt.Backdrop.yMaxMovement = 0.5f;
        tilt.Backdrop.filter = 0.01f;
    }

    [Sample]
    internal static void TestButtons(Node root)
    {
        // The second Offer is used here: each button gets a component that brings its own click,
        // in place of an action.
        var panel = Layouts.Make<TestButtons>(root);
        panel.Offer("ButtonTestEnterManor", static button => button.Add<ButtonTestEnterManor>());
        panel.Offer("ButtonEnterManor", static button => button.Add<ButtonEnterManor>());
        // The namespace is needed, because inside this class the plain name TestButtons would mean
        // the method and not the component.
        panel.Offer("ButtonTestDebug", static button => button.Add<ButtonTestDebug>().clickMessage = nameof(Quarnel.TestButtons.Tell));
        panel.Offer("ButtonHeroTests", static button => button.Add<ButtonHeroTests>().m_option = ButtonHeroTests.HeroTests.BuildingView);
        panel.Offer("ButtonTestAbility", static button => button.Add<ButtonTestAbility>());
        panel.Offer("ButtonEnterWorldT1", static button => button.Add<ButtonEnterWorldT1>());
        panel.Offer("ButtonEnterWorldT2", static button => button.Add<ButtonEnterWorldT2>());
    }

    /// <summary>The gallery's backdrop would hide the scene.</summary>
    static void Clear(Node root)
    {
        foreach (var picture in root.GetAllDown<Picture>()) picture.Node.Active = false;
        new Node("Sandbox").Add<SandboxHelper>();
    }

    static Node AddCamera(Vector3 place, Vector3 towards)
    {
        // The tag makes this the main camera, which TilePicker asks for through Camera.Main.
        var camera = new Node("Camera") { Tag = Camera.MAIN_TAG, LocalPosition = place };
        camera.LookAt(towards);
        camera.Add<Camera>().FieldOfView = 45;
        return camera;
    }

    static Node AddGround()
    {
        var ground = new Node("Ground") { LocalPosition = new(0, -0.48f, 0), LocalScale = new(60, 1, 60) };
        BoardProps.Draw(ground, "board_base", BoardProps.Paint("Ground", "#6F964A"));
        return ground;
    }

    /// <summary>Empty until the figure has come.</summary>
    static Node AddFigure(string rig, Node? parent = null)
    {
        var place = new Node(rig, parent);
        // The figure takes its position from the place, so a caller may move the place before or
        // after it arrives. A null figure leaves the place empty.
        CharacterLoader.BeginLoad(rig, CharacterDef.LoadType.Combat, (figure, _, _) => figure?.SetParent(place, keepWorld: false));
        return place;
    }

    static Node TestFigure(string colour)
    {
        var piece = Node.Template("Piece");
        piece.LocalScale = new(0.5f, 2, 0.5f);
        BoardProps.Draw(piece, "board_base", BoardProps.Paint(colour, colour));
        return piece;
    }

    static Node AddStop(Node path, int number)
    {
        // Stop 2 has the angle of a quarter circle and lies at (4, 0, 0). Its yaw is 2 * 45 + 90 =
        // 180, a right angle to its bearing of 90, so it looks along the ring and not outwards.
        var angle = number * MathF.Tau / 8;
        return new Node($"{number}", path) { LocalPosition = new(4 * MathF.Sin(angle), 0, 4 * MathF.Cos(angle)), LocalAngles = new(0, number * 45 + 90, 0) };
    }
}

/// <summary>A column of buttons for such a scene.</summary>
public sealed class TestButtons : Component
{
    public Template button = null!;
    public Grid grid = null!;
    public Label? said;

    public void Offer(params ReadOnlySpan<(string Name, Action Click)> choices)
    {
        // The layout's button must carry a Button on its own top node, or this fails.
        foreach (var (name, click) in choices) Offer(name, made => made.Get<Button>()!.OnClick.Add(click));
    }

    public void Offer(string name, Action<Node> equip)
    {
        var made = button.Make(grid.Node);
        made.GetDown<Label>()!.Text = name;
        // The button is named and equipped before the grid is laid out again, so that the new one
        // finds its place in the column.
        equip(made);
        grid.Reposition();
    }

    /// <summary>
    /// Called by its name from ButtonTestDebug's clickMessage, so it has to stay without
    /// parameters.
    /// </summary>
    public void Tell() => said.Write("Heard.");
}

/// <summary>Feeds a camera's tilt from where the pointer is.</summary>
public sealed class TiltByPointer : Component
{
    const float LIMIT = 12, FOV = 45;

    /// <summary>It shifts a little, if the player has that option on.</summary>
    public AccelerometerMovement? Backdrop;

    readonly CameraFxGyro m_tilt = new(LIMIT, LIMIT, smoothOnDisable: true);
    /// <summary>
    /// The camera's rotation before any tilt. Each frame starts from it again, so the tilts don't
    /// add up.
    /// </summary>
    Quaternion m_rest;

    protected override void OnFirstFrame()
    {
        m_rest = Node.Rotation;
        m_tilt.Activate();
        m_tilt.AlwaysOn = true;
    }

    protected override void OnLateFrame()
    {
        // The pointer as a share of the screen, counted from its middle: the middle gives (0, 0)
        // and the right edge at half height (0.5, 0). With the pointer in the middle, gravity
        // points straight along -1.
        var off = Input.Pointer / new Vector2(Screen.Width, Screen.Height) - new Vector2(0.5f);
        m_tilt.Gravity = new(off.X, off.Y, -1);
        Backdrop?.Acceleration = new(off, -1);
        // Update may change all three, but only the turn is written back. The camera keeps its
        // place and its field of view.
        var (place, turn, view) = (Node.Position, m_rest, FOV);
        m_tilt.Update(Clock.Delta, true, ref place, ref turn, ref view);
        Node.Rotation = turn;
    }
}

/// <summary>Names the square under the pointer.</summary>
public sealed class TilePicker : Component
{
    static readonly GuiStyle STYLE = new(Colours.White, 24);

    protected override void OnLateFrame()
    {
        // Only a sight that goes downwards can meet the ground at height 0. From a height of 13
        // with a Direction.Y of -0.65 it does so 20 along the ray. The test also keeps the
        // division from zero.
        if (Camera.Main?.RayAt(Input.Pointer) is not { Direction.Y: < 0 } sight) return;
        var coord = TerrainMgr.GetCoord(sight.At(-sight.Origin.Y / sight.Direction.Y));
        // Nothing is shown when the square lies outside the grid, was never filled or has lost its
        // tile.
        if (Node.GetDown<TerrainGrid>()?.GetTile(coord)?.tile is not { } tile) return;
        var picked = SelectionObj.FactorySelection(Objects.Type.Terrain, tile.Node, coord.x, coord.y);
        TargetDevUI.ShadowText(DevGui.At(20, 20, 400, 40), $"{picked.Type} {picked.GridX}, {picked.GridY}", STYLE);
    }
}
