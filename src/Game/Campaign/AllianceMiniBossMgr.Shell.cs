/*
 * Answers callers as if no alliance mini boss were running: queries give null, false or zero.
 * Commands and server replies change nothing here; they either do nothing or pass their own name
 * to Unbuilt.Note. The shared instance comes from World.State.
 */
namespace Quarnel;

public sealed partial class AllianceMiniBossMgr
{
    /// <summary>
    /// Looked up at each access and not kept in a static field, so callers get whichever object
    /// World.State holds at that moment.
    /// </summary>
    public static AllianceMiniBossMgr Instance => World.State<AllianceMiniBossMgr>();

    public ResAllainceMiniEventCampaign? CampaignInfo => null;

    public void ReqUpdate() { }

    public static void Reset() { }

    public void HandleSetupRsp(MsgWorldBossRecordRsp? rsp) => Unbuilt.Note("AllianceMiniBossMgr.HandleSetupRsp");

    public void HandleRecordRsp(MsgWorldBossHistoryRsp? rsp) => Unbuilt.Note("AllianceMiniBossMgr.HandleRecordRsp");

    public void HandleUpdateRsp(MsgAllianceMiniBossUpdateRsp? rsp) => Unbuilt.Note("AllianceMiniBossMgr.HandleUpdateRsp");

    public event Action? OnUpdate;

    public bool IsFristBattle => false;

    public bool GetMiniBossActive() => false;

    public long GetRemainingTime() => 0;

    public void OpenSetup() => Unbuilt.Note("AllianceMiniBossMgr.OpenSetup");

    public bool IsBossPartner(string id) => false;

    public void AddTryCount() => Unbuilt.Note("AllianceMiniBossMgr.AddTryCount");

    /// <summary>
    /// The empty accessors drop each handler, so subscribing keeps no reference to the subscriber.
    /// </summary>
    public event Action? OnSetupUpdate { add { } remove { } }

    public void ReqSetup() => Unbuilt.Note("AllianceMiniBossMgr.ReqSetup");

    public float GetProgress() => 0;

    public int GetCurrentBossChapter() => 0;

    public bool IsSpwanInChapter(int chapter) => false;

    public UIBattlePveHeroInfo? GetBossUIBattleInfo() => null;

    public bool CheckStartTime(long startTime) => false;
    public void SpawnNotify(string campaignId, long startTime, long allianceId, int chapter) => Unbuilt.Note("AllianceMiniBossMgr.SpawnNotify");
    public void EndBattle() => Unbuilt.Note("AllianceMiniBossMgr.EndBattle");
}
