/*
 * Looks after the members of the player's house: listing them, leaving, removing, promoting and
 * handing over the lead. Actions check the member list, send a request and return at once; the
 * list changes when a reply handler calls AddMember, RemoveMember or UpdateMemberPosition. Those
 * report the change for a single row through OnAllianceMemberUpdate, and TellMoves does the same
 * for a whole new list. LoadPlayer copies the alliance fields of the player's data and then asks
 * for the house's level if it is missing.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    const int MINUTES_COUNTED_ACTIVE = 4320;

    /// <summary>Who is to lead, while the player is asked whether he means it.</summary>
    public string? passLeaderId;

    public event Action<UIAllianceMemberOperateType, UIAllianceMemberItemInfo>? OnAllianceMemberUpdate;

    /// <summary>
    /// Without a local player an empty id is looked up, instead of failing on null.
    /// </summary>
    AllianceMember? OwnMember => GetMember(PlayerMgr.GetLocalPlayer()?.m_userId ?? "");

    public void ReqAllianceData(Action<ErrorCode>? answered = null) => AllianceMessage.SendAllianceDetailReq(answered);

    /// <summary>Somebody has moved in or out. Whoever looks at the house sees it, and need not wait for the answer.</summary>
    public void HearOfMove()
    {
        if (GameUI.CurrentScreen == "Alliance") QNetworkClient.Ask(MessageId.MSG_ALLIANCE_DETAIL_REQ);
    }

    public List<UIAllianceMemberItemInfo> GetAllMembers()
    {
        // Builds a new list of rows, so sorting it leaves the order of the stored members alone.
        var rows = (m_alliance?.members ?? []).ConvertAll(static member => CreateMemberItem(member)!);
        rows.Sort(AllianceMemberComparer.Instance);
        return rows;
    }

    public int GetActiveMemberCount()
    {
        var limit = GameCore.Configuration.GetInt("AllianceMemberActiveTime", MINUTES_COUNTED_ACTIVE);
        // The minus turns the negative seconds of a past time into its age. With the default limit
        // of 4320 minutes, three days, a member last active two days ago is 2880 minutes back and
        // counts, while one at exactly 4320 does not. Members without a time are not counted, and
        // no alliance gives 0.
        return m_alliance?.members.Count(member =>
            member.activeTimeSpecified && -QUtility.SecondsUntil(member.activeTime) / QUtility.ONE_MINUTE_SECOND < limit) ?? 0;
    }

    public bool IsOwnPositionLeaderOrOfficer() => OwnMember is { position: AlliancePosition.AlliancePosLeader or AlliancePosition.AlliancePosOfficer };

    /// <summary>False when there is nothing to confirm.</summary>
    public bool Leave()
    {
        if (GetMember(QNetworkClient.Instance!.UserId) is not { } own) return false;
        // A leader can't quit: he gets an explanation and no request is sent.
        if (own.position == AlliancePosition.AlliancePosLeader)
        {
            GameUI.MessageBox(UIUtility.GetLocal("ALLIANCE/LEADER_LEAVE_CONTENT"), UIUtility.GetLocal("ALLIANCE/LEADER_LEAVE_TITLE"));
            return false;
        }
        GameUI.Prompt(UIUtility.GetLocal("ALLIANCE/LEAVE_CONTENT"), UIUtility.GetLocal("ALLIANCE/LEAVE_TITLE"), static (bool isSure) =>
        {
            if (isSure) AllianceMessage.SendAllianceQuitReq();
        });
        // True says that the question is on screen, not that the player has left. The request goes
        // out once he confirms.
        return true;
    }

    public bool Disband()
    {
        AllianceMessage.SendAllianceDismissReq();
        return true;
    }

    public bool KickMember(string playerId)
    {
        // An id that is no longer in the house sends nothing and returns false.
        if (GetMember(playerId) is null) return false;
        AllianceMessage.SendAllianceKickReq(playerId);
        return true;
    }

    public bool PromoteMember(string playerId) => MoveMember(playerId, promote: true);

    public bool DemoteMember(string playerId) => MoveMember(playerId, promote: false);

    public bool PassLeader(string playerId)
    {
        // Kept in a field because the answer comes later. The callback reads the field and not the
        // parameter, so the latest choice counts.
        passLeaderId = playerId;
        var question = UIUtility.Format(UIUtility.GetLocal("ALLIANCE/PASS_LEADER_CONTENT"), PlayerMgr.Instance.GetNameById(playerId));
        GameUI.Prompt(question, UIUtility.GetLocal("ALLIANCE/PASS_LEADER_TITLE"), (bool isSure) =>
        {
            if (!isSure) return;
            // Looked up again at the moment of the answer, since the chosen member may have left
            // while the question was open.
            if (passLeaderId is { } next && GetMember(next) is not null)
                AllianceMessage.SendAllianceRepositionReq(next, true, AlliancePosition.AlliancePosLeader);
            passLeaderId = null;
        });
        return true;
    }

    public void AddMember(AllianceMember member)
    {
        // Needs a loaded alliance. The caller has to check that first, as
        // HandleAllianceApplicationOpRsp does with the alliance id.
        m_alliance!.members.Add(member);
        OnAllianceMemberUpdate?.Invoke(UIAllianceMemberOperateType.Add, CreateMemberItem(member)!);
    }

    public void RemoveMember(string userId)
    {
        // Someone already gone raises no event, so a repeated reply does no harm to the rows.
        if (GetMember(userId) is not { } member) return;
        m_alliance!.members.Remove(member);
        // The member is no longer in the list, so the item carries nothing but the id by which to
        // find the row.
        OnAllianceMemberUpdate?.Invoke(UIAllianceMemberOperateType.Remove, new() { playerId = userId });
    }

    /// <summary>One who has handed over the lead stays as an officer.</summary>
    public void UpdateMemberPosition(string userId, AlliancePosition newPosition)
    {
        if (GetMember(userId) is not { } member) return;
        ChangePosition(member, newPosition);
        // Only the leader can hand over the lead and this works in the answer to his request, so
        // the former leader is the player himself. Two updates are raised, first for the new
        // leader and then for the old one.
        if (newPosition == AlliancePosition.AlliancePosLeader && GetMember(QNetworkClient.Instance!.UserId) is { } former)
            ChangePosition(former, AlliancePosition.AlliancePosOfficer);
    }

    bool MoveMember(string playerId, bool promote)
    {
        if (GetMember(playerId) is null) return false;
        AllianceMessage.SendAllianceRepositionReq(playerId, promote);
        return true;
    }

    void ChangePosition(AllianceMember member, AlliancePosition position)
    {
        // Set before the row is built, so the update shows the new position.
        member.position = position;
        OnAllianceMemberUpdate?.Invoke(UIAllianceMemberOperateType.Update, CreateMemberItem(member)!);
    }

    /// <summary>An open list keeps its rows.</summary>
    void TellMoves(List<AllianceMember> before, List<AllianceMember> now)
    {
        // Compares by user id, as a new reply brings new objects. From a, b, c to b, c, d it
        // reports a removed, b and c updated and d added.
        foreach (var gone in before.ExceptBy(now.Select(static member => member.userId), static member => member.userId))
            OnAllianceMemberUpdate?.Invoke(UIAllianceMemberOperateType.Remove, new() { playerId = gone.userId });
        foreach (var member in now)
        {
            var isKnown = before.Exists(known => known.userId == member.userId);
            OnAllianceMemberUpdate?.Invoke(isKnown ? UIAllianceMemberOperateType.Update : UIAllianceMemberOperateType.Add, CreateMemberItem(member)!);
        }
    }

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        // Copies just the fields the reply names, so a partial reply keeps the rest.
        if (data.allianceReputationSpecified) player.allianceReputation = data.allianceReputation;
        if (data.allianceIdSpecified) player.allianceId = data.allianceId;
        if (data.allianceNameSpecified) player.allianceName = data.allianceName;
        if (data.allianceLogoSpecified) player.allianceLogo = data.allianceLogo;
        if (data.allainceWarStartSpecified) player.allianceWarStart = data.allainceWarStart;
        // Must come last, because it reads the alliance id set above. It looks at PlayerMgr's
        // local player, not at the player passed in.
        AllianceMessage.LearnOfOwnHouse();
    }
}
