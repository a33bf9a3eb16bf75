/*
 * Answers questions about the player with fixed values: no player, no instance, level 0 and no
 * names or frames. Init and UpdateLocalPlayer only leave a note with Unbuilt, and Reset does
 * nothing, so no call changes any state here.
 */
namespace Quarnel;

public sealed partial class PlayerMgr : Component
{
    public static Player? GetLocalPlayer() => null;

    public static bool IsChinseSimplified => Locale.Language is "ChineseSimplified" or "Chinese (Simplified)" || GameCore.Configuration.Get("LocalOverride", "") != "";

    public static bool IsChinseTraditional => Locale.Language is "ChineseTraditional" or "Chinese (Traditional)";

    public sealed class LevelStaticInfo
    {
        public int exp, foodMax, foodAmount, foodRate, goldReward, foodReward, gemReward, talentPointReward;
    }

    public sealed class ResPlayerDefaultFrameIcon
    {
        public int id;
        public string frameIcon = "", nameLocTag = "", descLocTag = "";
    }

    public static PlayerMgr? Instance => null;

    /// <summary>
    /// Gives a fresh record of zeros whatever the level, so callers can read its fields without a
    /// null check.
    /// </summary>
    public static LevelStaticInfo GetLevelStaticInfo(int level) => new();

    /// <summary>
    /// The highest int, so no int amount can exceed the limit.
    /// </summary>
    public static int GetResourceLimit(ResourceType type) => int.MaxValue;

    public static ResPlayerDefaultFrameIcon? GetFrameIconDef(int id) => null;

    public string? GetNameById(string? userId) => null;

    public static int LocalPlayerLevel => 0;

    public static void Init() => Unbuilt.Note("PlayerMgr.Init");

    public static void UpdateLocalPlayer(int dataMask) => Unbuilt.Note("PlayerMgr.UpdateLocalPlayer");

    public static void Reset() { }
}
