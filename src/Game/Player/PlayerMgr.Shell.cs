namespace Quarnel;

public sealed partial class PlayerMgr : Component
{
    public static bool IsChinseSimplified => Locale.Language is "ChineseSimplified" or "Chinese (Simplified)" || GameCore.Configuration.Get("LocalOverride", "") != "";
    public static bool IsChinseTraditional => Locale.Language is "ChineseTraditional" or "Chinese (Traditional)";

    public static Player? GetLocalPlayer() => null;
}
