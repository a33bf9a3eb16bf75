/*
 * Brings up the town for each test and gives it a node to build on and a hand to touch with. A
 * test calls Open, then UntilLoaded, and then compares what FiguresOn and IsIn report.
 */
namespace Quarnel.Tests;

/// <summary>The town, with an empty layer of interface over it on which a test puts its viewer.</summary>
public abstract class ViewerTest : TownTest
{
    protected const CharacterDef.LoadType LIVING = CharacterDef.LoadType.Viewer, STATUE = CharacterDef.LoadType.Statue;
    protected const string BRANN = "RIG_hc0012", SORREL = "RIG_hc0014", MAREN = "RIG_maren", SPEARMAN = "RIG_tc0001_Leader";

    protected ViewerTest()
    {
        Home();
        Game.Until(() => ResourceMgr.Instance!.IsAddUpdateDone);
        Top = Root.Make("Viewers", index: 2).Node;
        Hand = new(Top);
    }

    protected Node Top { get; }
    protected Ui.Testing.UiHost Hand { get; }

    /// <summary>
    /// Load type and prefab in one string, such as "Statue RIG_maren", so one comparison checks
    /// both.
    /// </summary>
    protected static string[] FiguresOn(Component viewer) =>
        [.. viewer.Node.GetAllDown<CharacterDef>().Select(figure => $"{figure.loadType} {figure.prefabName}")];

    protected static bool IsIn(Node? model, string state) => model!.Get<Animator>()!.IsState(state, 0);

    protected ViewerSamples Open(string layout) => Layouts.Make(layout, Top).Get<ViewerSamples>()!;

    protected void UntilLoaded()
    {
        // An empty loader may also mean that nothing was requested yet, hence a frame before the
        // question.
        Game.Step();
        Game.Until(() => CharacterLoader.IsEmpty);
        Game.Step();
    }
}
