/*
 * Reads the soldier sheet once and looks up rows by id or unit type. The first use of Instance
 * creates the table and fills it through LoadData. Both lookups end in Missing when nothing fits,
 * so callers get a blank entry and never null.
 */
namespace Quarnel;

/// <summary>The two kinds of common soldier; the one instance holds the rows of all.</summary>
public sealed class SoldierInfo
{
    const string k_fileName = "SoldierInfo", k_tabName = "SoldierInfo";

    sealed class Shared { public SoldierInfo? s_instance; }

    public string m_ID = "", m_soldierNameTag = "", m_troopPrefab = "", m_iconName = "";
    public int m_foodCost;

    readonly List<SoldierInfo> m_soldierInfos = [];

    public static SoldierInfo Instance
    {
        get
        {
            // The instance is held in the world's state and not in a static field, so it belongs
            // to that world.
            var s = World.State<Shared>();
            if (s.s_instance is not null) return s.s_instance;
            s.s_instance = new();
            s.s_instance.LoadData();
            return s.s_instance;
        }
    }

    public void LoadData()
    {
        var sheet = new Spreadsheet(k_fileName);
        foreach (var row in sheet.RowsIn(k_tabName))
        {
            // Rows are added to those already there, so a second call would double them. Entries
            // made here keep empty lists of their own.
            m_soldierInfos.Add(new()
            {
                m_ID = sheet.GetString(k_tabName, "Soldier ID", row, ""),
                m_soldierNameTag = sheet.GetString(k_tabName, "Name Tag", row, ""),
                m_troopPrefab = sheet.GetString(k_tabName, "Soldier Prefab", row, ""),
                m_iconName = sheet.GetString(k_tabName, "Icon Name", row, ""),
                m_foodCost = sheet.GetInt(k_tabName, "Food Cost", row, 0),
            });
        }
    }

    /// <summary>
    /// The match is exact, and of two rows with one id the first wins.
    /// </summary>
    public SoldierInfo GetSoldierInfo(string inId) => m_soldierInfos.Find(info => info.m_ID == inId) ?? Missing("id: " + inId);

    public SoldierInfo GetSoldierInfo(UnitType inType) => inType switch
    {
        UnitType.UNIT_INFANTRY => GetSoldierInfo("Infantry"),
        UnitType.UNIT_ARCHER => GetSoldierInfo("Archer"),
        _ => Missing("type: " + inType),
    };

    static SoldierInfo Missing(string what)
    {
        Log.Info("SoldierInfo -- Missing Entry for soldier " + what);
        // Blank texts and a food cost of 0, made new at each call, so a change to one does not
        // reach another.
        return new();
    }
}
