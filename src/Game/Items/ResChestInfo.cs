/*
 * Reads the design of a chest from one spreadsheet row, column by column. UUID is put together
 * from id and abGroupId at each reading, so it means something only after LoadFrom.
 */
namespace Quarnel;

/// <summary>The design of a chest.</summary>
public sealed class ResChestInfo
{
    public string id = "", abGroupId = "", keyItemId = "";
    public int keyCost, playerLvMin, playerLvMax;
    public string locKey = "", icon = "", locTipKey = "", locRuleTitle = "", locRuleDesc = "";
    /// <summary>In gems.</summary>
    public int keyValue;

    public string UUID => ItemDef.GetUUID(id, abGroupId);

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        // Binds the sheet's tab and row, with an empty string as the fallback.
        string Text(string column) => sheet.GetString(tab, column, row, "");

        id = Text("ID");
        abGroupId = Text("ab group id");
        keyItemId = Text("Key Item ID");
        // The numbers have fallbacks of their own: a cost of 1, levels from 1 to 100 and a key
        // price of 1.
        keyCost = sheet.GetInt(tab, "Key Cost", row, 1);
        playerLvMin = sheet.GetInt(tab, "Player Level Min", row, 1);
        playerLvMax = sheet.GetInt(tab, "Player Level Max", row, 100);
        locKey = Text("LocTagName");
        locTipKey = Text("LocTagTip");
        icon = Text("Icon");
        locRuleTitle = Text("LocRuleTitle");
        locRuleDesc = Text("LocRuleDesc");
        keyValue = sheet.GetInt(tab, "Key Item Price", row, 1);
    }
}
