/*
 * Builds the data for the region pages and drives the town's map building. GetRegionList makes one
 * page per open chapter through RegionOf, which makes its stops through NodeOf. Two numbers are
 * kept: inRegion is the chapter in view, with 0 for none, and RegionMapNumber is what the building
 * shows. SetLastRegion sets both, while BackFromRegion clears only the first, so the building
 * keeps its chapter. OpenMap passes the building a callback that raises OnMapLoaded.
 */
namespace Quarnel;

/// <summary>The pages of the hub, and the building in the town that holds them.</summary>
public sealed partial class CampaignMgr
{
    const int RING_LESSON_CHAPTER = 2;

    public event Action? OnMapLoaded;

    public static int RegionNo => Instance.inRegion;

    public static bool IsRegionView => RegionNo > 0;

    /// <summary>The chapter that the town's map building shows.</summary>
    public int RegionMapNumber { get; private set; }

    /// <summary>
    /// Without a map building the map counts as opened.
    /// </summary>
    public bool IsMapOpened => MapBuilding?.IsVisualActive() ?? true;

    /// <summary>Until the map has opened.</summary>
    public bool IsBackFromReport { get; private set; }

    public IRegionEntranceInfoProvider EntranceInfoProvicer => this;

    static BuildingCtrl? MapBuilding => BuildingBehavior.Instance.GetCtrl(BuildingType.BUILDING_MAP);

    public void SetBackFromReport() => IsBackFromReport = true;

    /// <summary>
    /// Chapters come in ascending order, and one whose stops are all disabled is left out.
    /// </summary>
    public List<UIRegionDetailInfo> GetRegionList() =>
        [.. ChapterInfos.Keys.Where(CanDoChapter).Order().Select(RegionOf).Where(static region => region.nodeList.Count > 0)];

    public bool BackFromRegion()
    {
        inRegion = 0;
        ClientContext.Instance.SwitchOut(ContextNodeType.None);
        return true;
    }

    public void OpenMap(bool open)
    {
        // Cleared on closing as well as on opening.
        IsBackFromReport = false;
        if (!open)
        {
            MapBuilding?.SetVisualIdle();
            return;
        }
        // The building is made active first and then given its chapter by UpdateMap; the callback
        // tells the listeners of OnMapLoaded.
        MapBuilding?.SetVisualActive(NotifyMapLoaded);
        UpdateMap();
    }

    public void SetLastRegion(int num)
    {
        inRegion = num;
        RegionMapNumber = num;
        UpdateMap();
    }

    /// <returns>0 leaves the choice to the screen.</returns>
    public int ShowLastRegion()
    {
        // During any of these lessons chapter 2 is returned in place of the chapter in view;
        // inRegion itself stays unchanged.
        var teachesRing = TutorialMgr.IsInLesson("PvpLessonB", withAffix: true)
            || TutorialMgr.IsInLesson("PvpLessonBR", withAffix: true)
            || TutorialMgr.IsInLesson("PvpLessonDefense", withAffix: false);
        return teachesRing ? RING_LESSON_CHAPTER : inRegion;
    }

    static UIRegionDetailInfo RegionOf(int chapter) => new()
    {
        regionId = chapter,
        regionNameTag = ChapterInfos[chapter].name,
        regionMap = ChapterInfos[chapter].icon,
        unlockedLv = IsChapterLvLocked(chapter),
        nodeList = [.. GetChapterCampaignInfos(chapter).Where(static stop => stop.isEnable).Select(NodeOf)],
    };

    static UIRegionNodeInfo NodeOf(ResCampaignInfo stop)
    {
        // The stars are those of the highest tier: tier 2 of "C1_E1" is looked up as
        // "C1_E1_Tier2".
        var tier = GetHighestTier(stop.name);
        var node = new UIRegionNodeInfo
        {
            nodeId = stop.name,
            IsBossNode = stop.isBossNode,
            lastTier = tier,
            maxTier = GetMaxTier(stop.name),
            starLevel = GetStars(CorrectUnique(stop.name, tier)),
        };
        // The lock is judged at tier 1 and comes before completion, so a locked stop shows as
        // locked whatever its record says.
        if (!CanDoCampaign(stop.uname_tier1)) node.SetLocked();
        else if (AnyNodeComplete(stop.name)) node.SetComplete();
        else node.SetReady();
        return node;
    }

    void NotifyMapLoaded() => OnMapLoaded?.Invoke();

    void UpdateMap() => MapBuilding?.SetVisualOption(RegionMapNumber);
}
