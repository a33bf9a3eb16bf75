/*
 * Holds a chat channel per instance; Reset has nothing to clear.
 */
namespace Quarnel;

public sealed partial class TVChannelRes
{
    public string ChatChannel = "";

    public static void Reset() { }

    public static string GetChannelName(int channelID) => "";
}
