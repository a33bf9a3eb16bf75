namespace Quarnel;

/// <summary>Lends the stages of living portraits.</summary>
public sealed class HeroIconPortraitViewer() : StageLender<HeroIconPortraitViewerStage>(first: 5, most: 14)
{
    const string TEMPLATE = "HeroIconPortraitViewer";

    static readonly Vector3 VIEWER_POSITION = new(200, 0, 0);

    /// <summary>For the material of a widget that shows a stage: both cut it to its "_Mask".</summary>
    public Shader shaderNormal = null!, shaderGray = null!;

    public static bool IsExist => SoleViewer<HeroIconPortraitViewer>.Current is not null;
    public static HeroIconPortraitViewer? Instance => SoleViewer<HeroIconPortraitViewer>.Get(TEMPLATE, VIEWER_POSITION);

    [Template(TEMPLATE)]
    static void Build(Node node)
    {
        var viewer = node.Add<HeroIconPortraitViewer>();
        viewer.stageTemplate = BuiltIn.Load<Node>(nameof(HeroIconPortraitViewerStage));
        viewer.shaderNormal = new(Shader.MASKED);
        viewer.shaderGray = new(Shader.MASKED_GREY);
    }
}
