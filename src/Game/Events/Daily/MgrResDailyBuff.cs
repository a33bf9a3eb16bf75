/*
 * Reads the DailyBuff design sheet into a table keyed by row id, and answers from it which buffs
 * are enabled. The table is held in World.State and filled by the first query, since both queries
 * go through Table, which loads before it returns.
 */
namespace Quarnel;

public sealed class ResDailyBuff
{
    public string id = "", type = "";
    public int amount;
    public bool enable;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Id", row, "");
        type = sheet.GetString(tab, "Type", row, "");
        amount = sheet.GetInt(tab, "Amount", row, 0);
        enable = sheet.GetBool(tab, "Enable", row, false);
    }
}

public sealed class DailyBuff
{
    public string buffId = "";
    public bool enable;
}

/// <summary>The bonuses among which the day's may be.</summary>
public static class MgrResDailyBuff
{
    sealed class Shared { public OrderedDictionary<string, ResDailyBuff>? s_dailyBuff; }
    static Shared S => World.State<Shared>();

    const string SHEET = "DailyBuff";

    static OrderedDictionary<string, ResDailyBuff> Table
    {
        get
        {
            LoadFromDesignSheet();
            return S.s_dailyBuff!;
        }
    }

    public static void LoadFromDesignSheet()
    {
        // The table itself is the sign of having loaded: once it is set, further calls return
        // here.
        if (S.s_dailyBuff is not null) return;
        var table = S.s_dailyBuff = [];
        var sheet = new Spreadsheet(SHEET);
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var buff = new ResDailyBuff();
            buff.LoadFrom(sheet, SHEET, row);
            // Add throws on a repeated id, so the ids in the sheet must be unique.
            table.Add(buff.id, buff);
        }
    }

    /// <summary>
    /// Builds new DailyBuff objects in sheet order, so a caller who changes them leaves the table
    /// as it was.
    /// </summary>
    public static List<DailyBuff> GetDailyBuff() => [.. Table.Values.Where(static buff => buff.enable).Select(static buff => new DailyBuff { buffId = buff.id, enable = buff.enable })];

    /// <summary>
    /// An id that is not in the sheet counts as disabled.
    /// </summary>
    public static bool GetEnableFromId(string id) => Table.TryGetValue(id, out var buff) && buff.enable;
}
