namespace Quarnel;

/// <summary>A set that a <see cref="PreviewCamera"/> films into a texture.</summary>
public abstract class PreviewStage : Component
{
    public int textureWidth = 256, textureHeight = 256;

    [Authored] protected PreviewCamera? m_camera;

    public RenderTexture? PreviewTexture { get; private set; }

    /// <summary>May replace <see cref="PreviewTexture"/>: read that afterwards.</summary>
    public void SetPixelSize(int width, int height)
    {
        if (width < 1 || height < 1 || PreviewTexture?.Width == width && PreviewTexture.Height == height) return;
        Node.DestroyNow(PreviewTexture);
        PreviewTexture = ViewerKit.NewTexture(Node.Name, width, height);
        m_camera?.Camera?.Target = PreviewTexture;
    }

    protected static T Furnish<T>(Node set, string layer, Vector3 cameraPosition, float fieldOfView) where T : PreviewStage, new()
    {
        set.Layer = Layers.Find(layer);
        var stage = set.Add<T>();
        var camera = ViewerKit.AddCamera(set, cameraPosition, 1, fieldOfView);
        camera.Enabled = false;
        stage.m_camera = camera.Node.Add<PreviewCamera>();
        stage.m_camera.zoomMax = 30;
        return stage;
    }

    protected override void OnCreated()
    {
        m_camera ??= Camera.All.Select(static camera => camera.Node.Get<PreviewCamera>()).FirstOrDefault(static found => found is not null);
        if (m_camera is null) Log.Warn("Unable to find preview camera.");
        SetPixelSize(ViewerKit.Fitted(textureWidth), ViewerKit.Fitted(textureHeight));
    }

    protected override void OnDestroyed() => Node.Destroy(PreviewTexture);

    /// <summary>An empty stage costs no drawing. Its next widget shows it only after the camera has drawn again.</summary>
    protected void SetFilming(bool on) => m_camera.OrNone()?.Camera?.Enabled = on;
}
