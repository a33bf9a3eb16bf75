namespace Quarnel;

public static partial class VIPManager
{
    public static bool Enable { get => false; set { } }

    public static void Init() => Unbuilt.Note("VIPManager.Init");
}
