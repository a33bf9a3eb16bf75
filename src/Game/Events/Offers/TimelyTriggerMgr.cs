/*
 * Reads the "TimelyTrigger" table into the world's state and answers which of its packages are
 * live on the player's current day. Init fills the table by way of LoadFrom; GetActives then asks
 * IsActive of each row. Until Init has run, the answer is an empty list.
 */
using System.Globalization;

namespace Quarnel;

/// <summary>Offers a package on fixed days of some months.</summary>
public sealed class ResTimelyTrigger
{
    public string id = "", type = "", activePackage = "", icon = "";
    public readonly HashSet<int> month = [];
    public int monthStart, monthEnd;

    /// <summary>
    /// Both ends count: with start 1 and end 3, days 1, 2 and 3 are live. A start above the end
    /// matches no day.
    /// </summary>
    public bool IsActive(DateTime day) =>
        type == TimelyTriggerMgr.MONTHLY && month.Contains(day.Month) && monthStart <= day.Day && day.Day <= monthEnd;

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Id", row, "");
        // Lowered because IsActive compares it with the lower-case MONTHLY.
        type = sheet.GetString(tab, "Type", row, "").ToLowerInvariant();
        monthStart = sheet.GetInt(tab, "Monthly Start", row, 0);
        monthEnd = sheet.GetInt(tab, "Monthly End", row, 0);
        activePackage = sheet.GetString(tab, "Active Package", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        // "1;4" gives January and April; a piece that is no number throws.
        foreach (var piece in sheet.GetString(tab, "Month", row, "").Split(';', StringSplitOptions.RemoveEmptyEntries))
            month.Add(int.Parse(piece, CultureInfo.InvariantCulture));
    }
}

public static class TimelyTriggerMgr
{
    sealed class Shared { public OrderedDictionary<string, ResTimelyTrigger>? m_res; }
    static Shared S => World.State<Shared>();

    public const string MONTHLY = "monthly";

    public static void Init()
    {
        var table = S.m_res = [];
        Spreadsheet.ReadRows("TimelyTrigger", (sheet, tab, row) =>
        {
            var trigger = new ResTimelyTrigger();
            trigger.LoadFrom(sheet, tab, row);
            // A later row with the same id takes the place of the earlier one.
            if (trigger.id != "") table[trigger.id] = trigger;
        });
        Log.Info("Timely Trigger Loaded.");
    }

    /// <summary>By the player's day.</summary>
    public static List<ResTimelyTrigger> GetActives()
    {
        var today = QUtility.UserNow;
        return [.. (S.m_res?.Values ?? Enumerable.Empty<ResTimelyTrigger>()).Where(trigger => trigger.IsActive(today))];
    }
}
