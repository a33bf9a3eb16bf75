/*
 * Holds one spreadsheet row about a chapter: its look, its least player level, its realm and its
 * costs. LoadFrom fills the fields from one row. The treasure code reads two of them, icon as the
 * texture of the region map and realmName for the notice of a new chest.
 */
namespace Quarnel;

/// <summary>A chapter of the road, with what the Ring and the houses need to know of it.</summary>
public sealed class ResChapterInfo
{
    public string name = "";
    public int minLv = 1;
    public string icon = "", numStr = "";
    public Element element;
    public string realmBuff = "", realmGuardBuff = "", realmIcon = "";
    public int refreshCost, allianceLevel, resetCost, minResetCost, maxResetCost, entryFee;
    /// <summary>
    /// realmName is a localisation key and not a text to show: MapTreasureMgr passes it through
    /// GetLocal first.
    /// </summary>
    public string music = "", realmName = "";

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        name = sheet.GetString(tab, "LocTagName", row, "");
        // The fallback is 1, like the field's own start value, while the costs fall back to 0.
        minLv = sheet.GetInt(tab, "Min Player Lv", row, 1);
        icon = sheet.GetString(tab, "Icon", row, "");
        numStr = sheet.GetString(tab, "NumStr", row, "");
        element = sheet.GetEnum(tab, "Element", row, Element.NULL);
        realmBuff = sheet.GetString(tab, "Realm Buff", row, "");
        realmGuardBuff = sheet.GetString(tab, "RealmGuard Buff", row, "");
        realmIcon = sheet.GetString(tab, "Realm Icon", row, "");
        refreshCost = sheet.GetInt(tab, "Refresh Cost", row, 0);
        allianceLevel = sheet.GetInt(tab, "Alliance Level", row, 0);
        resetCost = sheet.GetInt(tab, "Reset Cost", row, 0);
        minResetCost = sheet.GetInt(tab, "Min Reset Cost", row, 0);
        maxResetCost = sheet.GetInt(tab, "Max Reset Cost", row, 0);
        entryFee = sheet.GetInt(tab, "Entry Fee", row, 0);
        music = sheet.GetString(tab, "Map Music", row, "");
        realmName = sheet.GetString(tab, "Realm Name", row, "");
    }
}
