/*
 * Tells how far a bundle is available and moves a wanted one to the front of the download queue in
 * m_updatingEntries.
 */
namespace Quarnel;

public sealed partial class ResourceMgr
{
    public enum AssetStatus { Ready, Builtin, Updating, NotExist }

    public static AssetStatus GetAssetBundleStatus(string bundle)
    {
        if (Instance is not { } manager) return AssetStatus.NotExist;
        // Asked first, so a built-in bundle counts as Builtin even when its entry in m_allAssets
        // is updating.
        if (manager.m_buildinAssets.ContainsKey(bundle)) return AssetStatus.Builtin;
        if (!manager.m_allAssets.TryGetValue(bundle, out var entry)) return AssetStatus.NotExist;
        return entry.isUpdating ? AssetStatus.Updating : AssetStatus.Ready;
    }

    /// <summary>Has a bundle downloaded next; answers whether that changes anything.</summary>
    public static bool Prioritize(string asset)
    {
        if (asset == "" || Instance is not { } manager || asset == manager.m_currentName) return false;
        var queue = manager.m_updatingEntries;
        // Starts at the second node, as moving the first changes nothing: with A, B, C, asking for
        // C gives C, A, B and true, asking for A gives false.
        for (var node = queue.First?.Next; node is not null; node = node.Next)
        {
            if (node.Value.asset != asset) continue;
            queue.Remove(node);
            queue.AddFirst(node);
            return true;
        }
        return false;
    }
}
