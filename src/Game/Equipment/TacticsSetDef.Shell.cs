namespace Quarnel;

public sealed partial class TacticsSetDef
{
    public string set = "";

    public static void Reset() { }

    public string iconStr = "", name = "", shortDesc = "", longDesc = "";

    public int bonusRequire, setSerialNo;

    public bool isAbility;

    public KeyValuePair<string, float> bonus = new("", 0);

    public static bool IsPercent(string attr) => attr.Contains('%');

    public static string GetLocalizationAttr(string attr) => attr == "" ? "TACITCS/NONE" : "TACTICS/ATTR_" + attr.Replace("_%", "").ToUpperInvariant();
}
