/*
 * Builds two scenes and the small components that keep them moving. TestFlashes sets out element
 * effects, a looping sheet flash, two shadowed figures and a brook, with buttons for the combat
 * clock and the camera. TestMeshes loads a soldier, turns his baked motion into clips, replaces
 * his usual animation with a mesh animator, and lets buttons set its parameters. SheetFlash and
 * FlowingSurface work by writing the picture's place into a material each frame, while Bellows
 * changes a scale and a blend weight together so that the lid can follow it.
 */
using Quarnel.Ui.Testing;

namespace Quarnel;

// Flashes, soft shadows and running surfaces, and soldiers who change their mesh.
static partial class TestScenes
{
    /// <summary>Blows in every element, one flash large, two kinds of soft shadow and a brook. All but the shadows stand still with the battle's clock.</summary>
    [Sample(Figures = true)]
    internal static void TestFlashes(Node root)
    {
        Clear(root);
        var camera = AddCamera(new(0, 5, 14), new(0, 1.2f, 0));
        AddGround();
        var struck = At("Struck", -5).Add<ElementFXMgrTest>();
        struck.Node.LocalPosition += Vector3.UnitY;
        struck.testInterval = 0.15f;
        struck.testCount = 3;
        struck.areaSize = 1.2f;
        struck.scaleMin = 0.5f;
        struck.scaleMax = 1;
        // The effects were raised by one unit, so the height is taken out again to stand the hero
        // on the ground.
        AddFigure(HERO).Position = struck.Node.Position with { Y = 0 };

        var large = new Node("Large") { LocalPosition = new(-2, 1.6f, 0), LocalScale = new(2.6f) }.Add<SheetFlash>();
        large.Paint("fx_flash_ember");
        AddShadowed(0.4f, enableBlur: false);
        AddShadowed(2.4f, enableBlur: true);
        AddBrook(5);

        var eye = camera.Add<CameraEffect>();
        eye.amount = new(0.2f, 0.3f, 0);
        Layouts.Make<TestButtons>(root).Offer(("Hold the clock", static () => CombatTimebase.Instance.PauseCombatNoCommander()),
            ("Let it run", static () => CombatTimebase.Instance.UnpauseCombatNoCommander()), ("Shake", eye.Shake), ("Flash", eye.Flash));
    }

    /// <summary>A soldier who has a mesh for each frame, and a lid that rides on what swells below it.</summary>
    [Sample(Figures = true)]
    internal static void TestMeshes(Node root)
    {
        Clear(root);
        AddCamera(new(0, 2.2f, 7), new(0, 0.9f, 0));
        AddGround();
        var buttons = Layouts.Make<TestButtons>(root);
        var place = At("Soldier", -1);
        CharacterLoader.BeginLoad("RIG_tc0001", CharacterDef.LoadType.Combat, (soldier, _, _) =>
        {
            soldier?.SetParent(place, keepWorld: false);
            // A soldier whose mesh has no baked motion stays as he was loaded, and no buttons are
            // offered for him.
            if (soldier?.Get<MeshRenderer>()?.Mesh is not { Motion: { } motion } body) return;
            // Both old drivers go at once, before GiveMeshes adds the adapter, so that they don't
            // work beside it.
            Node.DestroyNow(soldier.Get<GIAnimatorControllerCombat>());
            Node.DestroyNow(soldier.Get<GIAnimationUnified>());
            GiveMeshes(soldier, BakeMeshes(body, motion));
            Offer(buttons, new(soldier));
        });

        var swelling = At("Swelling", 1);
        BoardProps.Draw(swelling, BLOCK, BoardProps.Paint("Swelling", "#3F6FB5"));
        var lid = At("Lid", 1);
        lid.LocalPosition += Vector3.UnitY * Bellows.LEAST;
        lid.LocalScale = new(0.4f, 0.25f, 0.4f);
        BoardProps.Draw(lid, BLOCK, BoardProps.Paint("Lid", "#D9A441"));
        var ride = lid.Add<OffsetObjectByBlendWeight>();
        ride.m_renderer = swelling.Add<Bellows>().Shape;
        // At full weight the lid stands at 0.48 + 0.96 = 1.44, which is also the block's height of
        // 0.48 times its full scale of 3.
        ride.Offset = Vector3.UnitY * Bellows.RISE;
    }

    static void Offer(TestButtons buttons, AnimatorProxy soldier)
    {
        // Sets both flags on every press, so a strike also ends a walk or a stun. The flags come
        // before the trigger, so that they already hold when it is acted on. Stand and Stun change
        // the flags alone.
        void Tell(string trigger, bool goes = false, bool isStunned = false)
        {
            soldier.SetBool(CombatWords.BOOL_MOVE, goes);
            soldier.SetBool(CombatWords.BOOL_STUN, isStunned);
            if (trigger != "") soldier.SetTrigger(trigger);
        }

        buttons.Offer(("Go", () => Tell(CombatWords.TRIGGER_MOVE, goes: true)), ("Stand", () => Tell("")),
            ("Strike", () => Tell(CombatWords.TRIGGER_ATTACKDEFAULT)), ("Use the ability", () => Tell(CombatWords.TRIGGER_ABILITY)),
            ("Stun", () => Tell("", isStunned: true)), ("Throw", () => Tell(CombatWords.TRIGGER_THROW)),
            ("Land", () => Tell(CombatWords.TRIGGER_THROWDOWN)), ("Rise", () => Tell(CombatWords.TRIGGER_STANDUP)),
            ("Win", () => Tell(CombatWords.TRIGGER_VICTORY)), ("Fall", () => Tell(CombatWords.TRIGGER_DIE)));
    }

