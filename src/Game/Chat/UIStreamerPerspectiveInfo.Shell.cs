/*
 * Carries three plain mutable values, with no checks or logic.
 */
namespace Quarnel;

public sealed partial class UIStreamerPerspectiveInfo
{
    public int channelId;
    public bool willLived;
    public long time;
}
