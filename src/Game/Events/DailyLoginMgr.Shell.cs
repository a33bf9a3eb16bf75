/*
 * Hands out the login manager held by World.State. Its answers are constant: CanReq is false and
 * IsLocked is true, whatever isReqOpen and lastDailyRewards hold.
 */
namespace Quarnel;

public sealed partial class DailyLoginMgr : ILuckTreeSubViewInfoProvider
{
    public static DailyLoginMgr Instance => World.State<DailyLoginMgr>();

    public void Init() => Unbuilt.Note("DailyLoginMgr.Init");

    public static void Reset() { }

    public void HandleOnResetDaily(string sheetId) => Unbuilt.Note("DailyLoginMgr.HandleOnResetDaily");

    public bool isReqOpen;

    public List<GameThingInfo>? lastDailyRewards;

    public bool CanReq() => false;

    public void HandleLastClaimGetFromLogin() { }

    public bool IsLocked() => true;
}
