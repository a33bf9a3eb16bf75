/*
 * Reads the UnitDisplayInfo sheet into a table by unit type, kept in the World's shared state, and
 * answers lookups from it. Init clears the table before it loads, because LoadDisplayInfo only
 * adds: run alone a second time, it would keep the old entries and log the new ones as duplicates.
 */
namespace Quarnel;

/// <summary>What each kind of unit is called and how it is pictured.</summary>
public static class ManorUnitMgr
{
    const string TAB = "DisplayInfo";

    public sealed class UnitDisplayInfo
    {
        public UnitType type;
        public string displayNameTag = "", displayDescTag = "", imageName = "", iconName = "";
    }

    sealed class Shared { public readonly Dictionary<UnitType, UnitDisplayInfo> m_unitDisplayInfo = []; }

    static Shared S => World.State<Shared>();

    public static void Init()
    {
        Reset();
        LoadDisplayInfo();
    }

    public static void Reset() => S.m_unitDisplayInfo.Clear();

    public static void LoadDisplayInfo()
    {
        var sheet = new Spreadsheet("UnitDisplayInfo");
        foreach (var row in sheet.RowsIn(TAB))
        {
            string Cell(string heading) => sheet.GetString(TAB, heading, row, "");
            var info = new UnitDisplayInfo
            {
                type = sheet.GetContainEnum(TAB, "Unit Type", row, UnitType.UNIT_NONE),
                displayNameTag = Cell("Name Tag"), displayDescTag = Cell("Desc Tag"), imageName = Cell("Image Name"), iconName = Cell("Icon Name"),
            };
            // The first row of a type wins; a later one is logged and dropped. The log quotes the
            // cell's own text, since an unreadable type has become UNIT_NONE by now.
            if (!S.m_unitDisplayInfo.TryAdd(info.type, info)) Log.Error($"ManorUnitMgr: Display Info ({Cell("Unit Type")}) is a duplicate entry on row ({row})");
        }
    }

    public static UnitDisplayInfo GetDisplayInfo(UnitType unitType)
    {
        if (S.m_unitDisplayInfo.TryGetValue(unitType, out var info)) return info;
        Log.Error($"UnitMgr: Request for Unit Display info that does not exist for type ({unitType})");
        // Callers get blank texts instead of null. The blank entry is not stored, so the next
        // request for this type logs again.
        return new();
    }
}
