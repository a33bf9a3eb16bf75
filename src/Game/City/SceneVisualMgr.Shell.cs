namespace Quarnel;

public static partial class SceneVisualMgr
{
    public static string? LoadingSettingName { get; set; }

    public static void Reset() { }
}
