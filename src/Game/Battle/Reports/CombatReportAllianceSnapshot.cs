/*
 * Fits the house's raid into the common boss report by copying its result into the world boss form
 * that the base class reads. The base finds the chosen drop and decides when to claim and when to
 * leave; the methods here send the request and switch the screen. Creating the snapshot can itself
 * send a chat message.
 */
namespace Quarnel;

/// <summary>A member's fight against a boss of the house's raid. Whoever ends him tells the others.</summary>
public sealed class CombatReportAllianceSnapshot : BossReportSnapshot
{
    public CombatReportAllianceSnapshot(MsgCombatEndRsp rsp, bool playAnimation, int levelUpFrom, int levelUpTo)
        : base(rsp, InCommonForm(rsp.allianceCampaignResult), playAnimation, levelUpFrom, levelUpTo)
    {
        // It takes both a victory and full progress. The message goes out whenever a snapshot is
        // built from such a result, so build it once per fight.
        var isEnd = rsp is { result: CombatResult.CombatResult_Victory, allianceCampaignResult.progress: QUtility.PRECISION_PERCENTAGE };
        if (isEnd && AllianceCampaignMgr.GetAllianceCampaignInfo(AllianceCampaignMgr.Instance.CampaignName) is { } campaign)
            ChatMgr.Instance.SendAllianceNotify($"{ChatCommand.ReloadAC}#LOC_ALLIANCE/MSG_CAMPAIGN_COMPLETE#LOC_{campaign.displayName}", null);
    }

    protected override bool Claim(GameThingInfo drop, Action<ErrorCode> answered) =>
        AllianceMessage.SendAllianceRaidsLootRequestReq(AllianceCampaignMgr.Instance.CampaignName, drop, answered);

    protected override void Leave()
    {
        ClientContext.Instance.SwitchOut(ContextNodeType.AllianceMain);
        TutorialMgr.Instance.OnEventTrigger(TutorialEventTrigger.CombatResultConfirm);
    }

    static MsgWorldBossCampaignResultRsp? InCommonForm(AllianceCampaignResult? raid)
    {
        // Null is passed on, and the base then shows no progress, damage or drops.
        if (raid is null) return null;
        var common = new MsgWorldBossCampaignResultRsp { progress = raid.progress, progressInc = raid.progressInc, damageReward = raid.damageReward };
        if (raid.damageDealtSpecified) common.damageDealt = raid.damageDealt;
        // The list is new but its drops are the same objects, so Claim sends back the very drop
        // that the result brought.
        common.lootDrops.AddRange(raid.lootDrops);
        return common;
    }
}
