/*
 * Gives the season manager a public surface without any work behind it: requests, answers and
 * setup only hand their own name to Unbuilt.Note. Nothing is sent or stored, so the calls may come
 * in any order.
 */
namespace Quarnel;

public sealed partial class SeasonEventMgr
{
    public static SeasonEventMgr Instance => World.State<SeasonEventMgr>();

    public void Initialize() => Unbuilt.Note("SeasonEventMgr.Initialize");

    /// <summary>
    /// Nothing to clear, as these members keep no state.
    /// </summary>
    public static void Reset() { }

    public void HandleUpdateSeasonEventRsp(MsgUpdateSeasonRsp? rsp) => Unbuilt.Note("SeasonEventMgr.HandleUpdateSeasonEventRsp");

    public void HandleClaimDailyActivenessRewardRsp(MsgClaimDailyActivenessRewardRsp? rsp) => Unbuilt.Note("SeasonEventMgr.HandleClaimDailyActivenessRewardRsp");

    public void HandleOnClaimTotalPackageRsp(MsgClaimTotalActivenessRewardRsp? rsp) => Unbuilt.Note("SeasonEventMgr.HandleOnClaimTotalPackageRsp");

    public void HandleOnClaimFinalRewardRsp(MsgSendClaimFinalRewardRsp? rsp) => Unbuilt.Note("SeasonEventMgr.HandleOnClaimFinalRewardRsp");

    public void InitQuest(List<SeasonNode> seasons, List<QuestHistoryNode> questHistory, SeasonEventData? seasonData) => Unbuilt.Note("SeasonEventMgr.InitQuest");

    public static void SendClaimDailyActivenessRewardReq(string id, int day) => Unbuilt.Note("SeasonEventMgr.SendClaimDailyActivenessRewardReq");

    /// <summary>
    /// Constant, so a reader sees a season with no time left.
    /// </summary>
    public float ReminingTime => 0;
}
