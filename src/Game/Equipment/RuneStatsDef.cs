namespace Quarnel;

/// <summary>What an attribute of a rune or tactic of some star gives.</summary>
public sealed class RuneStatsDef(string id)
{
    const string PERCENT = "_%";

    public readonly string id = id;
    public int baseValue;
    /// <summary>Of the main attribute with each upgrade, and with the last one.</summary>
    public float growth, ultimateGrowth;
    public float bonusMin, bonusMax;
    /// <summary>The stat's value for each unit of the attribute.</summary>
    public float step;
    public string keyName = "";
    public bool isPercent;

    public HeroStatsEnum? Flag
    {
        get
        {
            var flag = HeroStatsEnum.FindFlag(keyName);
            if (flag is null) Log.Warn($"try to get unexist flag of rune attr : {keyName}");
            return flag;
        }
    }

    public void Load(Spreadsheet sheet, string tab, int row)
    {
        baseValue = sheet.GetInt(tab, "Base Value", row, 0);
        growth = sheet.GetFloat(tab, "Growth", row, 0);
        ultimateGrowth = sheet.GetFloat(tab, "Ultimate Level Growth", row, 0);
        bonusMin = sheet.GetFloat(tab, "Bonus Min", row, 0);
        bonusMax = sheet.GetFloat(tab, "Bonus Max", row, 0);
        step = sheet.GetFloat(tab, "Step", row, 0);
        isPercent = id.Contains(PERCENT, StringComparison.Ordinal);
        keyName = id.Replace(PERCENT, "");
    }
}
