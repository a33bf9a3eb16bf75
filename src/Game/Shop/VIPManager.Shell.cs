namespace Quarnel;

public static partial class VIPManager
{
    public static bool Enable { get; set; }

    public static void Init() => Unbuilt.Note("VIPManager.Init");
}
