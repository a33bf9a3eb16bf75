/*
 * Reads the EndingEvent sheet into a list and finds endings in it by id. The list is kept in
 * World.State and is filled by the first Get; a direct call of LoadRes replaces it.
 */
namespace Quarnel;

/// <summary>How an event ends: its last words, and the store that stays open a little longer.</summary>
public sealed class ResEventEnding
{
    public string id = "", title = "", desc = "", store = "", hero = "";

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Id", row, "");
        title = sheet.GetString(tab, "Title", row, "");
        desc = sheet.GetString(tab, "Desc", row, "");
        store = sheet.GetString(tab, "Store", row, "");
        hero = sheet.GetString(tab, "Hero", row, "");
    }
}

public static class MgrResEventEnding
{
    sealed class Shared { public List<ResEventEnding>? s_list; }

    public static void LoadRes()
    {
        // Set before the rows are read, so a sheet without rows leaves an empty list, not null,
        // and Get does not load again.
        var list = World.State<Shared>().s_list = [];
        Spreadsheet.ReadRows("EndingEvent", (sheet, tab, row) =>
        {
            var ending = new ResEventEnding();
            ending.Load(sheet, tab, row);
            list.Add(ending);
        });
    }

    public static ResEventEnding? Get(string? id)
    {
        if (World.State<Shared>().s_list is null) LoadRes();
        // The first of duplicate ids wins; an unknown id gives null.
        return World.State<Shared>().s_list!.Find(ending => ending.id == id);
    }
}
