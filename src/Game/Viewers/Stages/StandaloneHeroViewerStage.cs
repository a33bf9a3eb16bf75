/*
 * Renders a hero stage through its own camera into a texture sized for the device. Furnish builds
 * the template's root and camera. OnCreated makes the texture, points the camera at it and records
 * the camera's starting pose, from which ApplyViewerConfiguration counts each configuration. A
 * caller may resize at run time, which can replace the texture, and holders switch the node on and
 * off by a shared count.
 */
namespace Quarnel;

/// <summary>A stage with a camera of its own, which draws into a texture that a widget shows.</summary>
public class StandaloneHeroViewerStage : HeroViewerStage
{
    const int RT_SIZE_MIN = 32;

    public Camera? camera;
    public RenderTexture? texture;
    public int textureWidth = 256, textureHeight = 256;
    public float autoRotationSpeed = 30;

    float m_originalCameraSize;
    bool m_visible = true;
    int m_refCount;

    public bool AutoRotation { get; set; }
    public Vector3 CameraOriginalOffset { get; private set; }
    public Quaternion CameraOriginalRotation { get; private set; }
    public float CameraOriginalFOV { get; private set; }

    public bool Visible
    {
        get => m_visible;
        set
        {
            // Switches the camera alone: the node and AutoRotation are left as they are.
            if (m_visible == value) return;
            m_visible = value;
            camera.OrNone()?.Enabled = value;
        }
    }

    public void AddReference()
    {
        // The first holder turns the node on and the last to let go turns it off, so each call
        // needs its matching DelReference.
        if (++m_refCount > 0) Node.Active = true;
    }

    public void DelReference()
    {
        if (--m_refCount < 1) Node.Active = false;
    }

    /// <summary>May replace <see cref="texture"/>: read that afterwards.</summary>
    public void SetPixelSize(int width, int height) => CreateRenderTexture(width, height);

    public RenderTexture? CreateRenderTexture(int width, int height)
    {
        // The minimum applies before the device's factor. With a factor of 0.5, a request for 10
        // is raised to 32 and then fitted to 16.
        width = ViewerKit.Fitted(Math.Max(width, RT_SIZE_MIN));
        height = ViewerKit.Fitted(Math.Max(height, RT_SIZE_MIN));
        // Compares fitted sizes, so asking again for the same size keeps the texture that widgets
        // already hold.
        if (texture != null && texture.Width == width && texture.Height == height) return texture;
        Node.DestroyNow(texture);
        texture = ViewerKit.NewTexture(Node.Name, width, height);
        camera.OrNone()?.Target = texture;
        return texture;
    }

    public void ApplyViewerConfiguration(ViewerConfiguration? cfg)
    {
        if (cfg is null) return;
        if (camera != null)
        {
            // Counts from the recorded pose and not from the present one, so applying a
            // configuration twice does not move the camera twice.
            camera.Node.LocalPosition = CameraOriginalOffset + cfg.cameraOffset;
            camera.Node.LocalRotation = CameraOriginalRotation * cfg.cameraRotation;
            if (camera.Ortho) camera.OrthoSize = cfg.cameraOrthographicSize > 0 ? cfg.cameraOrthographicSize : m_originalCameraSize;
            else camera.FieldOfView = cfg.cameraFieldOfView > 0 ? cfg.cameraFieldOfView : CameraOriginalFOV;
        }
        ResetRotation();
        Rotate(cfg.rotateAngle);
    }

    public void UpdateAutoRotation() => Rotate(Clock.Delta * autoRotationSpeed);

    /// <summary>Furnishes a template: a root that is turned a little aside, and a camera that sees a whole hero.</summary>
    protected static T Furnish<T>(Node set, CharacterDef.LoadType loadType) where T : StandaloneHeroViewerStage, new()
    {
        set.Layer = ViewerKit.StageLayer;
        var stage = set.Add<T>();
        stage.loadType = loadType;
        stage.root = ViewerKit.AddSpot(set, "Root");
        stage.camera = ViewerKit.AddCamera(set, new(0, 2.1f, 7.4f), 1.2f, 23);
        return stage;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (texture == null) CreateRenderTexture(textureWidth, textureHeight);
        if (camera == null) return;
        // Needed for a texture that was assigned beforehand, since CreateRenderTexture has not run
        // for it.
        camera.Target = texture;
        CameraOriginalOffset = camera.Node.LocalPosition;
        CameraOriginalRotation = camera.Node.LocalRotation;
        CameraOriginalFOV = camera.FieldOfView;
        m_originalCameraSize = camera.OrthoSize;
    }

    protected override void OnFirstFrame() => texture.OrNone()?.Name = Node.Name;

    protected override void OnFrame()
    {
        if (AutoRotation) UpdateAutoRotation();
    }

    /// <summary>
    /// The stage owns its texture, so a widget must not go on using it after this.
    /// </summary>
    protected override void OnDestroyed() => Node.Destroy(texture);

    protected override void SetupModel(Node model)
    {
        base.SetupModel(model);
        if (camera != null) CharacterDef.SetupBillboards(model, camera);
    }
}
