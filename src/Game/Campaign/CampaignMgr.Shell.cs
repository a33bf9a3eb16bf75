/*
 * Answers questions about the road with fixed values: no region in view, tier 1 selected, no
 * chapter open and no stop, chapter or record found. Methods that would act hand their name to
 * Unbuilt.Note and change nothing themselves. Callers must therefore cope with null and false from
 * the lookups.
 */
namespace Quarnel;

public sealed partial class CampaignMgr : IClientState
{
    public static CampaignMgr Instance => World.State<CampaignMgr>();

    public static void Init() => Unbuilt.Note("CampaignMgr.Init");

    public static void InitItemLink() => Unbuilt.Note("CampaignMgr.InitItemLink");

    public static void Requeset(string? customFlag) => Unbuilt.Note("CampaignMgr.Requeset");

    public static int RegionNo => 0;

    /// <summary>
    /// Follows from RegionNo, which is 0, and so is false.
    /// </summary>
    public static bool IsRegionView => RegionNo > 0;

    public static int SelectedTier => 1;

    public static string CampaignId => "";

    /// <summary>
    /// Reports success but stores neither chapter nor tier.
    /// </summary>
    public static bool SetupChapter(int chapter, int tier) => true;

    public static void SetupCampaign(ResCampaignInfo res, bool tier) => Unbuilt.Note("CampaignMgr.SetupCampaign");

    public static void EnterRegion(int c, bool immediately) => Unbuilt.Note("CampaignMgr.EnterRegion");

    public static bool CanDoChapter(int chapter) => false;

    public static ResCampaignInfo? GetResCampaignInfo(string? campaignName) => null;

    /// <summary>
    /// Chapters 1 to 5 become the values 17 to 21; others get the common boss team.
    /// </summary>
    public static BattleTeamType GetBattleTeamTypeByChapter(int i) => i is >= 1 and <= 5 ? (BattleTeamType)(i + 16) : BattleTeamType.BattleTeam_CampaignBoss;

    public void OnEnterState() { }

    public void OnExitState() { }

    public static void HandleCampaignRaidRsp(MsgCampaignRaidRsp? rsp) => Unbuilt.Note("CampaignMgr.HandleCampaignRaidRsp");

    public void ReloadCampaignRaidRecord(List<CampaignRaidRecord> records) => Unbuilt.Note("CampaignMgr.ReloadCampaignRaidRecord");

    public void RefreshAllRecordsChance() => Unbuilt.Note("CampaignMgr.RefreshAllRecordsChance");

    public static ResChapterInfo? GetChapterInfo(int chapter) => null;

    /// <summary>
    /// Setting it has no effect; it still reads false.
    /// </summary>
    public static bool canPromptFirstPack { get => false; set { } }

    public void DeployAbort() => ClientContext.Instance.SwitchOut(ContextNodeType.CampaignEditTeam);

    /// <summary>
    /// "C1_E1" with tier 2 gives "C1_E1_Tier2"; tier 0 leaves the name bare.
    /// </summary>
    public static string CorrectUnique(string name, int tier) => tier == 0 ? name : $"{name}_Tier{tier}";

    public static CampaignRecord? GetRecord(string? uname) => null;
}
