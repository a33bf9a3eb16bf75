namespace Quarnel;

/// <summary>Lends the stages on which dialogs and tips show a whole unit.</summary>
public sealed class HeroPreviewerMgr() : StageLender<HeroPreviewerStage>(first: 3, most: 5)
{
    const string TEMPLATE = "HeroPreviewerMgr";

    static readonly Vector3 VIEWER_POSITION = new(600, 0, 0);

    public static bool IsExist => SoleViewer<HeroPreviewerMgr>.Current is not null;
    public static HeroPreviewerMgr? Instance => SoleViewer<HeroPreviewerMgr>.Get(TEMPLATE, VIEWER_POSITION);

    [Template(TEMPLATE)]
    static void Build(Node node) => node.Add<HeroPreviewerMgr>().stageTemplate = BuiltIn.Load<Node>(nameof(HeroPreviewerStage));
}
