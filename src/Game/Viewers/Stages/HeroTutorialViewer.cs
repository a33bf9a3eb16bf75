namespace Quarnel;

/// <summary>The stage of whoever speaks in lessons and stories. It runs while a widget holds a reference.</summary>
public sealed class HeroTutorialViewer : StandaloneHeroViewerStage
{
    const string TEMPLATE = "HeroTutorialViewer";

    static readonly Vector3 VIEWER_POSITION = new(500, 0, 0);

    public static HeroTutorialViewer? Instance => SoleViewer<HeroTutorialViewer>.Get(TEMPLATE, VIEWER_POSITION, hidden: true);

    [Template(TEMPLATE)]
    static void Build(Node set) => Furnish<HeroTutorialViewer>(set, CharacterDef.LoadType.Viewer);
}
