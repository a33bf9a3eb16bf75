/*
 * Takes in the realm's answers about running a house: kicks, ranks, applications, settings, gold,
 * buffs and the community link. A handler mostly unpacks the reply and passes it to Manager, which
 * changes its stored data and tells the screens through events. Kicks and accepted applications
 * also put a notice into the alliance chat.
 */
namespace Quarnel;

public static partial class AllianceMessage
{
    public static void HandleAllianceKickRsp(MsgAllianceKickRsp? rsp)
    {
        var userId = rsp!.userId;
        Notify("#LOC_ALLIANCE/MSG_LEAVE#", PlayerMgr.Instance.GetNameById(userId), PlayerMgr.Instance.GetLevelById(userId));
        ChatMgr.Instance.SendSystemMsg(userId, $"{ChatCommand.QuitAlliance}#LOC_ALLIANCE/MSG_KICK");
        Manager.RemoveMember(userId);
    }

    public static void HanldeAllianceRepositionRsp(MsgAllianceRepositionRsp? rsp) => Manager.UpdateMemberPosition(rsp!.userId, rsp.newPosition);

    public static void HandleAllianceApplicationsRsp(MsgAllianceApplicationsRsp? rsp) => Manager.ReplaceApplications(rsp!.applications);

    public static void HandleAllianceApplicationOpRsp(MsgAllianceApplicationOpRsp? rsp)
    {
        // AddMember writes straight into the loaded alliance, so a player without one skips this
        // part. A refusal has no newcomer to add or announce.
        if (rsp is { accepted: true, member: { } member } && Manager.AllianceId != 0)
        {
            Manager.AddMember(member);
            Notify("#LOC_ALLIANCE/MSG_JOIN#", member.name, member.level);
        }
        // Accepted or refused, the application has been dealt with and leaves the list.
        Manager.RemoveApplication(rsp!.userId);
    }

    public static void HandleAllianceChangeSettingRsp(MsgAllianceChangeSettingRsp? rsp) => Manager.ApplySettings(Cleaned(rsp!));

    public static void HandleAllianceGroupMailRsp() => GameUI.Message(UIUtility.GetLocal("ALLIANCE/MAIL_SENT_SUCCESS"), GameUI.MessageType.Success);

    public static void HandleAllianceTransactionRsp(MsgAllianceTransactionRecordRsp? rsp)
    {
        if (rsp is not null) Manager.ReplaceTransactionRecords(rsp.transactions);
    }

    public static void HandleAllianceLevelUpRsp(MsgAllianceLevelUpRsp? rsp)
    {
        // totalGold replaces the house's sum, while donatedGold is added to the player's own
        // share.
        if (rsp is not null) Manager.UpdateAllianceLevelInfo(rsp.curLevel, rsp.exp, rsp.totalGold, rsp.donatedGold);
    }

    public static void HandleAllianceDonateRsp(MsgAllianceDonateRsp? rsp)
    {
        if (rsp?.updateBuff is { } buff) Manager.UpdateBuff(buff);
    }

    /// <summary>The notice that follows brings what has changed.</summary>
    public static void HandleAllianceGetBuffRsp(MsgAllianceGetBuffRsp? rsp) { }

    /// <summary>
    /// The spread makes a new list, so a buff that UpdateBuff adds later does not end up in the
    /// message.
    /// </summary>
    public static void HandleAllianceBuffNty(MsgAllianceBuffNty? rsp) => Manager.Buffs = [.. rsp!.updateBuff];

    public static void HandleAllianceCommunityRsp(MsgAlliaceCommunityRsp? rsp, ErrorCode code)
    {
        if (code != ErrorCode.NONE) Log.Info($"HandleAllianceCommunityRsp error:{code}");
        // A reply about another house is dropped. Without a local player the right side is null,
        // which equals no id, so that ends here too.
        if (rsp is null || rsp.allienceId != PlayerMgr.GetLocalPlayer()?.allianceId) return;
        Manager.SetCommunityRequested(rsp.bRequested);
        GameUI.MessageBox(UIUtility.GetLocal("ALLIANCE_COMMUNITY_REQ_CONTENT"), UIUtility.GetLocal("ALLIANCE_COMMUNITY_REQ_TITLE"));
        S.onAllianceCommunityChange?.Invoke();
    }
}
