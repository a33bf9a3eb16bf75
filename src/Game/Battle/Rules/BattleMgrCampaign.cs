/*
 * Serves a battle of the campaign, and also stands in as the current rules between battles, when
 * BattleMgr has reset them. Opening.campaignName finds the stop and its encounter, while
 * CampaignUId finds the player's record. The result is that of the last side standing; after the
 * verdict, Book stores the new record and tells the listeners.
 */
namespace Quarnel;

/// <summary>A stop of the road.</summary>
public sealed class BattleMgrCampaign : BattleMgrLastSide
{
    public override BattleMode Mode => BattleMode.BATTLE_MODE_CAMPAIGN;
    public override string Title => ResCampaignInfo.GetLocalizedFullName(Opening.campaignName) ?? UIUtility.GetLocal("COMBAT/UNKNOWN");
    /// <summary>
    /// The price can change with the number of plays and the tier; a stop without a record counts
    /// as played 0 times.
    /// </summary>
    protected override GameThingInfo? PriceNow => Food(Stop?.GetFoodCost(CampaignMgr.GetRecord(CampaignUId)?.playCount ?? 0, Opening.campaignTier));
    public override bool MustEarnAuto => true;
    public override string? EnemyId => CampaignUId;
    public override string? Encounter => Opening.campaignName;
    public override bool MarksBosses => true;
    public override TutorialEventCondition LessonCondition => TutorialEventCondition.In_Battle_PVE;
    public override bool MayHaveGuests => true;
    public override bool DropsMana => Opening.campaignName != "";
    public override string TraceName => Stop?.uname_tier1 ?? "";
    /// <summary>
    /// Packs chapter, number and tier into one integer: chapter 3, number 7, tier 2 give 30702. The
    /// parts stay distinct as long as number and tier are below 100. Null without a stop or a
    /// readable number.
    /// </summary>
    public override int? MissionNumber =>
        Stop is { } stop && Numbers.Int(stop.numstr) is { } number ? stop.chapter * 10000 + number * 100 + Opening.campaignTier : null;
    /// <summary>
    /// Null for a stop that isn't a boss node, so that no track of its own is named.
    /// </summary>
    public override string? Music => Stop is { isBossNode: true } ? GameCore.Configuration.Get("MusicRoadBoss", "mus_boss") : null;

    ResCampaignInfo? Stop => CampaignMgr.GetResCampaignInfo(Opening.campaignName);

    public override string? NameOf(string key) => Local(CampaignMgr.GetResCampaignInfo(key)?.DisplayName);

    public override void Book(Player player, MsgCombatEndRsp verdict)
    {
        // A verdict without a record changes no history and sends no event.
        if (verdict.record is not { } record) return;
        CampaignMgr.Instance.UpdateCampaignHistory(record);
        Notify(GameEventType.GAME_EVENT_TYPE_CAMPAIGN, new(record.name, verdict.score));
    }

    public override CombatReportSnapshot? ReportOn(MsgCombatEndRsp verdict, bool playAnimation, int levelUpFrom, int levelUpTo) =>
        new CombatReportNormalSnapshot(verdict, playAnimation, levelUpFrom, levelUpTo, Mode) { lastPlayerInfo = Battle.Report.LastPlayerInfo };

    public override void LeaveDeploy() => CampaignMgr.Instance.DeployAbort();

    public override void LeaveField()
    {
        if (Context.IsNodeAbove(ContextNodeType.RegionSelect)) Context.SwitchOutToRegions("");
        else base.LeaveField();
    }
}
