/*
 * Holds one sheet row that describes a war place, filled by LoadFrom; template and node together
 * identify it in the manager's tables.
 */
namespace Quarnel;

/// <summary>A place on one of the war's maps.</summary>
public sealed class ResAllianceWarNode
{
    public string template = "", node = "";
    public string[]? preNodes;
    public int tier;
    public Element element;
    public string sceneName = "", bonusIcon = "", bonusDesc = "", realmBuff = "";

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        template = sheet.GetString(tab, "Template", row, "");
        node = sheet.GetString(tab, "Node", row, "");
        // Stays null, not empty, when the column is blank. "3;4" gives "3" and "4"; spaces around
        // the semicolons would be kept.
        if (sheet.GetString(tab, "Pre Nodes", row, "") is { Length: > 0 } before) preNodes = before.Split(';');
        tier = sheet.GetInt(tab, "Tier", row, 0);
        element = sheet.GetEnum(tab, "Element", row, Element.NULL);
        sceneName = sheet.GetString(tab, "SceneName", row, "");
        bonusIcon = sheet.GetString(tab, "Bonus Icon", row, "");
        bonusDesc = sheet.GetString(tab, "Bonus Desc", row, "");
        realmBuff = sheet.GetString(tab, "RealmBuff", row, "");
    }
}
