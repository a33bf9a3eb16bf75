namespace Quarnel;

public sealed partial class TVChannelRes
{
    public string ChatChannel = "";

    public static void Reset() { }
}
