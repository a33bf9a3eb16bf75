/*
 * Loads the banners from the EventNotice sheet once and keeps them by id, in sheet order. Reading
 * EventNotice loads the table at need; LoadEventNoticeSheet can fill it from a given sheet
 * instead, if it comes first.
 */
namespace Quarnel;

/// <summary>A banner that tells of something going on, and may lead there.</summary>
public sealed class ResEventNoticeInfo
{
    public string id = "", icon = "", eventDesc = "", dialogName = "", screenName = "", buildingName = "";
    public float aspectRatio;       // height by width

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Id", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        eventDesc = sheet.GetString(tab, "EventDesc", row, "");
        dialogName = sheet.GetString(tab, "DialogName", row, "");
        screenName = sheet.GetString(tab, "ScreenName", row, "");
        buildingName = sheet.GetString(tab, "BuildingName", row, "");
        // Without a value the banner is square.
        aspectRatio = sheet.GetFloat(tab, "AspectRatio", row, 1);
    }
}

public static class MgrResEventNotice
{
    /// <summary>
    /// Null means not loaded yet; an empty table means loaded with no banners, and is not read
    /// again.
    /// </summary>
    sealed class Shared { public OrderedDictionary<string, ResEventNoticeInfo>? s_eventNotice; }
    static Shared S => World.State<Shared>();

    const string SHEET = "EventNotice";

    public static OrderedDictionary<string, ResEventNoticeInfo>? EventNotice
    {
        get
        {
            if (S.s_eventNotice is null) LoadSheet();
            // Callers get null for an empty table too, so one null check is enough.
            return S.s_eventNotice is { Count: > 0 } table ? table : null;
        }
    }

    public static void LoadSheet() => LoadEventNoticeSheet(new(SHEET));

    public static void LoadEventNoticeSheet(Spreadsheet sheet)
    {
        // The first load wins; later sheets are ignored.
        if (S.s_eventNotice is not null) return;
        var table = S.s_eventNotice = [];
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var notice = new ResEventNoticeInfo();
            notice.LoadFrom(sheet, SHEET, row);
            // Rows without an id are left out, and of two rows with the same id the first stays.
            if (notice.id != "" && !table.TryAdd(notice.id, notice)) Log.Warn($"Event notice {notice.id} stands in the sheet twice.");
        }
    }

    /// <summary>
    /// Does not load the sheet itself: null until LoadSheet or EventNotice has done so.
    /// </summary>
    public static ResEventNoticeInfo? GetNoticeInfo(string id) => S.s_eventNotice?.GetValueOrDefault(id);
}
