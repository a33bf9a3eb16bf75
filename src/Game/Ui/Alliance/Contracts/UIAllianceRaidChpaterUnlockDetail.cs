/*
 * Holds what the unlocking of a raid chapter shows: its progress, the limits on a contribution,
 * the thing to give and the members who gave.
 */
namespace Quarnel;

/// <summary>A raid chapter that members open together.</summary>
public sealed class UIAllianceRaidChpaterUnlockDetail
{
    public string chapterId = "", chapterName = "", chapterIcon = "";
    public int currentValue, maxUnlockRequire, maxCanContributeValue, lessCanContributeValue, ownerValue;
    public ResourceType resType;
    public Element element;
    public UIGameThingInfo? contributeItem;
    public List<UIAllianceMemerberRaidUnlockContributionInfo> memerberContributionList = [];
}

/// <summary>
/// Only the contributor list, without the chapter's own figures.
/// </summary>
public sealed class UIAllianceContributeDetail
{
    public List<UIAllianceMemerberRaidUnlockContributionInfo> memerberContributionList = [];
}
