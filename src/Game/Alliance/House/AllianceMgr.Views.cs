/*
 * Turns alliance and member records into the objects that the screens show. Each call builds or
 * fills from the record as it is then, so a screen must ask again after OnAllianceUpdate. The
 * fields common to all member views are filled in one place, the static FillMemberBaseInfo.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    const int POSITIONS = 3;

    public static UIAllianceItemBaseInfo? CreateAllianceItem(AllianceBrief? alliance) => alliance is null ? null : new()
    {
        allianceId = alliance.allianceId.ToString(), allianceType = alliance.type, nameValue = alliance.name, country = alliance.country,
        declaration = alliance.declaration, iconIndex = alliance.logo, requireLevel = alliance.levelReq, memberNum = alliance.memberCount,
        maxMemberNum = maxMember, applied = alliance.applied,
    };

    /// <summary>
    /// Null until the player's own detail has come. The logo is read from the player, where
    /// BelongTo has put it, so a local player must exist.
    /// </summary>
    public UIAllianceItemBaseInfo? GetOwnAllianceInfo() => m_alliance is null ? null : new()
    {
        allianceId = m_alliance.allianceId.ToString(), country = m_alliance.country, iconIndex = PlayerMgr.GetLocalPlayer()!.allianceLogo, nameValue = m_alliance.name,
        maxMemberNum = maxMember, memberNum = m_alliance.members.Count, allianceType = m_alliance.type, declaration = m_alliance.declaration,
        requireLevel = m_alliance.levelReq, allianceNotice = m_alliance.notice,
    };

    public static void FillMemberBaseInfo(UIAllianceMemberBaseInfo? info, AllianceMember? member)
    {
        // With either one missing, info keeps whatever it held before.
        if (info is null || member is null) return;
        info.playerId = member.userId;
        info.name = member.name;
        info.icon = member.portrait;
        info.frameIcon = member.portraitFrame;
        info.level = member.level;
        info.type = TransMemberType(member.position);
        info.rating = member.rating;
    }

    /// <summary>False when nobody in the player's alliance has this id.</summary>
    public bool FillMemberBaseInfo(UIAllianceMemberBaseInfo? info, string userId)
    {
        var member = GetMember(userId);
        FillMemberBaseInfo(info, member);
        return member is not null;
    }

    /// <summary>
    /// Turns the order round: positions 0, 1 and 2 become 3, 2 and 1. Anything outside that range
    /// becomes None.
    /// </summary>
    public static UIAllianceMemberType TransMemberType(AlliancePosition position) =>
        (int)position is >= 0 and < POSITIONS ? (UIAllianceMemberType)(POSITIONS - (int)position) : UIAllianceMemberType.None;

    public static UIAllianceMemberItemInfo? CreateMemberItem(AllianceMember? member)
    {
        if (member is null) return null;
        // The minus turns seconds until the last activity into seconds since: -60 becomes 60.
        var row = new UIAllianceMemberItemInfo
        {
            activePoint = member.activityPoint, lastLoginTime = -QUtility.SecondsUntil(member.activeTime),
            isOwner = member.userId == QNetworkClient.Instance?.UserId,
        };
        FillMemberBaseInfo(row, member);
        return row;
    }
}
