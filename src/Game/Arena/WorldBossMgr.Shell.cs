/*
 * Answers questions about the world boss with fixed values: no active campaign, no time left, no
 * progress and no boss to show. Replies and most actions pass just their own name to Unbuilt.Note,
 * without reading their arguments. Instance comes from World.State, and campaignId is the one
 * plain field that callers can set; no method here reads it.
 */
namespace Quarnel;

public sealed partial class WorldBossMgr
{
    public static WorldBossMgr Instance => World.State<WorldBossMgr>();

    public string campaignId = "";

    public void ReqUpdate() { }

    public static void Reset() { }

    public void HandleWorldBossCampaignRsp(MsgWorldBossUpdateRsp? rsp) => Unbuilt.Note("WorldBossMgr.HandleWorldBossCampaignRsp");

    public void HandleWorldBossRankingRsp(MsgWorldBossHistoryRsp? rsp) => Unbuilt.Note("WorldBossMgr.HandleWorldBossRankingRsp");

    public void HandleWorldBossRecordRsp(MsgWorldBossRecordRsp? rsp) => Unbuilt.Note("WorldBossMgr.HandleWorldBossRecordRsp");

    public event Action? OnDataUpdate;

    public bool IsFristBattle => false;

    public bool GetCampaignActive() => false;

    public long GetRemainingTime() => 0;

    public string GetCurrentWorldBossIcon() => "";

    public string GetCurrentWorldBossIconFrame() => "";

    /// <summary>
    /// All four components are 1, so multiplying by this colour changes nothing.
    /// </summary>
    public Vector4 GetCurrentWorldBossIconFrameColor() => Vector4.One;

    public void WorldBossCampaignSetup() => Unbuilt.Note("WorldBossMgr.WorldBossCampaignSetup");

    public bool IsBossPartner(string id) => false;

    public void AddTryCount() => Unbuilt.Note("WorldBossMgr.AddTryCount");

    public int GetFoodCost() => 0;

    public void ReqRecord() => Unbuilt.Note("WorldBossMgr.ReqRecord");

    public float GetProgress() => 0;

    public int GetCurrentWorldBossChapter() => 0;

    public bool IsTriggered(int chapter) => false;

    /// <summary>
    /// Null for the boss and for the partner alike, so a caller has to check before it shows
    /// anything.
    /// </summary>
    public UIBattlePveHeroInfo? GetWorldBossUIInfo(bool isPartner) => null;

    public bool CanWorldBossCampaign() => false;
    public void WorldBossTrigger(string id, string icon, string startTime, int chapter) => Unbuilt.Note("WorldBossMgr.WorldBossTrigger");
    public void WorldBossEnd() => Unbuilt.Note("WorldBossMgr.WorldBossEnd");
}
