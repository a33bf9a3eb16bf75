/*
 * Describes players as rows of the alliance's lists. The base class holds what the lists share,
 * and each derived class adds the figures or permissions of one list.
 */
namespace Quarnel;

public enum UIAllianceMemberOperateType { Add, Update, Remove }

public enum UIAllianceMemberType { None, Leader, Officer, Member, Application }

/// <summary>A player in one of the alliance's lists.</summary>
public class UIAllianceMemberBaseInfo
{
    public bool isOwner;  // the player's own row
    public string playerId = "", icon = "", frameIcon = "", name = "";
    public int level, rating;
    public UIAllianceMemberType type;
}

public sealed class UIAllianceMemberItemInfo : UIAllianceMemberBaseInfo
{
    public int activePoint;
    public int lastLoginTime;  // seconds since the member was last active

    /// <summary>
    /// False as well when there is no local player.
    /// </summary>
    public bool isMyself => playerId == PlayerMgr.GetLocalPlayer()?.m_userId;
    /// <summary>
    /// The player's own row is always online; for others 60 seconds still count and 61 do not.
    /// </summary>
    public bool isOnline => isOwner || lastLoginTime < 61;
}

public sealed class UIAllianceManageMemberMenuInfo : UIAllianceMemberBaseInfo
{
    public bool kickable, promoteable, demoteable, messageable, passleader;
}

public sealed class UIAllianceMemerberRaidUnlockContributionInfo : UIAllianceMemberBaseInfo
{
    public int contribution, contributionOrder;
}

public sealed class UIRaidContributionMemberInfo : UIAllianceMemberBaseInfo
{
    public int damageValue, contributionOrder;
    public float contribution;
    public long recordId;
}
