namespace Quarnel;

/// <summary>Lends the stages of living portraits.</summary>
public sealed class HeroIconPortraitViewer : Component
{
    const string TEMPLATE = "HeroIconPortraitViewer";
    const int STAGE_COUNT_INIT = 5, STAGE_COUNT_MAX = 14;

    static readonly Vector3 VIEWER_POSITION = new(200, 0, 0), STAGE_OFFSET = new(5, 0, 0);

    public Node? stageTemplate;
    /// <summary>For the material of a widget that shows a stage: both cut it to its "_Mask".</summary>
    public Shader shaderNormal = null!, shaderGray = null!;

    HeroViewerStageMgr m_stageMgr = null!;

    public static bool IsExist => SoleViewer<HeroIconPortraitViewer>.Current is not null;
    public static HeroIconPortraitViewer? Instance => SoleViewer<HeroIconPortraitViewer>.Current ?? CreateInstance();

    public static HeroIconPortraitViewer? CreateInstance() => SoleViewer<HeroIconPortraitViewer>.Create(TEMPLATE, VIEWER_POSITION);

    public HeroIconPortraitViewerStage? OccupyStage(string? affinity) => m_stageMgr.OccupyStage(affinity) as HeroIconPortraitViewerStage;

    public void FreeStage(HeroViewerStage? stage) => m_stageMgr.FreeStage(stage);

    public void TryUnload() => m_stageMgr.UnloadAllFreeStages();

    protected override void OnCreated()
    {
        m_stageMgr = new(Node, stageTemplate, STAGE_COUNT_MAX, STAGE_OFFSET);
        m_stageMgr.CreateStages(STAGE_COUNT_INIT);
    }

    [Template(TEMPLATE)]
    static void Build(Node node)
    {
        var viewer = node.Add<HeroIconPortraitViewer>();
        viewer.stageTemplate = BuiltIn.Load<Node>(nameof(HeroIconPortraitViewerStage));
        viewer.shaderNormal = new(Shader.MASKED);
        viewer.shaderGray = new(Shader.MASKED_GREY);
    }
}
