/*
 * Plays nothing: PlayFX gives null whatever is asked, and stopping, clearing and resetting are
 * empty.
 */
namespace Quarnel;

public static partial class FXMgr
{
    public static IFXInstance? PlayFX(string name, Vector3 position, Quaternion rotation) => null;
    public static void StopFX(IFXInstance? instance) { }

    public static void ClearCache() { }

    public static void Reset() { }
}
