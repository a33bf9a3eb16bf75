namespace Quarnel;

public static partial class TVChannelRes
{
    public static void Reset() { }

    public static string GetChannelName(int channelID) => "";
}
