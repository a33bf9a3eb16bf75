/*
 * Reads the tiers of thanks for spending from the PurchaseEvent sheet, each with its condition,
 * its rewards and their form for display. Access through purchaseEvent or GetPurchaseEventInfo
 * loads the sheet once into World.State. The tiers keep the order of their rows.
 */
namespace Quarnel;

/// <summary>Thanks for a number of acorns spent.</summary>
public sealed class ResPurchaseEvent
{
    const int SKIN_RANK = 4;

    public string id = "", desc = "";
    public PurchaseEventType type;
    public int condition;
    public List<GameThingInfo> rewards = [];
    public List<UIGameThingInfo> loots = [];

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "PurchaseId", row, "");
        type = sheet.GetEnum(tab, "Type", row, PurchaseEventType.PET_UNKOWN);
        condition = sheet.GetInt(tab, "Condition", row, 0);
        desc = sheet.GetString(tab, "Desc", row, "");
        rewards = ResQuestInfo.ReadRewards(sheet, tab, row);
        // Converted one for one, so loots[i] shows rewards[i]; whoever replaces one list must
        // rebuild the other.
        loots = rewards.ConvertAll(Show);
    }

    static UIGameThingInfo Show(GameThingInfo reward)
    {
        var shown = SnapshotUtility.Shown(reward);
        // Each reward must have a key, as null throws here. "Skin_" may stand anywhere in it, but
        // the case must match; such rewards get a frame and the fixed rank of 4, others stay as
        // Shown made them.
        if (!reward.key!.Contains("Skin_", StringComparison.Ordinal)) return shown;
        shown.isHideFrame = false;
        shown.colorRank = SKIN_RANK;
        return shown;
    }
}

public static class MgrResPurchaseEvent
{
    sealed class Shared { public OrderedDictionary<string, ResPurchaseEvent>? s_purchaseEvent; }
    static Shared S => World.State<Shared>();

    const string SHEET = "PurchaseEvent";

    public static OrderedDictionary<string, ResPurchaseEvent> purchaseEvent
    {
        get
        {
            LoadFromDesignSheet();
            return S.s_purchaseEvent!;
        }
    }

    public static void LoadFromDesignSheet()
    {
        // Allows the load to be called early or repeatedly: only the first call reads the sheet.
        if (S.s_purchaseEvent is not null) return;
        var table = S.s_purchaseEvent = [];
        var sheet = new Spreadsheet(SHEET);
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var tier = new ResPurchaseEvent();
            tier.LoadFrom(sheet, SHEET, row);
            // The id must be unique among the rows, or Add throws.
            table.Add(tier.id, tier);
        }
    }

    /// <summary>
    /// An unknown id gives null, so the caller has to check.
    /// </summary>
    public static ResPurchaseEvent? GetPurchaseEventInfo(string id) => purchaseEvent.GetValueOrDefault(id);
}
