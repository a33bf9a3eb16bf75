/*
 * Accepts a loading name and a reset, and keeps nothing.
 */
namespace Quarnel;

public static partial class SceneVisualMgr
{
    public static string? LoadingSettingName { set { } }

    public static void Reset() { }
}
