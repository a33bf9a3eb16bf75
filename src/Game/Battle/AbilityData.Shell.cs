namespace Quarnel;

public static partial class AbilityData
{
    public static void Init() => Unbuilt.Note("AbilityData.Init");

    public static void Reset() { }
}
