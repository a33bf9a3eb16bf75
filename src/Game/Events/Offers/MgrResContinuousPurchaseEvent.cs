/*
 * Reads the steps of the purchase streak from their design sheet and finds them by id. The first
 * use of purchaseEvent loads the tab into a table in World.State, and later uses return that
 * table, so no separate load call is needed.
 */
namespace Quarnel;

/// <summary>One step of a streak of purchases.</summary>
public sealed class ResContinuousPurchase
{
    public string id = "", title = "", desc = "", texture = "", icon = "", loot = "";

    /// <summary>
    /// Worked out from the loot id on each access, so keep the result instead of reading it in a
    /// loop.
    /// </summary>
    public List<UIGameThingInfo> loots => SnapshotUtility.GetCombatRewardsFromLoots(loot, makeCount: false, sort: true);

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "Id", row, "");
        title = sheet.GetString(tab, "Title", row, "");
        desc = sheet.GetString(tab, "Desc", row, "");
        texture = sheet.GetString(tab, "Texture", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        loot = sheet.GetString(tab, "Loot", row, "");
    }
}

public static class MgrResContinuousPurchaseEvent
{
    sealed class Shared { public OrderedDictionary<string, ResContinuousPurchase>? s_continuousPurchaseEvent; }
    static Shared S => World.State<Shared>();

    const string TAB = "ContinuousPurchaseEvent";

    /// <summary>
    /// Hands out the live table and no copy: whatever a caller changes in it holds for all who read
    /// it later.
    /// </summary>
    public static OrderedDictionary<string, ResContinuousPurchase> purchaseEvent
    {
        get
        {
            if (S.s_continuousPurchaseEvent is { } known) return known;
            var table = S.s_continuousPurchaseEvent = [];
            var sheet = new Spreadsheet("ContinuousPurchase");
            foreach (var row in sheet.RowsIn(TAB))
            {
                var step = new ResContinuousPurchase();
                step.LoadFrom(sheet, TAB, row);
                // Two rows with the same id make Add throw.
                table.Add(step.id, step);
            }
            return table;
        }
    }

    /// <summary>
    /// Loads the table if need be; an unknown id gives null.
    /// </summary>
    public static ResContinuousPurchase? GetContinuousPurchaseEventInfo(string id) => purchaseEvent.GetValueOrDefault(id);
}
