namespace Quarnel;

public sealed partial class PlayerMgr : Component
{
    public static Player? GetLocalPlayer() => null;

    public static bool IsChinseSimplified => Locale.Language is "ChineseSimplified" or "Chinese (Simplified)" || GameCore.Configuration.Get("LocalOverride", "") != "";

    public static bool IsChinseTraditional => Locale.Language is "ChineseTraditional" or "Chinese (Traditional)";

    public static PlayerMgr? Instance => null;

    public static int LocalPlayerLevel => 0;

    public static void Init() => Unbuilt.Note("PlayerMgr.Init");

    public static void UpdateLocalPlayer(int dataMask) => Unbuilt.Note("PlayerMgr.UpdateLocalPlayer");

    public static void Reset() { }
}
