/*
 * A stage on which one hero at a time can be looked at. PaperDollDebugUI draws a button for each
 * hero and passes the click to HeroPaperDoll, which loads the model and sets it on the stage.
 * HeroPaperDoll also gives the stage to PaperDollCamera as its target in the first frame; until
 * then the camera stays where it is. DebugPaperDollSceneInit empties the screen once, as soon as
 * the game reports that it is ready.
 */
namespace Quarnel;

/// <summary>Looks down at a stage from all the wheel's distances, always from the same side.</summary>
public sealed class PaperDollCamera : Component
{
    const float NEAREST = 5;

    public bool zoomEnabled = true;
    public float zoomScale = 20, zoomMax = 200, zoomDefault = 10;

    float m_distance = 10, m_angle = 30;
    Camera? m_camera;
    Node? m_target;

    public void SetTarget(Node target) => m_target = target;

    public void ResetCamera()
    {
        if (m_target == null) return;
        m_distance = zoomDefault;
        Stand(m_target.Forward);
    }

    public void SetCameraZoom()
    {
        if (m_target == null) return;
        // Only the level part counts, since the height comes from the angle. Straight above the
        // target nothing would be left to normalize, so the target's forward direction is used
        // instead.
        var way = (Node.Position - m_target.Position) with { Y = 0 };
        Stand(way == default ? m_target.Forward : Vector3.Normalize(way));
    }

    protected override void OnCreated()
    {
        m_camera = Node.Get<Camera>();
        m_distance = zoomDefault;
    }

    protected override void OnEnabled() => ResetCamera();

    protected override void OnFrame()
    {
        // A wheel step of 1 moves the distance by 20: from 10 it goes out to 30, or in to 5, where
        // the lower limit holds it.
        if (zoomEnabled && m_camera != null && Input.Wheel != 0) m_distance = Math.Clamp(m_distance - Input.Wheel * zoomScale, NEAREST, zoomMax);
        // Runs without wheel movement too, so the camera keeps up with a target that moves.
        SetCameraZoom();
    }

    /// <summary>So far away in that direction, and as high as the angle says.</summary>
    void Stand(Vector3 direction)
    {
        // At 30 degrees and distance 10 the camera stands about 8.7 away and 5 up. The distance is
        // right only if the direction is level and of length 1.
        var angle = m_angle * MathF.PI / 180;
        Node.Position = m_target!.Position + m_distance * (direction * MathF.Cos(angle) + Vector3.UnitY * MathF.Sin(angle));
        Node.LookAt(m_target.Position);
    }
}

/// <summary>One hero on a stage, to be looked at.</summary>
public sealed class HeroPaperDoll : Component
{
    public Node? m_modelStage;

    PaperDollCamera? m_camera;
    Node? m_hero;

    public void SpawnHero(string name)
    {
        // A name without a def, or a def without a model, leaves the present hero standing.
        if (HeroMgr.GetDef(name)?.GetModel(1, 0, 0) is { Length: > 0 } model)
            CharacterLoader.BeginLoad(model, CharacterDef.LoadType.Combat, (hero, _, _) => Show(hero));
    }

    /// <summary>The doll only stands there.</summary>
    public void FireHeroAbility() { }

    protected override void OnCreated() => m_camera = Camera.Main?.Node.Get<PaperDollCamera>();

    void Show(Node? hero)
    {
        // The old hero is removed only now that the new one is here, so a failed load does not
        // empty the stage.
        if (hero == null) return;
        Node.Destroy(m_hero);
        m_hero = hero;
        hero.SetParent(m_modelStage, keepWorld: false);
        hero.LocalPosition = default;
        // Looks at the camera's place but at the hero's own height, so that he turns without
        // leaning.
        if (m_camera != null) hero.LookAt(m_camera.Node.Position with { Y = hero.Position.Y });
    }

    protected override void OnFirstFrame()
    {
        if (m_camera != null && m_modelStage != null) m_camera.SetTarget(m_modelStage);
    }
}

/// <summary>Clears the interface away as soon as the game is ready.</summary>
public sealed class DebugPaperDollSceneInit : Component
{
    bool m_initialized;

    protected override void OnFrame()
    {
        if (m_initialized || GameCore.Instance is not { IsReady: true }) return;
        GameUI.SwitchScreen("Empty");
        m_initialized = true;
    }
}

/// <summary>The heroes to choose from.</summary>
public sealed class PaperDollDebugUI : Component
{
    const int LINES = 22, WIDTH = 190, HEIGHT = 36;
    static readonly GuiStyle STYLE = new(Colours.White);

    HeroPaperDoll? m_paperdoll;

    protected override void OnCreated() => m_paperdoll = World.Current.Root.GetDown<HeroPaperDoll>();

    protected override void OnLateFrame()
    {
        // Fills columns of 22 from the top: the hero at index 25 is in column 1, row 3, at 220
        // across and 146 down.
        foreach (var (i, hero) in HeroMgr.AllHeroDef.Where(static def => def.unitClass == UnitClass.HERO).Index())
            if (DevGui.Button(DevGui.At(20 + i / LINES * (WIDTH + 10), 20 + i % LINES * (HEIGHT + 6), WIDTH, HEIGHT), hero.id, STYLE)) m_paperdoll?.SpawnHero(hero.id);
    }
}
