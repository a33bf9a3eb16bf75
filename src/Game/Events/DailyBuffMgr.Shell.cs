/*
 * Keeps the end time of the daily buff in World.State and names its icon. The handlers for the
 * response and the trigger only leave a note with Unbuilt, and the remaining hooks have empty
 * bodies.
 */
namespace Quarnel;

public static partial class DailyBuffMgr
{
    sealed class Shared { public long endTime; }

    public static long endTime { get => World.State<Shared>().endTime; set => World.State<Shared>().endTime = value; }

    public static void HandleDailyBuffRsp(MsgDailyBuffRsp? rsp) => Unbuilt.Note("DailyBuffMgr.HandleDailyBuffRsp");

    public static float GetRemainingTime() => endTime;

    public static void SetInitialTime() { }

    public static void HandleDailyBuffRemainingChanged() { }

    public static void Reset() { }

    /// <summary>
    /// The accessors are empty: a handler is accepted but not kept.
    /// </summary>
    public static event Action? OnDailyBuffChangeCity { add { } remove { } }

    /// <summary>
    /// The configuration may name another icon; "icon_daily_buff" is passed as the default.
    /// </summary>
    public static string GetDailyBuffIcon() => GameCore.Configuration.Get("DailyBuffIcon", "icon_daily_buff");

    public static void HandleTriggerDailyBuff() => Unbuilt.Note("DailyBuffMgr.HandleTriggerDailyBuff");

    public static event Action? OnDailyBuffChangeCampaign { add { } remove { } }
}
