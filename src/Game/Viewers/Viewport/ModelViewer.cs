/*
 * Lets a camera draw a stage into a screen rectangle supplied by a host. Show asks the host for
 * the rectangle, activates the node, turns the city camera off if the host wants the full screen,
 * and scales the shadow distance; Hide deactivates the node and restores the shared state.
 * OnCreated records the rotation and camera position that resets and configurations count from.
 * Derived viewers fill the stage and turn it through the methods here.
 */
namespace Quarnel;

/// <summary>A stage whose camera draws straight into a rectangle of the screen, which a host marks.</summary>
public class ModelViewer : Component
{
    sealed record ExtraObjectInfo(Node Object, int m_originalLayer);

    public Camera stageCamera = null!;
    public Node stageTrans = null!;
    public Node? leftStageTrans, rightStageTrans;
    public float autoRotateSpeed = 60;
    public float shadowDistanceFactor = 1;
    public ViewerConfiguration defaultViewerConfig = new();

    protected Node? m_model;

    readonly List<ExtraObjectInfo> m_hiddenObjects = [];
    Quaternion m_originalRotation = Quaternion.Identity;
    Vector3 m_originalCameraOffset;
    float m_originalShadowDistance;

    public bool UseRotate { get; set; }
    public Node? Model => m_model.OrNone();

    /// <summary>A hidden viewer out of a template, below the core; null without that template.</summary>
    public static Node? CreateInstance(string templatePath)
    {
        var viewer = ViewerKit.Make(templatePath);
        viewer?.Active = false;
        return viewer;
    }

    public void Show(IModelViewerHost? host, int depth)
    {
        if (host is null) return;
        SetDepth(depth);
        host.SetupViewport(stageCamera.Node.GetOrAdd<Viewport>(), out var fullscreen);
        Node.Active = true;
        if (fullscreen)
        {
            SwitchCityCamera(false);
            stageCamera.Clear = ClearMode.Sky;
        }
        ApplyShadowDistance();
    }

    public void Hide()
    {
        Node.Active = false;
        RestoreHidden();
        SwitchCityCamera(true);
        RestoreShadowDistance();
    }

    public bool IsOnShow() => Node.Active;

    public void SetDepth(int depth) => stageCamera.Depth = depth;

    public void Rotate(float angle)
    {
        // Each stage turns about its own axis, so the flanks keep their places and do not circle
        // the main one.
        ViewerKit.Spin(stageTrans, angle);
        ViewerKit.Spin(leftStageTrans, angle);
        ViewerKit.Spin(rightStageTrans, angle);
    }

    /// <summary>
    /// All three resets use the main stage's recorded world rotation, so the flanks end up facing
    /// the same way as the main model.
    /// </summary>
    public void ResetRotation() => stageTrans.Rotation = m_originalRotation;
    public void ResetLeftRotation() => leftStageTrans?.Rotation = m_originalRotation;
    public void ResetRightRotation() => rightStageTrans?.Rotation = m_originalRotation;

    public virtual void Clear()
    {
        // Empties the main stage only; models on the left and right stages stay.
        QUtility.ClearChildren(stageTrans);
        m_model = null;
    }

    /// <summary>The camera's offset counts from where it began, the angle from how the stage stands now.</summary>
    public void ApplyViewerConfiguration(ViewerConfiguration cfg)
    {
        stageCamera.Node.LocalPosition = m_originalCameraOffset + cfg.cameraOffset;
        Rotate(cfg.rotateAngle);
    }

    public void ApplyShadowDistance()
    {
        // 0 means not recorded yet. Recording once keeps repeated calls from compounding: with a
        // factor of 0.5 and a distance of 40, a second call gives 20 again and not 10.
        if (m_originalShadowDistance == 0) m_originalShadowDistance = Quality.Current.ShadowDistance;
        if (shadowDistanceFactor != 1) Quality.Current.ShadowDistance = shadowDistanceFactor * m_originalShadowDistance;
    }

    public void RestoreShadowDistance()
    {
        if (m_originalShadowDistance > 0 && shadowDistanceFactor != 1) Quality.Current.ShadowDistance = m_originalShadowDistance;
    }

    public void AddHidden(Node obj)
    {
        // The layer is read before it is overwritten. Add a node only once, since a second entry
        // would record the hidden layer and be restored last.
        m_hiddenObjects.Add(new(obj, obj.Layer));
        obj.Layer = Layers.Find("Hidden");
    }

    public void RestoreHidden()
    {
        // Nodes destroyed in the meantime are skipped. The entries stay listed until ClearHidden
        // drops them.
        foreach (var hidden in m_hiddenObjects) hidden.Object.OrNone()?.Layer = hidden.m_originalLayer;
    }

    public void ClearHidden()
    {
        RestoreHidden();
        m_hiddenObjects.Clear();
    }

    /// <summary>
    /// Created on first use and then shared. Without the template the result is null, and the next
    /// call tries again.
    /// </summary>
    protected static T? InstanceOf<T>(string templatePath) where T : ModelViewer => SoleViewer<T>.Current ??= CreateInstance(templatePath)?.Get<T>();

    /// <summary>Furnishes a template with a stage and a camera that sees a whole hero on it.</summary>
    protected static T Furnish<T>(Node set, Vector3 position, string layer = "Stage") where T : ModelViewer, new()
    {
        set.Layer = Layers.Find(layer);
        set.LocalPosition = position;
        var viewer = set.Add<T>();
        viewer.stageTrans = ViewerKit.AddSpot(set, "Stage");
        viewer.stageCamera = ViewerKit.AddViewportCamera(set, new(0, 2.2f, 8), 1.25f, 24);
        return viewer;
    }

    protected override void OnCreated()
    {
        // Includes any turn the template gave the stage, so a reset returns to that pose and not
        // to zero.
        m_originalRotation = stageTrans.Rotation;
        m_originalCameraOffset = stageCamera.Node.LocalPosition;
        GameQualities.onQualityLevelChange += HandleonQualityLevelChange;
    }

    protected override void OnFrame()
    {
        if (UseRotate && stageCamera.Node.Active) Rotate(Clock.Delta * autoRotateSpeed);
    }

    protected override void OnDestroyed() => GameQualities.onQualityLevelChange -= HandleonQualityLevelChange;

    static void SwitchCityCamera(bool on)
    {
        if (Live.Exists(GameCore.CityCamera)) GameCore.CityCamera.IsCameraEnabled = on;
    }

    /// <summary>
    /// The distance in force at the change becomes the base that ApplyShadowDistance scales and
    /// RestoreShadowDistance returns to.
    /// </summary>
    void HandleonQualityLevelChange(GameQualities.QualityLevel level) => m_originalShadowDistance = Quality.Current.ShadowDistance;
}
