/*
 * Loads the unit display sheet into a dictionary and answers lookups by unit type. Init has to run
 * before GetDisplayInfo can find anything, and it starts with an empty dictionary, so calling it
 * again reloads the sheet without reporting the old rows as duplicates.
 */
namespace Quarnel;

/// <summary>How each kind of unit is called, described and drawn.</summary>
public static class ManorUnitMgr
{
    /// <summary>Names are text keys and pictures.</summary>
    public sealed class UnitDisplayInfo
    {
        public string displayNameTag = "", displayDescTag = "", imageName = "", iconName = "";
    }

    const string SHEET = "UnitDisplayInfo", TAB = "DisplayInfo";

    sealed class Shared { public Dictionary<UnitType, UnitDisplayInfo>? m_unitDisplayInfo; }
    static Shared S => World.State<Shared>();

    public static void Init()
    {
        S.m_unitDisplayInfo = [];
        LoadDisplayInfo();
    }

    public static UnitDisplayInfo GetDisplayInfo(UnitType type)
    {
        // An unknown type, or a call before Init, is logged and answered with a new object of
        // empty strings, so callers need no null check.
        if (S.m_unitDisplayInfo?.GetValueOrDefault(type) is { } known) return known;
        Log.Error($"UnitMgr: Request for Unit Display info that does not exist for type ({type})");
        return new();
    }

    static void LoadDisplayInfo()
    {
        var sheet = new Spreadsheet(SHEET);
        foreach (var row in sheet.RowsIn(TAB))
        {
            var name = sheet.GetString(TAB, "Unit Type", row, "");
            var info = new UnitDisplayInfo
            {
                displayNameTag = sheet.GetString(TAB, "Name Tag", row, ""), displayDescTag = sheet.GetString(TAB, "Desc Tag", row, ""),
                imageName = sheet.GetString(TAB, "Image Name", row, ""), iconName = sheet.GetString(TAB, "Icon Name", row, ""),
            };
            // The first row for a type wins; a later one is logged and dropped.
            if (!S.m_unitDisplayInfo!.TryAdd(GlobalConfig.ParseContainEnum<UnitType>(name), info))
                Log.Error($"ManorUnitMgr: Display Info ({name}) is a duplicate entry on row ({row})");
        }
    }
}
