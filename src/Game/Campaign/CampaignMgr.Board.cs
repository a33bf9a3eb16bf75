/*
 * Holds the scene's side of the road and moves the view into a region. EnterRegion sets region,
 * music, camera and fades, then raises onChapterEnter. UpdateZoomLevelAccess derives the zoom
 * limit from campaignChapterFlag, so that flag has to be updated first.
 */
namespace Quarnel;

/// <summary>The board of the whole road. Its scene fills these fields while it is loaded.</summary>
public sealed partial class CampaignMgr
{
    public CampaignChapter[] chapters = [];
    public readonly Dictionary<string, CampaignNode> nodes = [];
    public CampaignConfig? cameraConfig;
    public readonly List<CampaignFadeObject> m_regionObj = [], m_worldObj = [];

    int campaignZoomLevelFlag = 1;

    public event Action<int>? onChapterEnter;

    /// <summary>With the seconds that the flight out takes.</summary>
    public event Action<float>? onChapterExit;

    /// <summary>How far the player may zoom out.</summary>
    public static int PlayerZoomFlag => Instance.campaignZoomLevelFlag;

    public static List<CampaignChapter> GetChapters() => [.. Instance.chapters];

    public static CampaignNode? GetNode(string id) => Instance.nodes.GetValueOrDefault(id);

    public static void EnterRegion(int c, bool immediately)
    {
        var road = Instance;
        // Regions count from 1, the array from 0. Until the scene has filled chapters, its length
        // of 0 refuses every region.
        if (c < 1 || c > road.chapters.Length)
        {
            Log.Error($"Enter Region error, region:{c}");
            return;
        }
        IdleDetector.Ping();
        road.inRegion = c;
        if (GetChapterInfo(c) is { } chapter) BackgroundMusicMgr.Crossfade(chapter.music);
        var camera = road.cameraConfig.OrNone();
        // Camera, chapter and world objects share this time, so that they move together; without a
        // camera it is 0.
        var visualTime = immediately ? 0 : camera?.zoom_in_visual_time ?? 0;
        camera?.GetInRegion(c, visualTime);
        road.chapters[c - 1].ShowChapter(true, visualTime, immediately);
        foreach (var ofWorld in road.m_worldObj) ofWorld.FadeOut(visualTime);
        foreach (var ofRegion in road.m_regionObj) ofRegion.FadeIn();
        road.onChapterEnter?.Invoke(c);
    }

    public void NotifyChapterExit(float visualTime) => onChapterExit?.Invoke(visualTime);

    public void UpdateZoomLevelAccess()
    {
        if (cameraConfig.OrNone()?.zoomLevels is not { Length: > 0 } levels) return;
        // The last level whose final chapter lies behind the flag decides. With final chapters 3,
        // 6, 9 and flag 7, i = 1 gives 3; with flag 10, i = 2 gives 4, capped to 3.
        for (var i = 0; i < levels.Length; i++)
            if (levels[i].finalChapter < campaignChapterFlag) campaignZoomLevelFlag = Math.Min(i + 2, levels.Length);
        Log.Info($"campaign update zoom level to {campaignZoomLevelFlag}");
    }
}
