namespace Quarnel;

public static partial class TVChannelRes
{
    public static void Reset() { }
}