    /// <summary>The movements that lie ready for the graphics card serve as the clips.</summary>
    static MeshAnimatorConfigCombat BakeMeshes(Mesh body, BakedMotion motion)
    {
        // The length of a clip is the distance between its two ends in the baked motion. Names
        // must be unique, as ToDictionary throws on a second one.
        var clips = motion.Clips.ToDictionary(clip => clip.Name, clip => new AnimationClip(clip.End - clip.Begin, clip.Loops) { Name = clip.Name });
        // Asks for the exact name and gives null for a missing clip. A search by prefix would not
        // do here, since "Throw" would also find "ThrowDown".
        AnimationClip? One(string name) => clips.GetValueOrDefault(name);
        // Collects each clip whose name begins this way, so numbered variants come along; without
        // a match the array is empty.
        AnimationClip[] All(string name) => [.. clips.Values.Where(clip => clip.Name.StartsWith(name, StringComparison.Ordinal))];

        var bake = new MeshAnimationBakeConfig
        {
            fps = (int)motion.FrameRate,
            animatorCfgCombat = new(),
            combat = new()
            {
                idle = One("Idle"), combatReady = One("CombatReady"), defaultAttacks = All("DefaultAttack"), ability = One("Ability01"),
                locomotions = All("Locomotion"), stun = One("Stun"), throwAir = One("Throw"), throwDown = One("ThrowDown"), down = One("Down"),
                standUpDown = One("StandUp"), dies = All("Die"), toVictory = One("ToVictory"), victory = One("Victory"),
            },
        };
        // Each clip name that the bake reports gets a mesh animation of the same body. This has to
        // come before the return, which hands out the config held by the bake.
        bake.SetupAnimatorConfigs(bake.GetClips().Keys.ToDictionary(name => name, name => new MeshAnimation(body, name)));
        return bake.animatorCfgCombat;
    }

    static void GiveMeshes(Node soldier, MeshAnimatorConfigCombat config)
    {
        var adapter = soldier.Add<MeshAnimatorAdapter>();
        adapter.animator = soldier.Add<QMeshAnimator>();
        adapter.animator.updateWhenOffscreen = true;
        adapter.config = config;
        config.SetupAnimator(adapter.animator);
        // Comes last, when the adapter has both its animator and its config.
        adapter.CreateController();
    }

    static void AddShadowed(float x, bool enableBlur)
    {
        var place = At("Shadowed", x);
        // The place is made before loading starts, so the figure has somewhere to go whenever the
        // callback runs; a failed load leaves it empty.
        CharacterLoader.BeginLoad(HERO, CharacterDef.LoadType.Viewer, (figure, _, _) =>
        {
            if (figure is null) return;
            figure.SetParent(place, keepWorld: false);
            figure.Child("MSH_Seat").Show(false);
            ShadowFaker.Setup(figure, enableBlur: enableBlur);
        });
    }

    static void AddBrook(float x)
    {
        var brook = At("Brook", x);
        // Stays inactive until the material and the components are all in place.
        brook.Active = false;
        brook.LocalPosition += Vector3.UnitY * 0.05f;
        brook.LocalScale = new(2.4f, 1, 6);
        var water = new Material(new Shader(Shader.UNLIT) { IsTransparent = true });
        water.Set(Property.COLOUR, Colours.White);
        // The picture is repeated three times in its second direction, which needs the repeating
        // texture that Ripples returns.
        water.Set(Property.TILING, new Vector4(1, 3, 0, 0));
        water.Set(Material.IdOf(FlowingSurface.X_SPEED), 0.05f);
        water.Set(Material.IdOf(FlowingSurface.Y_SPEED), 0.6f);
        water.Set(Property.PICTURE, Ripples());
        MarkTemplates.Lay(brook, water, 0);
        // Looks for its renderer as soon as it is created, so the surface must have been laid by
        // then.
        brook.Add<FlowingSurface>();
        brook.Add<FXMatWatcher>();
        brook.Active = true;
    }

