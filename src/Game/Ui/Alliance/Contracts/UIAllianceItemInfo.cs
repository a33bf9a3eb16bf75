namespace Quarnel;

/// <summary>A row of the alliance's main view: a member or a level.</summary>
public sealed class UIAllianceItemInfo
{
    public UIAllianceMemberItemInfo? memberInfo;
    public UIAllianceLevelItemInfo? levelInfo;
    public bool isMemberInfo;

    public UIAllianceItemInfo(UIAllianceMemberItemInfo info) => (memberInfo, isMemberInfo) = (info, true);
    public UIAllianceItemInfo(UIAllianceLevelItemInfo info) => levelInfo = info;
}

public sealed class UIAllianceLevelItemInfo
{
    public int level;
    public bool disableLevel, enableDonate;
    public float progressValue;
    public int maxValue, curValue;
}
