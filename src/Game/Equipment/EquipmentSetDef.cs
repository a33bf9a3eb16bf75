namespace Quarnel;

/// <summary>A family of runes or tactics, whose pieces together give a bonus.</summary>
public abstract class EquipmentSetDef
{
    public string set = "";
    /// <summary>Pieces that give the bonus once.</summary>
    public int bonusRequire;
    /// <summary>A stat's id, or an ability.</summary>
    public string setBonus = "";
    public KeyValuePair<string, float> bonus = new("", 0);
    public string locKey = "", iconStr = "", name = "", shortDesc = "", longDesc = "";
    public int setSerialNo;
    public bool isAbility;

    /// <summary>How many times so many pieces give the bonus.</summary>
    public int TimesComplete(int pieces) => bonusRequire > 0 ? pieces / bonusRequire : 0;

    protected static bool IsShare(string? attr) => attr?.Contains('%') == true;

    protected static string AttributeKey(string? attr, string group, string none) =>
        string.IsNullOrEmpty(attr) ? none : $"{group}/ATTR_{attr.Replace("_%", "").ToUpperInvariant()}";

    protected void Load(Spreadsheet sheet, string tab, int row, string nameColumn)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");

        set = Text(nameColumn);
        setSerialNo = sheet.GetInt(tab, "Serial Number", row, 0);
        locKey = set.Replace(' ', '_').ToUpperInvariant();
        bonusRequire = sheet.GetInt(tab, "Set Bonus Require", row, 7);
        setBonus = Text("Set Bonus");
        bonus = new(setBonus, sheet.GetFloat(tab, "Set Qty", row, 0));
        iconStr = Text("Icon Str");
        name = Text("LocTagName");
        shortDesc = Text("LocTagShortDesc");
        longDesc = Text("LocTagLongDesc");
        isAbility = sheet.GetBool(tab, "IsAbility", row, false);
    }
}