    /// <summary>
    /// Draws a picture whose opposite edges meet. Both angles make one full turn over 64 pixels and
    /// enter the sines only in whole multiples, so neither repeating nor sliding shows a seam.
    /// </summary>
    static Texture Ripples()
    {
        const int SIDE = 64;
        var pixels = new byte[SIDE * SIDE * 4];
        for (var i = 0; i < SIDE * SIDE; i++)
        {
            var across = MathF.Tau * (i % SIDE) / SIDE;
            var down = MathF.Tau * (i / SIDE) / SIDE;
            // The inner sines bend the rows of waves. The outer one is brought into the range 0 to
            // 1, and the fourth power narrows the crests: a middle value of 0.5 falls to 0.0625,
            // close to the dark colour.
            var crest = MathF.Pow(0.5f + 0.5f * MathF.Sin(3 * down + 1.2f * MathF.Sin(across) + 0.7f * MathF.Sin(2 * across + down)), 4);
            var colour = Vector4.Lerp(new(40, 110, 165, 235), new(205, 240, 255, 235), crest);
            // The blend stays between two colours that fit a byte, so the cast can't overflow.
            for (var channel = 0; channel < 4; channel++) pixels[4 * i + channel] = (byte)colour[channel];
        }
        return new(SIDE, SIDE, TextureFormat.Rgba8, pixels) { Repeats = true };
    }
}

/// <summary>Lets its picture run at the speeds that its material names.</summary>
public sealed class FlowingSurface : Component
{
    public const string X_SPEED = "_XSpeed", Y_SPEED = "_YSpeed";

    Material? m_material;

    /// <summary>
    /// Without a renderer this stays null, and OnFrame then does nothing.
    /// </summary>
    protected override void OnCreated() => m_material = Node.Get<Renderer>()?.OwnMaterial;

    protected override void OnFrame()
    {
        if (m_material == null) return;
        // Read anew each frame, so a speed changed in the material takes effect at once.
        var speed = new Vector4(m_material.Number(Material.IdOf(X_SPEED)), m_material.Number(Material.IdOf(Y_SPEED)), 0, 0);
        // Speeds count in pictures per second: at 0.6 the brook moves on by one whole picture in
        // about 1.7 seconds.
        m_material.Set(Property.SLIDE, m_material.Colour(Property.SLIDE) + speed * Clock.Delta);
    }
}

/// <summary>Plays a sheet over and over on a square, whose material is told the frame's place in it.</summary>
public sealed class SheetFlash : Component
{
    readonly GIElementFXInstance m_flash = new();
    readonly SpriteSheetInfo m_sheet = new() { time = 2.2f };
    Material? m_material;

    /// <summary>
    /// Has to be called before anything shows. It borrows only the picture of the loaded material
    /// and puts it on an unlit one of its own; if the load gives no material, OnFrame stays idle.
    /// </summary>
    public void Paint(string flash)
    {
        if (ResourceMgr.Load(CommonDef.AB_FX_SHARED, flash, typeof(Material)) is not Material sheet) return;
        m_material = new(new Shader(Shader.UNLIT) { IsTransparent = true });
        m_material.Set(Property.COLOUR, Colours.White);
        m_material.Set(Property.PICTURE, sheet.Picture(Property.PICTURE));
        var square = Node.Add<MeshRenderer>();
        square.Mesh = Squares.Upright();
        square.Shared = [m_material];
        square.CastsShadow = false;
        m_flash.Begin(Node.Position, m_sheet);
    }

    protected override void OnFrame()
    {
        if (m_material == null || Camera.Main is not { } camera) return;
        var isOver = m_flash.Update(camera.Node.Position, out var place, out var tile);
        // Only the turn is taken from the matrix; the node keeps its own position and scale.
        Node.Rotation = Quaternion.CreateFromRotationMatrix(place);
        m_material.Set(Property.TILING, new Vector4(tile.X, tile.Y, 0, 0));
        // Counts the second offset from the opposite edge: with a tile height of 0.25, an offset
        // of 0.75 becomes 0 and one of 0 becomes -0.75.
        m_material.Set(Property.SLIDE, new Vector4(-tile.Z, tile.W + tile.Y - 1, 0, 0));
        // Starting over in the same frame keeps the flash looping without a gap.
        if (isOver) m_flash.Begin(Node.Position, m_sheet);
    }

    /// <summary>
    /// Paint made this material for this component alone, so it has to go with it.
    /// </summary>
    protected override void OnDestroyed() => Node.Destroy(m_material);
}

/// <summary>Swells and sinks, and says by a blend weight how far.</summary>
public sealed class Bellows : Component
{
    /// <summary>Its height when it is empty, and what a full breath adds.</summary>
    public const float LEAST = 0.48f, RISE = 2 * LEAST;
    const float WIDTH = 0.35f;

    /// <summary>
    /// TestMeshes reads this straight after Add, so it must be filled in OnCreated and not in a
    /// later frame.
    /// </summary>
    public SkinRenderer Shape { get; private set; } = null!;

    protected override void OnCreated()
    {
        Shape = Node.Add<SkinRenderer>();
        // The one weight must exist beforehand, because OnFrame writes to index 0.
        Shape.BlendWeights = [0];
    }

    protected override void OnFrame()
    {
        // Runs from 0 to 1 and back in pi seconds, about 3.14, and is full halfway through.
        var fullness = 0.5f - 0.5f * MathF.Cos(Clock.Now * 2);
        Shape.BlendWeights[0] = 100 * fullness;
        // RISE / LEAST is 2, so the height grows from 1 to 3 times the mesh while the weight goes
        // from 0 to 100.
        Node.LocalScale = new(WIDTH, 1 + RISE / LEAST * fullness, WIDTH);
    }
}
