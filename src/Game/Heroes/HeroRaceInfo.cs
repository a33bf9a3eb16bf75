namespace Quarnel;

/// <summary>A kin of units and the ability that it shares.</summary>
public sealed class HeroRaceInfo
{
    public string Id = "", Icon = "", Ability = "";
    public int AbilityLevel;
    string m_localName = "", m_localDesc = "";

    /// <summary>On its holiday a race goes by the holiday's name.</summary>
    public string LocalName => HolidayMgr.Valid(Id) ? HolidayMgr.holidayAbilityName : m_localName;
    public string LocalDesc => HolidayMgr.Valid(Id) ? HolidayMgr.holidayAbilityDesc : m_localDesc;

    /// <summary>Null for a race without one. On a holiday the holiday's ability takes its place.</summary>
    public AbilityInfo? GetAbilityInfo()
    {
        if (Ability == "" || AbilityLevel < 1) return null;
        return HolidayMgr.Valid(Id)
            ? new() { ability = HolidayMgr.holidayAbility, level = HolidayMgr.holidayAbilityLevel }
            : new() { ability = Ability, level = AbilityLevel };
    }

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        Id = sheet.GetString(tab, "Identifier", row, "");
        Icon = sheet.GetString(tab, "Icon", row, "");
        m_localName = sheet.GetString(tab, "Local Name", row, "");
        m_localDesc = sheet.GetString(tab, "Local Desc", row, "");
        Ability = sheet.GetString(tab, "Ability", row, "");
        AbilityLevel = sheet.GetInt(tab, "Ability Level", row, 0);
    }
}
