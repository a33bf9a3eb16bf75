namespace Quarnel;

/// <summary>Lends the stages on which dialogs and tips show a whole unit.</summary>
public sealed class HeroPreviewerMgr : Component
{
    const string TEMPLATE = "HeroPreviewerMgr";
    const int STAGE_COUNT_INIT = 3, STAGE_COUNT_MAX = 5;

    static readonly Vector3 VIEWER_POSITION = new(600, 0, 0), STAGE_OFFSET = new(5, 0, 0);

    public Node? stageTemplate;

    HeroViewerStageMgr m_stageMgr = null!;

    public static bool IsExist => SoleViewer<HeroPreviewerMgr>.Current is not null;
    public static HeroPreviewerMgr? Instance => SoleViewer<HeroPreviewerMgr>.Current ?? CreateInstance();

    public static HeroPreviewerMgr? CreateInstance() => SoleViewer<HeroPreviewerMgr>.Create(TEMPLATE, VIEWER_POSITION);

    public HeroPreviewerStage? OccupyStage(string? affinity) => m_stageMgr.OccupyStage(affinity) as HeroPreviewerStage;

    public void FreeStage(HeroViewerStage? stage) => m_stageMgr.FreeStage(stage);

    public void TryUnload() => m_stageMgr.UnloadAllFreeStages();

    protected override void OnCreated()
    {
        m_stageMgr = new(Node, stageTemplate, STAGE_COUNT_MAX, STAGE_OFFSET);
        m_stageMgr.CreateStages(STAGE_COUNT_INIT);
    }

    [Template(TEMPLATE)]
    static void Build(Node node) => node.Add<HeroPreviewerMgr>().stageTemplate = BuiltIn.Load<Node>(nameof(HeroPreviewerStage));
}
