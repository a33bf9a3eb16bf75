namespace Quarnel;

public static partial class BuildingBehavior
{
    public static void Init() => Unbuilt.Note("BuildingBehavior.Init");

    public static void Reset() { }
}
