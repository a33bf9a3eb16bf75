namespace Quarnel;

/// <summary>Takes the picture of the hero whom a loading screen presents. He stands still, so a few frames of a camera are enough.</summary>
public sealed class UILoadingHeroStage : Component
{
    const int WIDTH = 768, HEIGHT = 960, FRAMES = 3;
    const float FIELD_OF_VIEW = 22, ROOM = 1.06f;

    static readonly Vector3 AWAY = new(0, -2000, 0), RIM = new(1, .62f, .3f), VIEW = Vector3.Normalize(new(-.36f, .1f, 1));

    /// <summary>Most frames of a load are never drawn, so the camera stays on until it has really had its picture.</summary>
    sealed class Shutter : Component
    {
        public int PosedAtFrame;

        void OnAfterRender() => Node.Get<Camera>()!.Enabled = Clock.Frame < PosedAtFrame;
    }

    Node? m_stage;
    Camera? m_camera;

    /// <summary>Where the model goes; it lies outside the interface, whose scale is no place for it.</summary>
    public Node ModelRoot => field ??= MakeStage();

    public void TakePicture()
    {
        if (m_camera is null) return;
        m_camera.Node.Get<Shutter>()!.PosedAtFrame = Clock.Frame + FRAMES;
        m_camera.Enabled = true;
    }

    protected override void OnLateFrame()
    {
        if (m_camera is { Enabled: true }) Aim(m_camera);
    }

    protected override void OnDestroyed()
    {
        Node.Destroy(m_camera?.Target);
        Node.Destroy(m_stage);
    }

    Node MakeStage()
    {
        var layer = Layers.Find("GameModelView");
        m_stage = Node.Kept("LoadingHeroStage");
        m_stage.LocalPosition = AWAY;
        m_camera = new Node("Camera", m_stage).Add<Camera>();
        m_camera.Node.Add<Shutter>();
        m_camera.Enabled = false;
        m_camera.Mask = 1 << layer;
        m_camera.FieldOfView = FIELD_OF_VIEW;
        m_camera.Far = 60;
        m_camera.Clear = ClearMode.Colour;
        m_camera.Background = default;
        m_camera.Target = new(WIDTH, HEIGHT);
        m_camera.Light = Lighting.Studio(RIM);
        (m_camera.Light.Vignette, m_camera.Light.Glow) = (0, 0);
        return new("modelRoot", m_stage) { Layer = layer };
    }

    /// <summary>Boars and giants both fill the picture, and stand on its lower edge.</summary>
    void Aim(Camera camera)
    {
        var box = Bounds.None;
        foreach (var renderer in ModelRoot.GetAllDown<Renderer>()) box = box.With(renderer.Bounds);
        if (box.Size.Y is not > 0) return;
        var height = MathF.Max(box.Size.Y, box.Size.X * HEIGHT / WIDTH) * ROOM;
        var middle = box.Centre + Vector3.UnitY * (height / ROOM - box.Size.Y) / 2;
        camera.Node.Position = middle + VIEW * (height / 2 / MathF.Tan(FIELD_OF_VIEW * MathF.PI / 360));
        camera.Node.LookAt(middle);
        if (Node.Get<Picture>() is { } picture) picture.MainTexture = camera.Target;
    }
}
