/*
 * Links the scene's nodes with the code that sets up war places. Init gathers the point slots
 * below nodePosRoot, and GetPointPosition then finds one by tier and number. OnMudLoaded focuses
 * the camera and starts a wait that ends by reporting the war context as loaded.
 */
namespace Quarnel;

/// <summary>What the Heath offers to whoever sets its places up.</summary>
public sealed class AllianceWarConfig : Component
{
    const float QUIET_TIME = 1;

    public Node? AllianceWarNodePrefab, nodeRoot, nodePosRoot;
    public UIAllianceWarPointSlot[] nodePosList = [];
    public bool inited;

    public void Init()
    {
        if (nodePosRoot is { } root) nodePosList = [.. root.GetAllDown<UIAllianceWarPointSlot>()];
        inited = true;
    }

    /// <summary>
    /// Falls back to this component's own node when no slot matches, so unmatched places all end up
    /// there.
    /// </summary>
    public Node GetPointPosition(int tier, int slot) => Array.Find(nodePosList, point => point.tier == tier && point.solt == slot)?.GetPointPos() ?? Node;

    public void OnMudLoaded()
    {
        StartFocus();
        Run(StartMudLoaded());
    }

    public static void StartFocus() => AllianceWarCamera.Instance.OrNone()?.CameraFocus();

    static IEnumerator<Wait> StartMudLoaded()
    {
        while (!GameUI.IsIdle) yield return Wait.Frame;
        // The extra second starts only once the UI is idle.
        yield return Wait.Seconds(QUIET_TIME);
        ContextNodeAllianceWar.OnLoadedFinish();
    }
}
