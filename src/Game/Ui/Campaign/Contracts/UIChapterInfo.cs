namespace Quarnel;

/// <summary>A chapter's label on the campaign map.</summary>
public class UIChapterInfoBaseInfo
{
    public string chapterName = "";
    public int chapterNo;
    public string chapterIcon = "", chapterNumStr = "";
    public bool locked, lockedTip, inChapter;
}

/// <summary>The chapter the player looks at.</summary>
public sealed class UIChapterInfo : UIChapterInfoBaseInfo
{
    public bool status;
    public int curHardLevel;
    public bool noticeNewHell, noticeNewElite;
    public int curStar, totalStar;
}
