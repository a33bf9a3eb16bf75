/*
 * Loads the pages of the events screen from the SyntheticalEvent sheet and keeps them by id, in
 * sheet order. Lookups go through Table, which loads the sheet at first use and holds it from then
 * on. Each page can tell through IsOn whether its event or sale is running now.
 */
namespace Quarnel;

public enum SyntheticalType { None, Event, CPEvent, SalePromotionEvent, UpdateInfo, NoticeInfo, PowerRank }

/// <summary>A page of the events screen.</summary>
public sealed class ResSyntheticalEventInfo
{
    public string id = "";
    public SyntheticalType type;
    public string title = "", icon = "", text = "", textureModel = "", buttonName = "";
    public List<string> serverGroup = [];

    /// <summary>What it shows goes on at present. Pages of news and rankings always are.</summary>
    public bool IsOn => type switch
    {
        SyntheticalType.Event => SeasonEventMgr.Instance is { ReminingTime: > 0 },
        SyntheticalType.CPEvent => ContinuousPurchaseDetailMgr.continuousPurchaseEnable,
        SyntheticalType.SalePromotionEvent => SalePromotionMgr.IsActive,
        _ => true,
    };

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Id", row, "");
        // A row without a type becomes None, which IsOn counts as on.
        type = sheet.GetEnum(tab, "Type", row, SyntheticalType.None);
        title = sheet.GetString(tab, "Title", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        text = sheet.GetString(tab, "Text", row, "");
        textureModel = sheet.GetString(tab, "Model", row, "");
        buttonName = sheet.GetString(tab, "ButtonName", row, "");
        // "1;2" gives two groups. An empty cell gives a list with one empty entry, not an empty
        // list, so Count is never 0 after loading.
        serverGroup = [.. sheet.GetString(tab, "ServerGroup", row, "").Split(';')];
    }
}

/// <summary>The pages of the events screen, in their order. The server says which of them there are.</summary>
public static class ResSyntheticalEventMgr
{
    /// <summary>
    /// Null until loaded; empty when the sheet had no usable rows.
    /// </summary>
    sealed class Shared { public OrderedDictionary<string, ResSyntheticalEventInfo>? s_syntheticalEvent; }
    static Shared S => World.State<Shared>();

    const string SHEET = "SyntheticalEvent";

    /// <summary>
    /// Hides an empty table as null, while GetSyntheticalInfo works on it either way.
    /// </summary>
    public static OrderedDictionary<string, ResSyntheticalEventInfo>? syntheticalEvent => Table.Count > 0 ? Table : null;

    static OrderedDictionary<string, ResSyntheticalEventInfo> Table
    {
        get
        {
            if (S.s_syntheticalEvent is null) LoadSheet();
            // Cannot be null here, because loading stores the table before it reads any row.
            return S.s_syntheticalEvent!;
        }
    }

    public static ResSyntheticalEventInfo? GetSyntheticalInfo(string id) => Table.GetValueOrDefault(id);

    public static void LoadSheet() => LoadSyntheticalEventSheet(new(SHEET));

    public static void LoadSyntheticalEventSheet(Spreadsheet sheet)
    {
        // Once a table is there, another sheet changes nothing.
        if (S.s_syntheticalEvent is not null) return;
        var table = S.s_syntheticalEvent = [];
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var info = new ResSyntheticalEventInfo();
            info.LoadFrom(sheet, SHEET, row);
            // Rows without an id are dropped silently; a repeated id keeps the first row and logs
            // a warning.
            if (info.id != "" && !table.TryAdd(info.id, info)) Log.Warn("repeated synthetical event id, check it !!!");
        }
    }
}
