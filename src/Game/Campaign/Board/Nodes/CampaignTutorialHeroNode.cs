/*
 * Lists enabled heroes by keyName, so that a lesson can show or hide one through SetShow without a
 * reference. An unlisted name is ignored.
 */
namespace Quarnel;

/// <summary>Somebody who waits by the road until a lesson shows him.</summary>
public sealed class CampaignTutorialHeroNode : Component
{
    sealed class Shared { public readonly Dictionary<string, CampaignTutorialHeroNode> s_nodes = []; }

    public Action? OnTutorialTap;

    /// <summary>"Tutorial_" and the hero's id.</summary>
    public string keyName = "";
    public Node? nodeRoot;

    static Shared S => World.State<Shared>();

    public static CampaignTutorialHeroNode? GetNode(string nodeName) => S.s_nodes.GetValueOrDefault(nodeName);

    public static void SetShow(string nodeName, bool isShow) => GetNode(nodeName)?.ShowNode(isShow);

    public void ShowNode(bool isShow)
    {
        if (nodeRoot is null) return;
        nodeRoot.Active = isShow;
        // The collider follows the visible root, so that a hidden hero takes no taps.
        Node.Get<Collider>()?.Enabled = isShow;
    }

    protected override void OnEnabled()
    {
        // keyName must be set before enabling; a later node with the same key replaces the earlier
        // entry.
        S.s_nodes[keyName] = this;
        ShowNode(false);
    }

    protected override void OnDisabled() => S.s_nodes.Remove(keyName);

    void OnTap(Gesture gesture) => OnTutorialTap?.Invoke();
}
