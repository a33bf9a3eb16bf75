/*
 * Builds scenes for effects, directions, levels of detail and changes of gait, along with the
 * helpers that furnish them. Each scene clears the root and sets up a camera and the ground before
 * it adds its own pieces. Loaded figures arrive in callbacks, which hang them under a node placed
 * beforehand. Nodes whose components need settings are kept inactive until these are filled in.
 * CompassWalker carries the figure of TestDirections to the mark that a button has chosen.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

// Parts that a field or a model may need some day, each at work.
static partial class TestScenes
{
    /// <summary>
    /// The end of FLIGHT is the name by which TestDetail asks for the path, so the two must change
    /// together.
    /// </summary>
    const string HOUSE = "board_cellar", BLOCK = "board_base", FLIGHT = "Auto_CM_Away";

    /// <summary>One place plays effects in turn, one on demand, and two effects go together. The light changes, and so does the block's colour.</summary>
    [Sample(Figures = true)]
    internal static void TestEffects(Node root)
    {
        Clear(root);
        AddCamera(new(0, 6, 15), new(0, 1, 0)).Add<FovNormalizer>();
        AddGround();
        var row = At("Row", -5).Add<FXTester>();
        row.fxs = ["heal", "fx_buff_stun", "fx_crown_kindled"];
        row.interval = 2;
        row.idle = 0.5f;
        At("Single", -1.5f).Add<FXTestPlayer>().m_fxName = "heal";

        var pair = new FXInstanceUnion();
        foreach (var x in (ReadOnlySpan<float>)[2, 3.5f])
            if (FXMgr.PlayFX("fx_buff_stun", At("Pair", x), default, default) is { } effect) pair.Add(effect);

        var block = At("Block", 6);
        var glass = new Material(new Shader(Shader.UNLIT) { IsTransparent = true });
        glass.Set(Property.COLOUR, Colours.White);
        BoardProps.Draw(block, BLOCK, glass);
        // Off while the tint is set up, so that it doesn't begin with half its values.
        block.Active = false;
        var tint = block.Add<MaterialValueAnimator>();
        tint.m_changeColor = true;
        tint.m_TintColor = Colours.Parse("#D9A441");
        tint.m_time = 1;
        block.Active = true;
        AddEvening();
        Layouts.Make<TestButtons>(root).Offer(("Hide the pair", pair.Hide), ("Show the pair", pair.Show), ("End the pair", pair.Clear),
            ("Tint the block", () =>
            {
                // Switching the block off and on again makes the tint start over.
                block.Active = false;
                block.Active = true;
            }));
    }

    /// <summary>A figure turns to where the player sends it, the shorter way round, and follows after a moment.</summary>
    [Sample(Figures = true)]
    internal static void TestDirections(Node root)
    {
        Clear(root);
        AddCamera(new(0, 9, 11), new(0, 0, 0));
        AddGround();
        var compass = new Node("Compass").Add<DirectionSelector>();
        for (var direction = 0; direction < 4; direction++)
        {
            // Takes every second stop: directions 0 to 3 get the stops 0, 2, 4 and 6.
            var mark = AddStop(compass.Node, 2 * direction);
            mark.LocalScale = new(0.4f);
            BoardProps.Draw(mark, BLOCK, BoardProps.Paint("Mark", "#D9A441"));
            mark.Add<DirectionIndicator>().direction = direction;
        }
        var walker = AddFigure(HERO).Add<CompassWalker>();
        Layouts.Make<TestButtons>(root).Offer([.. ((string[])["Near", "Right", "Away", "Left"]).Index().Select(way => (way.Item, (Action)(() =>
        {
            compass.CurrentDirection = way.Index;
            // Relies on the marks being the compass's children in the order they were added, which
            // must also be the order of the button names. Any child added before them would send
            // the walker to the wrong mark.
            walker.Go(compass.Node.Children[way.Index]);
        })))]);
    }

    /// <summary>The farther the camera flies, the plainer things become, but for one of the figures. Behind them stand ever fainter shadows, before them ever fainter houses.</summary>
    [Sample(Figures = true)]
    internal static void TestDetail(Node root)
    {
        Clear(root);
        var camera = AddCamera(new(0, 5, 14), new(0, 1, 0));
        AddGround();
        AddHouse(-4);
        AddTower(4);

        var (faded, shadow) = (new ShadowMatFlyWeight(), new Material(new Shader(Shader.UNLIT) { IsTransparent = true }));
        shadow.Set(Property.COLOUR, new Vector4(0.1f, 0.08f, 0.14f, 1));
        var pieces = new ResourceLoader(CommonDef.AB_SCENE_SHARED, typeof(Node));
        for (var i = 0; i < 5; i++)
        {
            var renderer = At("Shadow", i * 2 - 4, -5).Add<MeshRenderer>();
            renderer.Mesh = (pieces.Get(BLOCK) as Node)?.Get<MeshRenderer>()?.Mesh;
            // The strengths are 1, 0.8, 0.6, 0.4 and 0.2, so even the last shadow can still be
            // seen.
            renderer.Shared = [faded[shadow, "block", 1 - i * 0.2f]];
        }
        var clear = BoardProps.Paint("Clear", "#D9A441");
        clear.Shader = new(Shader.CLEAR_PLACE) { IsTransparent = true };
        var decorators = new TerrainDecoratorMatFlyWeight();
        for (var i = 0; i < 5; i++)
        {
            var piece = At("Decorator", i * 2 - 4, 5);
            piece.LocalScale = new(0.3f);
            BoardProps.Draw(piece, HOUSE, decorators["house", 1 - i * 0.2f, clear]);
        }

        // Inactive until the list holds the flight, so that the provider has its path when it
        // starts.
        var flights = new Node("Flights") { Active = false }.Add<CameraEffectProvider>();
        flights.CameraMovementList = [Away(camera)];
        flights.Node.Active = true;
        var plain = AddFigure(HERO);
        plain.Position = new(-1, 0, 2);
        var full = At("Full", 1, 2);
        CharacterLoader.BeginLoad(HERO, CharacterDef.LoadType.Combat, (figure, _, _) =>
        {
            figure?.SetParent(full, keepWorld: false);
            // This is what keeps the figure in full detail while the other one gets plainer with
            // distance.
            if (figure is not null) CharacterDef.RemoveLODGroup(figure);
        });
        Layouts.Make<TestButtons>(root).Offer(("Fly away", static () => CameraEffectProvider.Instance?.GetPath("Away")?.Play()),
            ("Free the full figure", () => FreeAlone(full, plain)));
    }

    /// <summary>With all that it is made of, but for what the other uses too.</summary>
    static void FreeAlone(Node figure, Node other)
    {
        if (figure == null) return;
        // Gathers what the other figure still needs. Both are the same hero and may share assets,
        // so freeing one without this list could strip the other.
        var used = new HashSet<EngineObject>();
        foreach (var renderer in other.GetAllDown<Renderer>())
        {
            CharacterDef.GetRendererAssets(renderer, used);
            // A mesh hangs on either of two kinds of renderer, and is added here beside the assets
            // gathered above.
            if (((renderer as SkinRenderer)?.Mesh ?? (renderer as MeshRenderer)?.Mesh) is { } mesh) used.Add(mesh);
        }
        if (other.GetDown<Animator>() is { } animator)
        {
            // The clips are included, because the remaining figure goes on playing them.
            CharacterDef.GetAnimatorControllerAssets(animator.Controller, used, withClips: true);
            if (animator.Skeleton is { } skeleton) used.Add(skeleton);
        }
        // Everything in the set is passed as an exception, so it has to be complete by now.
        CharacterDef.SafeDestroy(figure, used);
    }

    /// <summary>Soldiers who change their pace every few seconds, without a jump.</summary>
    [Sample(Figures = true)]
    internal static void TestGait(Node root)
    {
        Clear(root);
        AddCamera(new(0, 2, 6), new(0, 0.8f, 0));
        AddGround();
        for (var i = 0; i < 3; i++)
        {
            var place = At("Soldier", i * 1.5f - 1.5f);
            CharacterLoader.BeginLoad("RIG_tc0001", CharacterDef.LoadType.Combat, (soldier, _, _) =>
            {
                soldier?.SetParent(place, keepWorld: false);
                // The combat controller makes way for the test one, so that the two don't steer
                // the same soldier.
                Node.Destroy(soldier?.Get<GIAnimatorControllerCombat>());
                soldier?.Add<GIAnimatorControllerTest>();
            });
        }
    }

    /// <summary>It is whole near by, and a block from afar.</summary>
    static void AddHouse(float x)
    {
        var house = At("House", x);
        house.LocalScale = new(2);
        var detail = house.Add<LODController>();
        // Both shapes are drawn on the same node, and the controller tells them apart only by
        // these two lists.
        detail.renderersHigh = [BoardProps.Draw(house, HOUSE, BoardProps.Paint("Whole"))];
        detail.renderersLow = [BoardProps.Draw(house, BLOCK, BoardProps.Paint("Plain", "#B5413F"))];
        detail.screenRelativeTransitionHeight = 0.2f;
        house.Add<BoundsCalculator>();
        house.Add<ConstructionEffect>();
    }

    /// <summary>Put together from parts, with a step of detail for each. The block on the top goes after a while.</summary>
    static void AddTower(float x)
    {
        var tower = At("Tower", x);
        tower.Add<DetailSteps>();
        // Steps 0, 1 and 2 get the heights 3, 2 and 1, so a change of detail shows at a glance.
        // The number in the name has two digits, as in Part_LOD00.
        for (var step = 0; step < 3; step++)
            BoardProps.Draw(new($"Part_LOD{step:d2}", tower) { LocalScale = new(1, 3 - step, 1) }, BLOCK, BoardProps.Paint($"Step{step}", step == 0 ? "#3F6FB5" : "#D9A441"));
        // Assemble is given this name for its part, so the empty node must be there first.
        new Node("Top", tower) { LocalPosition = new(0, 3, 0) };
        TroopHelper.Assemble(tower, [new("Top", "city")]);
        // Only the renderer is switched off after the delay; the node and its part remain.
        DelayedDestroy.Schedule(tower.Child("Top")!.GetDown<MeshRenderer>(), 5, onlyDisable: true);
    }

    static Node Away(Node camera)
    {
        var flight = Node.Template(FLIGHT);
        // The first point is where TestDetail puts its camera, so the flight starts without a
        // leap.
        Vector3[] way = [new(0, 5, 14), new(6, 9, 26), new(0, 14, 44)];
        // The negated place is the direction from there to the origin, so each point looks at the
        // middle of the scene: (0, 5, 14) looks along (0, -5, -14).
        flight.Add<CameraPath>().Points = [.. way.Select(static place => new PathPoint { Place = place, Turn = Turn.Towards(-place), FieldOfView = 45 })];
        var player = flight.Add<PathPlayer>();
        player.Target = camera;
        player.Speed = 8;
        return flight;
    }

    static void AddEvening()
    {
        // Inactive until the light and the tween are filled in, so that neither starts on default
        // values.
        var sky = new Node("Evening") { Active = false };
        var (light, now) = (sky.Add<Daylight>(), Lighting.Current);
        // Takes over the light as it is now, so switching on the evening changes nothing at first
        // and only the key colour moves away.
        light.keyFrom = now.KeyFrom;
        light.key = now.Key;
        light.rimFrom = now.RimFrom;
        light.rim = now.Rim;
        light.zenith = now.Zenith;
        light.horizon = now.Horizon;
        light.ground = now.Ground;
        light.skyTop = now.SkyTop;
        light.skyLow = now.SkyLow;
        light.fogNear = now.FogNear;
        light.fogFar = now.FogFar;
        var change = sky.Add<TweenLightColor>();
        // Begins at the present key colour. At 4 seconds each way, the light is back there after
        // 8.
        change.from = new(now.Key, 1);
        change.to = new(1.3f, 0.6f, 0.3f, 1);
        change.Duration = 4;
        change.Style = TweenStyle.PingPong;
        sky.Active = true;
    }

    /// <summary>
    /// Places a node at ground height; callers that need it higher raise it afterwards.
    /// </summary>
    static Node At(string name, float x, float z = 0) => new(name) { LocalPosition = new(x, 0, z) };
}

/// <summary>Turns where it is sent, and glides there after a moment.</summary>
public sealed class CompassWalker : Component
{
    /// <summary>
    /// Turn and way are smoothed apart from each other, so each keeps its own pace.
    /// </summary>
    readonly CameraDampRotation m_turn = new();
    readonly DelayedLerper m_way = new();

    /// <summary>
    /// Takes the target's position once, at the call; if the target moves later, the walker doesn't
    /// follow.
    /// </summary>
    public void Go(Node to)
    {
        // The angle is counted from the Z axis towards X, in degrees: a target 3 to the side with
        // no difference in Z gives 90.
        m_turn.SetTarget(float.RadiansToDegrees(MathF.Atan2(to.Position.X - Node.Position.X, to.Position.Z - Node.Position.Z)), CameraDampBase.DampSpeed.Medium);
        m_way.SetTarget(to.Position);
    }

    protected override void OnFrame()
    {
        // The value is moved on before it is read, so the angle belongs to this frame.
        m_turn.UpdateValue(Clock.Delta);
        Node.LocalAngles = new(0, m_turn.GetValue(), 0);
        // Starts each step from where the figure stands, so a new target in mid-way bends the path
        // instead of making it jump.
        Node.Position = m_way.Lerp(Node.Position, Clock.Delta);
    }
}
