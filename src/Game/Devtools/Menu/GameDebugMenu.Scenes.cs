/*
 * Each entry hands a builder to ShowScene, which puts the result where the town or the last test
 * scene was. ShowScene refuses while a battle runs, so that no fight loses its level. m_testScene
 * holds the root's nodes that the last builder brought in, and the next call destroys them before
 * it builds.
 */
namespace Quarnel;

/// <summary>Entries for the test scenes. The restart that ends them brings the town back.</summary>
public sealed partial class GameDebugMenu
{
    List<Node> m_testScene = [];

    public void ShowPaperDoll() => ShowScene(TestScenes.TestPaperDoll);
    public void ShowLoad() => ShowScene(TestScenes.TestLoad);
    public void ShowEnvironment() => ShowScene(TestScenes.TestEnvironment);
    public void ShowTiles() => ShowScene(TestScenes.TestTiles);
    public void ShowDamage() => ShowScene(TestScenes.TestDamage);
    public void ShowDeaths() => ShowScene(TestScenes.TestDeaths);
    public void ShowWalker() => ShowScene(TestScenes.TestWalker);
    public void ShowTilt() => ShowScene(TestScenes.TestTilt);
    public void ShowButtons() => ShowScene(TestScenes.TestButtons);
    public void ShowEffects() => ShowScene(TestScenes.TestEffects);
    public void ShowDirections() => ShowScene(TestScenes.TestDirections);
    public void ShowDetail() => ShowScene(TestScenes.TestDetail);
    public void ShowGait() => ShowScene(TestScenes.TestGait);
    public void ShowDrill() => ShowScene(TestScenes.TestDrill);
    public void ShowTrinkets() => ShowScene(TestScenes.TestTrinkets);
    public void ShowCrowd() => ShowScene(TestScenes.TestCrowd);
    public void ShowFlashes() => ShowScene(TestScenes.TestFlashes);
    public void ShowMeshes() => ShowScene(TestScenes.TestMeshes);
    public void ShowBarrack() => ShowScene(TestScenes.TestBarrack);
    public void ShowLevelUp() => ShowScene(TestScenes.TestLevelUp);
    public void ShowFingers() => ShowScene(TestScenes.TestFingers);
    public void ShowSmallParts() => ShowScene(TestWidgets.SmallParts);

    /// <summary>In place of the town, or of the test scene before. The menu closes: its buttons would lie over the scene's.</summary>
    void ShowScene(Action<Node> build)
    {
        if (!CombatMgr.Instance.IsIdle)
        {
            GameUI.Message("Leave the battle first.", GameUI.MessageType.Warning);
            return;
        }
        // This toggles the menu, so it closes only because the menu is open when one of its
        // buttons is pressed.
        OnButtonMenuDebugClick();
        if (GameUI.CurrentScreen != EMPTY_SCREEN) GameUI.SwitchScreen(EMPTY_SCREEN);
        LevelMgr.Instance.Current?.Active = false;
        foreach (var node in m_testScene) Node.DestroyNow(node);
        // Taken after the old scene has gone and before the new one is built, so that whatever is
        // missing from this set came with the new scene.
        var others = World.Current.Root.Children.ToHashSet();
        build(new Node("TestScene").Add<Root>().Node);
        // A builder may put nodes beside "TestScene", so the root is compared instead of keeping
        // that one node. Nodes marked as kept are left out and outlive the next change of scene.
        m_testScene = [.. World.Current.Root.Children.Where(node => !node.IsKept && !others.Contains(node))];
    }
}
