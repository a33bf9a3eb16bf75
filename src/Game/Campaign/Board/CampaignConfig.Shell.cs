/*
 * Holds a zoom time and zoom levels, while GetInRegion just notes its name through Unbuilt and
 * moves nothing.
 */
namespace Quarnel;

public sealed partial class CampaignConfig : Component
{
    public sealed class ZoomLevel
    {
        public int finalChapter;
    }

    public float zoom_in_visual_time;
    public ZoomLevel[] zoomLevels = [];

    public void GetInRegion(int chapter, float time) => Unbuilt.Note("CampaignConfig.GetInRegion");
}
