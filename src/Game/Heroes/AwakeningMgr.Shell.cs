/*
 * Chooses a unit's best awakening type, either from a list by the priorities in
 * MgrResAwakeningInfo or straight from a hero's record. It also holds the settings prefix under
 * which a hidden awakened look is noted.
 */
namespace Quarnel;

public static partial class AwakeningMgr
{
    /// <summary>
    /// Hero.AwakeningDisplay appends the hero's id to this and looks the key up in Settings;
    /// another prefix would no longer find keys already stored.
    /// </summary>
    public const string AWAKEN_DESPLAY_HIDE_PREFIX = "HideAwaken_";

    /// <summary>
    /// Unknown types have priority -1 and drop out. On a tie the earlier type wins; a null list, or
    /// one with no known type, gives null.
    /// </summary>
    public static string? GetBestAwakeningType(List<string>? awakeningList) =>
        awakeningList?.Where(type => MgrResAwakeningInfo.GetPriority(type) >= 0).MaxBy(MgrResAwakeningInfo.GetPriority);

    public static string? GetAwakeningAbilityName(string heroId, string awakeningType) => null;

    public static void HandleOnAwakeningTrialRsp(MsgHeroAwakeningUpdateRsp? rsp, bool flag) => Unbuilt.Note("AwakeningMgr.HandleOnAwakeningTrialRsp");

    public static void HandleAwakeningSuccess(MsgHeroAwakeningSuccessRsp? rsp) => Unbuilt.Note("AwakeningMgr.HandleAwakeningSuccess");

    public static void HandleHeroAwakeningSelect(MsgHeroAwakeningSelectNty? rsp) => Unbuilt.Note("AwakeningMgr.HandleHeroAwakeningSelect");

    public static void AwakeningShardUnlocRsp(MsgUnlockScrollRsp? rsp) => Unbuilt.Note("AwakeningMgr.AwakeningShardUnlocRsp");

    public static bool IsInAwakeningTrialProgress(string heroId) => false;

    public static bool CanAwakening(string heroId, bool allowZeroShard) => false;
    public static bool HasAwakeningScroll(string heroId) => false;
    public static string? GetBestScroll(string heroId) => null;

    public static void Reset() { }

    /// <summary>
    /// Takes the first type in the record without comparing priorities, and null when there is
    /// none.
    /// </summary>
    public static string? GetBestAwakeningType(MemHero hero) => hero.awakening?.awakenings.FirstOrDefault();

    public static AwakeningTrial? GetAwakeningTrialById(string? awakeningId) => null;

    public static event Action<string>? OnTrialAbilityChange { add { } remove { } }

    public static void RefreshAwakeningSetup() => Unbuilt.Note("AwakeningMgr.RefreshAwakeningSetup");
}
