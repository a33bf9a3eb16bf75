namespace Quarnel;

public sealed partial class AbilityData
{
    public static void Init() => Unbuilt.Note("AbilityData.Init");

    public static void Reset() { }

    public string SimpleIcon = "", Icon = "";

    public static AbilityData? GetAbilityData(string name) => null;
}
