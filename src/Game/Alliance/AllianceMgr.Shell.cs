/*
 * Answers questions about the player's alliance with fixed values and opens the alliance screens.
 * Lookups give null and numbers give 0, so callers must be ready for both. Real work is done only
 * by isInAlliance, which reads the local player, and by the Open methods, which switch the
 * ClientContext.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    /// <summary>
    /// Fetched from World.State at each call and not kept in a static field.
    /// </summary>
    public static AllianceMgr Instance => World.State<AllianceMgr>();

    /// <summary>
    /// Null for every index; AllianceArtCfg.PaintOwn then falls back to its neutral icon.
    /// </summary>
    public static AllianceLogoInfo? GetLogoStr(int index) => null;

    public void HandleAllianceLeaderBoardRsp(MsgAllianceLeaderBoardRsp? rsp) => Unbuilt.Note("AllianceMgr.HandleAllianceLeaderBoardRsp");

    public void NotifyAllianceUpdate() => Unbuilt.Note("AllianceMgr.NotifyAllianceUpdate");

    public void ReloadRaidsUI() => Unbuilt.Note("AllianceMgr.ReloadRaidsUI");

    public void BeKicked() => Unbuilt.Note("AllianceMgr.BeKicked");

    /// <summary>Null for whoever is no member of the player's own alliance.</summary>
    public AlliancePosition? PositionOf(string userId) => null;

    public int AllianceLevel => 0;

    /// <summary>
    /// False without a local player too, since the pattern fails on null; an id of 0 counts as no
    /// alliance.
    /// </summary>
    public static bool isInAlliance => PlayerMgr.GetLocalPlayer() is { allianceId: > 0 };

    public static void OpenAllianceMain(string context) => ClientContext.Instance.SwitchIn(ContextNodeType.AllianceMain, "BI", context);

    public static void OpenAlliancejoin(string context) => ClientContext.Instance.SwitchIn(ContextNodeType.AllianceJoin, "BI", context);

    public void UpdateOwnerAllianceFlagThings() { }

    public AllianceGuardianInfo? GetGuardianHeroDetail(string heroId) => null;

    public AllianceGuardianInfo? GetHireableGuardian(string id) => null;

    public AllianceGuardianInfo? GetGuardian(string id) => null;

    public int GetInprocessCampaignFoodCost() => 0;

    public List<AllianceGuardianInfo>? guardiansHireable;

    /// <summary>
    /// Hands back the very object it was given, so a change to the result changes the argument.
    /// </summary>
    public static HeroInfo CapHeroHired(HeroInfo hero) => hero;

    public void EnterAllianceCampaignView() => Unbuilt.Note("AllianceMgr.EnterAllianceCampaignView");

    public UIAllianceItemBaseInfo? GetOwnAllianceInfo() => null;

    public void UpdateWarInfo(long warId, long startTime, AllianceWarState state) => Unbuilt.Note("AllianceMgr.UpdateWarInfo");
    /// <summary>
    /// Opens the plain join screen; the name and the exact flag are not passed on.
    /// </summary>
    public static void OpenAllianceJoinWithSearch(string searchName, bool exact, string context) => OpenAlliancejoin(context);
}
