/*
 * Lines up a team on pooled stages and films it into one texture. SetHeroes frees the old stages,
 * occupies new ones and counts those still loading; each load that ends lowers the count. Once it
 * is below one, Reorganize runs after a short delay, places the units, sets the camera's angle and
 * calls NotifyReady. Users hold the viewer switched on through AddReference and DelReference.
 */
namespace Quarnel;

/// <summary>Shows a whole team in one picture, each unit on a stage of its own.</summary>
public sealed partial class HeroGroupViewer : Component
{
    public const int STAGE_DISPLAY_LIMIT = 6;
    internal const string LAYER = "GroupStage";

    const string TEMPLATE = "HeroGroupViewer";
    const int STAGE_COUNT_INIT = 5, STAGE_COUNT_MAX = 10;
    const float REORGANIZE_DELAY = 0.15f;

    static readonly Vector3 STAGE_OFFSET = new(2, 0, 0), VIEWER_POSITION = new(300, 0, 0);

    public Node? stageTemplate;
    public Camera? camera;
    public RenderTexture? texture;
    public int textureWidth = 1000, textureHeight = 500;

    HeroViewerStageMgr m_stageMgr = null!;
    int m_refCount, m_loadingStageCount;
    bool m_useLocalPosition;

    /// <summary>Everybody stands in his place.</summary>
    public event Action? onReady;

    public bool IsReady { get; private set; }

    public static bool IsExist => SoleViewer<HeroGroupViewer>.Current is not null;
    public static HeroGroupViewer? Instance => SoleViewer<HeroGroupViewer>.Get(TEMPLATE, VIEWER_POSITION);

    public static bool PreCreate() => Instance is not null;

    /// <summary>One more viewer, beside <see cref="Instance"/>. Whoever wants one of his own moves it aside, and destroys it.</summary>
    public static HeroGroupViewer? CreateInstance() => SoleViewer<HeroGroupViewer>.Create(TEMPLATE, VIEWER_POSITION);

    /// <summary>
    /// Gives back the same list when it is short enough, otherwise a new one: eight heroes with a
    /// limit of 6 give the first six.
    /// </summary>
    public static List<HeroInfo>? LimitHeroes(List<HeroInfo>? heroes, int limit) =>
        heroes is null || limit >= heroes.Count ? heroes : [.. heroes.Take(limit)];

    /// <summary>
    /// A null list leaves the present group standing. Even when alreadyLoaded comes back true, the
    /// arranging is still to come, so IsReady is false on return. With nobody to show, Reorganize
    /// stops early and onReady is not raised.
    /// </summary>
    public void SetHeroes(IReadOnlyList<HeroInfo?>? heroes, bool isPlayer, out bool alreadyLoaded)
    {
        alreadyLoaded = false;
        if (heroes is null) return;
        FreeAllStages();
        IsReady = false;
        m_loadingStageCount = 0;
        m_useLocalPosition = false;
        // The limit counts occupied stages, not entries: of eight entries with two hidden, the
        // other six are shown. A hidden or null entry still uses up its index.
        for (var index = 0; index < heroes.Count && m_stageMgr.UsedStagesCount < STAGE_DISPLAY_LIMIT; index++)
            if (heroes[index] is { notShow: false } hero) Place(hero, index, isPlayer);
        CheckCompletion();
        alreadyLoaded = m_loadingStageCount == 0;
    }

    /// <summary>
    /// Needs one DelReference for each call, since the viewer goes dark when the count falls below
    /// one.
    /// </summary>
    public void AddReference()
    {
        if (++m_refCount > 0) SetEnabled(true);
    }

    public void DelReference()
    {
        if (--m_refCount < 1) SetEnabled(false);
    }

    public void SetEnabled(bool enabled)
    {
        // First, while the stages are still active, so a touched unit gets its shader back and
        // listeners hear that it was let go.
        if (!enabled) Release();
        camera.OrNone()?.Node.Active = enabled;
        foreach (var stage in m_stageMgr.UsedStages) stage.Node.Active = enabled;
    }

    public void TryUnload() => m_stageMgr.UnloadAllFreeStages();

    public void FreeAllStages()
    {
        // Must come before the stages are freed, because clearing a stage forgets its material and
        // original shader.
        m_selectedStage.OrNone()?.RestoreShader();
        m_selectedStage = null;
        CancelCalls();      // what was still to be arranged and announced is of the old group
        m_stageMgr.FreeAllStages();
    }

    public void NotifyReady()
    {
        IsReady = true;
        onReady?.Invoke();
    }

    protected override void OnCreated()
    {
        m_stageMgr = new(Node, stageTemplate, STAGE_COUNT_MAX, STAGE_OFFSET);
        m_stageMgr.CreateStages(STAGE_COUNT_INIT);
        // A texture set beforehand is kept. Either way the viewer destroys it in OnDestroyed, so
        // nobody should go on using it after that.
        texture ??= ViewerKit.NewTexture(Node.Name, ViewerKit.Fitted(textureWidth), ViewerKit.Fitted(textureHeight));
        camera.OrNone()?.Target = texture;
    }

    protected override void OnDestroyed() => Node.Destroy(texture);

    void Place(HeroInfo hero, int index, bool isPlayer)
    {
        if (m_stageMgr.OccupyStage(hero.model) is not HeroGroupViewerStage stage) return;
        // Info, camera and callbacks go in before SetHero, because setting up the model reads the
        // camera and the end of loading reports through the callbacks.
        stage.Info = hero;
        stage.Camera = camera;
        stage.onLoaded = HandleOnStageLoaded;
        stage.onLoadFailed = HandleOnStageLoaded;       // the others do not wait for one who will not come
        stage.SetHero(hero.model, hero.awakeningType, index, isPlayer, out _, hero.isTower, hero.element);
        stage.Node.Angles = new(0, hero.rotate, 0);
        if (hero.useLocalPosition)
        {
            stage.Node.LocalPosition = hero.localPosition;
            // One such unit switches off the automatic line for the whole group: SmartPosition
            // then only measures the width, and towers are not moved to their own place.
            m_useLocalPosition = true;
        }
        // Stages are used again, so the scale of an earlier unit must be overwritten.
        stage.Node.LocalScale = hero.useLocalScale ? hero.localScale : Vector3.One;
        if (stage.IsLoading) m_loadingStageCount++;
    }

    void HandleOnStageLoaded()
    {
        m_loadingStageCount--;
        CheckCompletion();
    }

    void CheckCompletion()
    {
        if (m_loadingStageCount < 1) Call(nameof(Reorganize), REORGANIZE_DELAY);
    }

    [Template(TEMPLATE)]
    static void Build(Node set)
    {
        set.Layer = Layers.Find(LAYER);
        var viewer = set.Add<HeroGroupViewer>();
        viewer.stageTemplate = BuiltIn.Load<Node>(nameof(HeroGroupViewerStage));
        viewer.camera = ViewerKit.AddCamera(set, new(0, 3.6f, 13), 1.2f, 15);
        // Stays dark until AddReference or SetEnabled turns it on.
        viewer.camera.Node.Active = false;
        viewer.textureWidth = 1400;
        viewer.textureHeight = 700;
        viewer.totalWidthMin = 4;
        viewer.totalWidthMax = 18;
        viewer.cameraFovMin = 12;
        viewer.cameraFovMax = 43;
        viewer.towerStagePosition = new(0, 0, -2.6f);
        viewer.towerStageScale = Vector3.One;
        viewer.shaders = [new() { name = Shader.FIGURE, selectedShader = new(Shader.OUTLINED) }];
        viewer.selectedOutlineColor = new(1, .86f, .45f, 1);
    }
}
