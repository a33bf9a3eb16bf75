/*
 * Reports a request to unload unused assets to Unbuilt, nothing more.
 */
namespace Quarnel;

public sealed partial class LevelMgr : Component
{
    public static void SetNeedUnloadUnusedAssets() => Unbuilt.Note("LevelMgr.SetNeedUnloadUnusedAssets");
}
